import type { GeocodingFeature } from '@domain/places/geocoding-answer';
import type { PlaceInfo } from '@domain/places/place-info';

/** A town as the map provider answers it. */
export const foundTown = (name: string): GeocodingFeature => ({
  place_type: ['place'],
  text: name,
  place_name: `${name}, France`,
  geometry: { type: 'Point', coordinates: [4.8, 45.7] },
  context: [{ id: 'country.1', text: 'France' }],
});

/** A town as the app keeps it. */
export const town = (name: string): PlaceInfo =>
  ({
    name: `${name}, France`,
    coordinates: { latitude: 45.7, longitude: 4.8 },
    info: {},
    placeSuggestion: { line1: name, line2: `${name}, France` },
  }) as PlaceInfo;
