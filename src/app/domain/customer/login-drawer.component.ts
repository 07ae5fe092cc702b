/*
 * Shows a guest two buttons, one to sign in and one to become a customer. Signing in goes through
 * the authentication service on either kind of tab. The second button depends on `isElecTab`: on
 * the electric tab it leads to the offer of the charging pass, elsewhere it starts a registration.
 * The tracking name goes along with sign-in and registration.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { AuthenticationService } from '@core/auth/authentication.service';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

import { GuestPassOfferService } from './pass/guest-pass-offer.service';

/** Invites guests to sign in, where customers see their last journey or charge. */
@Component({
  selector: 'app-login-drawer',
  imports: [SecondaryButtonComponent, TranslatePipe],
  template: `
    <p>
      <b>{{ 'pages.highway.connect' | translate }}</b> {{ 'pages.highway.info-connection' | translate }}
    </p>
    <button type="button" class="button" (click)="login()">{{ 'pages.highway.i-login' | translate }}</button>
    <app-secondary-button
      [text]="(isElecTab() ? 'pages.charging-pools-around-me.order-pass' : 'pages.highway.become-customer') | translate"
      (clicked)="register()"
    />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 12px;
      padding: 0 var(--pelm-side);
    }
    p {
      align-self: stretch;
    }
  `,
})
export class LoginDrawerComponent {
  private readonly authenticationService = inject(AuthenticationService);
  private readonly guestPassOfferService = inject(GuestPassOfferService);

  readonly isElecTab = input(false);
  readonly trackScreenName = input('');

  protected login(): void {
    void this.authenticationService.login(this.trackScreenName());
  }

  protected register(): void {
    // The same input picks the button's text in the template, so text and action have to change
    // together.
    if (this.isElecTab()) {
      void this.guestPassOfferService.open();
    } else {
      void this.authenticationService.register(this.trackScreenName());
    }
  }
}
