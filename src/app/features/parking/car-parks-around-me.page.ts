import { Component, inject, signal } from '@angular/core';
import type { MapGeoJSONFeature } from 'maplibre-gl';

import { LoggerService } from '@core/logging/logger.service';
import { MapTabComponent } from '@domain/billing/map-tab.component';
import { type CarParks, CarParksService } from '@domain/parks/car-parks.service';
import type { Park } from '@domain/traffic/placemark';
import type { MapDataLayer } from '@map/drawing/map-data-layer';
import { IconAnchor } from '@map/drawing/map-vocabulary';
import { ReusableMapboxMapAroundMeComponent } from '@map/shared-map/reusable-mapbox-map-around-me.component';

const LAYER_OPTIONS: MapDataLayer['layerOptions'] = {
  defaultPointIconSize: 0.25,
  defaultIconAnchor: IconAnchor.Bottom,
  iconAllowOverlap: true,
};

@Component({
  selector: 'app-car-parks-around-me',
  imports: [MapTabComponent, ReusableMapboxMapAroundMeComponent],
  template: `
    <app-map-tab transactionKind="parking" trackScreenName="/stationnement/" [hideDrawer]="!!park()">
      <app-reusable-mapbox-map-around-me
        useMapBoxLocation
        [mapData]="mapData()"
        (mapReady)="loadMapData()"
        (featureSelected)="onFeatureSelected($event)"
        (mapClicked)="park.set(undefined)"
      />
      @if (park(); as park) {
        <article class="card">
          <h2>{{ park.name }}</h2>
          <p class="soft">{{ park.address }}, {{ park.zipCode }} {{ park.city }}</p>
        </article>
      }
    </app-map-tab>
  `,
  styles: `
    .card {
      position: absolute;
      inset: auto var(--pelm-side) 16px;
      padding: 16px;
    }
  `,
})
export class CarParksAroundMePage {
  private readonly carParksService = inject(CarParksService);
  private readonly loggerService = inject(LoggerService);

  protected readonly mapData = signal<MapDataLayer[]>([]);
  protected readonly park = signal<Park | undefined>(undefined);
  private carParksAroundMe?: CarParks['carParksAroundMe'];

  protected loadMapData(): void {
    this.carParksService.getCarParksWithinBoundingBox().subscribe({
      next: ({ data }) => {
        this.carParksAroundMe = data.carParksAroundMe;
        this.mapData.set(data.mapData.map((layer) => ({ ...layer, layerOptions: LAYER_OPTIONS })));
      },
      error: (error: unknown) => this.loggerService.error(error),
    });
  }

  protected onFeatureSelected({ properties }: MapGeoJSONFeature): void {
    this.park.set(this.carParksAroundMe?.get(properties['localId'] as string));
  }
}
