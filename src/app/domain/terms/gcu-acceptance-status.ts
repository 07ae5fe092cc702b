/** The acceptance of the terms of use, as kept on the device. Dates are ISO texts once they have been stored. */
export interface GcuAcceptanceStatus {
  acceptedGcuVersion: string;
  appVersion: string;
  acceptanceDate: Date | string;
  /** When the back end confirmed the acceptance. */
  uploadedDate?: Date | string;
}
