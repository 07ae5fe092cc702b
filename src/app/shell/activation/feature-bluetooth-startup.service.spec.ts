/*
 * Checks when an interrupted badge activation is offered again at startup. Each row gives the
 * platform, the two stored values and the user's answer, then the effects that must follow. The
 * test fills the storage, runs the service to its end and reads the effects from the mocks and the
 * storage.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';

import { AppStartupService } from '@core/device/app-startup.service';
import { DeviceService } from '@core/device/device.service';
import { ModalService } from '@core/overlays/modal.service';
import { BluetoothApiBffService } from '@domain/badge/bluetooth-api-bff.service';
import { Preferences } from '@plugins/preferences/preferences';

import { FeatureBluetoothStartupService } from './feature-bluetooth-startup.service';

const MARKER = 'activation-process-started';
const TOKEN = '{"Value":"x"}';

// With marker and token on iOS, true resumes and forgets, false only forgets, and undefined keeps
// the marker for the next start. The last three rows each break one condition, so the answer true
// is never requested.
it.each<['ios' | 'android', string | null, string | null, boolean | undefined, string[]]>([
  ['ios', 'true', TOKEN, true, ['asked', 'resumed', 'forgotten']],
  ['ios', 'true', TOKEN, false, ['asked', 'forgotten']],
  ['ios', 'true', TOKEN, undefined, ['asked']],
  ['ios', null, TOKEN, true, []],
  ['ios', 'true', null, true, []],
  ['android', 'true', TOKEN, true, []],
])(
  'on %s with the marker %s, the token %s and the answer %s: %s',
  async (platform, marker, token, answer, expected) => {
    const open = vi.fn(async () => answer);
    const navigateForward = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        { provide: BluetoothApiBffService, useValue: {} },
        { provide: DeviceService, useValue: { isIOS: () => platform === 'ios' } },
        { provide: ModalService, useValue: { open } },
        { provide: NavController, useValue: { navigateForward } },
      ],
    });
    // Stored values would otherwise pass from one row to the next.
    await Preferences.clear();
    if (marker) await Preferences.set({ key: MARKER, value: marker });
    if (token) await Preferences.set({ key: 'bluetoothActivationToken', value: token });

    // The service may have loaded only after the first screen was shown.
    TestBed.inject(AppStartupService).startViewReady();
    await TestBed.inject(FeatureBluetoothStartupService).listen();
    const happened = {
      asked: open.mock.calls.length > 0,
      resumed: navigateForward.mock.calls.length > 0,
      forgotten: !!marker && !(await Preferences.get({ key: MARKER })).value,
    };
    // Names come out in the order of the object above, so rows must list them as asked, resumed,
    // forgotten.
    expect(Object.entries(happened).flatMap(([what, has]) => (has ? what : []))).toEqual(expected);
  },
);
