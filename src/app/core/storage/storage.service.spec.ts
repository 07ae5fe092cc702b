/*
 * Checks `StorageService` together with the preferences it writes to: what survives the way
 * through JSON, what counts as absent, and how a failing write ends.
 */
import { TestBed } from '@angular/core/testing';

import { Preferences } from '@plugins/preferences/preferences';

import { StorageService } from './storage.service';

describe('StorageService', () => {
  const storage = () => TestBed.inject(StorageService);

  beforeEach(() => Preferences.clear());

  // False and 0 must not pass for absent: the service tests the stored text, such as "0", before
  // it parses it.
  it.each([
    [false, false],
    [0, 0],
    [[], []],
    [{ a: [1, 'b'] }, { a: [1, 'b'] }],
    [new Date(Date.UTC(2026, 0, 2)), '2026-01-02T00:00:00.000Z'],
  ])('gives %j back as %j', async (value, stored) => {
    await storage().set('key', value);
    expect(await storage().get('key')).toEqual(stored);
  });

  it('gives nothing for a key that is absent, empty or removed', async () => {
    await Preferences.set({ key: 'empty', value: '' });
    await storage().set('removed', 1);
    await storage().remove('removed');
    for (const key of ['absent', 'empty', 'removed']) {
      expect(await storage().get(key)).toBeUndefined();
    }
  });

  // The first is no JSON and fails in the parser; the others parse, but `Array.isArray` turns them
  // down. Both ways end in the removal.
  it.each(['{', '"a text"', 'null'])('removes %s where a list is expected', async (value) => {
    await Preferences.set({ key: 'key', value });
    expect(await storage().get<string[]>('key', Array.isArray)).toBeUndefined();
    expect(await Preferences.get({ key: 'key' })).toEqual({ value: null });
  });

  it('outlives a full store', async () => {
    vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
      throw new DOMException('full', 'QuotaExceededError');
    });
    // The error is swallowed, so callers cannot tell that nothing was stored.
    await expect(storage().set('key', 1)).resolves.toBeUndefined();
    vi.restoreAllMocks();
  });
});
