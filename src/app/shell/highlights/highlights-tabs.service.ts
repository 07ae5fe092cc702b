/*
 * Decides at each start whether the tips are due, then waits for a navigation that ends with the
 * terms accepted and the user signed in or past the sign-in. Two stored values carry the decision
 * from one start to the next: the version of the first start, and a flag written after the tips.
 * The app version must be known before init runs, and init returns without waiting for the tips to
 * open.
 */
import { Injectable, inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { concatMap, filter, startWith, take } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { DeviceService } from '@core/device/device.service';
import { LoggerService } from '@core/logging/logger.service';
import { ModalService } from '@core/overlays/modal.service';
import { StorageKey } from '@core/storage/storage-key';
import { StorageService, isText } from '@core/storage/storage.service';
import { GcuService } from '@domain/terms/gcu.service';

import { compareVersions } from './compare-versions';

/** Presents the tabs, once in the life of an installation and not before its second start. */
@Injectable({ providedIn: 'root' })
export class HighlightsTabsService {
  private readonly authService = inject(AuthService);
  private readonly deviceService = inject(DeviceService);
  private readonly gcuService = inject(GcuService);
  private readonly loggerService = inject(LoggerService);
  private readonly modalService = inject(ModalService);
  private readonly router = inject(Router);
  private readonly storageService = inject(StorageService);

  async init(): Promise<void> {
    const { appVersion } = this.deviceService;
    const firstVersion = await this.storageService.get(StorageKey.HighlightVersion, isText);
    // With 22.12.1 stored, a start of 22.12.1 or 22.13.0 qualifies, while 22.9.0 does not, nor
    // does a version that cannot be compared.
    if (!firstVersion) {
      await this.storageService.set(StorageKey.HighlightVersion, appVersion);
    } else if (compareVersions(firstVersion, appVersion) && !(await this.alreadyDisplayed())) {
      this.showWhenReady();
    }
  }

  private alreadyDisplayed(): Promise<boolean | undefined> {
    return this.storageService.get<boolean>(StorageKey.HighlightsTabsShown);
  }

  /** Opens the tips at the end of a navigation, which may have ended before this call. */
  private showWhenReady(): void {
    // The initial null stands for a navigation that ended before the subscription, and the check
    // of navigated drops it if there was none. Later ends of navigation are checked one after
    // another, and the first that finds the user ready ends the subscription, so one call opens
    // the tips at most once.
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        startWith(null),
        filter(() => this.router.navigated),
        concatMap(() => this.readyForHighlights()),
        filter(Boolean),
        take(1),
      )
      .subscribe(() => void this.manageHighlightsTabs());
  }

  private async readyForHighlights(): Promise<boolean> {
    // Both questions are asked at once, and each navigation asks them anew, since the answers
    // change as the user goes through the onboarding.
    const conditions = [this.gcuService.hasAcceptedGcu(), this.authService.isAuthorizedOrSkippedLogin()];
    return (await Promise.all(conditions)).every(Boolean);
  }

  /** The tips do not come back once they were closed, even if the user has not seen them all. */
  private async manageHighlightsTabs(): Promise<void> {
    try {
      // Loaded only here, so starts that show no tips do not fetch the animation.
      const { customModalEnterAnimation, customModalLeaveAnimation } = await import('@kit/animations/modal.animation');
      await this.modalService.open(
        async () => (await import('./highlights.component')).HighlightsComponent,
        {},
        { enterAnimation: customModalEnterAnimation, leaveAnimation: customModalLeaveAnimation },
      );
      // Written only after open has resolved. If the import or the modal fails, the flag stays
      // unset and a later start tries again.
      await this.storageService.set(StorageKey.HighlightsTabsShown, true);
    } catch (error) {
      this.loggerService.error('Unable to create highlights tabs modal', error);
    }
  }
}
