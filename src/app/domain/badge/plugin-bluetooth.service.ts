import { Injectable, inject, signal } from '@angular/core';
import type { PluginListenerHandle } from '@capacitor/core';
import { type Observable, Subject } from 'rxjs';

import { DeviceService } from '@core/device/device.service';
import { APIM_BASE_URL, BLUETOOTH_PLUGIN_URL } from '@core/environment/environment.tokens';
import {
  BEEP_OK,
  type BadgeControl,
  type BadgeEvents,
  EncodageBluetooth,
} from '@plugins/encodage-bluetooth/encodage-bluetooth';

import type { EncodeToken } from './encode-token';

type EventName = keyof BadgeEvents;

/** The phone's way to a badge. What fails here fails for the page that asked. */
@Injectable({ providedIn: 'root' })
export class PluginBluetoothService {
  private readonly apiBaseUrl = inject(APIM_BASE_URL);
  private readonly deviceService = inject(DeviceService);
  private readonly tokenPluginUrl = inject(BLUETOOTH_PLUGIN_URL);

  readonly isInitializeDone = signal(false);

  private readonly listeners = new Map<EventName, Promise<PluginListenerHandle>>();
  private readonly subjects: { readonly [E in EventName]: Subject<BadgeEvents[E]> } = {
    encodageCentralDidDiscover: new Subject(),
    encodageCentralUpdateState: new Subject(),
    encodagePeripheralDidConnect: new Subject(),
    encodagePeripheralDidFailToConnect: new Subject(),
    encodagePeripheralDidDisconnect: new Subject(),
    encodagePeripheralError: new Subject(),
    encodageActionUpdateState: new Subject(),
    encodageActionError: new Subject(),
  };

  /** The time-out counts in milliseconds. */
  async initialize(timout: number): Promise<void> {
    const { appVersion, deviceId, deviceInfo } = this.deviceService;
    await EncodageBluetooth.initialize({
      endPoint: this.apiBaseUrl + this.tokenPluginUrl,
      timout,
      modeEncodage: 'normal',
      phone: {
        appVersion,
        modele: deviceInfo.model,
        osVersion: deviceInfo.osVersion,
        uuid: deviceId,
        manufacturer: deviceInfo.manufacturer,
        geoloc: null,
        os: deviceInfo.platform,
      },
    });
  }

  /** The state comes as an event. */
  centralStateBluetooh(): Promise<void> {
    return EncodageBluetooth.centralStateBluetooth();
  }

  startScan(options: { timerInterval: number }): Promise<void> {
    return EncodageBluetooth.startScan(options);
  }

  stopScan(): Promise<void> {
    return EncodageBluetooth.stopScan();
  }

  connectToPeripheral(id: string): Promise<void> {
    return EncodageBluetooth.connectToPeripheral({ id });
  }

  beepBadge(): Promise<void> {
    return EncodageBluetooth.bipBadge({ codeBip: BEEP_OK });
  }

  controleInformations(controles: BadgeControl[]): Promise<void> {
    return EncodageBluetooth.controleInformations({ controles });
  }

  encode({ Value }: EncodeToken, serialNumber: string): Promise<void> {
    return EncodageBluetooth.encodeBadge({ tokenZIMET: Value, numSerieTIS: serialNumber.replace(/\s/g, '') });
  }

  disconnect(): Promise<void> {
    return EncodageBluetooth.disconnect();
  }

  /** Until one is asked for again, no event reaches anybody. */
  removeAllListners(): void {
    this.listeners.forEach((listener) => void listener.then((handle) => handle.remove()));
    this.listeners.clear();
  }

  /** The next attempt begins afresh. */
  reset(): void {
    this.isInitializeDone.set(false);
    this.removeAllListners();
  }

  /** Keeps nothing for those who come later. */
  buildEvent<E extends EventName>(name: E): Observable<BadgeEvents[E]> {
    const subject: Subject<BadgeEvents[E]> = this.subjects[name];
    if (!this.listeners.has(name)) {
      this.listeners.set(
        name,
        EncodageBluetooth.addListener(name, (data) => subject.next(data)),
      );
    }
    return subject.asObservable();
  }
}
