/*
 * Answers text searches and position lookups with places of the sandbox's geography, in the
 * geocoding service's feature shape. Both ways in build a `Found`, which `written` turns into a
 * feature in the languages asked for. A text search scores an index that the first search builds
 * and the module then keeps. A position lookup needs no index: it goes from the country to the
 * nearest town and its streets. House numbers are measured along a street's line, in both
 * directions with the same spacing, so an address found by position can be searched again.
 */
import type { GeocodingContext, GeocodingFeature } from '@domain/places/geocoding-answer';
import { motorwayAreas } from '../world/geography/areas.ts';
import { countryAt } from '../world/geography/borders.ts';
import { distanceBetween, lengthOf, nearestPointOn, type Position } from '../world/geography/geometry.ts';
import { nameIn, towns, type Country, type Language, type Region, type Town } from '../world/geography/places.ts';
import { sights } from '../world/geography/sights.ts';
import { allStreets, type Street } from '../world/geography/streets.ts';

export type PlaceType = 'address' | 'poi' | 'postcode' | 'place' | 'region' | 'country';

export interface GeocodingQuery {
  languages: readonly Language[];
  /** Upper case codes; all countries when empty. */
  countries: readonly string[];
  types: readonly PlaceType[];
  limit: number;
  proximity?: Position;
  box?: readonly [west: number, south: number, east: number, north: number];
  /** Whether the last word may be unfinished. */
  autocomplete: boolean;
}

/** A place that was found, before `written` makes the service's record of it. */
interface Found {
  type: PlaceType;
  name: string;
  position: Position;
  town?: Town;
  region?: Region;
  country: Country;
  houseNumber?: string;
  /** What the full name says between the name and the town. */
  detail?: string;
}

/**
 * House n covers the metres from 8(n - 1) to 8n along the street's line. `addressAt` and
 * `atNumber` must share this value, or a number read at one position would be found at another.
 */
const metresPerHouseNumber = 8;

/** The text without accents, capitals and punctuation, so that two spellings of a name are equal. */
export const simplified = (text: string): string =>
  text
    .replaceAll('œ', 'oe')
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, ' ')
    .replace(/\bst\b/g, 'saint')
    .replace(/\bste\b/g, 'sainte')
    .trim();

/**
 * One searchable place with its words prepared, so that a search compares plain simplified words.
 * `street` is set for addresses alone, because `atNumber` needs the line to place a house.
 */
interface Entry {
  found: Found;
  street?: Street;
  /**
   * The simplified name as a whole, for the bonus that `scoreOf` gives when the typed text begins
   * or equals it.
   */
  name: string;
  /** The words of the place itself; `around` has those of the places around it. */
  own: string[];
  around: string[];
  /**
   * The score before the text is compared. A town of 100,000 inhabitants has 60 + 9 × 5 = 105 and
   * its streets 20 + 7 × 5 = 55, so the town leads when both fit equally well.
   */
  weight: number;
}

/**
 * Filled by the first call of `entries` and not renewed: a later change of towns or streets stays
 * unseen until the module is loaded again.
 */
let index: Entry[] | undefined;

function entries(): Entry[] {
  return (index ??= [
    ...towns.map((town) => entryOf(placeOf(town), 60 + 9 * Math.log10(town.inhabitants))),
    ...motorwayAreas.map(({ name, motorway, position, town }) =>
      entryOf({ type: 'poi', name, position, ...within(town), detail: motorway }, 62),
    ),
    ...sights.map(({ name, position, town }) => entryOf({ type: 'poi', name, position, ...within(town) }, 80)),
    ...allStreets()
      .filter(({ name }) => name)
      .map((street) => {
        // The town's size ranks streets of the same name: 55 with 100,000 inhabitants, 48 with
        // 10,000.
        const weight = 20 + 7 * Math.log10(street.town.inhabitants);
        // The middle point of the line stands for the street as a whole, until a house number asks
        // for a more precise position.
        return { ...entryOf(addressOf(street, street.line[Math.floor(street.line.length / 2)]), weight), street };
      }),
  ]);
}

