/*
 * Turns routes and markers into the JSON text that the native MapboxNav plugin takes, and its
 * events into observables. initPlugin must come before startNavigation, which keeps the settings
 * and extra options that a later reroute builds on. Subscribing to an event adds a native listener
 * to a list, and stopNavigation takes that list and removes what is in it. The touch areas found
 * by the inherited tracing end up in setHTMLElements.
 */
import { inject, Injectable } from '@angular/core';
import { Capacitor, type PluginListenerHandle } from '@capacitor/core';
import { map, Observable, type Subscription } from 'rxjs';

import { MAP_PROVIDER_ORIGIN } from '@core/environment/environment.tokens';
import { withoutSecrets } from '@core/logging/without-secrets';
import type { MapFeatureType } from '@map/library/map-feature-type';
import { MkLogger, type MkLoggerImplementation } from '@map/library/mk-logger';
import { MkLoggerConsole } from '@map/library/mk-logger-console';
import { MkLoggerLevel } from '@map/library/mk-logger-level';
import {
  MapboxNav,
  type MapboxNavEvents,
  type RouteProgressEvent,
  type RouteTexts,
} from '@plugins/mapbox-nav/mapbox-nav';

import { ElementTracer } from './element-tracer';
import { EventsCollector } from './events-collector';
import type { NavPlacemark } from './nav-placemark';
import type { NavigationOptions, NavRoute, RouteOptions } from './navigation-options';
import { RouteAlerts, type RouteAlert, type RouteAlertEvent } from './route-alerts';
import { asWaypoints, completeRouteOptions, extraOptions, type GuidanceSettings } from './route-options';
import { toNavPlacemark } from './to-nav-placemark';

export interface MapboxNavPluginOptions {
  accessToken: string;
  logger?: MkLoggerImplementation;
  loggerLevel?: MkLoggerLevel;
  androidOptions?: { webViewContainerId: string; navigationContainerId: string };
}

/** Android measures the picture of a marker in pixels, iOS in points. */
const ANDROID_ICON_SCALE = 4;

/** The one way to the phone's turn-by-turn guidance. */
@Injectable({ providedIn: 'root' })
export class MapboxNavPlugin extends ElementTracer {
  private readonly providerOrigin = inject(MAP_PROVIDER_ORIGIN);

  private readonly logger = new MkLogger();
  private readonly events = new EventsCollector();
  private readonly routeAlerts = new RouteAlerts();
  /**
   * Native listeners added by on() and not yet taken by a stop. Each handle is a promise, which
   * has to be awaited before the listener can be removed.
   */
  private listeners: { name: string; listener: Promise<PluginListenerHandle> }[] = [];
  /**
   * The one progress subscription that all route alerts share. While it is unset, the next
   * onRouteAlert subscribes.
   */
  private alertProgress?: Subscription;
  private accessToken?: string;
  /**
   * What completes the options of a route. startNavigation replaces the whole object, reroute only
   * the coordinates.
   */
  private settings: GuidanceSettings = {
    geometries: 'polyline6',
    profile: 'driving-traffic',
    banner_instructions: true,
    voice_instructions: true,
    language: 'fr',
    voiceUnits: 'metric',
    coordinates: [],
  };
  /**
   * Kept from the start, so that reroute can send the same options with other waypoints.
   */
  private extraOptions: Record<string, unknown> = {};

  async initPlugin(options: MapboxNavPluginOptions): Promise<void> {
    if (!options?.accessToken) {
      throw new Error('Invalid arguments');
    }
    const { accessToken, logger, loggerLevel, androidOptions } = options;
    this.accessToken = accessToken;
    this.logger.loggerImpl = logger ?? new MkLoggerConsole();
    this.logger.loggerLevel = loggerLevel ?? MkLoggerLevel.Verbose;
    this.logger.log('init MapboxNav plugin');
    await MapboxNav.initPlugin({
      accessToken,
      webViewContainerId: androidOptions?.webViewContainerId,
      navigationContainerId: androidOptions?.navigationContainerId,
    });
    // Reached only when the phone has accepted the initialisation; a refusal is thrown before
    // anything is subscribed.
    this.events.collect(this.onCancelNavigation().subscribe(() => this.clear()));
  }

