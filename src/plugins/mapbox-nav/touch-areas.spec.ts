/*
 * Tests areasBeside with single points, each of which belongs either to the map or to a rectangle
 * of the page.
 */
import { areasBeside } from './touch-areas';

const RECTS = [
  { left: 0, top: 700, width: 390, height: 144 },
  { left: 300, top: 720, width: 48, height: 48 },
  { left: 20, top: 100, width: 200, height: 50 },
  { left: 120, top: 120, width: 200, height: 50 },
  { left: -50, top: -10, width: 60, height: 30 },
];

it.each([
  ['the free map', 200, 400, true],
  ['a bar', 10, 800, false],
  ['a button on the bar', 320, 740, false],
  ['one of two cards that overlap', 30, 110, false],
  ['both cards', 150, 140, false],
  ['the other card', 310, 165, false],
  ['beside the cards', 230, 110, true],
  ['a control that hangs over the edge', 5, 5, false],
])('gives the touches on %s to whom they belong', (_, x, y, toMap) => {
  // Right and bottom edges do not count, so a point on the border of two areas is in one of them.
  const hits = areasBeside(RECTS).filter(
    ({ left, top, width, height }) => x >= left && x < left + width && y >= top && y < top + height,
  );
  // Exactly one hit: free areas must not overlap.
  expect(hits).toHaveLength(toMap ? 1 : 0);
});
