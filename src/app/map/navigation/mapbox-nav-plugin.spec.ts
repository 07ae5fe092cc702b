/*
 * Runs MapboxNavPlugin against a simulated phone and checks what passes between them in both
 * directions. Calls to the phone land in phone.calls, where sent() finds the latest one of a
 * method, and phone.emit plays the events that guidance would raise. Before each test the calls
 * and listeners are dropped, and startNavigation and reroute are replaced by functions that only
 * record, so no test sees the traffic of another.
 */
import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';

import { MAP_PROVIDER_ORIGIN } from '@core/environment/environment.tokens';
import { MapFeatureType } from '@map/library/map-feature-type';
import { MapboxNavWeb } from '@plugins/mapbox-nav/mapbox-nav.web';
import { phone } from '@plugins/phone/phone';

import { MapboxNavPlugin } from './mapbox-nav-plugin';
import { NavPlacemarkPoint } from './nav-placemark-point';
import type { NavigationOptions, NavRoute, RouteOptions } from './navigation-options';

const TOKEN = 'pk.s3cret-of-the-map';
const ANNOTATIONS = 'speed,congestion,maxspeed,distance,duration,closure';
const COORDINATES = [
  [2.35, 48.85],
  [4.83, 45.76],
  [5.37, 43.29],
];

