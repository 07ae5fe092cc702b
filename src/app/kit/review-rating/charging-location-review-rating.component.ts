/*
 * Draws five stars from one number, as buttons when editable and as a single labelled image
 * otherwise. The number starts as the parent's rating, and a tap replaces it here and reports it.
 * The icons are derived from it, so they follow either source.
 */
import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';

/** Five stars that show a rating, or take one. */
@Component({
  selector: 'app-charging-location-review-rating',
  imports: [IonIcon, TranslatePipe],
  template: `
    @if (editable()) {
      @for (star of stars(); track star.count) {
        <button
          type="button"
          [attr.aria-label]="'common.a11y.stars' | translate: star"
          [attr.aria-pressed]="star.count === current()"
          (click)="rate(star.count)"
        >
          <ion-icon [name]="star.icon" aria-hidden="true" />
        </button>
      }
    } @else {
      <span role="img" [attr.aria-label]="'common.a11y.stars' | translate: { count: whole() }">
        @for (star of stars(); track star.count) {
          <ion-icon [name]="star.icon" aria-hidden="true" />
        }
      </span>
    }
  `,
  styleUrl: './charging-location-review-rating.component.scss',
})
export class ChargingLocationReviewRatingComponent {
  readonly rating = input(0);
  readonly editable = input(false);
  readonly changeRatingEvent = output<number>();

  /**
   * Holds a tapped value until the parent passes a different rating, so the stars change without
   * waiting for the parent.
   */
  protected readonly current = linkedSignal(this.rating);
  protected readonly whole = computed(() => Math.floor(this.current()));
  /**
   * A star is filled up to the whole part: a mean of 4.8 gives 4, so the fifth stays an outline.
   */
  protected readonly stars = computed(() =>
    [1, 2, 3, 4, 5].map((count) => ({ count, icon: count <= this.whole() ? 'app-star' : 'app-star-outline' })),
  );

  protected rate(count: number): void {
    this.current.set(count);
    this.changeRatingEvent.emit(count);
  }
}
