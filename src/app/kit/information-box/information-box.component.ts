import { Component, input } from '@angular/core';

import { IonIcon } from '@core/icons/ion-icon';

@Component({
  selector: 'app-information-box',
  imports: [IonIcon],
  template: `
    @if (text(); as text) {
      <p>
        <ion-icon name="app-information" aria-hidden="true" />
        {{ text }}
      </p>
    }
  `,
  styles: `
    p {
      display: flex;
      align-items: center;
      gap: 8px;
      padding: 10px 12px;
      border: 1px solid var(--ion-border-color);
      border-radius: var(--pelm-radius-small);
      color: var(--pelm-soft);
      font-size: 0.8667rem;
      line-height: 1.385;
      text-wrap: balance;
    }
    ion-icon {
      flex: none;
      color: var(--ion-color-dark);
      font-size: 20px;
    }
  `,
})
export class InformationBoxComponent {
  readonly text = input('');
}
