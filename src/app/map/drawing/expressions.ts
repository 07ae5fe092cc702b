import type { ExpressionSpecification } from 'maplibre-gl';

/** A number that grows from stop to stop, each a zoom level and its value. */
export function byZoom(base: number, ...stops: [zoom: number, value: unknown][]): ExpressionSpecification {
  return ['interpolate', ['exponential', base], ['zoom'], ...stops.flat()] as ExpressionSpecification;
}

/** Icons have their full size from zoom 10 on, and two fifths of it up to zoom 5. */
export const iconSizeByZoom = (size: number | ExpressionSpecification): ExpressionSpecification =>
  byZoom(1.1, [5, typeof size === 'number' ? size / 2.5 : ['/', size, 2.5]], [10, size]);

/** A feature's own property, else the first of the other values that there is. */
export const ownProperty = (name: string, ...others: unknown[]): ExpressionSpecification =>
  ['coalesce', ['get', name], ...others] as ExpressionSpecification;
