/**
 * Compares the app's maps with the bare renderer: how a map with 50,000 placemarks and the map of all charging stations
 * follow the finger, and how fast the latter filters. Compares the map of a long travel with an empty map: how it opens
 * and follows the finger. Checks whether a page with a map leaves anything in memory after it has been left.
 */
import { basename, join } from 'node:path';

import { chromium, type Page } from '@playwright/test';
import type { FilterSpecification, GeoJSONSource, Map as RendererMap, MapOptions } from 'maplibre-gl';

import type { ChargingLocationFilters } from '../src/app/features/electric/filters/charging-location-filters';
import { Sandbox } from '../e2e/sandbox.ts';
import { ports } from '../sandbox/ports.ts';
import { browserPath } from './browser.ts';
import { saveLongTravel } from './long-travel.ts';
import { run, serveBuild } from './processes.ts';

const POINTS = 50_000;
const FRANCE: [number, number] = [2.7, 46.9];
const PARIS: [number, number] = [2.35, 48.86];
const STATIONS = 'charging-pools-vector-layer';
const ROUNDS = 12;
const FRAMES = 40;
const VISITS = 20;
const OPENINGS = 6;
const ALLOWED_RATIO = 1.1;
const LIBRARY = join(import.meta.dirname, '../node_modules/maplibre-gl/dist');
const BARE_PAGE = `<!doctype html>
<link rel="stylesheet" href="/bare/maplibre-gl.css">
<style>body { margin: 0 } #map { height: 100vh }</style>
<div id="map"></div>
<script type="module">
  import { Map, setWorkerUrl } from '/bare/maplibre-gl.mjs';
  setWorkerUrl('/assets/maplibre/maplibre-gl-worker.mjs'); // what is not from the server may not ask it for tiles
  globalThis.createMap = (options) => (globalThis.map = new Map(options));
</script>`;

declare global {
  var map: RendererMap;
  var mkMap: { mapInstance: RendererMap };
  var createMap: (options: MapOptions) => RendererMap;
  /** Shows the stations that are always open, or all. */
  var filterStations: (isOn: boolean) => void;
  /** Angular's functions for debugging, which only development builds have. */
  var ng: { getComponent<T>(element: Element): T };
}

type Pages = Record<'app' | 'bare', Page>;

interface ElectricTab {
  filterService: {
    getFilters(): Promise<ChargingLocationFilters>;
    setFilters(filters: ChargingLocationFilters): Promise<void>;
  };
}

/** Goes to another page of the app without loading it anew. */
function visit(page: Page, address: string): Promise<void> {
  return page.evaluate((path) => {
    history.pushState({}, '', path);
    dispatchEvent(new PopStateEvent('popstate'));
  }, address);
}

/** The app's page for trying maps, which only development builds have. */
async function openAppMap(page: Page): Promise<void> {
  await page.addInitScript(() => {
    const accepted = { acceptedGcuVersion: '22.9.1', appVersion: '22.12.1', acceptanceDate: new Date() };
    localStorage.setItem('CapacitorStorage.GcuAcceptanceStatus', JSON.stringify(accepted));
  });
  await page.goto(`http://localhost:${ports.app}/`);
  await page.locator('ion-tab-bar').waitFor();
  await visit(page, `/kit/map?points=${POINTS}`);
  await page.waitForFunction(() => !!globalThis.mkMap);
  await page.locator('app-map-trial app-pelm-loader').waitFor({ state: 'hidden' });
  await page.evaluate(() => (globalThis.map = mkMap.mapInstance));
}

