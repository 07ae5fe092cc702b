/**
 * Tells the two reported moments of a partner offer apart, as strings that go into the tracking
 * request unchanged.
 */
export enum ObizTrackingEventType {
  PartnerDisplayed = 'PartnerDisplayed',
  VoucherDisplayed = 'VoucherDisplayed',
}
