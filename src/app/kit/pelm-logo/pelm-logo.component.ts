/*
 * Shows the logo for the app's language, which is read once at creation: a later change leaves an
 * existing logo as it is.
 */
import { Component, inject } from '@angular/core';

import { LanguageService } from '@core/language/language.service';

@Component({
  selector: 'app-pelm-logo',
  template: `<img width="300" alt="" [src]="source" />`,
  styles: `
    :host,
    img {
      display: block;
    }
  `,
})
export class PelmLogoComponent {
  protected readonly source = `/assets/images/pelm-logo/pelm-logo-${inject(LanguageService).getAppLanguage()}.svg`;
}