function entryOf(found: Found, weight: number): Entry {
  const { town, region, country, type } = found;
  // Towns can also be found by their English and German names, whatever language the answer is in.
  const names = type === 'place' ? [found.name, nameIn(found.name, 'en'), nameIn(found.name, 'de')] : [found.name];
  // A missing town or region becomes an empty word. That does no harm, since typed words are not
  // empty and so fit no empty one.
  const around = [town?.name, town?.postcode, region?.name, country.names.fr].map((name) => simplified(name ?? ''));
  return {
    found,
    name: simplified(found.name),
    own: names.flatMap((name) => simplified(name).split(' ')),
    around: around.flatMap((name) => name.split(' ')),
    weight,
  };
}

const within = (town: Town): Pick<Found, 'town' | 'region' | 'country'> => ({
  town,
  region: town.region,
  country: town.country,
});
const placeOf = (town: Town): Found => ({ type: 'place', name: town.name, position: town.position, ...within(town) });
const addressOf = ({ name, town }: Street, position: Position): Found => ({
  type: 'address',
  name,
  position,
  ...within(town),
});

/** Finds places by name, the best known and the nearest first. A text without a match counts as mistyped. */
export function findPlaces(text: string, query: GeocodingQuery): GeocodingFeature[] {
  // Splits off a leading number of up to four digits, if a word that starts with a letter follows.
  // `12 rue de la republique lyon` gives house 12, while `26000` stays a word and can fit a
  // postcode.
  const [, houseNumber, wanted] = /^(?:(\d{1,4}(?: (?:bis|ter))?) (?=\D))?(.*)$/.exec(simplified(text)) ?? [];
  // `69003` becomes `69001` here, before any comparison, because the index knows just the town's
  // single postcode.
  const words = wanted.split(' ').filter(Boolean).map(withoutDistrict);
  // An empty text, or one of punctuation alone, ends here; `scoreOf` relies on a first word and
  // divides by the number of words.
  if (!words.length) {
    return [];
  }

  // Filtering comes before scoring, so the limit cuts off only places that the query accepts. With
  // a house number just addresses remain, as nothing else could carry it.
  const candidates = entries().filter(
    ({ found }) => accepts(found, query) && (!houseNumber || found.type === 'address'),
  );
  // Ranks the candidates under one way of comparing words. A score of zero means no match and is
  // dropped before the limit applies.
  const matching = (matches: Matches): { entry: Entry; score: number }[] =>
    candidates
      .map((entry) => ({ entry, score: scoreOf(entry, words, query, matches) }))
      .filter(({ score }) => score > 0)
      .sort((a, b) => b.score - a.score)
      .slice(0, query.limit);
  const exact = matching((word, known, mayGoOn) => known === word || (mayGoOn && known.startsWith(word)));
  // The tolerant comparison runs only when the strict one found nothing, so guesses never mix with
  // true matches. The index entry holds the street's middle, so a house number gets its position
  // here.
  return (exact.length ? exact : matching(isMistyped)).map(({ entry: { found, street } }) =>
    written(street && houseNumber ? atNumber(street, houseNumber) : found, query.languages),
  );
}

/** Replaces the postcode of a great city's district: in this world each city has a single postcode. */
const withoutDistrict = (word: string): string => word.replace(/^(750|690|130)[012]\d$/, (_, city) => `${city}01`);

/** Whether a typed word fits a known one. With `mayGoOn`, the typed word may be only the beginning. */
type Matches = (word: string, known: string, mayGoOn: boolean) => boolean;

/** Whether the typed word has one letter wrong, missing or too many, but not its first. */
const isMistyped: Matches = (word, known, mayGoOn) => {
  let same = 0;
  // The length check ends the loop when both words are used up; without it two equal words would
  // compare undefined with undefined forever.
  while (same < word.length && word[same] === known[same]) {
    same++;
  }
  // Compares what is left after the common beginning: all of it, or just its start when the typed
  // word may go on.
  const ends = (typed: string, meant: string): boolean => (mayGoOn ? meant.startsWith(typed) : meant === typed);
  const [typed, meant] = [word.slice(same), known.slice(same)];
  // The last three cases are a letter wrong, missing and too many. `marseile` and `marseille`
  // share `marseil` and leave `e` and `le`; skipping one known letter makes them equal. Words of
  // up to three letters must fit as typed, as one letter off would change too much of them.
  return (
    (same === word.length && ends(typed, meant)) ||
    (same > 0 &&
      word.length > 3 &&
      (ends(typed.slice(1), meant.slice(1)) || ends(typed, meant.slice(1)) || ends(typed.slice(1), meant)))
  );
};

