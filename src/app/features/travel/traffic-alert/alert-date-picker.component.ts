import { Component, computed, inject, input, linkedSignal } from '@angular/core';

import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';
import { CoverComponent } from '@kit/cover/cover.component';
import { CalendarComponent } from '@kit/date-range-picker/calendar.component';

import { DatePickerService } from './date-picker.service';

/** How long the picked day stays in sight before the modal closes, in milliseconds. */
const PICK_MS = 200;

/** Asks for the day of an alert. A modal that is closed without a pick answers the earlier date, or else today. */
@Component({
  selector: 'app-alert-date-picker',
  imports: [CalendarComponent, CoverComponent],
  providers: [DatePickerService],
  template: `
    <app-cover [heading]="pickerTitle()" (closed)="modalRef.close(before())">
      <app-calendar [months]="months" [selected]="selected()" (picked)="pick($event)" />
    </app-cover>
  `,
  styles: `
    :host {
      --ion-background-color: #fff;
    }
    app-calendar {
      padding: 0 var(--pelm-side) calc(24px + var(--safe-area-inset-bottom));
    }
  `,
})
export class AlertDatePickerComponent {
  private readonly trackingService = inject(TrackingService);

  readonly date = input<Date | null>(null);
  readonly pickerTitle = input('');
  readonly modalRef = injectModalRef<Date>();

  protected readonly months = inject(DatePickerService).months;
  protected readonly before = computed(() => this.date() ?? new Date());
  protected readonly selected = linkedSignal(this.before);
  private timer?: ReturnType<typeof setTimeout>;

  protected pick(date: Date): void {
    this.selected.set(date);
    clearTimeout(this.timer);
    this.timer = setTimeout(async () => {
      // `close` answers false when something else has closed the modal before.
      if (await this.modalRef.close(date)) {
        this.trackingService.trackScreen('/hp/creer-alerte/date');
      }
    }, PICK_MS);
  }
}
