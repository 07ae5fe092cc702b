import type { GeoJsonProperties } from 'geojson';

/** Turns lists and records in the properties of features into JSON texts, as the readers of features expect them. */
export function writeNestedProperties<F extends { properties: GeoJsonProperties }>(features: F[]): F[] {
  for (const { properties } of features) {
    for (const name in properties) {
      const value: unknown = properties[name];
      if (typeof value === 'object' && value !== null) {
        properties[name] = JSON.stringify(value);
      }
    }
  }
  return features;
}
