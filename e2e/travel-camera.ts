import polyline from '@mapbox/polyline';
import { type Locator, type Page, expect } from '@playwright/test';

import type { Travel } from '../src/app/domain/travel/travel.ts';

type Place = readonly number[];

/** What the page keeps free around the first route, in pixels. */
const MARGINS = { top: 160, right: 24, bottom: 48, left: 24 };
const TILE = 512;
const PINS_ZOOM = 11.25;
/** An arrow key moves the map so far. */
const STEP = 100;

/** Opens the map of a travel, and reads with it what stands there. */
export async function openRouteMap(page: Page, visit: (path: string) => Promise<void>, path: string): Promise<Travel> {
  const answer = page.waitForResponse((response) => response.url().includes('/alternates-light') && response.ok());
  await visit(path);
  const travel = (await (await answer).json()) as Travel;
  await expect(page.locator('app-travel-map canvas')).toBeAttached();
  await expect(page.locator('app-travel-map app-pelm-loader')).toBeHidden();
  return travel;
}

/** Finds places on the map of a travel that nobody has moved yet. Without motion, each key and tap has an exact effect. */
export class TravelCamera {
  private readonly page: Page;
  private readonly canvas: Locator;
  private zoom: number;
  private centre: Place;

  constructor(page: Page, { alternateRoutes: [route] }: Travel) {
    const { width, height } = page.viewportSize()!;
    const line = polyline
      .decode(route.routing.geometry, route.polylineVersion)
      .map(([lat, lng]) => onPlane([lng, lat]));
    const [xs, ys] = [line.map(([x]) => x), line.map(([, y]) => y)];
    const [west, east, north, south] = [Math.min(...xs), Math.max(...xs), Math.min(...ys), Math.max(...ys)];
    const { top, right, bottom, left } = MARGINS;
    const scale = Math.min((width - left - right) / (east - west), (height - top - bottom) / (south - north));
    this.page = page;
    this.canvas = page.locator('app-travel-map canvas');
    this.zoom = Math.log2(scale / TILE);
    this.centre = [(west + east) / 2, (north + south) / 2 - (top - bottom) / 2 / scale];
  }

  /** Taps the pin that stands on a place until it opens something; the map then has it in its middle. */
  async tap(place: Place, opened: Locator): Promise<void> {
    const { width, height } = this.page.viewportSize()!;
    const [right, down] = await this.bringNear(place);
    await this.letPinsFollow();
    await expect(async () => {
      await this.page.mouse.click(width / 2 + right, height / 2 + down - 12);
      await expect(opened).toBeInViewport({ timeout: 5000 });
    }).toPass();
    this.centre = onPlane(place);
  }

  /** So near that each place has its own pin. */
  async zoomInOn(place: Place): Promise<void> {
    while (this.zoom < PINS_ZOOM) {
      await this.bringNear(place);
      await this.press('=', 1);
      this.zoom++;
    }
  }

  /** Tells how far the place then is from the middle, in pixels. */
  private async bringNear(place: Place): Promise<Place> {
    const scale = TILE * 2 ** this.zoom;
    const distance = onPlane(place).map((at, axis) => (at - this.centre[axis]) * scale);
    const [right, down] = distance.map((pixels) => Math.round(pixels / STEP));
    await this.press(right < 0 ? 'ArrowLeft' : 'ArrowRight', Math.abs(right));
    await this.press(down < 0 ? 'ArrowUp' : 'ArrowDown', Math.abs(down));
    this.centre = [this.centre[0] + (right * STEP) / scale, this.centre[1] + (down * STEP) / scale];
    return [distance[0] - right * STEP, distance[1] - down * STEP];
  }

  /** After a move the renderer finds them where they were, until it has drawn some more frames. */
  private letPinsFollow(): Promise<void> {
    return this.page.evaluate(async () => {
      for (let frame = 0; frame < 30; frame++) {
        await new Promise(requestAnimationFrame);
      }
    });
  }

  private async press(key: string, times: number): Promise<void> {
    for (let i = 0; i < times; i++) {
      await this.canvas.press(key);
    }
  }
}

const onPlane = ([longitude, latitude]: Place): Place => [
  (longitude + 180) / 360,
  (1 - Math.log(Math.tan(Math.PI / 4 + (latitude * Math.PI) / 360)) / Math.PI) / 2,
];