  async startNavigation(options: NavigationOptions): Promise<void> {
    if (!this.accessToken) {
      throw new Error('Access token is not defined. You must call initPlugin() before calling startNavigation().');
    }
    if (!options) {
      throw new Error('Invalid arguments.');
    }
    const { route } = options;
    if (!route) {
      throw new Error('You must provide a route to start navigation.');
    }
    // The defaults are written back into the caller's options, which extraOptions() receives
    // below. An empty text is replaced too.
    const language = (options.language ||= 'fr');
    const voiceUnits = (options.voiceUnits ||= 'metric');
    // With ?? an explicit false survives: banner_instructions: false stays false, where || would
    // turn it into true.
    this.settings = {
      geometries: options.geometries ?? 'polyline6',
      profile: options.profile ?? 'driving-traffic',
      banner_instructions: options.banner_instructions ?? true,
      voice_instructions: options.voice_instructions ?? true,
      language,
      voiceUnits,
      coordinates: options.coordinates,
    };
    // The order counts. extraOptions() takes the completed route options, and asTexts() serialises
    // the route together with the extra options, so all of them must be set before the record is
    // built. The caller's route is changed on the way.
    route.routeOptions = this.getRouteOptions(route.routeOptions);
    this.extraOptions = extraOptions(options, route.routeOptions, this.settings);
    route.voiceLocale = language;

    const record = {
      options: JSON.stringify(this.extraOptions),
      ...this.asTexts(route),
      style: JSON.stringify(options.style),
      nightMode: options.nightMode,
      simulate: options.simulate,
      showSummaryBottomSheet: options.showSummaryBottomSheet ?? true,
    };
    await MapboxNav.startNavigation(record);
    // Logged once the phone has accepted the start; a refusal goes to the caller instead.
    this.log('startNavigation with data ', record);
  }

  /** Changes the route, and also the points that it leads through when `coordinates` are given. */
  async reroute(route: NavRoute, coordinates = this.settings.coordinates): Promise<void> {
    // Stored before the call, so a later reroute without coordinates leads through these points
    // and not those of the start.
    this.settings = { ...this.settings, coordinates };
    this.extraOptions = { ...this.extraOptions, waypoints: asWaypoints(coordinates) };
    route.routeOptions = this.getRouteOptions(route.routeOptions);
    await MapboxNav.reroute(this.asTexts(route));
    this.log('reroute with route ', route);
  }

  async stopNavigation(): Promise<void> {
    this.log('stopping navigation...');
    // The next guidance may listen before this one has ended.
    const listeners = this.listeners.splice(0);
    this.routeAlerts.clear();
    // Unsetting the field matters as much as unsubscribing: the native listener behind it is
    // removed below, and the next onRouteAlert has to add a new one.
    this.alertProgress?.unsubscribe();
    this.alertProgress = undefined;
    // The listeners are removed even when the phone fails to stop, and the caller still gets the
    // error.
    try {
      await MapboxNav.stopNavigation();
    } finally {
      for (const { name, listener } of listeners) {
        this.log(`removing listener ${name}...`);
        // The inner await gets the handle, which may still be pending, and the outer one waits for
        // the removal.
        await (await listener).remove();
      }
    }
  }

  async addPlacemarks(placemarks?: NavPlacemark[]): Promise<void> {
    // Besides saving a call, this guarantees the first element, from which the feature type is
    // read below.
    if (!placemarks?.length) {
      return;
    }
    if (Capacitor.getPlatform() === 'android') {
      // The sizes are changed in the given placemarks themselves, before they are logged and
      // serialised.
      placemarks.forEach(({ properties }) => enlargeIcon(properties));
    }
    this.log('addPlacemarks', placemarks);
    // The type of the first placemark stands for the whole list, so one call should carry a single
    // kind of shape.
    await MapboxNav.addPlacemarks({
      featureCollection: JSON.stringify({
        type: 'FeatureCollection',
        features: placemarks.map((placemark) => placemark.toGeoJsonFeature()),
      }),
      featureType: placemarks[0].type,
    });
  }

  async deletePlacemarks(type?: MapFeatureType): Promise<void> {
    if (!type) {
      this.logger.error('you must provide the type of placemarks you want to delete');
      return;
    }
    this.log('deletePlacemarks', type);
    await MapboxNav.deletePlacemarks({ type });
  }

  async addAndLoadImage(image: { imageName: string; url: string }): Promise<void> {
    // An image without a name or a URL is skipped silently.
    if (image.imageName && image.url) {
      await MapboxNav.addAndLoadImage(image);
    }
  }

  /** The page takes the touches on these elements, the guidance all others. */
  async setHTMLElements(elements: readonly Element[] = []): Promise<void> {
    // The rectangles are relative to the viewport and hold only for this moment, so they must be
    // sent again when the layout changes.
    const rects = elements.map((element) => {
      const { left, top, right, bottom } = element.getBoundingClientRect();
      return { left, top, width: right - left, height: bottom - top };
    });
    await MapboxNav.setHTMLElements({ rects: JSON.stringify(rects) });
  }

