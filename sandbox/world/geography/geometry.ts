/** Longitude and latitude in degrees. */
export type Position = [longitude: number, latitude: number];

const earthRadius = 6_371_009;

const radians = (degrees: number): number => (degrees * Math.PI) / 180;

/** Great-circle distance in metres. */
export function distanceBetween(a: Position, b: Position): number {
  const latitudes = Math.sin(radians(b[1] - a[1]) / 2) ** 2;
  const longitudes = Math.sin(radians(b[0] - a[0]) / 2) ** 2;
  const haversine = latitudes + Math.cos(radians(a[1])) * Math.cos(radians(b[1])) * longitudes;
  return 2 * earthRadius * Math.asin(Math.min(1, Math.sqrt(haversine)));
}

export function lengthOf(line: readonly Position[]): number {
  let length = 0;
  for (let i = 1; i < line.length; i++) {
    length += distanceBetween(line[i - 1], line[i]);
  }
  return length;
}

/** Direction of travel from a to b, in degrees clockwise from north. */
export function bearingBetween(a: Position, b: Position): number {
  const east = (b[0] - a[0]) * Math.cos(radians((a[1] + b[1]) / 2));
  return ((Math.atan2(east, b[1] - a[1]) * 180) / Math.PI + 360) % 360;
}

/** The point of a line nearest to a position: its place on the line and its distance in metres. */
export interface NearestPoint {
  position: Position;
  distance: number;
  /** Index of the last point of the line before this position. */
  segment: number;
}

export function nearestPointOn(line: readonly Position[], position: Position): NearestPoint {
  const shrink = Math.cos(radians(position[1]));
  let best: NearestPoint = { position: line[0], distance: Infinity, segment: 0 };
  let bestSquare = Infinity;
  for (let i = 1; i < line.length; i++) {
    const [from, to] = [line[i - 1], line[i]];
    const [dx, dy] = [(to[0] - from[0]) * shrink, to[1] - from[1]];
    const [px, py] = [(position[0] - from[0]) * shrink, position[1] - from[1]];
    const share = Math.max(0, Math.min(1, (px * dx + py * dy) / (dx * dx + dy * dy || 1)));
    const square = (px - share * dx) ** 2 + (py - share * dy) ** 2;
    if (square >= bestSquare) {
      continue;
    }
    bestSquare = square;
    const nearest: Position = [from[0] + share * (to[0] - from[0]), from[1] + share * (to[1] - from[1])];
    best = { position: nearest, distance: 0, segment: i - 1 };
  }
  return { ...best, distance: distanceBetween(position, best.position) };
}

/** Whether a position lies in the area that the edges enclose. */
export function isInside(
  edges: Iterable<readonly [from: Position, to: Position]>,
  [longitude, latitude]: Position,
): boolean {
  let inside = false;
  for (const edge of edges) {
    // Most edges are skipped here. Destructuring them before this check would double the time to build the world.
    if (edge[0][1] > latitude === edge[1][1] > latitude) {
      continue;
    }
    const [[fromX, fromY], [toX, toY]] = edge;
    if (longitude < fromX + ((latitude - fromY) / (toY - fromY)) * (toX - fromX)) {
      inside = !inside;
    }
  }
  return inside;
}

/** A curve through all points of a line, with some points between each two. */
export function smoothed(line: readonly Position[], steps = 6): Position[][] {
  return line.slice(1).map((to, i) => {
    const from = line[i];
    const before = line[i - 1] ?? from;
    const after = line[i + 2] ?? to;
    // Neighbours at very different distances would make the curve overshoot.
    const span = distanceBetween(from, to);
    const pull = (a: Position, b: Position): number => Math.min(1, span / (distanceBetween(a, b) || span)) / 2;
    const [start, end] = [pull(before, from), pull(to, after)];
    const piece: Position[] = [];
    for (let step = 0; step <= steps; step++) {
      const t = step / steps;
      const at = (axis: 0 | 1): number => {
        const leave = (to[axis] - before[axis]) * start;
        const arrive = (after[axis] - from[axis]) * end;
        const [t2, t3] = [t * t, t * t * t];
        const value =
          (2 * t3 - 3 * t2 + 1) * from[axis] +
          (t3 - 2 * t2 + t) * leave +
          (3 * t2 - 2 * t3) * to[axis] +
          (t3 - t2) * arrive;
        return Math.round(value * 1e6) / 1e6;
      };
      piece.push([at(0), at(1)]);
    }
    return piece;
  });
}

/** Repeatable numbers between 0 and 1, for what the world makes up. */
export function randomFrom(seed: string): () => number {
  let state = 2166136261;
  for (const character of seed) {
    state = Math.imul(state ^ character.codePointAt(0)!, 16777619);
  }
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 4294967296;
  };
}
