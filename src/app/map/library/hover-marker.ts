/*
 * Puts an HTML element from the layer's options over the point under the mouse, as a marker of the
 * renderer. Each move on a point replaces the marker, while leaving the points starts a short
 * timer that takes it away. Both paths share the marker and the timer, and hiding cancels the
 * timer as well, so a move that comes in time keeps an element on the map. The listeners last
 * until destroy is called.
 */
import type { RendererMarker, RendererSubscription } from '@map/renderer/renderer-map';

import { MapFeatureType } from './map-feature-type';
import { MapHelpers } from './map-helpers';
import type { MapLayer } from './map-layer';
import type { MapLayerOptions } from './map-layer-options';
import type { MkPlacemark } from './mk-placemark';
import type { MkPlacemarkPoint } from './mk-placemark-point';

/** Milliseconds for which the element stays, long enough to move the mouse to the next point. */
const REMOVAL_DELAY = 50;

type HoverElement = NonNullable<MapLayerOptions['htmlElementOnPointHover']>;

/** An element of the page over the point that the mouse is on. */
export class HoverMarker {
  private readonly subscriptions: RendererSubscription[];
  private marker?: RendererMarker;
  private removal?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly layer: MapLayer,
    private readonly element: HoverElement,
  ) {
    const { id, mapInstance } = layer;
    const rendererLayerId = `${id}_${MapFeatureType.Point}`;
    this.subscriptions = [
      mapInstance.on('mousemove', rendererLayerId, ({ features: [feature] = [] }) => {
        const placemark = feature && MapHelpers.convertFeatureToPlacemark(feature, layer.getLayerSourceOptions());
        if (placemark) {
          this.show(placemark as MkPlacemarkPoint);
        }
      }),
      mapInstance.on('mouseleave', rendererLayerId, () => {
        clearTimeout(this.removal);
        this.removal = setTimeout(() => this.hide(), REMOVAL_DELAY);
      }),
    ];
  }

  destroy(): void {
    this.subscriptions.forEach((subscription) => subscription.unsubscribe());
    this.hide();
  }

  private show(placemark: MkPlacemarkPoint): void {
    // Also cancels a pending removal, which would otherwise take away the marker that is about to
    // appear.
    this.hide();
    const { mapInstance, mkMapInstance } = this.layer;
    const element = chooseElement(this.element, placemark, mapInstance.getZoom());
    if (element) {
      this.marker = mkMapInstance.renderer.createMarker({ element, anchor: placemark.properties['icon-anchor'] });
      this.marker.setLngLat(placemark.coordinates as [number, number]);
      this.marker.addTo(mapInstance);
    }
  }

  private hide(): void {
    clearTimeout(this.removal);
    this.marker?.remove();
    this.marker = undefined;
  }
}

/**
 * Takes the highest level that is not above the zoom, or the lowest level if all are above it:
 * with levels 8 and 12, zoom 5 and zoom 11 give the element of 8, zoom 12 that of 12.
 */
function chooseElement(choice: HoverElement, placemark: MkPlacemark, zoom: number): HTMLElement | null | undefined {
  if (typeof choice === 'function') {
    return choice(placemark, zoom);
  }
  // The keys are strings, and a plain sort would put "12" before "8".
  const levels = Object.keys(choice).sort((a, b) => Number(a) - Number(b));
  return choice[levels.findLast((level) => Number(level) <= zoom) ?? levels[0]];
}
