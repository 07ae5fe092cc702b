export interface PlanOption {
  name: string;
  description: string;
  detail: string;
  type: 'OptionTavik' | 'OptionDovel' | null;
  activated: boolean;
  startDate: string | null;
  endDate: string | null;
  commitmentStatus: 'SubscriptionInProgress' | 'Retractable' | 'Cancellable' | 'Commited' | null;
  cancellationStatus: 'None' | 'CancellationInProgress' | 'Requested' | 'CancelledStillCovered' | 'Cancelled' | null;
  isExtendable: boolean;
}

export interface Badge {
  number: string;
  options: PlanOption[] | null;
  favoriteRoute: { name: string; editable: boolean } | null;
}

export interface Plan {
  id: number;
  type: 'Telepeage' | 'Emsp';
  customerReference: string;
  name: string;
  description: string;
  monthlyRate: string;
  holidayVoucherBalance: number | null;
  options: PlanOption[];
  badges: Badge[];
  badgeCount: number;
  passes: { number: string }[];
  passCount: number;
  isUnpaid: boolean;
  isUnsubscribed: boolean;
  emspPlanStatus: 'Unknown' | 'NoPassSent' | 'HasFirstPassToActivate' | 'HasPassToActivate' | 'Active';
  paymentOptions: { type: 'Iban' | 'CB' | 'Cheque'; value: string }[];
  chargingFee: number;
}

const none: Omit<Plan, 'id' | 'type' | 'customerReference' | 'name' | 'description' | 'monthlyRate'> = {
  holidayVoucherBalance: null,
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
        activated: true,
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

export function chargingPlan(customerReference: string, iban: string, more: Partial<Plan> = {}): Plan {
  return {
    ...none,
    id: 2,
    type: 'Emsp',
    customerReference,
    name: 'Pass Pelm',
    description: 'La recharge sur plus de 100 000 points de charge en Europe.',
    monthlyRate: '0 €/mois',
    emspPlanStatus: 'Active',
    paymentOptions: [{ type: 'Iban', value: iban }],
    chargingFee: 0.35,
    ...more,
  };
}
