import type { ExpressionSpecification } from 'maplibre-gl';

import { ChargeType } from '@domain/charging/charge-type';
import type { ChargingPoolStatusBitmap } from '@domain/charging/charging-location';
import type { ChargingLocationFilters } from './charging-location-filters';

const STATES = ['unknown', 'outoforder', 'busy', 'available'] as const;

type State = (typeof STATES)[number];

/** The stations in each state, by their identifiers on the map. */
export type StationsByState = Readonly<Record<State, readonly number[]>>;

export const NO_STATES: StationsByState = { unknown: [], outoforder: [], busy: [], available: [] };

export function groupByState(bitmap: ChargingPoolStatusBitmap): StationsByState {
  const states = new Map<number, State>();
  for (const [key, status] of Object.entries(bitmap)) {
    const id = parseInt(key, 10);
    if (Number.isSafeInteger(id)) {
      states.set(id, STATES[status] ?? 'available');
    }
  }
  const idsIn = (state: State): number[] => [...states.keys()].filter((id) => states.get(id) === state);
  return {
    unknown: idsIn('unknown'),
    outoforder: idsIn('outoforder'),
    busy: idsIn('busy'),
    available: idsIn('available'),
  };
}

const SPEED: ExpressionSpecification = [
  'match',
  ['get', 'ChargeType'],
  ChargeType.Fast,
  '-fast',
  ChargeType.Accelerated,
  '-accelerated',
  ChargeType.MidAccelerated,
  '-midaccelerated',
  '-standard',
];
const PASS: ExpressionSpecification = ['case', ['==', ['get', 'IsFrpel'], 'True'], '-pelmelec', ''];

/** The name of a station's symbol, such as "available-fast-pelmelec". Stations out of order have no speed in it. */
export const getIconExpression = ({ outoforder, busy, available }: StationsByState): ExpressionSpecification => [
  'concat',
  matchId({ outoforder, busy, available }, 'unknown'),
  matchId({ '': outoforder }, SPEED),
  PASS,
];

/** Gives each group of stations its value. The map refuses an empty group, and a `match` without groups. */
function matchId(
  values: Record<string, readonly number[]>,
  otherwise: string | ExpressionSpecification,
): string | ExpressionSpecification {
  const branches = Object.entries(values).flatMap(([value, ids]) => (ids.length ? [ids, value] : []));
  return branches.length
    ? (['match', ['id'], ...branches, otherwise] as unknown as ExpressionSpecification)
    : otherwise;
}

/** The slower stations show only from these zoom levels on, where the map has room for them. */
const SPEEDS_BY_ZOOM: [zoom: number, types: ChargeType[]][] = [
  [0, [ChargeType.Fast]],
  [9, [ChargeType.Accelerated]],
  [10, [ChargeType.MidAccelerated]],
  [12, [ChargeType.Unknown, ChargeType.Standard]],
];

const isTrue = (property: string): ExpressionSpecification => ['==', ['get', property], 'True'];
/** Among thousands of stations, `match` finds an identifier at once, while `in` searches the whole list. */
const isNoneOf = (ids: readonly number[]): ExpressionSpecification => ['match', ['id'], [...ids], false, true];

export function getFiltersExpression(
  filters: ChargingLocationFilters,
  zoom: number,
  states: StationsByState,
  favorites: readonly number[],
): ExpressionSpecification {
  const { minPower, selectedConnectors, selectedBrands } = filters;
  const speeds = SPEEDS_BY_ZOOM.flatMap(([from, types]) => (zoom >= from ? types : []));
  const parts: [isOn: boolean, test: ExpressionSpecification][] = [
    [minPower > 0, ['>=', ['to-number', ['get', 'ConnectorMaxPower']], minPower]],
    [filters.onlyFavorites, ['in', ['id'], ['literal', [...favorites]]]],
    [filters.onlyKnownAvailability && states.unknown.length > 0, isNoneOf(states.unknown)],
    [filters.hideOutOfService && states.outoforder.length > 0, isNoneOf(states.outoforder)],
    [filters.onlyPelmElectric, isTrue('IsFrpel')],
    [filters.onlyWithoutFee, isTrue('IsFree')],
    [filters.only24hOpeningHours, isTrue('IsH24j7service')],
    [selectedConnectors.length > 0, ['any', ...selectedConnectors.map(hasConnector)]],
    [selectedBrands.length > 0, ['in', ['get', 'Brand'], ['literal', [...selectedBrands]]]],
    [true, ['in', ['get', 'ChargeType'], ['literal', speeds]]],
  ];
  return ['all', ...parts.flatMap(([isOn, test]) => (isOn ? [test] : []))];
}

/** The tiles list a station's connectors in one text, each between hyphens. */
const hasConnector = (type: string): ExpressionSpecification => [
  'in',
  `-${type}-`,
  ['string', ['get', 'ConnectorTypes']],
];
