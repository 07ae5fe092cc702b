import type { PluginListenerHandle } from '@capacitor/core';
import type { Feature } from 'geojson';

import { definePlugin } from '../define-plugin';

/** Each member is a JSON text. */
export interface RouteTexts {
  route: string;
  routeOptions: string;
  routeResponse: string;
}

export interface NavigationStart extends RouteTexts {
  options: string;
  style?: string;
  nightMode?: number;
  simulate?: boolean;
  showSummaryBottomSheet: boolean;
}

export interface RouteProgressEvent {
  location: { lat: number; lng: number };
  /** In metres and seconds. */
  routeProgress: { distanceTraveled: number; distanceRemaining: number; durationRemaining: number };
}

export interface MapboxNavEvents {
  onMapReady: undefined;
  onProgressChange: RouteProgressEvent | undefined;
  onOffRoute: undefined;
  onFinalDestinationArrival: undefined;
  /** The user ended guidance in the phone's own view. */
  onCancelNavigation: undefined;
  onMarkerClick: Feature | undefined;
}

/** Turn-by-turn guidance, which the phone draws beneath the page. */
export interface MapboxNav {
  initPlugin(options: {
    accessToken: string;
    webViewContainerId?: string;
    navigationContainerId?: string;
  }): Promise<void>;
  /** Resolves once guidance has started. */
  startNavigation(start: NavigationStart): Promise<void>;
  reroute(route: RouteTexts): Promise<void>;
  stopNavigation(): Promise<void>;
  isNavigationRunning(): Promise<{ isNavigationRunning: boolean } | undefined>;
  /** All placemarks of one call have one type. */
  addPlacemarks(placemarks: { featureCollection: string; featureType: string }): Promise<void>;
  deletePlacemarks(options: { type: string }): Promise<void>;
  selectPlacemark(placemark: { id: string | number }): Promise<void>;
  unselectPlacemark(placemark: { id: string | number }): Promise<void>;
  unselectPlacemarks(): Promise<void>;
  /** Placemarks name the image by their property "icon-image". */
  addAndLoadImage(image: { imageName: string; url: string }): Promise<void>;
  /** Touches inside these rectangles go to the page, all others to the guidance. */
  setHTMLElements(options: { rects: string }): Promise<void>;
  addListener<E extends keyof MapboxNavEvents>(
    event: E,
    listener: (data: MapboxNavEvents[E]) => void,
  ): Promise<PluginListenerHandle>;
}

export const MapboxNav = definePlugin<MapboxNav>('MapboxNav', () =>
  import('./mapbox-nav.web').then((module) => module.MapboxNavWeb),
);
