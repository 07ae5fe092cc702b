import { fillLists } from '@core/api/fill-lists';
import type { CancellationStatus } from '@domain/options/cancellation-status';
import type { CommitmentStatus } from '@domain/options/commitment-status';
import type { OptionType } from '@domain/options/option-type';

import type { EmspPlanStatus } from './emsp-plan-status';
import type { PaymentOptionType } from './payment-option-type';
import type { PlanType } from './plan-type';

/** A toll-badge plan or a charging-pass plan of the customer. */
export interface Plan {
  /** Counts the customer's plans from 1. */
  id: number;
  type: PlanType;
  /** Country (3 digits), company (2) and account (7), separated by blanks. */
  customerReference: string;
  name: string;
  description: string;
  monthlyRate: string;
  holidayVoucherBalance?: number;
  options: PlanOption[];
  badges: Badge[];
  /** The back end may list fewer badges than there are. */
  badgeCount: number;
  /** The cards of a charging pass; a toll plan has none. */
  passes: Badge[];
  passCount: number;
  isUnpaid: boolean;
  isUnsubscribed: boolean;
  emspPlanStatus?: EmspPlanStatus;
  /** Missing when they are not known. */
  paymentOptions?: PaymentOption[];
  /** The offer of a charging pass: it decides what a charge costs. */
  offerCode?: string;
  /** Added to each charge with the charging pass. */
  chargingFee?: number;
}

export interface PlanOption {
  name: string;
  description: string;
  detail: string;
  /** Missing for an option that every plan includes, and so are both statuses. */
  type?: OptionType;
  startDate?: string;
  endDate?: string;
  commitmentStatus?: CommitmentStatus;
  isExtendable: boolean;
  cancellationStatus?: CancellationStatus;
}

export interface Badge {
  /** The customer reference, a blank and the 5-digit index of the badge; of a pass, the 16 characters on its card. */
  number: string;
  options: PlanOption[];
  favoriteRoute?: { name: string; editable: boolean };
}

export interface PaymentOption {
  type: PaymentOptionType;
  /** An IBAN, or what identifies another means of payment. */
  value?: string;
}

export interface OptionSubscription {
  planId: number;
  customerReference: string;
  type: OptionType;
  startDate: string | null;
  endDate: string | null;
}

const fillBadge = fillLists<Badge>({ options: [] });

export const fillPlan = fillLists<Plan>({ options: [], badges: [fillBadge], passes: [fillBadge] });
