import { CurrencyPipe } from '@angular/common';
import { Component, input } from '@angular/core';

@Component({
  selector: 'app-price',
  imports: [CurrencyPipe],
  template: `{{ price() | currency: currencyCode() : display() : digitsInfo() : locale() }}`,
  styles: `
    :host {
      font-weight: 700;
      font-variant-numeric: tabular-nums;
      white-space: nowrap;
    }
  `,
})
export class PriceComponent {
  readonly price = input<number | null>();
  /** An ISO code, or a text such as "€/L", which is written as it is. */
  readonly currencyCode = input('€');
  readonly display = input('symbol');
  readonly digitsInfo = input('0.2-2');
  readonly locale = input('fr');
}
