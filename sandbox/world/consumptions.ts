/*
 * Makes up what a customer has used this month, plan by plan, and adds it up. A pass yields
 * charges, namely fixed samples and the ended charge kept in charges.ts; another plan yields tolls
 * and parkings. The choice of the newest transaction of each kind is made from these same months.
 * Sample dates hang on one remembered instant, the first request of the day, so both answers
 * agree.
 */
import type {
  LastPendingTransaction,
  PendingTransaction,
  PendingTransactions,
  TransactionOwner,
} from '@domain/billing/pending-transactions';
import type { Sent } from '../sent.ts';
import { newestChargeOf } from './charges.ts';
import { chargingLocations, type ChargingLocation } from './charging-locations.ts';
import { chargingRecord, energyPrice } from './charging-records.ts';
import type { Customer } from './customers.ts';
import type { Plan } from './plans.ts';

type Transaction = Sent<PendingTransaction>;

/**
 * Newest first: the index sets the date in tollsOf, at 0.95, 0.65 and 0.35 of the time since the
 * month began.
 */
const journeys = [
  { from: 'Villefranche-Limas', to: 'Valence Sud', amount: 23.45 },
  { from: 'Valence Sud', to: 'Avignon Nord', amount: 12.6 },
  { from: 'Mâcon Sud', to: 'Villefranche-Limas', amount: 6.05 },
];
/**
 * Also newest first, at 0.9, 0.65 and 0.4. The pending one counts as 0 in the sums.
 */
const charges = [
  { hours: 0.4028, consumption: 32, isPending: false },
  { hours: 1.75, consumption: 18.5, isPending: true },
  { hours: 0.25, consumption: 19.6, isPending: false },
];

/** What a customer has used this month with a plan: nothing if the plan has ended or its pass is not active. */
export function monthOf(plan: Plan): Sent<PendingTransactions> {
  const transactions = plan.isUnsubscribed
    ? []
    : plan.type === 'Emsp'
      ? chargesOf(plan)
      : [...tollsOf(plan), ...parkingsOf(plan)];
  const sum = (type?: Transaction['type']): number => {
    // Without a type, a transaction is compared with its own type, so all count. The three tolls
    // give 42.10, or 50.60 with one parking.
    const counted = transactions.filter((transaction) => transaction.type === (type ?? transaction.type));
    return inCents(counted.reduce((total, transaction) => total + recordOf(transaction).amount, 0));
  };
  return {
    month: new Date().toISOString(),
    badgeCount: plan.type === 'Emsp' ? plan.passCount : plan.badgeCount,
    summary: {
      totalAmount: sum(),
      tollAmount: sum('Toll'),
      parkingAmount: sum('Parking'),
      chargingAmount: sum('Charging'),
    },
    transactions,
  };
}

/** The newest transaction of each kind, from any of the customer's plans. */
export function lastTransactionsOf({ plans }: Customer): Sent<LastPendingTransaction> {
  const owned = plans.flatMap((plan) =>
    monthOf(plan).transactions.map((transaction) => {
      const { id, customerReference, badgeCount } = plan;
      const owner: TransactionOwner = {
        planId: id,
        customerRef: customerReference,
        badgeNumber: transaction.badgeNumber ?? '',
        isMultiBadge: badgeCount > 1,
      };
      return { transaction, owner };
    }),
  );
  // These ISO strings are all in UTC and equally long, so comparing them as text sorts by time,
  // newest first. The lookup below relies on that order.
  const newest = owned.sort((a, b) => recordOf(b.transaction).date.localeCompare(recordOf(a.transaction).date));
  const last = (type: Transaction['type']) => newest.find(({ transaction }) => transaction.type === type);
  const [toll, parking, charge] = [last('Toll'), last('Parking'), last('Charging')];
  return {
    tollTransaction: toll ? { ...toll.transaction.tollTransaction!, ...toll.owner } : undefined,
    parkingTransaction: parking ? { ...parking.transaction.parkingTransaction!, ...parking.owner } : undefined,
    chargingTransaction: charge ? { ...charge.transaction.chargingTransaction!, ...charge.owner } : undefined,
  };
}

