/*
 * Runs the filter service on a few small areas and checks the whole path: building filters,
 * ticking them, counting what passes and saving the ticks for a screen. Filters are looked up by
 * label or key, as their ids are made by the service. The areas are chosen so that each brand,
 * fuel and event tells some of them apart.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { APP_AUTH } from '@core/auth/app-auth.token';
import { environment } from '@env/environment';

import type { AreaPlacemark, PrestationViewModel } from './area';
import { AreaFilterGroup, type AreaFilters, tickFilters } from './area-filters';
import { AreaFiltersService } from './area-filters.service';
import { AreaOfferType } from './area-offer-type';
import { FuelType } from './fuel-type';

const shop = (type: string, brand: string, hasClickAndCollect = false): PrestationViewModel => ({
  type,
  brand,
  logoBrand: '',
  hasClickAndCollect,
});

/**
 * `facts` is spread last, so a test states only the fields that matter to it.
 */
const area = (guid: string, facts: Partial<AreaPlacemark> = {}): AreaPlacemark => ({
  guid,
  name: guid,
  isService: true,
  fuel: [],
  animationAndEvent: [],
  prestations: [],
  services: [],
  chargingConnectorTypes: [],
  chargingMsps: [],
  chargingHasCardPayment: false,
  chipUrls: [],
  isOpen: true,
  distanceFromOrigin: 0,
  road: 'A6',
  isMorva: true,
  ...facts,
});

describe('area filters', () => {
  // North and west share a brand, but only north has click and collect. North and south sell
  // gazole, and only west has an event.
  const areas = [
    area('north', { fuel: [FuelType.Gazole], prestations: [shop('RESTAURATION', 'LE FOURNIL', true)] }),
    area('south', { fuel: [FuelType.Gazole, FuelType.E85], prestations: [shop('BUFFET', 'kafé 7')] }),
    area('west', { prestations: [shop('RESTAURATION', 'LE FOURNIL')], animationAndEvent: [AreaOfferType.Event] }),
  ];
  let service: AreaFiltersService;

  // Each test gets a new service, so ticks saved in one do not show up in another.
  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [...environment.providers, provideTranslateService(), { provide: APP_AUTH, useValue: {} }],
    });
    service = TestBed.inject(AreaFiltersService);
  });

  // The ids come in the order of the group's filters, not in that of the labels asked for.
  const idsOf = ({ groups }: AreaFilters, group: AreaFilterGroup, ...labels: string[]) =>
    groups
      .get(group)!
      .filters.filter(({ label }) => labels.includes(label))
      .map(({ id }) => id);

  it('joins the ticks of a group by or, and groups by and', () => {
    const filters = service.buildFilters(areas);
    const { Restaurants, Services } = AreaFilterGroup;
    const labels = filters.groups.get(Restaurants)!.filters.map(({ label }) => label);
    // Both RESTAURATION and BUFFET count as restaurants. Click & Collect stands before the sorted
    // brands, and the brands are capitalised.
    expect(labels).toEqual(['Click & Collect', 'Kafé 7', 'Le fournil']);
    expect(service.filterAreas(filters)).toEqual({
      filteredAreas: ['north', 'south', 'west'],
      filtersCount: 0,
      resultsCount: 3,
    });

    const both = tickFilters(filters, idsOf(filters, Restaurants, 'Kafé 7', 'Le fournil'));
    // Le fournil lets north and west through, Kafé 7 lets south through.
    expect(service.filterAreas(both).resultsCount).toBe(3);

    const gazole = '--AREA_FILTER--FUEL_TYPE--gazole';
    // A fuel whose name has no translation gets no filter, so the group is put in by hand. The
    // areas pass its id all the same, since `reference` does not depend on labels.
    const withFuel = { ...both, groups: new Map([...both.groups, [AreaFilterGroup.FuelTypes, fuels(gazole)]]) };
    // Two brands and one fuel make 3 ticks. West has a ticked brand but no fuel, so it drops out.
    expect(service.filterAreas(tickFilters(withFuel, [gazole]))).toEqual({
      filteredAreas: ['north', 'south'],
      filtersCount: 3,
      resultsCount: 2,
    });
    // Being a service area gives an area an id to pass, but only listed services make a filter.
    expect(filters.groups.get(Services)!.filters).toEqual([]);
  });

  // Defined after the test that uses it, which works because tests run once the whole `describe`
  // body has been read.
  const fuels = (id: string) => ({ label: '', filters: [{ id, label: 'Gazole', image: null }] });

  it('names the filters that would leave nothing, whatever is ticked in their own group', () => {
    const filters = service.buildFilters(areas);
    const [event] = idsOf(filters, AreaFilterGroup.OffersAndEvents, 'Evènement');
    const [kafe] = idsOf(filters, AreaFilterGroup.Restaurants, 'Kafé 7');
    const useless = (ticked: AreaFilters) => [...service.applyFiltersToCategory(ticked, AreaFilterGroup.Restaurants)];

    // No other group has a tick, so nothing is ruled out.
    expect(useless(tickFilters(filters, [kafe]))).toEqual([]);
    // The event leaves only west, which has Le fournil without click and collect. Kafé 7 is named
    // although it is ticked itself.
    expect(useless(tickFilters(filters, [kafe, event]))).toEqual(['--AREA_FILTER--RESTAURANTS--ClickAndCollect', kafe]);
  });

  it('keeps the ticks of each screen apart, once they are saved', () => {
    service.setFiltersSaveStateId('tab');
    const filters = service.buildFilters(areas);
    const event = service.getFilter(filters, AreaFilterGroup.OffersAndEvents, 'EVENT')!;
    const ticked = tickFilters(filters, [event.id, ...idsOf(filters, AreaFilterGroup.Restaurants, 'Le fournil')]);
    // Ticking returns new filters and leaves the service as it was until `saveState`.
    expect(service.buildFilters(areas).ticked.size).toBe(0);

    service.saveState(ticked);
    service.setFiltersSaveStateId('travel-7');
    expect(service.buildFilters(areas).ticked.size).toBe(0);
    service.setFiltersSaveStateId('tab');
    const again = service.buildFilters(areas);
    // The event was ticked first, but the text follows the order of the groups.
    expect(service.buildCTAChoicesString(again)).toBe('[RESTAURANTS:Le fournil]-[OFFERS_AND_EVENTS:Evènement]');
    expect(service.buildCTAChoicesString(service.resetFilters(again, AreaFilterGroup.Restaurants))).toBe(
      '[OFFERS_AND_EVENTS:Evènement]',
    );
    expect(service.filterAreas(service.resetFilters(again)).filtersCount).toBe(0);
  });

  it('leaves an area that cannot be read without filters', () => {
    // The null entry makes reading the brands throw, whereas the services are read from another
    // field and still work.
    const broken = area('broken', {
      prestations: [null as never],
      services: [{ code: 'DOUCHES', name: 'D', logo: '' }],
    });

    const { reference, groups } = service.buildFilters([broken]);

    // The listed services come first, then the id that stands for the service area itself.
    expect([...reference.get('broken')!]).toEqual([
      '--AREA_FILTER--SERVICES--DOUCHES',
      '--AREA_FILTER--SERVICES--STATIONSERVICE',
    ]);
    // Building the filters fails on the same entry, and the group is left empty instead of the
    // whole call failing.
    expect(groups.get(AreaFilterGroup.Restaurants)!.filters).toEqual([]);
  });
});
