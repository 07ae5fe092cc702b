/*
 * Derives everything the totals card shows from one answer and the plan. The answer passes through
 * `lastGiven` to `shown`, then to `month`, and the flags and chart parts are computed from there,
 * so they change together. Nothing is stored apart from the inputs, and a missing month or summary
 * falls back to zero amounts instead of failing.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { lastGiven } from '@core/utils/last-given';
import { InfoParkingComponent } from '@domain/billing/info-parking.component';
import { MonthWithAmountComponent } from '@domain/billing/month-with-amount.component';
import type { PendingTransactionsResponse } from '@domain/billing/pending-transactions.service';
import { PlanType } from '@domain/customer/plan-type';
import type { ChartPart } from '@kit/chart/chart-part';
import { ChartComponent } from '@kit/chart/chart.component';
import { PriceComponent } from '@kit/price/price.component';
import { ServiceUnavailableComponent } from '@kit/service-unavailable/service-unavailable.component';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';

/** What the month has cost so far, and how much of it for tolls and for parking. */
@Component({
  selector: 'app-pending-transactions-totals',
  imports: [
    ChartComponent,
    InfoParkingComponent,
    MonthWithAmountComponent,
    PriceComponent,
    ServiceUnavailableComponent,
    SkeletonBlockComponent,
    TranslatePipe,
  ],
  templateUrl: './pending-transactions-totals.component.html',
  styleUrl: './pending-transactions-totals.component.scss',
  host: { class: 'card card-block' },
})
export class PendingTransactionsTotalsComponent {
  private readonly translateService = inject(TranslateService);

  readonly planType = input.required<PlanType | null>();
  /** Null while it loads. */
  readonly pendingTransactionsResponse = input.required<PendingTransactionsResponse | null>();
  /**
   * Sent as the name of the screen when the parent binds none.
   */
  readonly screenName = input('indéfini');

  protected readonly isElectric = computed(() => this.planType() === PlanType.Emsp);
  /** The last answer stays in sight until there is a newer one. */
  protected readonly shown = lastGiven(this.pendingTransactionsResponse);
  /**
   * Undefined both before the first answer and when an answer carries no month.
   */
  protected readonly month = computed(() => this.shown()?.pendingTransactions);
  /**
   * One real-time toll is enough. Transactions without a toll are passed over, and without a month
   * the result is false.
   */
  protected readonly isRealTime = computed(
    () => !!this.month()?.transactions.some(({ tollTransaction }) => tollTransaction?.isRealTime),
  );
  /**
   * Strictly above zero: a refund of -8.5 does not count as parking, although `parts` keeps it.
   */
  protected readonly hasParking = computed(() => (this.month()?.summary?.parkingAmount ?? 0) > 0);
  protected readonly parts = computed(() => {
    const { tollAmount = 0, parkingAmount = 0 } = this.month()?.summary ?? {};
    const parts: ChartPart[] = [
      { label: this.text('toll-label'), value: tollAmount, color: 'secondary' },
      { label: this.text('parking-label'), value: parkingAmount, color: 'dark' },
    ];
    // Drops zero amounts only. Tolls of 42.1 with parking of 0 leave one part, while 42.1 with
    // -8.5 leave two, so a reader of `parts` must expect negative values.
    return parts.filter(({ value }) => value);
  });

  /**
   * Takes the last piece of the key: 'toll-label' is looked up as
   * 'components.pending-transactions-totals.toll-label'.
   */
  private text(name: string): string {
    return this.translateService.instant(`components.pending-transactions-totals.${name}`) as string;
  }
}
