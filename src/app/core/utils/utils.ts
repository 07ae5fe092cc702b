import polyline from '@mapbox/polyline';

import { DistanceCalculator, type LatLng } from './distance-calculator';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;

/** Sums on places and dates. */
export class Utils {
  /** In metres. */
  static getDistanceBetweenPoints(a: LatLng, b: LatLng, calculator = new DistanceCalculator()): number {
    return calculator.getDistanceInMeters(a, b);
  }

  static toLatLng([lng, lat]: readonly number[]): LatLng {
    return { lat, lng };
  }

  /** In metres. */
  static distanceFromPositionToBeginPolyline(encoded?: string | null, position?: LatLng | null): number | null {
    const [start] = Utils.polylineToGeoJSON(encoded) ?? [];
    return start && position ? Utils.getDistanceBetweenPoints(position, start) : null;
  }

  static polylineToGeoJSON(encoded?: string | null, precision = 5): LatLng[] | null {
    return encoded ? polyline.decode(encoded, precision).map(([lat, lng]) => ({ lat, lng })) : null;
  }

  /** Whole days between two instants, in whichever order. */
  static diffDays(a: Date, b: Date): number {
    return Math.trunc(Math.abs(a.getTime() - b.getTime()) / DAY);
  }

  static diffHours(a: Date, b: Date): number {
    return Math.trunc(Math.abs(a.getTime() - b.getTime()) / HOUR);
  }

  static endWithSlash(text: string): string {
    return text.endsWith('/') ? text : `${text}/`;
  }
}
