import { readData } from './data.ts';
import type { Position } from './geometry.ts';

export type Language = 'fr' | 'en' | 'de' | 'nl';
export const languages: readonly Language[] = ['fr', 'en', 'de', 'nl'];

export interface Country {
  /** Upper case, as in "FR". */
  code: string;
  /** The country's number in the atlas of borders. */
  atlasId: string;
  names: Record<Language, string>;
  /** Where its name stands on the map; the smallest countries have none. */
  label?: Position;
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

export const countries: ReadonlyMap<string, Country> = new Map(
  readData<Country[]>('countries').map((country) => [country.code, country]),
);

const regions = readData<Record<string, string>>('regions');

export const towns: readonly Town[] = readData<
  [name: string, longitude: number, latitude: number, thousands: number, postcode: string, country: string][]
>('towns').map(([name, longitude, latitude, thousands, postcode, country]) => {
  const code = postcode.slice(0, 2);
  return {
    name,
    position: [longitude, latitude],
    inhabitants: thousands * 1000,
    postcode,
    ...(country === 'FR' && { region: { code, name: regions[code] } }),
    country: countries.get(country)!,
  };
});

const translatedNames = readData<Record<string, Partial<Record<Language, string>>>>('names');

export const nameIn = (name: string, language: Language): string => translatedNames[name]?.[language] ?? name;
