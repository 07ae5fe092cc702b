import { randomFrom, smoothed, type Position } from './geometry.ts';

/** Rivers from source to mouth: name, points "longitude latitude". */
const riverWays: readonly (readonly [string, string])[] = [
  ['Rhône', '7.6 46.31,7.36 46.23,7.06 46.11,6.86 46.39'],
  [
    'Rhône',
    '6.15 46.205,5.99 46.14,5.83 46.1,5.83 45.96,5.78 45.84,5.74 45.7,5.61 45.63,5.48 45.7,5.4 45.82,5.33 45.88,5.2 45.85,5.05 45.81,4.9 45.785,4.855 45.775,4.84 45.755,4.822 45.722,4.84 45.68,4.82 45.63,4.77 45.592,4.8 45.55,4.868 45.525,4.83 45.49,4.765 45.46,4.75 45.35,4.805 45.25,4.81 45.15,4.842 45.07,4.86 45,4.885 44.93,4.81 44.77,4.76 44.65,4.69 44.55,4.66 44.37,4.71 44.25,4.77 44.1,4.8 43.95,4.65 43.8,4.62 43.68,4.73 43.5,4.85 43.35',
  ],
  [
    'Saône',
    '6.18 48.09,6.02 47.9,5.94 47.75,5.8 47.6,5.59 47.44,5.39 47.19,5.26 47.1,5.14 47,5.02 46.9,4.86 46.78,4.91 46.56,4.87 46.42,4.835 46.3,4.77 46.18,4.76 46.11,4.745 45.98,4.77 45.94,4.84 45.87,4.83 45.81,4.81 45.775,4.828 45.758,4.822 45.722',
  ],
  [
    'Loire',
    '4.22 44.84,3.93 45.05,4.02 45.25,4.2 45.42,4.22 45.6,4.21 45.74,4.18 45.82,4.08 46.04,4.05 46.25,3.98 46.48,3.73 46.63,3.46 46.83,3.16 46.98,3.01 47.18,2.92 47.41,2.78 47.57,2.63 47.68,2.37 47.77,2.22 47.86,1.9 47.9,1.63 47.78,1.34 47.58,0.98 47.41,0.69 47.4,0.41 47.32,0.07 47.21,-0.08 47.26,-0.35 47.38,-0.52 47.42,-0.85 47.38,-1.18 47.36,-1.55 47.21,-1.85 47.23,-2.18 47.27',
  ],
  [
    'Allier',
    '3.85 44.6,3.85 44.73,3.5 45.1,3.4 45.3,3.26 45.54,3.22 45.75,3.42 46.13,3.37 46.35,3.32 46.57,3.17 46.8,3.08 46.96',
  ],
  [
    'Seine',
    '4.72 47.49,4.57 47.86,4.35 48.1,4.08 48.3,3.73 48.52,3.5 48.49,3.2 48.4,2.95 48.39,2.8 48.46,2.66 48.54,2.48 48.61,2.41 48.76,2.385 48.835,2.35 48.853,2.32 48.863,2.29 48.858,2.265 48.835,2.22 48.82,2.22 48.87,2.29 48.912,2.34 48.93,2.25 48.94,2.17 48.89,2.12 48.91,2.15 48.96,2.08 48.99,2.04 48.93,1.9 48.96,1.72 48.99,1.6 49.08,1.48 49.09,1.4 49.24,1.22 49.28,1 49.29,1.08 49.43,0.87 49.48,0.9 49.41,0.8 49.46,0.73 49.52,0.52 49.47,0.3 49.435,0.16 49.44',
  ],
  [
    'Marne',
    '5.33 47.86,5.15 48.11,5.14 48.44,4.95 48.63,4.58 48.72,4.35 48.96,3.95 49.05,3.65 49.08,3.4 49.04,3.1 48.97,2.88 48.96,2.71 48.87,2.55 48.85,2.48 48.82,2.41 48.815',
  ],
  ['Yonne', '4 47,3.75 47.25,3.52 47.46,3.63 47.65,3.58 47.8,3.39 47.98,3.28 48.2,2.95 48.39'],
  ['Oise', '4 49.95,3.62 49.9,3.22 49.61,2.82 49.42,2.48 49.26,2.2 49.12,2.1 49.05,2.07 48.99'],
  ['Aisne', '5 49.1,4.75 49.4,4.36 49.51,3.95 49.42,3.32 49.38,2.85 49.43'],
  ['Somme', '3.29 49.85,2.93 49.93,2.6 49.9,2.3 49.9,1.83 50.11,1.6 50.2'],
  [
    'Meuse',
    '5.6 48,5.7 48.36,5.59 48.76,5.38 49.16,5.18 49.49,4.94 49.7,4.72 49.77,4.82 50.14,4.87 50.46,5.57 50.64,5.7 50.85,5.95 51.3',
  ],
  [
    'Moselle',
    '6.87 47.9,6.59 48.02,6.45 48.17,6.29 48.37,5.89 48.68,6.13 48.76,6.05 48.91,6.17 49.12,6.17 49.36,6.37 49.47,6.64 49.75,7.1 50.05,7.6 50.36',
  ],
  [
    'Rhin',
    '8.63 47.69,8.2 47.6,7.59 47.56,7.52 47.7,7.57 48.03,7.7 48.3,7.8 48.57,8 48.75,8.2 48.97,8.4 49.2,8.45 49.49,8.27 50,7.6 50.36,6.97 50.94,6.7 51.3',
  ],
  [
    'Doubs',
    '6.2 46.72,6.36 46.9,6.6 47.05,6.95 47.3,6.82 47.32,6.8 47.49,6.36 47.35,6.2 47.27,6.03 47.23,5.75 47.17,5.49 47.09,5.25 46.95,5.02 46.9',
  ],
  ['Ain', '5.9 46.75,5.7 46.6,5.62 46.45,5.53 46.25,5.34 46.05,5.25 45.92,5.19 45.82'],
  [
    'Isère',
    '7 45.48,6.77 45.62,6.53 45.49,6.38 45.67,6.2 45.57,6.05 45.5,5.9 45.3,5.73 45.2,5.62 45.29,5.42 45.24,5.25 45.1,5.05 45.04,4.86 44.98',
  ],
  ['Drôme', '5.55 44.68,5.37 44.75,5.02 44.73,4.85 44.75,4.78 44.77'],
  [
    'Durance',
    '6.64 44.89,6.5 44.56,6.3 44.5,6.05 44.45,5.94 44.2,5.98 44.05,5.83 43.82,5.75 43.7,5.55 43.7,5.25 43.73,5.03 43.82,4.76 43.92',
  ],
  ['Ardèche', '4 44.68,4.2 44.67,4.4 44.61,4.38 44.42,4.5 44.32,4.65 44.27'],
  [
    'Garonne',
    '0.72 42.8,0.63 42.95,0.57 43.08,0.73 43.1,1.08 43.21,1.33 43.46,1.44 43.6,1.29 43.82,1.05 44.08,0.61 44.2,0.33 44.31,0.16 44.49,-0.02 44.56,-0.25 44.56,-0.4 44.7,-0.56 44.84,-0.53 44.93,-0.56 45.03',
  ],
  [
    'Dordogne',
    '2.8 45.5,2.5 45.4,2.2 45.2,1.94 45.09,1.75 44.93,1.48 44.89,1.1 44.83,0.48 44.85,0.1 44.85,-0.25 44.91,-0.4 45,-0.56 45.03',
  ],
  ['Lot', '3.8 44.5,3.5 44.52,3.1 44.47,2.56 44.64,2.25 44.57,1.9 44.5,1.44 44.45,1.1 44.5,0.71 44.41,0.33 44.31'],
  ['Tarn', '3.75 44.4,3.35 44.32,3.08 44.1,2.6 44,2.15 43.93,1.9 43.9,1.68 43.78,1.34 44.01,1.05 44.09'],
  ['Charente', '0.6 45.85,0.4 46.1,0.2 45.95,0.15 45.66,-0.1 45.67,-0.33 45.7,-0.63 45.75,-0.96 45.95,-1.05 45.97'],
  ['Vienne', '1.9 45.65,1.26 45.82,0.85 45.87,0.67 46.01,0.7 46.4,0.54 46.82,0.45 47.05,0.24 47.16,0.08 47.21'],
  ['Cher', '2.6 46.34,2.51 46.72,2.35 47,2.07 47.22,1.75 47.28,1.38 47.27,1 47.33,0.69 47.37,0.48 47.34'],
  ['Adour', '0.08 43.23,0 43.5,-0.26 43.7,-0.7 43.78,-1.05 43.71,-1.3 43.55,-1.48 43.5,-1.53 43.53'],
  ['Aude', '2.1 42.7,2.22 43.05,2.35 43.21,2.7 43.24,2.97 43.25,3.24 43.21'],
  ['Vilaine', '-1.21 48.12,-1.68 48.11,-1.8 47.85,-2.08 47.65,-2.35 47.52,-2.48 47.5'],
  ['Sarthe', '0.4 48.55,0.09 48.43,0.1 48.2,0.19 48,-0.05 47.9,-0.33 47.84,-0.5 47.6,-0.55 47.48,-0.62 47.4'],
  ['Mayenne', '-0.3 48.5,-0.61 48.3,-0.77 48.07,-0.7 47.83,-0.63 47.6,-0.55 47.49'],
];

