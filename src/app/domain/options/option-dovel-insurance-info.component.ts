import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';

/** Many believe that the cover ends where the motorway does. */
@Component({
  selector: 'app-option-dovel-insurance-info',
  imports: [IonIcon, TranslatePipe],
  template: `
    <ion-icon name="app-information" aria-hidden="true" />
    <span [innerHTML]="'features.option-dovel.insurance-info' | translate"></span>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 8px;
      margin: 12px 0;
      padding: 10px 12px;
      border-radius: var(--pelm-radius-small);
      background: var(--pelm-warm);
      font-size: 0.8667rem;
      line-height: 1.385;
      font-weight: 600;
      text-wrap: balance;
    }
    ion-icon {
      font-size: 20px;
    }
  `,
})
export class OptionDovelInsuranceInfoComponent {}
