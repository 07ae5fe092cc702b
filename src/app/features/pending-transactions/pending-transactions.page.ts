/*
 * Feeds the totals card and the detail card from a single pair of signals, so both show the same
 * answer. The service owns the data; the page turns its streams into signals and asks for newer
 * data on each visit and on a pull of the refresher. Neither of these requests hands its result to
 * the cards directly: the page drops it, and the cards read only the signal made at construction.
 */
import { Component, computed, effect, inject, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';

import { injectPageVisit } from '@core/device/page-visit';
import { PendingTransactionsService } from '@domain/billing/pending-transactions.service';
import { PlanType } from '@domain/customer/plan-type';
import { PageComponent } from '@kit/page/page.component';

import { PendingTransactionsDetailComponent } from './pending-transactions-detail.component';
import { PendingTransactionsTotalsComponent } from './pending-transactions-totals.component';

/** The month's consumptions of the selected plan, as far as they are not yet invoiced. */
@Component({
  selector: 'app-pending-transactions',
  imports: [
    IonRefresher,
    IonRefresherContent,
    PageComponent,
    PendingTransactionsDetailComponent,
    PendingTransactionsTotalsComponent,
    TranslatePipe,
  ],
  template: `
    <app-page [heading]="heading() ?? '' | translate" [screen]="screenName">
      <ion-refresher slot="fixed" (ionRefresh)="refreshPendingTransaction($event)">
        <ion-refresher-content />
      </ion-refresher>
      <div class="blocks">
        <app-pending-transactions-totals
          [planType]="planType()"
          [pendingTransactionsResponse]="pendingTransactions()"
          [screenName]="screenName"
        />
        <app-pending-transactions-detail
          [planType]="planType()"
          [pendingTransactionsResponse]="pendingTransactions()"
        />
      </div>
    </app-page>
  `,
})
export default class PendingTransactionsPage {
  private readonly pendingTransactionsService = inject(PendingTransactionsService);

  protected readonly screenName = '/accueil/détail-consos/';
  protected readonly planType = toSignal(this.pendingTransactionsService.getSelectedPlanType(), { initialValue: null });
  /**
   * Subscribed once, until the page is destroyed. The initial null is what the cards take as
   * loading.
   */
  protected readonly pendingTransactions = toSignal(this.pendingTransactionsService.getPendingTransactions(), {
    initialValue: null,
  });
  /**
   * Stays null until the plan is known, and the template then falls back to an empty heading. Emsp
   * gives 'title-emsp'; every other plan gives 'title-telepeage'.
   */
  protected readonly heading = computed(() => {
    const planType = this.planType();
    return planType && `pages.pending-transactions.title-${planType === PlanType.Emsp ? 'emsp' : 'telepeage'}`;
  });

  constructor() {
    // Has to be called here, because injection works only while the page is being constructed.
    const visit = injectPageVisit();
    effect(() => {
      if (visit()) {
        // Without `untracked`, signals read inside the refresh would become dependencies of this
        // effect and could set it off again. Only the visit may do that.
        untracked(() => this.pendingTransactionsService.refresh());
      }
    });
  }

  /** Ends the refresher at once: the cards themselves show that they load. */
  protected refreshPendingTransaction({ target }: RefresherCustomEvent): void {
    // Subscribing is what starts a lazy stream; one value is taken, and then the subscription
    // ends.
    void firstValueFrom(this.pendingTransactionsService.getPendingTransactions(true));
    void target.complete();
  }
}