  async isNavigationRunning(): Promise<boolean> {
    // A missing answer counts as not running.
    return (await MapboxNav.isNavigationRunning())?.isNavigationRunning === true;
  }

  onCancelNavigation(): Observable<undefined> {
    return this.on('onCancelNavigation');
  }

  onMapReady(): Observable<undefined> {
    return this.on('onMapReady');
  }

  onProgressChange(): Observable<RouteProgressEvent | undefined> {
    return this.on('onProgressChange');
  }

  onOffRoute(): Observable<undefined> {
    return this.on('onOffRoute');
  }

  onFinalDestinationArrival(): Observable<undefined> {
    return this.on('onFinalDestinationArrival');
  }

  /** Emits undefined for the kinds of shapes that guidance does not know. */
  onMarkerClick(): Observable<NavPlacemark | undefined> {
    return this.on('onMarkerClick').pipe(map(toNavPlacemark));
  }

  async selectPlacemark(placemark: { id: string | number }): Promise<void> {
    this.log('selectPlacemark', placemark);
    await MapboxNav.selectPlacemark(placemark);
  }

  async unselectPlacemark(placemark: { id: string | number }): Promise<void> {
    this.log('unselectPlacemark', placemark);
    await MapboxNav.unselectPlacemark(placemark);
  }

  async unselectPlacemarks(): Promise<void> {
    this.log('unselectPlacemarks');
    await MapboxNav.unselectPlacemarks();
  }

  /** Tells when the driver passes a place of the route. */
  onRouteAlert(alert?: RouteAlert): Observable<RouteAlertEvent> | undefined {
    // Covers a missing alert, a missing abscissa and an abscissa of 0, so callers must be ready
    // for undefined.
    if (!alert?.abscissa) {
      return undefined;
    }
    if (!this.alertProgress) {
      this.log('SUBSCRIBE TO PROGRESS CHANGE');
      this.alertProgress = this.onProgressChange().subscribe((event) => {
        // A distance of 0 is skipped like a missing one.
        if (event?.location && event.routeProgress?.distanceTraveled) {
          this.routeAlerts.check(event.routeProgress.distanceTraveled);
        }
      });
    }
    // The abscissa is repeated because the spread alone would keep its declared optional type,
    // despite the check above.
    return this.routeAlerts.add({ ...alert, abscissa: alert.abscissa });
  }

  protected send(elements: Element[]): void {
    void this.setHTMLElements(elements);
  }

  private getRouteOptions(given: NavRoute['routeOptions']): RouteOptions {
    // Built anew for each route, so it carries the token of the latest initPlugin.
    const provider = { baseUrl: this.providerOrigin, access_token: this.accessToken };
    return completeRouteOptions(given, this.settings, provider, Capacitor.getPlatform());
  }

  /**
   * Sends the route on its own, its options on their own, and both again in the form of a routing
   * response. route.routeOptions and this.extraOptions must be up to date before the call.
   */
  private asTexts(route: NavRoute): RouteTexts {
    return {
      route: JSON.stringify(route),
      routeOptions: JSON.stringify(route.routeOptions),
      routeResponse: JSON.stringify({ routes: [route], options: this.extraOptions }),
    };
  }

  /** The phone goes on listening until guidance stops, whoever unsubscribes before. */
  private on<E extends keyof MapboxNavEvents>(name: E): Observable<MapboxNavEvents[E]> {
    // Nothing is registered until someone subscribes, and two subscribers mean two native
    // listeners.
    return new Observable((subscriber) => {
      const listener = MapboxNav.addListener(name, (data) => {
        // Progress is reported continually during a drive and would drown the other lines of the
        // log.
        if (name !== 'onProgressChange') {
          this.log(name, ...(data ? [data] : []));
        }
        subscriber.next(data);
      });
      // Stored while the handle is still pending, so a stop that follows at once finds this
      // listener too.
      this.listeners.push({ name, listener });
    });
  }

  /** Ends all subscriptions once the user has ended guidance. */
  private clear(): void {
    this.routeAlerts.clear();
    this.events.unsubscribeAll();
  }

  private log(...details: unknown[]): void {
    // The route options contain the access token, so log data through this method and not through
    // the logger directly.
    this.logger.log(...details.map(withoutSecrets));
  }
}

/**
 * Number() also accepts text, so '0.2' becomes the number 0.8. A size that is missing or 0 is left
 * as it is.
 */
function enlargeIcon(properties: Record<string, unknown>): void {
  for (const name of ['icon-size', 'icon-size-selected']) {
    if (properties[name]) {
      properties[name] = Number(properties[name]) * ANDROID_ICON_SCALE;
    }
  }
}
