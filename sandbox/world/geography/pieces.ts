import { part } from '../world.ts';
import type { Position } from './geometry.ts';
import { network, type Section } from './network.ts';

/**
 * The section to which a piece of a line belongs, and whether it leads from the section's first junction to its second.
 */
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

/** Finds the motorway section between two neighbouring points of a line, undefined off the motorways. */
export const motorwayPiece = (from: Position, to: Position): Piece | undefined => motorwayPieces().get(keyOf(from, to));
