import type { Feature } from 'geojson';

import type { RendererMap } from '@map/renderer/renderer-map';

/** A picture and the name under which the layers of a map find it. */
export interface MapImage {
  id: string;
  url: string;
}

/** How long markers wait for their pictures. */
const PATIENCE_MS = 3000;

/**
 * Adds the images that the map lacks, only the first of each name. It resolves when they are there, or without those that
 * take too long: these are added when they come.
 */
export async function addMissingImages(
  map: RendererMap,
  images: readonly MapImage[],
  add: (image: MapImage) => Promise<unknown>,
): Promise<void> {
  const additions = images
    .filter(({ id }, index) => !map.hasImage(id) && images.findIndex((other) => other.id === id) === index)
    .map(add);
  // One that fails does not keep the markers from waiting for the others.
  const added = Promise.allSettled(additions).then(() => Promise.all(additions));
  await Promise.race([added, new Promise((resolve) => setTimeout(resolve, PATIENCE_MS))]);
}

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
