/*
 * Passes clicks on to its parent and shows either a number or an icon.
 */
import { Component, input, output } from '@angular/core';

import { IonIcon } from '@core/icons/first-ion-icon';

/** Opens the filters of a map, and counts those in force. */
@Component({
  selector: 'app-filter-button',
  imports: [IonIcon],
  template: `
    <button type="button" class="filter-button" [class.flat]="!shadow()" (click)="buttonClicked.emit()">
      Filtrer
      @if (count() > 0) {
        <i class="count">{{ count() }}</i>
      } @else {
        <ion-icon name="app-filter" aria-hidden="true" />
      }
    </button>
  `,
  styles: `
    .flat {
      box-shadow: none;
    }
  `,
})
export class FilterButtonComponent {
  /**
   * Zero shows the icon instead of a number.
   */
  readonly count = input(0);
  /**
   * By default the class `flat` is set, which takes the shadow away.
   */
  readonly shadow = input(false);
  readonly buttonClicked = output();
}
