/*
 * Builds filters from short area records and works out which areas pass the ticked ones.
 * `buildFilters` notes for each area the ids it passes, and makes the filters that can be ticked;
 * every later question is answered from these sets without reading the areas again. An
 * `AreaFilters` object is handed from call to call, and ticks last beyond it only through
 * `saveState`, under the id of the current screen. So the screen has to be set before filters are
 * built or saved. The service shares saved ticks and collected picture addresses among all
 * screens.
 */
import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { Feature } from 'geojson';

import { LoggerService } from '@core/logging/logger.service';
import { ChargingLocationService } from '@domain/charging/charging-location.service';

import type { AreaPlacemark, PrestationViewModel } from './area';
import { AreaChipName } from './area-chips';
import {
  type AreaFilter,
  AreaFilterGroup,
  type AreaFilters,
  type AreaFiltersResult,
  filterId,
  getTickedFilters,
  tickFilters,
} from './area-filters';
import {
  AreaMapperService,
  AreaOfferAndEventFilter,
  FILTERED_SERVICES,
  cardPaymentMethodCode,
} from './area-mapper.service';
import { AreaService } from './area.service';
import { capitalised } from './prestations';

/**
 * Describes how one group reads areas. `keysOf` and `build` must give the same key for the same
 * thing, or a ticked filter would match no area.
 */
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

