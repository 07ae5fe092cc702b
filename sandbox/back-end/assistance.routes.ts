/*
 * Tells whether a position is on the tolled motorway, and chooses the assistance number by the
 * same test, so that both answers agree.
 */
import type { AssistancePhoneNumber, MotorwayNetwork } from '@domain/assistance/assistance';
import { refuse } from '../server.ts';
import { nearestNetworkPoint } from '../world/geography/network.ts';
import type { Endpoints } from './endpoints.ts';

const METRES_BESIDE_THE_ROAD = 500;

function isOnNetwork({ latitude, longitude }: Record<string, string>): boolean {
  const [lat, lng] = [latitude, longitude].map(Number);
  if (!Number.isFinite(lat) || !Number.isFinite(lng)) refuse(400, 'latitude and longitude are not numbers');
  // Roads of other classes are left out of the search, so a nearer side road cannot hide the
  // motorway.
  const nearest = nearestNetworkPoint([lng, lat], ({ class: roadClass }) => roadClass === 'motorway');
  // Exactly 500 metres is already off the network, and so is a position for which no section is
  // found.
  return !!nearest?.section.tolled && nearest.distance < METRES_BESIDE_THE_ROAD;
}

export default {
  'v2 GET /assistance/is-mk-network/:latitude/:longitude': ({ params }): MotorwayNetwork => ({
    isOnMKNetwork: isOnNetwork(params),
  }),

  /** The number of the motorway's security post, or 112 for a caller who is not on the motorway. */
  'v2 GET /assistance/assistance-phone-number/:latitude/:longitude/:phone': ({ params }): AssistancePhoneNumber => {
    // At least nine characters are needed. The number is checked but has no influence on the
    // answer.
    if (!/^[+\d][\d\s.()-]{8,}$/.test(params['phone'])) refuse(400, 'the phone number of the caller is not valid');
    return { assistancePhoneNumber: isOnNetwork(params) ? '0199001515' : '112' };
  },
} satisfies Endpoints;
