import { inject, Injectable } from '@angular/core';

import { STATIC_RESOURCES_URL } from '@core/environment/environment.tokens';
import type { LatLng } from '@core/utils/distance-calculator';
import { Utils } from '@core/utils/utils';
import { MapboxNavPlugin } from '@map/navigation/mapbox-nav-plugin';

/** Small things that the guidance needs. */
@Injectable({ providedIn: 'root' })
export class MapService {
  private readonly mapboxNavPlugin = inject(MapboxNavPlugin);
  private readonly staticResourcesUrl = inject(STATIC_RESOURCES_URL);

  polylineToGeoJSON(polyline?: string | null, precision?: number): LatLng[] | null {
    return Utils.polylineToGeoJSON(polyline, precision || undefined);
  }

  /** Touches on these elements go to the page, all others to the guidance beneath it. */
  sendOutput(elements: readonly Element[]): void {
    void this.mapboxNavPlugin.setHTMLElements(elements);
  }

  /** The picture with which guidance marks a service area. */
  getAreaMarkerImageURL(): string {
    return `${this.staticResourcesUrl}/area/v3/serviceArea.png`;
  }
}
