import { DestroyRef, Injectable, computed, effect, inject, signal } from '@angular/core';
import type { ExpressionSpecification, SymbolLayerSpecification } from 'maplibre-gl';

import { TILESET_ACCOUNT } from '@core/environment/environment.tokens';
import { LoggerService } from '@core/logging/logger.service';
import { ChargingLocationFilterService } from './filters/charging-location-filter.service';
import { iconSizeByZoom } from '@map/drawing/expressions';
import type { MapDataLayer } from '@map/drawing/map-data-layer';
import type { RendererMap } from '@map/renderer/renderer-map';
import { MapboxMapNewService } from '@map/shared-map/mapbox-map-new.service';

const LAYER_ID = 'charging-pools-vector-layer';
const TILESET = 'referentiel-digital-mk';
const SOURCE_LAYER = 'bornes-mk';
const SIZE = 0.2;
const SELECTED_SIZE = 0.3;

/** The names of the stations' pictures: state, speed and whether the charging pass is accepted. */
const PICTURES = [
  ...['available', 'busy', 'unknown'].flatMap((state) =>
    ['standard', 'midaccelerated', 'accelerated', 'fast'].map((speed) => `${state}-${speed}`),
  ),
  'outoforder',
].flatMap((name) => [name, `${name}-pelmelec`]);

/** The charging stations of the whole country on the map of the tabs: how they look, and which of them show. */
@Injectable()
export class StationsOnMap {
  private readonly destroyRef = inject(DestroyRef);
  private readonly filterService = inject(ChargingLocationFilterService);
  private readonly loggerService = inject(LoggerService);
  private readonly mapboxMapNewService = inject(MapboxMapNewService);
  private readonly tilesetAccount = inject(TILESET_ACCOUNT);

  /** The map, once the stations are drawn on it. */
  private readonly map = signal<RendererMap | undefined>(undefined);
  /** The zoom in whole levels, at each of which further stations may show. */
  private readonly zoom = signal(0);
  readonly isDrawn = computed(() => !!this.map());
  /** The layer of the stations, which the map shows on this page alone. */
  readonly mapData = computed<MapDataLayer[]>(() => (this.isDrawn() ? [{ id: LAYER_ID, visible: true }] : []));

  constructor() {
    effect(() => this.map()?.setFilter(LAYER_ID, this.filterService.getFiltersExpression(this.zoom())));
  }

  async draw(map: RendererMap): Promise<void> {
    await Promise.all([this.filterService.getFilters(), ...PICTURES.map((name) => this.addPicture(map, name))]);
    if (this.destroyRef.destroyed) {
      return;
    }
    const readZoom = (): void => this.zoom.set(Math.floor(map.getZoom()));
    const zooming = map.on('zoomend', readZoom);
    this.destroyRef.onDestroy(() => zooming.unsubscribe());
    readZoom();
    // another page may have drawn them already
    if (!map.getLayer(LAYER_ID)) {
      this.addLayer(map);
    }
    this.map.set(map);
  }

  /** Draws the selected station larger than the others. */
  select(code?: string): void {
    const size = ['match', ['id'], Number(code), SELECTED_SIZE, SIZE] as ExpressionSpecification;
    this.map()?.setLayoutProperty(LAYER_ID, 'icon-size', iconSizeByZoom(code ? size : SIZE));
  }

  /** Reads the states again, as a station that was free a while ago may be taken now. */
  async refreshStates(): Promise<void> {
    try {
      const images = await this.filterService.getChargingPoolStatusIconExpression();
      this.map()?.setLayoutProperty(LAYER_ID, 'icon-image', images);
    } catch (error) {
      this.loggerService.error(error, 'Could not load the states of the charging stations');
    }
  }

  private async addPicture(map: RendererMap, name: string): Promise<void> {
    const url = `/assets/images/chargingpools/ic-charging-pool-${name}.png`;
    await this.mapboxMapNewService
      .loadAndAddImage(name, url, map)
      .catch((error: unknown) => this.loggerService.error(error, `Could not load ${url}`));
  }

  private addLayer(map: RendererMap): void {
    const layer: SymbolLayerSpecification = {
      id: LAYER_ID,
      type: 'symbol',
      source: LAYER_ID,
      'source-layer': SOURCE_LAYER,
      layout: {
        'icon-allow-overlap': true,
        'icon-anchor': 'bottom',
        'icon-image': this.filterService.getChargingPoolIconWithoutStatusExpression(),
        'icon-size': iconSizeByZoom(SIZE),
        visibility: 'none',
      },
      filter: this.filterService.getFiltersExpression(this.zoom()),
    };
    if (!map.getSource(LAYER_ID)) {
      map.addSource(LAYER_ID, { type: 'vector', url: `mapbox://${this.tilesetAccount}.${TILESET}` });
    }
    map.addLayer(layer);
    this.mapboxMapNewService.currentLayers.push(layer);
  }
}
