/*
 * Fetches the parks within the default box of the map and turns the answer into map layers plus a
 * lookup from local id to park. A point on the map carries the same local id as its record, which
 * is how a tapped point can be traced back to its park. The service also passes requests for
 * guidance, distances and web pages on to the services that handle them.
 */
import { Injectable, inject } from '@angular/core';
import type { FeatureCollection, Point } from 'geojson';
import { type Observable, map } from 'rxjs';

import { BrowserService } from '@core/device/browser.service';
import { LoggerService } from '@core/logging/logger.service';
import { RequestsToInterceptService } from '@core/network/requests-to-intercept.service';
import type { LatLng } from '@core/utils/distance-calculator';
import { Utils } from '@core/utils/utils';
import { NavigationService } from '@domain/guidance/navigation.service';
import type { Park, PlacemarksGeoJson } from '@domain/traffic/placemark';
import { PlacemarkApiBffService } from '@domain/traffic/placemark-api-bff.service';
import { PlacemarkLayer } from '@domain/traffic/placemark-layer';
import { featureNumber } from '@map/drawing/feature-number';
import type { MapDataLayer } from '@map/drawing/map-data-layer';
import { MapboxMapNewService } from '@map/shared-map/mapbox-map-new.service';

export interface CarParks {
  /** A layer for each kind of park. */
  mapData: MapDataLayer[];
  /** The parks by the `localId` of their points on the map. */
  carParksAroundMe: Map<string, Park>;
}

/**
 * The order here sets the order of the requested layers and of the resulting ones. `member` is the
 * kind's key in the answer, and `as const` keeps it a literal type so that it can index the
 * answer. The prefixes must differ, because the parks of all kinds share one map: `car-park-1` and
 * `carpooling-park-1` stay apart.
 */
const KINDS = [
  { type: PlacemarkLayer.CarParks, member: 'carParks', prefix: 'car-park' },
  { type: PlacemarkLayer.CarPoolingParks, member: 'carPoolingParks', prefix: 'carpooling-park' },
  { type: PlacemarkLayer.MultimodalParks, member: 'multimodalParks', prefix: 'multimodal-park' },
] as const;

/** The parks of France where a driver leaves the car: with the badge, to share a ride, to go on by bus. */
@Injectable({ providedIn: 'root' })
export class CarParksService {
  private readonly browserService = inject(BrowserService);
  private readonly loggerService = inject(LoggerService);
  private readonly mapboxMapNewService = inject(MapboxMapNewService);
  private readonly navigationService = inject(NavigationService);
  private readonly placemarkApiBffService = inject(PlacemarkApiBffService);
  private readonly requestsToInterceptService = inject(RequestsToInterceptService);

  getCarParksWithinBoundingBox(): Observable<{ data: CarParks }> {
    // Registered before the request is created, so that the rule is in place when a subscriber
    // sends it.
    this.requestsToInterceptService.addRequestToIntercept({
      url: 'placemark/.{1,}/.{1,}/.{1,}/.{1,}/geojson$',
      requestHeaders: { 'x-api-version': '2' },
      retryRequest: true,
      cache: true,
      maxCacheAge: 10_000,
    });
    // The box comes as two corners and is sent as four numbers: south, west, north, east.
    const [southWest, northEast] = this.mapboxMapNewService.getDefaultBoundingBox();
    return this.placemarkApiBffService
      .getPlacemarksInBoxAsGeoJson(
        southWest.lat,
        southWest.lng,
        northEast.lat,
        northEast.lng,
        KINDS.map(({ type }) => type),
      )
      .pipe(map((answer) => ({ data: toCarParks(answer) })));
  }

  /** Asks the user how to be guided from `origin` to a park. */
  displayParkTravelSummary(
    origin: LatLng,
    latLng: LatLng,
    name: string,
    screenName: string,
    destinationType: string,
    addressLine1 = '',
    addressLine2 = '',
    isWanted?: () => boolean,
  ): Promise<void> {
    // `isWanted` is passed on as a function, not a value, so it can be asked later, when the user
    // may have moved on.
    return this.navigationService.displayNavigationConfirm({
      origin,
      destination: { name, latLng },
      screenName,
      destinationType,
      addressLines: [addressLine1, addressLine2],
      isWanted,
      iconSrc: 'assets/images/car-parks/car-park.svg',
      trackingPrefix: 'carte-parkings',
    });
  }

  /** In metres. */
  getDistanceBetweenPoints(a: LatLng, b: LatLng): number {
    return Utils.getDistanceBetweenPoints(a, b);
  }

  async openUrl(url: string): Promise<void> {
    // A failure is logged and goes no further, so the promise resolves even if the page did not
    // open.
    await this.browserService.open(url).catch((error: unknown) => this.loggerService.error(error));
  }
}

/** The back end lists points and records of parks in the same order; here both get a common local id. */
function toCarParks(answer: PlacemarksGeoJson): CarParks {
  const carParks: CarParks = { mapData: [], carParksAroundMe: new Map() };
  for (const { type, member, prefix } of KINDS) {
    const { viewModel, featureCollection } = answer[member] ?? {};
    // Without records the whole kind is skipped, even if it has points. An empty list is not
    // skipped and gives a layer without records.
    if (!viewModel) {
      continue;
    }
    // Without points the parks still enter the lookup, and the layer is empty.
    const features = (featureCollection as FeatureCollection<Point> | undefined)?.features ?? [];
    // Records and points are paired by index alone, so neither list may be sorted or filtered
    // before this. A record beyond the last point is only in the lookup; a point beyond the last
    // record stays in the layer without a local id.
    viewModel.forEach((park, index) => {
      const localId = `${prefix}-${index + 1}`;
      carParks.carParksAroundMe.set(localId, park);
      const feature = features[index];
      if (feature) {
        // Changes the point of the answer in place. The new members come last, so they win over
        // properties of the same name.
        feature.properties = { ...feature.properties, localId, carParkType: type };
        // The index serves points whose own id is not a number: `x-1` at index 1 gets 2, while 70
        // stays 70.
        feature.id = featureNumber(feature, index);
      }
    });
    carParks.mapData.push({ id: type, visible: true, data: { type: 'FeatureCollection', features } });
  }
  return carParks;
}
