/*
 * Checks that only waypoints are kept and that both units are brought to one scale before sorting.
 */
import type { AreaPlacemark } from '@domain/areas/area';
import { RoadMapPartType } from '@domain/travel/road-map-part-type';
import type { RoadMapPart } from '@domain/travel/travel';

import { areasAndStops } from './areas-and-stops';

it('puts the stops of a travel, told in kilometres, among its areas, told in metres', () => {
  const { Destination, GuidingInstruction, Origin, Waypoint } = RoadMapPartType;
  const parts = [
    [Origin, 0],
    [GuidingInstruction, 5],
    [Waypoint, 12],
    [Waypoint, 90],
    [Destination, 200],
  ].map(([type, distance]) => ({ type, distance }) as RoadMapPart);
  const areas = [12_000, 58_400, 120_000].map((distanceFromOrigin) => ({ distanceFromOrigin }) as AreaPlacemark);
  const steps = areasAndStops(parts, areas);
  // The stop at 12 km ties with the area at 12,000 m and comes first. The stop at 90 km counts as
  // 90,000 m and falls between 58,400 and 120,000.
  expect(steps.map(({ stop, area }) => stop?.distance ?? area?.distanceFromOrigin)).toEqual([
    12, 12_000, 58_400, 90, 120_000,
  ]);
});
