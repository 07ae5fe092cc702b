import type { Feature, Point } from 'geojson';

import type { PlacemarkCollection } from '@domain/traffic/placemark';
import { PlacemarkLayer } from '@domain/traffic/placemark-layer';
import type { TrafficEvent } from '@domain/traffic/traffic';
import { getFeaturePoints } from '@domain/traffic/traffic-event-features';
import type { AlternateRoute } from '@domain/travel/travel';
import { IconAnchor } from '@map/drawing/map-vocabulary';
import { CarParksType } from '@map/identifiers/car-parks-type';
import { ChargingPoolType } from '@map/identifiers/charging-pool-type';
import { TravelServiceTab } from '@map/identifiers/travel-service-tab';

/** Placemarks of one kind, which have a layer for each route. */
export interface PlacemarkKind {
  /** The names of the kind's layers begin with it. */
  name: string;
  service: TravelServiceTab;
  find: (route: AlternateRoute) => PlacemarkCollection<TrafficEvent> | undefined;
  /** The properties by which a page knows what was tapped. */
  marks: { placemarkType: PlacemarkLayer; chargingPoolType?: ChargingPoolType; carParksType?: CarParksType };
  /** True takes only points that have a small picture for low zooms, false only the others; undefined takes all. */
  hasSmallPicture?: boolean;
  minzoom?: number;
  /** Kinds that end at a zoom show small pictures in place of pins. */
  maxzoom?: number;
}

/** From this zoom on there is room for the pins of places that stand close together. */
const PINS_ZOOM = 11.25;

const { Areas, CarParks, CarPoolingParks, ChargingPools, TrafficEvents, Webcams } = PlacemarkLayer;
const findStations = ({ nearbyChargingLocations }: AlternateRoute) => withoutRecords(nearbyChargingLocations);
const findParks = ({ parkings }: AlternateRoute) => withoutRecords(parkings);

export const TRAFFIC_EVENTS_KIND = {
  name: 'traffic-events',
  find: ({ trafficEvents }: AlternateRoute) => trafficEvents,
  marks: { placemarkType: TrafficEvents },
};

/** The kinds of placemarks of each service, drawn from the bottom to the top. */
const KINDS_OF_SERVICES: Record<TravelServiceTab, Omit<PlacemarkKind, 'service'>[]> = {
  [TravelServiceTab.traffic]: [
    TRAFFIC_EVENTS_KIND,
    {
      name: 'webcams',
      find: ({ webcams }) => withoutRecords(webcams),
      marks: { placemarkType: Webcams },
    },
  ],
  [TravelServiceTab.areas]: [
    {
      name: 'areas',
      find: ({ areas }) => withoutRecords(areas),
      marks: { placemarkType: Areas },
    },
  ],
  [TravelServiceTab['charging-stations']]: [
    {
      name: 'nearby-charging-from-afar',
      find: findStations,
      marks: { placemarkType: ChargingPools, chargingPoolType: ChargingPoolType.NearbyChargingPoolsZoomedOut },
      maxzoom: PINS_ZOOM,
    },
    {
      name: 'nearby-charging',
      find: findStations,
      marks: { placemarkType: ChargingPools, chargingPoolType: ChargingPoolType.NearbyChargingPools },
      minzoom: PINS_ZOOM,
    },
    {
      name: 'charging',
      find: ({ chargingLocations }) => withoutRecords(chargingLocations),
      marks: { placemarkType: ChargingPools, chargingPoolType: ChargingPoolType.ChargingPools },
    },
  ],
  [TravelServiceTab.parking]: [
    {
      name: 'car-pooling-parks',
      find: findParks,
      marks: { placemarkType: CarPoolingParks, carParksType: CarParksType.CarPoolingParks },
      hasSmallPicture: false,
    },
    {
      name: 'car-parks-from-afar',
      find: findParks,
      marks: { placemarkType: CarParks, carParksType: CarParksType.CarParksZoomedOut },
      hasSmallPicture: true,
      maxzoom: PINS_ZOOM,
    },
    {
      name: 'car-parks',
      find: findParks,
      marks: { placemarkType: CarParks, carParksType: CarParksType.CarParks },
      hasSmallPicture: true,
      minzoom: PINS_ZOOM,
    },
  ],
};

export const PLACEMARK_KINDS: readonly PlacemarkKind[] = Object.entries(KINDS_OF_SERVICES).flatMap(([service, kinds]) =>
  kinds.map((kind) => ({ ...kind, service: service as TravelServiceTab })),
);

/** A kind's points on a route. */
export function placemarksOf(route: AlternateRoute, routeIndex: number, kind: PlacemarkKind): Feature<Point>[] {
  const { featureCollection, viewModel } = kind.find(route) ?? {};
  if (!featureCollection || !viewModel) {
    return [];
  }
  return getFeaturePoints({ featureCollection, viewModel })
    .filter(
      ({ properties }) =>
        !!properties!['zoomedOutImageUrl'] === (kind.hasSmallPicture ?? !!properties!['zoomedOutImageUrl']),
    )
    .map((point) => ({ ...point, properties: withMarks(point.properties as PointProperties, routeIndex, kind) }));
}

interface PointProperties {
  Id: string;
  zoomedOutImageUrl?: string;
  'line-dasharray'?: number[];
}

const withMarks = (properties: PointProperties, routeIndex: number, { marks, maxzoom }: PlacemarkKind) => ({
  id: properties.Id,
  ...properties,
  ...(maxzoom &&
    properties.zoomedOutImageUrl && {
      image: properties.zoomedOutImageUrl,
      imageUrl: properties.zoomedOutImageUrl,
      'icon-anchor': IconAnchor.Center,
    }),
  // Longer gaps than on other maps distinguish a dashed line from the line of the route beside it.
  ...(properties['line-dasharray'] && { 'line-dasharray': [1, 2] }),
  ...marks,
  routeIndex,
});

/** Leaves out the records: the map needs them for events only, and pages find the others in the travel. */
function withoutRecords(placemarks?: PlacemarkCollection<unknown>) {
  return placemarks && { ...placemarks, viewModel: [] };
}
