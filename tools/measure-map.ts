/**
 * Measures how a map with 50,000 placemarks follows the finger, beside the bare renderer with the same data, and
 * whether a page with a map leaves anything behind.
 */
import { basename, join } from 'node:path';

import { chromium, type Page } from '@playwright/test';
import type { GeoJSONSource, Map as RendererMap, MapOptions } from 'maplibre-gl';

import { ports } from '../sandbox/ports.ts';
import { browserPath } from './browser.ts';
import { run, serveBuild } from './processes.ts';

const POINTS = 50_000;
const ZOOMS = [5, 8];
const ROUNDS = 12;
const FRAMES = 40;
const VISITS = 20;
const ALLOWED_RATIO = 1.1;
const LIBRARY = join(import.meta.dirname, '../node_modules/maplibre-gl/dist');
const BARE_PAGE = `<!doctype html>
<link rel="stylesheet" href="/bare/maplibre-gl.css">
<style>body { margin: 0 } #map { height: 100vh }</style>
<div id="map"></div>
<script type="module">
  import { Map } from '/bare/maplibre-gl.mjs';
  globalThis.createMap = (options) => (globalThis.map = new Map(options));
</script>`;

declare global {
  var map: RendererMap;
  var mkMap: { mapInstance: RendererMap };
  var createMap: (options: MapOptions) => RendererMap;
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

/** The same places and the same picture, without anything of the app. */
async function openBareMap(page: Page, appPage: Page): Promise<void> {
  await page.route('**/bare/*', (route) =>
    route.fulfill({ path: join(LIBRARY, basename(new URL(route.request().url()).pathname)) }),
  );
  const places = await appPage.evaluate(async () =>
    JSON.stringify(await map.getSource<GeoJSONSource>('source_trial')!.getData()),
  );
  const provider = `http://localhost:${ports.mapProvider}`;
  await page.bringToFront(); // a page behind another draws nothing
  await page.goto(`http://localhost:${ports.app}/assets/i18n/fr.json`); // any file: the provider answers to its origin
  await page.setContent(BARE_PAGE);
  await page.waitForFunction(() => !!globalThis.createMap);
  await page.evaluate(
    async ([data, origin]) => {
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
    },
    [places, provider] as const,
  );
}

/** Drags the map there and back, a step each frame, and answers the mean length of a frame in milliseconds. */
function pan(page: Page, zoom: number): Promise<number> {
  return page.evaluate(
    async ([level, frames]) => {
      map.jumpTo({ center: [2.7, 46.9], zoom: level });
      await map.once('idle');
      const drag = (type: string, step: number): boolean => {
        const clientX = 100 + 6 * Math.min(step, frames - step);
        return map
          .getCanvas()
          .dispatchEvent(new MouseEvent(type, { bubbles: true, buttons: 1, clientX, clientY: 400 }));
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
    },
    [zoom, FRAMES] as const,
  );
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
    await page.waitForTimeout(300); // what one collection frees lets go of more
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
await openBareMap(pages.bare, pages.app);

console.log(`Mean frame while panning over ${POINTS} placemarks:`);
for (const zoom of ZOOMS) {
  const times = { app: [] as number[], bare: [] as number[] };
  for (let i = 0; i < ROUNDS; i++) {
    for (const name of ['bare', 'app'] as const) {
      await pages[name].bringToFront();
      times[name].push(await pan(pages[name], zoom));
    }
  }
  const [app, bare] = [quickest(times.app), quickest(times.bare)];
  const ratio = app / bare;
  console.log(
    `  zoom ${zoom}: app ${app.toFixed(1)} ms, bare renderer ${bare.toFixed(1)} ms, ratio ${ratio.toFixed(2)}`,
  );
  if (ratio > ALLOWED_RATIO) {
    process.exitCode = 1;
  }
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
