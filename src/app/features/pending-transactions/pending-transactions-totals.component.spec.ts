/*
 * Checks which parts of the totals card appear for a plan and a pair of amounts. Each case sets
 * the two required inputs, waits until rendering has settled and then counts elements, so changed
 * texts or styles do not break it.
 */
import { registerLocaleData } from '@angular/common';
import localeFr from '@angular/common/locales/fr';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { PlanType } from '@domain/customer/plan-type';

import { PendingTransactionsTotalsComponent } from './pending-transactions-totals.component';

const { Emsp, Telepeage } = PlanType;

// Imported ahead of the cases, so that a later import of the same module comes from the module
// cache.
beforeAll(() => import('@kit/chart/draw-chart'));

// The pairs are toll and parking. A ring needs two parts worth drawing: 42.1 with 0 leaves one,
// and -8.5 keeps its price but gives no ring and counts as no parking used.
it.each([
  ['a ring of tolls and parking', Telepeage, [42.1, 8.5], { ring: 1, amounts: 3, advice: 0 }],
  ['only tolls, and that the badge parks too', Telepeage, [42.1, 0], { ring: 0, amounts: 2, advice: 1 }],
  ['parking that was paid back', Telepeage, [42.1, -8.5], { ring: 0, amounts: 3, advice: 1 }],
  ['the total of charges alone', Emsp, [0, 0], { ring: 0, amounts: 1, advice: 0 }],
])('shows %s', async (_, planType, [tollAmount, parkingAmount], expected) => {
  // Angular has only the en-US locale built in, and formatting for French throws until this data
  // is registered.
  registerLocaleData(localeFr);
  // The test document has nothing to draw on.
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(null);
  vi.spyOn(console, 'error').mockReturnValue();
  // Empty objects satisfy the injection only as long as no case calls a method on them.
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: ModalService, useValue: {} },
      { provide: TrackingService, useValue: {} },
    ],
  });
  const fixture = TestBed.createComponent(PendingTransactionsTotalsComponent);
  const summary = { totalAmount: tollAmount + parkingAmount, tollAmount, parkingAmount };
  const pendingTransactions = { month: '2026-06-15T10:00:00Z', summary, transactions: [] };
  fixture.componentRef.setInput('planType', planType);
  fixture.componentRef.setInput('pendingTransactionsResponse', { pendingTransactions, error: null });
  await fixture.whenStable();
  const count = (selector: string): number => fixture.nativeElement.querySelectorAll(selector).length;
  expect({ ring: count('app-chart'), amounts: count('app-price'), advice: count('app-info-parking') }).toEqual(
    expected,
  );
});
