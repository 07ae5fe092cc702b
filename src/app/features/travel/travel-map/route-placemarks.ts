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
  /** Begins the names of the layers. */
  name: string;
  service: TravelServiceTab;
  find: (route: AlternateRoute) => PlacemarkCollection<TrafficEvent> | undefined;
  /** By what a page knows a tapped one. */
  marks: { placemarkType: PlacemarkLayer; chargingPoolType?: ChargingPoolType; carParksType?: CarParksType };
  /** Whether there is a small picture for the map from afar; either will do when it is left out. */
  hasSmallPicture?: boolean;
  minzoom?: number;
  /** Up to here the small pictures stand. */
  maxzoom?: number;
}

/** From here on there is room for the pins of what stands close together. */
const PINS_ZOOM = 11.25;

const { Areas, CarParks, CarPoolingParks, ChargingPools, TrafficEvents, Webcams } = PlacemarkLayer;
const charging = {
  service: TravelServiceTab['charging-stations'],
  find: ({ nearbyChargingLocations }: AlternateRoute) => withoutRecords(nearbyChargingLocations),
};
const parking = {
  service: TravelServiceTab.parking,
  find: ({ parkings }: AlternateRoute) => withoutRecords(parkings),
};

/** From the bottom to the top. */
export const PLACEMARK_KINDS: readonly PlacemarkKind[] = [
  {
    name: 'traffic-events',
    service: TravelServiceTab.traffic,
    find: ({ trafficEvents }) => trafficEvents,
    marks: { placemarkType: TrafficEvents },
  },
  {
    name: 'webcams',
    service: TravelServiceTab.traffic,
    find: ({ webcams }) => withoutRecords(webcams),
    marks: { placemarkType: Webcams },
  },
  {
    name: 'areas',
    service: TravelServiceTab.areas,
    find: ({ areas }) => withoutRecords(areas),
    marks: { placemarkType: Areas },
  },
  {
    ...charging,
    name: 'nearby-charging-from-afar',
    marks: { placemarkType: ChargingPools, chargingPoolType: ChargingPoolType.NearbyChargingPoolsZoomedOut },
    maxzoom: PINS_ZOOM,
  },
  {
    ...charging,
    name: 'nearby-charging',
    marks: { placemarkType: ChargingPools, chargingPoolType: ChargingPoolType.NearbyChargingPools },
    minzoom: PINS_ZOOM,
  },
  {
    ...charging,
    name: 'charging',
    find: ({ chargingLocations }) => withoutRecords(chargingLocations),
    marks: { placemarkType: ChargingPools, chargingPoolType: ChargingPoolType.ChargingPools },
  },
  {
    ...parking,
    name: 'car-pooling-parks',
    marks: { placemarkType: CarPoolingParks, carParksType: CarParksType.CarPoolingParks },
    hasSmallPicture: false,
  },
  {
    ...parking,
    name: 'car-parks-from-afar',
    marks: { placemarkType: CarParks, carParksType: CarParksType.CarParksZoomedOut },
    hasSmallPicture: true,
    maxzoom: PINS_ZOOM,
  },
  {
    ...parking,
    name: 'car-parks',
    marks: { placemarkType: CarParks, carParksType: CarParksType.CarParks },
    hasSmallPicture: true,
    minzoom: PINS_ZOOM,
  },
];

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
  // Beside the line of the route, longer gaps than on other maps tell that this is another one.
  ...(properties['line-dasharray'] && { 'line-dasharray': [1, 2] }),
  ...marks,
  routeIndex,
});

/** The map needs the records of events only: pages look for the others in the travel. */
function withoutRecords(placemarks?: PlacemarkCollection<unknown>) {
  return placemarks && { ...placemarks, viewModel: [] };
}
