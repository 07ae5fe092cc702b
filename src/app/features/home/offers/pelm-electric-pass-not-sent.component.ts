import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The customer's charging pass is on its way. */
@Component({
  selector: 'app-pelm-electric-pass-not-sent',
  imports: [TranslatePipe],
  template: `
    <img src="/assets/images/pass.svg" alt="" />
    <p>{{ 'features.pelm-electric.pass-not-sent.text' | translate }}</p>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
      padding: 16px;
    }
    img {
      flex: none;
      width: 60px;
    }
  `,
  host: { class: 'card' },
})
export class PelmElectricPassNotSentComponent {}
