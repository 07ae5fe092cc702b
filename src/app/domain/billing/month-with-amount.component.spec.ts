/*
 * Checks which text and how many help buttons the line shows for a known, unknown, provisional or
 * loading amount.
 */
import { registerLocaleData } from '@angular/common';
import localeFr from '@angular/common/locales/fr';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';

import { MonthWithAmountComponent } from './month-with-amount.component';

// Each row holds a name, the inputs, the expected text without white space and the number of help
// buttons. Zero is a real amount and is shown; a missing one leaves the month alone.
it.each([
  ['nothing to pay', { amount: 0 }, 'Mai0,00€', 0],
  ['an amount that is not known', {}, 'Mai', 0],
  ['an amount that may change', { amount: 12.5, isRealTime: true }, 'Mai12,50€', 1],
  ['what still loads', { amount: 12.5, isRealTime: true, loading: true }, '', 0],
])('shows %s', async (_, inputs, text, helpButtons) => {
  registerLocaleData(localeFr);
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: ModalService, useValue: {} },
      { provide: TrackingService, useValue: {} },
    ],
  });
  const fixture = TestBed.createComponent(MonthWithAmountComponent);
  Object.entries({ month: '2026-05-15T10:00:00Z', ...inputs }).forEach(([name, value]) =>
    fixture.componentRef.setInput(name, value),
  );
  await fixture.whenStable();
  const host = fixture.nativeElement as HTMLElement;
  // French formatting puts special spaces before the euro sign, so all white space is removed
  // before comparing.
  expect(host.textContent?.replace(/\s/g, '')).toBe(text);
  expect(host.querySelectorAll('button')).toHaveLength(helpButtons);
});
