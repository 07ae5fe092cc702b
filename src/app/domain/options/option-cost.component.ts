import { Component, input } from '@angular/core';

import { PriceComponent } from '@kit/price/price.component';

/** The price of a paid option, large, and what it is paid for. */
@Component({
  selector: 'app-option-cost',
  imports: [PriceComponent],
  template: `<app-price [price]="price()" /> <span>{{ per() }}</span>`,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      align-items: baseline;
      gap: 0 8px;
    }
    app-price {
      font-size: 2.1333rem;
      line-height: 1.25;
      letter-spacing: -0.01em;
    }
  `,
})
export class OptionCostComponent {
  readonly price = input.required<number>();
  readonly per = input.required<string>();
}
