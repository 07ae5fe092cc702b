/*
 * Feeds a summary card from two streams of `OptionTavikService`: the option itself and whether it
 * can be used. The first valid day is derived from the option, so it follows when the option
 * changes. The two methods answer the card's actions, one by way of the service's confirmation,
 * the other by a route, and both report under the parent's `screenName`.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { TimeService } from '@core/language/time.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { OptionTavikService, isActivated } from '@domain/options/tavik/option-tavik.service';
import { CardFooterComponent } from '@kit/card-footer/card-footer.component';
import { InformationBoxComponent } from '@kit/information-box/information-box.component';
import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

/** The customer's option Tavik: what it brings, until when, and how to keep it. */
@Component({
  selector: 'app-option-tavik-summary',
  imports: [
    CardFooterComponent,
    FormatDateTimePipe,
    InformationBoxComponent,
    IonIcon,
    SecondaryButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './option-tavik-summary.component.html',
  styleUrls: ['../../../domain/options/paid-option.scss', './option-tavik-summary.component.scss'],
})
export class OptionTavikSummaryComponent {
  private readonly optionTavikService = inject(OptionTavikService);
  private readonly router = inject(Router);
  private readonly timeService = inject(TimeService);
  private readonly trackingService = inject(TrackingService);

  readonly screenName = input.required<string>();

  /**
   * Undefined until the service has emitted, which `firstDay` has to allow for.
   */
  protected readonly option = toSignal(this.optionTavikService.canDisplayFeature());
  protected readonly canUse = toSignal(this.optionTavikService.canUse());
  /**
   * A template can reach only members of its component, so the imported function is passed on as a
   * field.
   */
  protected readonly isActivated = isActivated;
  /** The first day on which the option is valid: the day after the order. */
  protected readonly firstDay = computed(() => {
    // The empty object lets the destructuring work while there is no option; the result is then
    // null. A start date of 3 May gives 4 May.
    const { startDate } = this.option() || {};
    return startDate ? this.timeService.addDays(startDate, 1) : null;
  });

  /**
   * The click is reported before the confirmation opens, so it counts even if the customer then
   * declines.
   */
  protected async extendEngagement(): Promise<void> {
    this.trackingService.sendCTAEvent(this.screenName(), 'option-tavik-prolonger-bloc-resume');
    await this.optionTavikService.presentSubscribeConfirmation(true);
  }

  /**
   * The router's promise is not awaited: the event is sent whether or not the navigation succeeds.
   */
  protected openOptionTavikDetail(): void {
    void this.router.navigate(['tabs', 'home', 'option-tavik', 'detail']);
    this.trackingService.sendCTAEvent(this.screenName(), 'detail-option-tavik');
  }
}
