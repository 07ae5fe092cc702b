/*
 * Creates maps, markers and controls from code that is imported on demand. load() has to finish
 * first: it fills the parts that every create method reads through one getter. A new map gets
 * translated titles, a request hook that resolves addresses, and feature queries whose nested
 * properties come back as JSON texts.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

import { MAP_PROVIDER_ORIGIN } from '@core/environment/environment.tokens';
import { loadMaplibre } from '@plugins/maplibre/load-maplibre';
import { resolveProviderAddress } from '@plugins/maplibre/provider-request';
import type { IControl, MarkerOptions } from 'maplibre-gl';

import { writeNestedProperties } from './feature-texts';
import type { GeolocateOptions } from './geolocate-control';
import type {
  MapRenderer,
  RendererGeolocateControl,
  RendererMap,
  RendererMapOptions,
  RendererMarker,
} from './renderer-map';

type RendererParts = Awaited<ReturnType<typeof loadParts>>;

/** The map renderer and our controls for it. They are loaded with the first map, not with the app. */
@Injectable({ providedIn: 'root' })
export class MapRendererService implements MapRenderer {
  private readonly providerOrigin = inject(MAP_PROVIDER_ORIGIN);
  private readonly translateService = inject(TranslateService);

  private parts?: RendererParts;

  async load(): Promise<void> {
    // Set only when all the imports have succeeded; a failed load leaves the field as it was.
    this.parts = await loadParts();
  }

  createMap({ accessToken = '', ...options }: RendererMapOptions): RendererMap {
    const map = new this.loaded.Map({
      locale: {
        'Map.Title': this.text('map'),
        'Marker.Title': this.text('mapMarker'),
      },
      ...options,
      // Stands after the options so that none of them can replace it. The token goes in here and
      // is kept out of the options given to the map.
      transformRequest: (url) => ({ url: resolveProviderAddress(url, this.providerOrigin, accessToken) }),
    });
    // the events of layers get their features from these queries, too
    const [queryRendered, querySource] = [map.queryRenderedFeatures.bind(map), map.querySourceFeatures.bind(map)];
    // The bound originals are called here; calling the map's own method instead would recurse
    // without end.
    map.queryRenderedFeatures = (...query) => writeNestedProperties(queryRendered(...query));
    map.querySourceFeatures = (...query) => writeNestedProperties(querySource(...query));
    globalThis.pelmPhone?.maps.set(map.getCanvas(), map);
    return map;
  }

  createMarker(options?: MarkerOptions): RendererMarker {
    return new this.loaded.Marker(options);
  }

  createGeolocateControl(options: GeolocateOptions): RendererGeolocateControl {
    return new this.loaded.GeolocateControl(this, this.text('locateMe'), options);
  }

  createLanguageControl(): IControl {
    return new this.loaded.LabelLanguageControl();
  }

  private text(key: string): string {
    return this.translateService.instant(`common.a11y.${key}`) as string;
  }

  private get loaded(): RendererParts {
    // Fails with a clear message instead of a type error on undefined when something is created
    // before load() is done.
    if (!this.parts) {
      throw new Error('The map renderer has not been loaded');
    }
    return this.parts;
  }
}

async function loadParts() {
  // The three imports run side by side, and one failure rejects the whole load.
  const [{ Map, Marker }, { GeolocateControl }, { LabelLanguageControl }] = await Promise.all([
    loadMaplibre(),
    import('./geolocate-control'),
    import('./label-language'),
  ]);
  return { Map, Marker, GeolocateControl, LabelLanguageControl };
}
