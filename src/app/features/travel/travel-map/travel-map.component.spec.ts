/*
 * Drives the travel map through a host page, with a fake renderer in place of the real one. A test
 * usually puts a travel into the cache and then calls open, which takes the fake map through its
 * loading and hands back helpers to tap it and to read what was emitted. The page collects the
 * outputs in one list that told empties, so an expectation covers what has happened since the last
 * call, in its order.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import polyline from '@mapbox/polyline';
import type { Position } from 'geojson';

import { type AlternateRoute, type Travel, fillTravel } from '@domain/travel/travel';
import { TravelService } from '@domain/travel/travel.service';
import { TravelServiceTab } from '@map/identifiers/travel-service-tab';
import type { MkPlacemark } from '@map/library/mk-placemark';
import { MapboxMapComponent } from '@map/own-map/mapbox-map.component';
import { FakeMapRenderer, type FakeRendererMap } from '@map/renderer/fake-map-renderer';
import { MapRendererService } from '@map/renderer/map-renderer.service';
import { phone } from '@plugins/phone/phone';

import { fail, requests, startTravelTest } from '../../../../testing/travels';
import { TravelMapComponent } from './travel-map.component';

/**
 * The bare disableLoader attribute arrives as an empty string, which booleanAttribute turns into
 * true. The button reaches unselect through the template reference, as a parent page would.
 */
@Component({
  imports: [TravelMapComponent],
  template: `
    <app-travel-map
      #map
      disableLoader
      [travelId]="5"
      [travelRouteTab]="service()"
      [smallMap]="small()"
      [shownAreas]="shownAreas()"
      (contentReady)="told.push('ready')"
      (mapStatusChanged)="told.push($event)"
      (placemarkSelected)="told.push('tap ' + $event?.id)"
      (closedRoadAnnounced)="announce($event)"
    />
    <button type="button" (click)="map.unselect()">Close</button>
  `,
})
class PageComponent {
  readonly service = signal(TravelServiceTab.traffic);
  readonly small = signal(false);
  readonly shownAreas = signal<string[] | undefined>(undefined);
  /**
   * One list for several outputs, so that their order among one another can be checked too.
   */
  readonly told: string[] = [];

  /**
   * An array in a template string is joined by commas, so the position [5, 44] reads "5,44" in the
   * expectations.
   */
  protected announce({ id, coordinates }: MkPlacemark): void {
    this.told.push(`closed ${id} at ${coordinates}`);
  }
}

/**
 * One position makes a point, several make a line. Features and view model keep the same order,
 * because linesOf looks up the type of a feature by its index.
 */
const placemarks = (...all: [id: string, type: string, ...Position[]][]) => ({
  featureCollection: {
    type: 'FeatureCollection',
    features: all.map(([Id, , ...positions]) => ({
      type: 'Feature',
      geometry:
        positions.length > 1
          ? { type: 'LineString', coordinates: positions }
          : { type: 'Point', coordinates: positions[0] },
      properties: { Id, imageUrl: 'pin.png' },
    })),
  },
  viewModel: all.map(([id, type]) => ({ id, type, guid: id })),
});

/** Between Lyon and Marseille; each closed further south than the one before. */
const route = (index: number, more = {}): AlternateRoute =>
  ({
    routing: {
      geometry: polyline.encode([
        [45.7, 4.8 + index],
        [43.3, 5.4],
      ]),
    },
    trafficEvents: placemarks(
      [`jam-${index}`, 'Bouchon', [4.8, 45]],
      [`closure-${index}`, 'RouteFermee', [5, 44 - index], [5, 43]],
    ),
    areas: placemarks([`area-${index}`, '', [4.9, 45]]),
    ...more,
  }) as unknown as AlternateRoute;

/**
 * The id must be the travelId that the page binds, or the component would not find the travel in
 * the cache.
 */
const travelWith = (...alternateRoutes: AlternateRoute[]): Travel =>
  fillTravel({
    id: 5,
    travelPoints: [
      { latitude: 45.7, longitude: 4.8 },
      { latitude: 43.3, longitude: 5.4 },
    ] as Travel['travelPoints'],
    vehicleCategory: 1,
    travelerCount: 2,
    alternateRoutes,
  });