/**
 * Exactly one of the three records is set on a transaction made here, which is what the assertion
 * rests on.
 */
const recordOf = (transaction: Transaction) =>
  (transaction.tollTransaction ?? transaction.parkingTransaction ?? transaction.chargingTransaction)!;

const inCents = (amount: number): number => Math.round(amount * 100) / 100;

/**
 * The epoch differs from today, so the first call replaces it.
 */
let firstAsked = new Date(0);

/** An instant between the month's beginning (0) and the first request of today (1), so that a day's answers agree. */
function moment(part: number): string {
  // Days are compared in local time. If the day's first request came on the 11th at midnight, ten
  // days have passed, and part 0.95 gives 9.5 of them: the 10th at noon.
  const now = new Date();
  if (now.toDateString() !== firstAsked.toDateString()) firstAsked = now;
  const start = new Date(now.getFullYear(), now.getMonth());
  const minutes = Math.floor(((firstAsked.getTime() - start.getTime()) * part) / 60_000);
  return new Date(start.getTime() + minutes * 60_000).toISOString();
}

/** The tolls of a plan, spread over its badges. If there are several, the price of the newest toll may still change. */
const tollsOf = ({ name, customerReference, badges }: Plan): Transaction[] =>
  journeys.map(({ from, to, amount }, index) => ({
    type: 'Toll',
    badgeNumber: badges[index % badges.length].number,
    tollTransaction: {
      transactionId: `${customerReference.replace(/\s/g, '')}-${journeys.length - index}`,
      date: moment(0.95 - index * 0.3),
      amount,
      vehicleClass: 1,
      countryCode: 'FR',
      isRealTime: index === 0 && badges.length > 1,
      tolls: { inTollStation: from, outTollStation: to },
      planName: `Abonnement ${name}`,
    },
  }));

/**
 * One parking for the option Parkings, none without it.
 */
const parkingsOf = ({ name, badges, options }: Plan): Transaction[] =>
  options
    .filter((option) => option.name === 'Parkings')
    .map(() => ({
      type: 'Parking',
      badgeNumber: badges[0].number,
      parkingTransaction: {
        date: moment(0.8),
        amount: 8.5,
        parkingName: 'Part-Dieu',
        planName: `Abonnement ${name}`,
      },
    }));

/** The past charges with a pass, and the one that the customer followed in the app, once it has ended. */
function chargesOf(plan: Plan): Transaction[] {
  if (plan.emspPlanStatus !== 'Active') return [];
  // Takes the locations 0, 7 and 14, so the list needs at least 15 of them.
  const past = charges.map((charge, i) => chargeOf(plan, chargingLocations()[i * 7], moment(0.9 - i * 0.25), charge));
  const followed = newestChargeOf(plan);
  if (!followed?.end) return past;
  const { location, begin, end, isRated } = followed;
  // A charge of 30 minutes counts as 0.5 hours and 11 kWh. Its amount is 0 until it is rated,
  // since it is pending up to then.
  const hours = (end.getTime() - begin.getTime()) / 3_600_000;
  const newest = { hours, consumption: Math.round(hours * 22), isPending: !isRated };
  return [chargeOf(plan, location, begin.toISOString(), newest), ...past];
}

function chargeOf(
  { passes, chargingFee }: Plan,
  location: ChargingLocation,
  date: string,
  { hours, consumption, isPending }: (typeof charges)[number],
): Transaction {
  // The first connector of a point is the station's own plug, so the price text and the amount go
  // by the same power. At 150 kW, 32 kWh cost 17.60, plus the fee if the plan has one.
  const { address, postalCode, city, evses = [] } = chargingRecord(location);
  return {
    type: 'Charging',
    badgeNumber: passes[0].number,
    chargingTransaction: {
      date,
      amount: isPending ? 0 : inCents(energyPrice(location.power) * consumption + (chargingFee ?? 0)),
      cpoName: location.operator,
      address: `${address}, ${postalCode} ${city}`,
      isPending,
      duration: hours,
      consumption,
      pricingType: evses[0].connectors?.[0].pricing?.pricingHtml ?? '',
      markupPrice: chargingFee,
    },
  };
}
