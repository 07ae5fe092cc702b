/*
 * Checks the text written for a price with cents, for zero, for a unit in place of a currency, and
 * for no price.
 */
import { registerLocaleData } from '@angular/common';
import localeFr from '@angular/common/locales/fr';
import { TestBed } from '@angular/core/testing';

import { PriceComponent } from './price.component';

it.each([
  [{ price: 12.5 }, '12,50 €'],
  [{ price: 0 }, '0,00 €'],
  [{ price: 1.899, currencyCode: '€/L', digitsInfo: '0.2-3' }, '1,899 €/L'],
  [{ price: null }, ''],
])('shows %j as "%s"', async (inputs, text) => {
  // The component formats in 'fr' by default, and Angular's pipe throws for a locale whose data is
  // not registered.
  registerLocaleData(localeFr);
  const fixture = TestBed.createComponent(PriceComponent);
  Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  await fixture.whenStable();
  // French amounts contain no-break spaces, which would not equal the plain ones above.
  expect(fixture.nativeElement.textContent.replace(/\s/g, ' ')).toBe(text);
});