/** Lakes: French name, outline. */
const lakeOutlines: readonly (readonly [string, string])[] = [
  [
    'Lac Léman',
    '6.15 46.205,6.16 46.28,6.24 46.37,6.34 46.43,6.5 46.5,6.63 46.507,6.8 46.465,6.9 46.42,6.86 46.385,6.74 46.395,6.6 46.405,6.49 46.385,6.42 46.345,6.31 46.35,6.24 46.27,6.18 46.215',
  ],
  ['Lac d’Annecy', '6.125 45.893,6.16 45.885,6.185 45.85,6.22 45.81,6.205 45.79,6.175 45.83,6.15 45.85'],
  ['Lac du Bourget', '5.845 45.795,5.87 45.78,5.885 45.72,5.895 45.66,5.865 45.655,5.855 45.72'],
  ['Lac de Neuchâtel', '6.63 46.785,6.72 46.84,6.85 46.93,6.97 46.995,7.05 46.985,6.92 46.89,6.78 46.82,6.67 46.775'],
  ['Lac de Serre-Ponçon', '6.28 44.475,6.3 44.51,6.37 44.53,6.46 44.55,6.39 44.5,6.36 44.46,6.31 44.49'],
  ['Lac du Der', '4.7 48.57,4.74 48.61,4.8 48.6,4.79 48.56,4.74 48.545'],
  ['Étang de Berre', '5.02 43.43,5.03 43.5,5.09 43.535,5.15 43.5,5.22 43.46,5.2 43.41,5.11 43.42,5.06 43.405'],
  ['Étang de Thau', '3.53 43.36,3.56 43.4,3.65 43.45,3.69 43.43,3.62 43.38'],
  [
    'Lac Majeur',
    '8.5 45.73,8.55 45.85,8.5 45.92,8.63 46,8.74 46.14,8.82 46.15,8.72 46.03,8.62 45.93,8.6 45.8,8.57 45.72',
  ],
];

