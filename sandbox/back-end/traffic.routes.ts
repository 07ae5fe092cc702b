/*
 * Gives the map a colour for each traffic segment, looked up by the segment's road section and
 * direction, and gives the radio player the address of one recording, whatever the position in the
 * path.
 */
import type { Radio, TrafficColorSegment } from '@domain/traffic/traffic';
import { originOf } from '../ports.ts';
import { trafficSegments } from '../world/geography/traffic.ts';
import { colourOf } from '../world/traffic-events.ts';
import type { Endpoints } from './endpoints.ts';

export default {
  'v2 GET /navigation/traffic-color': (): TrafficColorSegment[] =>
    trafficSegments.map(({ id, section, forward }) => ({ segmentId: id, segmentColor: colourOf(section, forward) })),

  /** The latest bulletin for all of the network. */
  'v2 GET /radio/:latitude/:longitude': (): Radio => ({ url: `${originOf('files')}/radio/replay.mp3` }),
} satisfies Endpoints;
