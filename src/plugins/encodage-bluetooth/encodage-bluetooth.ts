import type { PluginListenerHandle } from '@capacitor/core';

import { definePlugin } from '../define-plugin';

export enum BluetoothCentralState {
  poweredOn = 'poweredOn',
  poweredOff = 'poweredOff',
  unauthorizedLocation = 'unauthorizedLocation',
  unauthorizedBT = 'unauthorizedBluetooth',
}

export interface BadgeEncoderSettings {
  /** The gateway's service that encodes badges. */
  endPoint: string;
  /** In milliseconds. */
  timout: number;
  modeEncodage: 'normal';
  phone: {
    appVersion: string;
    modele?: string;
    osVersion?: string;
    uuid: string;
    manufacturer?: string;
    geoloc: null;
    os?: string;
  };
}

export interface BadgeControl {
  code: string;
  informations: { code: string; valeur: string }[];
}

export interface BluetoothPermissions {
  bluetooth: PermissionState;
  location: PermissionState;
}

/** How far the badge has got with the actions that it was asked for. */
export interface BadgeActionState {
  type: string;
  nbAction: number;
  numAction: number;
  nbTrames: number;
  numTrame: number;
  isFinished: boolean;
}

export interface BadgeEvents {
  encodageCentralDidDiscover: { peripherals: { id: string }[] };
  encodageCentralUpdateState: { state: BluetoothCentralState };
  encodagePeripheralDidConnect: { id: string; name?: string };
  encodagePeripheralDidFailToConnect: { error: { code: string } };
  encodagePeripheralDidDisconnect: { peripheral: { id: string } };
  encodagePeripheralError: { error: { code: string } };
  encodageActionUpdateState: { args: { actionState: BadgeActionState } };
  encodageActionError: { args: { error: { code: string } } };
}

/** Finds a toll badge by Bluetooth and writes its subscription into it. Events tell the results of most calls. */
export interface EncodageBluetooth {
  initialize(settings: BadgeEncoderSettings): Promise<void>;
  /** Asks whether Bluetooth can be used; the event `encodageCentralUpdateState` brings the answer. */
  centralStateBluetooth(): Promise<void>;
  checkPermissions(): Promise<BluetoothPermissions>;
  requestPermissions(): Promise<BluetoothPermissions>;
  /** Tells of the badges around once in each interval, in milliseconds. */
  startScan(options: { timerInterval: number }): Promise<void>;
  stopScan(): Promise<void>;
  connectToPeripheral(badge: { id: string }): Promise<void>;
  bipBadge(sound: { codeBip: string }): Promise<void>;
  /** Refuses a phone or a badge that cannot be used, with the reason's code. */
  controleInformations(request: { controles: BadgeControl[] }): Promise<void>;
  encodeBadge(subscription: { tokenZIMET: string; numSerieTIS: string }): Promise<void>;
  /** Does no harm when no badge is connected. */
  disconnect(): Promise<void>;
  addListener<E extends keyof BadgeEvents>(
    event: E,
    listener: (data: BadgeEvents[E]) => void,
  ): Promise<PluginListenerHandle>;
}

/** The beep that says that all is well. */
export const BEEP_OK = 'OK';

export const EncodageBluetooth = definePlugin<EncodageBluetooth>('EncodageBluetooth', () =>
  import('./encodage-bluetooth.web').then((module) => module.encodageBluetooth),
);
