/*
 * Drives the whole page through a simulated phone: tests emit the events of the MapboxNav plugin,
 * answer the HTTP requests and look at the banners, markers and calls that result. Most tests
 * begin with guide, which brings the page to running guidance with known traffic and areas. Time
 * is faked, so that polling, retries and debouncing can be stepped through. The phone and the
 * mocks are shared by all tests and are reset before each one.
 */
import { signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';

import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { NavigationService } from '@domain/guidance/navigation.service';
import { DomNativeService } from '@map/navigation/dom-native.service';
import { MapboxNavWeb } from '@plugins/mapbox-nav/mapbox-nav.web';
import { phone } from '@plugins/phone/phone';
import { fail, requests, startTravelTest } from '../../../testing/travels';

import NavigationPage from './navigation.page';

const EVENTS = '/navigation/traffic-events';
/**
 * The 7 is the userCreatedTravelId of the travel that beforeEach prepares.
 */
const AREAS = '/navigation/7/areas';
const MINUTE = 60_000;
const POINT = { point: '_p~iF~ps|U', points: ['_p~iF~ps|U'] };

/**
 * Only 'marked' gets a marker: 'unmarked' has no geometry and 'rest' is no service area. The
 * spaces around the first name check that it is trimmed before it is tracked.
 */
const areas = [
  { guid: 'marked', name: ' La Porte de Lyon ', isService: true, distanceFromOrigin: 12_000, geometry: POINT },
  { guid: 'unmarked', name: 'Bel-Air', isService: true, distanceFromOrigin: 50_000 },
  { guid: 'rest', name: 'Le Bois', isService: false, distanceFromOrigin: 5000, geometry: POINT },
];
/**
 * The logo 'pin.png' is what the markers helper recognises an event by.
 */
const events = [{ id: 'accident', type: 'Accident', logoUrl: 'pin.png', distanceFromOrigin: 90_000, geometry: POINT }];

describe('NavigationPage', () => {
  let page: ComponentFixture<NavigationPage>;
  let isRunning: boolean;
  const pop = vi.fn(async () => true);
  const sendCTAEvent = vi.fn();
  // Resolves to undefined, as if a modal was closed without an answer, so the modal at the end of
  // the travel does not make the page leave.
  const open = vi.fn(async (..._opened: unknown[]) => undefined);

  const emit = (event: string, data?: unknown) => phone.emit('MapboxNav', event, data);
  // Reports progress and then ticks, so that signals, effects and the template have caught up
  // before the test looks. With the default 100 km left, short drives stay far from the limits for
  // an arrival that is near.
  const drive = (distanceTraveled: number, distanceRemaining = 100_000, durationRemaining = 4000) => {
    const routeProgress = { distanceTraveled, distanceRemaining, durationRemaining };
    emit('onProgressChange', { location: { lat: 45, lng: 5 }, routeProgress });
    TestBed.tick();
  };
  // The page finds the item by the id in the properties; the coordinates play no part in these
  // tests.
  const tap = (id: string) =>
    emit('onMarkerClick', { geometry: { type: 'Point', coordinates: [4, 45] }, properties: { id } });
  /** The ids of the markers that the map shows. */
  const markers = () =>
    phone.calls
      .slice(phone.calls.findLastIndex(({ method }) => method === 'deletePlacemarks'))
      .filter(({ method }) => method === 'addPlacemarks')
      .flatMap(({ options }) => JSON.parse((options as { featureCollection: string }).featureCollection).features)
      .map(({ properties }) => (properties['icon-image'] === 'pin.png' ? 'event' : properties.id));
  const banner = () => page.nativeElement.querySelector('app-area-banner h2')?.textContent;

  // Requests go out after some asynchronous steps, so this retries until one is there and hands it
  // over to be answered.
  async function request(path: string) {
    return vi.waitFor(() => {
      const [sent] = requests(path);
      expect(sent).toBeDefined();
      return sent;
    });
  }

  // Creating the component starts guidance from its constructor. Ionic's hook is called by hand,
  // because no Ionic outlet does it here, and without it the page takes itself for covered by
  // another one.
  function openPage(): void {
    page = TestBed.createComponent(NavigationPage);
    page.detectChanges();
    page.componentInstance.ionViewDidEnter();
  }

  // The order matters: the page listens to the plugin before it calls startNavigation, so
  // onMapReady is emitted only after that call, and the page asks for traffic and areas only after
  // onMapReady.
  async function guide(): Promise<void> {
    openPage();
    await vi.waitFor(() => expect(MapboxNavWeb.startNavigation).toHaveBeenCalled());
    emit('onMapReady');
    (await request(EVENTS)).flush(events);
    (await request(AREAS)).flush(areas);
    await vi.waitFor(() => expect(markers()).toEqual(['destination', 'marked', 'event']));
  }

  beforeEach(() => {
    vi.clearAllMocks();
    // The fake clock also moves on with real time. Otherwise waitFor and pending timers could
    // stand still until a test advances them.
    vi.useFakeTimers({ shouldAdvanceTime: true });
    phone.calls.length = 0;
    // Drops the listeners of the page from the test before, which would otherwise react to events
    // as well.
    phone.stopListening('MapboxNav');
    isRunning = false;
    vi.spyOn(MapboxNavWeb, 'isNavigationRunning').mockImplementation(async () => ({ isNavigationRunning: isRunning }));
    // Starting sets the flag, but stopping does not clear it; a test that opens a second page has
    // to do that itself.
    vi.spyOn(MapboxNavWeb, 'startNavigation').mockImplementation(async () => void (isRunning = true));
    vi.spyOn(MapboxNavWeb, 'stopNavigation');
    TestBed.configureTestingModule({
      providers: [
        { provide: NavController, useValue: { pop } },
        { provide: TrackingService, useValue: { sendCTAEvent, sendCustomEvent: () => {}, trackScreen: () => {} } },
      ],
    });
    startTravelTest();
    TestBed.inject(ModalService).open = open;
    const navigationService = TestBed.inject(NavigationService);
    navigationService.init();
    // Both places have the coordinates that drive reports, so the request for a new way contains
    // '5,45;5,45'.
    const waypoints = ['Lyon', 'Avignon'].map((name) => ({ name, lat: 45, lng: 5 }));
    // Prepares one start. Without it the page would refuse to guide.
    navigationService.setCurrentNavigationTravelConfig(
      { navigationConfig: { waypoints }, travelDistance: 215_000, userCreatedTravelId: 7 },
      { distance: 215_000, duration: 7000, geometry: 'line' },
    );
  });
  // Destroying a fixture twice does no harm, so tests may have closed the page already.
  afterEach(() => {
    page.destroy();
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  // Guidance that this page did not start is not its own, so destroying the page must not stop it
  // either.
  it('leaves at once when guidance runs already, and lets it run', async () => {
    isRunning = true;
    openPage();
    await vi.waitFor(() => expect(pop).toHaveBeenCalledOnce());
    page.destroy();
    expect(MapboxNavWeb.startNavigation).not.toHaveBeenCalled();
    expect(MapboxNavWeb.stopNavigation).not.toHaveBeenCalled();
  });

  it('uncovers the screen and leaves when guidance cannot start', async () => {
    vi.mocked(MapboxNavWeb.startNavigation).mockRejectedValue(new Error('No map'));
    const dismissLoading = vi.spyOn(TestBed.inject(NavigationService), 'dismissLoading');
    openPage();
    await vi.waitFor(() => expect(pop).toHaveBeenCalledOnce());
    expect(dismissLoading).toHaveBeenCalled();
  });

  // The travel config is still there for the second page, but its preparation was used up by the
  // first start. The flag is cleared so that the page fails for this reason and not because
  // guidance seems to run.
  it('starts nothing that was driven before', async () => {
    await guide();
    page.destroy();
    await vi.waitFor(() => expect(MapboxNavWeb.stopNavigation).toHaveBeenCalled());
    isRunning = false;
    openPage();
    await vi.waitFor(() => expect(pop).toHaveBeenCalledOnce());
    expect(MapboxNavWeb.startNavigation).toHaveBeenCalledOnce();
  });

  // The areas are asked for once per route, the traffic again and again. After the page is closed,
  // neither a late onMapReady nor ten more minutes may cause a request.
  it('looks at the traffic every five minutes until it is closed', async () => {
    await guide();
    await vi.advanceTimersByTimeAsync(5 * MINUTE);
    (await request(EVENTS)).flush([]);
    await vi.waitFor(() => expect(markers()).toEqual(['destination', 'marked']));
    expect(requests(AREAS)).toEqual([]);

    page.destroy();
    emit('onMapReady');
    await vi.advanceTimersByTimeAsync(10 * MINUTE);
    expect(requests(EVENTS)).toEqual([]);
    expect(MapboxNavWeb.stopNavigation).toHaveBeenCalledOnce();
  });

  // Only one of the two requests is answered in each row. The accident at 90 km is 15 km ahead
  // after 75 km.
  it.each([
    ['the traffic', EVENTS, events, 'app-traffic-event-banner'],
    ['the areas', AREAS, areas, 'app-area-banner'],
  ])(
    'tells what lies ahead as soon as it knows %s, whatever else it still waits for',
    async (_, path, known, shown) => {
      openPage();
      await vi.waitFor(() => expect(MapboxNavWeb.startNavigation).toHaveBeenCalled());
      emit('onMapReady');
      (await request(path)).flush(known);
      drive(path === EVENTS ? 75_000 : 1000);
      expect(page.nativeElement.querySelector(shown)).not.toBeNull();
    },
  );

  // After a normal answer the next request comes in five minutes, after a failure in half a
  // minute. An answer of null counts as a failure, too: the known closure stays. Only the empty
  // list, which is a real answer, takes it away.
  it('still warns of a closed road when newer traffic cannot be had, and goes on looking', async () => {
    const closure = { ...events[0], id: 'closure', type: 'RouteFermee', road: 'A7' };
    const warning = () => page.nativeElement.querySelector('app-closed-road-banner');
    const askAgain = async (after = 5 * MINUTE) => {
      await vi.advanceTimersByTimeAsync(after);
      return request(EVENTS);
    };
    await guide();
    (await askAgain()).flush([closure]);
    drive(1000);
    expect(warning()?.textContent).toContain('A7');
    fail(await askAgain());
    (await askAgain(MINUTE / 2)).flush(null);
    drive(2000);
    expect(warning()?.textContent).toContain('A7');
    await vi.waitFor(() => expect(markers()).toEqual(['destination', 'marked', 'event']));
    (await askAgain(MINUTE / 2)).flush([]);
    await vi.waitFor(() => expect(markers()).toEqual(['destination', 'marked']));
  });

  // On the new route the distance starts from 0 again. The area was 11 km ahead before and is
  // 11.99 km ahead after the last drive, so it is still to be announced. The drive to 0 comes
  // while the areas are being asked for and must not clear the banner.
  it('keeps an area’s banner while the way back to the route is looked at', async () => {
    await guide();
    drive(1000);
    expect(banner()).toContain('La Porte de Lyon');
    vi.spyOn(TestBed.inject(NavigationService), 'recomputeRouteFromCurrentPosition').mockResolvedValue(true);
    emit('onOffRoute');
    const asked = await request(AREAS);
    drive(0);
    asked.flush(areas);
    (await request(EVENTS)).flush([]);
    drive(10);
    expect(banner()).toContain('La Porte de Lyon');
  });

  // The first try throws, the second finds nothing and the third succeeds. With 5 seconds between
  // them, a minute has room for many more, so the count of three also shows that the search ends.
  // The new traffic request shows that the roadside is loaded again.
  it('looks for a new way until there is one', async () => {
    await guide();
    const recompute = vi.spyOn(TestBed.inject(NavigationService), 'recomputeRouteFromCurrentPosition');
    recompute.mockResolvedValue(true).mockRejectedValueOnce(new Error('No position')).mockResolvedValueOnce(false);
    emit('onOffRoute');
    await vi.advanceTimersByTimeAsync(MINUTE);
    expect(recompute).toHaveBeenCalledTimes(3);
    (await request(EVENTS)).flush([]);
  });

  // Arrival comes between the request for a way and its answer, so the late answer must not reach
  // the phone as a reroute. Leaving the route afterwards must not start another search.
  it('lets a driver who has arrived look for his parking space', async () => {
    const reroute = vi.spyOn(MapboxNavWeb, 'reroute').mockResolvedValue();
    await guide();
    drive(200_000);
    emit('onOffRoute');
    const asked = await request('/5,45;5,45');
    emit('onFinalDestinationArrival');
    asked.flush({ routes: [{ distance: 1, duration: 1, geometry: 'line' }] });
    emit('onOffRoute');
    await vi.advanceTimersByTimeAsync(MINUTE);
    expect(requests('/5,45;5,45')).toEqual([]);
    expect(reroute).not.toHaveBeenCalled();
  });

  // The modal is opened synchronously on arrival, so its abort signal can be read at once. Setting
  // the config again prepares a new guidance, and entering the page starts it, which ends the old
  // one and aborts the signal.
  it('takes the thanks for the last guidance away when the next one starts', async () => {
    await guide();
    emit('onFinalDestinationArrival');
    const [, , { signal }] = open.mock.calls[0] as [unknown, unknown, { signal: AbortSignal }];
    expect(signal.aborted).toBe(false);
    const config = TestBed.inject(NavigationService).getCurrentNavigationTravelConfig()!;
    TestBed.inject(NavigationService).setCurrentNavigationTravelConfig(config);
    page.componentInstance.ionViewDidEnter();
    await vi.waitFor(() => expect(signal.aborted).toBe(true));
  });

  // Taps 100 ms apart lie within the 150 ms of the debounce, so three of them open one area. The
  // second way in, fireMarkerChange, is not debounced, but ignores ids that have no marker on the
  // map.
  it('opens an area for the last of several quick taps, or for a passenger', async () => {
    await guide();
    for (const id of ['marked', 'destination', 'marked']) {
      tap(id);
      await vi.advanceTimersByTimeAsync(100);
    }
    await vi.advanceTimersByTimeAsync(100);
    expect(sendCTAEvent.mock.calls).toContainEqual(['navigation', 'navigation-clic-aire-la-porte-de-lyon']);
    TestBed.inject(NavigationService).fireMarkerChange('unmarked');
    expect(open).toHaveBeenCalledOnce();
    TestBed.inject(NavigationService).fireMarkerChange('marked');
    expect(open).toHaveBeenCalledTimes(2);
  });

  // Both limits must hold: at most 20% of the way and less than 900 seconds. The first row has 19%
  // and 840 s; the second fails on 960 s, the third on 21%. Driving twice shows that it is told
  // only once.
  it.each([
    [81_000, 19_000, 840, 1],
    [90_000, 10_000, 960, 0],
    [79_000, 21_000, 840, 0],
  ])('after %s m, with %s m and %s s left, tells once that the end is near: %s', async (done, left, seconds, times) => {
    await guide();
    drive(done, left, seconds);
    drive(done, left, seconds);
    const told = sendCTAEvent.mock.calls.filter(([, action]) => action === 'navigation-presque-arrive');
    expect(told).toHaveLength(times);
  });

  it('leaves touches to whatever lies over it, and only then to the map', async () => {
    const touches = vi.spyOn(TestBed.inject(DomNativeService), 'simpleTrace');
    const isOpen = signal(true);
    // Replaced before the page is created, so that the effect of the page depends on this signal
    // from its first run.
    Object.assign(TestBed.inject(ModalService), { isOpen });
    await guide();
    drive(1000);
    await vi.advanceTimersByTimeAsync(1000);
    expect(touches).not.toHaveBeenCalled();
    isOpen.set(false);
    // Runs the effect that the signal has just marked as outdated.
    TestBed.tick();
    expect(touches).toHaveBeenCalled();
  });
});
