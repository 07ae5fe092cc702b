/*
 * Shows a map limited to the bounds of France and feeds it the two kinds of car park found within
 * them. The request leaves when the page is created, while the map waits for `entered`, so either
 * may come first; until the answer arrives the map gets an empty list.
 */
import { Component, inject, signal, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import type { FeatureCollection, Point } from 'geojson';
import { map } from 'rxjs';

import { PlacemarkApiBffService } from '@domain/traffic/placemark-api-bff.service';
import { PlacemarkLayer } from '@domain/traffic/placemark-layer';
import { GeolocationPromptMapType } from '@map/user-position/geolocation-prompt-map-type';
import { GeolocationPromptReturnAction } from '@map/user-position/geolocation-prompt-return-action';
import { MapboxMapAroundMeComponent } from '@map/own-map/mapbox-map-around-me.component';
import type { MapDataLayer } from '@map/drawing/map-data-layer';
import { FRANCE_MAX_BOUNDS } from '@map/drawing/map-vocabulary';

/**
 * The bounds hold two corners, each with longitude before latitude. The service call below takes
 * latitude first, so the names guard against swapping them.
 */
const [[WEST, SOUTH], [EAST, NORTH]] = FRANCE_MAX_BOUNDS;

/** Tries the map around the user, with the parks of the whole country. */
@Component({
  selector: 'app-around-me-trial',
  imports: [IonContent, MapboxMapAroundMeComponent],
  template: `
    <ion-content [scrollY]="false">
      <app-mapbox-map-around-me
        animateIcons
        locateMeButtonEnabled
        [initMap]="entered()"
        [mapData]="mapData()"
        [mapOptions]="mapOptions"
        [geolocationPromptMap]="promptMap"
        (geolocationPromptDismissed)="onPromptDismissed($event)"
      />
    </ion-content>
  `,
})
export default class AroundMePage {
  protected readonly mapOptions = { maxBounds: FRANCE_MAX_BOUNDS };
  protected readonly promptMap = GeolocationPromptMapType.Area;
  protected readonly entered = signal(false);
  /**
   * Each entry of the answer becomes one visible layer, its key serving as the layer's `id`: an
   * answer with two keys gives two layers.
   */
  protected readonly mapData = toSignal(
    inject(PlacemarkApiBffService)
      .getPlacemarksInBoxAsGeoJson(SOUTH, WEST, NORTH, EAST, [PlacemarkLayer.CarParks, PlacemarkLayer.CarPoolingParks])
      .pipe(
        map((answer) =>
          Object.entries(answer).map(([id, { featureCollection }]): MapDataLayer => ({
            id,
            visible: true,
            data: featureCollection as FeatureCollection<Point>,
          })),
        ),
      ),
    { initialValue: [] },
  );
  /**
   * Reading a required query before the view exists throws, so it is used only in handlers that
   * run after rendering.
   */
  private readonly map = viewChild.required(MapboxMapAroundMeComponent);

  /**
   * Ionic calls this each time the page has finished entering. Setting the signal again changes
   * nothing, but the permission check runs on every entry.
   */
  ionViewDidEnter(): void {
    this.entered.set(true);
    void this.map().diagnosticLocationPermissions();
  }

  protected onPromptDismissed(action: GeolocationPromptReturnAction): void {
    if (action === GeolocationPromptReturnAction.Activate) {
      this.map().locateMe(true);
    }
  }
}
