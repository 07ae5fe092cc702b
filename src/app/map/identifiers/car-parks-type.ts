/** The kinds of car parks on the travel map. */
export enum CarParksType {
  CarPoolingParks = 'CarPoolingParks',
  CarParksZoomedOut = 'CarParksZoomedOut',
  CarParks = 'CarParks',
}
