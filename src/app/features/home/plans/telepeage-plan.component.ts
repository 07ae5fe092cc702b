/*
 * Gathers what the template of the toll plan's home screen needs. The parent hands in the selected
 * plan, the profile and several flags; computed signals unwrap the plan and its first badge number
 * from that response. News comes by another path: the display options are turned into a signal
 * that holds the message for the home page. The class changes nothing itself and leaves actions to
 * the components it lays out.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { filter, map } from 'rxjs';

import { DisplayOptionsService } from '@core/config/display-options.service';
import { NewsMessageDestination } from '@core/config/news-message-destination';
import { TransactionType } from '@domain/billing/transaction-type';
import { MultiAccountMessageComponent } from '@domain/customer/account/multi-account-message.component';
import { SponsoringPromoComponent } from '@domain/customer/account/sponsoring-promo.component';
import { PlanType } from '@domain/customer/plan-type';
import type { SelectedPlan } from '@domain/customer/plan.service';
import type { Profile } from '@domain/customer/profile';
import { OptionDovelSummaryComponent } from '@domain/options/dovel/option-dovel-summary.component';
import { PromotionButtonComponent } from '@domain/options/promotion-button.component';
import { NewsComponent } from '@kit/news/news.component';

import { MultipleBadgesComponent } from '../badges/multiple-badges.component';
import { SingleBadgeComponent } from '../badges/single-badge.component';
import { LatestInvoiceSummaryComponent } from '../billing/latest-invoice-summary.component';
import { PendingTransactionsSummaryComponent } from '../billing/pending-transactions-summary.component';
import { HolidayVoucherComponent } from '../offers/holiday-voucher.component';
import { OptionCoyoteSummaryComponent } from '../offers/option-coyote-summary.component';
import { OptionTavikSummaryComponent } from '../offers/option-tavik-summary.component';
import { OptionsPromoSliderComponent } from '../offers/options-promo-slider.component';
import { PlanOptionsComponent } from './plan-options.component';
import { PlansComponent } from './plans.component';
import { UnpaidBannerComponent } from './unpaid-banner.component';

/** All about a toll plan. Customers who owe money or have left are offered less. */
@Component({
  selector: 'app-telepeage-plan',
  imports: [
    HolidayVoucherComponent,
    LatestInvoiceSummaryComponent,
    MultiAccountMessageComponent,
    MultipleBadgesComponent,
    NewsComponent,
    OptionCoyoteSummaryComponent,
    OptionDovelSummaryComponent,
    OptionTavikSummaryComponent,
    OptionsPromoSliderComponent,
    PendingTransactionsSummaryComponent,
    PlanOptionsComponent,
    PlansComponent,
    PromotionButtonComponent,
    SingleBadgeComponent,
    SponsoringPromoComponent,
    UnpaidBannerComponent,
  ],
  templateUrl: './telepeage-plan.component.html',
  styleUrl: './plan-cards.scss',
})
export class TelepeagePlanComponent {
  private readonly displayOptionsService = inject(DisplayOptionsService);

  /**
   * Angular throws when a required input is read before it is bound, so field initializers must
   * not read it directly. The computed signals below are lazy and read it later.
   */
  readonly selectedPlanResp = input.required<SelectedPlan>();
  readonly loadingPlan = input(true);
  readonly profile = input.required<Profile>();
  readonly isCustomerUnsubscribed = input(false);
  /**
   * An input of its own, not derived from isCustomerUnsubscribed: the parent has to keep the two
   * consistent, so that true there means true here.
   */
  readonly isCustomerUnpaidOrUnsubscribed = input(false);
  readonly hasUnpaidElectric = input(false);
  readonly displayPelmTeamHomeBlock = input(false);

  protected readonly screenName = '/accueil';
  protected readonly selectedPlan = computed(() => this.selectedPlanResp().plan);
  /**
   * A template sees the members of its class but not the imports of the module, hence this field
   * and the next.
   */
  protected readonly TransactionType = TransactionType;
  protected readonly PlanType = PlanType;
  /**
   * Null options are dropped before the map, which would throw on destructuring them. The signal
   * is therefore undefined until the first real options arrive, and the template has to cope with
   * that.
   */
  protected readonly newsData = toSignal(
    this.displayOptionsService.getDisplayOptions().pipe(
      filter((options) => options !== null),
      map(({ newsMessages }) => this.displayOptionsService.getPageMessage(newsMessages, NewsMessageDestination.Home)),
    ),
  );
  /**
   * A plan with an empty badge list gives an empty string instead of undefined. With several
   * badges the first in the list counts, whichever that is.
   */
  protected readonly firstBadgeNumber = computed(() => this.selectedPlan().badges[0]?.number ?? '');
}