/** The app's base map, without anything of the app. */
async function openBareMap(page: Page): Promise<void> {
  await page.route('**/bare/*', (route) =>
    route.fulfill({ path: join(LIBRARY, basename(new URL(route.request().url()).pathname)) }),
  );
  const provider = `http://localhost:${ports.mapProvider}`;
  await page.bringToFront(); // a page behind another draws nothing
  await page.goto(`http://localhost:${ports.app}/assets/i18n/fr.json`); // any file: the provider answers to its origin
  await page.setContent(BARE_PAGE);
  await page.waitForFunction(() => !!globalThis.createMap);
  await page.evaluate(async (origin) => {
    const token = 'access_token=pk.sandbox.sandbox';
    const addresses: [RegExp, string][] = [
      [/^mapbox:\/\/sprites\/(.+?)(@2x)?\.(\w+)$/, `${origin}/styles/v1/$1/sprite$2.$3?${token}`],
      [/^mapbox:\/\/([\w.-]+)$/, `${origin}/v4/$1.json?${token}`],
    ];
    createMap({
      container: 'map',
      style: `${origin}/styles/v1/mapbox/streets-v11?${token}`,
      transformRequest: (url) => ({ url: addresses.reduce((from, [name, to]) => from.replace(name, to), url) }),
      attributionControl: false,
    });
    await map.once('load');
  }, provider);
}

/** Gives the bare map the same places and the same picture as the app's map. */
async function copyPlaces({ app, bare }: Pages): Promise<void> {
  const places = await app.evaluate(async () =>
    JSON.stringify(await map.getSource<GeoJSONSource>('source_trial')!.getData()),
  );
  await bare.evaluate((data) => {
    map.addSource('places', { type: 'geojson', data: JSON.parse(data) });
    map.addLayer({
      id: 'places',
      type: 'symbol',
      source: 'places',
      layout: {
        'icon-image': 'custom-marker-icon',
        'icon-allow-overlap': true,
        'icon-size': ['interpolate', ['exponential', 1.1], ['zoom'], 5, 0.1, 10, 0.25],
      },
    });
  }, places);
}

/** Opens the electric tab, and waits until it shows which stations are free. */
async function openStations(page: Page): Promise<void> {
  await visit(page, '/tabs/electric');
  await page.locator('app-reusable-mapbox-map').waitFor();
  await page.waitForFunction((id) => {
    const { map } = ng.getComponent<{ map?: RendererMap }>(document.querySelector('app-reusable-mapbox-map')!);
    globalThis.map = map!;
    return map?.getLayer(id) && JSON.stringify(map.getLayoutProperty(id, 'icon-image')).includes('available');
  }, STATIONS);
}

/** Gives the bare map the same stations, symbols and height as the app's map. */
async function copyStations({ app, bare }: Pages): Promise<void> {
  const style = await app.evaluate((id) => {
    const { layers, sources } = map.getStyle();
    const height = map.getContainer().clientHeight;
    const images = map.listImages().filter((name) => /^(available|busy|unknown|outoforder)/.test(name));
    return JSON.stringify({ layer: layers.find((layer) => layer.id === id), source: sources[id], images, height });
  }, STATIONS);
  await bare.evaluate(async (json) => {
    const { layer, source, images, height } = JSON.parse(json);
    map.removeLayer('places');
    map.getContainer().style.height = `${height}px`;
    map.resize();
    for (const name of images) {
      const { data } = await map.loadImage(`/assets/images/chargingpools/ic-charging-pool-${name}.png`);
      map.addImage(name, data);
    }
    map.addSource(layer.source, source);
    map.addLayer(layer);
  }, style);
}

/** Lets the bare map filter its stations with the expressions that the app uses at the present zoom level. */
async function copyFilters({ app, bare }: Pages): Promise<void> {
  const filters: unknown[] = [];
  for (const isOn of [true, false]) {
    await app.evaluate(async (value) => {
      const { filterService } = ng.getComponent<ElectricTab>(
        document.querySelector('app-charging-locations-around-me')!,
      );
      const filters = await filterService.getFilters();
      globalThis.filterStations = (only24hOpeningHours) =>
        void filterService.setFilters({ ...filters, only24hOpeningHours });
      filterStations(value);
      await map.once('idle');
    }, isOn);
    filters.push(await app.evaluate((id) => map.getFilter(id), STATIONS));
  }
  await bare.evaluate(
    async ([id, json]) => {
      const [on, off] = JSON.parse(json) as FilterSpecification[];
      globalThis.filterStations = (isOn) => void map.setFilter(id, isOn ? on : off);
      filterStations(false);
    },
    [STATIONS, JSON.stringify(filters)] as const,
  );
}

