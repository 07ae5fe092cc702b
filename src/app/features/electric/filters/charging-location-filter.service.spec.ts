import { computed, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type Observable, of, throwError } from 'rxjs';

import { DataStorageKey } from '@core/storage/data-storage-key';
import { StorageService } from '@core/storage/storage.service';
import { Preferences } from '@plugins/preferences/preferences';

import { ChargingBffService } from '@domain/charging/charging-bff.service';
import type { ChargingPoolStatusBitmap } from '@domain/charging/charging-location';
import { ChargingFavoritesService } from '@domain/charging/charging-favorites.service';
import { ChargingLocationFilterService } from './charging-location-filter.service';
import { NO_FILTERS } from './charging-location-filters';

describe('ChargingLocationFilterService', () => {
  const getPoolStatusBitmap = vi.fn<() => Observable<ChargingPoolStatusBitmap>>();
  // Real signals, so that the service's computed values notice when a test changes them.
  const favorites = { codes: signal<readonly number[]>([]), isOffered: signal(true) };

  beforeEach(async () => {
    // Without this, filters stored by one test would be found by the next.
    await Preferences.clear();
    getPoolStatusBitmap.mockReset().mockReturnValue(of({ 1: 1 }));
    favorites.codes.set([]);
    favorites.isOffered.set(true);
    TestBed.configureTestingModule({
      providers: [
        { provide: ChargingBffService, useValue: { getPoolStatusBitmap } },
        { provide: ChargingFavoritesService, useValue: favorites },
      ],
    });
  });
  // The last test replaces the clock. Restoring it here works even if that test fails halfway.
  afterEach(() => vi.useRealTimers());

  const service = () => TestBed.inject(ChargingLocationFilterService);
  const stored = () => TestBed.inject(StorageService).get(DataStorageKey.ChargingPoolFilters);

  it('begins with what is stored, completed, and stores what shall be remembered or is nothing', async () => {
    // Only two properties are stored. The rest has to be filled in from NO_FILTERS when the
    // service reads them.
    await TestBed.inject(StorageService).set(DataStorageKey.ChargingPoolFilters, {
      minPower: 43,
      memorizeFilters: true,
    });
    const remembered = { ...NO_FILTERS, minPower: 43, memorizeFilters: true };
    expect(await service().getFilters()).toEqual(remembered);

    // Two brands count as two filters. As these are not to be remembered, the storage keeps what
    // it held before, still without the missing properties.
    await service().setFilters({ ...NO_FILTERS, selectedBrands: ['Tesla', 'Total'] });
    expect(service().selectedFiltersCount()).toBe(2);
    expect(await stored()).toEqual({ minPower: 43, memorizeFilters: true });

    await service().setFilters({ ...remembered, minPower: 100 });
    expect(await stored()).toEqual({ ...remembered, minPower: 100 });
    // Empty filters are stored although they do not ask to be remembered. Otherwise the old ones
    // would be back at the next start.
    await service().setFilters(NO_FILTERS);
    expect(await stored()).toEqual(NO_FILTERS);
  });

  it('shows holders of the pass the stations that accept it, until they leave or have chosen filters themselves', async () => {
    const count = async (hasPass: boolean) => {
      await service().presetFilters(hasPass);
      return service().selectedFiltersCount();
    };
    // The calls run one after the other: the pass sets one filter, a second call adds none, and
    // losing the pass takes it away again.
    expect([await count(true), await count(true), await count(false)]).toEqual([1, 1, 0]);
    // A preset is no choice of the customer, so it does not reach the storage.
    expect(await stored()).toBeUndefined();

    // The same filter, now chosen by hand, has to survive the loss of the pass.
    await service().setFilters({ ...NO_FILTERS, onlyPelmElectric: true });
    expect([await count(true), await count(false)]).toEqual([1, 1]);
  });

  it('filters again when states and favourites come, and without favourites once the customer has left', async () => {
    // A computed value is evaluated again only when a signal it has read changes, so this also
    // proves that the expression follows its sources.
    const filter = computed(() => JSON.stringify(service().getFiltersExpression(12)));
    await service().setFilters({ ...NO_FILTERS, hideOutOfService: true, onlyFavorites: true });
    // Loads the states, here station 1 with state 1. The filter then has to give false for that id
    // and true for the others.
    await service().getChargingPoolStatusIconExpression();
    expect(filter()).toContain('["match",["id"],[1],false,true]');
    favorites.codes.set([7]);
    expect(filter()).toContain('["in",["id"],["literal",[7]]]');

    // An empty list of ids would match no station and leave the map bare. Once favourites are not
    // offered, their condition has to go and the count falls to the one remaining filter.
    favorites.codes.set([]);
    favorites.isOffered.set(false);
    expect(filter()).not.toContain('["in",["id"],["literal",[]]]');
    expect(service().selectedFiltersCount()).toBe(1);
  });

  it('loads the states once in five minutes, and at once after a failure', async () => {
    // Only the date is replaced, so promises and timers go on as usual.
    vi.useFakeTimers({ toFake: ['Date'] });
    const load = () => service().getChargingPoolStatusIconExpression();
    getPoolStatusBitmap.mockReturnValueOnce(throwError(() => new Error('No network')));
    await expect(load()).rejects.toThrow('No network');
    // Two loads at the same time share one request. With the failed one before them that makes two
    // calls, which shows that the failure was not kept.
    const [out] = await Promise.all([load(), load()]);
    expect(getPoolStatusBitmap).toHaveBeenCalledTimes(2);

    // The state differs from the first answer, so a new load shows in the expression.
    getPoolStatusBitmap.mockReturnValue(of({ 1: 2 }));
    vi.setSystemTime(Date.now() + 299_000);
    expect(await load()).toEqual(out);
    // 299 seconds after the load the old expression still holds. One more second makes 300, and
    // the states are loaded again.
    vi.setSystemTime(Date.now() + 1000);
    expect(await load()).not.toEqual(out);
  });
});
