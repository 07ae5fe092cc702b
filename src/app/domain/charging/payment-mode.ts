/**
 * Ways to pay, each with a string value equal to its name.
 */
export enum PaymentMode {
  Unspecified = 'Unspecified',
  Free = 'Free',
  OperatorContract = 'OperatorContract',
  CreditCard = 'CreditCard',
  CashPayment = 'CashPayment',
  PrepaidCard = 'PrepaidCard',
}
