/*
 * Prints one timestamp as a translated line, formatting the same input twice, once as a day and
 * once as a time.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';

/** When the traffic information was last brought up to date. */
@Component({
  selector: 'app-last-update',
  imports: [FormatDateTimePipe, TranslatePipe],
  template: `
    {{ 'pages.travel-roadmap.preview-card.updated' | translate }} {{ date() | formatDateTime: 'DD/MM/YYYY' }}
    {{ 'common.at' | translate }} {{ date() | formatDateTime: 'HH:mm' }}
  `,
  styles: `
    :host {
      display: block;
      margin-top: 12px;
      text-align: center;
    }
  `,
  host: { class: 'soft' },
})
export class LastUpdateComponent {
  /**
   * Passed to the pipe as text; undefined until the parent provides it.
   */
  readonly date = input<string>();
}
