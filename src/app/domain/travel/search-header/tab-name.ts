/** The tabs from which a search starts. */
export enum TabName {
  Motorway = 'motorway',
  Electric = 'electric',
  Parking = 'Parking',
}
