import type { ConnectorType } from '@domain/charging/connector-type';
import type { PaymentMode } from '@domain/charging/payment-mode';

/** Which charging stations the map shows. */
export interface ChargingLocationFilters {
  /** In kW; 0 is no minimum. */
  readonly minPower: number;
  /** A station needs only one of these connectors, and only one of the brands. */
  readonly selectedConnectors: readonly ConnectorType[];
  readonly selectedBrands: readonly string[];
  readonly only24hOpeningHours: boolean;
  readonly onlyKnownAvailability: boolean;
  readonly onlyFavorites: boolean;
  readonly hideOutOfService: boolean;
  readonly onlyWithoutFee: boolean;
  readonly onlyPelmElectric: boolean;
  /** No screen sets this any more, but stored filters may hold it, and then it is counted. */
  readonly unwantedPaymentMethods: readonly PaymentMode[];
  /** Whether to keep the filters for the next start of the app. */
  readonly memorizeFilters: boolean;
}

export const NO_FILTERS: ChargingLocationFilters = {
  minPower: 0,
  selectedConnectors: [],
  selectedBrands: [],
  only24hOpeningHours: false,
  onlyKnownAvailability: false,
  onlyFavorites: false,
  hideOutOfService: false,
  onlyWithoutFee: false,
  onlyPelmElectric: false,
  unwantedPaymentMethods: [],
  memorizeFilters: false,
};

export const getSelectedFiltersCount = (filters: ChargingLocationFilters): number =>
  [
    ...filters.selectedConnectors,
    ...filters.selectedBrands,
    ...filters.unwantedPaymentMethods,
    filters.minPower > 0,
    filters.hideOutOfService,
    filters.only24hOpeningHours,
    filters.onlyKnownAvailability,
    filters.onlyFavorites,
    filters.onlyWithoutFee,
    filters.onlyPelmElectric,
  ].filter(Boolean).length;

/** What analytics call the filters, such as "filtre-electrique-voir-resultats-[PUISSANCE:43]-memoriser". */
export function describeFilters(filters: ChargingLocationFilters): string {
  const groups = {
    PUISSANCE: [filters.minPower],
    CONNECTEUR: filters.selectedConnectors,
    MARQUES: filters.selectedBrands,
    DISPONIBILITE: [
      filters.onlyKnownAvailability && 'dispo-connue',
      filters.only24hOpeningHours && 'bornes-24h/24',
      filters.hideOutOfService && 'masquer-bornes-hs',
    ],
    FAVORITES: [filters.onlyFavorites && 'bornes-favorites'],
    MODE_PAIEMENT: [filters.onlyWithoutFee && 'gratuit', filters.onlyPelmElectric && 'pass-pelm'],
  };
  const parts = Object.entries(groups).map(([name, values]) => {
    const chosen = values.filter(Boolean).join();
    return chosen && `[${name}:${chosen}]`;
  });
  return ['filtre-electrique-voir-resultats', ...parts, filters.memorizeFilters && 'memoriser']
    .filter(Boolean)
    .join('-');
}
