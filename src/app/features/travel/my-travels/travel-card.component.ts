import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { TimeService } from '@core/language/time.service';
import { EligibleToAlerting, toEligibleToAlertingFromEligibilityEnum } from '@domain/travel/eligible-to-alerting';
import { TrafficAlert } from '@domain/travel/traffic-alert';
import type { TravelPreview } from '@domain/travel/travel';
import { StepComponent } from '@kit/step/step.component';

import { DayLetterComponent } from './day-letter.component';
import { stepOf } from './step-configs';

const DAYS = ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'] as const;

/** A saved travel and, for whoever is signed in, its traffic alert. */
@Component({
  selector: 'app-travel-card',
  imports: [DayLetterComponent, IonIcon, StepComponent, TranslatePipe],
  templateUrl: './travel-card.component.html',
  styleUrl: './travel-card.component.scss',
})
export class TravelCardComponent {
  private readonly timeService = inject(TimeService);
  private readonly translateService = inject(TranslateService);

  readonly travel = input.required<TravelPreview>();
  readonly isAuthenticated = input(false);
  readonly opened = output();
  readonly alertOpened = output();
  readonly deleted = output();

  protected readonly points = computed(() => this.travel().travelPoints.map(stepOf));
  protected readonly isEligible = computed(
    () => toEligibleToAlertingFromEligibilityEnum(this.travel().trafficAlertEligibility) === EligibleToAlerting.Yes,
  );
  protected readonly alert = computed(() => {
    const { trafficAlert } = this.travel();
    return trafficAlert ? TrafficAlert.fromInterface(trafficAlert) : null;
  });
  protected readonly days = computed(() =>
    DAYS.map((day) => ({
      letter: `components.alert.day-toggle.days-initial-letters.${day}`,
      isSelected: !!this.alert()?.[`${day}Enabled`],
    })),
  );

  protected getCurrentDateText(isoDate: string): string {
    const date = this.timeService.parseISO(isoDate);
    if (this.timeService.isToday(date)) {
      return this.translateService.instant('components.alert.button-date-input.today') as string;
    }
    if (this.timeService.isTomorrow(date)) {
      return this.translateService.instant('components.alert.button-date-input.tomorrow') as string;
    }
    return this.timeService.format(date, 'do MMMM yyyy');
  }

  protected getTimeText(date: Date | null): string {
    return date ? this.timeService.format(date, 'HH:mm') : '';
  }
}
