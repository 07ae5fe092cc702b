/*
 * Joins the advertisement flag with the rest of 30 days that the base class keeps. By default both
 * have to allow the banner; with `false` only the flag counts. As a single root instance, it lets
 * one closed banner silence the others that keep to the rest.
 */
import { Injectable, inject } from '@angular/core';
import { type Observable, combineLatest, map } from 'rxjs';

import { StorageKey } from '@core/storage/storage-key';

import { AdBannerRest } from './ad-banner-rest';
import { PelmElectricService } from './pelm-electric.service';

/** Whether the charging pass is advertised. */
@Injectable({ providedIn: 'root' })
export class PelmElectricAdBannerService extends AdBannerRest {
  private readonly pelmElectricService = inject(PelmElectricService);

  constructor() {
    super(StorageKey.PelmElectricBannerLastInteractionDate, 30);
  }

  canDisplayAdBanner(restrictDisplayByInteraction = true): Observable<boolean> {
    const isAdvertised = this.pelmElectricService.canDisplayAdvertisement();
    return restrictDisplayByInteraction
      ? combineLatest([isAdvertised, this.adBannerRecentlyInteractedWith()]).pipe(
          map(([isAdvertised, isResting]) => isAdvertised && !isResting),
        )
      : isAdvertised;
  }
}
