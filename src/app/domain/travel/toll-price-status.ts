/** What there is to say about a toll: each value ends the name of its text. */
export enum TollPriceStatus {
  TollFreeTravel = 'toll-free-travel',
  PriceUnknown = 'price-unknown',
  A86Duplex = 'a86duplex',
  TravelOutsideFranceWithTollStationInFrance = 'travel-outside-france-with-toll-station-in-france',
  TravelOutsideFrance = 'travel-outside-france',
}
