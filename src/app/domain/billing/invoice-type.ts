/**
 * Decides which endpoint openInvoice asks for an invoice's document.
 */
export enum InvoiceType {
  Emsp = 'Emsp',
  Telepeage = 'Telepeage',
}
