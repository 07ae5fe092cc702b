import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

import { MAP_PROVIDER_ORIGIN } from '@core/environment/environment.tokens';
import { loadMaplibre } from '@plugins/maplibre/load-maplibre';
import { resolveProviderAddress } from '@plugins/maplibre/provider-request';
import type { IControl, MarkerOptions } from 'maplibre-gl';

import { writeNestedProperties } from './feature-texts';
import { GeolocateControl, type GeolocateOptions } from './geolocate-control';
import { LabelLanguageControl } from './label-language';
import type {
  MapRenderer,
  RendererGeolocateControl,
  RendererMap,
  RendererMapOptions,
  RendererMarker,
} from './renderer-map';

/** The map renderer. It is loaded with the first map, not with the app. */
@Injectable({ providedIn: 'root' })
export class MapRendererService implements MapRenderer {
  private readonly providerOrigin = inject(MAP_PROVIDER_ORIGIN);
  private readonly translateService = inject(TranslateService);

  private library?: typeof import('maplibre-gl');

  async load(): Promise<void> {
    this.library = await loadMaplibre();
  }

  createMap({ accessToken = '', ...options }: RendererMapOptions): RendererMap {
    const map = new this.loaded.Map({
      locale: {
        'Map.Title': this.text('map'),
        'Marker.Title': this.text('mapMarker'),
      },
      ...options,
      transformRequest: (url) => ({ url: resolveProviderAddress(url, this.providerOrigin, accessToken) }),
    });
    // the events of layers get their features from these queries, too
    const [queryRendered, querySource] = [map.queryRenderedFeatures.bind(map), map.querySourceFeatures.bind(map)];
    map.queryRenderedFeatures = (...query) => writeNestedProperties(queryRendered(...query));
    map.querySourceFeatures = (...query) => writeNestedProperties(querySource(...query));
    globalThis.pelmPhone?.maps.set(map.getCanvas(), map);
    return map;
  }

  createMarker(options?: MarkerOptions): RendererMarker {
    return new this.loaded.Marker(options);
  }

  createGeolocateControl(options: GeolocateOptions): RendererGeolocateControl {
    return new GeolocateControl(this, this.text('locateMe'), options);
  }

  createLanguageControl(): IControl {
    return new LabelLanguageControl();
  }

  private text(key: string): string {
    return this.translateService.instant(`common.a11y.${key}`) as string;
  }

  private get loaded(): typeof import('maplibre-gl') {
    if (!this.library) {
      throw new Error('The map renderer has not been loaded');
    }
    return this.library;
  }
}
