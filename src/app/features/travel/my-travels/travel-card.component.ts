/*
 * Prepares a saved travel for display and reports what the user wants to do with it. Everything
 * shown is computed from the travel input, so a new object from the parent redraws the points, the
 * right to an alert and the weekdays together. The card changes nothing itself: its outputs carry
 * no value, and the parent has to know which travel the card belongs to.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { EligibleToAlerting } from '@domain/travel/eligible-to-alerting';
import { TrafficAlert, WEEKDAYS } from '@domain/travel/traffic-alert';
import { TrafficAlertService } from '@domain/travel/traffic-alert.service';
import type { TravelPreview } from '@domain/travel/travel';
import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';
import { StepComponent } from '@kit/step/step.component';

import { AlertDatePipe } from '../alert-date.pipe';
import { DayLetterComponent } from './day-letter.component';
import { stepOf } from './step-configs';

/** A saved travel and, for whoever is signed in, its traffic alert. */
@Component({
  selector: 'app-travel-card',
  imports: [AlertDatePipe, DayLetterComponent, FormatDateTimePipe, IonIcon, StepComponent, TranslatePipe],
  templateUrl: './travel-card.component.html',
  styleUrl: './travel-card.component.scss',
})
export class TravelCardComponent {
  private readonly trafficAlertService = inject(TrafficAlertService);

  readonly travel = input.required<TravelPreview>();
  readonly isAuthenticated = input(false);
  readonly opened = output();
  readonly alertOpened = output();
  readonly deleted = output();

  /**
   * `map` also passes the index and the whole array, from which `stepOf` tells the first and last
   * point.
   */
  protected readonly points = computed(() => this.travel().travelPoints.map(stepOf));
  /**
   * Only a clear yes counts, so an unknown eligibility is shown like a refusal.
   */
  protected readonly isEligible = computed(() => {
    const { trafficAlertEligibility } = this.travel();
    const eligible = this.trafficAlertService.toEligibleToAlertingFromEligibilityEnum(trafficAlertEligibility);
    return eligible === EligibleToAlerting.Yes;
  });
  /**
   * Null when the travel has no alert, which the weekdays below must cope with.
   */
  protected readonly alert = computed(() => {
    const { trafficAlert } = this.travel();
    return trafficAlert ? TrafficAlert.fromInterface(trafficAlert) : null;
  });
  /**
   * Gives an entry for each weekday even without an alert, and then none is selected. `letter` is
   * a translation key, not the letter itself. For 'monday' the flag read is `mondayEnabled`.
   */
  protected readonly days = computed(() =>
    WEEKDAYS.map((day) => ({
      letter: `components.alert.day-toggle.days-initial-letters.${day}`,
      isSelected: !!this.alert()?.[`${day}Enabled`],
    })),
  );
}
