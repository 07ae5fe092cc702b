/*
 * Answers a map's request for placemarks with one GeoJSON collection for each known layer it
 * names. A call with four sides goes through placemarksIn, which turns them into a test for a box,
 * while the call without sides uses a test that lets everything through. Both end in layersOf,
 * which picks the layers from the table of the endpoint's version: v2 reads `layers`, v3 reads
 * `areaLayers`.
 */
import type { Park, PlacemarkCollection, PlacemarksGeoJson } from '@domain/traffic/placemark';
import type { Sent } from '../sent.ts';
import type { Position } from '../world/geography/geometry.ts';
import { areaPlacemark, areaRecord, areas } from '../world/areas.ts';
import { multimodalParks, multimodalRecord, parkRecord, parks } from '../world/parks.ts';
import { placemarkCollection } from '../world/placemarks.ts';
import { eventRecord, trafficEvents } from '../world/traffic-events.ts';
import { webcamRecord, webcams } from '../world/webcams.ts';
import type { Call, Endpoints } from './endpoints.ts';

type Box = (place: { positions: readonly Position[] }) => boolean;

/** The placemarks of each layer, by the name with which a map asks for it. */
type Layers = { [Layer in keyof PlacemarksGeoJson]: (isInBox: Box) => Sent<PlacemarksGeoJson>[Layer] };

const layers: Layers = {
  trafficEvents: (isInBox) => placemarkCollection(trafficEvents().filter(isInBox), eventRecord),
  webcams: (isInBox) => placemarkCollection(webcams().filter(isInBox), webcamRecord),
  carParks: (isInBox) => parksOf('Telepeage', isInBox),
  carPoolingParks: (isInBox) => parksOf('Covoiturage', isInBox),
  multimodalParks: (isInBox) => placemarkCollection(multimodalParks().filter(isInBox), multimodalRecord),
};

const areaLayers: Layers = {
  areas: (isInBox) => placemarkCollection(areas().filter(isInBox), (area) => areaRecord(area, true)),
  areasLight: (isInBox) => placemarkCollection(areas().filter(isInBox), areaPlacemark),
};

/**
 * The layers above call this only when a request comes, so it may stand below them although it is
 * a constant.
 */
const parksOf = (type: string, isInBox: Box): PlacemarkCollection<Park> =>
  placemarkCollection(
    parks().filter((park) => park.type === type && isInBox(park)),
    parkRecord,
  );

/** One member for each layer that was asked for and that this world has. */
function placemarksIn(served: Layers, { params, query }: Call): Sent<PlacemarksGeoJson> {
  const [south, west, north, east] = ['south', 'west', 'north', 'east'].map((side) => Number(params[side]));
  // Only a place's first position counts, longitude before latitude, and the edges belong to the
  // box. With south 43, west 4, north 46 and east 6, a place that begins at [4.8, 45.7] is in,
  // even if its other positions lie outside.
  const isInBox: Box = ({ positions: [[longitude, latitude]] }) =>
    longitude >= west && longitude <= east && latitude >= south && latitude <= north;
  return layersOf(served, query, isInBox);
}

/**
 * Walks through the served layers, not the names asked for, so an unknown name is ignored and a
 * repeated one still gives one member.
 */
function layersOf(served: Layers, query: URLSearchParams, isInBox: Box): Sent<PlacemarksGeoJson> {
  // Only the first letter changes: `TrafficEvents` finds `trafficEvents`, and `webcams` stays as
  // it is.
  const asked = query.getAll('layers').map((layer) => layer[0].toLowerCase() + layer.slice(1));
  return Object.fromEntries(
    Object.entries(served)
      .filter(([layer]) => asked.includes(layer))
      .map(([layer, placemarks]) => [layer, placemarks(isInBox)]),
  );
}

export default {
  'v2 GET /placemark/:south/:west/:north/:east/geojson': (call): Sent<PlacemarksGeoJson> => placemarksIn(layers, call),
  'v3 GET /placemark/:south/:west/:north/:east/geojson': (call): Sent<PlacemarksGeoJson> =>
    placemarksIn(areaLayers, call),
  'v3 GET /placemark/geojson': ({ query }): Sent<PlacemarksGeoJson> => layersOf(areaLayers, query, () => true),
} satisfies Endpoints;
