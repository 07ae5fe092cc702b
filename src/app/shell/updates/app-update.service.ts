/*
 * Shows one of two update modals according to `forceUpdate` in the configuration. Two flags say
 * which one is wanted, and a check sets its own and clears the other before its first `await`, so
 * both are never true together. Each check then dismisses the other modal, loads its component,
 * creates the modal and looks at its flag again before presenting. That second look matters
 * because the other check or `closeSoftUpdate` may have run meanwhile.
 */
import { Injectable, type Type, inject } from '@angular/core';
import { Router } from '@angular/router';
import type { ModalOptions } from '@ionic/angular';

import { ConfigService } from '@core/config/config.service';
import { AppLauncherService } from '@core/device/app-launcher.service';
import { LoggerService } from '@core/logging/logger.service';
import { ModalService } from '@core/overlays/modal.service';
import { App } from '@plugins/app/app';

/**
 * Compared with the whole router address, so a query or a deeper path such as `/tabs/home/user`
 * does not count.
 */
const SOFT_UPDATE_PAGES = ['/tabs/motorway', '/tabs/home'];

/** Asks for a newer version when the back end says so: one that can wait a day, or one that cannot be passed. */
@Injectable({ providedIn: 'root' })
export class AppUpdateService {
  private readonly appLauncherService = inject(AppLauncherService);
  private readonly configService = inject(ConfigService);
  private readonly loggerService = inject(LoggerService);
  private readonly modalService = inject(ModalService);
  private readonly router = inject(Router);

  /**
   * A day in milliseconds: 24 × 60 × 60 × 1000.
   */
  private readonly softUpdateCheckInterval = 86_400_000;
  private softUpdateDisplayed = false;
  private forceUpdateDisplayed = false;
  private softUpdateModal?: HTMLIonModalElement;
  private forceUpdateModal?: HTMLIonModalElement;

  async checkForceUpdate(): Promise<void> {
    if (this.router.url.includes('/navigation') || this.getUpdateType() !== 'force' || this.forceUpdateDisplayed) {
      return;
    }
    // Set before anything is awaited, so a second call that comes while the component loads
    // returns at the guard above and creates no second modal.
    this.forceUpdateDisplayed = true;
    this.softUpdateDisplayed = false;
    await this.softUpdateModal?.dismiss();
    const { ForceUpdateComponent } = await import('./force-update.component');
    const modal = await this.create(ForceUpdateComponent, { cssClass: 'force-update-modal' });
    // A soft check that ran during the waiting has cleared the flag; the modal just made is then
    // not presented.
    if (!this.forceUpdateDisplayed) {
      return;
    }
    this.forceUpdateModal = modal;
    // Asked for before presenting, so that a dismissal during the steps below is not missed. The
    // back button ends the app until this promise resolves and the listener is removed.
    const dismissed = modal.onDidDismiss();
    await this.modalService.presentTracked(modal);
    const backButton = await App.addListener('backButton', () => void App.exitApp());
    void dismissed.then(() => backButton.remove());
  }

  async checkSoftUpdate(): Promise<void> {
    const { softUpdateDisplayedDate } = this.configService;
    // No date means due. With a date of Monday 10:00 the update is due from just after Tuesday
    // 10:00, since the comparison is strict.
    const isDue =
      !softUpdateDisplayedDate || softUpdateDisplayedDate.getTime() + this.softUpdateCheckInterval < Date.now();
    if (this.getUpdateType() !== 'soft' || this.softUpdateDisplayed || !this.isSoftUpdatePage() || !isDue) {
      return;
    }
    // Clears the date of the earlier display, so the waiting time no longer holds back a later
    // check unless a new date is set.
    this.configService.softUpdateDisplayedDate = null;
    this.softUpdateDisplayed = true;
    this.forceUpdateDisplayed = false;
    await this.forceUpdateModal?.dismiss();
    const { SoftUpdateComponent } = await import('./soft-update.component');
    const modal = await this.create(SoftUpdateComponent, {
      cssClass: 'soft-update-modal',
      showBackdrop: false,
      // the page around the card stays in use
      focusTrap: false,
    });
    if (!this.softUpdateDisplayed) {
      return;
    }
    this.softUpdateModal = modal;
    await this.modalService.presentTracked(modal);
  }

  isSoftUpdatePage(): boolean {
    return SOFT_UPDATE_PAGES.includes(this.router.url);
  }

  /**
   * Three outcomes: `true` forces, `false` suggests, and a missing configuration or value gives
   * `null`, with which both checks stop. An absent value therefore must not be treated as `false`.
   */
  getUpdateType(): 'force' | 'soft' | null {
    switch (this.configService.appUpdateConfig?.forceUpdate) {
      case true:
        return 'force';
      case false:
        return 'soft';
      default:
        return null;
    }
  }

  async closeSoftUpdate(): Promise<void> {
    // Cleared before the dismissal, so a check still loading its modal gives up even when there is
    // nothing to dismiss yet.
    this.softUpdateDisplayed = false;
    await this.softUpdateModal?.dismiss();
  }

  /** Nothing happens where there is no store. */
  async openStore(): Promise<void> {
    const url = this.configService.getStoreUrl();
    if (url) {
      // A failed launch is logged and goes no further, so `openStore` still resolves for its
      // caller.
      await this.appLauncherService
        .openUrl(url)
        .catch((error: unknown) => this.loggerService.error(error, 'The store could not be opened'));
    }
  }

  private create(component: Type<unknown>, options: Partial<ModalOptions>): Promise<HTMLIonModalElement> {
    // The options are spread last, so a caller could override `backdropDismiss`; neither of the
    // two checks does, and a tap beside the modal closes neither.
    return this.modalService.create({ component, backdropDismiss: false, ...options });
  }
}
