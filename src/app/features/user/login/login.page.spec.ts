/*
 * Checks what the login page offers for combinations of a stored token, a stored serial number and
 * the answer of the subscription check. Each case fills Preferences, opens the page among stubbed
 * services, waits until the loading is over, and then compares the offer, the number of checks and
 * the tracked screens. BluetoothService stays real except for checkBluetoothSubscription, so the
 * reading of the stored values is tested too.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';

import { AuthenticationService } from '@core/auth/authentication.service';
import { DeviceService } from '@core/device/device.service';
import { LanguageService } from '@core/language/language.service';
import { LoggerService } from '@core/logging/logger.service';
import { NetworkService } from '@core/network/network.service';
import { LoadingService } from '@core/overlays/loading.service';
import { TabsService } from '@core/routing/tabs.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { BluetoothApiBffService } from '@domain/badge/bluetooth-api-bff.service';
import { BluetoothSubscriptionState } from '@domain/badge/bluetooth-subscription-state';
import { BluetoothService, type BluetoothSubscriptionResult } from '@domain/badge/bluetooth.service';
import { BatchPluginService } from '@domain/customer/batch-plugin.service';
import { Preferences } from '@plugins/preferences/preferences';

import { LoginPage } from './login.page';

const { VALID, IN_PROGRESS, REFUSED, SERIAL_ALREADY_USED, UNKNOWN } = BluetoothSubscriptionState;

describe('LoginPage', () => {
  const key = 'bluetoothActivationToken';
  const trackScreen = vi.fn();
  const check = vi.fn<() => Promise<BluetoothSubscriptionResult>>();
  // Nothing emits here, but ionViewWillEnter subscribes to it, so the Platform stub has to provide
  // it.
  const resume = new Subject<void>();
  // The NetworkService stub reads this at each call, not when it is set up. With the value from
  // beforeEach, the cases below run online.
  let isOnline: boolean;

  /** What the page offers: its only or first button, or the text without one. */
  async function open(): Promise<() => Promise<string>> {
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: AuthenticationService, useValue: {} },
        { provide: BluetoothApiBffService, useValue: {} },
        { provide: BatchPluginService, useValue: { getInstallationId: async () => null } },
        { provide: DeviceService, useValue: {} },
        { provide: LanguageService, useValue: { getAppLanguage: () => 'fr' } },
        { provide: LoadingService, useValue: { cover: (work: () => unknown) => work() } },
        { provide: LoggerService, useValue: { warn: vi.fn() } },
        { provide: NavController, useValue: {} },
        { provide: NetworkService, useValue: { checkNetworkStatus: async () => isOnline } },
        { provide: Platform, useValue: { resume } },
        { provide: TabsService, useValue: { setTabsVisibility: vi.fn() } },
        { provide: TrackingService, useValue: { trackScreen } },
      ],
    });
    // This must come before ionViewWillEnter, which starts the first check at once.
    TestBed.inject(BluetoothService).checkBluetoothSubscription = check;
    const fixture = TestBed.createComponent(LoginPage);
    // In the app Ionic calls this hook. A bare fixture does not, so the test has to start the
    // check itself.
    fixture.componentInstance.ionViewWillEnter();
    const page = fixture.nativeElement as HTMLElement;
    return async () => {
      await vi.waitFor(async () => {
        await fixture.whenStable();
        // The page counts as loading from its creation, so the absence of this element means that
        // the check has ended. Until then the expectation fails and waitFor tries again.
        expect(page.querySelector('.loading')).toBeNull();
      });
      // No translations are provided, so the text holds the translation keys themselves, and the
      // pattern picks the first known fragment among them.
      return /connect|btn-bluetooth|in-progress/.exec(page.textContent)?.[0] ?? '';
    };
  }

  beforeEach(async () => {
    // This also removes the answer given to check, so one case cannot lend its answer to the next.
    vi.resetAllMocks();
    isOnline = true;
    await Preferences.clear();
  });

  // The columns are the stored token, the stored serial number, the answer, the expected offer and
  // the end of the tracked screen name. The row with both a token and a serial number shows that
  // the token wins and no check is made. The stored texts 'null' and '{' lead to the same offer as
  // a missing token.
  it.each<[string | null, string | null, BluetoothSubscriptionResult | null, string, string?]>([
    [null, null, null, 'connect'],
    ['{"Value":"1"}', null, null, 'btn-bluetooth', 'validée'],
    ['{"Value":"1"}', '42', null, 'btn-bluetooth', 'validée'],
    ['null', null, null, 'connect'],
    ['{', null, null, 'connect'],
    [null, '42', { bluetoothSuscriptionState: IN_PROGRESS }, 'in-progress', 'validation-en-cours'],
    [null, '42', { bluetoothSuscriptionState: VALID, bluetoothToken: '{}' }, 'btn-bluetooth', 'validée'],
    [null, '42', { bluetoothSuscriptionState: VALID, bluetoothToken: '' }, 'connect'],
    [null, '42', { bluetoothSuscriptionState: REFUSED }, 'connect'],
    [null, '42', { bluetoothSuscriptionState: SERIAL_ALREADY_USED }, 'connect'],
    [null, '42', { bluetoothSuscriptionState: UNKNOWN }, 'connect'],
  ])(
    'with the token %s, the serial number %s and the answer %j, offers %s',
    async (token, serial, answer, offer, screen) => {
      if (token) await Preferences.set({ key, value: token });
      if (serial) await Preferences.set({ key: 'bluetoothBadgeSn', value: serial });
      if (answer) check.mockResolvedValue(answer);
      const offered = await open();
      expect(await offered()).toBe(offer);
      // A null answer in the table therefore also states that the service must not be asked at
      // all.
      expect(check).toHaveBeenCalledTimes(answer ? 1 : 0);
      // ionViewDidEnter is not called in this test, so the page's own screen is missing from the
      // list and only the badge screens can appear.
      expect(trackScreen.mock.calls).toEqual(screen ? [[`/bluetooth/hp-souscription-${screen}`]] : []);
    },
  );
});
