/*
 * Decides from the configuration and the current address whether an update prompt opens, and keeps
 * the two kinds from standing on the screen together. Each check returns early unless its own
 * update type, the page and, for the soft prompt, the date allow it. Before it opens its prompt, a
 * check aborts the controller of the other one. An aborted controller stays aborted, so a new one
 * replaces it at once; otherwise the next prompt would start with a dead signal.
 */
import { Injectable, inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter } from 'rxjs';

import { ConfigService } from '@core/config/config.service';
import { AppLauncherService } from '@core/device/app-launcher.service';
import { LoggerService } from '@core/logging/logger.service';
import { ModalService } from '@core/overlays/modal.service';
import { App } from '@plugins/app/app';

const SOFT_UPDATE_PAGES = ['/tabs/motorway', '/tabs/home'];

/** Asks for a newer version when the back end says so: one that can wait a day, or one that cannot be passed. */
@Injectable({ providedIn: 'root' })
export class AppUpdateService {
  private readonly appLauncherService = inject(AppLauncherService);
  private readonly configService = inject(ConfigService);
  private readonly loggerService = inject(LoggerService);
  private readonly modalService = inject(ModalService);
  private readonly router = inject(Router);

  private readonly softUpdateCheckInterval = 86_400_000;
  /** Each of the two closes its own prompt, even one that is still opening. */
  private softUpdate = new AbortController();
  private forceUpdate = new AbortController();

  constructor() {
    // The card belongs to the listed pages, so a navigation that ends at another address takes it
    // away.
    this.router.events
      .pipe(filter((event) => event instanceof NavigationEnd && !this.isSoftUpdatePage()))
      .subscribe(() => this.closeSoftUpdate());
  }

  async checkForceUpdate(): Promise<void> {
    if (this.router.url.includes('/navigation') || this.getUpdateType() !== 'force') {
      return;
    }
    this.closeSoftUpdate();
    const shown = await this.modalService.show(
      async () => (await import('./force-update.component')).ForceUpdateComponent,
      {},
      { cssClass: 'force-update-modal', backdropDismiss: false, isTracked: true, signal: this.forceUpdate.signal },
    );
    // The listener exists only while the prompt does. If it stayed after the answer, the back
    // button would go on ending the app from other pages.
    if (shown) {
      const backButton = await App.addListener('backButton', () => void App.exitApp());
      void shown.answer.then(() => backButton.remove());
    }
  }

  async checkSoftUpdate(): Promise<void> {
    const { softUpdateDisplayedDate } = this.configService;
    // Without a date the prompt is due. With one, more than 86,400,000 ms must have passed: after
    // exactly a day it is still too early.
    const isDue =
      !softUpdateDisplayedDate || softUpdateDisplayedDate.getTime() + this.softUpdateCheckInterval < Date.now();
    if (this.getUpdateType() !== 'soft' || !this.isSoftUpdatePage() || !isDue) {
      return;
    }
    // A card that is closed without an answer leaves no date behind, so the next check may show it
    // again. An answer writes a new date.
    this.configService.softUpdateDisplayedDate = null;
    this.forceUpdate.abort();
    this.forceUpdate = new AbortController();
    await this.modalService.show(
      async () => (await import('./soft-update.component')).SoftUpdateComponent,
      {},
      {
        cssClass: 'soft-update-modal',
        backdropDismiss: false,
        showBackdrop: false,
        // the page around the card stays in use
        focusTrap: false,
        isTracked: true,
        signal: this.softUpdate.signal,
      },
    );
  }

  isSoftUpdatePage(): boolean {
    return SOFT_UPDATE_PAGES.includes(this.router.url);
  }

  getUpdateType(): 'force' | 'soft' | null {
    // Only a real boolean counts: a missing configuration or value gives null and so no prompt,
    // rather than passing for a soft update.
    switch (this.configService.appUpdateConfig?.forceUpdate) {
      case true:
        return 'force';
      case false:
        return 'soft';
      default:
        return null;
    }
  }

  /**
   * Does not touch the date, so closing the card this way does not count as an answer.
   */
  closeSoftUpdate(): void {
    this.softUpdate.abort();
    this.softUpdate = new AbortController();
  }

  /** Opens the app's page in the store, if there is a store. */
  async openStore(): Promise<void> {
    const url = this.configService.getStoreUrl();
    if (url) {
      await this.appLauncherService
        .openUrl(url)
        .catch((error: unknown) => this.loggerService.error(error, 'The store could not be opened'));
    }
  }
}
