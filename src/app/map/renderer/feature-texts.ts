import type { GeoJsonProperties } from 'geojson';

/** Lists and records in the properties of features as JSON texts: what draws and shows features reads them so. */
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
