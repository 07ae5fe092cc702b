/*
 * Debug page that removes the rating configuration of one destination and changes the threshold of
 * days that the rating service works with. Both actions go straight to RatingService, and the page
 * keeps nothing but the number its field starts with.
 */
import { Component, inject, signal } from '@angular/core';

import { NewsMessageDestination } from '@core/config/news-message-destination';
import { RatingService } from '@domain/rating/rating.service';
import { FieldComponent } from '@kit/field/field.component';
import { PageComponent } from '@kit/page/page.component';

/** Lets the app ask for a rating again. */
@Component({
  selector: 'app-rating-test',
  imports: [FieldComponent, PageComponent],
  template: `
    <app-page heading="Rating">
      <div class="blocks">
        <button type="button" class="button outline" (click)="reset(destinations.Invoices)">
          Reset Invoices Config
        </button>
        <button type="button" class="button outline" (click)="reset(destinations.Rates)">Reset Rates Config</button>
        <app-field label="DaysSinceLastRatingThreshold">
          <input type="number" [value]="days()" (input)="setThreshold($event.target.valueAsNumber)" />
        </app-field>
      </div>
    </app-page>
  `,
})
export default class RatingTestPage {
  private readonly ratingService = inject(RatingService);

  protected readonly destinations = NewsMessageDestination;
  /**
   * Read once, when the page is created. setThreshold does not write back to it, so typing never
   * makes the binding overwrite the field.
   */
  protected readonly days = signal(this.ratingService.getDaysSinceLaterRatingThreshold());

  protected reset(destination: NewsMessageDestination.Invoices | NewsMessageDestination.Rates): void {
    void this.ratingService.removeRatingConfig(destination);
  }

  /** An emptied field counts as 0 days. */
  protected setThreshold(days: number): void {
    // An emptied number field gives NaN, which is falsy and so becomes 0, while 12 is passed on
    // unchanged.
    this.ratingService.setDaysSinceLaterRatingThreshold(days || 0);
  }
}
