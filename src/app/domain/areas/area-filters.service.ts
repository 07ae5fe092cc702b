import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

import { LoggerService } from '@core/logging/logger.service';
import { firstOfEach } from '@core/utils/lists';
import { getConnImgSrc } from '@domain/charging/connectors';

import type { AreaPlacemark, PrestationViewModel } from './area';
import { AreaChipName, findChipUrl, formatChipUrls } from './area-chips';
import { type AreaFilter, AreaFilterGroup, type AreaFilters, filterId } from './area-filters';
import {
  AreaOfferAndEventFilter,
  FILTERED_SERVICES,
  cardPaymentMethodCode,
  fuelTypeToTranslationKey,
  getAreaChargingPaymentMethods,
  getAreaFuelBrand,
  getAreaFuelTypes,
  getAreaOffersAndEvents,
  getAreaRestaurants,
  getAreaServices,
  getAreaShops,
} from './area-mapper';
import { capitalised, createPrestationId, distinctPrestations } from './prestations';

interface Group {
  group: AreaFilterGroup;
  /** The end of the translation key of the group's title. */
  title: string;
  /** The group's name in the logs. */
  name: string;
  /** The keys of the group's filters that an area passes. */
  keysOf: (area: AreaPlacemark) => string[];
  /** Makes the group's filters. Those without a label are left out later. */
  build: (areas: readonly AreaPlacemark[]) => (Omit<AreaFilter, 'id'> & { key: string })[];
}

const CLICK_AND_COLLECT = 'ClickAndCollect';

/** The labels are names, which are the same in every language. */
const OFFERS: Record<AreaOfferAndEventFilter, { label: string; chip: AreaChipName }> = {
  [AreaOfferAndEventFilter.Reward]: { label: 'Solvi', chip: AreaChipName.PelmTeam },
  [AreaOfferAndEventFilter.Event]: { label: 'Evènement', chip: AreaChipName.Animation },
  [AreaOfferAndEventFilter.ClubPelmTeam]: { label: 'Club Pelm Team', chip: AreaChipName.PelmTeam },
  [AreaOfferAndEventFilter.MenuFrimo]: { label: 'Menu Frimo', chip: AreaChipName.FrimoMenu },
  [AreaOfferAndEventFilter.AntiGaspi]: { label: 'Panier Anti-Gaspi', chip: AreaChipName.AntiGaspi },
  [AreaOfferAndEventFilter.MenuDuVardo]: { label: 'Menu du Vardo', chip: AreaChipName.VardoMenu },
  [AreaOfferAndEventFilter.Animation]: { label: 'Bon plan', chip: AreaChipName.Deal },
};

/** Makes the filters of lists of areas, and keeps what was ticked on each screen for as long as the app runs. */
@Injectable({ providedIn: 'root' })
export class AreaFiltersService {
  private readonly loggerService = inject(LoggerService);
  private readonly translateService = inject(TranslateService);

  private filtersSaveStateId = 'travel-TMP';
  private readonly filterSaveStates = new Map<string, ReadonlySet<string>>();
  private readonly allChipUrls = new Set<string>();

