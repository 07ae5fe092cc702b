import type { Position } from './geometry.ts';
import { towns, type Town } from './places.ts';

/** A place that drivers look for by its name. */
export interface Sight {
  name: string;
  town: Town;
  position: Position;
}

const sightsByTown: readonly (readonly [string, string, number, number])[] = [
  ['Tour Eiffel', 'Paris', 2.2945, 48.8584],
  ['Gare de Lyon', 'Paris', 2.3735, 48.8443],
  ['Gare du Nord', 'Paris', 2.3553, 48.8809],
  ['Aéroport Paris-Charles de Gaulle', 'Saint-Denis', 2.5479, 49.0097],
  ['Aéroport Paris-Orly', 'Créteil', 2.3652, 48.7262],
  ['Disneyland Paris', 'Meaux', 2.7758, 48.8722],
  ['Château de Versailles', 'Versailles', 2.1204, 48.8049],
  ['Gare de Lyon-Part-Dieu', 'Lyon', 4.8594, 45.7605],
  ['Basilique de Fourvière', 'Lyon', 4.8226, 45.7623],
  ['Aéroport Lyon-Saint-Exupéry', 'Saint-Priest', 5.0811, 45.7256],
  ['Gare Saint-Charles', 'Marseille', 5.3803, 43.3029],
  ['Aéroport Marseille-Provence', 'Martigues', 5.2145, 43.4393],
  ['Aéroport Nice-Côte d’Azur', 'Nice', 7.2159, 43.6584],
  ['Aéroport Toulouse-Blagnac', 'Toulouse', 1.3638, 43.6293],
  ['Futuroscope', 'Poitiers', 0.3698, 46.6692],
  ['Puy du Fou', 'Les Herbiers', -0.9306, 46.889],
  ['Mont-Saint-Michel', 'Avranches', -1.5115, 48.636],
  ['Pont du Gard', 'Uzès', 4.5353, 43.9475],
  ['Palais des Papes d’Avignon', 'Avignon', 4.8076, 43.9508],
  ['Parc Astérix', 'Senlis', 2.5712, 49.1342],
  ['Tunnel sous la Manche', 'Calais', 1.8117, 50.9228],
  ['Parc de la Tête d’Or', 'Lyon', 4.8526, 45.7773],
];

export const sights: readonly Sight[] = sightsByTown.map(([name, town, longitude, latitude]) => ({
  name,
  town: towns.find((candidate) => candidate.name === town)!,
  position: [longitude, latitude],
}));
