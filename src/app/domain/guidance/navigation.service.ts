import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Capacitor } from '@capacitor/core';
import type { Position } from 'geojson';
import { type Observable, Subject, type Subscription, firstValueFrom, merge } from 'rxjs';

import {
  MAP_PROVIDER_ORIGIN,
  MAPBOX_TOKEN,
  PRODUCTION,
  STATIC_RESOURCES_URL,
} from '@core/environment/environment.tokens';
import { GeolocationService } from '@core/geolocation/geolocation.service';
import { UserLocationService } from '@core/geolocation/user-location.service';
import { LoggerService } from '@core/logging/logger.service';
import { LoadingService } from '@core/overlays/loading.service';
import { ModalService } from '@core/overlays/modal.service';
import { type EventParams, TrackingService } from '@core/tracking/tracking.service';
import type { LatLng } from '@core/utils/distance-calculator';
import { Utils } from '@core/utils/utils';
import { RoutingApiBffService } from '@domain/traffic/routing-api-bff.service';
import { IconAnchor } from '@map/drawing/map-vocabulary';
import { MapFeatureType } from '@map/library/map-feature-type';
import { MapboxNavPlugin } from '@map/navigation/mapbox-nav-plugin';
import type { NavPlacemark } from '@map/navigation/nav-placemark';
import { NavPlacemarkPoint } from '@map/navigation/nav-placemark-point';
import type { NavRoute } from '@map/navigation/navigation-options';
import { NightMode } from '@map/navigation/night-mode';
import type { Position as DevicePosition } from '@plugins/geolocation/geolocation';

import { type NavigationTravelConfig, waypointsAhead } from './navigation-travel-config';
import type { RouteViewModel } from './route-view-model';
import { routeViewModelToMapboxRoute } from './route-view-model-converter';

/** The picture of the markers of areas. */
export const AREA_IMAGE = 'marker-area';
const DESTINATION = 'destination';
/** The name of an origin that has none of its own. */
export const YOUR_POSITION = 'Votre position';

export interface Destination {
  name: string;
  latLng: LatLng;
}

export interface NavigationQuestion {
  origin: LatLng;
  destination: Destination;
  /** HTML; without any, the address of the place is looked up. */
  addressLines?: string[];
  iconSrc?: string;
  /** What analytics call the page that asks, and the kind of destination. */
  screenName: string;
  destinationType: string;
  trackingPrefix: string;
  trackingParams?: EventParams;
  /** Whether the user still looks at that place, once it is known how far it is. */
  isWanted?: () => boolean;
}

interface Guidance {
  config: NavigationTravelConfig;
  route?: NavRoute;
  /** The page that guides the driver, and the one beneath it, from which it was opened. */
  page: string;
  startedOn: string;
}

const SILENT = { log: () => {}, warn: () => {}, error: () => {} };

/** Turn-by-turn guidance: what to drive along, its start, its new ways and its end, and what its map marks. */
@Injectable({ providedIn: 'root' })
export class NavigationService {
  private readonly geolocationService = inject(GeolocationService);
  private readonly http = inject(HttpClient);
  private readonly loadingService = inject(LoadingService);
  private readonly loggerService = inject(LoggerService);
  private readonly modalService = inject(ModalService);
  private readonly plugin = inject(MapboxNavPlugin);
  private readonly production = inject(PRODUCTION);
  private readonly providerOrigin = inject(MAP_PROVIDER_ORIGIN);
  private readonly router = inject(Router);
  private readonly routingApiBffService = inject(RoutingApiBffService);
  private readonly staticResourcesUrl = inject(STATIC_RESOURCES_URL);
  private readonly token = inject(MAPBOX_TOKEN);
  private readonly trackingService = inject(TrackingService);
  private readonly userLocationService = inject(UserLocationService);

  private readonly available = Capacitor.isPluginAvailable('MapboxNav');
  private readonly markerChange = new Subject<string>();
  /** The guidance that the next start takes up; until then `driven` stays the current one. */
  private prepared?: Guidance;
  private driven?: Guidance;
  private simulating = false;
  private currentLocation?: LatLng;
  /** In metres, along the route that is driven now. */
  private distanceTraveled = 0;
  /** Whether the driver has arrived, or has ended the guidance in the phone's own view: its page may still be open. */
  private isOver = false;
  private progressChangeSub?: Subscription;
  private loading?: { finish: () => void; finished: Promise<void> };

  init(): void {
    void this.plugin.initPlugin({
      accessToken: this.token,
      androidOptions: { webViewContainerId: 'myCapWebViewContainer', navigationContainerId: 'navigationContainer' },
      // The plugin's log would tell where the customer drives.
      ...(this.production && { logger: SILENT }),
    });
  }

  /** Emits the markers that are chosen elsewhere than on the map. */
  markerClicked(): Observable<string> {
    return this.markerChange.asObservable();
  }

  fireMarkerChange(markerId: string): void {
    this.markerChange.next(markerId);
  }

  getSimulating(): boolean {
    return this.simulating;
  }

  /** Applies to the guidance that is prepared from now on. */
  setSimulating(simulating: boolean): void {
    this.simulating = simulating;
  }

