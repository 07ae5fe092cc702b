/*
 * Checks a MapLayer made by MkMap against a fake renderer: the tests call the layer, then compare
 * its placemarks and events with the layers, sources and updates that the fake map holds. Every
 * call of create makes a new map, but the renderer and its list of markers are shared by all
 * tests. Mouse events are emitted under the name of a renderer layer, such as places_Point,
 * because the layer listens by that name.
 */
import type { Feature, FeatureCollection, Geometry } from 'geojson';

import { FakeMapRenderer } from '@map/renderer/fake-map-renderer';

import { MapFeatureType } from './map-feature-type';
import type { MapLayer } from './map-layer';
import type { MapLayerOptions } from './map-layer-options';
import { MkMap } from './mk-map';
import { MkPlacemarkPoint } from './mk-placemark-point';

const { Point, LineString } = MapFeatureType;

const feature = (geometry: Geometry, properties: object | null): Feature => ({
  type: 'Feature',
  geometry,
  properties: properties as Feature['properties'],
});
const point = (properties: object | null = null): Feature =>
  feature({ type: 'Point', coordinates: [2, 48] }, properties);
const line = (properties: object | null = null): Feature =>
  feature(
    {
      type: 'LineString',
      coordinates: [
        [2, 48],
        [3, 49],
      ],
    },
    properties,
  );
const collection = (...features: Feature[]): FeatureCollection => ({ type: 'FeatureCollection', features });
const places = (...ids: string[]): FeatureCollection => collection(...ids.map((id) => point({ id })));

