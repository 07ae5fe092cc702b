/*
 * Shows a partner's logo next to a translated label, from a single required key.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * A key serves twice, as the end of the logo's file name and as the way to the alternative text. A
 * new partner therefore needs an entry here and a logo file named after its key.
 */
const NAMES = { allianz: 'Allianz', 'feu-vert': 'Feu Vert' };

/** The partner that provides a cover or an advantage. */
@Component({
  selector: 'app-option-dovel-partner',
  imports: [TranslatePipe],
  template: `
    {{ 'features.option-dovel.partner' | translate }}
    <img [src]="'./assets/images/logos/logo-' + partner() + '.svg'" [alt]="names[partner()]" />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 8px;
      color: var(--pelm-soft);
      font-size: 0.8667rem;
    }
    img {
      width: 28px;
      height: 28px;
    }
  `,
})
export class OptionDovelPartnerComponent {
  readonly partner = input.required<keyof typeof NAMES>();

  protected readonly names = NAMES;
}
