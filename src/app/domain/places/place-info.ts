import type { LatLng } from '@core/utils/distance-calculator';

/** A place found by its name or position. Recent searches keep it on the phone as it is. */
export interface PlaceInfo {
  name: string;
  /** Kinds of place, as the geocoding names them. */
  types: string[];
  language: string;
  coordinates: { latitude: number; longitude: number };
  info: PlaceParts;
  placeSuggestion: PlaceSuggestion;
}

export interface PlaceParts {
  streetNumber?: string;
  streetName: string;
  address: string;
  poi: string;
  neighborhood: string;
  postcode: string;
  city: string;
  place: string;
  district: string;
  region: string;
  locality: string;
  country: string;
  countryCode: string;
}

/** A place in two lines of a list: its own name, then where it lies. */
export interface PlaceSuggestion {
  line1: string;
  line2: string;
}

export const toLatLng = ({ coordinates: { latitude, longitude } }: PlaceInfo): LatLng => ({
  lat: latitude,
  lng: longitude,
});
