/*
 * Turns a placemark collection into points for a map. Each feature is joined with the record at
 * its index, then given a numeric id and merged properties. A point keeps its place, while a line
 * shrinks to its first coordinate and travels along whole as `lineFeature`. Other geometries are
 * left out.
 */
import type { Feature, GeoJsonProperties, Geometry, LineString, Point } from 'geojson';

import { featureNumber } from '@map/drawing/feature-number';
import { IconAnchor } from '@map/drawing/map-vocabulary';

import type { PlacemarkCollection } from './placemark';
import type { PlacemarkLayer } from './placemark-layer';
import type { TrafficEvent, Webcam } from './traffic';
import { ROADWORKS_COLOUR, getEventLineColor } from './traffic-event-category';

/** Points of a map, each with its record; an event on a stretch of road stands at its start and carries its line. */
export function getFeaturePoints(
  { featureCollection, viewModel }: PlacemarkCollection<TrafficEvent | Webcam>,
  layer?: PlacemarkLayer,
): Feature<Point>[] {
  return featureCollection.features.flatMap((feature, index) => {
    const properties = propertiesOf(feature, viewModel[index], layer);
    // An id of 0 counts as missing, hence the plus one: the feature at index 0 gets 1.
    const id = featureNumber(feature, index) || index + 1;
    if (isOfType(feature, 'Point')) {
      return { ...feature, id, properties };
    }
    if (isOfType(feature, 'LineString')) {
      return atStart({ ...feature, id, properties }, getEventLineColor((viewModel[index] as TrafficEvent)?.type));
    }
    // `index` still counts what is dropped here, so features and records stay in step.
    return [];
  });
}

function propertiesOf(
  { properties, geometry }: Feature,
  record: TrafficEvent | Webcam | undefined,
  layerDataType?: PlacemarkLayer,
): GeoJsonProperties {
  // Later entries win: the record over the feature's properties, and those over the default image
  // and anchor.
  return {
    ...(layerDataType && { layerDataType }),
    image: properties?.['imageUrl'] as string,
    'icon-anchor': IconAnchor.Bottom,
    ...properties,
    ...record,
    ...(record && 'geometry' in record && 'coordinates' in geometry && { geometry: { points: geometry.coordinates } }),
  };
}

function atStart(line: Feature<LineString>, colour: string): Feature<Point> {
  const properties = {
    ...line.properties,
    'line-color': colour,
    ...(colour === ROADWORKS_COLOUR && { 'line-dasharray': [2, 2] }),
  };
  // The nested line has the id of its point, but no `lineFeature` of its own.
  return {
    ...line,
    geometry: { type: 'Point', coordinates: line.geometry.coordinates[0] },
    properties: { ...properties, lineFeature: { ...line, properties } },
  };
}

const isOfType = <Type extends Geometry['type']>(
  feature: Feature,
  type: Type,
): feature is Feature<Extract<Geometry, { type: Type }>> => feature.geometry?.type === type;
