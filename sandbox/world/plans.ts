/*
 * Makes toll and charging plans, and the options in them, from a few arguments. Each maker starts
 * from defaults and spreads the caller's `more` last, so a caller can replace any field. The dates
 * of options come from `inDays` at the time of the call, which is why dated options are made by
 * functions while the undated parking option is a constant.
 */
import type { Plan as AppPlan, PlanOption } from '@domain/customer/plan';
import type { Sent } from '../sent.ts';
import { inDays } from './dates.ts';

export type Plan = Sent<AppPlan>;

/**
 * The empty lists in here are shared by the plans that don't bring their own, because a spread
 * copies only the reference. Replace such a list instead of pushing to it.
 */
const none: Omit<Plan, 'id' | 'type' | 'customerReference' | 'name' | 'description' | 'monthlyRate'> = {
  holidayVoucherBalance: undefined,
  options: [],
  badges: [],
  badgeCount: 0,
  passes: [],
  passCount: 0,
  isUnpaid: false,
  isUnsubscribed: false,
  emspPlanStatus: 'Unknown',
  paymentOptions: [],
  chargingFee: 0,
};

const option = (name: string, description: string, more: Partial<Sent<PlanOption>> = {}): Sent<PlanOption> => ({
  name,
  description,
  detail: 'Incluse dans votre abonnement',
  type: undefined,
  startDate: undefined,
  endDate: undefined,
  commitmentStatus: undefined,
  cancellationStatus: undefined,
  isExtendable: false,
  ...more,
});

/**
 * One object that the toll plans share, so changing it in one plan changes it in the others.
 */
const parking = option('Parkings', 'Payez votre stationnement avec votre badge.');

/** The option Dovel insures a single trip, which has begun unless `more` says otherwise. */
export const dovel = (more: Partial<Sent<PlanOption>> = {}): Sent<PlanOption> =>
  option('Option Dovel', 'Assurance panne et crevaison', {
    detail: '4,99 €/voyage',
    type: 'OptionDovel',
    startDate: inDays(-1),
    endDate: inDays(6, '23:59'),
    commitmentStatus: 'Cancellable',
    cancellationStatus: 'None',
    ...more,
  });

/** The option Tavik helps drivers to keep their licence, for a year. */
export const tavik = (more: Partial<Sent<PlanOption>> = {}): Sent<PlanOption> =>
  option('Option Tavik', 'Stage de récupération de points', {
    detail: '2,99 €/mois',
    type: 'OptionTavik',
    startDate: inDays(-100),
    endDate: inDays(265, '23:59'),
    commitmentStatus: 'Commited',
    ...more,
  });

/** A toll plan with one badge for each of the five-digit numbers, and with these paid options. */
export function tollPlan(
  customerReference: string,
  badgeNumbers: string[],
  more: Partial<Plan> = {},
  paid: Sent<PlanOption>[] = [],
): Plan {
  // `badgeCount` is counted from `badgeNumbers` before `more` is applied, so a caller who passes
  // other `badges` has to pass their count too.
  return {
    ...none,
    id: 1,
    type: 'Telepeage',
    customerReference,
    name: 'Familial',
    description: 'Le télépéage sur toutes les autoroutes de France, sans engagement.',
    monthlyRate: '1,99 €/mois',
    options: [parking, ...paid],
    badges: badgeNumbers.map((number) => ({
      number: `${customerReference} ${number}`,
      options: [],
      favoriteRoute: undefined,
    })),
    badgeCount: badgeNumbers.length,
    ...more,
  };
}

export function chargingPlan(customerReference: string, more: Partial<Plan> = {}): Plan {
  // The pass number is the customer reference without its spaces, between a 9 and 017: `12 345`
  // gives `912345017`.
  return {
    ...none,
    id: 2,
    type: 'Emsp',
    customerReference,
    name: 'Pass Pelm',
    description: 'La recharge sur plus de 100 000 points de charge en Europe.',
    monthlyRate: '0 €/mois',
    emspPlanStatus: 'Active',
    passes: [{ number: `9${customerReference.replace(/\s/g, '')}017`, options: [], favoriteRoute: undefined }],
    passCount: 1,
    paymentOptions: [{ type: 'Iban', value: 'FR7630099005122041837643918' }],
    offerCode: 'PELM',
    chargingFee: 0.35,
    ...more,
  };
}
