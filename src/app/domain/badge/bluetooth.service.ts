import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { Preferences } from '@plugins/preferences/preferences';

import type { BadgeSubscription } from './badge-subscription';
import { BluetoothApiBffService } from './bluetooth-api-bff.service';
import { BluetoothSubscriptionState } from './bluetooth-subscription-state';

export interface BluetoothSubscriptionResult {
  bluetoothSuscriptionState: BluetoothSubscriptionState;
  /** JSON text that activates the badge; only for a valid subscription. */
  bluetoothToken?: string;
}

const SERIAL_NUMBER_KEY = 'bluetoothBadgeSn';
const STATES = new Map<number | undefined, BluetoothSubscriptionState>([
  [201, BluetoothSubscriptionState.SERIAL_ALREADY_USED],
  [207, BluetoothSubscriptionState.IN_PROGRESS],
  [208, BluetoothSubscriptionState.REFUSED],
]);

/** The badge that is being activated, and the subscription behind it. */
@Injectable({ providedIn: 'root' })
export class BluetoothService {
  private readonly apiService = inject(BluetoothApiBffService);

  /** Never fails: whatever cannot be found out is unknown. */
  async checkBluetoothSubscription(serialNumber: string): Promise<BluetoothSubscriptionResult> {
    try {
      const badgeSerialNumber = serialNumber.replace(/\s/g, '');
      return resultOf(await firstValueFrom(this.apiService.postCheckBluetoothSubscription({ badgeSerialNumber })));
    } catch {
      return { bluetoothSuscriptionState: BluetoothSubscriptionState.UNKNOWN };
    }
  }

  async getCurrentSn(): Promise<string | undefined> {
    return (await Preferences.get({ key: SERIAL_NUMBER_KEY })).value ?? undefined;
  }

  setCurrentSn(serialNumber: string): Promise<void> {
    return Preferences.set({ key: SERIAL_NUMBER_KEY, value: serialNumber });
  }

  deleteCurrentSn(): Promise<void> {
    return Preferences.remove({ key: SERIAL_NUMBER_KEY });
  }
}

function resultOf({ isValid, bluetoothToken, errorCode }: BadgeSubscription): BluetoothSubscriptionResult {
  if (!isValid) {
    return { bluetoothSuscriptionState: STATES.get(errorCode) ?? BluetoothSubscriptionState.UNKNOWN };
  }
  if (typeof bluetoothToken !== 'string') {
    throw new Error('A valid subscription without its token');
  }
  const bytes = Uint8Array.from(atob(bluetoothToken), (character) => character.charCodeAt(0));
  return {
    bluetoothSuscriptionState: BluetoothSubscriptionState.VALID,
    bluetoothToken: new TextDecoder().decode(bytes),
  };
}