describe('MapLayer', () => {
  const renderer = new FakeMapRenderer();

  function create(
    featureTypes = [Point],
    options: MapLayerOptions = {},
  ): { layer: MapLayer; map: FakeMapRenderer['maps'][0] } {
    const map = renderer.createMap({ container: '' });
    return { layer: new MkMap('', map, { container: '' }, renderer).createLayer('places', featureTypes, options), map };
  }

  const propertiesOf = (layer: MapLayer): object[] => layer.getPlacemarks().map(({ properties }) => properties);

  // Each row holds the kinds of shapes, the options given and the options expected. A layer
  // without points loses everything that concerns selected points, and a selected size turns
  // setSelectedFeatureProperty on even where false was given.
  it.each([
    [
      [LineString],
      { selectedPointIconSize: 0.4, pointAutoFocus: true },
      { selectedPointIconSize: null, setSelectedFeatureProperty: false, pointAutoFocus: false },
    ],
    [
      [Point],
      { selectedPointIconSize: 0.4, setSelectedFeatureProperty: false },
      { selectedPointIconSize: 0.4, setSelectedFeatureProperty: true },
    ],
  ])('fits the options of a layer of %s', (featureTypes, options, fitted) => {
    expect(create(featureTypes, options).layer.options).toEqual(fitted);
  });

  it('draws each kind of shapes in a layer of its own and names points that have no identifier', () => {
    const { layer, map } = create([Point, LineString], { minzoom: 7 });
    // The style has to come before the features, since loading is what builds the renderer layers
    // from it.
    layer.setFeatureStyle(LineString, { paint: { 'line-color': 'red' } });
    layer.loadGeoJson(collection(point(), line(), point({ id: 'a' }), point({})));

    // The counter grows only for points without an identifier: the first point becomes 1, the line
    // gets none, "a" keeps its own, and the last point becomes 2.
    expect(layer.getPlacemarks().map(({ id }) => id)).toEqual(['pt_auto_id_1', undefined, 'a', 'pt_auto_id_2']);
    expect(layer.getPlacemarks(LineString)).toHaveLength(1);
    expect(map.layers).toMatchObject([
      {
        id: 'places_Point',
        type: 'symbol',
        minzoom: 7,
        filter: ['==', '$type', 'Point'],
        layout: { 'icon-allow-overlap': true },
      },
      { id: 'places_LineString', type: 'line', minzoom: 7, paint: { 'line-color': 'red' } },
    ]);
  });

  it('takes identifiers from another property when told so', () => {
    const { layer } = create();
    // The value of guid is copied into id, so lookups by id work whatever the property was called.
    layer.loadGeoJson(collection(point({ guid: 'g1' })), { idField: 'guid' });
    expect(layer.getPlacemark('g1')?.properties).toEqual({ guid: 'g1', id: 'g1' });
  });

  it('shows again, without filters and in its new style, when it is loaded anew', () => {
    const { layer, map } = create();
    layer.loadGeoJson(places('a'));
    layer.setVisibility(false);
    layer.setFilter([['==', 'kind', 'a']]);
    expect(map.layers).toMatchObject([
      { layout: { visibility: 'none' }, filter: ['all', ['==', '$type', 'Point'], ['==', 'kind', 'a']] },
    ]);
    layer.setFeatureStyle(Point, { layout: { 'icon-image': 'pin' } });
    // Loading takes the renderer layers off and builds new ones, which drops the filter and the
    // hidden state and brings in the new style.
    layer.loadGeoJson(places('b'));

    expect(layer.visible).toBe(true);
    expect(map.layers).toMatchObject([{ filter: ['==', '$type', 'Point'], layout: { 'icon-image': 'pin' } }]);
    // toMatchObject ignores additional keys, so the missing visibility needs a check of its own.
    expect(map.layers[0]).not.toHaveProperty('layout.visibility');
    expect(map.sources.get('source_places')?.data).toMatchObject({ features: [{ properties: { id: 'b' } }] });
  });

  describe('selection', () => {
    const options = { selectedPointIconSize: 0.4, defaultPointIconSize: 0.25, pointAutoFocus: true };

    it('enlarges the point and keeps it above all others, until it is unselected', () => {
      const { layer } = create([Point], options);
      layer.loadGeoJson(collection(point({ id: 'a', 'z-index': 0 }), point({ id: 'b' })));
      layer.setSelectedPlacemark('a');
      // Selecting the same point again must change nothing: its z-index stays at 1 instead of
      // rising to 2.
      layer.setSelectedPlacemark('a');
      expect(propertiesOf(layer)).toEqual([{ id: 'a', selected: true, 'z-index': 1, 'icon-size': 0.4 }, { id: 'b' }]);
      layer.unselectPlacemarks();
      layer.setSelectedPlacemark('b');
      // The unselected point loses its size but keeps its z-index of 1, so the next selection
      // needs 2 to lie above it.
      expect(propertiesOf(layer)).toEqual([
        { id: 'a', selected: false, 'z-index': 1 },
        { id: 'b', selected: true, 'z-index': 2, 'icon-size': 0.4 },
      ]);
    });

    // The last value of a row lists the identifiers sent as single changes; undefined means that
    // the source is written as a whole. Two points named "b" give one identifier for two features,
    // which rules out single changes.
    it.each([
      ['only the changed features where each has its own identifier', places('a', 'b', 'c'), ['b']],
      ['all of them otherwise', collection(point({ id: 'b' }), point({ id: 'b' })), undefined],
    ])('sends the renderer %s', (_, data, sent) => {
      const { layer, map } = create([Point], options);
      layer.loadGeoJson(data);
      const source = map.sources.get('source_places')!;
      const whole = source.data;
      // Nothing is selected yet, so this must send nothing: the expected list holds "b" once, from
      // the selection that follows.
      layer.unselectPlacemarks();
      layer.setSelectedPlacemark('b');
      expect(source.updates.flatMap(({ add = [] }) => add.map(({ properties }) => properties?.['id']))).toEqual(
        sent ?? [],
      );
      // The same data object as before shows that the source was not written as a whole.
      expect(source.data === whole).toBe(!!sent);
    });

    // MapLibre takes zoom only as the input of an outermost interpolate or step, so the choice
    // between own and general size goes into each stop. The row without zoom expects one choice
    // around the whole, with the default size of 0.25 as its fallback.
    it.each([
      [
        ['interpolate', ['exponential', 1.1], ['zoom'], 5, 0.1, 10, 0.25],
        ['interpolate', ['exponential', 1.1], ['zoom'], 5, ownOr(0.1), 10, ownOr(0.25)],
      ],
      [['get', 'size'], ownOr(['to-number', 0.25])],
    ])('lets the own size of a point win over %j', (size, drawn) => {
      const { layer, map } = create([Point], options);
      layer.setFeatureStyle(Point, { layout: { 'icon-size': size } });
      layer.loadGeoJson(places('a'));
      expect(map.layers).toMatchObject([{ layout: { 'icon-size': drawn } }]);
    });

    // The expression expected for a size: the point's own icon-size as a number if it has one,
    // else the given size.
    function ownOr(size: unknown): unknown {
      return ['case', ['has', 'icon-size'], ['to-number', ['get', 'icon-size']], size];
    }
  });

  it('adds, changes and removes single placemarks', () => {
    const { layer, map } = create();
    const events: unknown[] = [];
    // Nothing is loaded at this point: subscribing registers the names of the renderer layers by
    // itself, so the later click still arrives.
    layer.placemarkClicked().subscribe(({ id }) => events.push(['clicked', id]));
    layer.placemarkAdded().subscribe((added) => events.push(['added', added.length]));
    layer.placemarkRemoved().subscribe(({ id }) => events.push(['removed', id]));
    // The first placemarks create the source and the renderer layers. An empty source already
    // takes single changes, as it has 0 identifiers for 0 features, so the two points are sent as
    // one addition.
    layer.addPlacemarks([new MkPlacemarkPoint('a', [2, 48]), new MkPlacemarkPoint('b', [3, 49])]);
    // Only the properties count here: the point stays at [3, 49] although this placemark lies at
    // [0, 0].
    layer.updatePlacemarkProperties([new MkPlacemarkPoint('b', [0, 0], { open: true })]);
    layer.removePlacemark('a');
    // An unknown identifier leaves no trace, neither an event nor an update.
    layer.removePlacemark('unknown');
    map.emit('click', { features: [point({ id: 'b' })] }, 'places_Point');

    expect(map.layers).toMatchObject([{ id: 'places_Point' }]);
    expect(layer.getPlacemarks()).toMatchObject([{ id: 'b', coordinates: [3, 49], properties: { open: true } }]);
    expect(events).toEqual([
      ['added', 2],
      ['removed', 'a'],
      ['clicked', 'b'],
    ]);
    expect(map.sources.get('source_places')?.updates).toMatchObject([
      { add: [{}, {}] },
      { add: [{ properties: { id: 'b', open: true } }] },
      { remove: ['a'] },
    ]);
  });

  it('writes the whole source once two placemarks share an identifier, and until they no longer do', () => {
    const { layer, map } = create();
    layer.loadGeoJson(places('a'));
    const source = map.sources.get('source_places')!;
    // The second "a" makes two features for one identifier, so the addition cannot go out as a
    // single change.
    layer.addPlacemarks([new MkPlacemarkPoint('a', [3, 49])]);
    expect(source.data).toMatchObject({ features: [{}, {}] });
    // Removes the first "a", at [2, 48], and still writes the whole source, because the
    // identifiers are counted anew only after sending.
    layer.removePlacemark('a');
    expect(source.data).toMatchObject({ features: [{ geometry: { coordinates: [3, 49] } }] });
    // With one "a" left the identifiers are unique again, so this removal is the only single
    // change of the test.
    layer.removePlacemark('a');
    expect(source.updates).toEqual([{ remove: ['a'] }]);
  });

  it('only reads vector tiles', () => {
    const { layer, map } = create([Point], { selectedPointIconSize: 0.4 });
    layer.addVectorSource({ type: 'vector', url: 'mapbox://traffic' }, 'roads');
    // Stands for the features that the renderer finds in its tiles. The four calls below must
    // leave them and the source as they are.
    map.inSource = [point({ id: 'a' })];
    layer.addPlacemarks([new MkPlacemarkPoint('b', [3, 49])]);
    layer.removePlacemark('a');
    layer.clearPlacemarks();
    layer.setSelectedPlacemark('a');

    expect(propertiesOf(layer)).toEqual([{ id: 'a' }]);
    expect(map.sources.get('source_places')).toMatchObject({ type: 'vector', updates: [] });
    expect(map.layers).toMatchObject([{ 'source-layer': 'roads' }]);
    expect(map.layers[0]).not.toHaveProperty('filter');
  });

  it('loads from an address; a late answer never replaces newer features', async () => {
    const answers: ((data: FeatureCollection) => void)[] = [];
    // The stub ignores the abort signal, so an outdated answer does arrive and the layer itself
    // has to drop it.
    const get = () => new Promise((resolve) => answers.push((data) => resolve(new Response(JSON.stringify(data)))));
    vi.stubGlobal('fetch', vi.fn(get));
    const { layer } = create();
    layer.loadGeoJson('/first.json');
    layer.loadGeoJson('/second.json');
    // The answers come in reverse order: the newer request is served first, and the older one must
    // not overwrite it.
    answers[1](places('second'));
    answers[0](places('first'));
    await vi.waitFor(() => expect(propertiesOf(layer)).toEqual([{ id: 'second' }]));
    layer.loadGeoJson(places('third'));
    expect(propertiesOf(layer)).toEqual([{ id: 'third' }]);
    vi.unstubAllGlobals();
  });

  it('draws nothing once it is gone, however late its data comes', () => {
    const { layer, map } = create();
    layer.loadGeoJson(places('a'));
    layer.mkMapInstance.removeLayer('places');
    // Both calls come after the removal and must bring back neither a renderer layer nor the
    // source.
    layer.loadGeoJson(places('b'));
    layer.addPlacemarks([new MkPlacemarkPoint('c', [3, 49])]);
    expect([map.layers, [...map.sources]]).toEqual([[], []]);
  });

  it('shows an element over the hovered point that suits the zoom', () => {
    vi.useFakeTimers();
    const [far, near] = [document.createElement('i'), document.createElement('b')];
    const { layer, map } = create([Point], { htmlElementOnPointHover: { 12: near, 8: far } });
    layer.loadGeoJson(places('a'));
    const hover = (zoom: number) => {
      map.zoom = zoom;
      map.emit('mousemove', { features: [point({ id: 'a', 'icon-anchor': 'top' })] }, 'places_Point');
    };
    const shown = () => renderer.markers.filter((marker) => marker.map === map).map(({ options }) => options);

    // Zoom 5 lies below both levels, so the element of the lowest one, 8, is shown.
    hover(5);
    expect(shown()).toEqual([{ element: far, anchor: 'top' }]);
    map.emit('mouseleave', {}, 'places_Point');
    // No time has passed since the mouse left, so this move cancels the removal. The 60 ms that
    // follow exceed the delay of 50 ms and would otherwise leave no marker.
    hover(12);
    vi.advanceTimersByTime(60);
    expect(shown()).toEqual([{ element: near, anchor: 'top' }]);
    map.emit('mouseleave', {}, 'places_Point');
    vi.advanceTimersByTime(60);
    expect(shown()).toEqual([]);
    vi.useRealTimers();
  });
});
