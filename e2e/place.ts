import { type Locator, type Page, expect } from '@playwright/test';

import type { Sandbox } from './sandbox.ts';

declare const pelmPhone: { moveTo(latitude: number, longitude: number): void };

interface Placemarks {
  featureCollection: { features: { geometry: { type: string; coordinates: number[] | number[][] } }[] };
  viewModel: Record<string, string>[];
}

async function placemarksOf({ backEnd }: Sandbox, path: string, version: number, member: string) {
  const answer = await fetch(backEnd + path, { headers: { 'x-api-version': `${version}` } });
  const { featureCollection, viewModel } = ((await answer.json()) as Record<string, Placemarks>)[member];
  const places = featureCollection.features.map(
    ({ geometry: { type, coordinates } }) => (type === 'Point' ? coordinates : coordinates[0]) as number[],
  );
  return { places, records: viewModel };
}

/** Where the first placemark of a layer stands whose record fits. */
async function placeOf(
  sandbox: Sandbox,
  path: string,
  version: number,
  member: string,
  fits: (record: Record<string, string>) => boolean,
): Promise<number[]> {
  const { places, records } = await placemarksOf(sandbox, path, version, member);
  return places[records.findIndex(fits)];
}

const BOX = '/placemark/35/-12/57/16/geojson?layers=TrafficEvents&layers=Webcams';
export const placeOfEvent = (sandbox: Sandbox, wanted: string) =>
  placeOf(sandbox, BOX, 2, 'trafficEvents', ({ type }) => type === wanted);
/** Where no event stands near enough to cover it. */
export async function placeOfWebcam(sandbox: Sandbox): Promise<number[]> {
  const [webcams, events] = await Promise.all(
    ['webcams', 'trafficEvents'].map(async (member) => (await placemarksOf(sandbox, BOX, 2, member)).places),
  );
  const room = ([x, y]: number[]): number => Math.min(...events.map(([a, b]) => Math.hypot(a - x, b - y)));
  return webcams.reduce((best, place) => (room(place) > room(best) ? place : best));
}
export const placeOfArea = (sandbox: Sandbox, wanted: string) =>
  placeOf(sandbox, '/placemark/geojson?layers=AreasLight', 3, 'areasLight', ({ name }) => name === wanted);

const user = (map: Page | Locator): Locator => map.locator('.maplibregl-user-location-dot');

/** Brings a place to the middle of the map. */
export async function goTo(map: Page | Locator, [longitude, latitude]: number[]): Promise<void> {
  const page = 'page' in map ? map.page() : map;
  await page.evaluate(([lat, lng]) => pelmPhone.moveTo(lat, lng), [latitude, longitude]);
  // The map follows the driver until it is moved.
  const recentre = map.locator('.maplibregl-ctrl-geolocate-background');
  if (await recentre.isVisible()) {
    await recentre.click();
  }
}

/** Goes to a place, and taps the pin that stands on it until something opens. */
export async function tapPlace(map: Page | Locator, place: number[], opened: Locator): Promise<void> {
  await goTo(map, place);
  await tapUser(map, opened);
}

/** Taps the pin that stands on the user's dot until something opens: the pin may still be on its way. */
export async function tapUser(map: Page | Locator, opened: Locator): Promise<void> {
  const page = 'page' in map ? map.page() : map;
  let patience = 250;
  await expect(async () => {
    const [x, y] = await userRestsAt(map);
    await page.mouse.click(x, y - 14);
    // A busy machine opens it late: another tap would begin anew.
    await expect(opened).toBeInViewport({ timeout: (patience *= 2) });
  }).toPass();
}

/** Where the middle of the user's dot is on the screen. */
export async function userAt(map: Page | Locator): Promise<number[]> {
  const { x, y, width, height } = (await user(map).boundingBox())!;
  return [Math.round(x + width / 2), Math.round(y + height / 2)];
}

/** The same, once the map stands still. */
export async function userRestsAt(map: Page | Locator): Promise<number[]> {
  let last = '';
  await expect
    .poll(async () => {
      const before = last;
      last = String(await userAt(map));
      return last === before;
    })
    .toBe(true);
  return userAt(map);
}
