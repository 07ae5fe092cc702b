/** What the back end adds to the routes of a travel. */
export enum TravelOption {
  Areas = 'Areas',
  AreasLight = 'AreasLight',
  CarParks = 'CarParks',
  CarPoolingParks = 'CarPoolingParks',
  NearbyChargingPools = 'NearbyChargingPools',
  ChargingPools = 'ChargingPools',
  TollStations = 'TollStations',
  TrafficEvents = 'TrafficEvents',
  TrafficColor = 'TrafficColor',
  Tweets = 'Tweets',
  Webcams = 'Webcams',
}