/** Milliseconds until the map of a page can be seen. */
async function timeToOpen(page: Page, address: string): Promise<number> {
  await visit(page, '/kit');
  await page.locator('app-mapbox-map').waitFor({ state: 'detached' });
  const start = performance.now();
  await visit(page, address);
  await page.locator('app-mapbox-map').waitFor();
  await page.locator('app-mapbox-map app-pelm-loader').waitFor({ state: 'hidden' });
  return performance.now() - start;
}

/** Filters the stations and shows them all again; answers how long that takes in milliseconds. */
function filter(page: Page): Promise<number> {
  return page.evaluate(async () => {
    const start = performance.now();
    for (const isOn of [true, false]) {
      filterStations(isOn);
      await map.once('idle');
    }
    return performance.now() - start;
  });
}

/** Drags the map there and back, a step each frame, and answers the mean length of a frame in milliseconds. */
function pan(page: Page): Promise<number> {
  return page.evaluate(async (frames) => {
    const drag = (type: string, step: number): boolean => {
      const clientX = 100 + 6 * Math.min(step, frames - step);
      return map.getCanvas().dispatchEvent(new MouseEvent(type, { bubbles: true, buttons: 1, clientX, clientY: 400 }));
    };
    const frame = (): Promise<number> => new Promise(requestAnimationFrame);
    drag('mousedown', 0);
    const start = await frame();
    let end = start;
    for (let step = 1; step <= frames; step++) {
      drag('mousemove', step);
      end = await frame();
    }
    drag('mouseup', frames);
    return (end - start) / frames;
  }, FRAMES);
}

async function goTo(pages: Pages, center: [number, number], zoom: number): Promise<void> {
  for (const page of [pages.app, pages.bare]) {
    await page.bringToFront();
    await page.evaluate(
      async ([center, zoom]) => {
        map.jumpTo({ center, zoom });
        await map.once('idle');
      },
      [center, zoom] as const,
    );
  }
}

/** What the app holds after as many visits to a map as are asked for. */
async function holdsAfterVisits(page: Page, count: number): Promise<Record<string, number>> {
  const leaveMap = async (): Promise<void> => {
    await visit(page, '/kit');
    await page.locator('app-map-trial').waitFor({ state: 'detached' });
  };
  for (let i = 0; i < count; i++) {
    await leaveMap();
    await page.evaluate(() => Reflect.deleteProperty(globalThis, 'mkMap'));
    await visit(page, '/kit/map');
    await page.waitForFunction(() => !!globalThis.mkMap);
  }
  await leaveMap();
  await page.evaluate(() => ['map', 'mkMap'].forEach((name) => Reflect.deleteProperty(globalThis, name)));
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Performance.enable');
  for (let i = 0; i < 3; i++) {
    await page.waitForTimeout(300); // each collection may release further objects
    await devtools.send('HeapProfiler.collectGarbage');
  }
  const { metrics } = await devtools.send('Performance.getMetrics');
  return Object.fromEntries(metrics.map(({ name, value }) => [name, value]));
}

/** Whatever else the machine does only adds time, so the quickest rounds tell what a page takes. */
const quickest = (times: number[]): number => times.toSorted((a, b) => a - b)[Math.floor(times.length / 6)];

