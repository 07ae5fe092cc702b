import type { TransactionType } from './transaction-type';

/** The consumptions of a month that are not yet invoiced; amounts are in euros. */
export interface PendingTransactions {
  /** Any instant of that month. */
  month: string;
  badgeCount?: number;
  summary?: PendingTransactionsSummary;
  transactions: PendingTransaction[];
}

export interface PendingTransactionsSummary {
  totalAmount: number;
  tollAmount: number;
  parkingAmount: number;
  chargingAmount?: number;
}

/** A transaction; `type` tells which of the three records it holds. */
export interface PendingTransaction {
  type: TransactionType;
  badgeNumber?: string;
  tollTransaction?: TollTransaction;
  parkingTransaction?: ParkingTransaction;
  chargingTransaction?: ChargingTransaction;
}

export interface TollTransaction {
  transactionId: string;
  date: string;
  amount: number;
  vehicleClass: number;
  countryCode?: string;
  /** Still under review: price and class may change, and there is no receipt yet. */
  isRealTime: boolean;
  tolls: { inTollStation: string; outTollStation: string };
  /** Only the newer form of the record has it; null for a plan without a name. */
  planName?: string | null;
}

export interface ParkingTransaction {
  date: string;
  amount: number;
  parkingName?: string;
  /** Like the `planName` of a toll. */
  planName?: string | null;
}

export interface ChargingTransaction {
  date: string;
  amount: number;
  cpoName: string;
  address: string;
  /** A pending charge has no price yet. */
  isPending: boolean;
  /** In hours. */
  duration: number;
  /** In kWh. */
  consumption: number;
  /** The tariff, as HTML. */
  pricingType: string;
  /** Added to each charge; some have none. */
  markupPrice?: number;
}

/** The customer's latest transaction of each kind. */
export interface LastPendingTransaction {
  tollTransaction?: TollTransaction & TransactionOwner;
  parkingTransaction?: ParkingTransaction & TransactionOwner;
  chargingTransaction?: ChargingTransaction & Partial<TransactionOwner>;
}

export interface TransactionOwner {
  planId: number;
  customerRef: string;
  badgeNumber: string;
  isMultiBadge: boolean;
}
