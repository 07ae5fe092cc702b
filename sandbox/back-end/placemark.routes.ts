import type { Position } from '../world/geography/geometry.ts';
import { parkRecord, parks } from '../world/parks.ts';
import { placemarkCollection } from '../world/placemarks.ts';
import { eventRecord, trafficEvents } from '../world/traffic-events.ts';
import { webcamRecord, webcams } from '../world/webcams.ts';
import type { Call, Endpoints } from './endpoints.ts';

type Box = (place: { positions: readonly Position[] }) => boolean;

/** By the name of the layer that a map asks for. */
const layers: Record<string, (isInBox: Box) => object> = {
  trafficEvents: (isInBox) => placemarkCollection(trafficEvents().filter(isInBox), eventRecord),
  webcams: (isInBox) => placemarkCollection(webcams().filter(isInBox), webcamRecord),
  carParks: (isInBox) => parksOf('Telepeage', isInBox),
  carPoolingParks: (isInBox) => parksOf('Covoiturage', isInBox),
};

const parksOf = (type: string, isInBox: Box): object =>
  placemarkCollection(
    parks().filter((park) => park.type === type && isInBox(park)),
    parkRecord,
  );

/** One member for each layer that was asked for and that this world has. */
function placemarksInBox({ params, query }: Call): object {
  const [south, west, north, east] = ['south', 'west', 'north', 'east'].map((side) => Number(params[side]));
  const isInBox: Box = ({ positions: [[longitude, latitude]] }) =>
    longitude >= west && longitude <= east && latitude >= south && latitude <= north;
  const members = [query['layers'] ?? []]
    .flat()
    .map((layer) => layer[0].toLowerCase() + layer.slice(1))
    .filter((member) => member in layers);
  return Object.fromEntries(members.map((member) => [member, layers[member](isInBox)]));
}

export default {
  'v2 GET /placemark/:south/:west/:north/:east/geojson': placemarksInBox,
} satisfies Endpoints;
