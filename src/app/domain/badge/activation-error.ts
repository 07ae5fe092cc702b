/** Why the activation of a badge cannot go on. */
export enum BluetoothActivationErrorType {
  DeviceIncompatible = 'device-incompatible',
  NoBadge = 'no-badge',
  DefectBadge = 'defect-badge',
  AlreadyEncode = 'already-active',
  NotEmptyBadge = 'not-empty-badge',
  TechnicalError = 'technical-error',
  RetryLater = 'retry-later',
  ApiMaintenance = 'maintenance-api',
  AlreadyPaired = 'already-paired',
  NotFoundInStockSAP = 'stock-sap-ko',
  MultiEncodage = 'multi-encodage',
  UnknownBadge = 'unknow-badge',
  DifferentSerial = 'different-serial-badge',
  AlreadySubscribeBt = 'already-subscribe-bt',
  PairingError = 'pairing-error',
  ConnectionLost = 'connection-lost',
}

/** What an error tells the user, and what the user can do then. */
export interface ActivationError {
  /** `title` and `message` are the ends of translation keys. Without a `title`, a general one is shown. */
  title?: 'title-device-incompatible' | 'title-maintenance';
  message: string;
  /** The number that customer service asks for, or that the user should compare. */
  shownNumber?: 'customer' | 'badge';
  showRetryBtn?: boolean;
  showTelLink?: boolean;
  showBtSettings?: boolean;
  trackingScreen?: string;
}

const Type = BluetoothActivationErrorType;
const trackingScreen = '/bluetooth/erreur-maintenance';

export const ACTIVATION_ERRORS: Record<BluetoothActivationErrorType, ActivationError> = {
  [Type.DeviceIncompatible]: {
    title: 'title-device-incompatible',
    message: 'msg-device-incompatible',
    showTelLink: true,
  },
  [Type.NoBadge]: { message: 'msg-no-badge', showRetryBtn: true },
  [Type.DefectBadge]: { message: 'msg-defect-badge', shownNumber: 'customer', showTelLink: true },
  [Type.AlreadyEncode]: { message: 'msg-already-active' },
  [Type.NotEmptyBadge]: { message: 'msg-not-empty-badge', showTelLink: true },
  [Type.TechnicalError]: { message: 'msg-technical-error', showRetryBtn: true },
  [Type.RetryLater]: { message: 'msg-retry-later', showRetryBtn: true },
  [Type.ApiMaintenance]: { title: 'title-maintenance', message: 'msg-maintenance-api', trackingScreen },
  [Type.AlreadyPaired]: { message: 'msg-already-paired', showBtSettings: true, trackingScreen },
  [Type.NotFoundInStockSAP]: { message: 'msg-stock-sap-ko', showTelLink: true },
  [Type.MultiEncodage]: { message: 'msg-multi-encodage' },
  [Type.UnknownBadge]: { message: 'msg-unknown-badge', shownNumber: 'badge', showRetryBtn: true },
  [Type.DifferentSerial]: { message: 'msg-different-serial-badge', shownNumber: 'badge', showRetryBtn: true },
  [Type.AlreadySubscribeBt]: { message: 'msg-already-subscribe' },
  [Type.PairingError]: { message: 'msg-pairing-badge' },
  [Type.ConnectionLost]: { message: 'msg-connection-lost' },
};
