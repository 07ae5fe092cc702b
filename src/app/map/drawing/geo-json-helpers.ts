/*
 * Wraps the app's own values as GeoJSON: ready features, a position or an encoded polyline.
 */
import type { Feature, FeatureCollection, GeoJsonProperties, LineString, Point } from 'geojson';

import type { LatLng } from '@core/utils/distance-calculator';
import { Utils } from '@core/utils/utils';
import { pointAt } from '@map/drawing/point';

export class GeoJsonHelpers {
  static getFeatureCollection<T extends Feature>(features: T[]): FeatureCollection<T['geometry']> {
    return { type: 'FeatureCollection', features };
  }

  /** One feature, despite the name, drawn by the named image. */
  static getPointFeatureCollection(point: LatLng, image: string, properties: GeoJsonProperties = {}): Feature<Point> {
    // The given properties come last, so an `image` among them wins over the argument.
    return pointAt(point, { image, ...properties });
  }

  /** One feature, despite the name. */
  static getLineStringFeatureCollectionFromPolyline(
    polyline: string,
    precision: number | undefined,
    properties: GeoJsonProperties,
  ): Feature<LineString> {
    // When decoding gives null or undefined, the feature still comes back, with an empty list of
    // coordinates.
    const points = Utils.polylineToGeoJSON(polyline, precision) ?? [];
    // GeoJSON wants longitude first, hence the swap. Unlike in `pointAt`, `properties` is passed
    // on uncopied.
    return {
      type: 'Feature',
      geometry: { type: 'LineString', coordinates: points.map(({ lat, lng }) => [lng, lat]) },
      properties,
    };
  }
}
