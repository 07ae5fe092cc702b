/** What a place is to a travel. */
export enum TravelPointType {
  Origin = 'ORIGIN',
  Destination = 'DESTINATION',
  Waypoint = 'WAYPOINT',
}
