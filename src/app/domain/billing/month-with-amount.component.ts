/*
 * Lays out a month on the left and its price on the right, with grey blocks in their place while
 * loading. The month goes through a pipe that turns a string into a date, then to the month's own
 * component; the price goes to another, together with what its help needs.
 */
import { Component, booleanAttribute, input } from '@angular/core';

import { DateFromStringPipe } from '@kit/pipes/date-from-string.pipe';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';

import { MonthNameComponent } from './month-name.component';
import { RealTimePriceComponent } from './real-time-price.component';

/** A month and what it costs, on one line; `--amount-size` makes the amount larger. */
@Component({
  selector: 'app-month-with-amount',
  imports: [DateFromStringPipe, MonthNameComponent, RealTimePriceComponent, SkeletonBlockComponent],
  template: `
    @if (loading()) {
      <div class="month"><app-skeleton-block [style]="{ width: '66%', height: '25px', margin: '0' }" /></div>
    } @else {
      <app-month-name class="month" [date]="month() | dateFromString" />
    }
    @if (!hideEmptyAmount()) {
      @if (loading()) {
        <app-skeleton-block class="amount" [style]="{ height: '25px', margin: '0' }" />
      } @else {
        <app-real-time-price [price]="amount()" [isRealTime]="isRealTime()" [screenPath]="screenPath()" />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap; /* for a large amount in large letters */
      align-items: center;
      gap: 8px;
      min-height: 25px;
    }
    .month {
      flex: 1;
    }
    app-real-time-price {
      margin-left: auto;
    }
    .amount {
      width: 20%;
    }
  `,
})
export class MonthWithAmountComponent {
  /**
   * Ignored while loading, when a placeholder takes its place.
   */
  readonly month = input<string | Date | null>();
  /**
   * Zero is shown as a price; null or undefined leaves the price empty.
   */
  readonly amount = input<number | null>();
  /**
   * As with the other flags, the attribute alone, without a value, counts as true.
   */
  readonly loading = input(false, { transform: booleanAttribute });
  /**
   * When set, neither the price nor its placeholder is rendered. The amount itself is not looked
   * at, so a known one is left out too.
   */
  readonly hideEmptyAmount = input(false, { transform: booleanAttribute });
  /** Whether the amount may still change. */
  readonly isRealTime = input(false, { transform: booleanAttribute });
  /** The hosting screen, as the statistics call it. */
  readonly screenPath = input<string>();
}
