import type { Feature, Position } from 'geojson';
import type { GeoJSONSource, Map, Marker } from 'maplibre-gl';

import { resolveProviderAddress } from '../maplibre/provider-request';
import { whenReady } from '../maplibre/when-ready';
import { phone } from '../phone/phone';
import type { Place } from './drive';
import { areasBeside, type Rect } from './touch-areas';

const STYLE = 'mapbox://styles/mapbox/navigation-night-v1';
const ROUTE = 'guidance-route';
const MARKERS = 'guidance-markers';
/** After the user has moved the map by hand, it does not follow him for this time, in milliseconds. */
const LOOKING_AROUND = 8_000;
const DRIVER = `
  <svg viewBox="0 0 76 76" width="76" height="76" aria-hidden="true">
    <circle cx="38" cy="38" r="38" fill="#306eff" opacity=".35"/>
    <path d="M38 13l18 45-18-11-18 11z" fill="#306eff" stroke="#fff" stroke-width="4" stroke-linejoin="round"/>
  </svg>`;

export interface MapProvider {
  origin: string;
  accessToken: string;
}

/** The guidance's own map: its picture lies beneath the page, its touch areas above it, beside what the page claims. */
export class GuidanceMap {
  private readonly picture = layer(-1);
  private readonly touches = layer(1);
  private readonly map: Map;
  private readonly driver: Marker;
  private movedByHand = 0;

  constructor(library: typeof import('maplibre-gl'), provider: MapProvider, start: Place) {
    // Screen readers skip the picture, because on a phone it is no part of the page.
    this.picture.ariaHidden = 'true';
    document.body.append(this.picture, this.touches);
    this.map = new library.Map({
      ...cameraAt(start),
      container: this.touches,
      style: STYLE,
      attributionControl: false,
      transformRequest: (url) => ({ url: resolveProviderAddress(url, provider.origin, provider.accessToken) }),
    });
    this.touches.style.position = 'fixed';
    this.touches.style.pointerEvents = 'none';
    this.map.getCanvasContainer().style.cssText = 'position: absolute; inset: 0';
    this.picture.append(this.map.getCanvas());

    const element = document.createElement('div');
    element.innerHTML = DRIVER;
    this.driver = new library.Marker({ element, rotationAlignment: 'map', pitchAlignment: 'viewport' });
    this.driver.setLngLat(this.map.getCenter()).setRotation(start.heading).addTo(this.map);
    this.picture.append(element);

    this.map.on('move', ({ originalEvent }) => {
      if (originalEvent) {
        this.movedByHand = Date.now();
      } else if (!this.movedByHand) {
        this.driver.setLngLat(this.map.getCenter());
      }
    });
  }

  /** Fails when the map cannot be loaded or is removed before. */
  load(): Promise<void> {
    return new Promise((resolve, reject) => {
      this.map.on('style.load', () => {
        this.addLayers();
        resolve();
      });
      // Without a listener the renderer writes its errors to the console, and their addresses hold the token.
      this.map.on('error', () => reject(new Error('The map of the guidance could not be loaded')));
      this.map.on('remove', () => reject(new Error('The guidance ended before its map was ready')));
    });
  }

  onReady(listener: () => void): void {
    void whenReady(this.map).then(listener);
  }

  onMarkerClick(listener: (id: unknown) => void): void {
    this.map.on('click', MARKERS, ({ features }) => listener(features?.[0].properties['id']));
  }

  addAbove(element: HTMLElement): void {
    this.picture.append(element);
  }

  showRoute(coordinates: Position[]): void {
    void this.source(ROUTE)?.setData({ type: 'LineString', coordinates });
  }

  showDriver(place: Place): void {
    const camera = cameraAt(place);
    this.driver.setRotation(place.heading);
    if (Date.now() - this.movedByHand < LOOKING_AROUND) {
      this.driver.setLngLat(camera.center);
    } else if (this.movedByHand) {
      this.movedByHand = 0;
      this.map.jumpTo(camera);
    } else {
      this.map.easeTo({ ...camera, duration: 1000, easing: (share) => share });
    }
  }

  showMarkers(features: readonly Feature[], selected: ReadonlySet<unknown>): void {
    void this.source(MARKERS)?.setData({
      type: 'FeatureCollection',
      features: features.map((feature) => ({
        ...feature,
        properties: { ...feature.properties, selected: selected.has(feature.properties?.['id']) },
      })),
    });
  }

  async addImage(name: string, url: string): Promise<void> {
    const { data } = await this.map.loadImage(url);
    // The guidance may have ended meanwhile.
    if (this.picture.isConnected && !this.map.hasImage(name)) {
      // Android draws the pixels of a picture, other phones its points.
      this.map.addImage(name, data, { pixelRatio: phone.platform === 'android' ? 4 : 1 });
    }
  }

  /** The page takes the touches in these rectangles. */
  leaveTouches(rects: readonly Rect[]): void {
    // One large area with holes would do for taps, but the browser scrolls nothing that lies in such a hole.
    const container = this.map.getCanvasContainer();
    const areas = areasBeside(rects);
    areas.forEach(({ left, top, width, height }, i) => {
      // A finger that moves the map keeps the area on which it began.
      const area = container.children[i] ?? container.appendChild(document.createElement('div'));
      area.setAttribute(
        'style',
        `position: absolute; left: ${left}px; top: ${top}px; width: ${width}px; height: ${height}px; touch-action: none; pointer-events: auto`,
      );
    });
    [...container.children].slice(areas.length).forEach((area) => area.remove());
  }

  remove(): void {
    this.driver.remove();
    this.map.remove();
    this.picture.remove();
    this.touches.remove();
  }

  private addLayers(): void {
    const empty = { type: 'geojson' as const, data: { type: 'FeatureCollection' as const, features: [] } };
    const round = { 'line-cap': 'round', 'line-join': 'round' } as const;
    const size = (name: string) => ['to-number', ['get', name], 1] as never;
    const names = this.map.getStyle().layers.find(({ type }) => type === 'symbol')?.id;
    this.map.addSource(ROUTE, empty).addSource(MARKERS, empty);
    for (const [id, color, width] of [
      [`${ROUTE}-edge`, '#a9c2ff', 24],
      [ROUTE, '#306eff', 19],
    ] as const) {
      const paint = { 'line-color': color, 'line-width': width };
      this.map.addLayer({ id, type: 'line', source: ROUTE, layout: round, paint }, names);
    }
    this.map.addLayer({
      id: MARKERS,
      type: 'symbol',
      source: MARKERS,
      layout: {
        'icon-image': ['get', 'icon-image'],
        'icon-size': ['case', ['get', 'selected'], size('icon-size-selected'), size('icon-size')],
        'icon-anchor': ['coalesce', ['get', 'icon-anchor'], 'center'],
        'icon-allow-overlap': true,
        'icon-ignore-placement': true,
      },
    });
  }

  private source(id: string): GeoJSONSource | undefined {
    return this.map.getSource<GeoJSONSource>(id);
  }
}

/** The driver looks ahead: he stands in the lower part of the picture. */
function cameraAt({ position, heading }: Place) {
  const center = position as [number, number];
  return { center, bearing: heading, zoom: 15.6, pitch: 60, padding: { top: innerHeight * 0.42 } };
}

function layer(zIndex: number): HTMLElement {
  const element = document.createElement('div');
  element.style.cssText = `position: fixed; inset: 0; z-index: ${zIndex}; overflow: hidden`;
  return element;
}
