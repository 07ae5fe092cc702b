/*
 * Checks a whole drive over a route of two straight stretches, about 11,119.5 m north and then
 * about 7,850 m east, from position and heading to the next manoeuvre and the arrival.
 */
import polyline from '@mapbox/polyline';

import { Drive } from './drive';

/** North, then east: a tenth of a degree each. */
const NORTH = [
  [45, 5],
  [45.05, 5],
  [45.1, 5],
] as [number, number][];
const EAST = [
  [45.1, 5],
  [45.1, 5.1],
] as [number, number][];
/**
 * Six decimals, as Drive decodes with the same precision.
 */
const encoded = (line: [number, number][]) => polyline.encode(line, 6);

it('drives along its route and tells the next manoeuvre', () => {
  const drive = new Drive({
    geometry: encoded([...NORTH, EAST[1]]),
    duration: 1000,
    legs: [
      {
        steps: [
          { geometry: encoded(NORTH), maneuver: { type: 'depart' }, bannerInstructions: [{ primary: { text: 'A7' } }] },
          { geometry: encoded(EAST), maneuver: { type: 'turn', modifier: 'right' } },
          { geometry: encoded([EAST[1], EAST[1]]), maneuver: { type: 'arrive', instruction: 'Arrivée' } },
        ],
      },
    ],
  });
  // 10,000 m of the 11,119.5 m north lead to latitude 45.09 and leave 1,119.5 m to the turn. Right
  // of a northward road is east, where 250 m are about 0.0032 degrees of longitude.
  drive.advance(10_000);
  expect(drive.place().position[1]).toBeCloseTo(45.09, 3);
  expect(drive.place().heading).toBeCloseTo(0);
  expect(drive.placeBeside(250).position[0]).toBeCloseTo(5.0032, 3);
  expect(drive.nextManoeuvre()).toMatchObject({ type: 'turn', modifier: 'right', text: 'A7' });
  expect(drive.nextManoeuvre()!.distance).toBeCloseTo(1119.5, 0);

  // 15,000 m in all lie beyond the turn, so the heading is now east.
  drive.advance(5_000);
  expect(drive.place().heading).toBeCloseTo(90);
  expect(drive.arrived).toBe(false);
  // Far more than the rest of the route: the drive must stop at its end.
  drive.advance(1_000_000);
  expect(drive.arrived).toBe(true);
  expect(drive.timeLeft(30)).toBe(0);
  expect(drive.place().position).toEqual([5.1, 45.1]);
  expect(drive.nextManoeuvre()).toMatchObject({ distance: 0, type: 'arrive', text: 'Arrivée' });
});
