/*
 * Lists the customer's invoices of either type and makes a PDF of an invoice or of one of its
 * parts when asked. The PDFs are built on each call from a title, a month and an amount. Ids are
 * looked up among the invoices of the signed-in customer, and an unknown one gets 404.
 */
import type { Invoice, PdfDocument } from '@domain/billing/invoice';
import type { Sent } from '../sent.ts';
import { refuse } from '../server.ts';
import type { Customer } from '../world/customers.ts';
import { invoicesOf } from '../world/invoices.ts';
import { pdf } from '../world/pdf.ts';
import type { Endpoints } from './endpoints.ts';

type Type = Sent<Invoice>['invoiceType'];

const month = new Intl.DateTimeFormat('fr', { month: 'long', year: 'numeric' });
/**
 * Writes 1234.5 as `1 234,50 €`, with no-break spaces.
 */
const euros = new Intl.NumberFormat('fr', { style: 'currency', currency: 'EUR' });

const document = (title: string, date: string, amount: number): PdfDocument => ({
  content: pdf([title, month.format(new Date(date)), euros.format(amount)]),
});

function invoicePdf(customer: Customer, type: Type, id?: string): PdfDocument {
  // The search stays within one type, so the id of a charging invoice is not found under the path
  // for tolls.
  const invoice = invoicesOf(customer, type).find((invoice) => invoice.id === id);
  return invoice
    ? document('Facture', invoice.invoiceDate, invoice.totalAmount)
    : refuse(404, 'the customer has no such invoice');
}

export default {
  'v2 GET /customer/invoices': ({ customer }): Sent<Invoice>[] => invoicesOf(customer, 'Telepeage'),

  'v2 GET /customer/emsp-invoices': ({ customer }): Sent<Invoice>[] => invoicesOf(customer, 'Emsp'),

  'v2 GET /customer/invoices/:id/pdf': ({ customer, params }): PdfDocument =>
    invoicePdf(customer, 'Telepeage', params['id']),

  'v2 GET /customer/emsp-invoices/:id/pdf': ({ customer, params }): PdfDocument =>
    invoicePdf(customer, 'Emsp', params['id']),

  'v2 GET /customer/subInvoices/:id/pdf': ({ customer, params }): PdfDocument => {
    // A part is dated by the invoice that holds it, so the loop keeps the two together. The first
    // part with the id wins.
    for (const { invoiceDate, subInvoices } of invoicesOf(customer, 'Telepeage')) {
      const part = subInvoices.find(({ id }) => id === params['id']);
      if (part) return document(`Synthèse des consos ${part.country.code}`, invoiceDate, part.amount);
    }
    return refuse(404, 'the customer has no such summary');
  },
} satisfies Endpoints;
