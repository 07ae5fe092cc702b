/*
 * Creates the shared map once and keeps it until this component is destroyed. Configurations sent
 * by the pages arrive through a service: they hide or show the container, start the creation and
 * ask for the geolocate control. The creation waits for the network and the renderer, then hands
 * the ready map back through the same service, from which the pages pick it up. Several
 * configurations may be in progress at once, so the creation promise and the control flag keep the
 * map and control from being made twice.
 */
import { Component, DestroyRef, type ElementRef, type OnInit, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { CameraOptions } from 'maplibre-gl';
import { filter, firstValueFrom } from 'rxjs';

import { DeviceService } from '@core/device/device.service';
import { GeolocationService } from '@core/geolocation/geolocation.service';
import { LoggerService } from '@core/logging/logger.service';
import { keepAsking } from '@map/drawing/keep-asking';
import { whenDrawn } from '@map/drawing/when-drawn';
import { MapRendererService } from '@map/renderer/map-renderer.service';
import { KEEPS_FOLLOWING, type RendererMap } from '@map/renderer/renderer-map';
import { whenReady } from '@plugins/maplibre/when-ready';
import { Network } from '@plugins/network/network';

import type { MapConfig } from './map-config';
import { MapboxMapConfigService } from './mapbox-map-config.service';
import { MapboxMapNewService } from './mapbox-map-new.service';

const ZOOM_ON_POSITION = 13;

/** Owns the one map of the map tabs, which is created when the first of them is shown. */
@Component({
  selector: 'app-reusable-mapbox-map',
  template: `<div #container [hidden]="hideMap()"></div>`,
  styles: `
    :host {
      position: absolute;
      z-index: -1;
      inset: 0;
    }
    div {
      height: 100%;
    }
  `,
})
export class ReusableMapboxMapComponent implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly deviceService = inject(DeviceService);
  private readonly geolocationService = inject(GeolocationService);
  private readonly loggerService = inject(LoggerService);
  private readonly mapboxMapConfigService = inject(MapboxMapConfigService);
  private readonly mapboxMapNewService = inject(MapboxMapNewService);
  private readonly renderer = inject(MapRendererService);

  protected readonly hideMap = signal(false);
  private readonly container = viewChild.required<ElementRef<HTMLElement>>('container');

  /**
   * Read when the map is made, so options that arrive during the wait for network and renderer
   * still count.
   */
  private mapOptions: MapConfig['mapOptions'] = {};
  /**
   * Shared by all who ask for the map while it is being made or after.
   */
  private creation?: Promise<void>;
  private controlAdded = false;
  private map?: RendererMap;

  ngOnInit(): void {
    this.mapboxMapConfigService.mapConfig
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((config) => config && void this.follow(config));
    this.destroyRef.onDestroy(() => this.removeMap());
  }

  /**
   * Can overlap with earlier calls that still wait. After an error the creation is forgotten if no
   * map came of it, so that a later configuration starts afresh; with a map in place it is kept,
   * because a failing control must not lead to a second map.
   */
  private async follow({ hideMap, initMap, mapOptions, useMapBoxLocation }: MapConfig): Promise<void> {
    this.hideMap.set(hideMap);
    this.mapOptions = mapOptions;
    try {
      if (initMap) {
        await (this.creation ??= this.createMap());
      }
      if (useMapBoxLocation && !this.controlAdded) {
        await this.addGeolocateControl();
      }
    } catch (error) {
      this.loggerService.error(error);
      // the next page tries again
      this.creation = this.map && this.creation;
    }
  }

  /** Waits for the network, but not for the user's position: a map that is made before centres on it later. */
  private async createMap(): Promise<void> {
    await this.connected();
    // Filled in as soon as the position is known; still undefined below if the map was quicker.
    let camera: CameraOptions | undefined;
    // Failure becomes undefined, so whoever awaits this later needs no error handling.
    const located = this.geolocationService.getCurrentPosition().then(
      ({ coords }) => (camera = { zoom: ZOOM_ON_POSITION, center: [coords.longitude, coords.latitude] }),
      () => undefined,
    );
    await this.renderer.load();
    // The component may have gone during the waits, and then no one would remove a map made now.
    if (this.destroyRef.destroyed) {
      return;
    }
    // Later entries win: the fixed settings override the page's options, and a known position
    // overrides their centre and zoom.
    const map = this.mapboxMapNewService.createMap({
      ...this.mapOptions,
      attributionControl: false,
      pitchWithRotate: false,
      container: this.container().nativeElement,
      ...camera,
    });
    this.map = map;
    map.touchZoomRotate.disableRotation();
    map.on('error', ({ error }) => this.loggerService.error(error));
    keepAsking(map, this.mapboxMapNewService.style);
    // Drawing may finish after the component is gone; a removed map must not be announced.
    void whenDrawn(map).then(() => this.destroyRef.destroyed || this.mapboxMapConfigService.onMapFirstRendered(map));
    void whenReady(map).then(() => {
      map.resize();
      this.mapboxMapConfigService.setMapReady(map);
    });
    // Also reached when the position has already failed; the wait then ends at once and the map
    // stays where it is.
    if (!camera) {
      void this.centerLater(map, located);
    }
  }

  /** Centres the map on the user once he is found, unless he or a page has moved it by then. */
  private async centerLater(map: RendererMap, located: Promise<CameraOptions | undefined>): Promise<void> {
    let isMoved = false;
    // A drag comes from the user, while zoomstart also fires for a zoom changed by code, such as a
    // page centring on a chosen place.
    const moves = (['dragstart', 'zoomstart'] as const).map((type) => map.on(type, () => (isMoved = true)));
    const camera = await located;
    moves.forEach((move) => move.unsubscribe());
    if (camera && !isMoved && !this.destroyRef.destroyed) {
      map.jumpTo(camera, KEEPS_FOLLOWING);
    }
  }

  private async connected(): Promise<void> {
    const { promise, resolve } = Promise.withResolvers<void>();
    // Listening starts before the status is asked: a connection that returned between the two
    // would otherwise go unnoticed and the wait would not end.
    const listener = await Network.addListener('networkStatusChange', ({ connected }) => connected && resolve());
    const stopListening = this.destroyRef.onDestroy(() => void listener.remove());
    if (!(await Network.getStatus()).connected) {
      await promise;
    }
    // Withdraws the clean-up hook, as the listener is removed right here.
    stopListening();
    await listener.remove();
  }

  private async addGeolocateControl(): Promise<void> {
    const map = await firstValueFrom(this.mapboxMapConfigService.mapboxMap.pipe(filter((ready) => ready !== null)));
    // Checked again after the wait: two configurations can both find no control, wait for the same
    // map and go on one after the other.
    if (this.controlAdded || this.destroyRef.destroyed) {
      return;
    }
    this.controlAdded = true;
    const control = this.renderer.createGeolocateControl({
      zoom: ZOOM_ON_POSITION,
      duration: 0,
      showHeading: !this.deviceService.isIOS(),
    });
    this.mapboxMapConfigService.setGeolocateControlAdded(control, control.positions);
    map.addControl(control, 'bottom-right');
  }

  /**
   * Also runs when no map was made. The null tells the pages to drop their reference to the
   * removed map.
   */
  private removeMap(): void {
    this.map?.remove();
    this.mapboxMapNewService.mapDestroyed();
    this.mapboxMapConfigService.setMapReady(null);
    this.mapboxMapConfigService.mapFirstRendered.next(null);
  }
}
