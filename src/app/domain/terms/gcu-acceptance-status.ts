/** Kept on the device; dates are ISO texts once they have been stored. */
export interface GcuAcceptanceStatus {
  acceptedGcuVersion: string;
  appVersion: string;
  acceptanceDate: Date | string;
  /** When the back end confirmed the acceptance. */
  uploadedDate?: Date | string;
}
