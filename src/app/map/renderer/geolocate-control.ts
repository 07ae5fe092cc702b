import type { IControl, MapMovementEvent } from 'maplibre-gl';
import { Subject, Subscription, fromEvent } from 'rxjs';

import type { LatLng } from '@core/utils/distance-calculator';

import { KEEPS_FOLLOWING, type MapRenderer, type RendererMap, type RendererMarker } from './renderer-map';

/** How many metres a pixel covers at the equator, at zoom 0. */
const METRES_PER_PIXEL = 78_271.517;
const PERMISSION_DENIED = 1;

export interface GeolocateOptions {
  /** The zoom at which the user is shown when he is found; lower while his position is vague. */
  zoom: number;
  /** How long each move to the user takes, in milliseconds. */
  duration?: number;
  showHeading: boolean;
}

/**
 * The user on a map, and the button that finds him. From then on the map follows him, at the zoom that he chooses, until he
 * or a page moves it elsewhere. The button is pressed while the map follows.
 */
export class GeolocateControl implements IControl {
  readonly positions = new Subject<LatLng>();

  private readonly container = createElement('div', 'ctrl maplibregl-ctrl-group');
  private readonly button = createElement('button', 'ctrl-geolocate');
  private readonly accuracy = createElement('div', 'user-location-accuracy-circle');
  private readonly dot = createElement('div', 'user-location-dot');
  private readonly markers: RendererMarker[];
  private readonly life = new Subscription();
  private map!: RendererMap;
  private watch?: number;
  private place?: GeolocationCoordinates;
  private isFollowing = false;
  private hasOwnZoom = false;
  private isWheelTurning = false;

  constructor(
    renderer: MapRenderer,
    label: string,
    private readonly options: GeolocateOptions,
  ) {
    this.markers = [this.accuracy, this.dot].map((element) =>
      renderer.createMarker({ element, pitchAlignment: 'map' }),
    );
    this.button.type = 'button';
    this.button.ariaLabel = label;
    this.button.addEventListener('click', () => this.locate());
    this.button.append(createElement('span', 'ctrl-icon'));
    this.container.append(this.button);
  }

  onAdd(map: RendererMap): HTMLElement {
    this.map = map;
    this.life.add(map.on('wheel', () => (this.isWheelTurning = true)));
    this.life.add(map.on('movestart', (event) => this.onMoveStart(event)));
    this.life.add(map.on('zoomstart', (event) => (this.hasOwnZoom ||= this.isByHand(event))));
    this.life.add(map.on('moveend', () => (this.isWheelTurning = false)));
    this.life.add(map.on('zoom', () => this.drawAccuracy()));
    // The user may have allowed location in the phone's settings since.
    this.life.add(fromEvent(document, 'resume').subscribe(() => (this.button.disabled = false)));
    if (this.options.showHeading) {
      const turns = fromEvent<DeviceOrientationEvent>(window, 'deviceorientationabsolute');
      this.life.add(turns.subscribe(({ alpha }) => this.turnDot(alpha)));
    }
    this.locate();
    return this.container;
  }

  onRemove(): void {
    this.life.unsubscribe();
    this.forgetPlace();
    this.container.remove();
  }

  /** Shows the user as soon as the phone knows where he is. */
  locate(): void {
    this.hasOwnZoom = false;
    this.watch ??= navigator.geolocation.watchPosition(
      ({ coords }) => this.onPosition(coords),
      ({ code }) => this.onFailure(code),
      { enableHighAccuracy: true },
    );
    this.follow(true);
  }

  private onPosition(place: GeolocationCoordinates): void {
    const { latitude: lat, longitude: lng } = place;
    if (this.map.getMaxBounds()?.contains([lng, lat]) === false) {
      return;
    }
    this.place = place;
    this.button.disabled = false;
    this.dot.classList.remove('maplibregl-user-location-dot-stale');
    for (const marker of this.markers) {
      marker.setLngLat([lng, lat]);
      marker.addTo(this.map);
    }
    this.drawAccuracy();
    this.follow(this.isFollowing);
    this.positions.next({ lat, lng });
  }

  private onFailure(code: number): void {
    this.dot.classList.add('maplibregl-user-location-dot-stale');
    if (code === PERMISSION_DENIED) {
      this.forgetPlace();
      this.follow(false);
      this.button.disabled = true;
    }
  }

  private forgetPlace(): void {
    navigator.geolocation.clearWatch(this.watch!);
    this.watch = this.place = undefined;
    this.markers.forEach((marker) => marker.remove());
  }

  private follow(isFollowing: boolean): void {
    this.isFollowing = isFollowing;
    this.button.ariaPressed = `${isFollowing}`;
    this.button.classList.toggle('maplibregl-ctrl-geolocate-waiting', isFollowing && !this.place);
    if (isFollowing && this.place) {
      const { latitude, longitude, accuracy } = this.place;
      const { zoom, duration } = this.options;
      const widest = Math.log2((innerWidth * this.metresPerPixel(0)) / (2 * accuracy));
      this.map.easeTo(
        {
          center: [longitude, latitude],
          ...(!this.hasOwnZoom && { zoom: Math.min(zoom, widest) }),
          ...(duration !== undefined && { duration }),
        },
        KEEPS_FOLLOWING,
      );
    }
  }

  /** Stops following when the map is moved. Neither a zoom nor a resize counts, though the renderer reports both. */
  private onMoveStart(event: MapMovementEvent): void {
    const { originalEvent } = event;
    const hasTwoFingers = !!originalEvent && 'touches' in originalEvent && originalEvent.touches.length > 1;
    const isZoom = hasTwoFingers || (this.isByHand(event) && this.map.isZooming());
    const isNewSize = 0 in event;
    if (!isZoom && !isNewSize && !('keepsFollowing' in event)) {
      this.follow(false);
    }
  }

  /** The renderer names the original event of every gesture but the wheel's. */
  private isByHand({ originalEvent }: MapMovementEvent): boolean {
    return !!originalEvent || this.isWheelTurning;
  }

  private drawAccuracy(): void {
    if (this.place) {
      const size = `${(2 * this.place.accuracy) / this.metresPerPixel(this.map.getZoom())}px`;
      Object.assign(this.accuracy.style, { width: size, height: size });
    }
  }

  private metresPerPixel(zoom: number): number {
    return (METRES_PER_PIXEL * Math.cos((this.place!.latitude * Math.PI) / 180)) / 2 ** zoom;
  }

  /** Turns the user's dot to where the phone points. */
  private turnDot(alpha: number | null): void {
    const container = this.map.getContainer();
    container.classList.toggle('with-heading', alpha !== null);
    container.style.setProperty('--user-heading', `${360 - (alpha ?? 0)}deg`);
  }
}

/** Makes an element with a class name of the renderer's stylesheet. */
function createElement<Name extends 'div' | 'span' | 'button'>(
  tagName: Name,
  className: string,
): HTMLElementTagNameMap[Name] {
  const element = document.createElement(tagName);
  element.className = `maplibregl-${className}`;
  return element;
}
