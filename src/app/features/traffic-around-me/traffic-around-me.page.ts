/*
 * Holds the state that the map, the traffic layer and the controls of this page share, and passes
 * calls between them. The children are reached through view queries: one locates the user, the
 * other loads the traffic and exposes its data and the height it covers. The status starts as
 * loading, returns to loading on a reload and takes its error value from a reported failure. Work
 * on the children starts only once the view has been entered.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';

import { TrackingService } from '@core/tracking/tracking.service';
import type { LatLng } from '@core/utils/distance-calculator';
import { TrafficOnMapComponent } from '@domain/traffic/traffic-on-map.component';
import { TrafficEventsService } from '@domain/traffic/traffic-events.service';
import { webcamDrawerOptions } from '@domain/traffic/webcam-drawer-options';
import { SwitchComponent } from '@kit/switch/switch.component';
import { BackButtonComponent } from '@kit/back-button/back-button.component';
import { GeolocationPromptMapType } from '@map/user-position/geolocation-prompt-map-type';
import { GeolocationPromptReturnAction } from '@map/user-position/geolocation-prompt-return-action';
import { MapboxMapAroundMeComponent } from '@map/own-map/mapbox-map-around-me.component';
import { FRANCE_MAX_BOUNDS } from '@map/drawing/map-vocabulary';
import type { MkMap } from '@map/library/mk-map';
import type { MkPlacemark } from '@map/library/mk-placemark';
import { MapStatus, mapStatusOf } from '@map/drawing/map-status';

/** The traffic around the driver, on a map of its own. */
@Component({
  selector: 'app-traffic-around-me',
  imports: [
    BackButtonComponent,
    IonContent,
    MapboxMapAroundMeComponent,
    SwitchComponent,
    TrafficOnMapComponent,
    TranslatePipe,
  ],
  templateUrl: './traffic-around-me.page.html',
  styleUrl: './traffic-around-me.page.scss',
})
export default class TrafficAroundMePage {
  private readonly trackingService = inject(TrackingService);

  protected readonly screenPath = '/en-route/carte-tous-les-services/';
  protected readonly mapOptions = { maxBounds: FRANCE_MAX_BOUNDS };
  protected readonly webcamDrawerOptions = webcamDrawerOptions();
  protected readonly geolocationPromptMap = GeolocationPromptMapType.Traffic;

  /**
   * Becomes true when the view is first entered; this class never sets it back.
   */
  protected readonly viewDidEnter = signal(false);
  protected readonly mapStatus = signal(MapStatus.LoadingData);
  protected readonly map = signal<MkMap | undefined>(undefined);
  protected readonly position = signal<LatLng | undefined>(undefined);
  protected readonly selected = signal<MkPlacemark | undefined>(undefined);
  protected readonly displayWebcams = signal(true);

  /**
   * A required query throws when it is read before the template exists, so neither child may be
   * used in the constructor.
   */
  private readonly aroundMe = viewChild.required(MapboxMapAroundMeComponent);
  private readonly traffic = viewChild.required(TrafficOnMapComponent);
  /**
   * Computed values are lazy: the child is looked up on the first read, not while this field is
   * set up.
   */
  protected readonly mapData = computed(() => this.traffic().mapData());
  protected readonly coveredHeight = computed(() => this.traffic().coveredHeight());

  constructor() {
    // Called before the template creates the child components, as the constructor runs ahead of
    // it. The service is needed for nothing else here, so no field keeps it.
    inject(TrafficEventsService).stopListeningToMarkerStateChange();
    this.trackingService.trackScreen(this.screenPath);
  }

  /**
   * Ionic finds this method by its name and calls it each time the page has finished entering, so
   * permissions are checked again on every return.
   */
  ionViewDidEnter(): void {
    this.viewDidEnter.set(true);
    void this.aroundMe().diagnosticLocationPermissions();
  }

  protected reload(): void {
    // Set before the load starts, so that a failure reported during the load is not overwritten by
    // the loading status.
    this.mapStatus.set(MapStatus.LoadingData);
    this.traffic().load();
  }

  protected onFailed(error: unknown): void {
    this.mapStatus.set(mapStatusOf(error));
  }

  /**
   * Only the choice to activate leads to locating the user; any other way of closing the prompt
   * leaves the map as it is.
   */
  protected geolocationPromptDismissed(action: GeolocationPromptReturnAction): void {
    if (action === GeolocationPromptReturnAction.Activate) {
      this.aroundMe().locateMe(true);
    }
  }
}
