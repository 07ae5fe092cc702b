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

/** The options that the screens of a travel show. */
export const SHOWN_TRAVEL_OPTIONS = [
  TravelOption.AreasLight,
  TravelOption.TrafficColor,
  TravelOption.TrafficEvents,
  TravelOption.Webcams,
  TravelOption.ChargingPools,
  TravelOption.TollStations,
  TravelOption.Tweets,
  TravelOption.NearbyChargingPools,
  TravelOption.CarParks,
  TravelOption.CarPoolingParks,
];
