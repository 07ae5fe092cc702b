import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';

/** The phone's own field for a time of day. What it does not show stays as it was: the day and the seconds. */
@Component({
  selector: 'app-time-input',
  imports: [FormatDateTimePipe, IonIcon, TranslatePipe],
  template: `
    <label class="form-field">
      {{ label() }}
      <span class="box">
        <input
          #field
          type="time"
          required
          [value]="initialTime() | formatDateTime: 'HH:mm'"
          (input)="select(field.value)"
        />
        <span class="placeholder" aria-hidden="true">{{ 'pages.alert-timeranges.placeholder' | translate }}</span>
        <ion-icon name="app-arrow-down" aria-hidden="true" />
      </span>
    </label>
  `,
  styleUrl: './time-input.component.scss',
})
export class TimeInputComponent {
  readonly label = input.required<string>();
  readonly initialTime = input<Date | null>(null);
  readonly selectedTime = output<Date>();

  /** An emptied field changes nothing. */
  protected select(text: string): void {
    if (text) {
      const [hours, minutes] = text.split(':').map(Number);
      const time = new Date(this.initialTime() ?? new Date().setSeconds(0, 0));
      time.setHours(hours, minutes);
      this.selectedTime.emit(time);
    }
  }
}
