/*
 * Sums up a charging location in up to three lines: its mean rating with the number of reviews,
 * its operator and a note that the pass is accepted. Each line has its own condition and is left
 * out when that fails, and the host adds no box of its own, so the lines take part in the parent's
 * layout.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ChargingLocationReviewRatingComponent } from '@kit/review-rating/charging-location-review-rating.component';

import type { ChargingLocation } from './charging-location';

/** With fewer reviews, their mean says too little to be shown. */
const MIN_REVIEWS = 5;

/** How drivers like a charging location, whose it is, and whether it accepts the charging pass. */
@Component({
  selector: 'app-station-summary',
  imports: [ChargingLocationReviewRatingComponent, TranslatePipe],
  template: `
    @if (hasRating() && reviews().length >= minReviews) {
      <p class="rating">
        <app-charging-location-review-rating [rating]="rating()" />
        {{ reviews().length }}{{ 'pages.charging-location.review-number' | translate }}
      </p>
    }
    @if (location().cpoName; as operator) {
      <p class="soft operator">{{ operator }}</p>
    }
    @if (location().isPelmElectricCompatible) {
      <p class="accepted">
        <img src="/assets/images/pass.svg" alt="" />
        {{ 'pages.charging-location.pelm-electric-compatible' | translate }}
      </p>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    .rating {
      display: flex;
      align-items: center;
      gap: 8px;
      font-size: 0.8667rem;
      line-height: 1.385;
    }
    .operator {
      text-transform: capitalize;
    }
    .accepted {
      display: flex;
      align-items: center;
      gap: 8px;
      font-weight: 600;

      > img {
        width: 32px;
        height: 26px;
        margin-left: -3px;
      }
    }
  `,
})
export class StationSummaryComponent {
  readonly location = input.required<ChargingLocation>();
  /**
   * False hides the rating however many reviews there are.
   */
  readonly hasRating = input(true);

  /**
   * Templates see only members of the class, hence this copy of the constant.
   */
  protected readonly minReviews = MIN_REVIEWS;
  protected readonly reviews = computed(() => this.location().locationReviews);
  /**
   * Ratings of 5, 4, 4, 3 and 4 add up to 20 and give 4. An empty list would give NaN, but a
   * computed runs only when read, and the template reads it only from minReviews reviews on.
   */
  protected readonly rating = computed(() => {
    const reviews = this.reviews();
    return reviews.reduce((sum, { rating }) => sum + rating, 0) / reviews.length;
  });
}
