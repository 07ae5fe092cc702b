/*
 * Runs the pairing page against a simulated phone and checks how the search for a badge can fail.
 * It covers connection errors by platform, a search without result, two badges at once and the
 * loss of Bluetooth. The helper asked lists the plugin calls made, so the tests can also check
 * their order and that none is made too many.
 */
import { BluetoothCentralState } from '@plugins/encodage-bluetooth/encodage-bluetooth';

import { asked, openActivationPage, pass, shown, tell, ways } from '../../../../../testing/activation';
import PairingPage from './pairing.page';

describe('PairingPage', () => {
  const check = '/bluetooth-activation/scan';
  const messages = () => shown.map(({ message }) => message);
  const answer = async (choice?: object): Promise<void> => {
    shown[0].close(choice);
    await pass(0);
  };

  // The same code can mean different things: '14' is an already paired badge on iOS but a failed
  // pairing on Android, and '15' on iOS leads back without any message.
  it.each([
    ['ios', '6', 'msg-pairing-badge'],
    ['ios', '14', 'msg-already-paired'],
    ['ios', '15', undefined],
    ['ios', '99', 'msg-technical-error'],
    ['android', '14', 'msg-pairing-badge'],
    ['android', '15', 'msg-pairing-badge'],
    ['web', '15', 'msg-pairing-badge'],
    ['android', '99', 'msg-technical-error'],
  ] as const)('tells on %s what the code %s means, once, and leads back', async (platform, code, message) => {
    await openActivationPage(PairingPage, { device: { platform }, errors: { connectToPeripheral: code } });
    await pass(2);
    // A second error while the first is on display must not open another modal.
    tell('encodagePeripheralError', { error: { code: '-1' } });
    expect(messages()).toEqual(message ? [message] : []);
    if (message) {
      expect(ways).toEqual([]);
      await answer();
    }
    expect(ways).toEqual([check]);
  });

  it('takes a badge that comes too late for none, and lets go of it before it looks again', async () => {
    await openActivationPage(PairingPage, { nearby: 0 });
    // The loss of some other badge does not end the search, which runs its full 30 seconds.
    tell('encodagePeripheralDidDisconnect', { peripheral: { id: 'another' } });
    await pass(29.9);
    expect(messages()).toEqual([]);
    await pass(0.1);
    expect(messages()).toEqual(['msg-no-badge']);
    const before = asked().length;
    // After the search has failed, a connection and even a finished action must not move the page
    // on or cause a plugin call, not even 40 seconds later.
    tell('encodagePeripheralDidConnect', { id: 'badge-1' });
    tell('encodageActionUpdateState', {
      args: { actionState: { type: 'bip', nbAction: 1, numAction: 1, nbTrames: 1, numTrame: 1, isFinished: true } },
    });
    await pass(40);
    expect([messages(), ways, asked().length]).toEqual([['msg-no-badge'], [], before]);

    await answer({ retry: true });
    // The late badge is still connected, so the retry lets go of it before scanning. The new
    // search again gets its full 30 seconds.
    expect(asked().slice(before)).toEqual(['disconnect', 'startScan']);
    await pass(30);
    expect(messages()).toEqual(['msg-no-badge']);
  });

  it('connects to one badge, not to one of two', async () => {
    await openActivationPage(PairingPage, { nearby: 2 });
    await pass(2);
    expect(messages()).toEqual(['msg-retry-later']);
    // The scan is stopped and no connection is tried, as the page cannot tell which of the two
    // badges is meant.
    expect(asked()).toEqual(['disconnect', 'startScan', 'stopScan']);
  });

  it('gives up without Bluetooth, also when it went off while an error was read', async () => {
    const turnOff = () => tell('encodageCentralUpdateState', { state: BluetoothCentralState.poweredOff });
    const { componentInstance } = await openActivationPage(PairingPage);
    turnOff();
    expect(messages()).toEqual(['msg-technical-error']);
    await answer();
    expect(ways).toEqual([check]);

    componentInstance.ionViewDidEnter();
    await pass(0);
    tell('encodagePeripheralError', { error: { code: '6' } });
    turnOff();
    // The user asks to retry, but without Bluetooth there is nothing to search with, so the page
    // leads to the check page for the second time.
    await answer({ retry: true });
    expect([messages(), ways]).toEqual([[], [check, check]]);
  });
});
