/*
 * Offers the way to the other app in both app stores and reports the screen when it appears. The
 * same component serves as a routed page and inside a modal; which of the two applies is known
 * from whether a modal element can be injected.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { TranslatePipe } from '@ngx-translate/core';

import { AppLauncherService } from '@core/device/app-launcher.service';
import { FREE_APP_ANDROID_STORE_URL, FREE_APP_IOS_STORE_URL } from '@core/environment/environment.tokens';
import { TrackingService } from '@core/tracking/tracking.service';
import { BackButtonComponent } from '@kit/back-button/back-button.component';

/** Sends customers of the companion free app there; a page, or a modal over the app. */
@Component({
  selector: 'app-pelm-free-redirect',
  imports: [BackButtonComponent, IonContent, TranslatePipe],
  templateUrl: './pelm-free-redirect.page.html',
  styleUrl: './pelm-free-redirect.page.scss',
  host: { class: 'ion-page' },
})
export class PelmFreeRedirectPage {
  private readonly appLauncherService = inject(AppLauncherService);
  private readonly trackingService = inject(TrackingService);
  private readonly appStorePage = inject(FREE_APP_IOS_STORE_URL);
  private readonly googlePlayPage = inject(FREE_APP_ANDROID_STORE_URL);

  /**
   * Null when shown as a page, since the token is optional; without that option, creating the
   * routed page would fail.
   */
  protected readonly modalElement = inject(IonModalToken, { optional: true });
  private readonly screenPath = '/login/pelm-team-redirect/';

  /**
   * Ionic keeps pages alive in its stack, so a return to the page counts as a new view here, which
   * a constructor would miss.
   */
  ionViewWillEnter(): void {
    this.trackingService.trackScreen(this.screenPath);
  }

  protected close(): void {
    // Does nothing on the routed page, where there is no modal to dismiss.
    void this.modalElement?.dismiss();
  }

  protected appleStoreOpen(): void {
    void this.appLauncherService.openUrl(this.appStorePage);
  }

  protected androidStoreOpen(): void {
    void this.appLauncherService.openUrl(this.googlePlayPage);
  }
}
