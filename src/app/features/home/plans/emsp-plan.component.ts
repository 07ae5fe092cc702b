/*
 * Passes one selected plan on to the cards of a charging pass. The parent supplies everything
 * through inputs, and the component only derives the plan and its first pass number, both of which
 * follow when another plan is selected.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input } from '@angular/core';

import { TransactionType } from '@domain/billing/transaction-type';
import { EmspPlanStatus } from '@domain/customer/emsp-plan-status';
import type { SelectedPlan } from '@domain/customer/plan.service';
import { PromotionButtonComponent } from '@domain/options/promotion-button.component';

import { SingleBadgeComponent } from '../badges/single-badge.component';
import { LatestInvoiceSummaryComponent } from '../billing/latest-invoice-summary.component';
import { PendingTransactionsSummaryComponent } from '../billing/pending-transactions-summary.component';
import { PelmElectricActivationCardComponent } from '../offers/pelm-electric-activation-card.component';
import { PelmElectricFindCompatibleEvseComponent } from '../offers/pelm-electric-find-compatible-evse.component';
import { PelmElectricPassNotSentComponent } from '../offers/pelm-electric-pass-not-sent.component';

/** All about a charging pass, as far as the customer has received and activated it. */
@Component({
  selector: 'app-emsp-plan',
  imports: [
    LatestInvoiceSummaryComponent,
    NgTemplateOutlet,
    PelmElectricActivationCardComponent,
    PelmElectricFindCompatibleEvseComponent,
    PelmElectricPassNotSentComponent,
    PendingTransactionsSummaryComponent,
    PromotionButtonComponent,
    SingleBadgeComponent,
  ],
  templateUrl: './emsp-plan.component.html',
  styleUrl: './plan-cards.scss',
})
export class EmspPlanComponent {
  /**
   * Required and never null: the parent may create this component only once a plan is selected.
   */
  readonly selectedPlanResp = input.required<SelectedPlan>();
  /**
   * Starts as true, so a parent that does not bind it leaves the plan marked as loading.
   */
  readonly loadingPlan = input(true);
  readonly isCustomerUnpaidOrUnsubscribed = input(false);
  readonly displayPelmTeamHomeBlock = input(false);

  protected readonly screenName = '/accueil';
  protected readonly selectedPlan = computed(() => this.selectedPlanResp().plan);
  /**
   * The two enums are repeated as fields because a template cannot reach imports.
   */
  protected readonly TransactionType = TransactionType;
  protected readonly EmspPlanStatus = EmspPlanStatus;
  /**
   * Empty when the plan has no pass, or when its first pass has no number yet. Further passes are
   * not considered.
   */
  protected readonly firstPassNumber = computed(() => this.selectedPlan().passes[0]?.number ?? '');
}
