import type { Point } from 'geojson';

/** What the map provider's geocoding answers: the most relevant place first. */
export interface GeocodingAnswer {
  features: GeocodingFeature[];
}

/** A name, also in the languages that were asked for. */
export interface Named {
  text: string;
  [textIn: `text_${string}`]: string | undefined;
}

export interface GeocodingFeature extends Named {
  place_type?: string[];
  geometry: Point;
  /** House number. */
  address?: string;
  /** From the most precise part to the country. */
  place_name: string;
  [placeNameIn: `place_name_${string}`]: string | undefined;
  properties?: { short_code?: string };
  context?: GeocodingContext[];
}

/** A place around the one found. */
export interface GeocodingContext extends Named {
  /** Its type, a dot and an identifier. */
  id: string;
  short_code?: string;
}
