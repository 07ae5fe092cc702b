import { Injectable } from '@angular/core';

const KEY = 'next_profile_cache_invalidation_date';
const CACHE_DURATION_MS = 3_600_000;

/** Tells once an hour, and after a visit to the subscriber's web site, that the profile should be fetched anew. */
@Injectable({ providedIn: 'root' })
export class ProfileCacheService {
  /** An expired cache counts as renewed from here on. */
  isProfileCacheExpired(): boolean {
    const isValid = Date.now() <= Number(sessionStorage.getItem(KEY) ?? NaN);
    if (!isValid) {
      sessionStorage.setItem(KEY, String(Date.now() + CACHE_DURATION_MS));
    }
    return !isValid;
  }

  setProfileCacheExpired(): void {
    sessionStorage.removeItem(KEY);
  }
}
