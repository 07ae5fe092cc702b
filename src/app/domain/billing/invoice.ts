import { fillLists } from '@core/api/fill-lists';

import type { InvoiceType } from './invoice-type';

/** Amounts are in euros. */
export interface Invoice {
  id: string;
  fileName: string;
  /** Any instant of the invoiced month. */
  invoiceDate: string;
  invoiceDebitDate: string;
  totalAmount: number;
  subInvoices: SubInvoice[];
  invoiceType: InvoiceType;
}

/** The part of a toll invoice for one country. */
export interface SubInvoice {
  id: string;
  fileName: string;
  amount: number;
  country: { code: string };
}

export interface PdfDocument {
  /** Base64 text, possibly after the header of a data URL. */
  content: string;
}

export const fillInvoice = fillLists<Invoice>({ subInvoices: [] });
