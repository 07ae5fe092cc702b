import { distanceBetween, nearestPointOn, type Position } from './geometry.ts';
import { network } from './network.ts';
import { towns, type Town } from './places.ts';

/** A service area has a station and a shop, a rest area tables and toilets. */
export interface MotorwayArea {
  id: number;
  name: string;
  motorway: string;
  kind: 'service' | 'rest';
  position: Position;
  /** The nearest town. */
  town: Town;
}

/** By motorway: name, "!" for a rest area, and about where, longitude and latitude. */
const areasByMotorway: Readonly<Record<string, string>> = {
  A1: 'Aire de Vémars 2.56 49.08|Aire de Chevrières! 2.68 49.35|Aire de Ressons 2.75 49.52|Aire de Tilloloy! 2.78 49.63|Aire d’Assevillers 2.87 49.9|Aire de Wancourt! 2.87 50.22',
  A2: 'Aire de Graincourt 3.12 50.13|Aire du Havre! 3.24 50.2',
  A4: 'Aire de Ferrières 2.71 48.85|Aire d’Ussy-sur-Marne 3.08 48.97|Aire de Reims-Champagne 4.15 49.15|Aire de Valmy-Orbeval 4.78 49.07|Aire de Verdun Saint-Nicolas 5.5 49.1|Aire de Longeville 6.6 49.12|Aire de Keskastel 7.03 48.98|Aire de Saverne-Monswiller! 7.37 48.77',
  A5: 'Aire de Jonchets! 3.02 48.39|Aire de Villeneuve-Vauluisant 3.5 48.25|Aire de Troyes-Le Plessis 3.98 48.23|Aire de Champignol 4.65 48.13|Aire de Val de Suize! 5 48.05',
  A6: 'Aire de Lisses 2.42 48.6|Aire de Villabé! 2.45 48.58|Aire d’Achères! 2.57 48.36|Aire de Nemours 2.71 48.23|Aire du Parc Thierry! 3.2 47.97|Aire de la Réserve 3.4 47.9|Aire de Venoy 3.66 47.79|Aire de Maison Dieu 4.03 47.5|Aire de Chien Blanc! 4.4 47.37|Aire de Beaune-Merceuil 4.85 46.95|Aire de Beaune-Tailly 4.85 46.98|Aire de la Ferté! 4.86 46.69|Aire de Jugy! 4.89 46.6|Aire de Mâcon-Saint-Albain 4.87 46.43|Aire de Mâcon-La Salle 4.86 46.4|Aire de Crèches! 4.79 46.23|Aire de Dracé 4.76 46.15|Aire de Taponas 4.75 46.12|Aire de Patural! 4.74 46.04|Aire des Chères! 4.74 45.9',
  A7: 'Aire de Sérézin-du-Rhône! 4.82 45.62|Aire de Communay 4.81 45.59|Aire d’Auberives! 4.81 45.42|Aire de Saint-Rambert-d’Albon 4.81 45.28|Aire de Blacheronde! 4.83 45.19|Aire de Pont-de-l’Isère 4.87 45.04|Aire de Portes-lès-Valence 4.88 44.87|Aire de Saulce! 4.8 44.7|Aire de Montélimar 4.79 44.53|Aire de Donzère! 4.74 44.42|Aire de Mornas-Village 4.74 44.23|Aire de Fournalet! 4.89 44|Aire de Morières 4.9 43.94|Aire de Cavaillon! 5.01 43.83|Aire de Lançon-de-Provence 5.17 43.57',
  A8: 'Aire de Ventabren! 5.32 43.52|Aire de l’Arc 5.64 43.48|Aire de Cambarette 6 43.42|Aire de Vidauban 6.43 43.42|Aire de l’Estérel 6.79 43.5|Aire de Bréguières 7.05 43.59|Aire de Beausoleil! 7.41 43.75',
  A9: 'Aire de Tavel 4.69 44.04|Aire de Nîmes-Marguerittes 4.45 43.88|Aire de Milhaud! 4.32 43.79|Aire d’Ambrussum 4.14 43.71|Aire de Montpellier-Fabrègues 3.78 43.54|Aire de Béziers-Montblanc 3.37 43.37|Aire de Narbonne-Vinassan 3.05 43.21|Aire de La Palme 2.97 42.97|Aire de Fitou! 2.95 42.89|Aire du Village Catalan 2.84 42.59',
  A10: 'Aire de Limours-Janvry 2.14 48.65|Aire de Boutroux! 1.88 48.48|Aire de Francheville! 1.83 48.26|Aire d’Orléans-Saran 1.88 47.97|Aire de Meung! 1.72 47.86|Aire de Blois-Villerbon 1.39 47.66|Aire de Tours-Val de Loire 0.9 47.49|Aire de Sainte-Maure 0.61 47.13|Aire de Châtellerault-Usseau 0.54 46.89|Aire de Poitiers-Jaunay-Clan 0.39 46.69|Aire de Rouillé-Pamproux -0.02 46.44|Aire de Poitou-Charentes -0.41 46.22|Aire de Fenioux -0.58 45.89|Aire de Saint-Léger -0.62 45.63|Aire de Saugon -0.48 45.18',
  A11: 'Aire de Chartres-Gasville 1.6 48.47|Aire de Brou-Frazé 1.08 48.25|Aire de Villaines-la-Gonais 0.59 48.12|Aire de Sarthe-Sargé 0.26 48.06|Aire de Parcé-sur-Sarthe -0.2 47.81|Aire des Portes d’Angers -0.45 47.53|Aire de Varades-La Fontaine -1.03 47.41',
  A13: 'Aire de Morainvilliers 1.94 48.93|Aire de Rosny-sur-Seine 1.65 48.98|Aire de Vironvay 1.22 49.21|Aire de Bosgouet 0.84 49.35|Aire de Beuzeville 0.36 49.33',
  A16: 'Aire de Croixrault! 2.22 49.7|Aire de la Baie de Somme 1.79 50.2|Aire de Saint-Josse 1.67 50.47|Aire de Grand Gravelines! 2.07 50.95',
  A20: 'Aire des Champs d’Amour! 1.67 46.78|Aire de Boismandé 1.42 46.2|Aire de Porte de Corrèze 1.54 45.48|Aire du Jardin des Causses du Lot 1.55 44.63|Aire du Bois de Dourre! 1.52 44.2',
  A26: 'Aire de Rumaucourt 3.08 50.23|Aire d’Urvillers 3.34 49.79|Aire de Champ Roland 3.74 49.55|Aire de Sommesous 4.2 48.75',
  A29: 'Aire de la Baie de Seine! 0.28 49.44|Aire de Bolleville! 0.56 49.62',
  A31: 'Aire de Gevrey-Chambertin 5.03 47.21|Aire de Dijon-Spoy 5.15 47.44|Aire de Langres-Noidant 5.31 47.83|Aire de Lorraine-La Trelle 5.86 48.3|Aire de Toul-Dommartin 5.94 48.68|Aire de Loisy 6.07 48.87',
  A36: 'Aire de Glanon! 5.05 47.05|Aire de Dole-Romange 5.6 47.17|Aire de Besançon-Marchaux 6.13 47.31|Aire d’Écot 6.73 47.5|Aire de la Porte d’Alsace 7.05 47.69',
  A39: 'Aire du Jura 5.46 46.72|Aire du Poulet de Bresse 5.36 46.52',
  A40: 'Aire de Bourg-Teyssonge 5.2 46.26|Aire de Bourg-Jasseron 5.3 46.18|Aire du Lac! 5.6 46.16|Aire de Valleiry 5.98 46.12|Aire de Bonneville 6.36 46.1',
  A41: 'Aire de La Ripaille! 6.08 45.9|Aire de Granier! 6 45.43',
  A42: 'Aire de Dagneux 5.08 45.86',
  A43: 'Aire de L’Isle-d’Abeau 5.19 45.61|Aire du Guiers! 5.66 45.56|Aire du Val Gelon! 6.2 45.54|Aire de Saint-Julien-Montdenis 6.4 45.25',
  A48: 'Aire de l’Île Rose! 5.63 45.26',
  A49: 'Aire de Royans-Vercors 5.24 45.09|Aire de Porte de la Drôme 5.02 45.01',
  A54: 'Aire de Crau! 4.8 43.62',
  A61: 'Aire de Corbières 2.62 43.19|Aire d’Arzens 2.2 43.22|Aire de Port-Lauragais 1.8 43.37',
  A62: 'Aire des Landes -0.35 44.6|Aire de Mas d’Agenais 0.2 44.36|Aire d’Agen-Porte d’Aquitaine 0.66 44.14|Aire de Garonne 0.95 44.04|Aire de Frontonnais 1.34 43.83',
  A63: 'Aire de Cestas -0.74 44.7|Aire de Labouheyre -0.95 44.16|Aire d’Onesse! -1.06 43.98|Aire de Bidart -1.59 43.42',
  A64: 'Aire de Hastingues -1.13 43.52|Aire de Lacq-Audéjos -0.63 43.42|Aire des Pyrénées 0.32 43.16|Aire du Comminges 0.75 43.13|Aire du Volvestre 1.16 43.3',
  A71: 'Aire de la Ferté-Saint-Aubin 1.94 47.73|Aire de Salbris-La Loge 2.06 47.38|Aire de Bourges-Marmagne 2.28 47.1|Aire du Centre de la France 2.47 46.69|Aire de l’Allier-Doyet 2.8 46.38|Aire des Volcans d’Auvergne 3.12 46',
  A72: 'Aire du Forez 4.21 45.69',
  A75: 'Aire du Haut-Cézallier! 3.15 45.18|Aire de la Lozère 3.26 44.76|Aire de l’Aveyron 3.06 44.28|Aire du Viaduc de Millau! 3.03 44.1|Aire du Caylar 3.28 43.85',
  A77: 'Aire du Jardin des Arbres 2.79 47.87|Aire des Vignobles 2.97 47.33',
  A81: 'Aire de la Coulée! -0.35 48.07',
  A83: 'Aire des Brouzils -1.27 46.93|Aire de la Vendée -0.85 46.44',
  A84: 'Aire de la Vallée de la Vire -0.93 48.99|Aire de Mont-Saint-Michel -1.31 48.6',
  A85: 'Aire du Val de Cher! 1.2 47.3|Aire de Romorantin 1.7 47.29',
  A89: 'Aire des Palombières 0.28 45.05|Aire de Manoire 0.98 45.15|Aire du Pays de Brive! 1.38 45.15|Aire des Volcans 2.83 45.86|Aire des Suchères! 3.68 45.85|Aire du Haut-Forez! 3.88 45.85',
};

const townsOfFrance = towns.filter(({ country }) => country.code === 'FR');

export const motorwayAreas: readonly MotorwayArea[] = Object.entries(areasByMotorway)
  .flatMap(([motorway, list]) => list.split('|').map((text) => ({ motorway, text })))
  .map(({ motorway, text }, i): MotorwayArea => {
    const [, name, rest, longitude, latitude] = /^(.*?)(!?) ([-\d.]+) ([\d.]+)$/.exec(text) ?? [];
    const wanted: Position = [Number(longitude), Number(latitude)];
    const candidates = network.sections
      .filter(({ road }) => road === motorway)
      .map(({ line }) => nearestPointOn(line, wanted))
      .sort((a, b) => a.distance - b.distance);
    const position = candidates[0].position;
    const town = townsOfFrance.reduce((best, other) =>
      distanceBetween(other.position, position) < distanceBetween(best.position, position) ? other : best,
    );
    return { id: i + 1, name, motorway, kind: rest ? 'rest' : 'service', position, town };
  });