function scoreOf(entry: Entry, words: readonly string[], query: GeocodingQuery, matches: Matches): number {
  // Only the last word may be unfinished, and only with autocomplete: the words before it have
  // been typed to their end.
  const isAmong = (word: string, place: number, known: readonly string[]): boolean =>
    known.some((candidate) => matches(word, candidate, query.autocomplete && place === words.length - 1));
  const own = words.filter((word, place) => isAmong(word, place, entry.own));
  // One word must belong to the place itself, so `lyon` doesn't bring up streets that merely lie
  // there. A first word of two to five digits is exempt, which lets `26000` find a town through
  // its postcode.
  if (!own.length && !/^\d{2,5}$/.test(words[0])) {
    return 0;
  }
  // A single word that fits neither the place nor its surroundings rules the entry out, however
  // well the others fit.
  if (!words.every((word, place) => own.includes(word) || isAmong(word, place, entry.around))) {
    return 0;
  }

  const whole = words.join(' ');
  // Beginning with the whole text earns 30, with its first word alone 12. A name equal to the text
  // earns a further 30 below, so `lyon` gives Lyon 60.
  const beginning = entry.name.startsWith(whole) ? 30 : entry.name.startsWith(words[0]) ? 12 : 0;
  const exact = entry.name === whole ? 30 : 0;
  const far = query.proximity ? distanceBetween(query.proximity, entry.found.position) / 1000 : 0;
  // Favours places whose own name holds more of the words: three of five give 12 of the possible
  // 20.
  const named = (20 * own.length) / words.length;
  // Distance costs 9 points at 25 km, 18 at 75 km and at most 45, from 775 km on. The added 50
  // outweighs that, so an entry with a positive weight can't sink to the zero that means no match.
  return entry.weight + beginning + exact + named - Math.min(45, 9 * Math.log2(1 + far / 25)) + 50;
}

/**
 * An empty list or a missing box sets no limit; the edges of the box count as inside.
 */
function accepts({ type, country, position: [longitude, latitude] }: Found, query: GeocodingQuery): boolean {
  const { types, countries, box } = query;
  return (
    (!types.length || types.includes(type)) &&
    (!countries.length || countries.includes(country.code)) &&
    (!box || (longitude >= box[0] && latitude >= box[1] && longitude <= box[2] && latitude <= box[3]))
  );
}

/** What lies at a position, from the address to the country. */
export function placesAt(position: Position, query: GeocodingQuery): GeocodingFeature[] {
  const country = countryAt(position);
  if (!country) {
    return [];
  }
  // Only towns of the same country compete, so a nearer one across the border can't give the
  // address.
  const near = towns
    .filter((town) => town.country === country)
    .map((town) => ({ town, distance: distanceBetween(town.position, position) }))
    .sort((a, b) => a.distance - b.distance)
    .at(0);
  // With no town within 60 km, the country is the only feature left to report.
  const town = near && near.distance < 60_000 ? near.town : undefined;

  // Goes from the smallest place to the largest, an order that callers see and that decides what
  // the limit cuts off.
  const found: Found[] = [];
  if (town) {
    found.push(addressAt(position, town));
    found.push({ type: 'postcode', name: town.postcode, position: town.position, ...within(town) });
    found.push(placeOf(town));
    if (town.region) {
      found.push({ type: 'region', name: town.region.name, position: town.position, country });
    }
  }
  found.push({ type: 'country', name: country.names.fr, position, country });
  // The box is left out, because the position itself already says where to look.
  return found
    .filter((place) => accepts(place, { ...query, box: undefined }))
    .slice(0, query.limit)
    .map((place) => written(place, query.languages));
}

/** The nearest house of the town's streets, or the road outside the towns. */
function addressAt(position: Position, town: Town): Found {
  const nearest = allStreets()
    .filter((street) => street.town === town && street.name)
    .map((street) => ({ street, ...nearestPointOn(street.line, position) }))
    .sort((a, b) => a.distance - b.distance)
    .at(0);
  // More than 400 m from every named street, the address is a road named after the town, at the
  // position itself and without a number.
  if (!nearest || nearest.distance > 400) {
    return { type: 'address', name: `Route de ${town.name}`, position, ...within(town) };
  }
  const { street, segment, position: house } = nearest;
  // Measures from the start of the line through the corners already passed to the house. At 20 m
  // the number is floor(20 / 8) + 1 = 3.
  const along = lengthOf([...street.line.slice(0, segment + 1), house]);
  return { ...addressOf(street, house), houseNumber: String(Math.floor(along / metresPerHouseNumber) + 1) };
}

