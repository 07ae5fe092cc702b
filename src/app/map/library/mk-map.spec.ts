/*
 * Exercises the map library through its plugin, with a fake renderer in place of a real map. Each
 * test gets a new renderer and a map made by the plugin, then acts on the library's map or emits
 * renderer events. The outcome is read from what the fake recorded: sources, layers, moves and
 * images. The plugin and its logger are static and outlive a test, so the setup starts them again
 * and the teardown removes the map.
 */
import type { FeatureCollection } from 'geojson';

import { FakeMapRenderer, type FakeRendererMap } from '@map/renderer/fake-map-renderer';

import { MapFeatureType } from './map-feature-type';
import { MkLoggerLevel } from './mk-logger-level';
import type { MapClickedEvent, MkMap } from './mk-map';
import { MkMapboxPlugin } from './mk-mapbox-plugin';

const { Point, LineString } = MapFeatureType;

/**
 * Shared by the tests, so those that select a point load a clone: selecting writes into the
 * properties of the feature itself.
 */
const places: FeatureCollection = {
  type: 'FeatureCollection',
  features: [{ type: 'Feature', geometry: { type: 'Point', coordinates: [2, 48] }, properties: { id: 'a' } }],
};

describe('MkMap', () => {
  const logger = { log: vi.fn(), warn: vi.fn(), error: vi.fn() };
  let renderer: FakeMapRenderer;
  let map: MkMap;
  let rendererMap: FakeRendererMap;

  beforeEach(() => {
    renderer = new FakeMapRenderer();
    vi.clearAllMocks();
    // Has to come before createMap(), which takes the renderer and the token from the plugin's
    // static fields. Without a loggerLevel this also puts the shared logger back to Verbose after
    // the tests that change it.
    MkMapboxPlugin.init({ renderer, accessToken: 'secret', logger });
    map = MkMapboxPlugin.createMap({ container: 'map', center: [2, 46], zoom: 0 });
    [rendererMap] = renderer.maps;
  });

  // Removal takes the map out of the plugin's static list, which would otherwise grow from test to
  // test.
  afterEach(() => rendererMap.remove());

  it('is made with the token, which is never logged, and forgotten when it is removed', () => {
    expect(rendererMap.options).toMatchObject({ accessToken: 'secret', style: 'mapbox://styles/mapbox/streets-v11' });
    expect(JSON.stringify(logger.log.mock.calls)).not.toContain('secret');
    expect(MkMapboxPlugin.maps).toEqual([map]);
    rendererMap.remove();
    expect(MkMapboxPlugin.maps).toEqual([]);
  });

  it.each([
    [MkLoggerLevel.Verbose, [1, 1, 1]],
    [MkLoggerLevel.Warnings, [0, 1, 1]],
    [MkLoggerLevel.Errors, [0, 0, 1]],
  ])('logs at level %s', (loggerLevel, counts) => {
    MkMapboxPlugin.init({ renderer, accessToken: 'secret', logger, loggerLevel });
    // Starting the plugin logs a line of its own at the Verbose level, which would spoil the
    // counts.
    vi.clearAllMocks();
    MkMapboxPlugin.logger.log('');
    MkMapboxPlugin.logger.warn('');
    MkMapboxPlugin.logger.error('');
    expect([logger.log, logger.warn, logger.error].map(({ mock }) => mock.calls.length)).toEqual(counts);
  });

  describe('layers', () => {
    it('gives the first layer of a name again', () => {
      const layer = map.createLayer('places', [Point]);
      // The types and options of the second call are ignored, so the layer keeps drawing points
      // only.
      expect(map.createLayer('places', [LineString], { minzoom: 3 })).toBe(layer);
      expect(layer.featureTypes).toEqual([Point]);
    });

    it('stand beneath a layer of the library, of the style, or on top when that is not there', () => {
      rendererMap.addSource('base', { type: 'vector' });
      rendererMap.addLayer({ id: 'road-label', type: 'line', source: 'base' });
      // Gets no data and so has no renderer layer that another could be put beneath.
      map.createLayer('unbuilt', [Point]);
      const create = (id: string, beforeId?: string) => map.createLayer(id, [Point], {}, beforeId).loadGeoJson(places);
      create('areas');
      create('under-areas', 'areas');
      create('under-names', 'road-label');
      create('top', 'unbuilt');
      create('top-too', 'unknown');
      // Listed from bottom to top. Each layer given a place that exists lands directly before it,
      // while "top" and "top-too" name nothing that is drawn and are added at the end.
      expect(rendererMap.layers.map(({ id }) => id)).toEqual([
        'under-names_Point',
        'road-label',
        'under-areas_Point',
        'areas_Point',
        'top_Point',
        'top-too_Point',
      ]);
    });

    it('take their source along unless another draws from it', () => {
      const owner = map.createLayer('owner', [Point]);
      owner.loadGeoJson(places);
      const guest = map.createLayer('guest', [Point]);
      guest.setSourceId(owner.sourceId);
      // Setting the same source a second time must not cost the guest its source.
      guest.setSourceId(owner.sourceId);
      map.createLayer('empty', [Point]);
      // Neither a layer without data nor an unknown id may make removal fail.
      map.removeLayer('empty');
      map.removeLayer('unknown');
      map.removeLayer('owner');
      // The guest still draws from the source, so it outlives its owner and goes with the last
      // layer that uses it.
      expect(rendererMap.sources.has(owner.sourceId)).toBe(true);
      map.removeLayer('guest');
      expect([...rendererMap.sources.keys(), ...rendererMap.layers]).toEqual([]);
    });

    it('unselect their placemarks when zoomed, if asked to', () => {
      const select = (id: string, unselectPlacemarksOnZoomChange: boolean) => {
        const layer = map.createLayer(id, [Point], {
          setSelectedFeatureProperty: true,
          unselectPlacemarksOnZoomChange,
        });
        layer.loadGeoJson(structuredClone(places));
        layer.setSelectedPlacemark('a');
        // Reads the property at the time of the call, so that it shows the state after the zoom.
        return () => layer.getPlacemark('a')?.properties['selected'] as boolean;
      };
      const [first, second] = [select('first', true), select('second', false)];
      rendererMap.emit('zoomend');
      expect([first(), second()]).toEqual([false, true]);
    });

    it('stay undrawn on a map that was removed while their data loaded', () => {
      rendererMap.remove();
      // createLayer() still returns a layer here, but one that is already destroyed, so its data
      // must not reach the renderer.
      map.createLayer('late', [Point]).loadGeoJson(places);
      expect(rendererMap.sources.size).toBe(0);
    });
  });

  // Columns: expected layer id, renderer layer that was hit, geometry type, expected placemark id,
  // and whether point "a" is still selected. The first id contains a hyphen and an underscore, so
  // a layer cannot be found by cutting the renderer's id at the first underscore. The last row
  // hits a layer of the style, which belongs to no layer of the library.
  it.each([
    ['areas-1_x', 'areas-1_x_Point', 'Point', 'a', true],
    ['route_1', 'route_1_LineString', 'LineString', 'a', false],
    ['route_1', 'route_1_LineString', 'MultiLineString', undefined, false],
    [undefined, 'road-label', 'Point', undefined, false],
  ])('reports a click on %s and selects points alone', (layerId, rendererLayerId, type, id, selected) => {
    const points = map.createLayer('areas-1_x', [Point], { setSelectedFeatureProperty: true });
    points.loadGeoJson(structuredClone(places));
    // Selected before the click, so the rows that expect false prove that a click elsewhere clears
    // it.
    points.setSelectedPlacemark('a');
    map.createLayer('route_1', [LineString]).loadGeoJson({ type: 'FeatureCollection', features: [] });
    const clicks: MapClickedEvent[] = [];
    map.mapClicked().subscribe((click) => clicks.push(click));

    rendererMap.rendered = [
      { layer: { id: rendererLayerId }, geometry: { type, coordinates: [] }, properties: { id: 'a' } },
    ];
    rendererMap.emit('click', { point: {}, lngLat: { lng: 2, lat: 48 } });

    expect(clicks).toMatchObject([{ point: { lat: 48, lng: 2 } }]);
    expect([clicks[0].selectedLayer?.id, clicks[0].selectedPlacemark?.id]).toEqual([layerId, id]);
    expect(points.getPlacemark('a')?.properties['selected']).toBe(selected);
  });

  const [southWest, northEast] = [
    { lng: 1, lat: 45 },
    { lng: 3, lat: 49 },
  ];

  // No options means no animation, while an empty object is enough to animate. In the third row
  // the zoom of 0 survives and the undefined speed is dropped; in the last the zoom of 5 is left
  // out, because the bounds decide it.
  it.each([
    [southWest, undefined, ['flyTo', { center: [1, 45], animate: false }]],
    [southWest, {}, ['flyTo', { center: [1, 45], animate: true }]],
    [
      southWest,
      { zoom: 0, speed: undefined, padding: 8 },
      ['flyTo', { center: [1, 45], zoom: 0, padding: 8, animate: true }],
    ],
    [
      { southWest, northEast },
      { zoom: 5, padding: 8 },
      [
        'fitBounds',
        [
          [1, 45],
          [3, 49],
        ],
        { padding: 8, animate: true },
      ],
    ],
  ])('centres on %j with %j', (target, options, move) => {
    map.setCenter(target, options);
    expect(rendererMap.moves).toEqual([move]);
  });

  it('goes back to where it began; a zoom of 0 changes none', () => {
    map.resetViewport();
    expect(rendererMap.moves).toEqual([['jumpTo', { center: [2, 46] }]]);
  });

  it('tells when its centre enters and leaves a zone', async () => {
    const events: string[] = [];
    const moveTo = (lat: number) => {
      rendererMap.center = { lng: 2, lat };
      rendererMap.emit('moveend');
    };
    map
      .addZoneAlert({ id: 'home', center: [2, 46], radius: 120 })
      .subscribe(({ type, units }) => events.push(`${type} ${units}`));
    // The first check runs in a timeout, so the event for starting inside the zone arrives a
    // little later.
    await vi.waitFor(() => expect(events).toEqual(['entered kilometers']));
    // A degree of latitude is about 111 km and the radius is 120 km. Latitude 47 is still inside
    // and silent, 48 is about 222 km away and exits, 49 is silent again, and 46 enters.
    [47, 48, 49, 46].forEach(moveTo);
    expect(events.slice(1)).toEqual(['exited kilometers', 'entered kilometers']);
    map.removeZoneAlert('home');
    moveTo(49);
    expect(events).toHaveLength(3);
  });

  it('adds an image once, however many ask for it at the same time', async () => {
    await Promise.all([map.loadAndAddImage('pin', '/pin.png'), map.loadAndAddImage('pin', '/pin.png')]);
    rendererMap.brokenImages.add('/gone.png');
    // A failed load reaches the caller as a rejection and leaves no image behind.
    await expect(map.loadAndAddImage('gone', '/gone.png')).rejects.toThrow();
    expect([...rendererMap.images.keys()]).toEqual(['pin']);
  });
});
