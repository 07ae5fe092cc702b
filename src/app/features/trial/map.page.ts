/*
 * Draws a chosen number of markers on a map, with the query string as its settings. The parameters
 * come from the route snapshot taken when the page is created. Once the map reports that it is
 * ready, draw puts a layer on it and loads the points. The status signal feeds the map component
 * and becomes OK after the drawing or when the component asks for a reload.
 */
import { Component, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';

import { FRANCE_MAX_BOUNDS } from '@map/drawing/map-vocabulary';
import { MapFeatureType } from '@map/library/map-feature-type';
import type { MkMap } from '@map/library/mk-map';
import { GeoJsonHelpers } from '@map/drawing/geo-json-helpers';
import { MapStatus } from '@map/drawing/map-status';
import { MapboxMapComponent } from '@map/own-map/mapbox-map.component';
import { MapboxMapService } from '@map/own-map/mapbox-map.service';

/**
 * Tries a map with `?points=` many placemarks, in the state of `?status=`: only the development build has this page.
 * The map is `mkMap` in the browser's console.
 */
@Component({
  selector: 'app-map-trial',
  imports: [IonContent, MapboxMapComponent],
  template: `
    <ion-content>
      <app-mapbox-map
        [initMap]="true"
        [mapOptions]="{ maxBounds }"
        [mapStatus]="status()"
        [smallMap]="small"
        (mapReady)="draw($event)"
        (reloadMapDataEvent)="status.set(OK)"
      />
    </ion-content>
  `,
})
export default class MapPage {
  private readonly mapboxMapService = inject(MapboxMapService);
  private readonly query = inject(ActivatedRoute).snapshot.queryParamMap;

  protected readonly maxBounds = FRANCE_MAX_BOUNDS;
  protected readonly OK = MapStatus.OK;
  protected readonly small = this.query.has('small');
  /**
   * Without a status in the address the page begins in LoadingData, and draw ends that state.
   */
  protected readonly status = signal((this.query.get('status') as MapStatus | null) ?? MapStatus.LoadingData);

  protected draw(map: MkMap): void {
    // ?points=50 gives 50 and a missing parameter gives 300, while ?points= without a value gives
    // 0 and so an empty layer.
    const count = Number(this.query.get('points') ?? 300);
    const layer = this.mapboxMapService.createLayer(map, 'trial', {
      animatePoints: true,
      useVariableIconSize: true,
      featureTypesAndStyles: [{ featureType: MapFeatureType.Point }],
    });
    layer.loadGeoJson(GeoJsonHelpers.getFeatureCollection(Array.from({ length: count }, (_, i) => placeOf(i))));
    // A status named in the address has to stay in view, so the drawing ends the loading only when
    // there is none.
    if (!this.query.has('status')) {
      this.status.set(MapStatus.OK);
    }
    Object.assign(globalThis, { mkMap: map });
  }
}

/** Evenly spread over France, and at the same places each time. */
function placeOf(i: number): ReturnType<typeof GeoJsonHelpers.getPointFeatureCollection> {
  // The remainders modulo 1 scatter the points over the unit square without random numbers. For i
  // = 1, x is about 0.755 and y about 0.570, which gives a longitude of about 5.01 and a latitude
  // of about 47.31.
  const [x, y] = [(i * 0.7548776662) % 1, (i * 0.569840291) % 1];
  const point = { lng: -4.8 + 13 * x, lat: 42.3 + 8.8 * y };
  return GeoJsonHelpers.getPointFeatureCollection(point, 'custom-marker-icon', { id: `place-${i}` });
}
