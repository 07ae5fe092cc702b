import { part } from '../world.ts';
import type { Position } from './geometry.ts';
import { network, type Section } from './network.ts';

/** Of which section a piece of a line is, and whether it leads from its first junction to its second. */
interface Piece {
  section: Section;
  forward: boolean;
}

const keyOf = (...ends: [from: Position, to: Position]): string =>
  ends.map((position) => position.map((degrees) => Math.round(degrees * 1e5)).join()).join(' ');

const motorwayPieces = part(
  () =>
    new Map(
      network.sections
        .filter((section) => section.class === 'motorway')
        .flatMap((section) =>
          section.line.slice(1).flatMap((to, i): [string, Piece][] => [
            [keyOf(section.line[i], to), { section, forward: true }],
            [keyOf(to, section.line[i]), { section, forward: false }],
          ]),
        ),
    ),
);

/** A line is told by its points alone; none beside motorways. */
export const motorwayPiece = (from: Position, to: Position): Piece | undefined => motorwayPieces().get(keyOf(from, to));
