/*
 * Shows a button while the profile lists at least one other account with an `idZimet`, and opens a
 * modal with those accounts when it is tapped. The filtered list decides whether the button is
 * there and is also what the modal receives. The answer with which the modal closes then decides
 * whether the page is loaded again.
 */
import { Component, DOCUMENT, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { ButtonComponent } from '@kit/button/button.component';

import type { Profile } from '../profile';
import { MultiAccountModalComponent } from './multi-account-modal.component';

/** Offers the way to the customer's other toll accounts, if there are any. */
@Component({
  selector: 'app-multi-account-message',
  imports: [ButtonComponent, IonIcon, TranslatePipe],
  template: `
    @if (otherAccounts().length) {
      <app-button (clicked)="displayMultiAccountsModal()">
        <span icon-start class="sign"><ion-icon name="app-couple" aria-hidden="true" /></span>
        {{ 'components.multi-account.multi-account-message.p1' | translate }}
        <b>{{ 'components.multi-account.multi-account-message.p2' | translate }}</b>
        <ion-icon icon-end name="app-chevron-forward" color="primary" aria-hidden="true" />
      </app-button>
    }
  `,
  styles: `
    b {
      display: block;
    }
  `,
})
export class MultiAccountMessageComponent {
  private readonly document = inject(DOCUMENT);
  private readonly modalService = inject(ModalService);
  private readonly trackingService = inject(TrackingService);

  /**
   * The binding has to be there, but its value may be undefined. The list of accounts is then
   * empty and the button hidden.
   */
  readonly profile = input.required<Profile | undefined>();
  readonly screenName = input('');

  /** Accounts without a number are left out, as the customer cannot change to them. */
  protected readonly otherAccounts = computed(
    () => this.profile()?.otherAccountsSubscriptions.filter(({ idZimet }) => idZimet) ?? [],
  );

  protected async displayMultiAccountsModal(): Promise<void> {
    // Sent before the modal opens, so the tap counts whatever the customer does next.
    this.trackingService.sendCTAEvent(this.screenName(), 'open-multi-account-modal');
    const answer = await this.modalService.open(
      MultiAccountModalComponent,
      {
        otherAccounts: this.otherAccounts(),
        currentAccountIdZimet: this.profile()?.idZimet ?? '',
        screenName: this.screenName(),
      },
      { cssClass: 'pop-in-modal', isTracked: true },
    );
    // Without an answer the page stays as it is. A reload starts the app afresh and drops what it
    // holds in memory.
    if (answer?.reload) {
      this.document.location.reload();
    }
  }
}
