/*
 * Composes lists of tolls and parkings with dates counted back from now, and wraps each list with
 * `monthOf`, which computes the summary so that totals and transactions agree. All of it is
 * evaluated once, when the module loads.
 */
import type { PendingTransaction, PendingTransactions, TollTransaction } from '@domain/billing/pending-transactions';
import { TransactionType } from '@domain/billing/transaction-type';

import type { MockResponse } from './mock-api';

const daysAgo = (days: number): string => new Date(Date.now() - days * 86_400_000).toISOString();

/**
 * The id comes from `days`, so two tolls in one list need different days.
 */
const toll = (days: number, amount: number, from: string, to: string, countryCode = 'fr'): PendingTransaction => ({
  type: TransactionType.Toll,
  tollTransaction: {
    transactionId: `test-${days}`,
    date: daysAgo(days),
    amount,
    vehicleClass: 1,
    countryCode,
    isRealTime: false,
    tolls: { inTollStation: from, outTollStation: to },
  } satisfies TollTransaction,
});

const parking = (days: number, amount: number, parkingName: string): PendingTransaction => ({
  type: TransactionType.Parking,
  parkingTransaction: { date: daysAgo(days), amount, parkingName },
});

const tolls = [
  toll(1, 12.4, 'Villefranche-Limas', 'Beaune Nord'),
  toll(3, 6.1, 'Mâcon Sud', 'Tournus'),
  toll(4, 9.85, 'Barcelona', 'Girona', 'es'),
];
/**
 * Split so that the parking of two days ago can go between the tolls of one and three days ago,
 * newest first.
 */
const [first, ...others] = tolls;
const park = parking(2, 7.5, 'Part-Dieu');

/**
 * `monthOf` can be called before its place in the file because function declarations are hoisted.
 */
export const pendingTransactions: Record<string, MockResponse> = {
  nominal: { name: 'Cas nominal' },
  noParking: { name: 'Sans parking (basé sur nominal)', value: monthOf(tolls) },
  empty: { name: 'Réponse vide', value: monthOf([]) },
  long: {
    name: 'Plus de consos (parking à la fin)',
    value: monthOf([parking(0, 4.2, 'Bellecour'), first, park, ...others, toll(5, 3.3, 'Tournus', 'Chalon Sud')]),
  },
  multipleBadges: { name: 'Plusieurs badges', value: monthOf([first, park, ...others]) },
};

/** Adds the sums of the month, computed from its transactions. */
function monthOf(transactions: PendingTransaction[]): PendingTransactions {
  // Without a type it adds up everything; an empty list gives 0.
  const sum = (type?: TransactionType): number => {
    const amounts = transactions
      .filter((transaction) => !type || transaction.type === type)
      .map((transaction) => transaction.tollTransaction?.amount ?? transaction.parkingTransaction?.amount ?? 0);
    // Rounds to cents to remove floating-point noise. For `multipleBadges` the tolls give 12.4 +
    // 6.1 + 9.85 = 28.35, and with the parking of 7.5 the total is 35.85.
    return Math.round(100 * amounts.reduce((total, amount) => total + amount, 0)) / 100;
  };
  return {
    month: new Date().toISOString(),
    summary: {
      totalAmount: sum(),
      tollAmount: sum(TransactionType.Toll),
      parkingAmount: sum(TransactionType.Parking),
      chargingAmount: 0,
    },
    transactions,
  };
}
