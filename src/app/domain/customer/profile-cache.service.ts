import { Injectable } from '@angular/core';

import { isHourOver } from '@core/storage/is-hour-over';

const KEY = 'next_profile_cache_invalidation_date';

/** Tells once an hour, and after a visit to the subscriber's web site, that the profile should be fetched anew. */
@Injectable({ providedIn: 'root' })
export class ProfileCacheService {
  /** An expired cache counts as renewed from here on. */
  isProfileCacheExpired(): boolean {
    return isHourOver(KEY);
  }

  setProfileCacheExpired(): void {
    sessionStorage.removeItem(KEY);
  }
}