  /** The guidance that is about to start, or else the one that was started last. */
  getCurrentNavigationTravelConfig(): NavigationTravelConfig | undefined {
    return (this.prepared ?? this.driven)?.config;
  }

  isPrepared(): boolean {
    return !!this.prepared;
  }

  /** Drops a guidance that could not start, so that no later start takes it up. */
  forgetPrepared(): void {
    this.prepared = undefined;
  }

  /** Prepares the guidance of the next start, and answers the page to open. One that guides already takes it over. */
  setCurrentNavigationTravelConfig(config: NavigationTravelConfig, route?: NavRoute): string {
    const { simulating } = this;
    const places = (this.progressChangeSub?.closed === false && this.driven) || {
      page: config.userCreatedTravelId ? '/travel/navigation' : '/navigation',
      startedOn: this.router.url,
    };
    this.prepared = {
      ...places,
      config: { ...config, navigationConfig: { ...config.navigationConfig, simulating } },
      route,
    };
    return places.page;
  }

  /** Prepares the guidance along a route of the back end, whose lines have this precision. */
  setCurrentNavigationTravelConfigVm(
    config: NavigationTravelConfig,
    route?: RouteViewModel,
    precision?: number,
  ): string {
    return this.setCurrentNavigationTravelConfig(config, routeViewModelToMapboxRoute(route, precision));
  }

  /** Asks how to be guided to one place, once it is known how far that is. */
  async displayNavigationConfirm(question: NavigationQuestion): Promise<void> {
    const { origin, destination, screenName, destinationType, trackingParams } = question;
    const { latLng, name } = destination;
    const routing = this.routingApiBffService.getRouting(origin.lat, origin.lng, latLng.lat, latLng.lng);
    const routingInfo = await firstValueFrom(routing).catch((error: unknown) => {
      this.loggerService.error(error);
      throw error;
    });
    if (question.isWanted?.() === false) {
      return;
    }
    await this.modalService.show(
      async () => (await import('./confirm-navigation.component')).ConfirmNavigationComponent,
      {
        waypointsWhitoutOrigin: [destination],
        routingInfo,
        trackingDestType: destinationType,
        addressLines: question.addressLines?.filter(Boolean) ?? [],
        iconSrc: question.iconSrc,
        screenName: `${screenName}lancer-nav/`,
        pageCtaTrackingPrefix: question.trackingPrefix,
      },
      { cssClass: 'default-modal' },
    );
    this.trackingService.sendCTAEvent(screenName, `${destinationType}-${name}-y-aller`, trackingParams);
  }

  /** Starts what was prepared, or else once more what was started last. */
  async openNavigation(): Promise<void> {
    this.driven = this.prepared ?? this.driven;
    this.prepared = undefined;
    if (!this.driven) {
      throw new Error('There is nothing to guide along');
    }
    const { config, route } = this.driven;
    this.trackingService.sendCTAEvent('/navigation', 'debut-navigation');
    if (!this.available) {
      this.loggerService.warn('Navigation : Plugin not available');
      return;
    }
    this.followProgress();
    const { waypoints, simulating } = config.navigationConfig;
    await this.plugin.startNavigation({
      route,
      coordinates: waypoints.map((waypoint) => this.latLngToLatLngTuple(waypoint)),
      geometries: 'polyline6',
      profile: 'driving-traffic',
      nightMode: NightMode.Auto,
      simulate: simulating,
      // The page itself tells the driver what lies ahead.
      voice_instructions: false,
      banner_instructions: false,
      showSummaryBottomSheet: false,
    });
  }

  /** The page that guides the driver; undefined while nobody is guided. */
  getGuidancePage(): string | undefined {
    return this.progressChangeSub?.closed === false && !this.isOver ? this.driven?.page : undefined;
  }

  /** Whether the guidance was opened from this page or from one that belongs to it. It would end on the way there. */
  isBeneathGuidance(page: string): boolean {
    return `${this.driven?.startedOn}/`.startsWith(`${page}/`);
  }

  async isNavigationRunning(): Promise<boolean> {
    return this.available && this.plugin.isNavigationRunning();
  }

  async stopNavigation(): Promise<void> {
    this.progressChangeSub?.unsubscribe();
    await this.plugin.stopNavigation();
  }

  /** Leads the driver who has left the route to what still lies ahead. False when no way was found. */
  async recomputeRouteFromCurrentPosition(): Promise<boolean> {
    const { driven } = this;
    if (!driven) {
      return false;
    }
    const position = (this.currentLocation ??= await this.locate());
    const ahead = waypointsAhead(driven.config.navigationConfig.waypoints, driven.route?.legs, this.distanceTraveled);
    const waypoints = [{ name: YOUR_POSITION, ...position }, ...ahead];
    const coordinates = waypoints.map((waypoint) => this.latLngToLatLngTuple(waypoint));
    const [route] = await this.getDirections(coordinates);
    const isOver = this.driven !== driven || !this.getGuidancePage();
    if (!route || isOver) {
      return false;
    }
    this.driven = { ...driven, config: { navigationConfig: { waypoints }, travelDistance: route.distance }, route };
    this.distanceTraveled = 0;
    void this.plugin.reroute(route, coordinates);
    return true;
  }

