/** In degrees. */
export interface LatLng {
  lat: number;
  lng: number;
}

/**
 * Each is the sphere's radius in its own unit: an angle of one radian gives 6378137, 6371 or 3960.
 */
const METRES = 6378137;
const KILOMETRES = 6371;
const MILES = 3960;

const toRadians = (degrees: number): number => (degrees * Math.PI) / 180;

/** Great-circle distances on a sphere. */
export class DistanceCalculator {
  getDistanceInMeters(a: LatLng, b: LatLng): number {
    return METRES * centralAngle(a, b);
  }

  getDistanceInKilometers(a: LatLng, b: LatLng): number {
    return KILOMETRES * centralAngle(a, b);
  }

  getDistanceInMiles(a: LatLng, b: LatLng): number {
    return MILES * centralAngle(a, b);
  }
}

/** The haversine formula. */
function centralAngle(a: LatLng, b: LatLng): number {
  // Two points on the equator 90° apart give sin²(45°) = 0.5, hence an angle of π/2. Longitudes
  // 179 and -179 differ by 358, but sin²(179°) equals sin²(1°), so the short way round counts.
  const haversine =
    Math.sin(toRadians(b.lat - a.lat) / 2) ** 2 +
    Math.cos(toRadians(a.lat)) * Math.cos(toRadians(b.lat)) * Math.sin(toRadians(b.lng - a.lng) / 2) ** 2;
  return 2 * Math.atan2(Math.sqrt(haversine), Math.sqrt(1 - haversine));
}
