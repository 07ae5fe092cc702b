import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** A short text that explains traffic alerts. */
@Component({
  selector: 'app-alert-label',
  imports: [TranslatePipe],
  template: `<p [innerHTML]="'components.alert.alert-label.alert-desc' | translate"></p>`,
  styles: `
    p {
      margin-bottom: 12px;
      color: var(--pelm-soft);
      font-size: 0.8rem;
      line-height: 1.385;
      text-wrap: balance;
    }
  `,
})
export class AlertLabelComponent {}
