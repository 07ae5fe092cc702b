import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';

/** The look of a shortcut. One that has nothing to open is pale, but still takes taps, to tell why. */
@Component({
  selector: 'app-travel-shortcut',
  imports: [IonIcon, TranslatePipe],
  template: `
    <button type="button" class="card">
      <ion-icon aria-hidden="true" [name]="icon()" [class.pale]="disabled()" />
      {{ 'pages.travel-display.components.' + name() + '.title' | translate }}
    </button>
  `,
  styleUrl: './travel-shortcut.component.scss',
})
export class TravelShortcutComponent {
  readonly icon = input.required<string>();
  readonly name = input.required<string>();
  readonly disabled = input.required<boolean>();
}
