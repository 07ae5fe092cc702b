import { isSet } from './is-set';
import type { LayerFeature } from './layer-source';
import type { MapLayerOptions } from './map-layer-options';

/** Marks a point as selected, if there is one, and gives every point its size. Tells which features have changed. */
export function selectPoint(
  features: readonly LayerFeature[],
  selected: LayerFeature | undefined,
  { pointAutoFocus, setSelectedFeatureProperty, selectedPointIconSize }: MapLayerOptions,
): Set<LayerFeature> {
  const changed = new Set<LayerFeature>();
  if (selected && isPoint(selected) && (pointAutoFocus || setSelectedFeatureProperty)) {
    if (setSelectedFeatureProperty) {
      selected.properties['selected'] = true;
    }
    if (pointAutoFocus) {
      raise(selected, features);
    }
    changed.add(selected);
  }
  if (isSet(selectedPointIconSize)) {
    for (const point of features.filter(isPoint)) {
      if (setIconSize(point, point.properties['selected'] === true ? selectedPointIconSize : undefined)) {
        changed.add(point);
      }
    }
  }
  return changed;
}

/** Unselects all points. Returns those that look different from now on, not those that were never selected. */
export function unselectPoints(features: readonly LayerFeature[]): LayerFeature[] {
  return features.filter(isPoint).filter((point) => {
    const wasSelected = point.properties['selected'] === true;
    point.properties['selected'] = false;
    return setIconSize(point, undefined) || wasSelected;
  });
}

const isPoint = ({ geometry }: LayerFeature): boolean => geometry?.type === 'Point';

/** Puts a feature above every other; one that is on top already stays where it is. */
function raise({ properties }: LayerFeature, features: readonly LayerFeature[]): void {
  const top = features.reduce((max, other) => Math.max(max, Number(other.properties['z-index']) || 0), 0);
  if (!top || properties['z-index'] !== top) {
    properties['z-index'] = top + 1;
  }
}

/** Sets or removes a point's own icon size. Answers whether that changed anything. */
function setIconSize({ properties }: LayerFeature, size: number | undefined): boolean {
  if (properties['icon-size'] === size) {
    return false;
  }
  if (size === undefined) {
    delete properties['icon-size'];
  } else {
    properties['icon-size'] = size;
  }
  return true;
}
