/*
 * Builds a customer's invoices from fixed sketches, with dates counted back from today so that
 * they never age. The same sketches serve all customers, and the customer's id goes into the
 * invoice ids and file names to tell them apart.
 */
import type { Invoice as AppInvoice } from '@domain/billing/invoice';
import type { Sent } from '../sent.ts';
import type { Customer } from './customers.ts';

type Invoice = Sent<AppInvoice>;

interface Sketch {
  monthsAgo: number;
  amount: number;
  abroad?: [country: string, amount: number][];
}

/**
 * Keep each list newest first, as nothing sorts it later. The generated toll entries cover months
 * 9 to 24; index 3 gives 20 + (111.45 % 90) = 41.45.
 */
const sketches: Record<Invoice['invoiceType'], Sketch[]> = {
  Telepeage: [
    { monthsAgo: 1, amount: 61.35, abroad: [['ES', 14.2]] },
    { monthsAgo: 2, amount: 38.9 },
    {
      monthsAgo: 3,
      amount: 84.2,
      abroad: [
        ['IT', 31.7],
        ['IT', 6.4],
      ],
    },
    { monthsAgo: 5, amount: 27.45 },
    { monthsAgo: 6, amount: 112.6 },
    { monthsAgo: 7, amount: -18.4 },
    { monthsAgo: 8, amount: 52.75 },
    { monthsAgo: 8, amount: 9.9 },
    ...Array.from({ length: 16 }, (_, index) => ({ monthsAgo: index + 9, amount: 20 + ((index * 37.15) % 90) })),
  ],
  Emsp: [
    { monthsAgo: 1, amount: 46.2 },
    { monthsAgo: 2, amount: 12.85 },
    { monthsAgo: 2, amount: 31.4 },
    { monthsAgo: 3, amount: -24.6 },
    { monthsAgo: 5, amount: 58.1 },
    { monthsAgo: 6, amount: 0 },
  ],
};

/** This customer has only just subscribed, and has no invoices yet. */
const newcomer = '20417736';

/** The customer's invoices of one type, the newest first, as the back end sends them. */
export function invoicesOf({ id: customer, plans }: Customer, invoiceType: Invoice['invoiceType']): Invoice[] {
  if (customer === newcomer || !plans.some(({ type }) => type === invoiceType)) return [];
  return sketches[invoiceType].map(({ monthsAgo, amount, abroad = [] }, index, { length }) => {
    // Numbers count down, so the newest of the 24 toll invoices ends in -24 and the oldest in -1.
    const id = `${customer}-${invoiceType}-${length - index}`;
    return {
      id,
      fileName: `Facture_${id}.pdf`,
      invoiceDate: dayOfMonth(15, -monthsAgo),
      invoiceDebitDate: dayOfMonth(10, 1 - monthsAgo),
      totalAmount: Math.round(amount * 100) / 100,
      subInvoices: abroad.map(([code, amount], index) => ({
        id: `${id}-${index + 1}`,
        fileName: `Synthese_${id}-${index + 1}.pdf`,
        amount,
        country: { code },
      })),
      invoiceType,
    };
  });
}

function dayOfMonth(day: number, month: number): string {
  const date = new Date();
  // At noon, the conversion to UTC keeps the same day in nearly all time zones.
  date.setHours(12, 0, 0, 0);
  // Month and day are set together: on 31 March, going back one month alone would overflow from
  // February into March.
  date.setMonth(date.getMonth() + month, day);
  return date.toISOString();
}
