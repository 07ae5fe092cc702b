/*
 * Draws one letter whose look depends on two independent flags, which may both be set. A letter
 * that is not selected is hidden from assistive technology, so only the chosen days are read out.
 */
import { Component, input } from '@angular/core';

/** A day of the week, on or off. */
@Component({
  selector: 'app-day-letter',
  template: `{{ dayLetter() }}`,
  styles: `
    :host {
      color: var(--ion-color-medium);
      text-align: center;
    }
    :host(.selected) {
      color: var(--ion-color-dark);
      font-weight: 700;
    }
    :host(.disabled) {
      opacity: 0.5;
    }
  `,
  host: {
    '[class.selected]': 'isSelected()',
    '[class.disabled]': 'isDisabled()',
    '[attr.aria-hidden]': '!isSelected()',
  },
})
export class DayLetterComponent {
  readonly dayLetter = input('');
  readonly isSelected = input(false);
  readonly isDisabled = input(false);
}
