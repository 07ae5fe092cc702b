/*
 * Shows a button as long as the customer is eligible for sponsoring, and passes a click on to the
 * sponsoring service with the names that the parent has set.
 */
import { Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';

import { SponsoringService } from './sponsoring.service';

/** Invites customers to bring their relatives, where that is offered to them. */
@Component({
  selector: 'app-sponsoring-promo',
  template: `
    @if (isEligible()) {
      <button type="button" class="card" lang="fr" (click)="onClick()">
        Parrainez vos proches
        <br />
        avec Pelm
      </button>
    }
  `,
  styles: `
    button {
      width: 100%;
      min-height: 112px;
      padding: 16px;
      background: #fff url('/assets/images/sponsoring/sponsoring-illustration.svg') 100% 100% no-repeat;
      font-size: 1.1333rem;
      line-height: 1.4;
      font-weight: 700;
    }
  `,
})
export class SponsoringPromoComponent {
  private readonly sponsoringService = inject(SponsoringService);

  readonly screenName = input('');
  readonly cta = input('');

  /**
   * Undefined until the first answer arrives, which keeps the button hidden meanwhile. `toSignal`
   * subscribes right away and unsubscribes when the component is destroyed.
   */
  protected readonly isEligible = toSignal(this.sponsoringService.watchEligibility());

  protected onClick(): void {
    this.sponsoringService.openSponsoringPage(this.screenName(), this.cta());
  }
}
