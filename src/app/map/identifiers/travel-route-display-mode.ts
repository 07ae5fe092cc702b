/** A part of the address of the travel map. */
export enum TravelRouteDisplayMode {
  map = 'map',
  list = 'list',
}
