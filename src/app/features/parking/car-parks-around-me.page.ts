import { Component, inject, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import type { MapGeoJSONFeature } from 'maplibre-gl';
import { map } from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';
import { hasTollAccount } from '@domain/customer/has-toll-account';
import { LoginDrawerComponent } from '@domain/customer/login-drawer.component';
import { ProfileService } from '@domain/customer/profile.service';
import { type CarParks, CarParksService } from '@domain/parks/car-parks.service';
import type { Park } from '@domain/traffic/placemark';
import { BottomDrawerComponent } from '@kit/bottom-drawer/bottom-drawer.component';
import { lowerDrawerOptions } from '@kit/bottom-drawer/lower-drawer-options';
import type { MapDataLayer } from '@map/drawing/map-data-layer';
import { IconAnchor } from '@map/drawing/map-vocabulary';
import { PelmLoaderComponent } from '@map/loader/pelm-loader.component';
import { MapboxMapConfigService } from '@map/shared-map/mapbox-map-config.service';
import { ReusableMapboxMapAroundMeComponent } from '@map/shared-map/reusable-mapbox-map-around-me.component';

const LAYER_OPTIONS: MapDataLayer['layerOptions'] = {
  defaultPointIconSize: 0.25,
  defaultIconAnchor: IconAnchor.Bottom,
  iconAllowOverlap: true,
};

@Component({
  selector: 'app-car-parks-around-me',
  imports: [
    BottomDrawerComponent,
    IonContent,
    LoginDrawerComponent,
    PelmLoaderComponent,
    ReusableMapboxMapAroundMeComponent,
  ],
  template: `
    <ion-content #content [scrollY]="false" [style.--pelm-map-bottom.px]="(drawer()?.coveredHeight() ?? 0) + 16">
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
      @if (!mapFirstRendered()) {
        <app-pelm-loader hideYLogoAnimation forceKeepTabbar />
      }
    </ion-content>
    @if (isGuest() && !park()) {
      <app-bottom-drawer [ionContent]="content" [options]="drawerOptions">
        <app-login-drawer trackScreenName="/stationnement/" />
      </app-bottom-drawer>
    }
  `,
  styles: `
    /* The loading map stays below the search and the drawer. */
    ion-content {
      isolation: isolate;
    }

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

  protected readonly isGuest = toSignal(
    inject(ProfileService)
      .getProfile()
      .pipe(map(({ profile }) => !hasTollAccount(profile))),
  );
  protected readonly drawerOptions = lowerDrawerOptions();
  protected readonly mapFirstRendered = toSignal(inject(MapboxMapConfigService).mapFirstRendered);
  protected readonly viewDidEnter = signal(false);
  protected readonly mapData = signal<MapDataLayer[]>([]);
  protected readonly park = signal<Park | undefined>(undefined);
  private carParksAroundMe?: CarParks['carParksAroundMe'];
  protected readonly drawer = viewChild(BottomDrawerComponent);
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
