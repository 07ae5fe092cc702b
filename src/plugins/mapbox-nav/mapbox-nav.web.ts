/*
 * Runs guidance in the browser behind the plugin's calls. The module holds one guidance at a time:
 * a start replaces it, a stop drops it, and the calls in between parse their JSON and hand it on,
 * or do nothing without a guidance.
 */
import type { FeatureCollection } from 'geojson';

import { browserPlugin } from '../phone/browser-plugin';
import type { DrivenRoute } from './drive';
import { Guidance } from './guidance';
import type { MapboxNav } from './mapbox-nav';
import type { Rect } from './touch-areas';

let guidance: Guidance | undefined;
let rects: Rect[] = [];

export const MapboxNavWeb = browserPlugin<MapboxNav>('MapboxNav', {
  initPlugin: async () => {},
  startNavigation: async (start) => {
    const { baseUrl, access_token } = JSON.parse(start.routeOptions) as { baseUrl: string; access_token: string };
    const { locale } = JSON.parse(start.options) as { locale: string };
    guidance?.end();
    const started = new Guidance(
      JSON.parse(start.route) as DrivenRoute,
      { origin: baseUrl, accessToken: access_token },
      locale,
    );
    // Set before the wait, so that a stop or a reroute during the start already reaches the new
    // guidance.
    guidance = started;
    try {
      await started.start(rects);
    } catch (error) {
      // Ends the guidance of this very call, since another start may have replaced the shared one
      // during the wait.
      started.end();
      throw error;
    }
  },
  reroute: async ({ route }) => guidance?.reroute(JSON.parse(route) as DrivenRoute),
  stopNavigation: async () => {
    guidance?.end();
    guidance = undefined;
  },
  isNavigationRunning: async () => ({ isNavigationRunning: !!guidance?.running }),
  addPlacemarks: async ({ featureCollection }) =>
    guidance?.addMarkers((JSON.parse(featureCollection) as FeatureCollection).features),
  deletePlacemarks: async ({ type }) => guidance?.deleteMarkers(type),
  selectPlacemark: async ({ id }) => guidance?.selectMarker(id),
  unselectPlacemark: async ({ id }) => guidance?.unselectMarker(id),
  unselectPlacemarks: async () => guidance?.unselectMarkers(),
  addAndLoadImage: async ({ imageName, url }) => guidance?.addImage(imageName, url),
  setHTMLElements: async (options) => {
    // Kept even without a guidance, because the next start passes them on.
    rects = JSON.parse(options.rects) as Rect[];
    guidance?.leaveTouches(rects);
  },
});
