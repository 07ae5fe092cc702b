import type { Park, PlacemarkCollection, PlacemarksGeoJson } from '@domain/traffic/placemark';
import type { Sent } from '../sent.ts';
import type { Position } from '../world/geography/geometry.ts';
import { parkRecord, parks } from '../world/parks.ts';
import { placemarkCollection } from '../world/placemarks.ts';
import { eventRecord, trafficEvents } from '../world/traffic-events.ts';
import { webcamRecord, webcams } from '../world/webcams.ts';
import type { Endpoints } from './endpoints.ts';

type Box = (place: { positions: readonly Position[] }) => boolean;

/** By the name of the layer that a map asks for. */
const layers: { [Layer in keyof PlacemarksGeoJson]: (isInBox: Box) => Sent<PlacemarksGeoJson>[Layer] } = {
  trafficEvents: (isInBox) => placemarkCollection(trafficEvents().filter(isInBox), eventRecord),
  webcams: (isInBox) => placemarkCollection(webcams().filter(isInBox), webcamRecord),
  carParks: (isInBox) => parksOf('Telepeage', isInBox),
  carPoolingParks: (isInBox) => parksOf('Covoiturage', isInBox),
};

const parksOf = (type: string, isInBox: Box): PlacemarkCollection<Park> =>
  placemarkCollection(
    parks().filter((park) => park.type === type && isInBox(park)),
    parkRecord,
  );

export default {
  /** One member for each layer that was asked for and that this world has. */
  'v2 GET /placemark/:south/:west/:north/:east/geojson': ({ params, query }): Sent<PlacemarksGeoJson> => {
    const [south, west, north, east] = ['south', 'west', 'north', 'east'].map((side) => Number(params[side]));
    const isInBox: Box = ({ positions: [[longitude, latitude]] }) =>
      longitude >= west && longitude <= east && latitude >= south && latitude <= north;
    const asked = query.getAll('layers').map((layer) => layer[0].toLowerCase() + layer.slice(1));
    return Object.fromEntries(
      Object.entries(layers)
        .filter(([layer]) => asked.includes(layer))
        .map(([layer, placemarks]) => [layer, placemarks(isInBox)]),
    );
  },
} satisfies Endpoints;
