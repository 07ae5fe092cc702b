/** What the travel map shows along the route; also a part of its address. */
export enum TravelServiceTab {
  areas = 'areas',
  traffic = 'traffic',
  'charging-stations' = 'charging-stations',
  parking = 'parking',
}
