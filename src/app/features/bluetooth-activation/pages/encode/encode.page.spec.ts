/*
 * Runs the encode page against a simulated phone and badge, and checks which message appears and
 * where the page leads. The helpers tell and fail send plugin events, pass lets seconds go by,
 * shown holds the open modals and ways the routes taken. The cases cover the reported errors,
 * failures before writing starts, the limit on silence, events that come after success, and the
 * question asked before leaving.
 */
import { BluetoothCentralState } from '@plugins/encodage-bluetooth/encodage-bluetooth';
import { phone } from '@plugins/phone/phone';
import { Preferences } from '@plugins/preferences/preferences';

import { openActivationPage, pass, shown, tell, ways } from '../../../../../testing/activation';
import EncodePage from './encode.page';

describe('EncodePage', () => {
  const turnOff = () => tell('encodageCentralUpdateState', { state: BluetoothCentralState.poweredOff });
  const fail = (code: string) => tell('encodageActionError', { args: { error: { code } } });
  const goBack = () => document.querySelector<HTMLElement>('app-back-button button')!.click();
  // With 1000 seconds between frames the badge reports nothing during a test, so what happens
  // comes from the events that the test sends.
  const SILENT = { frameInterval: 1000 };
  const [login, check, serial] = [
    'tabs/home/user/login',
    '/bluetooth-activation/scan',
    '/bluetooth-activation/saisie-numero-serie',
  ];

  it.each<[string, () => void, string, object | undefined, string]>([
    ['an active badge', () => fail('301'), 'msg-already-active', undefined, login],
    ['a defective badge', () => fail('302'), 'msg-defect-badge', undefined, login],
    ['another badge', () => fail('303'), 'msg-different-serial-badge', undefined, login],
    ['another badge, to compare its number', () => fail('303'), 'msg-different-serial-badge', { retry: true }, serial],
    ['an unknown badge', () => fail('304'), 'msg-stock-sap-ko', undefined, login],
    ['a lost connection', () => fail('7'), 'msg-connection-lost', undefined, check],
    ['what nobody knows', () => fail('203'), 'msg-technical-error', undefined, check],
    ['Bluetooth that goes off', turnOff, 'msg-technical-error', undefined, check],
  ])(
    'leads from %s to where it can go on, and tells of the first error only',
    async (_, happen, message, answer, way) => {
      await openActivationPage(EncodePage, SILENT);
      happen();
      // Two more failures follow, and then 40 seconds, more than the 30 of allowed silence. None
      // of the three may add a second modal.
      fail('-1');
      turnOff();
      await pass(40);
      expect(shown.map((modal) => modal.message)).toEqual([message]);
      // The page waits for the modal to be closed before it goes anywhere.
      expect(ways).toEqual([]);

      shown[0].close(answer);
      await pass(0);
      expect(ways).toEqual([way]);
      const { keys } = await Preferences.keys();
      // An active badge needs no further attempt, so its token and serial number are deleted.
      // After other errors both keys stay for the next try.
      expect(keys.length).toBe(message === 'msg-already-active' ? 0 : 2);
    },
  );
  // These failures come from encodeBadge itself and not from a badge event. The code '203' means
  // closed service here, whereas the same code sent by the badge above is a technical error.
  it.each([
    ['a token that cannot be read', { token: '{' }, 'msg-technical-error', check],
    ['a service that is closed', { errors: { encodeBadge: '203' } }, 'msg-maintenance-api', login],
  ])('ends at once with %s', async (_, situation, message, way) => {
    await openActivationPage(EncodePage, situation);
    expect(shown[0].message).toBe(message);
    shown[0].close();
    await pass(0);
    expect(ways).toEqual([way]);
  });

  it('waits for a slow badge, but not for a silent one, and for none once it was left', async () => {
    // Frames 25 seconds apart stay under the limit of 30, and each one starts the wait anew, so
    // 180 seconds pass without an error.
    const { componentInstance } = await openActivationPage(EncodePage, { frameInterval: 25 });
    await pass(180);
    expect(shown).toEqual([]);
    componentInstance.ionViewWillLeave();
    await pass(60);
    expect(shown).toEqual([]);

    // The second visit gets its first frame after 60 seconds, too late: nothing is shown at 29
    // seconds, and the error comes at 30.
    phone.badges.frameInterval = 60;
    componentInstance.ionViewDidEnter();
    await pass(29);
    expect(shown).toEqual([]);
    await pass(1);
    expect(shown[0].message).toBe('msg-technical-error');
  });

  it.each([
    ['the question', goBack],
    ['an error', () => fail('7')],
  ])('makes no failure of an encoded badge, whatever comes after its last frame: closes %s', async (_, open) => {
    const { nativeElement } = await openActivationPage(EncodePage);
    await pass(7);
    open();
    expect(shown).toHaveLength(1);
    // The last frame arrives in this second. It closes the open modal and fills the bar.
    await pass(1);
    expect(shown).toEqual([]);
    expect(nativeElement.textContent).toContain('100%');

    fail('-1');
    turnOff();
    goBack();
    // The congratulations wait 2 seconds: nothing moves at 1.9, and the page changes at 2.0. The
    // events sent just before must not alter that.
    await pass(1.9);
    expect([shown, ways]).toEqual([[], []]);
    await pass(0.1);
    expect(ways).toEqual(['/bluetooth-activation/felicitations']);
  });

  it('asks before it is left, and no longer once an error is told', async () => {
    await openActivationPage(EncodePage, SILENT);
    for (const [answer, led] of [
      [false, []],
      [true, [check]],
    ] as const) {
      goBack();
      shown[0].close(answer);
      await pass(0);
      expect(ways).toEqual(led);
    }
    goBack();
    // The error closes the open question and takes its place; the next back tap then opens
    // nothing.
    fail('302');
    await pass(0);
    expect(shown.map(({ message }) => message)).toEqual(['msg-defect-badge']);
    goBack();
    expect(shown).toHaveLength(1);
  });
});
