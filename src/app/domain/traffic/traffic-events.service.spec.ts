/*
 * Checks the way of traffic events to the map and to the guidance: an answer from the network
 * becomes point features by layer, event types become colours and flags, events become markers,
 * and their points become distances. Only the first test answers a request, through
 * HttpTestingController; the others call methods and plain functions that need no answer. Each
 * test that uses the service sets up TestBed for itself, so no marker carries over from one to the
 * next.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';

import { environment } from '@env/environment';

import { PlacemarkLayer } from './placemark-layer';
import type { TrafficEvent } from './traffic';
import {
  getEventLineColor,
  isClosedRoad,
  isTrafficEventForNavigation,
  sortEventsByCategory,
} from './traffic-event-category';
import { TrafficEventsService, type TrafficMapData } from './traffic-events.service';

/**
 * GeoJSON order, longitude before latitude, whereas LatLng objects name their two parts.
 */
const line = [
  [4.8, 45.7],
  [4.9, 45.8],
];

describe('traffic events', () => {
  it('makes points of all events, with their records, and of webcams when they are asked for', () => {
    TestBed.configureTestingModule({
      providers: [...environment.providers, provideHttpClient(), provideHttpClientTesting()],
    });
    const http = TestBed.inject(HttpTestingController);
    const told: TrafficMapData[] = [];
    TestBed.inject(TrafficEventsService)
      .fetchAllTrafficEvents(true)
      .subscribe((data) => told.push(data));
    // The id is unknown so that a test can pass text or 0 as well as a usable number.
    const feature = (id: unknown, geometry: object) => ({
      type: 'Feature',
      id,
      geometry,
      properties: { Id: 'e', imageUrl: 'pin.png' },
    });
    // The path begins with south and west, and two layers are asked for because webcams are
    // wanted. The answer leaves the webcams out on purpose, to reach the fallback to
    // NO_PLACEMARKS.
    http
      .expectOne(
        ({ url, params }) => url.includes('/placemark/35.407938/-11.42587/') && params.getAll('layers')!.length === 2,
      )
      .flush({
        trafficEvents: {
          featureCollection: {
            features: [
              feature('abc', { type: 'LineString', coordinates: line }),
              feature(12, { type: 'Point', coordinates: line[1] }),
              feature(13, { type: 'Polygon', coordinates: [line] }),
              feature(0, { type: 'Point', coordinates: line[0] }),
            ],
          },
          viewModel: [
            { id: '1', type: 'Travaux', geometry: { polyline: '_' } },
            { id: '2', type: 'Accident' },
            { id: '3' },
          ],
        },
      });

    const { featureCollection, viewModels } = told[0].dataByType.get(PlacemarkLayer.TrafficEvents)!;
    // The webcams keep their entry, after the events, even though the answer brought none.
    expect([...told[0].dataByType.keys()]).toEqual(['TrafficEvents', 'Webcams']);
    expect(viewModels).toHaveLength(3);
    // Four features give three points, since the polygon is dropped. An id that is no positive
    // number gives way to the place in the answer, counted from 1 before anything is dropped:
    // "abc" becomes 1 and 0 becomes 4, while 12 stays. A line shrinks to its first position but
    // keeps all of them in its properties.
    expect(featureCollection.features).toMatchObject([
      {
        id: 1,
        geometry: { type: 'Point', coordinates: line[0] },
        properties: {
          Id: 'e',
          type: 'Travaux',
          image: 'pin.png',
          layerDataType: 'TrafficEvents',
          geometry: { points: line },
          'line-color': '#ff9e00',
          'line-dasharray': [2, 2],
          lineFeature: { geometry: { type: 'LineString' }, properties: { 'line-color': '#ff9e00' } },
        },
      },
      { id: 12, geometry: { type: 'Point', coordinates: line[1] } },
      { id: 4 },
    ]);
  });

  // The colour does not depend on upper or lower case, but the test for a closed road does:
  // "routefermee" is black and yet not closed. An event without a type gets the same colour as an
  // accident.
  it.each([
    ['RouteFermee', true, false, '#000000'],
    ['routefermee', false, false, '#000000'],
    ['Accident', false, true, '#ff5555'],
    ['meteo', false, false, '#39a2ff'],
    [undefined, false, false, '#ff5555'],
  ])('knows what %s means', (type, isClosed, isAnnounced, colour) => {
    expect([isClosedRoad(type), isTrafficEventForNavigation(type), getEventLineColor(type)]).toEqual([
      isClosed,
      isAnnounced,
      colour,
    ]);
  });

  it('marks each event at its start, and finds it by its marker for as long as guidance lasts', () => {
    TestBed.configureTestingModule({ providers: [...environment.providers, provideHttpClient()] });
    const service = TestBed.inject(TrafficEventsService);
    // One event with a line, one with a single point and one without geometry, which gets no
    // marker.
    const events = [{ polyline: '_p~iF~ps|U_ulLnnqC' }, { point: '_p~iF~ps|U' }, undefined].map(
      (geometry, i) => ({ id: `${i}`, logoUrl: 'pin.png', geometry }) as TrafficEvent,
    );
    // The first event is marked twice and gets a new id each time, so three ids lead to the events
    // 0, 1 and 0. A second call must not remove the markers of the first.
    const markers = [...service.getTrafficEventMarkers(events), ...service.getTrafficEventMarkers(events.slice(0, 1))];
    expect(markers.map(({ markerId }) => service.trafficEvents.get(markerId)?.id)).toEqual(['0', '1', '0']);
    expect(markers[0]).toMatchObject({ coordinates: { lat: 38.5, lng: -120.2 }, imageUrl: 'pin.png' });
    service.stopListeningToMarkerStateChange();
    expect(service.trafficEvents.size).toBe(0);
  });

  it('sorts events by category', () => {
    const events = ['bouchon', 'travaux', 'accident', 'routefermee'].map((type) => ({ type }));
    expect(sortEventsByCategory(events).map(({ type }) => type)).toEqual([
      'travaux',
      'accident',
      'bouchon',
      'routefermee',
    ]);
    // The second argument names the categories to keep, so an empty list leaves no event.
    expect(sortEventsByCategory(events, [])).toEqual([]);
  });

  it.each([
    [line, 0],
    [line[0], 0],
    [[0, 45.7], null],
    [undefined, null],
  ])('measures to the first of the points %j', (points, distance) => {
    TestBed.configureTestingModule({ providers: [...environment.providers, provideHttpClient()] });
    const service = TestBed.inject(TrafficEventsService);
    // The position equals the first point of the line, hence 0. A list of positions and a single
    // position must give the same result, as the first two rows show.
    expect(service.distanceFromPosition({ lat: 45.7, lng: 4.8 }, { geometry: { points } })).toBe(distance);
    expect(service.distanceFromPosition(null, { geometry: { points } })).toBeNull();
  });
});
