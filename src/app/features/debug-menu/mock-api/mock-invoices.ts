/*
 * Builds invoice lists relative to today, once when the module loads, for the responses that
 * replace the back end's.
 */
import type { Invoice } from '@domain/billing/invoice';
import { InvoiceType } from '@domain/billing/invoice-type';

import type { MockResponse } from './mock-api';

const MONTHS = 24;

/** One invoice for each month, the newest first. `amounts` replaces single amounts by their index. */
function invoicesWith(amounts: Record<number, number>): Invoice[] {
  const now = new Date();
  return Array.from({ length: MONTHS }, (_, index) => {
    // Day 1 and 3 exist in every month, and a negative month rolls into the year before: January
    // minus 1 is December. Noon keeps the date the same in UTC for French time.
    const [invoiceDate, invoiceDebitDate] = [1, 3].map((day) =>
      new Date(now.getFullYear(), now.getMonth() - index, day, 12).toISOString(),
    );
    return {
      id: `test-${index + 1}`,
      fileName: `facture-test-${index + 1}.pdf`,
      invoiceDate,
      invoiceDebitDate,
      totalAmount: amounts[index] ?? 20 + ((index * 13.45) % 60),
      subInvoices: [],
      invoiceType: InvoiceType.Telepeage,
    };
  });
}

/**
 * An amount of 0 survives because `??` replaces only missing ones. Otherwise index 5 gives 20 +
 * 67.25 % 60, about 27.25.
 */
export const invoices: Record<string, MockResponse> = {
  nominal: { name: 'Cas nominal' },
  empty: { name: 'Réponse vide', value: [] },
  negativeValues: { name: 'Valeurs négatives', value: invoicesWith({ 1: -18.4, 3: -7.25 }) },
  zeroAmounts: { name: 'Factures à 0 €', value: invoicesWith({ 1: 0, 4: 0 }) },
};
