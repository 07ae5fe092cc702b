/*
 * Presents a subscribed option with its covers and contacts, and lets the customer open the
 * conditions or start a claim. The subscription arrives through an observable that is turned into
 * a signal, and two computed flags derive from it what the template may offer. Until the first
 * value arrives, both flags are false. User actions are reported under one screen name before they
 * are carried out, and the claim itself is left to a neighbouring page.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { VEHICLE_CHECK_CODE } from '@core/environment/environment.tokens';
import { IonIcon } from '@core/icons/ion-icon';
import { TrackingService } from '@core/tracking/tracking.service';
import { CommitmentStatus } from '@domain/options/commitment-status';
import { OptionDovelSummaryComponent } from '@domain/options/dovel/option-dovel-summary.component';
import { OptionDovelService } from '@domain/options/dovel/option-dovel.service';
import { ArrowButtonComponent } from '@kit/button/arrow-button.component';
import { LinkedTextComponent } from '@kit/linked-text/linked-text.component';
import { PageComponent } from '@kit/page/page.component';
import { SecondaryButtonStyle } from '@kit/secondary-button/secondary-button-style';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';
import { SteadyDirective } from '@kit/steady/steady.directive';

import { OptionDovelContactsService } from '../option-dovel-contacts.service';
import { OptionDovelPartnerComponent } from '../option-dovel-partner.component';

/** What the customer is covered for, and how to ask for it: that is possible from the first day on. */
@Component({
  selector: 'app-option-dovel-detail',
  imports: [
    ArrowButtonComponent,
    IonIcon,
    LinkedTextComponent,
    OptionDovelPartnerComponent,
    OptionDovelSummaryComponent,
    PageComponent,
    SecondaryButtonComponent,
    SteadyDirective,
    TranslatePipe,
  ],
  templateUrl: './option-dovel-detail.page.html',
  styleUrls: ['../../../domain/options/paid-option.scss', './option-dovel-detail.page.scss'],
})
export default class OptionDovelDetailPage {
  protected readonly contacts = inject(OptionDovelContactsService);
  private readonly optionDovelService = inject(OptionDovelService);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly trackingService = inject(TrackingService);
  protected readonly code = inject(VEHICLE_CHECK_CODE);

  protected readonly screenName = '/accueil/detail-services-option-dovel/';
  protected readonly covers = ['breakdown', 'costs', 'glass'];
  /**
   * Held in a field because a template reaches members of its class, not the imports of the
   * module.
   */
  protected readonly secondaryButtonStyle = SecondaryButtonStyle.onGreyBackground;
  /**
   * Starts as undefined, since no initial value is given, and is unsubscribed when the page is
   * destroyed. If the observable fails, reading the signal throws that error, and so do the
   * computed flags below. The service must be injected in a field above this one, as fields are
   * initialised in order.
   */
  private readonly subscription = toSignal(this.optionDovelService.getOptionDovelSubscription());
  /**
   * The double negation makes a missing subscription count as not started, so the service is asked
   * only when there is something to judge.
   */
  protected readonly hasPeriodStarted = computed(() => {
    const subscription = this.subscription();
    return !!subscription && this.optionDovelService.hasPeriodStarted(subscription);
  });
  /**
   * The optional chaining covers the time before loading: undefined does not equal the status, and
   * withdrawal is not offered yet.
   */
  protected readonly isWithdrawable = computed(
    () => this.subscription()?.commitmentStatus === CommitmentStatus.Retractable,
  );

  constructor() {
    this.trackingService.trackScreen(this.screenName);
  }

  protected showConditions(): void {
    // The screen name ends with a slash, so the suffix makes a path of its own below it.
    this.trackingService.trackScreen(`${this.screenName}CP`);
    this.contacts.openConditionsUrl();
  }

  protected send(cta: string): void {
    this.trackingService.sendCTAEvent(this.screenName, cta);
  }

  protected claim(): void {
    this.trackingService.sendCTAEvent(this.screenName, 'option-dovel-declarer-sinistre');
    // Relative to the current route, the two dots drop 'detail' and 'claim' takes its place. Both
    // routes therefore have to stay siblings, wherever the feature is mounted.
    void this.router.navigate(['../claim'], { relativeTo: this.route });
  }
}
