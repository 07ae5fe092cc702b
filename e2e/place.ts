import { type JSHandle, type Locator, type Page, expect } from '@playwright/test';
import type { Map as MapLibre } from 'maplibre-gl';

import type { Phone } from '../src/plugins/phone/phone.ts';
import type { Sandbox } from './sandbox.ts';

declare const pelmPhone: Phone;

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

/** The position of a layer's first placemark whose record fits. */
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
/** The position of the webcam that is farthest from any event, so that none covers it. */
export async function placeOfWebcam(sandbox: Sandbox): Promise<number[]> {
  const [webcams, events] = await Promise.all(
    ['webcams', 'trafficEvents'].map(async (member) => (await placemarksOf(sandbox, BOX, 2, member)).places),
  );
  const room = ([x, y]: number[]): number => Math.min(...events.map(([a, b]) => Math.hypot(a - x, b - y)));
  return webcams.reduce((best, place) => (room(place) > room(best) ? place : best));
}
export const placeOfArea = (sandbox: Sandbox, wanted: string) =>
  placeOf(sandbox, '/placemark/geojson?layers=AreasLight', 3, 'areasLight', ({ name }) => name === wanted);

/** At this zoom level each place has its own pin. */
const ZOOM = 13;
/** From the tip of a pin to its middle, in pixels. */
export const PIN = 14;

/** Moves the driver to a place, and the map with him. */
export async function goTo(page: Page, [longitude, latitude]: number[]): Promise<void> {
  await page.evaluate(([lat, lng]) => pelmPhone.moveTo(lat, lng), [latitude, longitude]);
  // The map follows the driver until it is moved.
  const recentre = page.getByRole('button', { name: 'Me localiser', pressed: false });
  if (await recentre.isVisible()) {
    await recentre.click();
  }
}

/** The map in front; undefined while there is none. */
const mapInFront = (page: Page): Promise<JSHandle<MapLibre | undefined>> =>
  page.evaluateHandle(() => {
    const inMiddle = document.elementsFromPoint(innerWidth / 2, innerHeight / 2);
    const canvas = inMiddle.find((element) => element.matches('canvas'));
    return canvas && pelmPhone.maps.get(canvas);
  });

/** Centres the map in front on a place, and returns its point on the screen once its pin or line is drawn. */
async function showPlace(page: Page, place: readonly number[], type: 'symbol' | 'line'): Promise<number[]> {
  for (;;) {
    const map = await mapInFront(page);
    const point = await map.evaluate(
      async (map, [[lng, lat], zoom, type, above]) => {
        await new Promise(requestAnimationFrame);
        if (!map) {
          return null;
        }
        const isThere = ([x, y]: number[]): boolean => Math.hypot(x - lng, y - lat) < 1e-4;
        if (!isThere(map.getCenter().toArray()) || map.getZoom() !== zoom) {
          map.jumpTo({ center: [lng, lat], zoom });
        }
        const { x, y } = map.project([lng, lat]);
        const isDrawn = map
          .queryRenderedFeatures([x, y - above])
          .some(
            ({ source, layer, geometry }) =>
              source !== 'composite' &&
              layer.type === type &&
              (geometry.type !== 'Point' || isThere(geometry.coordinates)),
          );
        const { left, top } = map.getCanvas().getBoundingClientRect();
        const [right, down] = [left + x, top + y - above];
        // While the map loads, its cover would take the tap.
        const isFree = map.getCanvasContainer().contains(document.elementFromPoint(right, down));
        return isDrawn && isFree ? [right, down] : null;
      },
      [place, ZOOM, type, type === 'symbol' ? PIN : 0] as const,
    );
    if (point) {
      return point;
    }
  }
}

/** Taps the pin or line at a place of the map in front. A single tap must open it. */
export async function tapPlace(
  page: Page,
  place: readonly number[],
  opened: Locator,
  type: 'symbol' | 'line' = 'symbol',
): Promise<void> {
  const [x, y] = await showPlace(page, place, type);
  await page.mouse.click(x, y);
  await expect(opened).toBeInViewport();
}

/** What the map in front draws: the layers, and the colours in which it paints how freely its roads flow. */
const drawn = async (page: Page): Promise<{ layer: string; colour?: unknown }[]> =>
  (await mapInFront(page)).evaluate((map) =>
    (map?.queryRenderedFeatures() ?? []).map(({ layer, state }) => ({
      layer: layer.id,
      colour: state['color'] as unknown,
    })),
  );

export const expectRoadColours = (page: Page): Promise<void> =>
  expect.poll(async () => (await drawn(page)).some(({ colour }) => colour)).toBe(true);

export const expectStations = (page: Page): Promise<void> =>
  expect.poll(async () => (await drawn(page)).some(({ layer }) => layer.startsWith('charging-pools'))).toBe(true);

/** Expects that the place that was searched has a pin, or has none. */
export const expectPin = (page: Page, isShown: boolean): Promise<void> =>
  expect.poll(async () => (await drawn(page)).some(({ layer }) => layer.startsWith('destination'))).toBe(isShown);

/** The zoom level of the map in front. */
export const zoomOf = async (page: Page): Promise<number> => (await mapInFront(page)).evaluate((map) => map!.getZoom());

/** Where the middle of the user's dot is on the screen. */
export async function userAt(page: Page): Promise<number[]> {
  const dot = page.locator('.maplibregl-user-location-dot');
  await expect(dot).toBeVisible();
  const { x, y, width, height } = await dot.evaluate((element) => element.getBoundingClientRect().toJSON() as DOMRect);
  return [Math.round(x + width / 2), Math.round(y + height / 2)];
}

/** Where the middle of the user's dot is on the screen, once the map stands still. */
export async function userRestsAt(page: Page): Promise<number[]> {
  let last = '';
  await expect
    .poll(async () => {
      const before = last;
      last = String(await userAt(page));
      return last === before;
    })
    .toBe(true);
  return userAt(page);
}
