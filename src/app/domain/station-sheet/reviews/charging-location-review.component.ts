/*
 * Renders one review as a card, with the rating and the vehicle in the header, then the date and
 * the name of the customer, then the text. All of it comes from a single required input; only the
 * vehicle is worked out first, so that the collective entry for unnamed vehicles is not shown as
 * if it were a model.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import type { LocationReview } from '@domain/charging/charging-location';
import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';
import { ChargingLocationReviewRatingComponent } from '@kit/review-rating/charging-location-review-rating.component';

/** What the list of vehicles calls all those that it does not name. */
const OTHER_VEHICLES = 'autres véhicule';

/** What a driver says of a charging location. */
@Component({
  selector: 'app-charging-location-review',
  imports: [ChargingLocationReviewRatingComponent, FormatDateTimePipe, TranslatePipe],
  template: `
    @let review = chargingLocationReview();
    <header>
      <app-charging-location-review-rating [rating]="review.rating" />
      <span>{{ vehicle() }}</span>
    </header>
    <p class="soft">
      {{ 'pages.charging-location.review-date' | translate }} {{ review.dateCreation | formatDateTime: 'D MMMM YYYY' }}
      {{ 'pages.charging-location.review-by' | translate }} {{ review.customerName }}
    </p>
    <p>{{ review.review }}</p>
  `,
  styles: `
    :host {
      display: block;
      padding: 12px 16px;
    }
    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 12px;
      font-size: 0.8667rem;
      font-weight: 600;
    }
    .soft {
      margin: 4px 0;
    }
    p {
      overflow-wrap: anywhere;
    }
  `,
  host: { class: 'card' },
})
export class ChargingLocationReviewComponent {
  readonly chargingLocationReview = input.required<LocationReview>();

  protected readonly vehicle = computed(() => {
    const { vehicle } = this.chargingLocationReview();
    // The comparison is exact, with case and spelling as in the constant. "Renault Zoé" is shown
    // as it is, while "autres véhicule" gives an empty string, which leaves the span in the header
    // empty.
    return vehicle === OTHER_VEHICLES ? '' : vehicle;
  });
}
