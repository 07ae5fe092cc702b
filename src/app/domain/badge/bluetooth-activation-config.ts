/** Names that the pages of the badge activation and those that lead to them share. */
export const BluetoothActivationConfig = {
  featureName: 'bluetooth-activation',
  trackingRootPath: '/bluetooth/',
  /** Marks an unfinished activation, as the app may end while the user allows Bluetooth in the phone's settings. */
  activationProcessStorageKey: 'activation-process-started',
  /** In seconds. If the encoding takes longer, the progress bar stops and waits. */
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
