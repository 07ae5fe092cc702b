/*
 * Ties the interaction date handled by the base class to this banner's own storage key, and turns
 * its answer around for display.
 */
import { Injectable } from '@angular/core';
import { type Observable, map, of } from 'rxjs';

import { StorageKey } from '@core/storage/storage-key';
import { AdBannerRest } from '@domain/customer/pass/ad-banner-rest';

/** Whether the offers of partners are advertised. */
@Injectable({ providedIn: 'root' })
export class PelmElectricOfferAdBannerService extends AdBannerRest {
  constructor() {
    super(StorageKey.PelmElectricOfferBannerLastInteractionDate, 1);
  }

  /**
   * Without the restriction it emits true and does not consult the last interaction.
   */
  canDisplayAdBanner(restrictDisplayByInteraction = false): Observable<boolean> {
    return restrictDisplayByInteraction
      ? this.adBannerRecentlyInteractedWith().pipe(map((isResting) => !isResting))
      : of(true);
  }
}
