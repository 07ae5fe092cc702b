/*
 * Runs two map pages side by side against a fake renderer and checks that they share one map. The
 * host component binds the inputs of both pages and gathers what they emit in one list. The tests
 * call the enter and leave hooks by hand and emit the map's events themselves, so they decide the
 * order in which page, network, position and style arrive. The outcome is read from the moves,
 * layers and controls that the fake records, and from which page element holds the map.
 */
import { Component, signal, viewChildren } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import type { FeatureCollection, Point } from 'geojson';

import { GeolocationService } from '@core/geolocation/geolocation.service';
import { NetworkService } from '@core/network/network.service';
import type { LatLng } from '@core/utils/distance-calculator';
import { environment } from '@env/environment';
import type { MapDataLayer } from '@map/drawing/map-data-layer';
import { FakeMapRenderer } from '@map/renderer/fake-map-renderer';
import { MapRendererService } from '@map/renderer/map-renderer.service';
import type { Position } from '@plugins/geolocation/geolocation';
import { phone } from '@plugins/phone/phone';

import { ReusableMapboxMapAroundMeComponent } from './reusable-mapbox-map-around-me.component';

/**
 * No features are needed, since the tests look at a layer's id and visibility alone.
 */
const data: FeatureCollection<Point> = { type: 'FeatureCollection', features: [] };
const layer = (id: string): MapDataLayer => ({ id, visible: true, data });

/** Two pages that stay side by side, as the tabs do. */
@Component({
  imports: [ReusableMapboxMapAroundMeComponent],
  template: `
    <app-reusable-mapbox-map-around-me
      [mapData]="areas()"
      [position]="position()"
      (mapReady)="told.push('ready')"
      (featureSelected)="told.push($event.id)"
      (mapClicked)="told.push($event)"
    />
    <app-reusable-mapbox-map-around-me
      [mapData]="stations()"
      [useMapBoxLocation]="true"
      (gpsPositionEvent)="told.push($event)"
    />
  `,
})
class TwoPagesComponent {
  readonly areas = signal([layer('areas')]);
  readonly stations = signal([layer('stations')]);
  readonly position = signal<LatLng | undefined>(undefined);
  /**
   * Outputs of both pages land here in the order they were emitted, so one comparison covers what
   * was told and what was not.
   */
  readonly told: unknown[] = [];
  readonly pages = viewChildren(ReusableMapboxMapAroundMeComponent);
}

