/*
 * Narrows Capacitor's device plugin to four getters and passes on its DeviceInfo type for other
 * modules.
 */
import type { DeviceInfo, DevicePlugin } from '@capacitor/device';

import { definePlugin } from '../define-plugin';

export type { DeviceInfo };
export type Device = Pick<DevicePlugin, 'getId' | 'getInfo' | 'getLanguageCode' | 'getLanguageTag'>;

export const Device = definePlugin<Device>('Device', () => import('./device.web').then((module) => module.device));
