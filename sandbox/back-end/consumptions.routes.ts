/*
 * Answers with the month of a toll or charging plan, with the customer's last transactions and
 * with the receipt of a toll as a PDF. The receipt is looked up in the same `monthOf` that the
 * lists are made from, so a transaction has one only while it is in that month.
 */
import type { PdfDocument } from '@domain/billing/invoice';
import type { LastPendingTransaction, PendingTransactions } from '@domain/billing/pending-transactions';
import type { Sent } from '../sent.ts';
import { refuse } from '../server.ts';
import { lastTransactionsOf, monthOf } from '../world/consumptions.ts';
import type { Customer } from '../world/customers.ts';
import { pdf } from '../world/pdf.ts';
import type { Plan } from '../world/plans.ts';
import type { Endpoints } from './endpoints.ts';

/** The plan that the query names, or else the customer's first plan of this type. */
function planOf({ plans }: Customer, type: Plan['type'], query: URLSearchParams): Plan {
  // A parameter missing from the query falls back to the plan's own value and so fits. One that is
  // given is compared as text: `planId=2` fits the number 2, while an empty `planId=` fits no
  // number.
  const fits = (name: string, value: unknown): boolean => (query.get(name) ?? `${value}`) === `${value}`;
  const plan = plans.find(
    (plan) => plan.type === type && fits('planId', plan.id) && fits('customerReference', plan.customerReference),
  );
  return plan ?? refuse(404, `the customer has no plan of type ${type} with ${query}`);
}

export default {
  'v3 GET /customer/pending-transactions': ({ customer, query }): Sent<PendingTransactions> =>
    monthOf(planOf(customer, 'Telepeage', query)),

  'v2 GET /customer/emsp-pending-transactions': ({ customer, query }): Sent<PendingTransactions> =>
    monthOf(planOf(customer, 'Emsp', query)),

  'v3 GET /customer/last-pending-transaction': ({ customer }): Sent<LastPendingTransaction> =>
    lastTransactionsOf(customer),

  'v2 GET /customer/pending-transaction/receipt': ({ customer, query }): PdfDocument => {
    const plan = customer.plans.find(({ name }) => name === query.get('offerLibelle'));
    if (!plan) refuse(404, 'the customer has no plan of the name in offerLibelle');
    // An entry without a toll yields undefined, which does not equal the null of a missing
    // `transactionId` either.
    const toll = monthOf(plan).transactions.find(
      ({ tollTransaction }) => tollTransaction?.transactionId === query.get('transactionId'),
    )?.tollTransaction;
    // A toll still marked as real-time is refused like an unknown one.
    if (!toll || toll.isRealTime) refuse(404, 'there is no receipt for this transaction');
    // The amount is written the French way: 12.5 becomes `12,50 €`.
    const { date, amount, tolls } = toll;
    return {
      content: pdf([
        'Reçu de péage',
        new Date(date).toLocaleString('fr'),
        `${tolls.inTollStation} - ${tolls.outTollStation}`,
        `${amount.toFixed(2).replace('.', ',')} €`,
      ]),
    };
  },
} satisfies Endpoints;
