/*
 * Creates toasts through Ionic's controller, in two kinds. Messages of success or error go through
 * `createToast`, which closes whatever toast is on top; `error` and `success` also present them.
 * Hints over a map are remembered in `multimapToast`, so that the next one can replace exactly
 * that toast.
 */
import { Injectable, inject } from '@angular/core';
import { ToastController } from '@ionic/angular/toast-controller';
import { TranslateService } from '@ngx-translate/core';

const DURATION = 15_000;
const MULTIMAP_DURATION = 4_000;

/** Short messages at the top of the screen. */
@Injectable({ providedIn: 'root' })
export class ToastMessageService {
  private readonly toastController = inject(ToastController);
  private readonly translateService = inject(TranslateService);

  /**
   * The hint shown last, until it has been dismissed.
   */
  private multimapToast?: HTMLIonToastElement;

  async error(message: string, duration = DURATION): Promise<void> {
    await (await this.createErrorToast(message, duration)).present();
  }

  async success(message: string, duration = DURATION): Promise<void> {
    await (await this.createSuccessToast(message, duration)).present();
  }

  createErrorToast(message: string, duration = DURATION): Promise<HTMLIonToastElement> {
    return this.createToast(message, 'error', duration);
  }

  createSuccessToast(message: string, duration = DURATION): Promise<HTMLIonToastElement> {
    return this.createToast(message, 'success', duration);
  }

  /** Closes the toast on top and creates a new one, which the caller presents. */
  createToast(message: string, type: string, duration = DURATION): Promise<HTMLIonToastElement> {
    // Not awaited, so the new toast needn't wait until the old one has gone.
    void this.dismissTopToast();
    const close = this.translateService.instant('common.a11y.close') as string;
    return this.toastController.create({
      message,
      duration,
      mode: 'md',
      position: 'top',
      cssClass: ['message', type],
      buttons: [{ icon: 'app-close-circle', side: 'end', role: 'cancel', htmlAttributes: { 'aria-label': close } }],
    });
  }

  async dismissTopToast(): Promise<void> {
    // Without an open toast there is nothing to dismiss.
    const toast = await this.toastController.getTop();
    await toast?.dismiss();
  }

  /** Shows a hint over a map. It replaces the hint before it at once, without an animation. */
  async multimapInfoToast(key: string): Promise<HTMLIonToastElement> {
    const previous = this.multimapToast;
    if (previous) {
      // Has to be set before `dismiss`, which would otherwise play the closing animation.
      previous.animated = false;
      void previous.dismiss();
    }
    const toast = await this.toastController.create({
      message: this.translateService.instant(key) as string,
      duration: MULTIMAP_DURATION,
      mode: 'ios',
      position: 'top',
      animated: true,
      cssClass: ['message', 'multimap-info'],
    });
    // Stored before it is presented, so a call that comes during the opening animation already
    // finds it.
    this.multimapToast = toast;
    void toast.onDidDismiss().then(() => {
      // The end of a replaced hint may be reported after its successor was stored. Without this
      // comparison it would erase the successor, which the next hint could then no longer close.
      if (this.multimapToast === toast) {
        this.multimapToast = undefined;
      }
    });
    await toast.present();
    return toast;
  }
}
