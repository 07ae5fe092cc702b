/*
 * Invents the traffic on the motorways: at most one event for each direction of a section longer
 * than 3000 metres, with its stretch of road, its words and its colour. `part` keeps the list
 * until the world starts afresh, so the map, the tweets and the delays of routes draw on the same
 * events. `colourOf` looks up the event of one direction, and `eventRecord` turns an event into
 * the app's record.
 */
import polyline from '@mapbox/polyline';
import type { TrafficEvent as EventRecord } from '@domain/traffic/traffic';
import { lengthOf, randomFrom } from './geography/geometry.ts';
import { network, type Section } from './geography/network.ts';
import { mapPicture } from './pictures.ts';
import type { Placemark } from './placemarks.ts';
import type { Roadside } from './roadside.ts';
import { part } from './world.ts';

export type TrafficColour = 'Green' | 'Orange' | 'Red' | 'Black';

export interface TrafficEvent extends Placemark, Roadside {
  type: string;
  forward: boolean;
  description: string;
  /**
   * From 2 to 51, counted back from the moment a record is written, so an event doesn't grow
   * older.
   */
  minutesAgo: number;
  /**
   * Also sets the delay of routes that drive this way.
   */
  colour: TrafficColour;
}

interface Kind {
  type: string;
  /** How often this kind of event happens, compared with the others. */
  weight: number;
  pin: string;
  words: string;
  colour: TrafficColour;
  /** Whether the event covers a stretch of the road, not just a point. */
  long?: boolean;
}

/**
 * The weights add up to 27, so a traffic jam is drawn about 7 times in 27.
 */
const kinds: readonly Kind[] = [
  { type: 'Bouchon', weight: 7, pin: 'slowdown', words: 'Bouchon', colour: 'Red', long: true },
  {
    type: 'Travaux',
    weight: 7,
    pin: 'roadworks',
    words: 'Travaux, une voie neutralisée',
    colour: 'Orange',
    long: true,
  },
  {
    type: 'RegulationVitesse',
    weight: 2,
    pin: 'slowdown',
    words: 'Vitesse limitée à 90 km/h',
    colour: 'Orange',
    long: true,
  },
  {
    type: 'RouteFermee',
    weight: 1,
    pin: 'closure',
    words: 'Autoroute fermée, sortie obligatoire',
    colour: 'Black',
    long: true,
  },
  { type: 'Accident', weight: 3, pin: 'accident', words: 'Accident sur la voie de droite', colour: 'Orange' },
  {
    type: 'VehiculeEnPanne',
    weight: 3,
    pin: 'accident',
    words: 'Véhicule en panne sur la bande d’arrêt d’urgence',
    colour: 'Green',
  },
  { type: 'Obstacle', weight: 2, pin: 'accident', words: 'Obstacle sur la chaussée', colour: 'Green' },
  { type: 'Meteo', weight: 2, pin: 'weather', words: 'Pluie forte, prudence', colour: 'Green' },
];

const closure = kinds.find(({ type }) => type === 'RouteFermee')!;

/** This section is always closed, so that there is a closure on the alternative routes from Lyon to Marseille. */
const isAlwaysClosed = ({ road, from }: Section, forward: boolean): boolean =>
  road === 'A51' && from.name === 'Gardanne' && !forward;

/** The share of the sections' directions that have an event. */
const share = 1 / 8;

export const trafficEvents = part((): TrafficEvent[] =>
  network.sections
    .filter((section) => section.class === 'motorway' && section.length > 3000)
    .flatMap((section) => [eventOn(section, true), eventOn(section, false)])
    .filter((event) => event !== undefined),
);

/** How freely the traffic flows on one direction of a motorway's section. */
export const colourOf = (section: Section, forward: boolean): TrafficColour =>
  trafficEvents().find((event) => event.section === section && event.forward === forward)?.colour ?? 'Green';

/** The record of an event. Its place is an encoded polyline, even if it is a single point. */
export function eventRecord(event: TrafficEvent & { distanceFromOrigin?: number }): EventRecord {
  const { id, type, imageUrl, description, section, minutesAgo, distanceFromOrigin, positions } = event;
  // Positions have the longitude first, as in GeoJSON, but the polyline library takes the latitude
  // first.
  const encoded = polyline.encode(positions.map(([longitude, latitude]) => [latitude, longitude]));
  return {
    id,
    type,
    logoUrl: imageUrl,
    description,
    road: section.road,
    sourceDisplayableName: 'Info trafic',
    lastUpdateDate: new Date(Date.now() - minutesAgo * 60_000).toISOString(),
    distanceFromOrigin,
    geometry: positions.length > 1 ? { polyline: encoded } : { point: encoded },
  };
}

function eventOn(section: Section, forward: boolean): TrafficEvent | undefined {
  // The order of the draws matters: whether there is an event, then its kind, its start and its
  // age. A draw added in between would shift those after it.
  const random = randomFrom(`event ${section.id} ${forward}`);
  const isClosed = isAlwaysClosed(section, forward);
  if (random() > share && !isClosed) {
    return undefined;
  }
  const kind = isClosed ? closure : pick(random);
  const line = forward ? section.line : section.line.toReversed();
  // The last point is never the start, so a long event has two to four points. On a line of five
  // points `start` is at most 3, and the slice still holds points 3 and 4.
  const start = Math.floor(random() * (line.length - 1));
  const positions = kind.long ? line.slice(start, start + 4) : line.slice(start, start + 1);
  const [from, to] = forward ? [section.from.name, section.to.name] : [section.to.name, section.from.name];
  const where = from && to ? ` entre ${from} et ${to}` : '';
  // A jam of 400 metres rounds to 0 and is told as 1 km.
  const length = kind.type === 'Bouchon' ? ` de ${Math.max(1, Math.round(lengthOf(positions) / 1000))} km` : '';
  // Each direction has an id of its own: section 12 has 24 against its line and 25 along it.
  return {
    id: String(section.id * 2 + Number(forward)),
    type: kind.type,
    section,
    forward,
    passedAt: positions[0],
    positions,
    imageUrl: mapPicture(`traffic-${kind.pin}`),
    description: `<p>${kind.words}${length}${where}.</p>`,
    minutesAgo: 2 + Math.floor(random() * 50),
    colour: kind.colour,
  };
}

/**
 * Takes the weights off a random share of their sum until it drops below zero. A draw of 0.5 gives
 * 13.5, then 6.5 after `Bouchon` and -0.5 after `Travaux`, which is picked. A draw below 1 starts
 * below the sum, so a kind is found.
 */
function pick(random: () => number): Kind {
  let left = random() * kinds.reduce((sum, { weight }) => sum + weight, 0);
  return kinds.find(({ weight }) => (left -= weight) < 0)!;
}
