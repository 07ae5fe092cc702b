import { Injectable } from '@angular/core';
import type { MapMouseEvent } from 'maplibre-gl';
import { BehaviorSubject, type Observable, Subject, type Subscription } from 'rxjs';

import type { LatLng } from '@core/utils/distance-calculator';
import type { RendererGeolocateControl, RendererMap, RendererSubscription } from '@map/renderer/renderer-map';

import type { MapConfig } from './map-config';

/** Connects the pages with the map that they share: what they ask of it, and what happens on it. */
@Injectable({ providedIn: 'root' })
export class MapboxMapConfigService {
  readonly mapConfig = new BehaviorSubject<MapConfig | null>(null);
  /** The map, once it has loaded. */
  readonly mapboxMap = new BehaviorSubject<RendererMap | null>(null);
  /** The map, once there is something to see on it. */
  readonly mapFirstRendered = new BehaviorSubject<RendererMap | null>(null);
  readonly mapboxGeolocation = new BehaviorSubject<LatLng | null>(null);
  readonly mapClicked = new Subject<MapMouseEvent>();

  geolocateControl?: RendererGeolocateControl;
  private clicks?: RendererSubscription;
  private positions?: Subscription;

  updateMapConfig(config: MapConfig): void {
    this.mapConfig.next(config);
  }

  setMapReady(map: RendererMap | null): void {
    this.clicks?.unsubscribe();
    this.clicks = map?.on('click', (event) => this.mapClicked.next(event));
    this.mapboxMap.next(map);
  }

  onMapFirstRendered(map: RendererMap): void {
    this.mapFirstRendered.next(map);
  }

  setGeolocateControlAdded(control: RendererGeolocateControl, positions: Observable<LatLng>): void {
    this.geolocateControl = control;
    this.positions?.unsubscribe();
    this.positions = positions.subscribe((position) => this.mapboxGeolocation.next(position));
  }
}
