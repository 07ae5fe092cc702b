/*
 * Shows the card that holds the single transactions of the month and offers to export them. The
 * card fetches nothing: its parent passes in the plan and the answer, and both may be null until
 * they are known. Creating the card reports a screen view. The export first reports the click
 * under the same screen name and then hands over to the links service.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { TrackingService } from '@core/tracking/tracking.service';
import { MissingTransactionMessageComponent } from '@domain/billing/missing-transaction-message.component';
import { PendingTransactionComponent } from '@domain/billing/pending-transaction.component';
import type { PendingTransactionsResponse } from '@domain/billing/pending-transactions.service';
import { PlanType } from '@domain/customer/plan-type';
import { PelmWebsitesLinksService } from '@domain/customer/subscriber-site/pelm-websites-links.service';
import { CardFooterComponent } from '@kit/card-footer/card-footer.component';
import { ListItemComponent } from '@kit/list-item/list-item.component';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';
import { ServiceUnavailableComponent } from '@kit/service-unavailable/service-unavailable.component';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';

/** Each journey, parking and charge of the month. */
@Component({
  selector: 'app-pending-transactions-detail',
  imports: [
    CardFooterComponent,
    ListItemComponent,
    MissingTransactionMessageComponent,
    PendingTransactionComponent,
    SecondaryButtonComponent,
    ServiceUnavailableComponent,
    SkeletonBlockComponent,
    TranslatePipe,
  ],
  templateUrl: './pending-transactions-detail.component.html',
  styleUrl: './pending-transactions-detail.component.scss',
  host: { class: 'card card-block' },
})
export class PendingTransactionsDetailComponent {
  private readonly pelmWebsitesLinksService = inject(PelmWebsitesLinksService);
  private readonly trackingService = inject(TrackingService);

  readonly planType = input.required<PlanType | null>();
  /** Null while it loads. */
  readonly pendingTransactionsResponse = input.required<PendingTransactionsResponse | null>();

  /**
   * A template reaches only members of its class, so the imported enum is repeated here for it.
   */
  protected readonly PlanType = PlanType;
  protected readonly screenName = 'détail-consos';

  /**
   * Runs once for each instance, so a return to a card that still exists reports no second view.
   */
  constructor() {
    this.trackingService.trackScreen(this.screenName);
  }

  protected export(): void {
    this.trackingService.sendCTAEvent(this.screenName, 'exporter-consos');
    // Nothing in the card waits for this promise, which `void` makes explicit.
    void this.pelmWebsitesLinksService.viewConsumption();
  }
}
