import { isSameMonth, subMonths } from 'date-fns';

import type { Invoice } from '@domain/billing/invoice';
import { toDate } from '@kit/pipes/date-value';

export interface InvoiceMonth {
  date: Date;
  invoice?: Invoice;
}

/** The months before the current one, the oldest first. A month with several invoices has the last one in the list. */
export function previousMonths(invoices: Invoice[], count: number): InvoiceMonth[] {
  const today = new Date();
  return Array.from({ length: count }, (_, index) => {
    const date = subMonths(today, count - index);
    return { date, invoice: invoices.findLast(({ invoiceDate }) => isSameMonth(toDate(invoiceDate), date)) };
  });
}
