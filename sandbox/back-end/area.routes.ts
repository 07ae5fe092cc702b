/*
 * Answers with one area, found by its code, and with the promoted event. An unknown code gets 404,
 * and `includeCharging` counts only when it is exactly `true`.
 */
import type { AreaGetV2, PromotedEvent } from '@domain/areas/area';
import type { Sent } from '../sent.ts';
import { refuse } from '../server.ts';
import { promotedEvent } from '../world/area-offers.ts';
import { areaRecord, areas } from '../world/areas.ts';
import type { Endpoints } from './endpoints.ts';

export default {
  'v2 GET /area/area/:code': ({ params: { code }, query }): Sent<AreaGetV2> =>
    areaRecord(
      areas().find(({ id }) => id === code) ?? refuse(404, `there is no area ${code}`),
      query.get('includeCharging') === 'true',
    ),

  'v2 GET /event/promoted-event': (): PromotedEvent => promotedEvent(),
} satisfies Endpoints;
