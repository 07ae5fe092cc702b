/*
 * Runs the service against stored lists: a list is seeded, the service is created, one change is
 * made, and the result is read back from the observable, from storage or from both. Places go by
 * one letter, so that a string such as 'CAB' shows both content and order.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';

import { DataStorageKey } from '@core/storage/data-storage-key';
import { StorageService } from '@core/storage/storage.service';
import { Preferences } from '@plugins/preferences/preferences';

import { town } from '../../../testing/places';
import type { PlaceInfo } from './place-info';
import { RecentSearchesService } from './recent-searches.service';

describe('RecentSearchesService', () => {
  const namesOf = (places?: PlaceInfo[]) => places?.map(({ placeSuggestion }) => placeSuggestion.line1).join('');
  const stored = () => TestBed.inject(StorageService).get<PlaceInfo[]>(DataStorageKey.RecentSearches);
  // Fifteen letters, as many as the service keeps: adding Z in front must push out O, the oldest.
  const letters = 'ABCDEFGHIJKLMNO';

  it.each<[string, string, (service: RecentSearchesService) => Promise<void>, string]>([
    ['adds to those that are still being read', 'AB', (service) => service.addRecentSearch(town('C')), 'CAB'],
    ['moves a known place to the front', 'ABC', (service) => service.addRecentSearch(town('C')), 'CAB'],
    ['keeps fifteen', letters, (service) => service.addRecentSearch(town('Z')), `Z${letters.slice(0, -1)}`],
    ['deletes', 'ABC', (service) => service.deleteRecentSearch(town('B')), 'AC'],
    ['leaves the others', 'ABC', (service) => service.deleteRecentSearch(town('D')), 'ABC'],
  ])('%s', async (_, before, change, after) => {
    await TestBed.inject(StorageService).set(DataStorageKey.RecentSearches, [...before].map(town));
    const service = TestBed.inject(RecentSearchesService);
    // The change is asked for while the service is still reading the seeded list. Without its wait
    // for that, either C or the stored places would be lost.
    await change(service);
    expect(namesOf(await firstValueFrom(service.getRecentSearches()))).toBe(after);
    expect(namesOf(await stored())).toBe(after);
  });

  it.each([
    ['[{', 'A'],
    ['{"places":[]}', 'A'],
    [JSON.stringify([null, 'B', { name: 'C' }, town('D')]), 'AD'],
  ])('leaves out what cannot be read of %s', async (value, after) => {
    // Written as raw text past StorageService, as broken JSON cannot be made from a list. In the
    // last value null, 'B' and { name: 'C' } lack the parts of a place, so D alone stays behind
    // the new A.
    await Preferences.set({ key: DataStorageKey.RecentSearches, value });
    await TestBed.inject(RecentSearchesService).addRecentSearch(town('A'));
    expect(namesOf(await stored())).toBe(after);
  });
});