/**
 * Stands among the brand ids of restaurants as a key of its own, so that it is joined to them by
 * or.
 */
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
  private readonly areaMapperService = inject(AreaMapperService);
  private readonly areaService = inject(AreaService);
  private readonly chargingLocationService = inject(ChargingLocationService);
  private readonly loggerService = inject(LoggerService);
  private readonly translateService = inject(TranslateService);

  /**
   * Used until a screen sets its own id.
   */
  private filtersSaveStateId = 'travel-TMP';
  /**
   * The ticked filter ids by screen id.
   */
  private readonly filterSaveStates = new Map<string, ReadonlySet<string>>();
  /**
   * Grows with each call of `buildFilters` and is not emptied, so a picture seen in one list can
   * also serve an offer in a later one.
   */
  private readonly allChipUrls = new Set<string>();

  /**
   * The order here is the order of the groups in the built filters, and so in the text for
   * analytics too.
   */
  private readonly groups: readonly Group[] = [
    {
      group: AreaFilterGroup.Restaurants,
      title: 'restaurants',
      name: 'Restaurant',
      // A restaurant area passes one id for each brand, and one more if any of them has click and
      // collect: a single such brand gives two keys.
      keysOf: (area) => {
        const restaurants = this.areaMapperService.getAreaRestaurants(area);
        const hasClickAndCollect = restaurants.some((restaurant) => restaurant.hasClickAndCollect);
        return [
          ...restaurants.map((restaurant) => this.areaMapperService.createPrestationId(restaurant)),
          ...(hasClickAndCollect ? [CLICK_AND_COLLECT] : []),
        ];
      },
      build: (areas) => {
        const restaurants = this.areaMapperService.distinctPrestations(
          areas.flatMap((area) => this.areaMapperService.getAreaRestaurants(area)),
        );
        const clickAndCollect = {
          key: CLICK_AND_COLLECT,
          label: 'Click & Collect',
          image: 'assets/images/areas/click-and-collect.svg',
        };
        // Click and collect is put ahead of the brands, outside their sorting.
        return [
          ...(restaurants.some(({ hasClickAndCollect }) => hasClickAndCollect) ? [clickAndCollect] : []),
          ...this.toBrandFilters(restaurants, 'assets/images/areas/food.svg'),
        ];
      },
    },
    {
      group: AreaFilterGroup.Shops,
      title: 'shops',
      name: 'Shops',
      keysOf: (area) =>
        this.areaMapperService.getAreaShops(area).map((shop) => this.areaMapperService.createPrestationId(shop)),
      // No picture is given for brands without a logo, so their image is null.
      build: (areas) =>
        this.toBrandFilters(
          this.areaMapperService.distinctPrestations(
            areas.flatMap((area) => this.areaMapperService.getAreaShops(area)),
          ),
        ),
    },
    {
      group: AreaFilterGroup.ChargingConnectors,
      title: 'charging-connectors',
      name: 'ChargingConnectors',
      // The key is in lower case here and in `build`, while the translation and the picture are
      // looked up with the type as it came.
      keysOf: (area) => this.areaMapperService.getAreaChargingConnectorTypes(area).map((type) => type.toLowerCase()),
      build: (areas) =>
        [...new Set(areas.flatMap((area) => this.areaMapperService.getAreaChargingConnectorTypes(area)))]
          .map((type) => ({
            key: type.toLowerCase(),
            label: this.translate(this.chargingLocationService.connectorTypeToTranslationKey(type)),
            image: this.chargingLocationService.getConnImgSrc(type),
          }))
          .sort(byText(({ label }) => label)),
    },
    {
      group: AreaFilterGroup.ChargingPaymentMethods,
      title: 'charging-payment-method',
      name: 'ChargingPaymentMethods',
      keysOf: (area) => this.areaMapperService.getAreaChargingPaymentMethods(area).map(({ code }) => code),
      // The app's own providers come first, then the bank card, then the rest by label. The label
      // may be a translation key or a plain name, so it is shown as it is when no text is found.
      build: (areas) => {
        const methods = this.chargingLocationService.getDistinctPaymentMethods(
          areas.flatMap((area) => this.areaMapperService.getAreaChargingPaymentMethods(area)),
        );
        // Together with the two conditions below it splits the methods into three parts without
        // overlap, so that none is listed twice or lost.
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
      keysOf: (area) =>
        this.areaMapperService.getAreaFuelBrand(area).map((brand) => this.areaMapperService.createPrestationId(brand)),
      build: (areas) =>
        this.toBrandFilters(
          this.areaMapperService.distinctPrestations(
            areas.flatMap((area) => this.areaMapperService.getAreaFuelBrand(area)),
          ),
        ),
    },
    {
      group: AreaFilterGroup.FuelTypes,
      title: 'fuelType',
      name: 'FuelType',
      keysOf: ({ fuel }) => this.areaMapperService.getAreaFuelTypes(fuel),
      // The fuels keep the order in which the areas first mention them. One without a translation
      // gets an empty label and is dropped by `filtersOf`.
      build: (areas) =>
        [...new Set(areas.flatMap(({ fuel }) => this.areaMapperService.getAreaFuelTypes(fuel)))].map((fuel) => ({
          key: fuel,
          label: this.translate(this.areaMapperService.fuelTypeToTranslationKey(fuel)),
          image: null,
        })),
    },
    {
      group: AreaFilterGroup.Services,
      title: 'services',
      name: 'Services',
      // The first entry of `FILTERED_SERVICES` is passed by every service area, even if its own
      // list of services does not name it.
      keysOf: (area) => [
        ...this.areaMapperService.getAreaServices(area).map(({ code }) => code),
        ...(area.isService ? [FILTERED_SERVICES[0]] : []),
      ],
      // Sorted by position in `FILTERED_SERVICES` and not by name. A code missing from it would
      // have the index -1 and come first.
      build: (areas) =>
        this.areaMapperService
          .distinctServices(areas.flatMap((area) => this.areaMapperService.getAreaServices(area)))
          .sort((a, b) => FILTERED_SERVICES.indexOf(a.code) - FILTERED_SERVICES.indexOf(b.code))
          .map(({ code, name, logo }) => ({ key: code, label: name, image: logo })),
    },
    {
      group: AreaFilterGroup.OffersAndEvents,
      title: 'offers-and-events',
      name: 'OffersAndEvents',
      keysOf: (area) => this.areaMapperService.getAreaOffersAndEvents(area),
      // The enum sets the order of the offers, whatever order the areas have them in. The picture
      // is searched among the addresses of all areas seen so far, and is null when none fits.
      build: (areas) => {
        const offered = new Set(areas.flatMap((area) => this.areaMapperService.getAreaOffersAndEvents(area)));
        return Object.values(AreaOfferAndEventFilter)
          .filter((key) => offered.has(key))
          .map((key) => ({
            key,
            label: OFFERS[key].label,
            image: this.areaService.findChipUrl([...this.allChipUrls], OFFERS[key].chip) ?? null,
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
    // Has to come before the groups are built, as the offers take their pictures from these
    // addresses.
    areas.flatMap((area) => this.areaService.formatChipUrls(area)).forEach((url) => this.allChipUrls.add(url));
    // Areas are told apart by guid: of two with the same one, the last sets what passes. When
    // nothing was saved for the screen, the ticks start empty.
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

  /** An area passes when it meets at least one ticked filter of every group that has any. */
  filterAreas(filters: AreaFilters): AreaFiltersResult {
    // With two brands and one fuel ticked there are two groups, of 2 and 1 ids, and `filtersCount`
    // is 3. Without ticks there is no group to meet, and all areas pass.
    const groups = [...tickedGroups(filters).values()];
    const filteredAreas = areasThatPass(filters, groups).map(([guid]) => guid);
    return {
      filteredAreas,
      filtersCount: groups.reduce((count, { length }) => count + length, 0),
      resultsCount: filteredAreas.length,
    };
  }

  /** The filters of a group that would leave no area, given what is ticked in the other groups. */
  applyFiltersToCategory(filters: AreaFilters, group: AreaFilterGroup): ReadonlySet<string> {
    const others = tickedGroups(filters);
    // Ticks within a group widen the result, so the group's own ticks must not rule out its other
    // filters. The map was made for this call, and deleting from it changes nothing elsewhere.
    others.delete(group);
    // Gathers the ids passed by at least one area that the other groups let through. A filter
    // outside this set would add no area.
    const useful = new Set(areasThatPass(filters, [...others.values()]).flatMap(([, passed]) => [...passed]));
    const all = filters.groups.get(group)?.filters ?? [];
    // Without ticks in other groups nothing is named. Otherwise, if only one area passes a ticked
    // event, the brands that this area lacks are returned, even those that are ticked.
    return new Set(others.size ? all.flatMap(({ id }) => (useful.has(id) ? [] : id)) : []);
  }

  saveState({ ticked }: AreaFilters): void {
    // Replaces what the screen had before. The set itself is kept, not a copy, so it must not be
    // changed afterwards.
    this.filterSaveStates.set(this.filtersSaveStateId, ticked);
  }

  /** Unticks a group, or all of them. */
  resetFilters(filters: AreaFilters, group?: AreaFilterGroup): AreaFilters {
    // The ids are collected from the filters on offer and unticked together. A group that is not
    // there adds none.
    const groups = group ? [group] : [...filters.groups.keys()];
    const ids = groups.flatMap((each) => filters.groups.get(each)?.filters ?? []).map(({ id }) => id);
    return tickFilters(filters, ids, false);
  }

  /** For analytics: what is ticked, group by group. */
  buildCTAChoicesString(filters: AreaFilters): string {
    // Groups without ticks are left out. One brand and one event give "[RESTAURANTS:Le
    // fournil]-[OFFERS_AND_EVENTS:Evènement]".
    return [...filters.groups.keys()]
      .map((group) => [group, getTickedFilters(filters, group).map(({ label }) => label)] as const)
      .filter(([, labels]) => labels.length)
      .map(([group, labels]) => `[${group}:${labels.join(', ')}]`)
      .join('-');
  }

  /** The points of these areas on a map. */
  filterAreasFeatureCollection<T extends Feature>(guids: readonly string[], features: readonly T[]): T[] {
    // A set keeps the look-up short for long lists. A feature without properties gives undefined,
    // which is not among the guids, and is left out.
    const wanted = new Set<unknown>(guids);
    return features.filter(({ properties }) => wanted.has(properties?.['Id']));
  }

  /** The filter for a kind of offer or event; undefined when no area has any, and for every other group. */
  getFilter({ groups }: AreaFilters, group: AreaFilterGroup, key: string): AreaFilter | undefined {
    // The id contains the group, so one made for another group finds nothing among the offers.
    const id = filterId(group, key);
    return groups.get(AreaFilterGroup.OffersAndEvents)?.filters.find((filter) => filter.id === id);
  }

  private passedBy(area: AreaPlacemark): ReadonlySet<string> {
    return new Set(
      this.groups.flatMap(({ group, name, keysOf }) => {
        // An area that breaks one group loses only the ids of that group. A null among its shops,
        // for example, leaves its services filterable.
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
      // The key gives way to the full id, made just as in `passedBy`, so that the two can be
      // compared.
      return build(areas).flatMap(({ key, ...filter }) =>
        filter.label ? { ...filter, id: filterId(group, key) } : [],
      );
    } catch (error) {
      // The group stays in the result with an empty list, and the other groups are built as usual.
      this.loggerService.error(`Failed to build ${name} filters`, error);
      return [];
    }
  }

  /**
   * The logo is tested for being empty and not only for null, because the mapper turns a missing
   * logo into an empty string. Labels are capitalised after sorting, which ignores case anyway.
   */
  private toBrandFilters(brands: PrestationViewModel[], missingLogo: string | null = null) {
    return brands
      .map((brand) => ({
        key: this.areaMapperService.createPrestationId(brand),
        label: brand.brand,
        image: brand.logoBrand || missingLogo,
      }))
      .sort(byText(({ label }) => label))
      .map((filter) => ({ ...filter, label: capitalised(filter.label) }));
  }

  /** The text for a key; empty when there is none. */
  private translate(key: string): string {
    // `instant` returns the key itself when it has no text for it.
    const text = this.translateService.instant(key) as string;
    return text === key ? '' : text;
  }
}

/** Sorts by character codes, whatever the case, so that the order is the same in every language. */
function byText<T>(textOf: (item: T) => string): (a: T, b: T) => number {
  // Gives -1, 0 or 1. As codes are compared, "é" comes after "z".
  return (a, b) => {
    // Both sides are put in lower case, or "Zoo" would come before "apple".
    const [left, right] = [textOf(a).toLowerCase(), textOf(b).toLowerCase()];
    return left < right ? -1 : Number(left > right);
  };
}

/** The ticked filters by group, without groups that have none. */
const tickedGroups = (filters: AreaFilters): Map<AreaFilterGroup, string[]> =>
  new Map(
    [...filters.groups.keys()]
      .map((group) => [group, getTickedFilters(filters, group).map(({ id }) => id)] as const)
      .filter(([, ids]) => ids.length),
  );

/**
 * `every` is true for an empty list of groups, so then all areas pass. A group with an empty list
 * of ids would let none through, which is why `tickedGroups` leaves such groups out.
 */
const areasThatPass = ({ reference }: AreaFilters, groups: readonly (readonly string[])[]) =>
  [...reference].filter(([, passed]) => groups.every((ids) => ids.some((id) => passed.has(id))));