const { passed, output } = await run('ng', ['build', '--configuration=development', '--progress=false']);
if (!passed) {
  console.error(output);
  process.exit(1);
}
process.on('exit', await serveBuild(ports.app));
const browser = await chromium.launch({
  executablePath: await browserPath(),
  args: ['--enable-unsafe-swiftshader', '--use-gl=angle', '--use-angle=swiftshader'],
});
const newPage = (): Promise<Page> => browser.newPage({ viewport: { width: 390, height: 844 }, locale: 'fr-FR' });
const pages = { app: await newPage(), bare: await newPage() };
await openAppMap(pages.app);
await openBareMap(pages.bare);

/** Measures the two pages by turns, as the machine is not always equally fast. */
async function compare(title: string, measure: (page: Page) => Promise<number>): Promise<void> {
  const times = { app: [] as number[], bare: [] as number[] };
  for (let i = 0; i < ROUNDS; i++) {
    for (const name of ['bare', 'app'] as const) {
      await pages[name].bringToFront();
      times[name].push(await measure(pages[name]));
    }
  }
  report(title, times.app, times.bare);
}

/** Fails when the app takes much longer than what it is measured against. */
function report(title: string, times: number[], others: number[]): void {
  const [time, other] = [quickest(times), quickest(others)];
  console.log(`  ${title}: ${time.toFixed(1)} ms, there ${other.toFixed(1)} ms, ratio ${(time / other).toFixed(2)}`);
  if (time > ALLOWED_RATIO * other) {
    process.exitCode = 1;
  }
}

console.log(`Mean frame while panning over ${POINTS} placemarks, beside the bare renderer:`);
await copyPlaces(pages);
for (const zoom of [5, 8]) {
  await goTo(pages, FRANCE, zoom);
  await compare(`zoom ${zoom}`, pan);
}

console.log('All charging stations, beside the bare renderer:');
await openStations(pages.app);
await copyStations(pages);
for (const [place, center, zoom] of [
  ['France', FRANCE, 5],
  ['Paris', PARIS, 12],
] as const) {
  await goTo(pages, center, zoom);
  await copyFilters(pages);
  await compare(`mean frame while panning over ${place}`, pan);
  await compare(`filter of ${place}`, filter);
}

console.log('A long travel with many placemarks, beside an empty map:');
const travelMap = await saveLongTravel(new Sandbox(ports.app));
await pages.bare.evaluate((id) => map.removeLayer(id), STATIONS);
await pages.app.bringToFront();
const openings = { travel: [] as number[], empty: [] as number[] };
for (let i = 0; i < OPENINGS; i++) {
  openings.empty.push(await timeToOpen(pages.app, '/kit/map?points=0'));
  openings.travel.push(await timeToOpen(pages.app, travelMap));
}
report('opening', openings.travel, openings.empty);
await pages.app.evaluate(() => {
  const { mkMap } = ng.getComponent<typeof globalThis>(document.querySelector('app-travel-map app-mapbox-map')!);
  globalThis.map = mkMap.mapInstance;
});
for (const zoom of [5, 8]) {
  await goTo(pages, FRANCE, zoom);
  await compare(`mean frame while panning at zoom ${zoom}`, pan);
}

let lostContexts = 0;
pages.app.on(
  'console',
  (message) => (lostContexts += Number(message.text().includes('Too many active WebGL contexts'))),
);
await pages.app.bringToFront();
const before = await holdsAfterVisits(pages.app, VISITS);
const after = await holdsAfterVisits(pages.app, VISITS);
console.log(`After ${VISITS} visits to a map and after ${VISITS} more:`);
for (const name of ['JSHeapUsedSize', 'JSEventListeners', 'Nodes']) {
  console.log(`  ${name} ${before[name]} → ${after[name]}`);
  if (after[name] > ALLOWED_RATIO * before[name]) {
    process.exitCode = 1;
  }
}
console.log(`  WebGL contexts that the browser had to close: ${lostContexts}`);
process.exitCode ||= Number(lostContexts > 0);

await browser.close();
process.exit();
