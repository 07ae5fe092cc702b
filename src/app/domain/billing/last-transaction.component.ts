/*
 * Shows one kind of last transaction and leads to the list of the others. Each profile switches
 * the component to the stream of the shared service, whose answers land in the response signal;
 * the computed values then pick the part that fits the kind. Two effects react to the
 * surroundings: a visit to the page retries a failed renewal, and the drawer's position folds or
 * unfolds the details of a charge. A tap on the way to the list loads the plans if needed, selects
 * one of them and only then navigates.
 */
import {
  Component,
  Injector,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, firstValueFrom, map, of, switchMap } from 'rxjs';

import { DisplayOptionsService } from '@core/config/display-options.service';
import { NewsMessageDestination } from '@core/config/news-message-destination';
import { injectPageVisit } from '@core/device/page-visit';
import { LoadingService } from '@core/overlays/loading.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { isSamePlan } from '@domain/customer/is-same-plan';
import { PlanType } from '@domain/customer/plan-type';
import { PlanService } from '@domain/customer/plan.service';
import { ProfileService } from '@domain/customer/profile.service';
import type { BottomDrawerPosition } from '@kit/bottom-drawer/bottom-drawer-options';
import { LoadingErrorComponent } from '@kit/loading-error/loading-error.component';
import { NewsComponent } from '@kit/news/news.component';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';

import { ChargingTransactionComponent } from './charging-transaction.component';
import { InfoParkingComponent } from './info-parking.component';
import {
  type LastPendingTransactionResponse,
  LastPendingTransactionsService,
} from './last-pending-transactions.service';
import { MissingTransactionMessageComponent } from './missing-transaction-message.component';
import { PendingTransactionComponent } from './pending-transaction.component';
import { TransactionType } from './transaction-type';

/**
 * These names are also the keys of KINDS and the cases of the last transaction's switch, so a new
 * kind needs an entry in both.
 */
export type TransactionKind = 'toll' | 'parking' | 'charge';

/**
 * Tolls and car parks are paid with the same type of plan, so they share the label of the button
 * and the plan type, and differ in title and empty text.
 */
const TOLL_PLAN = {
  all: 'components.pending-transactions-summary.show-my-transaction-telepeage',
  planType: PlanType.Telepeage,
};
/** The texts for each kind of transaction, and the type of plan that pays for it. */
const KINDS = {
  toll: {
    ...TOLL_PLAN,
    title: 'pages.highway.last-pending-transactions-title',
    none: 'components.pending-transactions-summary.no-transaction-telepeage',
  },
  parking: {
    ...TOLL_PLAN,
    title: 'pages.car-parks-around-me.last-pending-transactions-title',
    none: 'components.pending-transactions-summary.no-transaction-parking',
  },
  charge: {
    title: 'pages.charging-pools-around-me.last-pending-transactions-title',
    none: 'components.pending-transactions-summary.no-transaction-emsp',
    all: 'components.pending-transactions-summary.show-my-transaction-emsp',
    planType: PlanType.Emsp,
  },
};

/** The customer's last journey, stay in a car park or charge with whichever plan, and the way to the list. */
@Component({
  selector: 'app-last-transaction',
  imports: [
    ChargingTransactionComponent,
    InfoParkingComponent,
    LoadingErrorComponent,
    MissingTransactionMessageComponent,
    NewsComponent,
    PendingTransactionComponent,
    SecondaryButtonComponent,
    SkeletonBlockComponent,
    TranslatePipe,
  ],
  templateUrl: './last-transaction.component.html',
  styleUrl: './last-transaction.component.scss',
})
export class LastTransactionComponent {
  private readonly displayOptionsService = inject(DisplayOptionsService);
  private readonly injector = inject(Injector);
  private readonly lastPendingTransactionsService = inject(LastPendingTransactionsService);
  private readonly loadingService = inject(LoadingService);
  private readonly navController = inject(NavController);
  private readonly trackingService = inject(TrackingService);

  readonly kind = input.required<TransactionKind>();
  /** The position of the drawer around the component. The details of a charge unfold when the drawer is raised. */
  readonly drawerPosition = input<BottomDrawerPosition>();
  readonly unfolded = output();

