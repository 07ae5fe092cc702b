import type { Position } from './geometry.ts';
import { foreignTowns, frenchTowns, translatedNames } from './towns.ts';

export type Language = 'fr' | 'en' | 'de' | 'nl';
export const languages: readonly Language[] = ['fr', 'en', 'de', 'nl'];

export interface Country {
  /** Upper case, as in "FR". */
  code: string;
  /** The country's number in the atlas of borders. */
  atlasId: string;
  names: Record<Language, string>;
}

export interface Town {
  name: string;
  position: Position;
  inhabitants: number;
  postcode: string;
  /** The département; a town abroad has none. */
  region?: Region;
  country: Country;
}

/** A French département. */
export interface Region {
  code: string;
  name: string;
}

const countryNames: readonly (readonly [string, string, string, string, string, string])[] = [
  ['FR', '250', 'France', 'France', 'Frankreich', 'Frankrijk'],
  ['ES', '724', 'Espagne', 'Spain', 'Spanien', 'Spanje'],
  ['PT', '620', 'Portugal', 'Portugal', 'Portugal', 'Portugal'],
  ['AD', '020', 'Andorre', 'Andorra', 'Andorra', 'Andorra'],
  ['CH', '756', 'Suisse', 'Switzerland', 'Schweiz', 'Zwitserland'],
  ['IT', '380', 'Italie', 'Italy', 'Italien', 'Italië'],
  ['BE', '056', 'Belgique', 'Belgium', 'Belgien', 'België'],
  ['DE', '276', 'Allemagne', 'Germany', 'Deutschland', 'Duitsland'],
  ['LU', '442', 'Luxembourg', 'Luxembourg', 'Luxemburg', 'Luxemburg'],
  ['NL', '528', 'Pays-Bas', 'Netherlands', 'Niederlande', 'Nederland'],
  ['VA', '336', 'Vatican', 'Vatican City', 'Vatikanstadt', 'Vaticaanstad'],
  ['SM', '674', 'Saint-Marin', 'San Marino', 'San Marino', 'San Marino'],
  ['MC', '492', 'Monaco', 'Monaco', 'Monaco', 'Monaco'],
  ['GB', '826', 'Royaume-Uni', 'United Kingdom', 'Vereinigtes Königreich', 'Verenigd Koninkrijk'],
];

export const countries: ReadonlyMap<string, Country> = new Map(
  countryNames.map(([code, atlasId, fr, en, de, nl]) => [code, { code, atlasId, names: { fr, en, de, nl } }]),
);

const regionNames =
  '01 Ain,02 Aisne,03 Allier,04 Alpes-de-Haute-Provence,05 Hautes-Alpes,06 Alpes-Maritimes,07 Ardèche,08 Ardennes,' +
  '09 Ariège,10 Aube,11 Aude,12 Aveyron,13 Bouches-du-Rhône,14 Calvados,15 Cantal,16 Charente,17 Charente-Maritime,' +
  '18 Cher,19 Corrèze,20 Corse,21 Côte-d’Or,22 Côtes-d’Armor,23 Creuse,24 Dordogne,25 Doubs,26 Drôme,27 Eure,' +
  '28 Eure-et-Loir,29 Finistère,30 Gard,31 Haute-Garonne,32 Gers,33 Gironde,34 Hérault,35 Ille-et-Vilaine,36 Indre,' +
  '37 Indre-et-Loire,38 Isère,39 Jura,40 Landes,41 Loir-et-Cher,42 Loire,43 Haute-Loire,44 Loire-Atlantique,45 Loiret,' +
  '46 Lot,47 Lot-et-Garonne,48 Lozère,49 Maine-et-Loire,50 Manche,51 Marne,52 Haute-Marne,53 Mayenne,' +
  '54 Meurthe-et-Moselle,55 Meuse,56 Morbihan,57 Moselle,58 Nièvre,59 Nord,60 Oise,61 Orne,62 Pas-de-Calais,' +
  '63 Puy-de-Dôme,64 Pyrénées-Atlantiques,65 Hautes-Pyrénées,66 Pyrénées-Orientales,67 Bas-Rhin,68 Haut-Rhin,69 Rhône,' +
  '70 Haute-Saône,71 Saône-et-Loire,72 Sarthe,73 Savoie,74 Haute-Savoie,75 Paris,76 Seine-Maritime,77 Seine-et-Marne,' +
  '78 Yvelines,79 Deux-Sèvres,80 Somme,81 Tarn,82 Tarn-et-Garonne,83 Var,84 Vaucluse,85 Vendée,86 Vienne,' +
  '87 Haute-Vienne,88 Vosges,89 Yonne,90 Territoire de Belfort,91 Essonne,92 Hauts-de-Seine,93 Seine-Saint-Denis,' +
  '94 Val-de-Marne,95 Val-d’Oise';

export const regions: ReadonlyMap<string, Region> = new Map(
  regionNames.split(',').map((entry) => [entry.slice(0, 2), { code: entry.slice(0, 2), name: entry.slice(3) }]),
);

const france = countries.get('FR')!;

export const towns: readonly Town[] = [
  ...frenchTowns.map(([name, longitude, latitude, thousands, postcode]): Town => {
    const region = regions.get(postcode.slice(0, 2))!;
    return { name, position: [longitude, latitude], inhabitants: thousands * 1000, postcode, region, country: france };
  }),
  ...foreignTowns.map(([name, longitude, latitude, thousands, postcode, country]): Town => {
    const position: Position = [longitude, latitude];
    return { name, position, inhabitants: thousands * 1000, postcode, country: countries.get(country)! };
  }),
];

export const nameIn = (name: string, language: Language): string =>
  (language === 'fr' ? undefined : translatedNames[name]?.[language]) ?? name;
