import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import type { RouteCommand } from '@core/routing/routes.service';
import { Preferences } from '@plugins/preferences/preferences';

import { BluetoothActivationConfig, BluetoothActivationRoute } from './bluetooth-activation-config';
import type { BadgeSubscription } from './badge-subscription';
import { BluetoothApiBffService } from './bluetooth-api-bff.service';
import { BluetoothSubscriptionState } from './bluetooth-subscription-state';
import type { EncodeToken } from './encode-token';

export interface BluetoothSubscriptionResult {
  bluetoothSuscriptionState: BluetoothSubscriptionState;
  /** JSON text that activates the badge; only for a valid subscription, and missing there when it could not be read. */
  bluetoothToken?: string;
}

const SERIAL_NUMBER_KEY = 'bluetoothBadgeSn';
/** The token is kept on the phone while a badge waits for its activation. */
const TOKEN_KEY = 'bluetoothActivationToken';
const STATES = new Map<number | undefined, BluetoothSubscriptionState>([
  [201, BluetoothSubscriptionState.SERIAL_ALREADY_USED],
  [207, BluetoothSubscriptionState.IN_PROGRESS],
  [208, BluetoothSubscriptionState.REFUSED],
]);

/** The badge that is being activated, and the subscription behind it. */
@Injectable({ providedIn: 'root' })
export class BluetoothService {
  private readonly apiService = inject(BluetoothApiBffService);

  /** The page that a link to the activation opens: the first step for which the phone has no data yet. */
  async getLinkForIncomingLink(): Promise<RouteCommand> {
    const { check, serialNumber, scanSerialNumber } = BluetoothActivationRoute;
    const isNumberKnown = !!(await this.getCurrentSn());
    const next = (await this.getCurrentEncodeToken()) ? check : isNumberKnown ? serialNumber : scanSerialNumber;
    return [BluetoothActivationConfig.featureName, next];
  }

  /** Never fails: when the check fails, the state is `UNKNOWN`. */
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

  /** Null when no token is stored, or when it cannot be read. */
  async getCurrentEncodeToken(): Promise<EncodeToken | null> {
    try {
      const { value } = await Preferences.get({ key: TOKEN_KEY });
      return value ? (JSON.parse(value) as EncodeToken | null) : null;
    } catch {
      return null;
    }
  }

  /** `value` is the JSON text that came with the subscription. */
  setCurrentEncodeToken(value: string): Promise<void> {
    return Preferences.set({ key: TOKEN_KEY, value });
  }

  removeCurrentEncodeToken(): Promise<void> {
    return Preferences.remove({ key: TOKEN_KEY });
  }

  /** The customer number in the stored token. */
  async getCustomerNumber(): Promise<string | undefined> {
    return (await this.getCurrentEncodeToken())?.NuM_CLI_TEQ?.toString();
  }
}

function resultOf({ isValid, bluetoothToken, errorCode }: BadgeSubscription): BluetoothSubscriptionResult {
  if (!isValid) {
    return { bluetoothSuscriptionState: STATES.get(errorCode) ?? BluetoothSubscriptionState.UNKNOWN };
  }
  return { bluetoothSuscriptionState: BluetoothSubscriptionState.VALID, bluetoothToken: decode(bluetoothToken) };
}

/** Undefined when the token can activate no badge. The subscription is valid all the same. */
function decode(token = ''): string | undefined {
  try {
    const bytes = Uint8Array.from(atob(token), (character) => character.charCodeAt(0));
    const text = new TextDecoder().decode(bytes);
    return (JSON.parse(text) as EncodeToken | null)?.Value && text;
  } catch {
    return undefined;
  }
}
