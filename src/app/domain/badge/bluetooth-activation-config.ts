/** Names that the pages of the badge activation and those that lead to them share. */
export const BluetoothActivationConfig = {
  featureName: 'bluetooth-activation',
  trackingRootPath: '/bluetooth/',
  /** Kept on the phone while a badge waits for its activation. */
  tokenStorageKey: 'bluetoothActivationToken',
} as const;

/** The activation's pages that others lead to. */
export const BluetoothActivationRoute = {
  check: 'scan',
  remindSteps: 'rappel-activation-badge',
  scanSerialNumber: 'scan-numero-serie',
} as const;
