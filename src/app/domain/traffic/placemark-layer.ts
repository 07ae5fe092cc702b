/**
 * String names of the placemark kinds, passed as a query filter and written on map features as
 * their layer.
 */
export enum PlacemarkLayer {
  Areas = 'Areas',
  TrafficEvents = 'TrafficEvents',
  ChargingPools = 'ChargingPools',
  CarParks = 'CarParks',
  CarPoolingParks = 'CarPoolingParks',
  MultimodalParks = 'MultimodalParks',
  SecureTruckParks = 'SecureTruckParks',
  Webcams = 'Webcams',
  Exits = 'Exits',
  ChargingPoolsLight = 'ChargingPoolsLight',
  AreasLight = 'AreasLight',
}
