import type { Plan as AppPlan } from '@domain/customer/plan';
import type { Sent } from '../sent.ts';

export type Plan = Sent<AppPlan>;

const none: Omit<Plan, 'id' | 'type' | 'customerReference' | 'name' | 'description' | 'monthlyRate'> = {
  holidayVoucherBalance: null,
  options: [],
  badges: [],
  badgeCount: 0,
  isUnpaid: false,
  isUnsubscribed: false,
  emspPlanStatus: 'Unknown',
  paymentOptions: [],
  chargingFee: 0,
};

/** A toll plan with one badge for each of the five-digit numbers. */
export function tollPlan(customerReference: string, badgeNumbers: string[], more: Partial<Plan> = {}): Plan {
  return {
    ...none,
    id: 1,
    type: 'Telepeage',
    customerReference,
    name: 'Familial',
    description: 'Le télépéage sur toutes les autoroutes de France, sans engagement.',
    monthlyRate: '1,99 €/mois',
    options: [
      {
        name: 'Parkings',
        description: 'Payez votre stationnement avec votre badge.',
        detail: 'Incluse dans votre abonnement',
        type: null,
        startDate: null,
        endDate: null,
        commitmentStatus: null,
        cancellationStatus: null,
        isExtendable: false,
      },
    ],
    badges: badgeNumbers.map((number) => ({
      number: `${customerReference} ${number}`,
      options: null,
      favoriteRoute: null,
    })),
    badgeCount: badgeNumbers.length,
    ...more,
  };
}

export function chargingPlan(customerReference: string, more: Partial<Plan> = {}): Plan {
  return {
    ...none,
    id: 2,
    type: 'Emsp',
    customerReference,
    name: 'Pass Pelm',
    description: 'La recharge sur plus de 100 000 points de charge en Europe.',
    monthlyRate: '0 €/mois',
    emspPlanStatus: 'Active',
    paymentOptions: [{ type: 'Iban' }],
    chargingFee: 0.35,
    ...more,
  };
}
