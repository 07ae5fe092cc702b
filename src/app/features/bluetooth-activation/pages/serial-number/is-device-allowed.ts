import type { DeviceInfo } from '@plugins/device/device';

const OLDEST_VERSIONS = { android: 8, ios: 12, web: 0 };

/** Whether the phone can write a badge. A phone that does not tell its version may try. */
export function isDeviceAllowed({ platform = 'web', osVersion = '' }: Partial<DeviceInfo>): boolean {
  const version = parseInt(osVersion, 10);
  return !version || version >= OLDEST_VERSIONS[platform];
}
