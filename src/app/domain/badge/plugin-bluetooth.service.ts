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

/** Talks to a badge through the phone's Bluetooth plugin. The calling pages handle the failures. */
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

  /** `timout` is in milliseconds. */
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

  /** Asks for the state of Bluetooth. The plugin sends it as the event `encodageCentralUpdateState`. */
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

  /** Stops all events; `buildEvent` starts them again, one by one. */
  removeAllListners(): void {
    this.listeners.forEach((listener) => void listener.then((handle) => handle.remove()));
    this.listeners.clear();
  }

  /** Makes the next activation initialise the plugin again. */
  reset(): void {
    this.isInitializeDone.set(false);
    this.removeAllListners();
  }

  /** The events with this name from now on; earlier ones are not repeated. */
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
