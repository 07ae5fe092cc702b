/*
 * Tests the around-me map component against a fake renderer, so that camera moves, layers, images
 * and taps can be read from or fed into plain objects. The open helper brings a component to the
 * point where its map is ready and returns a function that changes inputs. The tests then cover
 * the camera's approach to positions, the race between icons and newer data, the handling of taps,
 * and the location prompt. The phone object is shared between tests, so its location switch is set
 * before and restored after each one.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import type { FeatureCollection, Point } from 'geojson';
import { EMPTY } from 'rxjs';

import { DeviceService } from '@core/device/device.service';
import { PopoverService } from '@core/overlays/popover.service';
import { TabsService } from '@core/routing/tabs.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { environment } from '@env/environment';
import type { MapDataLayer } from '@map/drawing/map-data-layer';
import { FakeMapRenderer, type FakeRendererMap } from '@map/renderer/fake-map-renderer';
import { MapRendererService } from '@map/renderer/map-renderer.service';
import { phone } from '@plugins/phone/phone';

import { GeolocationPromptMapType } from '@map/user-position/geolocation-prompt-map-type';
import { MapboxMapAroundMeComponent } from './mapbox-map-around-me.component';

/**
 * Every point lies at the same place, since the tests tell points apart by id; the icon's URL
 * follows from the id, so "a" asks for "a.png".
 */
const collection = (...ids: string[]): FeatureCollection<Point> => ({
  type: 'FeatureCollection',
  features: ids.map((id) => ({
    type: 'Feature',
    geometry: { type: 'Point', coordinates: [4, 45] },
    properties: { id, imageUrl: `${id}.png` },
  })),
});
const layer = (id: string, ...points: string[]): MapDataLayer => ({ id, visible: true, data: collection(...points) });

