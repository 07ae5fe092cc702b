/*
 * Picks the texts of an alert by the reason for the suspension and offers a button to pay. The two
 * inputs are reduced to one key suffix, which completes the translation keys of both title and
 * body. A new reason therefore needs a text under each of them.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { PlanType } from '@domain/customer/plan-type';
import { PelmWebsitesLinksService } from '@domain/customer/subscriber-site/pelm-websites-links.service';

/** Tells customers what a refused direct debit keeps them from, and leads to the bill. */
@Component({
  selector: 'app-unpaid-banner',
  imports: [IonIcon, TranslatePipe],
  template: `
    <h2>
      <ion-icon name="app-warning-round" color="danger" aria-hidden="true" />
      {{ 'pages.home.unpaid-banner.title-' + suspensionReason() | translate }}
    </h2>
    <p>{{ 'pages.home.unpaid-banner.body-' + suspensionReason() | translate }}</p>
    <button type="button" class="button" (click)="payInvoice()">
      {{ 'pages.home.unpaid-banner.unpaid-button' | translate }}
    </button>
  `,
  styleUrl: './unpaid-banner.component.scss',
  host: { role: 'alert' },
})
export class UnpaidBannerComponent {
  private readonly pelmWebsitesLinksService = inject(PelmWebsitesLinksService);

  readonly selectedPlanType = input.required<PlanType>();
  /** Whether the reason is an unpaid toll plan, which suspends the charging pass, too. */
  readonly isBecauseTelepeage = input(false);

  /**
   * The toll plan wins whatever isBecauseTelepeage says. For another plan type with that flag set,
   * the suffix is 'elec-because-telepeage' and the title key ends in
   * 'title-elec-because-telepeage'; without the flag it is 'elec'.
   */
  protected readonly suspensionReason = computed(() => {
    if (this.selectedPlanType() === PlanType.Telepeage) {
      return 'telepeage';
    }
    return this.isBecauseTelepeage() ? 'elec-because-telepeage' : 'elec';
  });

  protected payInvoice(): void {
    this.pelmWebsitesLinksService.payInvoice();
  }
}
