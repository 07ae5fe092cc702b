import type { TravelPreview, TravelWayPointViewModel } from '@domain/travel/travel';
import { part } from '../world.ts';

export interface Travel {
  id: number;
  deviceId: string;
  travelPoints: TravelWayPointViewModel[];
  vehicleCategory: number;
  travelerCount: number;
  visits: number;
  trafficAlert: TravelPreview['trafficAlert'];
}

const kept = part(() => ({ travels: new Map<number, Travel>(), lastId: 1000 }));

export const travelsOf = (deviceId: string): Travel[] =>
  [...kept().travels.values()].filter((travel) => travel.deviceId === deviceId);

export const findTravel = (id: number): Travel | undefined => kept().travels.get(id);

export function keepTravel(deviceId: string, travelPoints: TravelWayPointViewModel[]): Travel {
  const id = ++kept().lastId;
  const travel = { id, deviceId, travelPoints, vehicleCategory: 1, travelerCount: 2, visits: 0, trafficAlert: null };
  kept().travels.set(id, travel);
  return travel;
}

export const forgetTravel = ({ id }: Travel): void => void kept().travels.delete(id);
