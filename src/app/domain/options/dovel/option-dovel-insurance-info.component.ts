import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';

/** Tells customers that they are covered off the motorway, too, as many believe the opposite. */
@Component({
  selector: 'app-option-dovel-insurance-info',
  imports: [IonIcon, TranslatePipe],
  template: `
    <ion-icon name="app-information" aria-hidden="true" />
    <span [innerHTML]="'features.option-dovel.insurance-info' | translate"></span>
  `,
  styles: `
    :host {
      margin: 12px 0;
      border: 0;
      background: var(--pelm-warm);
      color: inherit;
      font-weight: 600;
    }
  `,
  host: { class: 'info-box' },
})
export class OptionDovelInsuranceInfoComponent {}
