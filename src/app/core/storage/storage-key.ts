/** Flags, dates and settings of the app's own features. */
export enum StorageKey {
  /**
   * Values saved on a device are found again only by the same text. A member can be renamed, but a
   * changed text leaves the old value behind unread.
   */
  PelmTeamInfoModalDisplayed = 'PELM_TEAM_INFO_MODAL_DISPLAYED',
  FuelInfoModalDisplayed = 'FUEL_INFO_MODAL_DISPLAYED',
  RatingConfig = 'RATING_CONFIG',
  HighlightsTabsShown = 'HIGHLIGHTS_TABS_SHOWN',
  HighlightVersion = 'HIGHLIGHT_VERSION',
  PelmElectricBannerLastInteractionDate = 'PELM_ELECTRIC_BANNER_LAST_INTERACTION_DATE',
  PelmElectricOfferBannerLastInteractionDate = 'PELM_ELECTRIC_OFFER_BANNER_LAST_INTERACTION_DATE',
  ChargingOnTravelTipShown = 'CHARGING_ON_TRAVEL_TIP_SHOWN',
  LastAppUsePing = 'LAST_APP_USE_PING',
}
