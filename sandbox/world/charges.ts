/*
 * Keeps the newest charge of a pass in a shared map and takes it through its steps: started,
 * ended, rated. Stopping needs a started charge and rating an ended one; otherwise the request is
 * refused with 409. The key is the plan object itself, so a lookup needs the very object in the
 * customer's plans, not a copy.
 */
import type { ChargeInfo } from '@domain/charging/charging-location';
import type { Sent } from '../sent.ts';
import { refuse } from '../server.ts';
import { chargingLocations, type ChargingLocation } from './charging-locations.ts';
import { chargingRecord } from './charging-records.ts';
import type { Customer } from './customers.ts';
import type { Plan } from './plans.ts';
import { part } from './world.ts';

export interface Charge {
  location: ChargingLocation;
  begin: Date;
  end?: Date;
  /** Whether its price is known. */
  isRated: boolean;
}

/** The newest charge that each pass has paid for since the sandbox started. */
const charges = part(() => new Map<Plan, Charge>());

export const newestChargeOf = (pass: Plan): Charge | undefined => charges().get(pass);

/**
 * The first active pass counts, so a second active one is not used here.
 */
const passOf = ({ plans }: Customer): Plan | undefined =>
  plans.find(({ type, emspPlanStatus }) => type === 'Emsp' && emspPlanStatus === 'Active');

/**
 * Replaces the pass's earlier charge, even one that still runs. With 30 for minutesAgo, the new
 * charge has already lasted half an hour.
 */
export function startCharge(customer: Customer, minutesAgo: number): void {
  const pass = passOf(customer) ?? refuse(409, 'this customer has no pass in use');
  const begin = new Date(Date.now() - minutesAgo * 60_000);
  charges().set(pass, { location: chargingLocations()[0], begin, isRated: false });
}

/**
 * Keeps the first end: a second stop changes nothing.
 */
export function stopCharge(customer: Customer): void {
  lastCharge(customer).end ??= new Date();
}

export function rateCharge(customer: Customer): void {
  const charge = lastCharge(customer);
  if (!charge.end) refuse(409, 'the charge has not ended');
  charge.isRated = true;
}

function lastCharge(customer: Customer): Charge {
  const pass = passOf(customer);
  return (pass && newestChargeOf(pass)) ?? refuse(409, 'this customer has not charged');
}

/**
 * Gives null without an active pass or a charge; an ended charge stays visible as finished until
 * the next start.
 */
export function chargeInfoOf(customer: Customer): Sent<ChargeInfo> | null {
  const pass = passOf(customer);
  const charge = pass && newestChargeOf(pass);
  if (!charge) return null;
  const { code, displayableLabel, address, postalCode, city, phoneNumber, cpoName, tradingLogoUrl, msps } =
    chargingRecord(charge.location);
  return {
    chargeState: charge.end ? 'Finished' : 'InProgress',
    chargeBeginDate: charge.begin.toISOString(),
    chargeEndDate: charge.end?.toISOString(),
    chargingLocation: {
      code,
      displayableLabel,
      address: `${address}, ${postalCode} ${city}`,
      phoneNumber,
      cpoName,
      tradingLogoUrl,
      msps,
    },
  };
}
