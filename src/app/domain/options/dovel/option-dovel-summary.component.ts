/*
 * Shows a card with the first and last day of the customer's trip, and nothing while there is no
 * option to show. The service's feature stream runs into a signal that the template reads once,
 * along with a flag for whether the period has begun. That flag styles the dates and, with
 * fullDisplay, adds the insurance note above the price. Without fullDisplay, a button stands there
 * instead, which opens the detail page and reports the tap.
 */
import { Component, booleanAttribute, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';

import { TrackingService } from '@core/tracking/tracking.service';
import { CardFooterComponent } from '@kit/card-footer/card-footer.component';
import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

import { OptionCostComponent } from '../option-cost.component';
import { OptionDovelInsuranceInfoComponent } from './option-dovel-insurance-info.component';
import { OptionDovelService } from './option-dovel.service';

/** The trip for which the customer has breakdown cover. */
@Component({
  selector: 'app-option-dovel-summary',
  imports: [
    CardFooterComponent,
    FormatDateTimePipe,
    OptionCostComponent,
    OptionDovelInsuranceInfoComponent,
    SecondaryButtonComponent,
    TranslatePipe,
  ],
  template: `
    @if (option(); as option) {
      <section class="card card-block">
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
        @if (fullDisplay()) {
          @if (option.hasStarted) {
            <app-option-dovel-insurance-info />
          }
          <app-option-cost [price]="4.99" [per]="'features.option-dovel.promo.text2' | translate" />
        } @else {
          <app-card-footer>
            <app-secondary-button
              [text]="'features.option-dovel.summary.button-detail' | translate"
              (clicked)="goToOptionDovelDetail()"
            />
          </app-card-footer>
        }
      </section>
    }
  `,
  styleUrl: './option-dovel-summary.component.scss',
})
export class OptionDovelSummaryComponent {
  private readonly optionDovelService = inject(OptionDovelService);
  private readonly router = inject(Router);
  private readonly trackingService = inject(TrackingService);

  /**
   * Read only at the tap, since a required input throws when it is read before the parent has
   * bound it.
   */
  readonly screenName = input.required<string>();
  /** Whether the card shows the price; otherwise it leads to the page with all details. */
  readonly fullDisplay = input(false, { transform: booleanAttribute });

  /**
   * Holds undefined before the first answer and false without an option; the template hides the
   * card for both. The copy adds hasStarted without touching the service's object, and does so at
   * each emission, not by the clock. Fields are set from top to bottom, so optionDovelService has
   * to stay above.
   */
  protected readonly option = toSignal(
    this.optionDovelService
      .canDisplayFeature()
      .pipe(map((option) => option && { ...option, hasStarted: this.optionDovelService.hasPeriodStarted(option) })),
  );

  protected goToOptionDovelDetail(): void {
    // Not awaited, so the event below does not depend on how the navigation ends.
    void this.router.navigate(['tabs', 'home', 'option-dovel', 'detail']);
    this.trackingService.sendCTAEvent(this.screenName(), 'Voir-detail-option-dovel');
  }
}
