/*
 * Builds the natural features of the map once, at load: rivers and lakes are smoothed from coarse
 * data, while hills and woods are made up around the listed woodlands. Their random numbers are
 * seeded with names and indexes, so each load draws the same shapes as long as the data and the
 * order of the random calls stay the same.
 */
import { readData } from './data.ts';
import { randomFrom, smoothed, type Position } from './geometry.ts';
import type { Language } from './places.ts';

const kilometre = 1 / 111.2;

const curve = (line: Position[]): Position[] => smoothed(line).flatMap((piece, i) => (i ? piece.slice(1) : piece));

function closedCurve(ring: Position[]): Position[] {
  // Points from the other end are added on both sides, so that the curve bends across the seam as
  // it does elsewhere.
  const around = curve([...ring.slice(-2), ...ring, ...ring.slice(0, 3)]);
  // Each piece adds six points, the default steps of `smoothed`, so the ring itself begins at
  // index 12. A ring of 8 corners gives 48 points, then the first again to close it.
  const start = 2 * 6;
  const outline = around.slice(start, start + ring.length * 6);
  return [...outline, outline[0]];
}

/** An uneven round outline of about the given half width and height in kilometres. */
export function patch([longitude, latitude]: Position, width: number, height: number, seed: string): Position[] {
  const random = randomFrom(seed);
  const corners = Math.max(7, Math.min(16, Math.round(width + height)));
  const stretch = 1 / Math.cos((latitude * Math.PI) / 180);
  const ring = Array.from({ length: corners }, (_, i): Position => {
    // The random shift stays under half a step, so the corners keep their order around the centre.
    const angle = (2 * Math.PI * (i + random() * 0.5)) / corners;
    const reach = (0.6 + random() * 0.6) * kilometre;
    return [longitude + Math.cos(angle) * width * reach * stretch, latitude + Math.sin(angle) * height * reach];
  });
  return closedCurve(ring);
}

/** A river winds between the points that are known of it. */
function winding(line: Position[], random: () => number, depth = 2): Position[] {
  if (!depth) {
    return line;
  }
  // Each pass keeps the points it gets and adds one between each two, moved sideways. At the
  // default depth, 3 points become 5, then 9.
  const finer = line.flatMap((to, i): Position[] => {
    const from = line[i - 1];
    if (!from) {
      return [to];
    }
    const aside = (random() - 0.5) * 0.3;
    const [dx, dy] = [to[0] - from[0], to[1] - from[1]];
    return [[(from[0] + to[0]) / 2 - dy * aside, (from[1] + to[1]) / 2 + dx * aside * 0.5], to];
  });
  return winding(finer, random, depth - 1);
}

/** The line of each river leads from its source to its mouth. */
export const rivers = readData<{ name: string; line: Position[] }[]>('rivers').map(({ name, line }) => ({
  name,
  line: curve(winding(line, randomFrom(name))),
}));

export const lakes = readData<{ name: string; outline: Position[] }[]>('lakes').map(({ name, outline }) => ({
  name,
  outline: closedCurve(outline),
}));

/** The names of the seas, and where each name stands on the map. */
export const seas = readData<{ names: Record<Language, string>; position: Position }[]>('seas');

/** The centre of each woodland, half its width and height in kilometres, and its turn in degrees. */
const woodlands =
  readData<[longitude: number, latitude: number, width: number, height: number, turn: number][]>('woodlands');

/** Many small patches spread over the wooded country. */
function spread(what: string, perPatch: number, sizeOf: (random: () => number, reach: number) => number): Position[][] {
  return woodlands.flatMap(([longitude, latitude, width, height, turn], i) => {
    const random = randomFrom(`${what} ${i}`);
    const stretch = 1 / Math.cos((latitude * Math.PI) / 180);
    // Half sizes of 30 and 20 with 60 per patch give 600 / 60 + 5 = 15 patches.
    return Array.from({ length: Math.round((width * height) / perPatch) + 5 }, (_, number) => {
      // Without the square root, the centres would crowd in the middle of the woodland.
      const [angle, reach] = [random() * 2 * Math.PI, Math.sqrt(random())];
      const centre: Position = [
        longitude + Math.cos(angle) * reach * width * kilometre * stretch,
        latitude + Math.sin(angle) * reach * height * kilometre,
      ];
      const size = sizeOf(random, Math.min(width, height));
      const [place] = turned([centre], [longitude, latitude], turn);
      return patch(place, size, size * (0.6 + random() * 0.6), `${what} ${i} ${number}`);
    });
  });
}

export const hills = spread('hill', 60, (random, reach) => reach * (0.2 + random() * 0.25));
export const woods = spread('wood', 20, (random) => 0.8 + random() * random() * 4.5);

/**
 * A positive turn is clockwise: at 90 degrees, a point north of the centre ends up east of it.
 * Longitudes are brought to the scale of latitudes for the rotation and back afterwards, or
 * distances would be distorted.
 */
function turned(ring: Position[], [longitude, latitude]: Position, degrees: number): Position[] {
  const angle = (-degrees * Math.PI) / 180;
  const shrink = Math.cos((latitude * Math.PI) / 180);
  return ring.map(([x, y]): Position => {
    const [dx, dy] = [(x - longitude) * shrink, y - latitude];
    return [
      longitude + (dx * Math.cos(angle) - dy * Math.sin(angle)) / shrink,
      latitude + dx * Math.sin(angle) + dy * Math.cos(angle),
    ];
  });
}
