/*
 * Draws the names of the week days and a grid of day buttons for each month, and emits the date of
 * a pressed day without storing it. A timer raises an index, `shown` cuts the months off after it,
 * and the template draws what is left. The marks of a range come ready on the days, while a single
 * chosen day is compared here.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { takeWhile, timer } from 'rxjs';

import { TimeService } from '@core/language/time.service';

import type { CalendarDay, CalendarMonth } from './calendar';

const MONTH_MS = 50;

/** Months of days to pick from, one below the other. They come up one by one, so that the first is there at once. */
@Component({
  selector: 'app-calendar',
  template: `
    <div class="week" aria-hidden="true">
      @for (name of weekdays; track $index) {
        <span>{{ name }}</span>
      }
    </div>
    @for (month of shown(); track month.label) {
      <h2>{{ month.label }}</h2>
      <div class="days">
        @for (day of month.days; track $index) {
          @if (day) {
            @let chosen = isChosen(day);
            <button
              type="button"
              [class.within]="day.isWithinSelectedRange"
              [class.start]="day.isStart"
              [class.end]="day.isEnd"
              [class.today]="day.isToday"
              [attr.aria-label]="day.dayOfMonth + ' ' + month.label"
              [attr.aria-pressed]="chosen"
              [disabled]="day.disabled"
              (click)="picked.emit(day.date)"
            >
              <span>{{ day.dayOfMonth }}</span>
            </button>
          } @else {
            <i></i>
          }
        }
      </div>
    }
  `,
  styleUrl: './calendar.component.scss',
})
export class CalendarComponent {
  private readonly timeService = inject(TimeService);

  readonly months = input.required<CalendarMonth[]>();
  /** The one day to mark; a range of days is marked in the months themselves. */
  readonly selected = input<Date>();
  readonly picked = output<Date>();

  protected readonly weekdays = this.timeService.weekdayNames('EEE');
  /**
   * The first tick comes after 1 ms and the next ones 50 ms apart. With three months the indexes
   * 0, 1 and 2 pass, and 3 ends the timer.
   */
  private readonly last = toSignal(timer(1, MONTH_MS).pipe(takeWhile((index) => index < this.months().length)), {
    initialValue: -1,
  });
  /**
   * Before the first tick the index is -1, so this is `slice(0, 0)`, an empty list.
   */
  protected readonly shown = computed(() => this.months().slice(0, this.last() + 1));

  protected isChosen({ date, isStart, isEnd }: CalendarDay): boolean {
    const selected = this.selected();
    // Both ends of a range count as pressed for screen readers; the days between them do not.
    return isStart || isEnd || (!!selected && this.timeService.isSameDay(date, selected));
  }
}