describe('MapboxMapAroundMeComponent', () => {
  const sendCTAEvent = vi.fn();
  const create = vi.fn();

  beforeEach(() => {
    vi.clearAllMocks();
    vi.spyOn(console, 'log').mockReturnValue();
    TestBed.configureTestingModule({
      providers: [
        environment.providers,
        provideIonicAngular(),
        provideTranslateService(),
        { provide: MapRendererService, useClass: FakeMapRenderer },
        {
          provide: TabsService,
          useValue: { setTabsVisibility() {}, getRoutingDataHideTabs: () => EMPTY },
        },
        { provide: PopoverService, useValue: { create } },
        { provide: TrackingService, useValue: { sendCTAEvent, trackScreen: vi.fn() } },
      ],
    });
    TestBed.inject(DeviceService).deviceInfo = { platform: 'android' };
    // The prompt appears only while location is unavailable or off, so each test starts with it
    // off.
    phone.turnOff('location');
  });

  afterEach(() => phone.turnOn('location'));

  // Order matters: the given inputs are set together with initMap, then the fake map must exist
  // before its load event can be emitted, and mkMap is filled only after that event. A test that
  // went on earlier would find its content skipped.
  async function open(inputs: Record<string, unknown> = {}) {
    const fixture = TestBed.createComponent(MapboxMapAroundMeComponent);
    const set = async (changes: Record<string, unknown>) => {
      Object.entries(changes).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
      await fixture.whenStable();
    };
    await set({ ...inputs, initMap: true });
    const { maps } = TestBed.inject(MapRendererService) as unknown as FakeMapRenderer;
    // The rejection makes waitFor try again until the renderer has made its map.
    const map: FakeRendererMap = await vi.waitFor(() => maps[0] ?? Promise.reject(new Error('no map')));
    map.emit('load');
    await vi.waitFor(() => expect(fixture.componentInstance.mkMap()).toBeDefined());
    return { component: fixture.componentInstance, map, set };
  }

  // Undefined means that the source does not exist yet, which differs from an empty list for a
  // source without places.
  const namesIn = (map: FakeRendererMap, source: string) =>
    (map.getSource(source)?.data as FeatureCollection | undefined)?.features.map(
      ({ properties }) => properties?.['id'],
    );

  it('approaches the first position in two steps and later ones at once', async () => {
    const { map, set } = await open({ position: { lat: 45, lng: 4 } });
    await vi.waitFor(() => expect(map.getLayer('destination_Point')).toBeDefined());

    await set({ gpsPosition: { lat: 46, lng: 5 }, zoomMapLevelWithLocalization: 11 });
    await vi.waitFor(() => expect(map.getLayer('origin_Point')).toBeDefined());

    // The first position gives two moves to the same centre, zoom 5 and then the default 8. The
    // second position gives one move, with the zoom 11 from the input.
    expect(map.moves.map(([, options]) => options)).toMatchObject([
      { center: [4, 45], zoom: 5 },
      { center: [4, 45], zoom: 8 },
      { center: [5, 46], zoom: 11 },
    ]);
  });

  it('never lets the icons of older data bring it back', async () => {
    const { map, set } = await open();
    const load = vi.spyOn(map, 'loadImage');
    let finish: (picture: { data: never }) => void = () => {};
    // Holds back the first picture alone; the one for the newer data goes through the fake's own
    // loadImage.
    load.mockImplementationOnce(() => new Promise((resolve) => (finish = resolve)));

    await set({ mapData: [layer('areas', 'old')] });
    await set({ mapData: [layer('areas', 'new')] });
    await vi.waitFor(() => expect(namesIn(map, 'source_areas')).toEqual(['new']));
    // The old icon arrives after the new data is drawn. Waiting for its image proves that the late
    // load was carried through before the source is checked again.
    finish({ data: 'old' as never });
    await vi.waitFor(() => expect(map.images.has('old.png')).toBe(true));

    expect(namesIn(map, 'source_areas')).toEqual(['new']);
  });

  it('shows places after their icons, but waits only seconds for one that is late', async () => {
    // With shouldAdvanceTime the fake clock also moves along with real time, so waits inside open
    // can still end.
    vi.useFakeTimers({ shouldAdvanceTime: true });
    const { map, set } = await open();
    const late = Promise.withResolvers<{ data: never }>();
    // The first request is for the first feature, late; broken fails by the fake's list, and a
    // loads normally.
    vi.spyOn(map, 'loadImage').mockReturnValueOnce(late.promise);
    map.brokenImages.add('broken.png');

    await set({ mapData: [layer('areas', 'late', 'broken', 'a')] });
    await vi.advanceTimersByTimeAsync(2000);
    // After 2 seconds the good icon is there but the places are still held back by the late one.
    expect([namesIn(map, 'source_areas'), [...map.images.keys()]]).toEqual([undefined, ['a.png']]);
    // At 3.5 seconds in all the wait has been given up, and all three places show, including those
    // without an icon.
    await vi.advanceTimersByTimeAsync(1500);
    expect(namesIn(map, 'source_areas')).toEqual(['late', 'broken', 'a']);
    // A picture that comes after the wait is still added to the map.
    late.resolve({ data: 'late' as never });
    await vi.waitFor(() => expect(map.images.has('late.png')).toBe(true));
    vi.useRealTimers();
  });

  it('brings the layer of a tapped place to the top and reports the tap', async () => {
    const { component, map } = await open({
      mapData: [layer('areas', 'a'), layer('webcams', 'w')],
      animateIcons: true,
      screenPath: '/carte/',
      featureClickCTA: 'clic',
    });
    const selected: unknown[] = [];
    component.featureSelected.subscribe((placemark) => selected.push(placemark?.id));
    await vi.waitFor(() => expect(map.layers).toHaveLength(2));
    // Sets what the fake map reports under the finger and then clicks; without arguments the tap
    // hits nothing.
    const tap = (...rendered: object[]) => {
      map.rendered = rendered;
      map.emit('click', { point: {}, lngLat: { lng: 0, lat: 0 } });
    };

    tap({ ...collection('a').features[0], layer: { id: 'areas_Point' } });
    tap();

    // The layers were drawn as areas, webcams; the tap on areas puts webcams beneath it. The
    // second tap reports undefined and leaves order, camera and analytics alone.
    expect(map.layers.map(({ id }) => id)).toEqual(['webcams_Point', 'areas_Point']);
    expect(selected).toEqual(['a', undefined]);
    expect(sendCTAEvent.mock.calls).toEqual([['/carte/', 'clic']]);
    expect(map.moves.at(-1)).toMatchObject(['flyTo', { center: [4, 45] }]);
  });

  it.each([
    [GeolocationPromptMapType.Traffic, false],
    [GeolocationPromptMapType.Area, true],
  ])('invites the user to switch location on, for %s with an address: %s', async (mapType, enableAddressOption) => {
    // This popover closes at once with the answer ACTIVATE.
    create.mockResolvedValue({ present: async () => {}, onDidDismiss: async () => ({ data: 'ACTIVATE' }) });
    const { component } = await open({ geolocationPromptMap: mapType });
    const dismissed = vi.fn();
    component.geolocationPromptDismissed.subscribe(dismissed);

    // The first diagnosis finds location off and prompts; the second finds it on and returns
    // early, which is why one popover and one answer are expected.
    await component.diagnosticLocationPermissions();
    phone.turnOn('location');
    await component.diagnosticLocationPermissions();

    expect(create).toHaveBeenCalledExactlyOnceWith(
      expect.objectContaining({ componentProps: { mapType, enableAddressOption } }),
    );
    expect(dismissed).toHaveBeenCalledExactlyOnceWith('ACTIVATE');
  });
});
