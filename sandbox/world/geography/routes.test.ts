/*
 * Runs findRoutes over the network and town data: known trips, alternatives, a stop on the way,
 * starts on a motorway or a junction, and towns no road reaches. Towns are looked up by name and
 * passed as positions, which the route finder moves to a nearby road. Distances are checked as
 * ranges, but motorways and toll stations must match in name and order.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { distanceBetween, type Position } from './geometry.ts';
import { network } from './network.ts';
import { towns } from './places.ts';
import { findRoutes } from './routes.ts';

/**
 * An unknown name throws here, before any route is sought.
 */
const at = (name: string): Position => towns.find((town) => town.name === name)!.position;

const trips: [towns: string[], kilometres: [number, number], motorways: string, tolls: string][] = [
  [['Paris', 'Lyon'], [430, 480], 'A6', 'Fleury-en-Bière, Villefranche-Limas'],
  [['Villefranche-sur-Saône', 'Valence'], [115, 140], 'A6 A7', 'Vienne Reventin, Valence Nord'],
  [['Lyon', 'Barcelone'], [500, 650], 'A7 A9', 'Vienne Reventin, Le Boulou'],
  [['Nantes', 'Rennes'], [95, 120], '', ''],
];

for (const [[from, to], [least, most], motorways, tolls] of trips) {
  test(`drives from ${from} to ${to} as a driver would`, () => {
    const [route] = findRoutes([at(from), at(to)]);
    assert.equal(route.motorways.join(' '), motorways);
    assert.equal(route.tollStations.map(({ name }) => name).join(', '), tolls);
    assert.ok(route.distance > least * 1000 && route.distance < most * 1000, `${route.distance} m`);
    // The comparison with zero binds tighter than `===`, so tolled metres must occur exactly when
    // stations are expected: Nantes to Rennes must have none.
    assert.ok(route.tolledDistance <= route.distance && route.tolledDistance > 0 === Boolean(tolls));
  });
}

test('offers other ways, one of them without tolls where that is not much longer', () => {
  const routes = findRoutes([at('Paris'), at('Lyon')]);
  assert.equal(routes.length, 3);
  assert.ok(routes.every(({ duration }) => duration >= routes[0].duration));
  // The search without tolls counts tolled sections sixfold, and its route is kept only below 1.8
  // times the best duration.
  assert.ok(routes.some(({ tolledDistance }) => tolledDistance === 0));
  assert.equal(findRoutes([at('Paris'), at('Lyon')], { alternatives: 1 }).length, 1);
});

test('passes by each stop on one unbroken line', () => {
  const [route] = findRoutes([at('Dijon'), at('Lyon'), at('Nice')]);
  assert.equal(route.legs.length, 2);
  const gaps = route.line.slice(1).map((position, i) => distanceBetween(route.line[i], position));
  assert.ok(Math.max(...gaps) < 15_000, `a gap of ${Math.max(...gaps)} m`);
  assert.ok(Math.min(...route.line.map((position) => distanceBetween(position, at('Lyon')))) < 500);
});

test('stays on the motorway for a driver who is on it', () => {
  const section = network.sections.find(({ road, from }) => road === 'A7' && from.name === 'Montélimar Nord')!;
  const [route] = findRoutes([section.line[3], at('Marseille')]);
  assert.equal(route.legs[0].steps[0].road, 'A7');
});

test('makes no step of the junction on which a driver starts, and one of a way that leads nowhere', () => {
  const { position } = network.junctions.find(({ name }) => name === 'Ternay')!;
  const [route] = findRoutes([position, at('Valence')]);
  // Starting on a junction yields a piece without length, which is dropped at 0.1 m or less.
  assert.ok(route.legs[0].steps.every(({ distance }) => distance > 0));
  const [nowhere] = findRoutes([at('Lyon'), at('Lyon')]);
  // When every piece is that short, one is kept and its point doubled, so the line still has two.
  assert.deepEqual(nowhere.line, [at('Lyon'), at('Lyon')]);
});

test('joins all towns by roads, but for those on an island', () => {
  const reached = new Set(network.junctions.filter(({ kind, name }) => kind === 'town' && name === 'Paris'));
  // A Set's iteration also visits members added meanwhile, so this spreads from Paris along all
  // connected sections. It ends because known junctions are not added again.
  for (const junction of reached) {
    for (const { from, to } of junction.sections) {
      reached.add(from).add(to);
    }
  }
  const names = new Set([...reached].map(({ name }) => name));
  assert.deepEqual(
    towns.map(({ name }) => name).filter((name) => !names.has(name)),
    ['Ajaccio', 'Bastia', 'Corte', 'Porto-Vecchio'],
  );
});

test('finds no way where no road leads', () => {
  assert.deepEqual(findRoutes([at('Lyon'), at('Ajaccio')]), []);
});
