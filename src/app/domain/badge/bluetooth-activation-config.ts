/** Names that the pages of the badge activation and those that lead to them share. */
export const BluetoothActivationConfig = {
  featureName: 'bluetooth-activation',
  trackingRootPath: '/bluetooth/',
  /** Kept while the user allows Bluetooth in the settings, which can end the app. */
  activationProcessStorageKey: 'activation-process-started',
  /** In seconds: after that time the progress bar waits. */
  encodingMaxDuration: 90,
} as const;

/** The activation's pages. */
export const BluetoothActivationRoute = {
  check: 'scan',
  pairing: 'appairage',
  encode: 'encodage',
  felicitations: 'felicitations',
  remindSteps: 'rappel-activation-badge',
  serialNumber: 'saisie-numero-serie',
  scanSerialNumber: 'scan-numero-serie',
} as const;

export const activationPath = (page: keyof typeof BluetoothActivationRoute): string =>
  `/${BluetoothActivationConfig.featureName}/${BluetoothActivationRoute[page]}`;
