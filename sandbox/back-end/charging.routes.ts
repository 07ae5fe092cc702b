/*
 * Answers the calls about charging: the customer's current charge, the stations with their states
 * and records, favourites, reviews and photos. Codes are looked up with `locationOf`, which
 * refuses unknown ones, except when a favourite is deleted. Favourites are kept by customer id and
 * shared between the calls that read and change them.
 */
import type {
  ChargeInfo,
  ChargingLocation,
  ChargingOffer,
  ChargingPoolStatusBitmap,
  NewLocationPhotos,
  NewLocationReview,
  ReferenceVehicle,
} from '@domain/charging/charging-location';
import type { Sent } from '../sent.ts';
import { refuse } from '../server.ts';
import { chargeInfoOf } from '../world/charges.ts';
import { chargingLocations, stateOf } from '../world/charging-locations.ts';
import { addReview, chargingOffers, chargingRecord, vehicles } from '../world/charging-records.ts';
import { chargingStations } from '../world/charging-stations.ts';
import { part } from '../world/world.ts';
import type { Call, Endpoints } from './endpoints.ts';
import { recordIn } from './records.ts';

/** The codes of each customer's favourite charging locations. */
const favorites = part(() => new Map<string, Set<string>>());

/**
 * The first call stores a set with the codes of the first two locations, and later calls change
 * that same set. A customer who deletes all favourites keeps an empty set and does not get the two
 * back.
 */
function favoritesOf({ customer: { id } }: Call): Set<string> {
  const codes =
    favorites().get(id) ??
    new Set(
      chargingLocations()
        .slice(0, 2)
        .map((location) => location.id),
    );
  favorites().set(id, codes);
  return codes;
}

const locationOf = (code: string) =>
  chargingStations().find(({ id }) => id === code) ?? refuse(404, `there is no charging location ${code}`);

/**
 * The numbers rise from worst to best, and `charging.test.ts` expects the best state of a station:
 * one with a busy and an available point is sent as 3.
 */
const stateCodes = { Unknown: 0, OutOfOrder: 1, Busy: 2, Available: 3 };

export default {
  'v3 GET /charge': ({ customer }): Sent<ChargeInfo> | null => chargeInfoOf(customer),

  'v2 GET /charging/status': (): ChargingPoolStatusBitmap =>
    Object.fromEntries(chargingStations().map(({ id, statuses }) => [id, stateCodes[stateOf(statuses)]])),

  'v2 GET /charging/location/:code': ({ params }): Sent<ChargingLocation> =>
    chargingRecord(locationOf(params['code'] ?? '')),

  'v2 GET /charging/location/vehicles': (): ReferenceVehicle[] => vehicles.map((vehicle) => ({ vehicle })),

  'v2 GET /charging/location/offers': (): readonly ChargingOffer[] => chargingOffers,

  'v2 GET /charging/location/favorites/codes': (call): string[] => [...favoritesOf(call)],

  'v2 GET /charging/location/favorites': (call): Sent<ChargingLocation>[] =>
    [...favoritesOf(call)].map((code) => chargingRecord(locationOf(code))),

  'v2 POST /charging/location/favorites/:code': (call): boolean => {
    // The lookup refuses an unknown code before anything is added. Adding a favourite twice
    // changes nothing and still answers true.
    favoritesOf(call).add(locationOf(call.params['code'] ?? '').id);
    return true;
  },

  'v2 DELETE /charging/location/favorites/:code': (call): boolean =>
    favoritesOf(call).delete(call.params['code'] ?? ''),

  'v2 POST /charging/location/review': ({ customer, body }): boolean => {
    // `[^]` matches line breaks too, so a review may have several lines. The time takes exactly
    // twelve characters before the Z, as in `10:15:30.000`.
    const review = recordIn<NewLocationReview>(body, {
      rdqId: 'string',
      customerName: 'string',
      locationCode: /^\d+$/,
      dateCreation: /^\d{4}-\d\d-\d\dT[\d:.]{12}Z$/,
      rating: 'number',
      review: /^[^]{0,500}$/,
      vehicle: 'string',
    });
    if (review.rdqId !== customer.profile.customerNumber) refuse(400, 'rdqId is not the number of the customer');
    // The location is looked up before `addReview` runs, so a review of an unknown one is not
    // added.
    addReview({ ...review, locationCode: locationOf(review.locationCode).id });
    return true;
  },

  'v2 POST /charging/location/photos': ({ body }): void => {
    const { base64Photos, locationCode } = recordIn<NewLocationPhotos>(body, {
      comment: 'string',
      rdqId: 'string',
      locationCode: /^\d+$/,
    });
    // An empty string fails because one character is required, and a data URL fails at its colon.
    const isPhoto = (photo: unknown): boolean => typeof photo === 'string' && /^[A-Za-z\d+/]+=*$/.test(photo);
    // The array check must come first, since `length` and `every` rely on it. An empty list
    // passes.
    if (!Array.isArray(base64Photos) || base64Photos.length > 3 || !base64Photos.every(isPhoto)) {
      refuse(400, 'base64Photos must be up to three photos, as bare base64');
    }
    // The photos are not kept. This lookup is there for its 404.
    locationOf(locationCode);
  },
} satisfies Endpoints;
