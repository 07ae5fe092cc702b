import type { FitBoundsOptions } from 'maplibre-gl';
import { Observable } from 'rxjs';

import type { LatLng } from '@core/utils/distance-calculator';
import type { MapRenderer, RendererGeolocateControl, RendererMap } from '@map/renderer/renderer-map';

/** The control cannot be started before the browser has told it whether there are positions. */
const START_DELAY_MS = 200;

export interface FollowOptions {
  /** How the camera moves to the user. */
  fitBoundsOptions: FitBoundsOptions;
  showHeading: boolean;
}

/** Shows the user on a map, with the button that finds him, and follows him. `stop` ends what outlives the map. */
export function followUser(
  renderer: MapRenderer,
  map: RendererMap,
  { fitBoundsOptions, showHeading }: FollowOptions,
): { control: RendererGeolocateControl; positions: Observable<LatLng>; stop: () => void } {
  const control = renderer.createGeolocateControl({
    positionOptions: { enableHighAccuracy: true },
    trackUserLocation: true,
    fitBoundsOptions,
  });
  map.addControl(control, 'bottom-right');
  /** A refusal turns the button off for good, but the user may have allowed it since in the phone's settings. */
  const enable = (): void => {
    map.getContainer().querySelector('.maplibregl-ctrl-geolocate')?.removeAttribute('disabled');
  };
  const timer = setInterval(() => {
    if (control.trigger()) {
      clearInterval(timer);
      enable();
    }
  }, START_DELAY_MS);
  document.addEventListener('resume', enable);

  /** Turns the user's dot to where the phone points. */
  const turn = ({ alpha }: DeviceOrientationEvent): void => {
    const container = map.getContainer();
    container.classList.toggle('with-heading', alpha !== null);
    container.style.setProperty('--user-heading', `${360 - (alpha ?? 0)}deg`);
  };
  if (showHeading) {
    addEventListener('deviceorientationabsolute', turn);
  }
  const stop = (): void => {
    clearInterval(timer);
    document.removeEventListener('resume', enable);
    removeEventListener('deviceorientationabsolute', turn);
  };
  return { control, positions: positionsOf(control), stop };
}

const positionsOf = (control: RendererGeolocateControl): Observable<LatLng> =>
  new Observable((subscriber) => {
    const subscription = control.on('geolocate', ({ coords }) =>
      subscriber.next({ lat: coords.latitude, lng: coords.longitude }),
    );
    return () => subscription.unsubscribe();
  });
