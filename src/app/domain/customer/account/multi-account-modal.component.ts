/*
 * Lets the customer pick another toll account and hands its id to the authentication service. The
 * modal remembers that a change was started, and reports this to its opener when it closes. The
 * opener reloads the page on that report.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { AuthService } from '@core/auth/auth.service';
import { IonIcon } from '@core/icons/ion-icon';
import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';

import type { OtherAccount } from '../profile';

/** Lists the toll accounts of one e-mail address. Changing to another account signs in again. */
@Component({
  selector: 'app-multi-account-modal',
  imports: [CloseButtonComponent, IonIcon, NgTemplateOutlet, TranslatePipe],
  templateUrl: './multi-account-modal.component.html',
  styles: `
    p {
      text-align: start;
      text-wrap: balance;
    }
    h3 {
      margin: 20px 0 8px;
      color: var(--pelm-soft);
      font-size: 0.8667rem;
      font-weight: 600;
    }
    .choice-card + .choice-card {
      margin-top: 12px;
    }
  `,
  host: { class: 'pop-in' },
})
export class MultiAccountModalComponent {
  private readonly authService = inject(AuthService);
  private readonly trackingService = inject(TrackingService);

  readonly otherAccounts = input<OtherAccount[]>([]);
  readonly currentAccountIdZimet = input('');
  readonly screenName = input('');

  readonly modalRef = injectModalRef<{ reload: boolean }>();
  /** After a change that did not succeed, the app has to find out anew who is signed in. */
  private needToReloadPage = false;

  /**
   * Without an id the tap is tracked, but no change starts and no reload is asked for.
   */
  protected switchAccount(id?: string): void {
    this.trackingService.sendCTAEvent(this.screenName(), 'change-account');
    if (id) {
      // Set before the change starts, and not set back afterwards. Closing the modal while the
      // change is still running, or after it has failed, thus asks for a reload too.
      this.needToReloadPage = true;
      void this.authService.changeAccount(id);
    }
  }

  protected closeModal(): void {
    // Closing without having tried a change answers `{ reload: false }`, which leaves the page
    // alone.
    void this.modalRef.close({ reload: this.needToReloadPage });
  }
}
