/*
 * Gathers helpers for places, dates and texts as static methods that keep no state. Points have
 * the form of `LatLng`, whatever order their source uses.
 */
import polyline from '@mapbox/polyline';

import { diffDays, diffHours } from './dates';
import { DistanceCalculator, type LatLng } from './distance-calculator';

/** Calculations with places and dates. */
export class Utils {
  static readonly diffDays = diffDays;
  static readonly diffHours = diffHours;

  /** In metres. */
  static getDistanceBetweenPoints(a: LatLng, b: LatLng, calculator = new DistanceCalculator()): number {
    return calculator.getDistanceInMeters(a, b);
  }

  /**
   * Takes longitude first, as GeoJSON does: [5, 45] is latitude 45, longitude 5.
   */
  static toLatLng([lng, lat]: readonly number[]): LatLng {
    return { lat, lng };
  }

  /** In metres. */
  static distanceFromPositionToBeginPolyline(encoded?: string | null, position?: LatLng | null): number | null {
    // Without a polyline the empty list leaves `start` undefined, so the result is null.
    const [start] = Utils.polylineToGeoJSON(encoded) ?? [];
    return start && position ? Utils.getDistanceBetweenPoints(position, start) : null;
  }

  static polylineToGeoJSON(encoded?: string | null, precision = 5): LatLng[] | null {
    // The decoder gives latitude first, the reverse of what `toLatLng` takes.
    return encoded ? polyline.decode(encoded, precision).map(([lat, lng]) => ({ lat, lng })) : null;
  }

  /** A name as analytics write it. */
  static toSlug(name: string): string {
    return name.trim().toLowerCase().replace(/\s+/g, '-');
  }

  static endWithSlash(text: string): string {
    return text.endsWith('/') ? text : `${text}/`;
  }
}
