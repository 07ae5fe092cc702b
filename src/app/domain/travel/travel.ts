import { fillLists } from '@core/api/fill-lists';
import { type AreaPlacemark, fillAreaPlacemarks } from '@domain/areas/area';
import { type ChargingLocation, fillChargingLocation } from '@domain/charging/charging-location';
import type { RouteViewModel } from '@domain/guidance/route-view-model';
import type { AlertingEligibility } from '@domain/traffic/alerting-eligibility';
import { NO_PLACEMARKS, type Park, type PlacemarkCollection } from '@domain/traffic/placemark';
import type { TrafficAlertData, TrafficEvent, Tweet, Webcam } from '@domain/traffic/traffic';

import type { RoadMapPartType } from './road-map-part-type';

/** A saved travel with the routes that lead through its points: origin first, destination last. */
export interface Travel {
  id: number;
  travelPoints: TravelWayPointViewModel[];
  /** 1 to 5. */
  vehicleCategory: number;
  travelerCount: number;
  alternateRoutes: AlternateRoute[];
}

export interface TravelPreview {
  id: number;
  travelPoints: TravelWayPointViewModel[];
  trafficAlert?: TrafficAlertData;
  trafficAlertEligibility: AlertingEligibility;
}

export interface TravelWayPointViewModel {
  name: string;
  address: string;
  city: string;
  /** In French. */
  country: string;
  latitude: number;
  longitude: number;
  streetName?: string;
  streetNumber: string;
  /** The place of the point in the travel, from 1. */
  stage: number;
}

export interface TravelCreation {
  deviceId: string;
  travelPoints: TravelWayPointViewModel[];
}

/** One change of a JSON Patch document; "vehiculeCategory" is the back end's spelling. */
export interface TravelPatch {
  op: 'replace';
  path: '/vehiculeCategory' | '/travelerCount';
  value: number;
}

/** Distances are in metres, durations in minutes. */
export interface AlternateRoute {
  distance: number;
  drivingDuration: number;
  breakDuration: number;
  totalDuration: number;
  breakCount: number;
  routing: RouteViewModel;
  /** The precision of the lines of `routing`. */
  polylineVersion: number;
  roadMap?: RoadMap;
  trafficEvents: PlacemarkCollection<TrafficEvent>;
  /** Lines with a `color`: "Green", "Orange", "Red" or "Black". */
  trafficColor: Pick<PlacemarkCollection<never>, 'featureCollection'>;
  webcams: PlacemarkCollection<Webcam>;
  areas: PlacemarkCollection<AreaPlacemark>;
  chargingLocations?: PlacemarkCollection<ChargingLocation>;
  nearbyChargingLocations?: PlacemarkCollection<ChargingLocation>;
  parkings: PlacemarkCollection<RoutePark>;
  tweets: Tweet[];
  tollStations?: TollStationsSummary;
  displayOptionDovelAdvertisement?: boolean;
}

export interface RoadMap {
  parts: RoadMapPart[];
}

export interface RoadMapPart {
  type: RoadMapPartType;
  line1: string;
  line2: string;
  travellingTimeInMinute: number;
  /** In kilometres. */
  distance: number;
}

/** A park along a route. */
export interface RoutePark extends Park {
  id: string;
  type: 'Covoiturage' | 'Telepeage';
  distanceFromOrigin: number;
}

export interface TollStationsSummary {
  /** In euros. It counts only if `messageCode` does not say that the price is unknown. */
  totalPrice?: number;
  /** What the back end has to say about the price. */
  messageCode?: string;
}

export interface RoutingSummary {
  /** In metres. */
  distance: number;
  /** In minutes. */
  duration: number;
}

const whole = <T>(placemarks?: Partial<PlacemarkCollection<T>>): PlacemarkCollection<T> => ({
  ...NO_PLACEMARKS,
  ...placemarks,
});

const fillStations = fillLists<PlacemarkCollection<ChargingLocation>>({ viewModel: [fillChargingLocation] });

/** Missing lists become empty. A road map or charging locations that are missing as a whole are not known. */
export const fillRoute = fillLists<AlternateRoute>({
  polylineVersion: (precision) => precision || 5,
  roadMap: fillLists<RoadMap>({ parts: [] }),
  trafficEvents: whole,
  trafficColor: whole,
  webcams: whole,
  areas: (areas) => fillAreaPlacemarks(whole(areas)),
  chargingLocations: fillStations,
  nearbyChargingLocations: fillStations,
  parkings: whole,
  tweets: [],
});

export const fillTravel = fillLists<Travel>({ travelPoints: [], alternateRoutes: [fillRoute] });

export const fillTravelPreview = fillLists<TravelPreview>({ travelPoints: [] });