describe('ReusableMapboxMapAroundMeComponent', () => {
  // Has to return a promise, because entering a page calls catch on the result.
  const checkNetworkStatus = vi.fn(async () => true);
  let renderer: FakeMapRenderer;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        environment.providers,
        provideRouter([{ path: 'other', children: [] }]),
        { provide: MapRendererService, useClass: FakeMapRenderer },
        { provide: NetworkService, useValue: { checkNetworkStatus } },
      ],
    });
    // The injector types the token as the real service, hence the detour through unknown to reach
    // the fake's records.
    renderer = TestBed.inject(MapRendererService) as unknown as FakeMapRenderer;
  });

  afterEach(() => {
    // The phone is not rebuilt by the TestBed, so a lost connection or position would carry over
    // into the next test.
    phone.goOnline();
    phone.moveTo(47, 4.8);
  });

  async function open() {
    const fixture = TestBed.createComponent(TwoPagesComponent);
    await fixture.whenStable();
    const host = fixture.componentInstance;
    const [first, second] = host.pages();
    const elements = [...(fixture.nativeElement as HTMLElement).children];
    // Gives 0 or 1 for the page that holds the map, and -1 when it is in neither.
    const pageWithMap = () => elements.findIndex((page) => page.querySelector('app-reusable-mapbox-map'));
    return { fixture, host, first, second, pageWithMap };
  }

  // Enters the first page, waits for its map and then plays the style and load events. Both pages
  // draw their content once the map is ready, shown or not, so the helper waits for two layers
  // that carry a visibility: areas and stations.
  async function openWithMap() {
    const opened = await open();
    opened.first.onPageDidEnter();
    // The rejection makes waitFor try again until the map exists.
    const map = await vi.waitFor(() => renderer.maps[0] ?? Promise.reject(new Error('no map')));
    map.emit('style.load');
    map.emit('load');
    const drawn = () => map.layers.filter((drawn) => 'layout' in drawn && drawn.layout?.visibility);
    await vi.waitFor(() => expect(drawn()).toHaveLength(2));
    return { ...opened, map };
  }

  it('waits for the network and makes one map for all pages, which centres on the user', async () => {
    phone.goOffline();
    phone.moveTo(45.7, 4.9);
    const { first, fixture } = await open();
    first.onPageDidEnter();
    await fixture.whenStable();
    expect(renderer.maps).toEqual([]);

    phone.goOnline();

    // The phone is moved with the latitude first, while the map takes the longitude first: 45.7,
    // 4.9 becomes [4.9, 45.7]. A jumpTo shows that the map was made before the position came.
    await vi.waitFor(() => expect(renderer.maps[0]?.moves).toEqual([['jumpTo', { zoom: 13, center: [4.9, 45.7] }]]));
    expect(renderer.maps).toHaveLength(1);
    expect(renderer.maps[0].touchZoomRotate.rotates).toBe(false);
  });

  it('leaves a map alone that was moved before the user is found', async () => {
    // Holding the position back lets the drag come first for certain.
    const found = Promise.withResolvers<Position>();
    vi.spyOn(TestBed.inject(GeolocationService), 'getCurrentPosition').mockReturnValue(found.promise);
    const { map } = await openWithMap();

    map.emit('dragstart');
    found.resolve({ timestamp: 0, coords: { latitude: 45, longitude: 4 } as Position['coords'] });
    // Gives the code that waits for the position a turn; without it the check would pass before a
    // jump could happen.
    await new Promise((resolve) => setTimeout(resolve));

    expect(map.moves).toEqual([]);
  });

  it('starts on the country when the user is not found', async () => {
    phone.losePosition();
    const { map } = await openWithMap();

    // No camera is handed over when the position fails, so the view set at the map's creation
    // stays.
    expect(map.options).toMatchObject({ zoom: 5, center: [2.735595703125, 46.95776134668866] });
  });

  it('asks again for a style that failed or does not come for a minute, never for one that is there', async () => {
    // The fake clock also moves along with real time, so the waits during the setup still come to
    // an end.
    vi.useFakeTimers({ shouldAdvanceTime: true });
    const { first } = await open();
    first.onPageDidEnter();
    const map = await vi.waitFor(() => renderer.maps[0] ?? Promise.reject(new Error('no map')));
    // The stub loads nothing, so the style counts as missing until the test emits style.load.
    const setStyle = vi.spyOn(map, 'setStyle').mockReturnValue();
    const requestsAfter = async (seconds: number) => {
      await vi.advanceTimersByTimeAsync(seconds * 1000);
      return setStyle.mock.calls.length;
    };

    // The waits add up: nothing is asked at 58 seconds, one request has gone out at 62. The error
    // then brings the second within 4 seconds.
    expect([await requestsAfter(58), await requestsAfter(4)]).toEqual([0, 1]);
    map.emit('error', { error: new Error('Failed to fetch') });
    expect(await requestsAfter(4)).toBe(2);
    map.emit('style.load');
    // This error names a source and a tile and comes after the style, so even 120 more seconds
    // leave the count at 2.
    map.emit('error', { error: new Error('Not found'), sourceId: 'composite', tile: {} });
    expect(await requestsAfter(120)).toBe(2);
    vi.useRealTimers();
  });

  it('moves the map into the page that is shown, and keeps it there until that page is left', async () => {
    const { first, second, pageWithMap } = await openWithMap();
    const [map] = renderer.maps;
    // A change of route alone does not take the map away; that is left to the page hooks.
    await TestBed.inject(Router).navigateByUrl('/other?area=true');
    expect(pageWithMap()).toBe(0);
    // The second page enters before the first one leaves, so the late detach of the first must not
    // take the map from its new holder.
    second.onPageDidEnter();
    first.onPageDidLeave();
    expect(pageWithMap()).toBe(1);
    second.onPageDidLeave();
    expect(pageWithMap()).toBe(-1);
    expect(map.removed).toBe(false);
  });

  it('shows the layers of the page that is shown', async () => {
    const { map, first, second, host, fixture } = await openWithMap();
    const visible = () =>
      map.layers.filter((drawn) => 'layout' in drawn && drawn.layout?.visibility === 'visible').map(({ id }) => id);

    expect(visible()).toEqual(['areas']);
    first.onPageDidLeave();
    second.onPageDidEnter();
    expect(visible()).toEqual(['stations']);

    // The first page has been left by now, so its new layer is drawn but stays hidden.
    host.areas.set([layer('areas'), layer('late')]);
    await fixture.whenStable();
    await vi.waitFor(() => expect(map.getLayer('late')).toMatchObject({ layout: { visibility: 'none' } }));
  });

  it('tells the page that is shown what was tapped', async () => {
    // Without a position there is no jump to the user, which leaves the flyTo as the one move.
    phone.losePosition();
    const { map, first, host } = await openWithMap();
    const tap = { point: {}, lngLat: { lng: 4, lat: 45 } };

    // In the first round the topmost feature belongs to this page, so 7 is selected. In the second
    // it belongs to the other page: the tap counts as one on the bare map, although an areas
    // feature lies beneath.
    for (const layerId of ['areas', 'stations']) {
      map.rendered = [
        { id: 7, layer: { id: layerId } },
        { id: 8, layer: { id: 'areas' } },
      ];
      map.emit('click', tap);
    }
    first.onPageDidLeave();
    // The page no longer listens after it was left, so this tap adds nothing to the list.
    map.emit('click', tap);

    expect(host.told).toEqual(['ready', 7, { lng: 4, lat: 45 }]);
    expect(map.moves).toEqual([['flyTo', { center: tap.lngLat }]]);
  });

  it('follows the user with one control', async () => {
    const { second, host } = await openWithMap();
    second.onPageDidEnter();
    await vi.waitFor(() => expect(renderer.geolocateControls).toHaveLength(1));

    renderer.geolocateControls[0].positions.next({ lat: 45, lng: 4 });

    expect(host.told).toContainEqual({ lat: 45, lng: 4 });
    // Sending the same configuration again must not add a second control.
    second.updateMapConfig();
    await vi.waitFor(() => expect(renderer.geolocateControls).toHaveLength(1));
  });

  it('centres on a chosen place, each time it is given', async () => {
    phone.losePosition();
    const { map, host, fixture } = await openWithMap();

    // Two equal but separate objects: inputs compare by identity, so the second one counts as a
    // change and centres again.
    for (const position of [
      { lat: 45, lng: 4 },
      { lat: 45, lng: 4 },
    ]) {
      host.position.set(position);
      await fixture.whenStable();
    }

    expect(map.moves).toEqual([
      ['setCenter', { lat: 45, lng: 4 }],
      ['setZoom', 13],
      ['setCenter', { lat: 45, lng: 4 }],
      ['setZoom', 13],
    ]);
    await vi.waitFor(() => expect(map.getLayer('destination')).toBeDefined());
  });

  it('marks a chosen place on the page where it was chosen alone', async () => {
    phone.losePosition();
    const { map, host, fixture, first, second } = await openWithMap();
    host.position.set({ lat: 45, lng: 4 });
    await fixture.whenStable();
    // the picture of the marker still loads
    first.onPageDidLeave();
    second.onPageDidEnter();
    // Lets a marker whose picture was still loading turn up, if it were going to.
    await new Promise((resolve) => setTimeout(resolve));
    expect(map.getLayer('destination')).toBeUndefined();

    second.onPageDidLeave();
    first.onPageDidEnter();
    await vi.waitFor(() => expect(map.getLayer('destination')).toBeDefined());
    // Entering is enough to take the marker away, before the first page is told that it was left.
    second.onPageDidEnter();
    expect(map.getLayer('destination')).toBeUndefined();
  });
});
