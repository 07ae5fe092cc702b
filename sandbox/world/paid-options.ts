import type { OptionSubscription } from '@domain/customer/plan';
import type { Sent } from '../sent.ts';
import { refuse } from '../server.ts';
import type { Customer } from './customers.ts';
import { inDays } from './dates.ts';
import { dovel, tavik } from './plans.ts';

/** A trip may take 31 days, and an hour more because the clocks may be set back meanwhile. */
const LONGEST_TRIP = (31 * 24 + 1) * 3_600_000;

/** Adds the ordered option to the customer's plan. A Tavik option that is about to end goes on for a year. */
export function subscribe(customer: Customer, order: Sent<OptionSubscription>): void {
  const { planId, customerReference, type } = order;
  const plan =
    customer.plans.find((plan) => plan.id === planId && plan.customerReference === customerReference) ??
    refuse(404, `the customer has no plan ${planId} of ${customerReference}`);
  if (plan.type !== 'Telepeage') refuse(409, 'only a toll plan has paid options');

  const { isOptionDovelEligible, isOptionTavikEligible } = customer.profile;
  const isEligible = type === 'OptionDovel' ? isOptionDovelEligible : isOptionTavikEligible;
  if (!isEligible || customer.isRefusedOptions) refuse(403, 'the customer may not have it', 'CustomerNotEligible');

  const held = plan.options.find((option) => option.type === type);
  if (held?.isExtendable) {
    // The further year begins on the day after the option would have ended.
    const end = new Date(held.endDate!);
    end.setFullYear(end.getFullYear() + 1, end.getMonth(), end.getDate() + 1);
    Object.assign(held, { endDate: end.toISOString(), isExtendable: false });
    return;
  }
  if (held) refuse(409, 'the customer has it already');
  plan.options.push(type === 'OptionDovel' ? dovel(tripOf(order)) : tavik(yearFromTomorrow()));
}

const isOrdered = { commitmentStatus: 'SubscriptionInProgress' } as const;

function tripOf({ startDate, endDate }: Sent<OptionSubscription>) {
  const length = Date.parse(endDate ?? '') - Date.parse(startDate ?? '');
  if (!(length > 0 && length <= LONGEST_TRIP))
    refuse(400, `from ${startDate} to ${endDate} is no trip of up to 31 days`);
  if (Date.parse(startDate!) < Date.now()) refuse(400, `${startDate} has passed`);
  return { ...isOrdered, startDate: startDate!, endDate: endDate! };
}

/** An option for a year that begins tomorrow. Its start date is nevertheless the moment of the order. */
const yearFromTomorrow = () => ({
  ...isOrdered,
  startDate: new Date().toISOString(),
  endDate: inDays(365, '23:59'),
});