describe('MapboxNavPlugin', () => {
  let plugin: MapboxNavPlugin;
  let lines: unknown[][];

  // Builds a new object for each call, because the plugin writes routeOptions and voiceLocale into
  // the route it is given.
  const route = (routeOptions?: RouteOptions): NavRoute => ({
    distance: 775_000,
    duration: 26_000,
    geometry: '',
    legs: [],
    routeOptions,
  });
  const init = () => {
    // All three log methods fill the same array, so a test sees a line whatever its level.
    const log = (...line: unknown[]) => void lines.push(line);
    return plugin.initPlugin({ accessToken: TOKEN, logger: { log, warn: log, error: log } });
  };
  const start = (options: Partial<NavigationOptions> = {}) =>
    plugin.startNavigation({ route: route(), coordinates: COORDINATES, ...options });
  /** The options of the last call of this method. */
  const sent = (method: string) =>
    phone.calls.findLast((call) => call.method === method)?.options as Record<string, string> | undefined;
  // Nested objects cross to the phone as JSON text, so they have to be parsed before they can be
  // compared.
  const sentOptions = () => JSON.parse(sent('startNavigation')!['routeOptions']) as RouteOptions;
  // The location only has to be present: the plugin skips progress events without one before it
  // looks at the distance.
  const progress = (distanceTraveled: number) =>
    phone.emit('MapboxNav', 'onProgressChange', { location: { lat: 45, lng: 5 }, routeProgress: { distanceTraveled } });

  beforeEach(() => {
    lines = [];
    phone.calls.length = 0;
    phone.stopListening('MapboxNav');
    for (const method of ['startNavigation', 'reroute'] as const) {
      vi.spyOn(MapboxNavWeb, method).mockImplementation(async (options: unknown) => {
        phone.calls.push({ plugin: 'MapboxNav', method, options });
      });
    }
    TestBed.configureTestingModule({ providers: [{ provide: MAP_PROVIDER_ORIGIN, useValue: 'https://map.test' }] });
    plugin = TestBed.inject(MapboxNavPlugin);
  });
  afterEach(() => vi.restoreAllMocks());

  it('refuses a start without what it needs', async () => {
    await expect(plugin.initPlugin({ accessToken: '' })).rejects.toThrow('Invalid arguments');
    // The token is checked before the options, so the same undefined argument gives this error
    // before initPlugin and 'Invalid arguments.' after it.
    await expect(plugin.startNavigation(undefined as never)).rejects.toThrow(
      'Access token is not defined. You must call initPlugin() before calling startNavigation().',
    );
    await init();
    await expect(plugin.startNavigation(undefined as never)).rejects.toThrow('Invalid arguments.');
    await expect(start({ route: undefined })).rejects.toThrow('You must provide a route to start navigation.');
    expect(sent('startNavigation')).toBeUndefined();
  });

  it('passes the refusal of the phone on', async () => {
    await init();
    vi.spyOn(MapboxNavWeb, 'startNavigation').mockRejectedValue(new Error('no GPS'));
    await expect(start()).rejects.toThrow('no GPS');
  });

  it('completes a route that came without options, at the start and on a new way', async () => {
    await init();
    await start({ language: 'en', banner_instructions: false });
    const options = sentOptions();
    expect(options).toMatchObject({
      baseUrl: 'https://map.test',
      access_token: TOKEN,
      geometries: 'polyline6',
      profile: 'driving-traffic',
      coordinates: COORDINATES,
      language: 'en',
      banner_instructions: false,
      voice_instructions: true,
      alternatives: false,
    });
    expect(JSON.parse(sent('startNavigation')!['options'])).toMatchObject({
      includesVisualInstructions: false,
      includesSpokenInstructions: false,
      locale: 'en',
      waypoints: COORDINATES.map((location) => ({ location })),
    });

    // This route has no options either. It gets those kept from the start, language included, and
    // only the uuid must differ.
    await plugin.reroute(route());
    const response = JSON.parse(sent('reroute')!['routeResponse']);
    expect(response.options.locale).toBe('en');
    expect(response.routes[0].routeOptions).toEqual({
      ...options,
      uuid: expect.not.stringMatching(`${options['uuid']}`),
    });

    // Points given to reroute replace those of the start, so three waypoints become the last two.
    const ahead = COORDINATES.slice(1);
    await plugin.reroute(route(), ahead);
    const { waypoints } = JSON.parse(sent('reroute')!['routeResponse']).options;
    expect(waypoints).toEqual(ahead.map((location) => ({ location })));
  });

  // Android gets lists as joined text and iOS gets arrays: ['toll', 'ferry'] becomes 'toll,ferry',
  // and three points become the waypoints '0;1;2'. Values that the route brings along are kept,
  // such as the coordinates 'own', and 'yes' becomes true.
  it.each([
    ['android', { exclude: ['toll', 'ferry'] }, { exclude: 'toll,ferry', include: '', annotations: '' }],
    ['android', { annotations: '', include: 'hov2' }, { annotations: ANNOTATIONS, include: 'hov2' }],
    ['android', {}, { waypoints: '0;1;2', coordinates: '2.35,48.85;4.83,45.76;5.37,43.29' }],
    ['ios', { coordinates: 'own' }, { waypoints: COORDINATES.map((location) => ({ location })), coordinates: 'own' }],
    ['ios', { exclude: null, alternatives: 'yes' }, { exclude: [], annotations: [], alternatives: true }],
  ])('writes route options as %s reads them: %j', async (platform, given, expected) => {
    // The plugin asks for the platform at each call, so it is enough to replace the answer before
    // the start.
    vi.spyOn(Capacitor, 'getPlatform').mockReturnValue(platform);
    await init();
    await start({ route: route(given) });
    expect(sentOptions()).toMatchObject(expected);
  });

  it('logs what it starts without the access token', async () => {
    await init();
    await start();
    // Here the token also comes under the name accessToken, besides the access_token that the
    // plugin adds itself.
    await plugin.reroute(route({ accessToken: TOKEN }));
    expect(lines.map(([text]) => text)).toEqual([
      'init MapboxNav plugin',
      'startNavigation with data ',
      'reroute with route ',
    ]);
    expect(JSON.stringify(lines)).not.toContain('s3cret');
    // The distance must still be there, or a log that dropped the whole route would pass as well.
    expect(JSON.stringify(lines)).toContain('775000');
  });

  // Android gets four times the size, so 0.23 becomes 0.92, while iOS gets each value as it was
  // given, even the text '0.2'.
  it.each([
    ['android', 0.8, 0.92],
    ['ios', '0.2', 0.23],
  ])('sends markers in the size that %s draws', async (platform, size, selected) => {
    vi.spyOn(Capacitor, 'getPlatform').mockReturnValue(platform);
    // An empty list must not reach the phone at all.
    await plugin.addPlacemarks([]);
    expect(sent('addPlacemarks')).toBeUndefined();
    await plugin.addPlacemarks([
      new NavPlacemarkPoint('a', [5, 45], { 'icon-size': '0.2', 'icon-size-selected': 0.23 }),
    ]);
    expect(sent('addPlacemarks')!['featureType']).toBe('Point');
    expect(JSON.parse(sent('addPlacemarks')!['featureCollection']).features).toEqual([
      {
        type: 'Feature',
        geometry: { type: 'Point', coordinates: [5, 45] },
        properties: { id: 'a', 'icon-size': size, 'icon-size-selected': selected },
      },
    ]);
  });

  it('deletes markers only when told which', async () => {
    await plugin.deletePlacemarks();
    expect(sent('deletePlacemarks')).toBeUndefined();
    await plugin.deletePlacemarks(MapFeatureType.Point);
    expect(sent('deletePlacemarks')).toEqual({ type: 'Point' });
  });

  it('tells which marker was tapped', async () => {
    const tapped: unknown[] = [];
    plugin.onMarkerClick().subscribe((placemark) => tapped.push(placemark));
    // Adding a listener is asynchronous, so the event is sent again until the first one arrives.
    await vi.waitFor(() => {
      phone.emit('MapboxNav', 'onMarkerClick', {
        geometry: { type: 'Point', coordinates: [5, 45] },
        properties: { id: 'a' },
      });
      expect(tapped[0]).toEqual(new NavPlacemarkPoint('a', [5, 45]));
    });
    // A shape that guidance doesn't know and an event without data both come out as undefined.
    phone.emit('MapboxNav', 'onMarkerClick', { geometry: { type: 'MultiPoint', coordinates: [] }, properties: null });
    phone.emit('MapboxNav', 'onMarkerClick');
    expect(tapped.slice(-2)).toEqual([undefined, undefined]);
  });

  it('stops listening with the guidance, even a stuck one, but not for the next one', async () => {
    const heard: string[] = [];
    await init();
    const listen = (guidance: string) => {
      plugin.onOffRoute().subscribe(() => heard.push(guidance));
      plugin.onRouteAlert({ abscissa: 1 })!.subscribe(() => heard.push(`a place of the ${guidance}`));
    };
    listen('first');
    vi.spyOn(MapboxNavWeb, 'stopNavigation').mockRejectedValue(new Error('stuck'));
    // Not awaited yet: the stop takes its listeners out of the list before it first waits, so
    // those added for 'second' while it is pending must survive it.
    const stopped = plugin.stopNavigation();
    listen('second');
    await expect(stopped).rejects.toThrow('stuck');
    phone.emit('MapboxNav', 'onOffRoute');
    // 1000 metres reach the place at abscissa 1, which is in kilometres. Only the alert of the
    // second guidance may answer.
    progress(1000);
    expect(heard).toEqual(['second', 'a place of the second']);
  });

  it('tells once when the driver passes a place, and before and after it', async () => {
    const passed: [number, string][] = [];
    let distance = 0;
    // A place at abscissa 0 counts as none, so there is nothing to subscribe to.
    expect(plugin.onRouteAlert({ abscissa: 0 })).toBeUndefined();
    plugin
      .onRouteAlert({ abscissa: 1.2, start: 0.9, stop: 0.1 })!
      .subscribe(({ type }) => passed.push([distance, type]));
    // Waiting for an answer from the phone gives the progress listener time to be attached before
    // the first event.
    await plugin.isNavigationRunning();
    // The loop counts in the outer variable, so that the subscriber can note at which distance it
    // was called.
    for (distance = 50; distance < 1500; distance += 50) {
      progress(distance);
    }
    // The marks lie at 1.2 - 0.9 = 0.3 km, at 1.2 km and at 1.2 + 0.1 = 1.3 km. Each is told at
    // the report 50 metres ahead of it, and the later reports must not repeat it.
    expect(passed).toEqual([
      [250, 'start'],
      [1150, 'abscissa'],
      [1250, 'stop'],
    ]);
  });
});
