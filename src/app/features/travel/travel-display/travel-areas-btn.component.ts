import { Component, input } from '@angular/core';

import { TravelShortcutComponent } from './travel-shortcut.component';

/** The shortcut to the areas along a route. Whoever shows it decides what a tap does. */
@Component({
  selector: 'app-travel-areas-btn',
  imports: [TravelShortcutComponent],
  template: `<app-travel-shortcut icon="app-area" name="travel-areas-btn" [disabled]="disabled()" />`,
})
export class TravelAreasBtnComponent {
  readonly disabled = input(true);
}