describe('TravelMapComponent', () => {
  let renderer: FakeMapRenderer;
  let travelService: TravelService;

  // A new renderer for each test lets open wait for exactly one map. Its override has to come
  // before the first inject, after which TestBed accepts no more overrides.
  beforeEach(() => {
    renderer = new FakeMapRenderer();
    TestBed.overrideProvider(MapRendererService, { useValue: renderer });
    startTravelTest();
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    travelService = TestBed.inject(TravelService);
  });

  // Whatever prepare sets is in place before the first change detection, so the map is created
  // with these inputs.
  async function open(prepare?: (page: PageComponent) => void) {
    const fixture = TestBed.createComponent(PageComponent);
    const page = fixture.componentInstance;
    prepare?.(page);
    await fixture.whenStable();
    await vi.waitFor(() => expect(renderer.maps).toHaveLength(1));
    const [map] = renderer.maps;
    // Stands for the road names of a map style, beneath which the route lines are to be added.
    map.addLayer({ id: 'road-label', type: 'background' });
    map.emit('load');
    await vi.waitFor(() => expect(map.resized).toBe(1));
    // The component draws in an effect, so the drawing and its outputs are there once the fixture
    // is stable again.
    await fixture.whenStable();
    /** The events that the component has emitted since the last call. */
    const told = () => page.told.splice(0);
    // Sets what the map finds under the finger before it sends the click. Without a layer nothing
    // is found, as in a tap beside everything.
    const tap = async (
      layer?: string,
      properties = {},
      geometry: object = { type: 'Point', coordinates: [4.8, 45] },
    ) => {
      map.rendered = layer ? [{ layer: { id: layer }, geometry, properties }] : [];
      map.emit('click', { point: { x: 50, y: 50 }, lngLat: { lng: 4.8, lat: 45 } });
      await fixture.whenStable();
    };
    return { fixture, page, map, told, tap };
  }

  // Lists the visible layers from the bottom to the top. A layer without a layout counts as
  // visible.
  const shown = (map: FakeRendererMap): string[] =>
    map.layers
      .filter((layer) => !('layout' in layer) || (layer.layout as { visibility?: string }).visibility !== 'none')
      .map(({ id }) => id);

  it('tells of the closed road of a route that is chosen by its line, not by one of its placemarks', async () => {
    travelService.addTravelToCache(travelWith(route(0), route(1)));
    const { map, told, tap } = await open();
    // The closure of route 0 begins at latitude 44 - 0, which is where the map flies too.
    expect(told()).toEqual(['ready', 'closed closure-0 at 5,44']);
    expect(map.moves.at(-1)).toMatchObject(['flyTo', { center: [5, 44] }]);

    // A line is no placemark, so the tap is told as undefined. The new route then brings its own
    // closed road, at 44 - 1 = 43.
    await tap('travel-routes', { routeIndex: 1 }, { type: 'LineString' });
    expect(told()).toEqual(['tap undefined', 'closed closure-1 at 5,43']);

    // Route 0 is chosen by its jam this time: its closed road counts as known, so it is not
    // announced and the camera goes to the jam.
    await tap('traffic-events-route-0_Point', { id: 'jam-0', routeIndex: 0 });
    expect(told()).toEqual(['tap jam-0']);
    expect(map.moves.at(-1)).toMatchObject(['flyTo', { center: [4.8, 45] }]);
    const selected = await new Promise((resolve) =>
      TestBed.inject(TravelService).getSelectedRouteIndex(5).subscribe(resolve),
    );
    expect(selected).toBe(0);
  });

  it('shows one service at a time, and areas of the chosen route only', async () => {
    travelService.addTravelToCache(travelWith(route(0), route(1)));
    const { fixture, page, map, told } = await open();
    const lines = ['travel-routes', 'travel-traffic-colours', 'travel-closed-roads', 'road-label'];
    // The events of the selected route 0 lie above those of route 1, and the travel points above
    // both.
    expect(shown(map)).toEqual([
      ...lines,
      'traffic-events-route-1_Point',
      'traffic-events-route-0_Point',
      'travel-points',
    ]);

    told();
    page.service.set(TravelServiceTab.areas);
    page.shownAreas.set(['area-1']);
    TestBed.inject(TravelService).setSelectedAlternateRouteSummary(5, 1);
    await fixture.whenStable();
    // The areas of route 0 got no layer, while the layers of the traffic service still exist but
    // are hidden.
    expect(shown(map)).toEqual([
      ...lines.filter((id) => !id.includes('colours')),
      'areas-route-1_Point',
      'travel-points',
    ]);
    expect(map.getLayer('areas-route-1_Point')).toMatchObject({
      filter: ['all', ['==', '$type', 'Point'], ['in', 'Id', 'area-1']],
      paint: { 'icon-opacity': 1 },
    });
    // Route 1 has a closed road as well, but that is announced in the traffic service alone.
    expect(told()).toEqual([]);
  });

  it('shows the stretch of a tapped event until something else is tapped', async () => {
    travelService.addTravelToCache(travelWith(route(0)));
    const { fixture, map, tap } = await open();
    const events = () => shown(map).filter((id) => id.startsWith('traffic-event-layer'));
    const tapEvent = (id: string) =>
      tap('traffic-events-route-0_Point', { id, routeIndex: 0, lineFeature: '{"type":"Feature"}' });
    await tapEvent('closure-0');
    await tapEvent('jam-0');
    // The stretch of closure-0 has gone with the tap on jam-0, and the border lies beneath its
    // line.
    expect(events()).toEqual(['traffic-event-layer-jam-0-border', 'traffic-event-layer-jam-0']);
    (fixture.nativeElement as HTMLElement).querySelector('button')!.click();
    await fixture.whenStable();
    expect(events()).toEqual([]);
  });

  it('leaves nothing of a route that a later version of the travel lacks, and draws nothing anew for its tolls', async () => {
    travelService.addTravelToCache(travelWith(route(0), route(1)));
    const { fixture, map, told } = await open();
    told();
    // The copies keep the same travel points and the same drawn parts by reference, so isSameOnMap
    // holds and the new version never reaches the drawing.
    travelService.changeTravel(5, (travel) => ({
      ...travel,
      alternateRoutes: travel.alternateRoutes.map((each) => ({ ...each, tollStations: { totalPrice: 9 } })),
    }));
    await fixture.whenStable();
    expect(told()).toEqual([]);

    // This travel is built anew, so it counts as changed although route 0 has equal values. Its
    // closed road has the same key as before, hence "ready" without another announcement.
    travelService.addTravelToCache(travelWith(route(0)));
    await fixture.whenStable();
    expect(told()).toEqual(['ready']);
    expect(map.layers.filter(({ id }) => id.includes('route-1'))).toEqual([]);
    expect(map.getSource('travel-routes')?.data).toMatchObject({ features: [{ properties: { routeIndex: 0 } }] });
  });

  it.each([
    ['without any route', []],
    ['with a route that has no line', [route(0, { routing: {}, trafficEvents: undefined })]],
  ])('is done with a travel %s, and shows its points', async (_, routes) => {
    travelService.addTravelToCache(travelWith(...routes));
    const { map, told } = await open();
    expect(told()).toEqual(['ready']);
    expect(map.getSource('travel-points')?.data).toMatchObject({ features: [{}, {}] });
    // With no line to frame, the single camera move fits the travel points: the south-west corner
    // first, then the north-east one.
    expect(map.moves.map(([, bounds]) => bounds)).toEqual([
      [
        [4.8, 43.3],
        [5.4, 45.7],
      ],
    ]);
  });

  it('tells of a failure each time, and draws the travel when it can be had: at the latest with the network', async () => {
    const { fixture, told } = await open();
    const reads = () => requests('/travel/5/alternates-light');
    // Nothing is cached here, so opening the page sends one request, which the test answers
    // itself.
    const [read, ...others] = reads();
    fail(read);
    expect([told(), others]).toEqual([['API_ERROR'], []]);
    // Raises the output of the inner map directly, as its own button for reloading plays no part
    // here.
    const readAgain = () =>
      fixture.debugElement.query(By.directive(MapboxMapComponent)).triggerEventHandler('reloadMapDataEvent');
    readAgain();
    fail(reads()[0]);
    expect(told()).toEqual(['LOADING_DATA', 'API_ERROR']);
    // Coming back online makes the component read again by itself, which accounts for the next
    // LOADING_DATA.
    phone.goOffline();
    phone.goOnline();
    reads()[0].flush(travelWith(route(0)));
    await fixture.whenStable();
    expect(told()).toEqual(['LOADING_DATA', 'ready', 'closed closure-0 at 5,44']);
  });

  it('keeps to the route of its drawing on a small map', async () => {
    travelService.addTravelToCache(travelWith(route(0), route(1)));
    const { fixture, map, told } = await open((page) => page.small.set(true));
    expect(told()).toEqual(['ready', 'closed closure-0 at 5,44']);
    // The first fit is the sole move: on a small map the camera does not fly to the closed road.
    expect(map.moves.map(([name]) => name)).toEqual(['fitBounds']);
    TestBed.inject(TravelService).setSelectedAlternateRouteSummary(5, 1);
    await fixture.whenStable();
    // A small map has event layers just for the route that was selected when it was drawn. Route 1
    // has none, so its closed road is not announced.
    expect(told()).toEqual([]);
    expect(shown(map).filter((id) => id.includes('-route-'))).toEqual(['traffic-events-route-0_Point']);
  });
});
