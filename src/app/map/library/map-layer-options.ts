import type { MapFeatureType } from './map-feature-type';
import type { MkPlacemark } from './mk-placemark';

export interface MapLayerOptions {
  /** The icon size of a selected point; without it a selection changes no size. */
  selectedPointIconSize?: number | null;
  /** The icon size of points without one of their own. */
  defaultPointIconSize?: number;
  /** Selection writes `selected` into the point's properties. */
  setSelectedFeatureProperty?: boolean;
  /** Selection brings the point above the others. */
  pointAutoFocus?: boolean;
  /** The element over a hovered point: a function makes it, or a record holds one for each lowest zoom level. */
  htmlElementOnPointHover?:
    | ((placemark: MkPlacemark | undefined, zoom: number) => HTMLElement | null | undefined)
    | Readonly<Record<string, HTMLElement>>;
  minzoom?: number;
  maxzoom?: number;
  unselectPlacemarksOnZoomChange?: boolean;
}

export interface FeatureStyle {
  layout?: Readonly<Record<string, unknown>>;
  paint?: Readonly<Record<string, unknown>>;
}

export interface FeatureTypeStyle {
  featureType: MapFeatureType;
  style: FeatureStyle;
}
