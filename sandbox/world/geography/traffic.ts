import type { Position } from './geometry.ts';
import { network, type Section } from './network.ts';

/** One direction of a piece of motorway, which has the same `id` on the traffic map. */
export interface TrafficSegment {
  id: number;
  section: Section;
  forward: boolean;
  /** In the direction of travel. */
  line: Position[];
}

export const trafficSegments: readonly TrafficSegment[] = network.sections
  .filter((section) => section.class === 'motorway')
  .flatMap((section) => [
    { id: section.id * 2, section, forward: true, line: section.line },
    { id: section.id * 2 + 1, section, forward: false, line: section.line.toReversed() },
  ]);