/** Seas: French, English, German and Dutch name, position of the label. */
export const seas: readonly (readonly [string, string, string, string, Position])[] = [
  ['Mer Méditerranée', 'Mediterranean Sea', 'Mittelmeer', 'Middellandse Zee', [5.1, 42.55]],
  ['Océan Atlantique', 'Atlantic Ocean', 'Atlantischer Ozean', 'Atlantische Oceaan', [-5.2, 46.6]],
  ['Golfe de Gascogne', 'Bay of Biscay', 'Golf von Biskaya', 'Golf van Biskaje', [-2.9, 44.7]],
  ['La Manche', 'English Channel', 'Ärmelkanal', 'Het Kanaal', [-2.2, 50.05]],
  ['Mer du Nord', 'North Sea', 'Nordsee', 'Noordzee', [2.7, 51.7]],
];

/** Wooded country: longitude, latitude, half width and half height in kilometres, turn in degrees. */
const woodlands: readonly (readonly [number, number, number, number, number])[] = [
  [6.95, 48.2, 22, 62, 20],
  [7.45, 49.0, 26, 14, 0],
  [7.82, 48.83, 14, 7, 0],
  [8.1, 48.1, 18, 60, 15],
  [6.2, 46.75, 16, 70, 35],
  [5.75, 46.25, 16, 40, 20],
  [4.05, 47.15, 24, 36, 0],
  [4.75, 47.8, 30, 24, 0],
  [5.2, 48.2, 20, 26, 0],
  [5, 49.1, 10, 32, 0],
  [4.7, 49.95, 40, 16, 0],
  [5.5, 49.95, 40, 24, 0],
  [-0.85, 44.3, 46, 62, 0],
  [1.95, 47.55, 34, 20, 0],
  [2.68, 48.41, 12, 12, 0],
  [1.8, 48.65, 12, 14, 0],
  [2.2, 48.0, 30, 8, 0],
  [2.95, 49.35, 14, 10, 0],
  [3.1, 49.24, 12, 6, 0],
  [3.6, 48.1, 24, 8, 0],
  [2.72, 46.65, 9, 8, 0],
  [3.7, 45.7, 14, 40, 0],
  [4.55, 46.05, 12, 28, 0],
  [4.55, 45.36, 16, 9, 0],
  [2.85, 45.3, 20, 32, 0],
  [3.45, 44.85, 16, 30, 0],
  [2, 45.7, 30, 22, 0],
  [3.75, 44.25, 26, 24, 0],
  [4.25, 44.85, 16, 30, 0],
  [5.4, 44.95, 14, 26, 10],
  [5.8, 45.36, 9, 14, 0],
  [6.15, 45.68, 12, 16, 0],
  [6.05, 45.25, 10, 26, 35],
  [6.6, 45.75, 22, 16, 0],
  [5.5, 44.45, 28, 20, 0],
  [6.4, 44.15, 26, 24, 0],
  [7.05, 44.05, 28, 16, 0],
  [6.35, 43.72, 26, 12, 0],
  [6.4, 43.25, 22, 9, 25],
  [6.83, 43.49, 8, 6, 0],
  [5.35, 43.8, 24, 6, 0],
  [5.25, 44.17, 14, 6, 0],
  [2.75, 43.6, 34, 12, 0],
  [2.55, 42.9, 26, 14, 0],
  [2.2, 42.6, 40, 12, 0],
  [1.2, 42.88, 40, 10, 0],
  [0.2, 42.92, 40, 10, 0],
  [-0.8, 43.02, 40, 12, 0],
  [0.55, 48.5, 18, 14, 0],
  [0, 48.52, 20, 6, 0],
  [-2.2, 48.02, 10, 7, 0],
  [-3.7, 48.35, 30, 6, 0],
  [1.5, 49.42, 10, 8, 0],
  [0.25, 45.05, 22, 12, 0],
  [5.7, 47.08, 11, 7, 0],
  [1.2, 44.75, 26, 18, 0],
  [9.1, 42.15, 22, 52, 0],
  [0.3, 47.55, 18, 7, 0],
];

const kilometre = 1 / 111.2;

const readPoints = (text: string): Position[] =>
  text.split(',').map((point): Position => {
    const [longitude, latitude] = point.split(' ').map(Number);
    return [longitude, latitude];
  });

const curve = (line: Position[]): Position[] => smoothed(line).flatMap((piece, i) => (i ? piece.slice(1) : piece));

function closedCurve(ring: Position[]): Position[] {
  const around = curve([...ring.slice(-2), ...ring, ...ring.slice(0, 3)]);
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

export const rivers = riverWays.map(([name, way]) => ({
  name,
  line: curve(winding(readPoints(way), randomFrom(name))),
}));

export const lakes = lakeOutlines.map(([name, outline]) => ({ name, outline: closedCurve(readPoints(outline)) }));

/** Many small patches spread over the wooded country. */
function spread(what: string, perPatch: number, sizeOf: (random: () => number, reach: number) => number): Position[][] {
  return woodlands.flatMap(([longitude, latitude, width, height, turn], i) => {
    const random = randomFrom(`${what} ${i}`);
    const stretch = 1 / Math.cos((latitude * Math.PI) / 180);
    return Array.from({ length: Math.round((width * height) / perPatch) + 5 }, (_, number) => {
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
