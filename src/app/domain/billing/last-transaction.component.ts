import { Component, Injector, computed, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, firstValueFrom, map, switchMap } from 'rxjs';

import { DisplayOptionsService } from '@core/config/display-options.service';
import { NewsMessageDestination } from '@core/config/news-message-destination';
import { LoadingService } from '@core/overlays/loading.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { hasTollAccount } from '@domain/customer/has-toll-account';
import { isSamePlan } from '@domain/customer/is-same-plan';
import { PlanType } from '@domain/customer/plan-type';
import { PlanService } from '@domain/customer/plan.service';
import { ProfileService } from '@domain/customer/profile.service';
import { LoadingErrorComponent } from '@kit/loading-error/loading-error.component';
import { NewsComponent } from '@kit/news/news.component';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';

import { InfoParkingComponent } from './info-parking.component';
import {
  type LastPendingTransactionResponse,
  LastPendingTransactionsService,
} from './last-pending-transactions.service';
import { MissingTransactionMessageComponent } from './missing-transaction-message.component';
import { PendingTransactionComponent } from './pending-transaction.component';
import type { TransactionOwner } from './pending-transactions';
import { TransactionType } from './transaction-type';

export type TransactionKind = 'toll' | 'parking';

/** The customer's last journey or stay in a car park with whichever plan, and the way to the others. */
@Component({
  selector: 'app-last-transaction',
  imports: [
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

  protected readonly screenPath = '/autoroute/info-trafic';
  protected readonly telepeage = PlanType.Telepeage;
  /** Null while it loads. */
  protected readonly response = signal<LastPendingTransactionResponse | null>(null);
  protected readonly last = computed(() => {
    const { tollTransaction, parkingTransaction } = this.response()?.lastPendingTransaction ?? {};
    return this.kind() === 'toll'
      ? tollTransaction && { ...tollTransaction, type: TransactionType.Toll, tollTransaction }
      : parkingTransaction && { ...parkingTransaction, type: TransactionType.Parking, parkingTransaction };
  });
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
    inject(ProfileService)
      .getProfile()
      .pipe(
        switchMap(({ profile }) =>
          hasTollAccount(profile) ? this.lastPendingTransactionsService.getLastPendingTransactions() : EMPTY,
        ),
        takeUntilDestroyed(),
      )
      .subscribe((response) => this.response.set(response));
  }

  protected reload(): void {
    this.response.set(null);
    this.lastPendingTransactionsService.fetchLastPendingTransactions().subscribe();
  }

  /** They are those of the selected plan. */
  protected async openPendingTransactionsPage({
    planId: id,
    customerRef: customerReference,
  }: TransactionOwner): Promise<void> {
    // it asks for the plans as soon as it is there, which the map has no use for
    const planService = this.injector.get(PlanService);
    const { plans } = await this.loadingService.cover(() => firstValueFrom(planService.getPlans()));
    planService.setSelectedPlan(plans?.findIndex((plan) => isSamePlan(plan, { id, customerReference })) ?? -1);
    if (this.kind() === 'toll') {
      this.trackingService.sendCTAEvent(this.screenPath, 'détail-consos-dernier-trajet');
    }
    await this.navController.navigateForward('/pending-transactions');
  }
}
