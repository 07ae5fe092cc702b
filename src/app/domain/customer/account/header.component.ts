/*
 * Shows a greeting with the customer's name beside one round button. On the account page the
 * button closes it and goes back home; elsewhere it leads to the account. AccountService does the
 * navigating in both cases.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { TitleCasePipe } from '@kit/pipes/title-case.pipe';

import { AccountService } from './account.service';

/** Greets the customer at the top of the home and of the account, and leads from one to the other. */
@Component({
  selector: 'app-header',
  imports: [IonIcon, TitleCasePipe, TranslatePipe],
  template: `
    <h1>{{ 'common.greeting-word' | translate }} {{ name() | titlecase }}</h1>
    @if (isOnAccountPage()) {
      <button
        type="button"
        class="round-button touch"
        [attr.aria-label]="'common.a11y.close' | translate"
        (click)="backToHome()"
      >
        <ion-icon name="app-close" aria-hidden="true" />
      </button>
    } @else {
      <button
        type="button"
        class="round-button touch"
        [attr.aria-label]="'common.a11y.account' | translate"
        (click)="displayAccount()"
      >
        <ion-icon name="app-profile" aria-hidden="true" />
      </button>
    }
  `,
  styleUrl: './header.component.scss',
})
export class HeaderComponent {
  private readonly accountService = inject(AccountService);

  readonly name = input('');
  /**
   * Set by the parent, since the header does not look at the route itself.
   */
  readonly isOnAccountPage = input(false);

  /**
   * The service also records an event on this way, but none on the way back.
   */
  protected displayAccount(): void {
    this.accountService.goToAccountPage();
  }

  protected backToHome(): void {
    this.accountService.goBackToHomePage();
  }
}
