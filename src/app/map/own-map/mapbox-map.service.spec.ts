/*
 * Runs `MapboxMapService` against a fake renderer whose state can be read. Before each test the
 * service makes one map, and the fake gives the renderer's side of that same map. The tests act
 * through the service, then look at the library's layers or at the renderer's layers and images.
 * Renderer layers are listed from bottom to top, so the order in an expected list also checks what
 * covers what.
 */
import { TestBed } from '@angular/core/testing';

import { environment } from '@env/environment';
import { MapFeatureType } from '@map/library/map-feature-type';
import type { MkMap } from '@map/library/mk-map';
import { MkPlacemarkPoint } from '@map/library/mk-placemark-point';
import { FakeMapRenderer, type FakeRendererMap } from '@map/renderer/fake-map-renderer';
import { MapRendererService } from '@map/renderer/map-renderer.service';

import { GeoJsonHelpers } from '@map/drawing/geo-json-helpers';
import { MapboxMapService } from './mapbox-map.service';

const { Point, LineString, Polygon } = MapFeatureType;

describe('MapboxMapService', () => {
  let service: MapboxMapService;
  let map: MkMap;
  let rendererMap: FakeRendererMap;

  beforeEach(() => {
    vi.spyOn(console, 'log').mockReturnValue();
    vi.spyOn(console, 'warn').mockReturnValue();
    vi.spyOn(console, 'error').mockReturnValue();
    TestBed.configureTestingModule({
      providers: [environment.providers, { provide: MapRendererService, useClass: FakeMapRenderer }],
    });
    service = TestBed.inject(MapboxMapService);
    map = service.createMap({ container: '' });
    // The fake lists its maps in the order they were made, so this has to follow `createMap`; the
    // first entry is the one behind `map`.
    [rendererMap] = (TestBed.inject(MapRendererService) as unknown as FakeMapRenderer).maps;
  });

  // Each row holds the options given and the part of the result that matters. In the third, an
  // icon size of 0.4 grows to 1.5 × 0.4 = 0.6 on selection, compared loosely because of
  // floating-point rounding. In the fourth, the caller's own selected size of 2 is kept and 0.25
  // is the default size.
  it.each([
    [{}, { pointAutoFocus: true, setSelectedFeatureProperty: true }],
    [
      { setSelectedFeatureProperty: false, maxzoom: 9 },
      { setSelectedFeatureProperty: true, maxzoom: 9 },
    ],
    [
      { animatePoints: true, iconSize: 0.4, pointAutoFocus: false },
      { pointAutoFocus: true, defaultPointIconSize: 0.4, selectedPointIconSize: expect.closeTo(0.6) },
    ],
    [
      { animatePoints: true, selectedPointIconSize: 2 },
      { defaultPointIconSize: 0.25, selectedPointIconSize: 2 },
    ],
  ])('makes a layer with %j', (options, expected) => {
    const layer = service.createLayer(map, 'areas', { ...options, featureTypesAndStyles: [{ featureType: Point }] });
    expect(layer.options).toMatchObject(expected);
  });

  it('draws each kind of shapes in its own style or the usual one', () => {
    const layer = service.createLayer(map, 'all', {
      useVariableIconSize: true,
      featureTypesAndStyles: [
        { featureType: Point },
        { featureType: LineString },
        { featureType: Polygon, featureStyle: { paint: { 'fill-color': 'red' } } },
      ],
    });
    layer.loadGeoJson(GeoJsonHelpers.getFeatureCollection([]));
    // The point's size runs from 0.1 at zoom 5 to the full 0.25 at zoom 10. The line had no style
    // and falls back to green, while the polygon keeps the red it was given.
    expect(rendererMap.layers).toMatchObject([
      {
        layout: {
          'icon-image': ['coalesce', ['get', 'image'], 'custom-marker-icon'],
          'icon-size': ['interpolate', ['exponential', 1.1], ['zoom'], 5, 0.1, 10, 0.25],
          'icon-anchor': ['coalesce', ['get', 'icon-anchor'], 'center'],
        },
      },
      { paint: { 'line-color': ['coalesce', ['get', 'line-color'], '#00FF00'] } },
      { paint: { 'fill-color': 'red' } },
    ]);
  });

  it.each(['Origin', 'Destination'] as const)(
    'shows one %s, the last one asked for, even without its image',
    async (marker) => {
      // Affects the destination alone: its marker must still be drawn, though its image never
      // reaches the map.
      rendererMap.brokenImages.add('assets/images/map/destination.png');
      const add = (lat: number) => service[`addLayerWith${marker}Marker`](map, { lat, lng: 2 });
      // The first two requests overlap, so the one for 46 is overtaken before it draws. The later
      // one for 48 has to replace a marker that is already there.
      await Promise.all([add(46), add(47)]);
      await add(48);
      const id = marker.toLowerCase();
      expect(map.getLayer(id)?.getPlacemarks()).toMatchObject([{ coordinates: [2, 48], properties: { image: id } }]);
      expect(rendererMap.layers).toHaveLength(1);
      expect(rendererMap.hasImage(id)).toBe(marker === 'Origin');
    },
  );

  it('leaves a marker on the last place, whichever picture comes first', async () => {
    // Collects the resolvers, which lets the test decide in which order the pictures arrive.
    const pictures: ((picture: { data: never }) => void)[] = [];
    vi.spyOn(rendererMap, 'loadImage').mockImplementation(() => new Promise((resolve) => pictures.push(resolve)));
    const drawn = [46, 47].map((lat) => service.addLayerWithDestinationMarker(map, { lat, lng: 2 }));
    // Answers the latest request first, so the picture for the outdated place comes last and could
    // overwrite the right one.
    for (const loaded of pictures.reverse()) {
      loaded({ data: 'picture' as never });
      // A timer runs after the pending promise callbacks, so the work that follows one picture is
      // over before the next arrives.
      await new Promise((resolve) => setTimeout(resolve));
    }
    await Promise.all(drawn);
    expect(map.getLayer('destination')?.getPlacemarks()).toMatchObject([{ coordinates: [2, 47] }]);
  });

  it('loads the first image of each name that the map lacks', async () => {
    rendererMap.addImage('old', '');
    const images = [
      ['pin', '/1.png'],
      ['pin', '/2.png'],
      ['old', '/3.png'],
    ].map(([id, url]) => ({ id, url }));
    await service.loadAndAddImages(map, images);
    // The fake uses a picture's address as its data, which shows that `/1.png` was taken and that
    // `old` was left untouched.
    expect([...rendererMap.images]).toEqual([
      ['old', ''],
      ['pin', '/1.png'],
    ]);
  });

  it('draws the line of a traffic event over its border, both beneath the names of roads', () => {
    rendererMap.addSource('base', { type: 'vector' });
    rendererMap.addLayer({ id: 'road-label', type: 'line', source: 'base' });
    // The line and its dashes are JSON text inside the properties, and the expected layers show
    // them parsed.
    const event = new MkPlacemarkPoint('e1', [2, 48], {
      lineFeature: JSON.stringify({
        type: 'Feature',
        properties: {},
        geometry: { type: 'LineString', coordinates: [] },
      }),
      'line-dasharray': '[1.7,3.4]',
    });
    // The second round with the same event must add nothing, as the fake throws on a layer name in
    // use. The placemark without a line must give no layer at all.
    for (const drawn of [event, event, new MkPlacemarkPoint('without-line', [2, 48])]) {
      service.createTrafficEventLineString(map, drawn, false);
      service.createTrafficEventBorderLineString(map, drawn, false);
    }
    // Dash lengths count in line widths, so the wider border needs smaller numbers to match: 1.7 ×
    // 4 = 6.8 for the line and 1 × 6.8 = 6.8 for the border.
    expect(rendererMap.layers).toMatchObject([
      { id: 'traffic-event-layer-e1-border', paint: { 'line-width': 6.8, 'line-dasharray': [1, 2] } },
      { id: 'traffic-event-layer-e1', paint: { 'line-width': 4, 'line-dasharray': [1.7, 3.4] } },
      { id: 'road-label' },
    ]);
    service.setLayerVisibility(map, 'traffic-event-layer-e1', false);
    // Hiding a layer that the map lacks must pass without an error.
    service.setLayerVisibility(map, 'unknown', false);
    expect(rendererMap.getLayer('traffic-event-layer-e1')).toMatchObject({ layout: { visibility: 'none' } });
  });
});
