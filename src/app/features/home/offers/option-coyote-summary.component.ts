/*
 * Turns a click into a request for a partner's offer and acts on the answer. `getCoyoteOffer`
 * reports the click, runs `requestOffer` under the loading cover, then opens the offer's address
 * or a pop-in. Failures stay inside `requestOffer`, which logs them and answers null, so the
 * caller only has to tell three results apart: valid, not valid and none.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { untilSignedOut } from '@core/auth/until-signed-out';
import { BrowserService } from '@core/device/browser.service';
import { IonIcon } from '@core/icons/ion-icon';
import { LoggerService } from '@core/logging/logger.service';
import { RequestsToInterceptService } from '@core/network/requests-to-intercept.service';
import { LoadingService } from '@core/overlays/loading.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { OrderCustomerAreaApiService } from '@domain/customer/order-customer-area-api.service';
import type { PartnerOffer } from '@domain/customer/profile';
import { ButtonComponent } from '@kit/button/button.component';
import { PopInComponent } from '@kit/pop-in/pop-in.component';

/** A partner's app for the drive. Each subscriber can take the offer once. */
@Component({
  selector: 'app-option-coyote-summary',
  imports: [ButtonComponent, IonIcon, TranslatePipe],
  template: `
    <app-button (clicked)="getCoyoteOffer()">
      <img icon-start src="/assets/images/driving-assistant.svg" alt="" />
      <b>{{ 'features.option-coyote.title' | translate }}</b>
      <span class="soft">{{ 'features.option-coyote.body' | translate }}</span>
      <ion-icon icon-end name="app-chevron-forward" color="primary" aria-hidden="true" />
    </app-button>
  `,
  styles: `
    :host {
      --app-button-icon-width: 60px;
      --app-button-icon-height: 70px;
      display: block;
    }
    b,
    span {
      display: block;
      text-wrap: balance;
    }
  `,
})
export class OptionCoyoteSummaryComponent {
  private readonly authService = inject(AuthService);
  private readonly browserService = inject(BrowserService);
  private readonly loadingService = inject(LoadingService);
  private readonly loggerService = inject(LoggerService);
  private readonly modalService = inject(ModalService);
  private readonly orderCustomerAreaApiService = inject(OrderCustomerAreaApiService);
  private readonly requestsToInterceptService = inject(RequestsToInterceptService);
  private readonly trackingService = inject(TrackingService);

  /**
   * The event is sent before the request, so it counts clicks, whatever comes of them.
   */
  protected async getCoyoteOffer(): Promise<void> {
    this.trackingService.sendCTAEvent('coyote-offer', 'partenaire-coyote');
    const offer = await this.loadingService.cover(() => this.requestOffer());
    // A null offer passes both conditions and ends the method silently. That is why the second
    // condition tests `offer` again: `!offer?.isValid` alone would also be true for null and show
    // the pop-in after a failed request or a sign-out.
    if (offer?.isValid && offer.url) {
      await this.browserService.open(offer.url);
    } else if (offer && !offer.isValid) {
      // Reached by an answer that came through but is not valid, such as an offer that was already
      // taken. The texts are translation keys, not the wording itself.
      await this.modalService.open(
        PopInComponent,
        {
          title: 'features.option-coyote.modal.modal-title',
          message: 'features.option-coyote.modal.modal-body',
          confirmButtonLabel: 'features.option-coyote.modal.modal-close-button',
          closeButton: true,
        },
        { cssClass: 'pop-in-modal', isTracked: true },
      );
    }
  }

  /** Null when the request failed, which the customer was told already, and when he has signed out. */
  private async requestOffer(): Promise<PartnerOffer | null> {
    // Has to be registered before the request goes out, which happens when `firstValueFrom`
    // subscribes below. The options ask for a modal both without a network and on an HTTP error,
    // so the `catch` needs no message of its own.
    this.requestsToInterceptService.addRequestToIntercept({
      url: 'order-customer-area$',
      openModalNetworkDisabled: true,
      openModalHttpError: true,
      openModalForEachRequest: true,
    });
    try {
      const offer = this.orderCustomerAreaApiService.getCoyoteOffer().pipe(untilSignedOut(this.authService));
      // A sign-out ends the stream without a value. `firstValueFrom` would then reject with an
      // `EmptyError`, which would be logged as a failure; the default makes it a plain null.
      return await firstValueFrom(offer, { defaultValue: null });
    } catch (error) {
      // The error goes no further than the log, so `getCoyoteOffer` needs no handling for a failed
      // request.
      this.loggerService.error('The partner offer could not be read.', error);
      return null;
    }
  }
}
