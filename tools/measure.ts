/** Measures the start of the optimised build on a slow phone: medians of several cold starts. */
import { chromium, type Browser } from '@playwright/test';

import { ports } from '../sandbox/ports.ts';
import { browserPath } from './browser.ts';
import { run, serveBuild } from './processes.ts';

const STARTS = 7;

/**
 * Sizes are in units of 1000 bytes and of a million bytes, times in milliseconds since the
 * navigation began.
 */
interface Start {
  transferred: number;
  firstPaint: number;
  tabBar: number;
  heap: number;
}

async function measure(browser: Browser): Promise<Start> {
  // A new context has an empty cache and storage, which makes each start a cold one.
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'fr-FR' });
  await context.addInitScript(() => {
    const accepted = { acceptedGcuVersion: '22.9.1', appVersion: '22.12.1', acceptanceDate: new Date() };
    localStorage.setItem('CapacitorStorage.GcuAcceptanceStatus', JSON.stringify(accepted));
  });
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  // Must precede the navigation, or the first scripts would run at full speed.
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  // Returns once the response arrives, so that the wait below already watches while the page
  // loads.
  await page.goto(`http://localhost:${ports.app}/`, { waitUntil: 'commit' });
  // Playwright's wait for an element looks only a few times a second, and would also count what loads in between.
  const shown = await page.waitForFunction(
    () => document.querySelector('ion-tab-bar')?.checkVisibility({ visibilityProperty: true }) && performance.now(),
  );
  // Until the browser has recorded the paint this is undefined, which keeps the wait going.
  const painted = await page.waitForFunction(
    () => performance.getEntriesByName('first-contentful-paint')[0]?.startTime,
  );
  const firstPaint = Number(await painted.jsonValue());
  // The element can be found before anything is painted: found at 900 ms with a first paint at 950
  // ms, it counts as 950.
  const tabBar = Math.max(Number(await shown.jsonValue()), firstPaint);
  // Adds up the compressed sizes of only those scripts and styles that had arrived when the tab
  // bar showed.
  const transferred = await page.evaluate((until) => {
    const loaded = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    const code = loaded.filter(({ name, responseEnd }) => /\.(m?js|css)$/.test(name) && responseEnd <= until);
    return code.reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0) / 1000;
  }, tabBar);
  // Without this, the heap would include garbage that happens not to be collected yet.
  await devtools.send('HeapProfiler.collectGarbage');
  const { usedSize } = await devtools.send('Runtime.getHeapUsage');
  await context.close();
  return { transferred, firstPaint, tabBar, heap: usedSize / 1e6 };
}

/**
 * Sorts the given array itself, which is harmless for the fresh one that `of` passes. Of seven
 * values it takes index 3, the middle one.
 */
const median = (values: number[]): number => values.sort((a, b) => a - b)[Math.floor(values.length / 2)];

const { passed, output } = await run('ng', ['build', '--progress=false']);
if (!passed) {
  console.error(output);
  process.exit(1);
}
const stop = await serveBuild(ports.app);
const browser = await chromium.launch({
  executablePath: await browserPath(),
  args: ['--enable-unsafe-swiftshader', '--use-gl=angle', '--use-angle=swiftshader'],
});

const starts: Start[] = [];
// One after the other, so that the starts do not compete for the processor.
for (let i = 0; i < STARTS; i++) {
  starts.push(await measure(browser));
}
const of = (key: keyof Start): string => Math.round(median(starts.map((start) => start[key]))).toString();
console.log(`Start with the processor slowed four times, medians of ${STARTS}:`);
console.log(`  scripts and styles  ${of('transferred')} kB (gzip)`);
console.log(`  first paint         ${of('firstPaint')} ms`);
console.log(`  tab bar             ${of('tabBar')} ms`);
console.log(`  heap                ${of('heap')} MB`);

await browser.close();
await stop();
