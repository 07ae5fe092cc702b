/*
 * Drives NavigationService from preparing a route, through its start and progress events, to a
 * reroute or the end of guidance. The web plugin's start and reroute calls are stubbed, the
 * emulated phone emits the events, and the HTTP testing controller answers the requests for
 * directions. Guidance has to be stored and opened before progress is emitted, because opening is
 * what subscribes to it. Assertions look at the waypoints that result, the page and the calls that
 * reach the plugin.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import polyline from '@mapbox/polyline';

import { GeolocationService } from '@core/geolocation/geolocation.service';
import type { NavRoute } from '@map/navigation/navigation-options';
import { MapboxNavWeb } from '@plugins/mapbox-nav/mapbox-nav.web';
import { phone } from '@plugins/phone/phone';
import { fail, startTravelTest } from '../../../testing/travels';

import { NavigationService } from './navigation.service';

const LYON = { name: 'Lyon', lat: 45.76, lng: 4.83 };
const VALENCE = { name: 'Valence', lat: 44.93, lng: 4.89 };
const AVIGNON = { name: 'Avignon', lat: 43.95, lng: 4.81 };
const MARSEILLE = { name: 'Marseille', lat: 43.3, lng: 5.37 };

/**
 * The arguments are leg lengths in metres; the total distance stays 300,000 whatever they are.
 * Passing fewer legs than there are points to reach makes the route useless for telling what was
 * passed.
 */
const route = (...legs: number[]): NavRoute => ({
  distance: 300_000,
  duration: 11_000,
  geometry: 'a\\b',
  legs: legs.map((distance) => ({ distance })),
});

