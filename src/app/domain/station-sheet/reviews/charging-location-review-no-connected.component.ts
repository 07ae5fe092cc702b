/*
 * Shows a pop-in that offers a guest three ways on: to close it, to log in, or to see the offer of
 * the pass. Closing and the offer are called straight from the template, while the login goes
 * through a method because it has to wait for the modal. The component keeps no state of its own
 * besides the reference to that modal.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { AuthenticationService } from '@core/auth/authentication.service';
import { injectModalRef } from '@core/overlays/modal-ref';
import { GuestPassOfferService } from '@domain/customer/pass/guest-pass-offer.service';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

/** Invites guests who want to review a charging location to sign in or to order the charging pass. */
@Component({
  selector: 'app-charging-location-review-no-connected',
  imports: [CloseButtonComponent, SecondaryButtonComponent, TranslatePipe],
  template: `
    <app-close-button (click)="modalRef.close()" />
    <img src="assets/images/charging/electric-offre.svg" width="139" height="139" alt="" />
    <h2>{{ 'pages.charging-location-review-no-connected.review-no-connected-popup' | translate }}</h2>
    <button type="button" class="button" (click)="login()">
      {{ 'pages.charging-location-review-no-connected.connect' | translate }}
    </button>
    <app-secondary-button
      [text]="'pages.charging-location-review-no-connected.subscribe' | translate"
      (clicked)="guestPassOfferService.open()"
    />
  `,
  styles: `
    app-close-button {
      position: absolute;
      top: 20px;
      right: var(--pelm-side);
    }
    img {
      margin: 0 auto 12px;
    }
    h2 {
      text-align: center;
      text-wrap: balance;
    }
  `,
  host: { class: 'pop-in' },
})
export class ChargingLocationReviewNoConnectedComponent {
  private readonly authenticationService = inject(AuthenticationService);
  /**
   * Protected and not private, since the template calls open() on it.
   */
  protected readonly guestPassOfferService = inject(GuestPassOfferService);

  readonly modalRef = injectModalRef();

  /** The invitation closes first: it is over, however the login ends. */
  protected async login(): Promise<void> {
    // The login starts only if close() resolves to a truthy value; otherwise nothing more happens.
    // The await matters for the condition too: a bare promise is always truthy, so the login would
    // start while the modal is still closing.
    if (await this.modalRef.close()) {
      await this.authenticationService.login();
    }
  }
}
