/*
 * Checks nextBanner row by row: each row gives the kilometres driven, the items on the route, the
 * expected banner and what was announced before. A single test body turns the row into arguments
 * and compares the answer as a short text. The expected windows and durations come from the real
 * rules in info-sheet-rules, so a change there shows up here.
 */
import type { AreaGetV2 } from '@domain/areas/area';
import type { TrafficEvent } from '@domain/traffic/traffic';

import { nextBanner } from './next-banner';

const event = (type: string, kilometres: number): TrafficEvent =>
  ({ id: type, type, distanceFromOrigin: kilometres * 1000 }) as TrafficEvent;
const area = (guid: string, kilometres: number): AreaGetV2 =>
  ({ guid, distanceFromOrigin: kilometres * 1000 }) as AreaGetV2;

describe('nextBanner', () => {
  const [accident, jam, wrongWay] = [event('Accident', 50), event('BOUCHON', 50), event('VehiculeEnContresens', 52)];
  const [rest, fuel] = [area('rest', 50), area('fuel', 51)];

  // The last column names an event once for each used-up window, so 'Accident' twice means that
  // windows 0 and 1 are both spent. At 46 km, 'Neige' at 87 km is 41 km away: the search ends
  // there, and the accident behind it in the list is not reached, though it is only 4 km ahead.
  it.each<[string, number, (TrafficEvent | AreaGetV2)[], string | undefined, string[]?]>([
    ['announces nothing too early', 25, [accident], undefined],
    ['announces an event from afar', 31, [accident], 'Accident 0 20000'],
    ['is silent on the edge of a window', 40, [accident], undefined],
    ['is silent between two windows', 42, [accident], undefined],
    ['announces what it saw too late for the first window', 45.5, [accident], 'Accident 1 20000'],
    ['announces each window once', 45.5, [accident], undefined, ['Accident', 'Accident']],
    ['keeps the second window after the first', 45.5, [accident], 'Accident 1 20000', ['Accident']],
    ['forgets what is passed', 50.2, [accident, rest], undefined],
    ['takes events in the order of the route', 46, [accident, jam], 'Accident 1 20000'],
    ['goes on to the next event', 46, [accident, jam], 'BOUCHON 0 20000', ['Accident', 'Accident']],
    ['knows no rule for other types', 46, [event('Meteo', 47), jam], 'BOUCHON 0 20000'],
    ['stops at the first event beyond 40 km', 46, [event('Neige', 87), accident, rest], 'rest'],
    ['announces events before areas', 46, [rest, accident], 'Accident 1 20000'],
    ['announces areas in their order', 46, [rest, fuel], 'rest'],
    ['leaves out closed areas', 46, [rest, fuel], 'fuel', ['rest']],
    ['lets go of an area at its exit', 49.9, [rest], undefined],
    ['shows a vehicle on the wrong way until it is closed', 20, [wrongWay, rest], 'VehiculeEnContresens 0 '],
    ['lets others speak after it', 46, [wrongWay, jam], 'BOUCHON 0 20000', ['VehiculeEnContresens']],
  ])('%s', (_, travelled, items, expected, done = []) => {
    // The filters keep the order of the row, which stands for the order of the route.
    const trafficEvents = items.filter((item) => 'type' in item);
    const areas = items.filter((item) => 'guid' in item);
    const events = new Map(done.map((id) => [id, done.filter((other) => other === id).length]));
    const next = nextBanner(trafficEvents, areas, travelled * 1000, { areas: new Set(done), events });
    // An area gives only its id. An event without a duration leaves a trailing space, as in
    // 'VehiculeEnContresens 0 '.
    expect(next?.event ? `${next.id} ${next.window} ${next.duration ?? ''}` : next?.id).toBe(expected);
  });
});
