/** Where a charging location of the travel map lies: on the route or near it. */
export enum ChargingPoolType {
  NearbyChargingPools = 'NearbyChargingPools',
  NearbyChargingPoolsZoomedOut = 'NearbyChargingPoolsZoomedOut',
  ChargingPools = 'ChargingPools',
}