  /**
   * Sent with the click event of a toll as the screen it came from.
   */
  protected readonly screenPath = '/autoroute/info-trafic';
  protected readonly texts = computed(() => KINDS[this.kind()]);
  /** Null while it loads. */
  protected readonly response = signal<LastPendingTransactionResponse | null>(null);
  /**
   * Builds the shape that the transaction row reads: the fields of the transaction, its type, and
   * the transaction again under the key of its kind. A stay of 8.5 with planId 1 becomes an object
   * with amount 8.5, planId 1, the parking type and parkingTransaction. It has no value while
   * loading, after a failure or when there is none of this kind.
   */
  protected readonly last = computed(() => {
    const { tollTransaction, parkingTransaction } = this.response()?.lastPendingTransaction ?? {};
    switch (this.kind()) {
      case 'toll':
        return tollTransaction && { ...tollTransaction, type: TransactionType.Toll, tollTransaction };
      case 'parking':
        return parkingTransaction && { ...parkingTransaction, type: TransactionType.Parking, parkingTransaction };
      // A charge is exposed by lastCharge instead. The undefined here also makes the way to the
      // list ask for the plan of charges.
      case 'charge':
        return undefined;
    }
  });
  /**
   * Undefined for the other kinds, so at most one of last and lastCharge has a value.
   */
  protected readonly lastCharge = computed(() =>
    this.kind() === 'charge' ? this.response()?.lastPendingTransaction?.chargingTransaction : undefined,
  );
  /**
   * Undefined until the row of a charge is rendered. As it is a signal, the drawer effect runs
   * again when the row appears, so a charge that arrives late still unfolds in a raised drawer.
   */
  private readonly charge = viewChild(ChargingTransactionComponent);
  /**
   * Undefined until the display options arrive. The options themselves may be missing, hence the
   * optional access.
   */
  protected readonly news = toSignal(
    this.displayOptionsService
      .getDisplayOptions()
      .pipe(
        map((options) =>
          this.displayOptionsService.getPageMessage(options?.newsMessages, NewsMessageDestination.TravelCreate),
        ),
      ),
  );

  constructor() {
    // The service emits null while it knows no answer; the filter drops that, so only a missing
    // profile empties the response. A failure passes the filter, as it is an object with an error.
    // Switching drops the stream of the previous profile.
    inject(ProfileService)
      .getProfile()
      .pipe(
        // What is shown stays until there is a newer answer, but the next customer does not see it.
        switchMap(({ profile }) =>
          profile
            ? this.lastPendingTransactionsService.getLastPendingTransactions().pipe(filter((response) => !!response))
            : of(null),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((response) => this.response.set(response));
    const visit = injectPageVisit();
    // Only the visit is tracked. Without untracked, any signal read during the retry would trigger
    // this effect too.
    effect(() => {
      if (visit()) {
        untracked(() => this.lastPendingTransactionsService.retry());
      }
    });
    // Position and row are tracked, the state of the details is not. If the customer folds the row
    // while the drawer is at 'top', the effect does not run again and the row stays folded until
    // the drawer moves. Positions other than 'top' and 'middle' change nothing.
    effect(() => {
      const [position, charge] = [this.drawerPosition(), this.charge()];
      untracked(() => {
        // Opens from 'closed' only, so details that are already open or on their way are left
        // alone.
        if (position === 'top' && charge?.details() === 'closed') {
          charge.openDetails();
        } else if (position === 'middle' && charge && charge.details() !== 'closed') {
          charge.closeDetails();
        }
      });
    });
  }

  /**
   * Back to the loading state first, because an answer that came at once would otherwise be wiped.
   * The result of the request is not used here: it reaches the response through the subscription
   * of the constructor. The request is deferred, so without subscribe nothing would be asked.
   */
  protected reload(): void {
    this.response.set(null);
    this.lastPendingTransactionsService.fetchLastPendingTransactions().subscribe();
  }

  /** The page shows the selected plan, so this first selects the one that fits the last transaction. */
  protected async openPendingTransactionsPage(): Promise<void> {
    // The service loads the plans as soon as it exists, so it is created only on a tap.
    const planService = this.injector.get(PlanService);
    // Takes the present state of the plans and loads them when it is undefined or holds an error.
    // Undefined leads to getPlans(false), an earlier failure to getPlans(true). The state is then
    // read again, so plans that were already known and plans just loaded come out the same way.
    const plans = await this.loadingService.cover(async () => {
      const known = await firstValueFrom(planService.getKnownPlans());
      if (!known || known.error) {
        await firstValueFrom(planService.getPlans(!!known)); // Their first load begins with the service.
      }
      return (await firstValueFrom(planService.getKnownPlans()))?.plans;
    });
    if (!plans) {
      return; // The customer has been told that they could not be read.
    }
    // A toll or a stay names its plan by id and customer reference. Both are needed, as two
    // customer references may have plans with the same id.
    const owner = this.last();
    const plan = owner
      ? { id: owner.planId, customerReference: owner.customerRef }
      : await firstValueFrom(planService.getEmspPlanOfCharges());
    if (!plan) {
      return;
    }
    // The selection is a position in the list, not an id: with plans 1/A and 1/B, a transaction of
    // 1/B selects 1. It has to come before the navigation, since the next page reads it.
    planService.setSelectedPlan(plans.findIndex((other) => isSamePlan(other, plan)));
    if (this.kind() === 'toll') {
      this.trackingService.sendCTAEvent(this.screenPath, 'détail-consos-dernier-trajet');
    }
    await this.navController.navigateForward('/pending-transactions');
  }
}