describe('NavigationService', () => {
  let service: NavigationService;

  // With the default legs, Valence is reached at 100,000 m, Avignon at 220,000 and Marseille at
  // 310,000. The travel id makes '/travel/navigation' the page of this guidance, unless one that
  // still runs hands on its own.
  const store = (given: NavRoute = route(100_000, 120_000, 90_000)) =>
    service.setCurrentNavigationTravelConfig(
      {
        navigationConfig: { waypoints: [LYON, VALENCE, AVIGNON, MARSEILLE] },
        travelDistance: 300_000,
        userCreatedTravelId: 7,
      },
      given,
    );
  // Latitude 45 and longitude 5 appear in the request as '5,45', since directions take longitude
  // first.
  const drive = (distanceTraveled: number) =>
    phone.emit('MapboxNav', 'onProgressChange', { location: { lat: 45, lng: 5 }, routeProgress: { distanceTraveled } });
  /** The request for directions, once it is sent. */
  const directions = (points: string) =>
    vi.waitFor(() => {
      // expectOne throws while no request matches, so waitFor tries again until the service has
      // sent it.
      const http = TestBed.inject(HttpTestingController);
      return http.expectOne(({ url }) => url.includes(`/driving-traffic/${points}`));
    });
  // Reads the prepared guidance if there is one, otherwise the driven one.
  const names = () => service.getCurrentNavigationTravelConfig()?.navigationConfig.waypoints.map(({ name }) => name);

  beforeEach(async () => {
    // The phone is shared by the tests, so its calls and listeners are cleared before a new
    // service subscribes.
    phone.calls.length = 0;
    phone.stopListening('MapboxNav');
    vi.spyOn(MapboxNavWeb, 'startNavigation').mockResolvedValue();
    vi.spyOn(MapboxNavWeb, 'reroute').mockResolvedValue();
    startTravelTest();
    service = TestBed.inject(NavigationService);
    service.init();
  });
  afterEach(() => vi.restoreAllMocks());

  it('starts only with a route, simulated when that was set before the route was stored', async () => {
    await expect(service.openNavigation()).rejects.toThrow();
    store();
    // The flag is copied into the configuration when a route is stored. The first start therefore
    // still runs unsimulated, and the second store picks the flag up.
    service.setSimulating(true);
    await service.openNavigation();
    store();
    await service.openNavigation();
    expect(vi.mocked(MapboxNavWeb.startNavigation).mock.calls.map(([{ simulate }]) => simulate)).toEqual([false, true]);
  });

  it('keeps what was driven, and starts it again when asked', async () => {
    store();
    await service.openNavigation();
    await service.stopNavigation();
    // Stopping closes the progress subscription but leaves the driven guidance in place, which is
    // why the next start needs no new store.
    expect([names()?.[0], service.isPrepared()]).toEqual(['Lyon', false]);
    await service.openNavigation();
    expect(MapboxNavWeb.startNavigation).toHaveBeenCalledTimes(2);
  });

  it('only warns where the phone cannot guide', async () => {
    // Availability is read once, while the service is constructed, so the spy has to be set before
    // a second instance is created.
    vi.spyOn(Capacitor, 'isPluginAvailable').mockReturnValue(false);
    const elsewhere = TestBed.runInInjectionContext(() => new NavigationService());
    elsewhere.setCurrentNavigationTravelConfigVm({ navigationConfig: { waypoints: [] }, travelDistance: 1 });
    await elsewhere.openNavigation();
    expect(MapboxNavWeb.startNavigation).not.toHaveBeenCalled();
  });

  // At 110,000 m the first leg, ending at 100,000, is behind the driver and Valence drops out. At
  // 400,000 all legs are behind, yet the destination stays. One leg for three points cannot be
  // matched to them, so all three are kept.
  it.each([
    ['not passed', route(100_000, 120_000, 90_000), 110_000, ['Avignon', 'Marseille']],
    ['not passed, and the destination in any case', route(100_000, 120_000, 90_000), 400_000, ['Marseille']],
    ['when legs are missing', route(100_000), 110_000, ['Valence', 'Avignon', 'Marseille']],
  ])('leads a lost driver to the stops, those %s', async (_, stored, traveled, expected) => {
    store(stored);
    await service.openNavigation();
    drive(traveled);
    const found = service.recomputeRouteFromCurrentPosition();
    (await directions('5,45;')).flush({ routes: [{ ...route(), distance: 200_000 }] });
    expect(await found).toBe(true);
    expect(names()).toEqual(['Votre position', ...expected]);
    expect(service.getCurrentNavigationTravelConfig()).toMatchObject({ travelDistance: 200_000 });
    // The new configuration is built from waypoints and distance alone: a recomputed way is no
    // longer the saved travel's own route.
    expect(service.getCurrentNavigationTravelConfig()).not.toHaveProperty('userCreatedTravelId');
    expect(MapboxNavWeb.reroute).toHaveBeenCalledOnce();
  });

  it('keeps the route when there is no other, and when guidance ends before one comes', async () => {
    store();
    await service.openNavigation();
    drive(1);
    const refused = service.recomputeRouteFromCurrentPosition();
    // A failed request becomes an empty list of routes, which the service answers with false.
    fail(await directions('5,45;'));
    const late = service.recomputeRouteFromCurrentPosition();
    const request = await directions('5,45;');
    // Stopping while the request is open leaves no guidance page, so the route that arrives
    // afterwards is dropped.
    await service.stopNavigation();
    request.flush({ routes: [route()] });
    expect([await refused, await late, names()?.[0]]).toEqual([false, false, 'Lyon']);
    expect(MapboxNavWeb.reroute).not.toHaveBeenCalled();
  });

  it('leads a lost driver where he drives to, not to what was prepared since', async () => {
    store();
    await service.openNavigation();
    // Beyond 220,000 m just Marseille lies ahead, hence the two points in the expected request.
    drive(250_000);
    const prepared = { navigationConfig: { waypoints: [LYON, VALENCE] }, travelDistance: 1 };
    service.setCurrentNavigationTravelConfig(prepared, route());
    const found = service.recomputeRouteFromCurrentPosition();
    (await directions('5,45;5.37,43.3')).flush({ routes: [route()] });
    expect(await found).toBe(true);
    // The reroute replaced the driven guidance; the prepared one is untouched and is what the
    // getter returns first.
    expect(names()).toEqual(['Lyon', 'Valence']);
  });

  it.each(['onFinalDestinationArrival', 'onCancelNavigation'])(
    'guides nobody after %s, but a new guidance still needs the page that is open',
    async (event) => {
      store();
      await service.openNavigation();
      expect(service.getGuidancePage()).toBe('/travel/navigation');
      // Either event marks the guidance as over without closing the progress subscription. That
      // open subscription makes the next preparation reuse the page, until stopNavigation closes
      // it.
      phone.emit('MapboxNav', event);
      expect(service.getGuidancePage()).toBeUndefined();
      const toStation = { navigationConfig: { waypoints: [LYON, VALENCE] }, travelDistance: 1 };
      expect(service.setCurrentNavigationTravelConfig(toStation, route())).toBe('/travel/navigation');
      await service.stopNavigation();
      expect(service.setCurrentNavigationTravelConfig(toStation, route())).toBe('/navigation');
    },
  );

  it('forgets where the last guidance was', async () => {
    const coords = { latitude: 48, longitude: 2 };
    vi.spyOn(TestBed.inject(GeolocationService), 'getCurrentPosition').mockResolvedValue({ coords } as never);
    store();
    await service.openNavigation();
    drive(150_000);
    // A new start clears position and distance. The position then comes from geolocation, and
    // Valence is ahead again; with the old 150,000 m it would be missing from the request.
    store();
    await service.openNavigation();
    const found = service.recomputeRouteFromCurrentPosition();
    (await directions('2,48;4.89,44.93;')).flush({ routes: [route()] });
    expect(await found).toBe(true);
  });

  it('gives guidance the lines of a saved travel in its own precision', async () => {
    const points: [number, number][] = [
      [45.76, 4.83],
      [43.3, 5.37],
    ];
    const config = { navigationConfig: { waypoints: [LYON, MARSEILLE] }, travelDistance: 1 };
    // Without a precision both the encoding here and the converter assume 6. Lines in 5 have to be
    // encoded anew, or decoding them in 6 would give coordinates ten times too small.
    for (const precision of [5, 6, undefined]) {
      const geometry = polyline.encode(points, precision ?? 6);
      service.setCurrentNavigationTravelConfigVm(config, { geometry }, precision);
      await service.openNavigation();
      expect(polyline.decode(JSON.parse(service.getRoutePolyline()!) as string, 6)).toEqual(points);
    }
  });

  it('covers the screen once, and uncovers it also when that is asked for too early', async () => {
    document.body.innerHTML = '<ion-app></ion-app>';
    // Neither call is awaited, so the second finds the cover of the first already registered and
    // answers false.
    const covering = [service.presentLoading(), service.presentLoading()];
    await service.dismissLoading();
    expect(await Promise.all(covering)).toEqual([true, false]);
    expect(document.querySelector('.work-cover')).toBeNull();
    // True again, because the end of the first cover cleared the registration.
    expect(await service.presentLoading()).toBe(true);
    await service.dismissLoading();
  });
});
