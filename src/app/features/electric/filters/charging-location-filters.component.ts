/*
 * Holds a working copy of the charging station filters while the user edits them, and hands it to
 * the filter service only on applying. On opening, the copy is taken from the service and adjusted
 * to what this user can see and what the chosen power allows. The rows for payment, brands,
 * availability and memory are computed from the copy, and each row carries the change that a tap
 * would make. Such changes are merged back into the copy, which renews the rows.
 */
import { Component, type OnInit, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { STATIC_RESOURCES_URL } from '@core/environment/environment.tokens';
import { IonIcon } from '@core/icons/ion-icon';
import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';
import { CoverComponent } from '@kit/cover/cover.component';
import { SecondaryButtonStyle } from '@kit/secondary-button/secondary-button-style';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

import { ConnectorType } from '@domain/charging/connector-type';
import { ChargingLocationService } from '@domain/charging/charging-location.service';
import { ChargingLocationFilterService } from './charging-location-filter.service';
import {
  type ChargingLocationFilters,
  NO_FILTERS,
  describeFilters,
  getSelectedFiltersCount,
} from './charging-location-filters';
import { type FilterRow, FilterRowsComponent } from './filter-rows.component';

/** The types of connector, the common ones first. `maxPower` is in kW. */
const CONNECTORS = [
  { type: ConnectorType.Type3c, maxPower: 23 },
  { type: ConnectorType.Type1, maxPower: 8 },
  { type: ConnectorType.Type2, maxPower: 44 },
  { type: ConnectorType.CHAdeMO, maxPower: 400 },
  { type: ConnectorType.Type2cable, maxPower: 50 },
  { type: ConnectorType.ComboType2, maxPower: 308 },
  { type: ConnectorType.DomesticEF, maxPower: 7 },
  { type: ConnectorType.Type3a, maxPower: 8 },
  { type: ConnectorType.P17B, maxPower: 8 },
  { type: ConnectorType.P17R, maxPower: 29 },
  { type: ConnectorType.TeslaRoadster, maxPower: 130 },
  { type: ConnectorType.AVCON, maxPower: 6 },
];
/**
 * Ends with ComboType2. The order of `CONNECTORS` matters, as moving an entry across this limit
 * changes what is shown at first.
 */
const COMMON_CONNECTORS = CONNECTORS.slice(0, 6);

/** `name` is how the map knows a network, `key` ends the key of its text. */
const BRANDS = [
  { name: 'EasyCharge', key: 'EasyCharge', logo: 'EasyCharge' },
  { name: 'FreshMile', key: 'Freshmile', logo: 'Freshmile' },
  { name: 'Ionity', key: 'Ionity', logo: 'Ionity' },
  { name: 'ShellRecharge', key: 'ShellRecharge', logo: 'Shell Recharge' },
  { name: 'Total', key: 'Total', logo: 'TotalEnergies' },
  { name: 'Tesla', key: 'Tesla', logo: 'Tesla' },
  { name: 'VauclusElec', key: 'VauclusElec', logo: 'VauclusElec' },
  { name: 'Smoys', key: 'Smoys', logo: 'Smoys' },
];

/** The filters that are on or off. */
type Switch = {
  /**
   * Maps each name to itself if its value is a boolean and to `never` otherwise, so the lookup
   * below leaves only the names of switches. `minPower` and the lists drop out, which is why
   * `rowOf` can simply negate a value.
   */
  [Name in keyof ChargingLocationFilters]: ChargingLocationFilters[Name] extends boolean ? Name : never;
}[keyof ChargingLocationFilters];

/** Lets the user choose which charging stations the map shows. The answer is true when the filters are applied. */
@Component({
  selector: 'app-charging-location-filters',
  imports: [CoverComponent, FilterRowsComponent, IonIcon, SecondaryButtonComponent, TranslatePipe],
  templateUrl: './charging-location-filters.component.html',
  styleUrl: './charging-location-filters.component.scss',
})
export class ChargingLocationFiltersComponent implements OnInit {
  protected readonly chargingLocationService = inject(ChargingLocationService);
  private readonly filterService = inject(ChargingLocationFilterService);
  private readonly trackingService = inject(TrackingService);
  private readonly logos = `${inject(STATIC_RESOURCES_URL)}/charging-pool/brands/`;

  readonly pelmElectricEnabled = input(false);
  /** Whether the customer has the charging pass, and so can have favourites. */
  readonly isUserElectric = input(false);
  /**
   * Is put directly before "filtrer/", so it has to bring its own closing slash: "/electric/"
   * gives "/electric/filtrer/".
   */
  readonly parentScreenName = input('');
  readonly modalRef = injectModalRef<boolean>();

  /** The filters as the user sets them. The map follows only when they are applied. */
  protected readonly filters = signal(NO_FILTERS);
  /**
   * `memorizeFilters` is not counted, so the memory alone does not make this true.
   */
  protected readonly isAnySet = computed(() => getSelectedFiltersCount(this.filters()) > 0);
  protected readonly hasAllConnectors = signal(false);
  protected readonly connectors = computed(() => (this.hasAllConnectors() ? CONNECTORS : COMMON_CONNECTORS));

  /**
   * `rowOf` reads the `filters` signal, so calling it in here is what renews the rows after each
   * change.
   */
  protected readonly payment = computed(() => {
    const pass = this.rowOf('onlyPelmElectric', 'pages.charging-location.pelm-electric-compatible');
    const free = this.rowOf('onlyWithoutFee', 'pages.charging-location-filters.payment-methods-group.onlyWithoutFee');
    const favorites = this.rowOf('onlyFavorites', 'pages.charging-location.favorites-bornes');
    return [
      ...(this.pelmElectricEnabled() ? [{ ...pass, image: 'assets/images/pass.svg' }] : []),
      { ...free, icon: 'app-euro' },
      ...(this.isUserElectric() ? [{ ...favorites, icon: 'app-heart-outline' }] : []),
    ];
  });
  /**
   * Each row holds the whole new list, not just its own brand, as `change` replaces lists. With
   * Tesla chosen, the row of Ionity carries Tesla and Ionity, and the row of Tesla an empty list.
   */
  protected readonly brands = computed(() => {
    const { selectedBrands } = this.filters();
    return BRANDS.map(({ name, key, logo }): FilterRow => ({
      text: `pages.charging-location.brand.${key}`,
      image: `${this.logos}${logo}.png`,
      isOn: selectedBrands.includes(name),
      change: { selectedBrands: toggle(selectedBrands, name) },
    }));
  });
  protected readonly availability = computed(() => [
    this.rowOf('onlyKnownAvailability', 'pages.charging-location-filters.availability-group.onlyKnownDisponibility'),
    this.rowOf('hideOutOfService', 'pages.charging-location-filters.availability-group.hideOutOfService'),
    this.rowOf('only24hOpeningHours', 'pages.charging-location-filters.availability-group.only24hOpeningHours'),
  ]);
  /**
   * The memory is a switch like the others and so fits the same kind of row, but it survives a
   * reset.
   */
  protected readonly memory = computed(() => [
    {
      ...this.rowOf('memorizeFilters', 'pages.charging-location-filters.filters-save-group.title'),
      note: 'pages.charging-location-filters.filters-save-group.notes',
    },
  ]);

  /**
   * In kW. At 300 only CHAdeMO (400) and ComboType2 (308) remain possible, while at 3 every
   * connector does.
   */
  protected readonly powers = [3, 7, 18, 43, 100, 300];
  protected readonly buttonStyle = SecondaryButtonStyle.onGreyBackground;

  private readonly screenName = computed(() => `${this.parentScreenName()}filtrer/`);

  /**
   * Until the service has read the stored filters, the screen works with `NO_FILTERS`.
   */
  async ngOnInit(): Promise<void> {
    this.trackingService.trackScreen(this.screenName());
    const filters = await this.filterService.getFilters();
    // Without the pass there is no row for favourites, so the user could not switch this filter
    // off.
    this.filters.set({ ...filters, onlyFavorites: filters.onlyFavorites && this.isUserElectric() });
    // Opens the full list if a connector outside the common ones is chosen, as its tile would
    // otherwise be hidden.
    this.hasAllConnectors.set(
      filters.selectedConnectors.some((type) => !COMMON_CONNECTORS.some((common) => common.type === type)),
    );
    // The filters may come with connectors too weak for their power. This reads `filters`, so it
    // has to follow the `set` above.
    this.setMinPower(filters.minPower);
  }

  /**
   * Merges only the top level: a list that is passed replaces the old one, so callers give it
   * complete.
   */
  protected change(filters: Partial<ChargingLocationFilters>): void {
    this.filters.update((others) => ({ ...others, ...filters }));
  }

  /** Also deselects the connectors that cannot take this power. */
  protected setMinPower(minPower: number): void {
    const { selectedConnectors } = this.filters();
    // The limit itself is enough, and 0 lets every connector pass. At 43, Type2 (44) stays and
    // Type1 (8) goes. Lowering the power later does not bring deselected connectors back.
    const able = CONNECTORS.filter(({ maxPower }) => maxPower >= minPower).map(({ type }) => type);
    this.change({ minPower, selectedConnectors: selectedConnectors.filter((type) => able.includes(type)) });
  }

  /**
   * Does not compare the connector with `minPower`, so it is meant for connectors that can take
   * the chosen power.
   */
  protected toggleConnector(type: ConnectorType): void {
    this.change({ selectedConnectors: toggle(this.filters().selectedConnectors, type) });
  }

  protected showHideConnectors(): void {
    // Has to be checked before the flip below, so that only opening the list is reported, not
    // closing it.
    if (!this.hasAllConnectors()) {
      this.trackingService.sendCTAEvent(this.screenName(), 'voir-tous-les-connecteur');
    }
    this.hasAllConnectors.update((hasAll) => !hasAll);
  }

  /**
   * Keeps the user's choice about the memory. The map changes only on applying, and the service
   * then stores the empty filters, so that older stored ones do not return.
   */
  protected resetFilters(): void {
    this.filters.update(({ memorizeFilters }) => ({ ...NO_FILTERS, memorizeFilters }));
  }

  protected async applyFilters(): Promise<void> {
    const filters = this.filters();
    // Not awaited, so the modal closes without waiting for the storage.
    void this.filterService.setFilters(filters);
    // The event is sent only once the modal has really closed, and describes the filters as they
    // were when applying began.
    if (await this.modalRef.close(true)) {
      this.trackingService.sendCTAEvent(this.screenName(), describeFilters(filters));
    }
  }

  /**
   * The row carries the opposite of the present value: while `onlyWithoutFee` is false, its change
   * is `onlyWithoutFee: true`.
   */
  private rowOf(filter: Switch, text: string): FilterRow {
    const isOn = this.filters()[filter];
    return { text, isOn, change: { [filter]: !isOn } };
  }
}

/**
 * Returns a new list and leaves the given one alone, as the signals hold it. A new value goes to
 * the end, so the order is that of choosing.
 */
const toggle = <T>(list: readonly T[], value: T): T[] =>
  list.includes(value) ? list.filter((other) => other !== value) : [...list, value];
