import type { TravelServiceTab } from '@map/identifiers/travel-service-tab';
import type { MkPlacemark } from '@map/library/mk-placemark';

/** What a travel's map shows of the travel. */
export interface TravelLook {
  selectedRoute: number;
  service: TravelServiceTab;
  /** The guids of the areas to show on the selected route; undefined shows all. */
  shownAreas?: readonly string[];
  selected?: SelectedPlacemark;
  /** Whether the map stands in a card, where everything is smaller and other services have no place. */
  isSmall: boolean;
}

export interface SelectedPlacemark {
  placemark: MkPlacemark;
  layerId: string;
}
