import { Component, inject, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular';
import type { MapGeoJSONFeature } from 'maplibre-gl';

import type { MapDataLayer } from '@common/mapbox/drawing/map-data-layer';
import { IconAnchor } from '@common/mapbox/drawing/map-vocabulary';
import { ReusableMapboxMapAroundMeComponent } from '@common/mapbox/shared-map/reusable-mapbox-map-around-me.component';
import type { Park } from '@core/api/records/placemark';
import { LoggerService } from '@core/logging/logger.service';

import { type CarParks, CarParksService } from './car-parks.service';

const LAYER_OPTIONS: MapDataLayer['layerOptions'] = {
  defaultPointIconSize: 0.25,
  defaultIconAnchor: IconAnchor.Bottom,
  iconAllowOverlap: true,
};

@Component({
  selector: 'app-car-parks-around-me',
  imports: [IonContent, ReusableMapboxMapAroundMeComponent],
  template: `
    <ion-content [scrollY]="false">
      <app-reusable-mapbox-map-around-me
        useMapBoxLocation
        [initMap]="viewDidEnter()"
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
    </ion-content>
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

  protected readonly viewDidEnter = signal(false);
  protected readonly mapData = signal<MapDataLayer[]>([]);
  protected readonly park = signal<Park | undefined>(undefined);
  private carParksAroundMe?: CarParks['carParksAroundMe'];
  private readonly map = viewChild.required(ReusableMapboxMapAroundMeComponent);

  ionViewWillEnter(): void {
    this.map().onPageDidEnter();
  }

  ionViewDidEnter(): void {
    this.viewDidEnter.set(true);
  }

  ionViewDidLeave(): void {
    this.map().onPageDidLeave();
  }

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
