/*
 * Keeps what the device plugin and the app plugin report, so that other code can ask for platform
 * and version without waiting. Until the loading is done, the platform checks answer false.
 */
import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';

import { App } from '@plugins/app/app';
import { Device, type DeviceInfo } from '@plugins/device/device';

/** The phone that the app runs on; empty until `loadDeviceInfo`, which ends before the first screen. */
@Injectable({ providedIn: 'root' })
export class DeviceService {
  deviceInfo: Partial<DeviceInfo> = {};
  appVersion = '';
  deviceId = '';

  async loadDeviceInfo(): Promise<void> {
    this.deviceInfo = await Device.getInfo();
    this.appVersion = await this.getAppVersion();
    this.deviceId = (await Device.getId()).identifier;
  }

  isAndroid(): boolean {
    return this.deviceInfo.platform === 'android';
  }

  isIOS(): boolean {
    return this.deviceInfo.platform === 'ios';
  }

  isAndroid12OrAbove(): boolean {
    // parseInt stops at the first dot, so "13.1" counts as 13; a missing version becomes NaN, and
    // the comparison is false.
    return this.isAndroid() && parseInt(this.deviceInfo.osVersion ?? '', 10) >= 12;
  }

  async getAppVersion(): Promise<string> {
    // A failed query counts like a missing version, so loading goes on with the fallback.
    const installed = Capacitor.isNativePlatform() ? await App.getInfo().catch(() => undefined) : undefined;
    return installed?.version || '22.10.0-local';
  }
}