function atNumber(street: Street, houseNumber: string): Found {
  // Reverses `addressAt` by aiming at the middle of the house's stretch: number 3 lies at 2.5 × 8
  // = 20 m. `parseInt` ignores `bis` and `ter`, so `3 bis` shares the position of 3.
  let left = (Number.parseInt(houseNumber) - 0.5) * metresPerHouseNumber;
  for (let i = 1; i < street.line.length; i++) {
    const [from, to] = [street.line[i - 1], street.line[i]];
    const length = distanceBetween(from, to);
    if (left <= length) {
      const share = left / length;
      const house: Position = [from[0] + (to[0] - from[0]) * share, from[1] + (to[1] - from[1]) * share];
      return { ...addressOf(street, house), houseNumber };
    }
    left -= length;
  }
  // A number beyond the street's end is kept as typed and placed at the last point.
  return { ...addressOf(street, street.line[street.line.length - 1]), houseNumber };
}

/** The feature as the geocoding service writes it, its texts also in each language asked for. */
function written(found: Found, languages: readonly Language[]): GeocodingFeature {
  const { type, position, houseNumber, country } = found;
  // With no language asked for, the plain texts are in French and the texts with a language suffix
  // are absent.
  const [first = 'fr'] = languages;
  const texts = Object.fromEntries(
    languages.flatMap((language) => [
      [`text_${language}`, ownText(found, language)],
      [`place_name_${language}`, fullName(found, language)],
    ]),
  );
  return {
    place_type: [type],
    properties: type === 'country' ? { short_code: country.code.toLowerCase() } : {},
    ...texts,
    text: ownText(found, first),
    place_name: fullName(found, first),
    geometry: { type: 'Point', coordinates: position },
    ...(houseNumber && { address: houseNumber }),
    context: contextOf(found, languages),
  };
}

const ownText = ({ type, name, country }: Found, language: Language): string =>
  type === 'country' ? country.names[language] : type === 'place' ? nameIn(name, language) : name;

function fullName(found: Found, language: Language): string {
  const { type, town, region, country, houseNumber, detail } = found;
  const own = [houseNumber, ownText(found, language)].filter(Boolean).join(' ');
  if (type === 'country') {
    return own;
  }
  // What stands between the name and the country for each type. Absent parts are dropped when
  // joining, so a town without a region reads `Genève, Suisse`.
  const around = {
    address: [town && `${town.postcode} ${nameIn(town.name, language)}`],
    poi: [detail, town && `${town.postcode} ${nameIn(town.name, language)}`],
    postcode: [town && nameIn(town.name, language)],
    place: [region?.name],
    region: [],
  }[type];
  return [own, ...around, country.names[language]].filter(Boolean).join(', ');
}

function contextOf({ type, town, region, country }: Found, languages: readonly Language[]): GeocodingContext[] {
  const context: GeocodingContext[] = [];
  const [first = 'fr'] = languages;
  // The id comes from the French text whatever languages are asked for, so a place keeps its id
  // across languages.
  const add = (kind: PlaceType, textIn: (language: Language) => string, more: object = {}): void => {
    const texts = languages.map((language) => [`text_${language}`, textIn(language)]);
    context.push({ id: idOf(kind, textIn('fr')), ...more, ...Object.fromEntries(texts), text: textIn(first) });
  };
  // The context runs from small to large and leaves out the feature's own level: a postcode
  // doesn't list itself, nor does a town below.
  if (town && (type === 'address' || type === 'poi' || type === 'place')) {
    add('postcode', () => town.postcode);
  }
  if (town && type !== 'place' && type !== 'region') {
    add('place', (language) => nameIn(town.name, language));
  }
  if (region && type !== 'region') {
    add('region', () => region.name, { short_code: `FR-${region.code}` });
  }
  if (type !== 'country') {
    add('country', (language) => country.names[language], { short_code: country.code.toLowerCase() });
  }
  return context;
}

function idOf(type: PlaceType, text: string): string {
  let hash = 7;
  for (const character of text) {
    // The remainder keeps the hash below 2^32, so the next product with 31 is still an exact
    // integer. `A` gives 7 × 31 + 65 = 282.
    hash = (hash * 31 + character.codePointAt(0)!) % 4294967291;
  }
  return `${type}.${hash}`;
}
