/*
 * Renders the chart with French texts at two fixed dates and checks the amounts in its description
 * and the invoices that its buttons emit. The dates are those where month arithmetic goes wrong
 * most easily: the 31st, which shorter months lack, and the turn of the year. Both cases share one
 * list of invoices.
 */
import { registerLocaleData } from '@angular/common';
import localeFr from '@angular/common/locales/fr';
import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';

import type { Invoice } from '@domain/billing/invoice';

import texts from '../../../assets/i18n/fr.json';
import { InvoicesHistoryChartComponent } from './invoices-history-chart.component';

/**
 * The middle of the month keeps the invoice in its month in any time zone. Month and amount make
 * up the id, which tells two invoices of one month apart.
 */
const invoice = (month: string, totalAmount: number): Invoice =>
  ({ id: `${month} ${totalAmount}`, invoiceDate: `${month}-15T10:00:00Z`, totalAmount }) as Invoice;

/**
 * Newest first, with two invoices in December, where the later entry of -12.5 wins, and gaps in
 * November and January, which show as 0,00 €. In the March case, March itself is left out as the
 * current month, and August lies too far back.
 */
const invoices = [
  invoice('2026-03', 1),
  invoice('2026-02', 2),
  invoice('2025-12', 12),
  invoice('2025-12', -12.5),
  invoice('2025-10', 10),
  invoice('2025-09', 9),
  invoice('2025-08', 8),
];

// Loaded up front, so that a later dynamic import of this module comes from the module cache.
beforeAll(() => import('@kit/chart/draw-chart'));
afterEach(() => vi.useRealTimers());

it.each([
  [
    'on the last day of a long month',
    '2026-03-31T12:00',
    'SEP 9,00 €, OCT 10,00 €, NOV 0,00 €, DÉC -12,50 €, JAN 0,00 €, FÉV 2,00 €',
    ['2025-09 9', '2025-10 10', '2025-12 -12.5', '2026-02 2'],
  ],
  [
    'on the first day of a year',
    '2026-01-01T00:00',
    'JUL 0,00 €, AOÛ 8,00 €, SEP 9,00 €, OCT 10,00 €, NOV 0,00 €, DÉC -12,50 €',
    ['2025-08 8', '2025-09 9', '2025-10 10', '2025-12 -12.5'],
  ],
])('shows six whole months %s, and opens what they hold', async (_, today, amounts, opened) => {
  // Fakes the date alone: with frozen timers, waiting for the fixture to become stable could hang.
  vi.useFakeTimers({ now: new Date(today), toFake: ['Date'] });
  registerLocaleData(localeFr);
  // The test document has nothing to draw on.
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(null);
  vi.spyOn(console, 'error').mockReturnValue();
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const translateService = TestBed.inject(TranslateService);
  translateService.setTranslation('fr', texts);
  translateService.use('fr');
  const fixture = TestBed.createComponent(InvoicesHistoryChartComponent);
  fixture.componentRef.setInput('invoices', invoices);
  fixture.componentRef.setInput('maxMonthCount', 6);
  await fixture.whenStable();

  const host = fixture.nativeElement as HTMLElement;
  const description = host.querySelector('canvas')!.getAttribute('aria-label')!;
  // French number formats contain no-break spaces; they become plain ones to match the expected
  // text.
  expect(description.replace(/\s/g, ' ')).toBe(`Montant de mes factures : ${amounts}`);
  const clicked: string[] = [];
  fixture.componentInstance.invoiceClicked.subscribe(({ id }) => clicked.push(id));
  host.querySelectorAll('button').forEach((bar) => bar.click());
  expect(clicked).toEqual(opened);
});