  /** Driving routes through these points, the best first; none when they cannot be had. */
  async getDirections(coordinates: readonly Position[]): Promise<NavRoute[]> {
    const answer = this.http.get<{ routes?: NavRoute[] }>(
      `${this.providerOrigin}/directions/v5/mapbox/driving-traffic/${coordinates.join(';')}`,
      {
        params: {
          access_token: this.token,
          alternatives: true,
          annotations: 'congestion,distance,speed',
          banner_instructions: true,
          voice_instructions: true,
          steps: true,
          overview: 'full',
          geometries: 'polyline6',
          language: 'fr',
          voice_units: 'metric',
        },
      },
    );
    try {
      return (await firstValueFrom(answer)).routes ?? [];
    } catch (error) {
      this.loggerService.error(error, 'No directions');
      return [];
    }
  }

  /** The JSON text of the line that is driven, as the back end takes it. */
  getRoutePolyline(): string | undefined {
    const geometry = this.driven?.route?.geometry;
    return geometry && JSON.stringify(geometry);
  }

  /** Longitude first. */
  polylineToLatLngTuple(polyline?: string, precision?: number): Position[] | undefined {
    return Utils.polylineToGeoJSON(polyline, precision)?.map((point) => this.latLngToLatLngTuple(point));
  }

  /** Longitude first. */
  latLngToLatLngTuple({ lat, lng }: LatLng): Position {
    return [lng, lat];
  }

  async addAreaMarkers(placemarks: NavPlacemark[], imageUrl: string): Promise<void> {
    await this.plugin.addAndLoadImage({ imageName: AREA_IMAGE, url: imageUrl });
    await this.plugin.addPlacemarks(placemarks);
  }

  /** The map knows each picture by its address. */
  async addEventMarkers(placemarks: NavPlacemark[], imageUrls: ReadonlySet<string>): Promise<void> {
    imageUrls.forEach((url) => void this.plugin.addAndLoadImage({ imageName: url, url }));
    await this.plugin.addPlacemarks(placemarks);
  }

  /** The origin needs no marker: the driver stands there. */
  async addOriginDestinationMarkers(): Promise<void> {
    const destination = this.driven?.config.navigationConfig.waypoints.at(-1);
    if (!destination) {
      return;
    }
    await this.plugin.addAndLoadImage({
      imageName: DESTINATION,
      url: `${this.staticResourcesUrl}/travel/arrivee.png`,
    });
    await this.plugin.addPlacemarks([
      new NavPlacemarkPoint(DESTINATION, this.latLngToLatLngTuple(destination), {
        'icon-image': DESTINATION,
        'icon-size': 0.23,
        'icon-size-selected': 0.23,
        'icon-allow-overlap': true,
        'icon-ignore-placement': true,
        'icon-anchor': IconAnchor.Bottom,
      }),
    ]);
  }

  async unselectPlacemark(id: string): Promise<void> {
    await this.plugin.unselectPlacemark({ id });
  }

  /** Answers false when there is no map to clear. */
  async deleteAllMarkers(): Promise<boolean> {
    const isRunning = await this.isNavigationRunning();
    if (isRunning) {
      void this.plugin.deletePlacemarks(MapFeatureType.Point);
    }
    return isRunning;
  }

  /** Covers the screen until `dismissLoading`, which another page may call. False when it is covered already. */
  async presentLoading(): Promise<boolean> {
    if (this.loading) {
      return false;
    }
    const work = Promise.withResolvers<void>();
    const finished = this.loadingService.cover(() => work.promise).finally(() => (this.loading = undefined));
    this.loading = { finish: work.resolve, finished };
    return true;
  }

  /** Also ends a cover that is still coming up. */
  async dismissLoading(): Promise<void> {
    this.loading?.finish();
    await this.loading?.finished;
  }

  /** Ends a start whose page did not open: a link has led the driver elsewhere meanwhile. */
  async giveUpStart(): Promise<void> {
    this.forgetPrepared();
    await this.dismissLoading();
  }

  /** Where the driver is; null when that cannot be found out, which the user has then been told. */
  checkLocation(): Promise<DevicePosition | null> {
    return this.userLocationService.locate();
  }

  private followProgress(): void {
    this.progressChangeSub?.unsubscribe();
    this.currentLocation = undefined;
    this.distanceTraveled = 0;
    this.isOver = false;
    this.progressChangeSub = this.plugin.onProgressChange().subscribe((event) => {
      if (event?.location?.lat) {
        this.currentLocation = event.location;
        this.distanceTraveled = event.routeProgress?.distanceTraveled ?? 0;
      }
    });
    const end = merge(this.plugin.onFinalDestinationArrival(), this.plugin.onCancelNavigation());
    this.progressChangeSub.add(end.subscribe(() => (this.isOver = true)));
  }

  private async locate(): Promise<LatLng> {
    const { latitude, longitude } = (await this.geolocationService.getCurrentPosition(false)).coords;
    return { lat: latitude, lng: longitude };
  }
}
