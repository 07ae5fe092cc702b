/*
 * Decodes polylines through `Utils` and builds the address of the service area marker from that of
 * the static resources.
 */
import { inject, Injectable } from '@angular/core';

import { STATIC_RESOURCES_URL } from '@core/environment/environment.tokens';
import type { LatLng } from '@core/utils/distance-calculator';
import { Utils } from '@core/utils/utils';

/** Small things that all map screens need. */
@Injectable({ providedIn: 'root' })
export class MapService {
  private readonly staticResourcesUrl = inject(STATIC_RESOURCES_URL);

  polylineToGeoJSON(polyline?: string | null, precision?: number): LatLng[] | null {
    // A precision of 0 counts as left out: `Utils` then gets `undefined`.
    return Utils.polylineToGeoJSON(polyline, precision || undefined);
  }

  /** How guidance marks a service area. */
  getAreaMarkerImageURL(): string {
    return `${this.staticResourcesUrl}/area/v3/serviceArea.png`;
  }
}
