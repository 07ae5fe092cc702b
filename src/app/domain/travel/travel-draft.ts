import type { WritableSignal } from '@angular/core';

import type { PlaceInfo } from '@domain/places/place-info';

/** The travel being planned: its origin first, its destination last; null where a place is still missing. */
export interface TravelDraft {
  waypoints: WritableSignal<readonly (PlaceInfo | null)[]>;
}
