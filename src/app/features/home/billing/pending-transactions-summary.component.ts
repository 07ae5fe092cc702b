/*
 * Shows the last transaction of one type in a card, with a button to the page of them all. The
 * type selects an entry of KINDS for the texts, the event and the skeleton's height, and also the
 * plan type, which widens the search for charges. The service's response then decides what is
 * drawn: skeletons while there is none, a notice of unavailability if it holds no transactions
 * object, and otherwise the last transaction or a text saying that there is none. The message on
 * missing transactions shows in both of the latter cases, the button just with a transaction.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';

import { TrackingService } from '@core/tracking/tracking.service';
import { MissingTransactionMessageComponent } from '@domain/billing/missing-transaction-message.component';
import { PendingTransactionComponent } from '@domain/billing/pending-transaction.component';
import { PendingTransactionsService } from '@domain/billing/pending-transactions.service';
import { TransactionType } from '@domain/billing/transaction-type';
import { PlanType } from '@domain/customer/plan-type';
import { CardFooterComponent } from '@kit/card-footer/card-footer.component';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';
import { ServiceUnavailableComponent } from '@kit/service-unavailable/service-unavailable.component';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';

/** Ends of translation keys, the link's name in the statistics and the height while loading, by transaction type. */
const KINDS = {
  [TransactionType.Toll]: {
    title: 'toll-telepeage',
    none: 'telepeage',
    all: 'telepeage',
    event: 'détail-consos-dernier-trajet',
    height: '17.1333rem',
  },
  [TransactionType.Parking]: {
    title: 'parking-telepeage',
    none: 'parking',
    all: 'telepeage',
    event: 'détail-consos-dernier-stationnement',
    height: '12.2rem',
  },
  [TransactionType.Charging]: {
    title: 'emsp',
    none: 'emsp',
    all: 'emsp',
    event: 'détail-consos-derniere-recharge',
    height: '10.6rem',
  },
};

/** The month's last journey, parking or charge with the plan that the home tab shows, and the way to the others. */
@Component({
  selector: 'app-pending-transactions-summary',
  imports: [
    CardFooterComponent,
    MissingTransactionMessageComponent,
    PendingTransactionComponent,
    SecondaryButtonComponent,
    ServiceUnavailableComponent,
    SkeletonBlockComponent,
    TranslatePipe,
  ],
  template: `
    <h2>{{ 'components.pending-transactions-summary.card-title-' + kind().title | translate }}</h2>
    @if (response(); as response) {
      @if (response.pendingTransactions; as month) {
        @if (last(); as last) {
          <app-pending-transaction
            [transaction]="last"
            [multipleBadges]="(month.badgeCount ?? 0) > 1"
            [screenPath]="screenName"
          />
        } @else {
          <p>{{ 'components.pending-transactions-summary.no-transaction-' + kind().none | translate }}</p>
        }
        <app-missing-transaction-message [planType]="planType()" />
        @if (last()) {
          <app-card-footer>
            <app-secondary-button
              [text]="'components.pending-transactions-summary.show-my-transaction-' + kind().all | translate"
              (clicked)="openPendingTransactionsPage()"
            />
          </app-card-footer>
        }
      } @else {
        <app-service-unavailable />
      }
    } @else {
      <app-skeleton-block [style]="{ width: '80%', height: '25px', 'margin-bottom': '12px' }" />
      <app-skeleton-block [style]="{ height: kind().height, margin: '0' }" />
    }
  `,
  styles: `
    app-missing-transaction-message {
      margin-top: 16px;
    }
  `,
  host: { class: 'card card-block' },
})
export class PendingTransactionsSummaryComponent {
  private readonly navController = inject(NavController);
  private readonly trackingService = inject(TrackingService);

  /**
   * Limited to the keys of KINDS, so the lookup in kind cannot miss. A further type needs an entry
   * there first, with texts for the keys built from it.
   */
  readonly transactionType = input.required<keyof typeof KINDS>();

  /**
   * Also handed to the transaction's component, so both work with the same page name.
   */
  protected readonly screenName = '/accueil/';
  /**
   * For Parking the title key ends in 'parking-telepeage' and the button's in 'telepeage', the
   * same as for Toll.
   */
  protected readonly kind = computed(() => KINDS[this.transactionType()]);
  /**
   * Charging stands for the pass, the other two types for the badge. Both the search in last and
   * the message on missing transactions follow this value.
   */
  protected readonly planType = computed(() =>
    this.transactionType() === TransactionType.Charging ? PlanType.Emsp : PlanType.Telepeage,
  );
  /** Null while it loads. */
  protected readonly response = toSignal(inject(PendingTransactionsService).getPendingTransactions());
  /** The last transaction of the type. With a charging pass, all transactions count as charges. */
  protected readonly last = computed(() =>
    this.response()?.pendingTransactions?.transactions.find(
      ({ type }) => type === this.transactionType() || this.planType() === PlanType.Emsp,
    ),
  );

  /**
   * Opens the same page for all three types; the event's name is what tells the cards apart. It is
   * sent after the navigation has settled, and not if that rejects.
   */
  protected async openPendingTransactionsPage(): Promise<void> {
    await this.navController.navigateForward('/pending-transactions');
    this.trackingService.sendCTAEvent(this.screenName, this.kind().event);
  }
}
