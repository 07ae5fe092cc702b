/*
 * Keeps the travels of all devices in memory until the world starts afresh. `keepTravel` gives out
 * the ids by which travels are found and forgotten. Callers get the kept object itself, so their
 * changes to it last.
 */
import type { AlertingEligibility } from '@domain/traffic/alerting-eligibility';
import type { TrafficAlertData } from '@domain/traffic/traffic';
import type { TravelWayPointViewModel } from '@domain/travel/travel';
import type { Sent } from '../../sent.ts';
import { part } from '../world.ts';

export interface Travel {
  id: number;
  deviceId: string;
  travelPoints: TravelWayPointViewModel[];
  /**
   * A key of the toll rates, from 1 to 5.
   */
  vehicleCategory: number;
  travelerCount: number;
  visits: number;
  trafficAlert?: TrafficAlertData;
}

/**
 * The first travel gets the id 1001. The counter starts again together with the map.
 */
const kept = part(() => ({ travels: new Map<number, Travel>(), lastId: 1000 }));

export const travelsOf = (deviceId: string): Travel[] =>
  [...kept().travels.values()].filter((travel) => travel.deviceId === deviceId);

export const findTravel = (id: number): Travel | undefined => kept().travels.get(id);

export function keepTravel(deviceId: string, travelPoints: TravelWayPointViewModel[]): Travel {
  const id = ++kept().lastId;
  const travel = { id, deviceId, travelPoints, vehicleCategory: 1, travelerCount: 2, visits: 0 };
  kept().travels.set(id, travel);
  return travel;
}

/**
 * Goes through the travels one by one, since they are keyed by their own id and not by the
 * alert's.
 */
export const findTravelOfAlert = (alertId: number): Travel | undefined =>
  [...kept().travels.values()].find(({ trafficAlert }) => trafficAlert?.alertId === alertId);

/** Alerts are for travels within France. */
export const eligibilityOf = ({ travelPoints }: Travel): Sent<AlertingEligibility> =>
  travelPoints.every(({ country }) => country === 'France') ? 'Eligible' : 'NotEligibleZone';

export const forgetTravel = ({ id }: Travel): void => void kept().travels.delete(id);
