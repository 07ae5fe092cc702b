/*
 * Evaluates the expressions with MapLibre's own style library instead of comparing their
 * structure, so an expression that the map would refuse fails here too. Both groups build small
 * stations like those in the map tiles, and sort their states with `groupByState`.
 */
import { createExpression, featureFilter, type Feature } from '@maplibre/maplibre-gl-style-spec';

import { ConnectorType } from '@domain/charging/connector-type';
import { type ChargingLocationFilters, NO_FILTERS } from './charging-location-filters';
import { type StationsByState, getFiltersExpression, getIconExpression, groupByState } from './map-expressions';

/**
 * The properties are all text, as the expressions expect: "True" rather than true, and "22" for a
 * number.
 */
const station = (id: number, properties: Record<string, string>): Feature => ({ type: 'Point', id, properties });

function iconOf(feature: Feature, states: StationsByState): unknown {
  const { result, value } = createExpression(getIconExpression(states), 'icon-image');
  // If the expression is refused, the errors are returned, so that the failed comparison shows
  // them.
  return result === 'success' ? value.evaluate({ zoom: 12 }, feature) : value;
}

describe('the symbol of a station', () => {
  // The status is an index into the states, so 0 is unknown and 3 is available. 7 has no entry and
  // counts as available, the key "abc" is skipped, and station 6 is left out to be unknown.
  const states = groupByState({ 1: 0, 2: 1, 3: 2, 4: 3, 5: 7, abc: 1 });

  it.each([
    [1, 'Fast', 'unknown-fast'],
    [2, 'Fast', 'outoforder'],
    [3, 'Accelerated', 'busy-accelerated'],
    [4, 'MidAccelerated', 'available-midaccelerated'],
    [5, 'Standard', 'available-standard'],
    [6, 'Unknown', 'unknown-standard'],
  ])('%i of the class %s is %s', (id, ChargeType, name) => {
    expect(iconOf(station(id, { ChargeType }), states)).toBe(name);
    expect(iconOf(station(id, { ChargeType, IsFrpel: 'True' }), states)).toBe(`${name}-pelmelec`);
  });

  // Empty groups must not reach `match`. With only station 4 available, two groups drop out, and
  // with no states the plain fallback remains.
  it.each([
    ['all are free', { 4: 3 }, 'available-fast'],
    ['no state is known', {}, 'unknown-fast'],
  ])('stands also when %s', (_, bitmap, name) => {
    expect(iconOf(station(4, { ChargeType: 'Fast' }), groupByState(bitmap))).toBe(name);
  });
});

describe('the filter of the stations', () => {
  const states = groupByState({ 1: 0, 2: 1, 3: 2, 4: 3 });
  const common = { ConnectorMaxPower: '22', ConnectorTypes: '-Type2-', Brand: 'Total', IsFrpel: 'False' };
  // Station 3 has "-Type2cable-", which does not contain "-Type2-", so a search for Type2 must not
  // find it.
  const stations = [
    station(1, { ...common, ChargeType: 'Fast', ConnectorMaxPower: '150', ConnectorTypes: '-ComboType2-CHAdeMO-' }),
    station(2, { ...common, ChargeType: 'Accelerated', IsFrpel: 'True', IsH24j7service: 'True' }),
    station(3, { ...common, ChargeType: 'MidAccelerated', ConnectorTypes: '-Type2cable-', IsFree: 'True' }),
    station(4, { ...common, ChargeType: 'Standard', Brand: 'Tesla' }),
  ];

  // The first rows test the limits at which slower stations appear. The others use zoom 12, where
  // every speed is shown, so that only the filter decides.
  it.each<[zoom: number, filters: Partial<ChargingLocationFilters>, shown: number[]]>([
    [8.9, {}, [1]],
    [9, {}, [1, 2]],
    [11.99, {}, [1, 2, 3]],
    [12, {}, [1, 2, 3, 4]],
    [12, { minPower: 43 }, [1]],
    [12, { selectedConnectors: [ConnectorType.Type2] }, [2, 4]],
    [12, { selectedConnectors: [ConnectorType.CHAdeMO, ConnectorType.Type2cable] }, [1, 3]],
    [12, { selectedBrands: ['Tesla', 'Ionity'] }, [4]],
    [12, { onlyKnownAvailability: true }, [2, 3, 4]],
    [12, { hideOutOfService: true }, [1, 3, 4]],
    [12, { onlyFavorites: true }, [3, 4]],
    [12, { onlyFavorites: true, onlyWithoutFee: true }, [3]],
    [12, { onlyPelmElectric: true }, [2]],
    [12, { only24hOpeningHours: true }, [2]],
  ])('at zoom %d with %o shows %o', (zoom, filters, shown) => {
    const expression = getFiltersExpression({ ...NO_FILTERS, ...filters }, zoom, states, [3, 4]);
    const { filter } = featureFilter(expression as Parameters<typeof featureFilter>[0], 'filter');
    expect(stations.filter((feature) => filter({ zoom }, feature)).map(({ id }) => id)).toEqual(shown);
  });

  // Both filters are on, but their groups are empty, so the conditions are left out instead of
  // building a `match` on an empty list.
  it('hides nothing for its state before there are states', () => {
    const filters = { ...NO_FILTERS, onlyKnownAvailability: true, hideOutOfService: true };
    const expression = getFiltersExpression(filters, 12, groupByState({}), []);
    const { filter } = featureFilter(expression as Parameters<typeof featureFilter>[0], 'filter');
    expect(stations.every((feature) => filter({ zoom: 12 }, feature))).toBe(true);
  });
});
