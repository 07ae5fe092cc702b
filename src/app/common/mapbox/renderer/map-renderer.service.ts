/*
 * Loads MapLibre with its styles on demand and makes maps, markers and controls from it. `load`
 * has to finish before `createMap`, `createMarker` or `createGeolocateControl` is called, because
 * these take the library from `loaded`, which throws until then. The language control is the app's
 * own and doesn't need the library to be loaded here.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

import { MAP_PROVIDER_ORIGIN } from '@core/environment/environment.tokens';
import type { GeolocateControlOptions, MarkerOptions } from 'maplibre-gl';

import { LabelLanguageControl } from './label-language';
import { resolveProviderAddress } from './provider-request';
import type {
  MapRenderer,
  RendererControl,
  RendererGeolocateControl,
  RendererMap,
  RendererMapOptions,
  RendererMarker,
} from './renderer-map';

const FILES = '/assets/maplibre';

/** The map renderer. It is large, so it comes with the first map and not with the app. */
@Injectable({ providedIn: 'root' })
export class MapRendererService implements MapRenderer {
  private readonly providerOrigin = inject(MAP_PROVIDER_ORIGIN);
  private readonly translateService = inject(TranslateService);

  private library?: typeof import('maplibre-gl');
  private loading?: Promise<void>;

  /**
   * Calls share one promise, so the library is loaded once. A failure clears the promise and still
   * reaches the callers, and the next call tries again.
   */
  load(): Promise<void> {
    this.loading ??= this.loadLibrary().catch((error: unknown) => {
      this.loading = undefined;
      throw error;
    });
    return this.loading;
  }

  /**
   * The texts are translated once, here, so a later change of language doesn't reach an existing
   * map.
   */
  createMap({ accessToken = '', ...options }: RendererMapOptions): RendererMap {
    return new this.loaded.Map({
      locale: {
        'Map.Title': this.text('map'),
        'Marker.Title': this.text('mapMarker'),
        'GeolocateControl.FindMyLocation': this.text('locateMe'),
        'GeolocateControl.LocationNotAvailable': this.text('noPosition'),
      },
      ...options,
      // Comes after the caller's options, so they can't replace it and the map's requests go
      // through `resolveProviderAddress`.
      transformRequest: (url) => ({ url: resolveProviderAddress(url, this.providerOrigin, accessToken) }),
    });
  }

  createMarker(options?: MarkerOptions): RendererMarker {
    return new this.loaded.Marker(options);
  }

  createGeolocateControl(options: GeolocateControlOptions): RendererGeolocateControl {
    return new this.loaded.GeolocateControl(options);
  }

  createLanguageControl(): RendererControl {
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

  private async loadLibrary(): Promise<void> {
    const [library] = await Promise.all([import('maplibre-gl'), loadStyles(`${FILES}/maplibre-gl.css`)]);
    // Set before `library` is, so that no map can be made here without the address of its worker.
    library.setWorkerUrl(`${FILES}/maplibre-gl-worker.mjs`);
    this.library = library;
  }
}

function loadStyles(href: string): Promise<void> {
  const link = Object.assign(document.createElement('link'), { rel: 'stylesheet', href });
  return new Promise((resolve, reject) => {
    link.onload = () => resolve();
    link.onerror = () => {
      // Otherwise each failed try would leave another dead link in the page.
      link.remove();
      reject(new Error('The styles of the map renderer could not be loaded'));
    };
    document.head.append(link);
  });
}
