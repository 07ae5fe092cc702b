import type { PendingTransaction } from './pending-transactions';
import { TransactionType } from './transaction-type';

/** Groups transactions by type, the newest of each type first. Those of an unknown type are left out. */
export function groupedByType(transactions: readonly PendingTransaction[]): PendingTransaction[] {
  const types = new Set(transactions.map(({ type }) => type));
  return [...types].flatMap((type) =>
    transactions
      .filter((transaction) => transaction.type === type && dateOf(transaction))
      .sort((a, b) => (dateOf(a) < dateOf(b) ? 1 : dateOf(a) > dateOf(b) ? -1 : 0)),
  );
}

/** Empty for a transaction without its record. */
export function dateOf({ type, ...transaction }: PendingTransaction): string {
  const records = {
    [TransactionType.Charging]: transaction.chargingTransaction,
    [TransactionType.Parking]: transaction.parkingTransaction,
    [TransactionType.Toll]: transaction.tollTransaction,
    [TransactionType.Unknown]: null,
  };
  return records[type]?.date ?? '';
}
