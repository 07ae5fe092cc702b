const FILES = '/assets/maplibre';

let loading: Promise<typeof import('maplibre-gl')> | undefined;

/** The map renderer, ready to draw. It is large, so it comes with the first map and not with the app. */
export function loadMaplibre(): Promise<typeof import('maplibre-gl')> {
  loading ??= load().catch((error: unknown) => {
    loading = undefined;
    throw error;
  });
  return loading;
}

async function load(): Promise<typeof import('maplibre-gl')> {
  const [library] = await Promise.all([import('maplibre-gl'), loadStyles(`${FILES}/maplibre-gl.css`)]);
  library.setWorkerUrl(`${FILES}/maplibre-gl-worker.mjs`);
  return library;
}

function loadStyles(href: string): Promise<void> {
  const link = Object.assign(document.createElement('link'), { rel: 'stylesheet', href });
  return new Promise((resolve, reject) => {
    link.onload = () => resolve();
    link.onerror = () => {
      link.remove();
      reject(new Error('The styles of the map renderer could not be loaded'));
    };
    document.head.append(link);
  });
}
