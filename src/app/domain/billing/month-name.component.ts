import { Component, input } from '@angular/core';

import { IonIcon } from '@core/icons/ion-icon';
import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';
import { TitleCasePipe } from '@kit/pipes/title-case.pipe';

/** A calendar icon with the name of a month, or with the content of the element. */
@Component({
  selector: 'app-month-name',
  imports: [FormatDateTimePipe, IonIcon, TitleCasePipe],
  template: `
    <ion-icon name="app-calendar" aria-hidden="true" />
    <ng-content>{{ date() | formatDateTime: 'MMMM' | titlecase }}</ng-content>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
      font-weight: 600;
    }
    ion-icon {
      color: var(--ion-color-medium-dark);
      font-size: 20px;
    }
  `,
})
export class MonthNameComponent {
  readonly date = input<Date | null>();
}
