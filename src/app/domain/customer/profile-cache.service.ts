import { Injectable } from '@angular/core';

import { isHourOver } from '@core/storage/is-hour-over';

const KEY = 'next_profile_cache_invalidation_date';

/** Tells once an hour, and after a visit to the subscriber's web site, that the profile should be fetched anew. */
@Injectable({ providedIn: 'root' })
export class ProfileCacheService {
  /** True only for the first call after the cache has expired, which then counts as renewed. */
  isProfileCacheExpired(): boolean {
    return isHourOver(KEY);
  }

  setProfileCacheExpired(): void {
    sessionStorage.removeItem(KEY);
  }
}
