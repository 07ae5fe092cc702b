/** The layers of the travel map that show content. */
export enum MapLayerId {
  Areas = 'areas',
  TrafficEventsLines = 'traffic-events-lines',
  TrafficEvents = 'traffic-events',
  TrafficColor = 'travel-line-traffic-color',
  ChargingStations = 'charging-stations',
  NearbyChargingStations = 'nearby-charging-stations',
  Webcams = 'webcams',
  CarPoolingParks = 'car-pooling-parks',
  CarParks = 'car-parks',
}
