/**
 * States of a customer, where unpaid and unsubscribed can hold together.
 */
export enum CustomerStatus {
  Unknown = 'Unknown',
  Ok = 'Ok',
  Unpaid = 'Unpaid',
  Unsubscribed = 'Unsubscribed',
  UnpaidUnsubscribed = 'UnpaidUnsubscribed',
}
