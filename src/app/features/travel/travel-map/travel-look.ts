import type { TravelServiceTab } from '@map/identifiers/travel-service-tab';
import type { MkPlacemark } from '@map/library/mk-placemark';

/** What a travel's map shows of the travel. */
export interface TravelLook {
  selectedRoute: number;
  service: TravelServiceTab;
  /** By guid, those of the selected route; all of them when it is left out. */
  shownAreas?: readonly string[];
  selected?: SelectedPlacemark;
  /** For a map in a card, where everything is smaller and other services have no place. */
  isSmall: boolean;
}

export interface SelectedPlacemark {
  placemark: MkPlacemark;
  layerId: string;
}
