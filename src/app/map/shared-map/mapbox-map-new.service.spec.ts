/*
 * Runs the service against a fake renderer whose map keeps its layers, images, controls and camera
 * moves where the tests can read them. Each test gets a fresh service and map. The cases cover the
 * order in which options win, drawings that overtake each other while pictures load, the reuse of
 * drawn content, the stacking of layers and the fitting of the camera.
 */
import { TestBed } from '@angular/core/testing';
import type { FeatureCollection, Point } from 'geojson';

import { MAPBOX_TOKEN } from '@core/environment/environment.tokens';
import { environment } from '@env/environment';
import { type MapDataLayer, MapLayerType } from '@map/drawing/map-data-layer';
import { IconAnchor } from '@map/drawing/map-vocabulary';
import { FakeMapRenderer, type FakeRendererMap } from '@map/renderer/fake-map-renderer';
import { MapRendererService } from '@map/renderer/map-renderer.service';
import type { RendererMap } from '@map/renderer/renderer-map';

import { MapboxMapNewService } from './mapbox-map-new.service';

describe('MapboxMapNewService', () => {
  let service: MapboxMapNewService;
  let map: FakeRendererMap & RendererMap;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        environment.providers,
        { provide: MAPBOX_TOKEN, useValue: 'pk.a' },
        { provide: MapRendererService, useClass: FakeMapRenderer },
      ],
    });
    service = TestBed.inject(MapboxMapNewService);
    map = service.createMap({ container: 'map', zoom: 8, style: 'other' }) as FakeRendererMap & RendererMap;
  });

  const points = (...features: [longitude: number, latitude: number, properties?: object][]) =>
    ({
      type: 'FeatureCollection',
      features: features.map(([longitude, latitude, properties = {}]) => ({
        type: 'Feature',
        geometry: { type: 'Point', coordinates: [longitude, latitude] },
        properties,
      })),
    }) as FeatureCollection<Point>;
  const layerIds = () => map.layers.map(({ id }) => id);
  const dataOf = (id: string) => map.getSource(id)?.data as FeatureCollection<Point>;

  it("lays a page's options over its own, but never over the style and the token", () => {
    // The page's zoom of 8 replaces the default 5, the centre falls back to the default, and the
    // page's style 'other' is overruled.
    expect(map.options).toMatchObject({
      zoom: 8,
      center: [2.735595703125, 46.95776134668866],
      style: 'mapbox://styles/mapbox/streets-v11',
      accessToken: 'pk.a',
    });
    // The one control is the language control that createMap adds.
    expect(map.controls).toHaveLength(1);
  });

  it('leaves the destination marker on the last place, whichever picture comes first', async () => {
    // Holds back each picture until the test releases it, so the test decides in which order they
    // arrive.
    const pictures: ((picture: { data: never }) => void)[] = [];
    vi.spyOn(map, 'loadImage').mockImplementation(() => new Promise((resolve) => pictures.push(resolve)));

    const drawn = [
      service.addLayerWithDestinationMarker(map, { lat: 45, lng: 4 }, true),
      service.addLayerWithDestinationMarker(map, { lat: 46, lng: 5 }, true),
    ];
    // The picture of the second call arrives first. The first call then finishes last, and must
    // not put its older place back.
    pictures.reverse().forEach((loaded) => loaded({ data: 'picture' as never }));
    await Promise.all(drawn);
    expect(layerIds()).toEqual(['destination']);
    expect(dataOf('destination').features[0].geometry.coordinates).toEqual([5, 46]);

    // The mocked loadImage would never resolve now, so this call can only finish because the
    // picture is already on the map under its id and is not loaded again. The point moves all the
    // same.
    await service.addLayerWithPoint(map, { lat: 47, lng: 6 }, { id: 'destination', url: 'other.png' });
    expect(dataOf('destination').features[0].geometry.coordinates).toEqual([6, 47]);
  });

  it('draws content with its icons, also when one is missing, and keeps what is drawn', async () => {
    map.brokenImages.add('broken.png');
    const areas: MapDataLayer = {
      id: 'areas',
      visible: false,
      data: points([4, 45, { imageUrl: 'area.png' }], [5, 46, { image: 'fuel', imageUrl: 'broken.png' }]),
      layerOptions: { defaultIconAnchor: IconAnchor.Bottom },
    };

    await service.createContentLayers(map, [areas, { id: 'webcams', visible: true, data: points() }]);
    // The same data object again: the layer is skipped, so the new visible value has no effect and
    // the layer stays hidden.
    await service.createContentLayers(map, [{ ...areas, visible: true }]);

    // A feature without an image name gets its address as the name, and the broken picture is left
    // out without stopping the layer.
    expect([...map.images.keys()]).toEqual(['area.png']);
    expect(dataOf('areas').features[0].properties).toMatchObject({ image: 'area.png' });
    expect(map.getLayer('areas')).toMatchObject({
      layout: { visibility: 'none', 'icon-anchor': ['coalesce', ['get', 'icon-anchor'], 'bottom'] },
    });
    // Sorted because the layers are drawn side by side, and their order is not part of the rule
    // tested here.
    expect(layerIds().sort()).toEqual(['areas', 'webcams']);

    // Another data object, even an empty one, causes a new drawing, and this one does take over
    // the visible value.
    await service.createContentLayers(map, [{ ...areas, visible: true, data: points() }]);
    expect(dataOf('areas').features).toEqual([]);
    expect(map.getLayer('areas')).toMatchObject({ layout: { visibility: 'visible' } });

    const line = { featureType: MapLayerType.Line };
    await expect(
      service.createContentLayers(map, [{ id: 'line', visible: true, layerOptions: { featureTypeAndStyle: line } }]),
    ).rejects.toThrow('feature type not implemented');
  });

  it.each([
    [true, ['interpolate', ['exponential', 1.1], ['zoom'], 5, ['/', ['coalesce', ['get', 'size'], 0.3], 2.5], 10]],
    [false, ['coalesce', ['get', 'size'], 0.3]],
  ])('lets icons grow with the zoom: %s', (isVariable, size) => {
    const { layout } = service.getDefaultPointStyle(0.3, undefined, isVariable);

    // Compares only as many items as are expected, so what follows zoom 10 in the expression is
    // left open.
    expect((layout?.['icon-size'] as unknown[]).slice(0, size.length)).toEqual(size);
  });

  it('draws the line of a traffic event over its border and under the names of the roads', () => {
    // Nested values are JSON texts here, the form in which the renderer's feature queries hand
    // them out.
    const event = { properties: { Id: 7, lineFeature: JSON.stringify(points()), 'line-dasharray': '[2,1]' } };
    map.addLayer({ id: 'road-label', type: 'background' });

    service.createTrafficEventLineString(map, event, true);
    service.createTrafficEventBorderLineString(map, event, false);

    // The border is added second and yet lies below the line.
    expect(layerIds()).toEqual(['traffic-event-layer-7-border', 'traffic-event-layer-7', 'road-label']);
    expect(map.getLayer('traffic-event-layer-7')).toMatchObject({ paint: { 'line-dasharray': [2, 1] } });
    expect(map.getLayer('traffic-event-layer-7-border')).toMatchObject({
      paint: { 'line-width': 6.8, 'line-offset': 0, 'line-dasharray': [1.1764705882352942, 0.5882352941176471] },
    });
    expect(service.createTrafficEventLineString(map, { properties: { Id: 8 } }, true)).toBeUndefined();
  });

  it('fits the camera to the points that there are', () => {
    service.fitBoundsToFeatureCollection(map, points(), { padding: 60 });
    // The corners combine different points: the longitudes run from -1 to 4 and the latitudes from
    // 45 to 48, though no point lies at [4, 48]. The empty collection before it has left no move.
    service.fitBoundsToFeatureCollection(map, points([4, 47], [-1, 45], [2, 48]), { padding: 60 });

    expect(map.moves).toEqual([
      [
        'fitBounds',
        [
          [-1, 45],
          [4, 48],
        ],
        { padding: 60 },
      ],
    ]);
  });
});
