import { Injectable, inject } from '@angular/core';
import { BehaviorSubject, type Observable } from 'rxjs';

import { DataStorageKey } from '@core/storage/data-storage-key';
import { StorageService } from '@core/storage/storage.service';

import type { PlaceInfo } from './place-info';

const MAX_SEARCHES = 15;

/** The places last chosen as destination or step, the newest first, kept on the phone. */
@Injectable({ providedIn: 'root' })
export class RecentSearchesService {
  private readonly storageService = inject(StorageService);

  private readonly recentSearches$ = new BehaviorSubject<PlaceInfo[]>([]);
  /** Changes wait for the stored list, so that none is lost while that is still being read. */
  private readonly stored = this.readStored();

  getRecentSearches(): Observable<PlaceInfo[]> {
    return this.recentSearches$.asObservable();
  }

  async addRecentSearch(place: PlaceInfo): Promise<void> {
    await this.stored;
    const others = this.recentSearches$.value.filter((other) => !isSame(other, place));
    await this.publish([place, ...others].slice(0, MAX_SEARCHES));
  }

  async deleteRecentSearch(place: PlaceInfo): Promise<void> {
    await this.stored;
    const searches = this.recentSearches$.value;
    const others = searches.filter((other) => !isSame(other, place));
    if (others.length < searches.length) {
      await this.publish(others);
    }
  }

  private async readStored(): Promise<void> {
    const stored = await this.storageService.get<unknown>(DataStorageKey.RecentSearches).catch(() => undefined);
    if (Array.isArray(stored)) {
      this.recentSearches$.next(stored.filter(isPlace));
    }
  }

  private async publish(searches: PlaceInfo[]): Promise<void> {
    this.recentSearches$.next(searches);
    await this.storageService.set(DataStorageKey.RecentSearches, searches);
  }
}

/** An older version of the app may have kept something else. */
const isPlace = (entry?: Partial<PlaceInfo> | null): entry is PlaceInfo =>
  !!entry?.placeSuggestion && !!entry.coordinates && !!entry.info;

const isSame = ({ placeSuggestion: a }: PlaceInfo, { placeSuggestion: b }: PlaceInfo): boolean =>
  a.line1 === b.line1 && a.line2 === b.line2;
