import type { Feature } from 'geojson';

import type { RendererMap } from '@map/renderer/renderer-map';

/** A picture and the name under which the layers of a map find it. */
export interface MapImage {
  id: string;
  url: string;
}

/** The images that the map lacks, only the first of each name. */
export const missingImages = (map: RendererMap, images: readonly MapImage[]): MapImage[] =>
  images.filter(({ id }, index) => !map.hasImage(id) && images.findIndex((other) => other.id === id) === index);

/**
 * The pictures that features ask for, each once: `image` names one and `imageUrl` tells where it is.
 * A feature without `image` is given its address as the name.
 */
export function imagesOf(features: readonly Feature[]): MapImage[] {
  const images = new Map<string, MapImage>();
  for (const { properties } of features) {
    if (properties) {
      properties['image'] ??= properties['imageUrl'];
      const { image: id, imageUrl: url } = properties as { image?: string; imageUrl?: string };
      if (id && url && !images.has(id)) {
        images.set(id, { id, url });
      }
    }
  }
  return [...images.values()];
}
