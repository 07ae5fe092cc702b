/*
 * Turns the subscribed option into a card with the trip's two days and a button to the detail
 * page; with no option to show, the template stays empty. The service decides whether there is an
 * option, and this class adds whether the period has begun, which changes only the look of the
 * dates.
 */
import { Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';

import { TimeService } from '@core/language/time.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { CardFooterComponent } from '@kit/card-footer/card-footer.component';
import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

import { OptionDovelService } from './option-dovel.service';

/** The trip for which the customer has breakdown cover. */
@Component({
  selector: 'app-option-dovel-summary',
  imports: [CardFooterComponent, FormatDateTimePipe, SecondaryButtonComponent, TranslatePipe],
  template: `
    @if (option(); as option) {
      <section class="card block">
        <h2>{{ 'features.option-dovel.summary.title' | translate }}</h2>
        <dl [class.started]="option.hasStarted">
          <div>
            <dt>{{ 'features.option-dovel.summary.departure' | translate }}</dt>
            <dd>{{ option.startDate | formatDateTime: 'DD/MM/YYYY' }}</dd>
          </div>
          <div>
            <dt>{{ 'features.option-dovel.summary.return' | translate }}</dt>
            <dd>{{ option.endDate | formatDateTime: 'DD/MM/YYYY' }}</dd>
          </div>
        </dl>
        <p>{{ 'features.option-dovel.summary.description' | translate }}</p>
        <app-card-footer>
          <app-secondary-button
            [text]="'features.option-dovel.summary.button-detail' | translate"
            (clicked)="goToOptionDovelDetail()"
          />
        </app-card-footer>
      </section>
    }
  `,
  styleUrl: './option-dovel-summary.component.scss',
})
export class OptionDovelSummaryComponent {
  private readonly router = inject(Router);
  private readonly timeService = inject(TimeService);
  private readonly trackingService = inject(TrackingService);

  readonly screenName = input.required<string>();

  /**
   * The first emission may come while toSignal subscribes, during construction, and calls
   * hasStarted at once. So timeService has to be set before this field. A false from the service
   * passes through unchanged.
   */
  protected readonly option = toSignal(
    inject(OptionDovelService)
      .canDisplayFeature()
      .pipe(map((option) => option && { ...option, hasStarted: this.hasStarted(option.startDate) })),
  );

  protected goToOptionDovelDetail(): void {
    void this.router.navigate(['tabs', 'home', 'option-dovel', 'detail']);
    this.trackingService.sendCTAEvent(this.screenName(), 'Voir-detail-option-dovel');
  }

  /** From the midnight of the first day on. */
  private hasStarted(startDate: string | null): boolean {
    // Equality counts as started. For a trip from 27 June, startOfToday is still 26 June 0:00 at
    // 23:59 the evening before, which gives false; from 0:00 on 27 June both sides are equal,
    // which gives true. Without a start date the answer is false.
    return !!startDate && this.timeService.startOfToday() >= this.timeService.parseISO(startDate);
  }
}
