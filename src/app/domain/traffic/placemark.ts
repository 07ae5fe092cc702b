import type { FeatureCollection, GeoJsonProperties, Geometry } from 'geojson';

import type { AreaGetV2, AreaPlacemark } from '@domain/areas/area';

import type { TrafficEvent, Webcam } from './traffic';

/** What a map shows: the record at an index describes the feature at that index. */
export interface PlacemarkCollection<T, P = GeoJsonProperties> {
  featureCollection: FeatureCollection<Geometry, P>;
  viewModel: T[];
}

export const NO_PLACEMARKS: PlacemarkCollection<never> = {
  featureCollection: { type: 'FeatureCollection', features: [] },
  viewModel: [],
};

/** One member for each layer that was asked for. */
export interface PlacemarksGeoJson {
  areas?: PlacemarkCollection<AreaGetV2>;
  areasLight?: PlacemarkCollection<AreaPlacemark>;
  trafficEvents?: PlacemarkCollection<TrafficEvent>;
  webcams?: PlacemarkCollection<Webcam>;
  carParks?: Partial<PlacemarkCollection<Park>>;
  carPoolingParks?: Partial<PlacemarkCollection<Park>>;
  multimodalParks?: Partial<PlacemarkCollection<Park>>;
}

/** A car park, carpooling park or multimodal park. */
export interface Park {
  name: string;
  address?: string;
  zipCode?: string;
  city?: string;
  /** How one enters and leaves, such as "ticket_in_badge_out". */
  accessMethod?: string;
  capacity?: number;
  /** HTML. */
  description?: string;
  imageUrl?: string;
  lastUpdated?: string;
  /** Whether it belongs to the maker's network. */
  isMk?: boolean;
  /** The parts of a multimodal park. */
  carParks?: { capacity: number; availableSpaces: number }[];
}
