/*
 * Opens the check page on a simulated phone, reports Bluetooth states to it and looks at its
 * buttons. The phone is shared by the tests, so permissions, opened settings and errors act on the
 * page from outside. A report must follow the opening of the page, and the buttons are looked up
 * afresh after each change.
 */
import { BluetoothCentralState } from '@plugins/encodage-bluetooth/encodage-bluetooth';
import { phone } from '@plugins/phone/phone';
import { Preferences } from '@plugins/preferences/preferences';

import { openActivationPage, pass, shown, tell } from '../../../../../testing/activation';
import CheckPage from './check.page';

const { poweredOff, poweredOn, unauthorizedBT } = BluetoothCentralState;

describe('CheckPage', () => {
  const next = () => document.querySelector<HTMLButtonElement>('ion-footer button')!;
  const settings = () => document.querySelector<HTMLButtonElement>('.card button');
  const report = async (state: BluetoothCentralState): Promise<void> => {
    tell('encodageCentralUpdateState', { state });
    await pass(0);
  };

  // The phone outlives each test, so refusals and opened settings have to be undone.
  afterEach(() => {
    phone.allow('bluetooth');
    phone.allow('location');
    phone.opened.length = 0;
  });

  // The last column is the refused permission. Android 14 is stopped by a refused Bluetooth
  // permission and Android 11 by a refused location, while Android 11 without the Bluetooth
  // permission may go on.
  it.each([
    ['android', '14', poweredOn, 'btn-turn-on-autorization-android', 'settings:app', 'bluetooth'],
    ['android', '11', poweredOn, 'btn-turn-on-autorization-android', 'settings:app', 'location'],
    ['android', '11', poweredOn, undefined, undefined, 'bluetooth'],
    ['android', '14', poweredOff, 'btn-turn-on-bt', 'settings:bluetooth', undefined],
    ['ios', '18', unauthorizedBT, 'btn-turn-on-autorization-ios', 'settings:app', 'bluetooth'],
    ['ios', '18', poweredOff, 'btn-turn-on-bt', 'settings:bluetooth', undefined],
  ] as const)(
    'on %s %s with Bluetooth %s, offers %s and leads to %s',
    async (platform, osVersion, state, button, opened, missing) => {
      if (missing) {
        phone.refuse(missing);
      }
      await openActivationPage(CheckPage, { device: { platform, osVersion } });
      await report(state);
      expect(settings()?.textContent.trim().split('.').at(-1)).toBe(button);
      expect(next().disabled).toBe(!!button);
      settings()?.click();
      // With no settings button nothing is clicked, and the emptied list gives undefined, as
      // expected.
      await vi.waitFor(() => expect(phone.opened.at(-1)).toBe(opened));
    },
  );

  it('remembers that an iPhone may end the app while Bluetooth is allowed', async () => {
    const marker = async () => (await Preferences.get({ key: 'activation-process-started' })).value;
    await openActivationPage(CheckPage);
    await report(unauthorizedBT);
    expect(await marker()).toBe('true');
    await report(poweredOn);
    expect(await marker()).toBeNull();
  });

  it('goes on once the encoder is ready, though Bluetooth was on before', async () => {
    // Bluetooth is on, but the encoder fails to start, which keeps the next button disabled.
    await openActivationPage(CheckPage, { errors: { initialize: '1' } });
    await report(poweredOn);
    expect(next().disabled).toBe(true);
    // The error must be gone before the dialog closes with a retry, or the second start would fail
    // as well.
    phone.badges.errors = {};
    shown[0].close({ retry: true });
    await pass(0);
    expect(next().disabled).toBe(false);
  });
});
