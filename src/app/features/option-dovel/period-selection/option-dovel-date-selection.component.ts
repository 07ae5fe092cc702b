/*
 * Lets the customer pick one day in a calendar and closes the modal with it after a short delay.
 * Whether a first day was passed in decides the mode: without it a start is asked for, with it an
 * end. The calendar is computed from that input and, for an end, from the picked day, so a pick
 * redraws the trip before the modal closes. Closing the cover by hand answers without a date.
 */
import { Component, DestroyRef, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { TimeService } from '@core/language/time.service';
import { injectModalRef } from '@core/overlays/modal-ref';
import { CoverComponent } from '@kit/cover/cover.component';
import { CalendarComponent } from '@kit/date-range-picker/calendar.component';
import { DateRangeEdge } from '@kit/date-range-picker/date-range-edge';
import type { DateRangePickerConfig } from '@kit/date-range-picker/date-range-picker-config';
import { DateRangePickerService } from '@kit/date-range-picker/date-range-picker.service';

/** How long the picked trip stays in sight before the calendar closes, in milliseconds. */
const PICK_MS = 600;
/**
 * Counted from the current month, which is shown as well: in January the calendar runs to the end
 * of March.
 */
const MONTHS_AHEAD = 2;
/**
 * In days, with the first and the last one included.
 */
const LONGEST_TRIP = 31;
const TRIP = { minRangeDays: 2, maxRangeDays: LONGEST_TRIP, weekStartsOnMonday: true };

/** Asks for the first day of a trip, or for its last one. */
@Component({
  selector: 'app-option-dovel-date-selection',
  imports: [CalendarComponent, CoverComponent, TranslatePipe],
  template: `
    <app-cover
      [heading]="'features.option-dovel.date-selection.' + name() + '-title' | translate"
      (closed)="modalRef.close()"
    >
      <p class="soft">{{ 'features.option-dovel.date-selection.' + name() + '-hint' | translate }}</p>
      <app-calendar [months]="calendar().months" [selected]="picked()" (picked)="pick($event)" />
    </app-cover>
  `,
  styles: `
    :host {
      --ion-background-color: #fff;
    }
    p {
      padding: 0 var(--pelm-side);
    }
    app-calendar {
      padding: 0 var(--pelm-side) calc(24px + var(--safe-area-inset-bottom));
      text-align: center;
    }
  `,
})
export class OptionDovelDateSelectionComponent {
  private readonly dateRangePickerService = inject(DateRangePickerService);
  private readonly timeService = inject(TimeService);

  /** The first day, when the last one is asked for. */
  readonly startDate = input<Date>();
  readonly modalRef = injectModalRef<Date>();

  /**
   * Goes into the translation keys for the title and the hint.
   */
  protected readonly name = computed(() => (this.startDate() ? 'end' : 'start'));
  protected readonly picked = signal<Date | undefined>(undefined);
  /**
   * In start mode the picked day is not read here, so a tap leaves the calendar as it is and shows
   * through the selected input alone.
   */
  protected readonly calendar = computed(() => {
    const startDate = this.startDate();
    return this.dateRangePickerService.createCalendar(
      startDate ? this.configureEnd(startDate, this.picked()) : this.configureStart(),
    );
  });
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    // When the modal goes away during the delay, the pending timer must not close it a second
    // time. Clearing an undefined timer does nothing.
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  /** Only the first tap counts, as the second tap of a double tap may hit another day. */
  protected pick(date: Date): void {
    const startDate = this.startDate();
    if (this.picked()) {
      return;
    }
    // Applies to an end date only. A refused day is not stored, so the customer can tap another
    // one.
    if (startDate && !this.dateRangePickerService.isValidEndDate(startDate, date, this.calendar().config)) {
      return;
    }
    // Storing the day marks it and also blocks later taps. It is never reset, so an instance
    // answers with one pick at most.
    this.picked.set(date);
    this.timer = setTimeout(() => void this.modalRef.close(date), PICK_MS);
  }

  private configureStart(): DateRangePickerConfig {
    const today = new Date();
    // These functions are called apart from their service, so they must not rely on 'this'.
    const { addMonths, endOfMonth, startOfTomorrow } = this.timeService;
    return {
      ...TRIP,
      startOrEnd: DateRangeEdge.Start,
      firstMonth: today,
      nbMonths: MONTHS_AHEAD + 1,
      selectableRange: { start: startOfTomorrow(), end: endOfMonth(addMonths(today, MONTHS_AHEAD)) },
    };
  }

  /**
   * The end is missing until a day is picked, and the range then holds just the first day.
   */
  private configureEnd(start: Date, end?: Date): DateRangePickerConfig {
    const { addDays, endOfDay } = this.timeService;
    // One day less is added because the first day counts: 20 December plus 30 days gives 19
    // January, the 31st day. Going to the end of that day keeps it selectable at whatever time the
    // trip starts.
    const selectableRange = { start, end: endOfDay(addDays(start, LONGEST_TRIP - 1)) };
    return {
      ...TRIP,
      startOrEnd: DateRangeEdge.End,
      firstMonth: start,
      nbMonths: this.timeService.eachMonthOfInterval(selectableRange).length,
      selectableRange,
      selectedRange: { start, end },
    };
  }
}
