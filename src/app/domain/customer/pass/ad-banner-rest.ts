import { inject } from '@angular/core';
import { BehaviorSubject, type Observable } from 'rxjs';

import type { StorageKey } from '@core/storage/storage-key';
import { StorageService } from '@core/storage/storage.service';
import { diffDays } from '@core/utils/dates';
import { App } from '@plugins/app/app';

/** What the services of banners have in common: a banner can rest after the user has closed or followed it. */
export abstract class AdBannerRest {
  private readonly storageService = inject(StorageService);

  private readonly key: StorageKey;
  private readonly daysOfRest: number;
  private lastInteraction = new Date(0);
  /** True until the date is read, so that the banner does not appear too early. */
  private readonly isResting = new BehaviorSubject(true);

  constructor(key: StorageKey, daysOfRest: number) {
    this.key = key;
    this.daysOfRest = daysOfRest;
    void this.initLastInteractionDateLogic();
  }

  adBannerRecentlyInteractedWith(): Observable<boolean> {
    return this.isResting.asObservable();
  }

  async refreshAdBannerLastInteractionDate(): Promise<void> {
    this.lastInteraction = new Date();
    this.isResting.next(true);
    await this.storageService.set(this.key, this.lastInteraction);
  }

  private async initLastInteractionDateLogic(): Promise<void> {
    const stored = await this.storageService.get<string>(this.key, (date) => !Number.isNaN(Date.parse(date)));
    this.lastInteraction = new Date(stored ?? 0);
    this.checkRest();
    void App.addListener('appStateChange', ({ isActive }) => isActive && this.checkRest());
  }

  private checkRest(): void {
    this.isResting.next(diffDays(this.lastInteraction, new Date()) < this.daysOfRest);
  }
}
