import { Injectable, inject } from '@angular/core';
import { BehaviorSubject, type Observable, combineLatest, map } from 'rxjs';

import { StorageKey } from '@core/storage/storage-key';
import { StorageService } from '@core/storage/storage.service';
import { diffDays } from '@core/utils/dates';
import { App } from '@plugins/app/app';

import { PelmElectricService } from './pelm-electric.service';

/** How long the banner stays away after the user has closed or followed it. */
const DAYS_OF_REST = 30;

/** Whether the charging pass is advertised. */
@Injectable({ providedIn: 'root' })
export class PelmElectricAdBannerService {
  private readonly pelmElectricService = inject(PelmElectricService);
  private readonly storageService = inject(StorageService);

  private lastInteraction = new Date(0);
  /** True until the date is read, so that the banner does not appear too early. */
  private readonly isResting = new BehaviorSubject(true);

  constructor() {
    void this.readLastInteraction();
  }

  canDisplayAdBanner(restrictDisplayByInteraction = true): Observable<boolean> {
    const isAdvertised = this.pelmElectricService.canDisplayAdvertisement();
    return restrictDisplayByInteraction
      ? combineLatest([isAdvertised, this.isResting]).pipe(
          map(([isAdvertised, isResting]) => isAdvertised && !isResting),
        )
      : isAdvertised;
  }

  async refreshAdBannerLastInteractionDate(): Promise<void> {
    this.lastInteraction = new Date();
    this.isResting.next(true);
    await this.storageService.set(StorageKey.PelmElectricBannerLastInteractionDate, this.lastInteraction);
  }

  private async readLastInteraction(): Promise<void> {
    const stored = await this.storageService.get<string>(
      StorageKey.PelmElectricBannerLastInteractionDate,
      (date) => !Number.isNaN(Date.parse(date)),
    );
    this.lastInteraction = new Date(stored ?? 0);
    this.checkRest();
    void App.addListener('appStateChange', ({ isActive }) => isActive && this.checkRest());
  }

  private checkRest(): void {
    this.isResting.next(diffDays(this.lastInteraction, new Date()) < DAYS_OF_REST);
  }
}
