/**
 * Lists three means of payment, whose string values equal their names.
 */
export enum PaymentOptionType {
  Iban = 'Iban',
  CB = 'CB',
  Cheque = 'Cheque',
}
