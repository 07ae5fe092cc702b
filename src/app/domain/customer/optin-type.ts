/**
 * Three string constants, each with its own name as its value.
 */
export enum OptinType {
  TrafficInformation = 'TrafficInformation',
  PelmElectronicToll = 'PelmElectronicToll',
  GoodDeals = 'GoodDeals',
}
