import { readData } from './data.ts';
import { distanceBetween, lengthOf, nearestPointOn, randomFrom, smoothed, type Position } from './geometry.ts';
import { towns, type Town } from './places.ts';
import { metresOverWater } from './water.ts';

export type RoadClass = 'motorway' | 'main' | 'local';
export type JunctionKind = 'exit' | 'junction' | 'tollBarrier' | 'town' | 'end';

export interface Junction {
  name: string;
  kind: JunctionKind;
  position: Position;
  /** The sections that meet here. */
  sections: Section[];
}

/** A piece of road between two junctions, driven both ways. */
export interface Section {
  id: number;
  road: string;
  class: RoadClass;
  tolled: boolean;
  from: Junction;
  to: Junction;
  line: Position[];
  /** Metres. */
  length: number;
  /** Seconds in free traffic. */
  duration: number;
}

export interface Network {
  junctions: readonly Junction[];
  sections: readonly Section[];
}

const kilometresPerHour: Record<RoadClass, number> = { motorway: 114, main: 82, local: 52 };

/** A point of a road, which may be a junction. A junction that another road describes is given by its name alone. */
type Stop = [longitude: number, latitude: number, kind?: JunctionKind, name?: string] | string;

interface Road {
  road: string;
  class: RoadClass;
  /** Whether the road is tolled where it begins. Each toll barrier on the way changes this. */
  tolled?: boolean;
  stops: Stop[];
}

/** Metres of water that a country road may cross: a river or the head of a bay, but no more. */
const widestCrossing = 1500;

class NetworkBuilder implements Network {
  readonly junctions: Junction[] = [];
  readonly sections: Section[] = [];
  private readonly named = new Map<string, Junction>();

  /** Makes the junctions of a road, so that every road can refer to them. */
  addJunctions({ stops }: Road): void {
    for (const [longitude, latitude, kind, name] of stops.filter((stop) => typeof stop !== 'string')) {
      if (kind && name) this.named.set(name, this.addJunction(name, kind, [longitude, latitude]));
    }
  }

  addRoad({ road, class: roadClass, tolled = false, stops }: Road): void {
    const known = stops.map((stop) => this.named.get((typeof stop === 'string' ? stop : stop[3]) ?? ''));
    const line = stops.map((stop, i): Position => known[i]?.position ?? [Number(stop[0]), Number(stop[1])]);
    const pieces = smoothed(line);
    let from = known[0] ?? this.addJunction('', 'end', line[0]);
    let piece: Position[] = [line[0]];
    for (let i = 1; i < stops.length; i++) {
      piece.push(...pieces[i - 1].slice(1));
      const to = known[i] ?? (i === stops.length - 1 ? this.addJunction('', 'end', line[i]) : undefined);
      if (!to) {
        continue;
      }
      this.addSection(road, roadClass, from, to, piece, tolled);
      if (to.kind === 'tollBarrier') {
        tolled = !tolled;
      }
      from = to;
      piece = [line[i]];
    }
  }

  addTown(town: Town): Junction {
    return this.addJunction(town.name, 'town', town.position);
  }

  /** Adds a slightly winding road between two junctions. */
  addLocalRoad(from: Junction, to: Junction): void {
    const random = randomFrom(from.name + to.name);
    const length = distanceBetween(from.position, to.position);
    const bends = Math.min(8, Math.floor(length / 3500));
    const [dx, dy] = [to.position[0] - from.position[0], to.position[1] - from.position[1]];
    const line: Position[] = [from.position];
    for (let bend = 1; bend <= bends; bend++) {
      const share = bend / (bends + 1);
      const aside = (random() - 0.5) * 0.16;
      line.push([from.position[0] + dx * share - dy * aside, from.position[1] + dy * share + dx * aside * 0.6]);
    }
    line.push(to.position);
    const road = `D${Math.floor(random() * 980) + 10}`;
    const curve = smoothed(line, 4).flatMap((piece, i) => (i ? piece.slice(1) : piece));
    this.addSection(road, 'local', from, to, curve, false);
  }

  private addSection(
    road: string,
    roadClass: RoadClass,
    from: Junction,
    to: Junction,
    line: Position[],
    tolled: boolean,
  ): void {
    const length = lengthOf(line);
    const duration = length / (kilometresPerHour[roadClass] / 3.6);
    const id = this.sections.length + 1;
    const section: Section = { id, road, class: roadClass, tolled, from, to, line, length, duration };
    this.sections.push(section);
    from.sections.push(section);
    to.sections.push(section);
  }

  private addJunction(name: string, kind: JunctionKind, position: Position): Junction {
    const junction: Junction = { name, kind, position, sections: [] };
    this.junctions.push(junction);
    return junction;
  }
}

function buildNetwork(): Network {
  const network = new NetworkBuilder();
  const roads = readData<Road[]>('roads');
  for (const road of roads) network.addJunctions(road);
  for (const road of roads) network.addRoad(road);
  const enterable = network.junctions.filter(isEnterable);
  const townJunctions = towns.map((town) => network.addTown(town));

  for (const [from, to] of neighbours(townJunctions)) {
    network.addLocalRoad(from, to);
  }
  for (const junction of enterable) {
    const town = nearest(townJunctions, junction.position);
    if (distanceBetween(town.position, junction.position) < 30_000) {
      network.addLocalRoad(junction, town);
    }
  }
  return network;
}

/** Drivers cannot enter a motorway at a junction with another one if either is tolled. */
const isEnterable = ({ kind, sections }: Junction): boolean =>
  kind === 'exit' || kind === 'end' || (kind === 'junction' && sections.every(({ tolled }) => !tolled));

function nearest(junctions: readonly Junction[], position: Position): Junction {
  const distances = junctions.map((junction) => distanceBetween(junction.position, position));
  return junctions[distances.indexOf(Math.min(...distances))];
}

/** Pairs of towns with no third town between them: a natural looking country road network. */
function neighbours(junctions: readonly Junction[]): [Junction, Junction][] {
  const pairs: [Junction, Junction][] = [];
  for (const [i, a] of junctions.entries()) {
    const near = junctions
      .map((junction, index) => ({ junction, index, distance: distanceBetween(a.position, junction.position) }))
      .filter(({ index, distance }) => index !== i && distance < 75_000);
    for (const { junction: b, index, distance } of near) {
      if (index < i) {
        continue;
      }
      const between = near.some(
        (third) =>
          third.distance < distance * 0.97 && distanceBetween(third.junction.position, b.position) < distance * 0.97,
      );
      if (!between && metresOverWater(a.position, b.position) <= widestCrossing) {
        pairs.push([a, b]);
      }
    }
  }
  return pairs;
}

export const network: Network = buildNetwork();

export interface NetworkPoint {
  section: Section;
  position: Position;
  /** Metres between the asked position and the road. */
  distance: number;
  /** Index of the last point of the section's line before this position. */
  segment: number;
}

/** The nearest point of the roads that a filter lets through, all of them by default. */
export function nearestNetworkPoint(
  position: Position,
  accepts: (section: Section) => boolean = () => true,
): NetworkPoint | undefined {
  let best: NetworkPoint | undefined;
  for (const section of network.sections) {
    if (!accepts(section)) {
      continue;
    }
    // No point of a section can be nearer than the distance to its nearer end minus its length.
    const ends = Math.min(
      distanceBetween(position, section.from.position),
      distanceBetween(position, section.to.position),
    );
    if (best && ends - section.length > best.distance) {
      continue;
    }
    const found = nearestPointOn(section.line, position);
    if (!best || found.distance < best.distance) {
      best = { section, ...found };
    }
  }
  return best;
}