  private readonly groups: readonly Group[] = [
    {
      group: AreaFilterGroup.Restaurants,
      title: 'restaurants',
      name: 'Restaurant',
      keysOf: (area) => {
        const restaurants = getAreaRestaurants(area);
        const hasClickAndCollect = restaurants.some((restaurant) => restaurant.hasClickAndCollect);
        return [...restaurants.map(createPrestationId), ...(hasClickAndCollect ? [CLICK_AND_COLLECT] : [])];
      },
      build: (areas) => {
        const restaurants = distinctPrestations(areas.flatMap(getAreaRestaurants));
        const clickAndCollect = {
          key: CLICK_AND_COLLECT,
          label: 'Click & Collect',
          image: 'assets/images/areas/click-and-collect.svg',
        };
        return [
          ...(restaurants.some(({ hasClickAndCollect }) => hasClickAndCollect) ? [clickAndCollect] : []),
          ...toBrandFilters(restaurants, 'assets/images/areas/food.svg'),
        ];
      },
    },
    {
      group: AreaFilterGroup.Shops,
      title: 'shops',
      name: 'Shops',
      keysOf: (area) => getAreaShops(area).map(createPrestationId),
      build: (areas) => toBrandFilters(distinctPrestations(areas.flatMap(getAreaShops))),
    },
    {
      group: AreaFilterGroup.ChargingConnectors,
      title: 'charging-connectors',
      name: 'ChargingConnectors',
      keysOf: ({ chargingConnectorTypes }) => chargingConnectorTypes.map((type) => type.toLowerCase()),
      build: (areas) =>
        [...new Set(areas.flatMap(({ chargingConnectorTypes }) => chargingConnectorTypes))]
          .map((type) => ({
            key: type.toLowerCase(),
            label: this.translate(`pages.charging-location.connector.${type}`),
            image: getConnImgSrc(type),
          }))
          .sort(byText(({ label }) => label)),
    },
    {
      group: AreaFilterGroup.ChargingPaymentMethods,
      title: 'charging-payment-method',
      name: 'ChargingPaymentMethods',
      keysOf: (area) => getAreaChargingPaymentMethods(area).map(({ code }) => code),
      build: (areas) => {
        const methods = firstOfEach(areas.flatMap(getAreaChargingPaymentMethods), ({ code }) => code);
        const isOther = ({ code, isPelmMsp }: (typeof methods)[number]): boolean =>
          !isPelmMsp && code !== cardPaymentMethodCode;
        return [
          ...methods.filter(({ isPelmMsp }) => isPelmMsp),
          ...methods.filter(({ code, isPelmMsp }) => !isPelmMsp && code === cardPaymentMethodCode),
          ...methods.filter(isOther).sort(byText(({ label }) => label)),
        ].map(({ code, label, icon }) => ({ key: code, label: this.translate(label) || label, image: icon }));
      },
    },
    {
      group: AreaFilterGroup.FuelBrand,
      title: 'fuelBrand',
      name: 'FuelBrand',
      keysOf: (area) => getAreaFuelBrand(area).map(createPrestationId),
      build: (areas) => toBrandFilters(distinctPrestations(areas.flatMap(getAreaFuelBrand))),
    },
    {
      group: AreaFilterGroup.FuelTypes,
      title: 'fuelType',
      name: 'FuelType',
      keysOf: ({ fuel }) => getAreaFuelTypes(fuel),
      build: (areas) =>
        [...new Set(areas.flatMap(({ fuel }) => getAreaFuelTypes(fuel)))].map((fuel) => ({
          key: fuel,
          label: this.translate(fuelTypeToTranslationKey(fuel)),
          image: null,
        })),
    },
    {
      group: AreaFilterGroup.Services,
      title: 'services',
      name: 'Services',
      keysOf: (area) => [
        ...getAreaServices(area).map(({ code }) => code),
        ...(area.isService ? [FILTERED_SERVICES[0]] : []),
      ],
      build: (areas) =>
        firstOfEach(areas.flatMap(getAreaServices), ({ code }) => code)
          .sort((a, b) => FILTERED_SERVICES.indexOf(a.code) - FILTERED_SERVICES.indexOf(b.code))
          .map(({ code, name, logo }) => ({ key: code, label: name, image: logo })),
    },
    {
      group: AreaFilterGroup.OffersAndEvents,
      title: 'offers-and-events',
      name: 'OffersAndEvents',
      keysOf: getAreaOffersAndEvents,
      build: (areas) => {
        const offered = new Set(areas.flatMap(getAreaOffersAndEvents));
        return Object.values(AreaOfferAndEventFilter)
          .filter((key) => offered.has(key))
          .map((key) => ({
            key,
            label: OFFERS[key].label,
            image: findChipUrl([...this.allChipUrls], OFFERS[key].chip) ?? null,
          }));
      },
    },
  ];

  /** From now on, ticks are read and saved for this screen. */
  setFiltersSaveStateId(id: string): void {
    this.filtersSaveStateId = id;
  }

  getFiltersSaveStateId(): string {
    return this.filtersSaveStateId;
  }

  /** The filters for these areas, ticked as they were last saved for the screen. */
  buildFilters(areas: readonly AreaPlacemark[]): AreaFilters {
    areas.flatMap(formatChipUrls).forEach((url) => this.allChipUrls.add(url));
    return {
      reference: new Map(areas.map((area) => [area.guid, this.passedBy(area)])),
      groups: new Map(
        this.groups.map((group) => [
          group.group,
          { label: `pages.area-filters.categories.${group.title}`, filters: this.filtersOf(group, areas) },
        ]),
      ),
      ticked: this.filterSaveStates.get(this.filtersSaveStateId) ?? new Set(),
    };
  }

  saveState({ ticked }: AreaFilters): void {
    this.filterSaveStates.set(this.filtersSaveStateId, ticked);
  }

  private passedBy(area: AreaPlacemark): ReadonlySet<string> {
    return new Set(
      this.groups.flatMap(({ group, name, keysOf }) => {
        try {
          return keysOf(area).map((key) => filterId(group, key));
        } catch (error) {
          this.loggerService.error(`Failed to initialize ${name} filters on an area`, area.name, error);
          return [];
        }
      }),
    );
  }

  private filtersOf({ group, name, build }: Group, areas: readonly AreaPlacemark[]): AreaFilter[] {
    try {
      return build(areas).flatMap(({ key, ...filter }) =>
        filter.label ? { ...filter, id: filterId(group, key) } : [],
      );
    } catch (error) {
      this.loggerService.error(`Failed to build ${name} filters`, error);
      return [];
    }
  }

  /** The text for a key; empty when there is none. */
  private translate(key: string): string {
    const text = this.translateService.instant(key) as string;
    return text === key ? '' : text;
  }
}

const toBrandFilters = (brands: PrestationViewModel[], missingLogo: string | null = null) =>
  brands
    .map((brand) => ({ key: createPrestationId(brand), label: brand.brand, image: brand.logoBrand || missingLogo }))
    .sort(byText(({ label }) => label))
    .map((filter) => ({ ...filter, label: capitalised(filter.label) }));

/** Sorts by character codes, whatever the case, so that the order is the same in every language. */
function byText<T>(textOf: (item: T) => string): (a: T, b: T) => number {
  return (a, b) => {
    const [left, right] = [textOf(a).toLowerCase(), textOf(b).toLowerCase()];
    return left < right ? -1 : Number(left > right);
  };
}
