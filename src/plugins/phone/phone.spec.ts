/*
 * Drives the shared simulated phone directly and checks what reaches the app through its plugins
 * and the geolocation object. Most of the phone's events are delivered at once, within the call
 * that causes them, so several tests compare their lists without waiting.
 */
import { App } from '../app/app';
import { AppLauncher } from '../app-launcher/app-launcher';
import { Browser } from '../browser/browser';
import { Network } from '../network/network';
import { phone } from './phone';
import { phoneGeolocation } from './phone-geolocation';

const locate = () =>
  new Promise<GeolocationPosition>((resolve, reject) => phoneGeolocation.getCurrentPosition(resolve, reject));

describe('The simulated phone', () => {
  it('keeps a link until the app listens', async () => {
    phone.openLink('https://product/app/pelm?page=home');
    const urls: string[] = [];
    // Listening hands over the kept link first; the second link then goes straight to the
    // listener, which gives the order below.
    await App.addListener('appUrlOpen', ({ url }) => urls.push(url));
    phone.openLink('https://product/app/pelm?page=travel');
    expect(urls).toEqual(['https://product/app/pelm?page=home', 'https://product/app/pelm?page=travel']);
  });

  it('tells watchers where it moves until they stop', async () => {
    const latitudes: number[] = [];
    const watch = phoneGeolocation.watchPosition(({ coords }) => latitudes.push(coords.latitude));
    phone.moveTo(45, 5);
    phone.moveTo(46, 5);
    // This comes before the timer of the watch's first answer has run, so the list holds the two
    // moves and nothing else.
    phoneGeolocation.clearWatch(watch);
    phone.moveTo(47, 5);
    expect(latitudes).toEqual([45, 46]);
    expect((await locate()).coords.latitude).toBe(47);
  });

  // The numbers are the error codes of the browser's geolocation. Each row breaks one condition
  // and then restores it, to show that the same request works again.
  it.each([
    ['the user refuses', 1, () => phone.refuse('location'), () => phone.allow('location')],
    ['the user refuses when asked', 1, () => phone.forget('location', 'denied'), () => phone.allow('location')],
    ['location is off', 2, () => phone.turnOff('location'), () => phone.turnOn('location')],
    ['there is no signal', 3, () => phone.losePosition(), () => phone.moveTo(45, 5)],
  ])('gives no position when %s', async (_, code, lose, find) => {
    lose();
    await expect(locate()).rejects.toMatchObject({ code });
    find();
    await expect(locate()).resolves.toBeDefined();
  });

  it('goes offline and back', async () => {
    const states: boolean[] = [];
    await Network.addListener('networkStatusChange', ({ connected }) => states.push(connected));
    phone.goOffline();
    expect(await Network.getStatus()).toEqual({ connected: false, connectionType: 'none' });
    phone.goOnline();
    expect(states).toEqual([false, true]);
  });

  // Parsing an address drops leading spaces and line breaks and lowers the case of the scheme, so
  // the first three all come down to javascript:.
  it.each(['javascript:alert(1)', ' JavaScript:alert(1)', 'java\nscript:alert(1)', 'data:text/html,x', 'file:///etc'])(
    'refuses to open %j',
    async (url) => {
      // For the plainly spelled rows this makes the scheme one that the phone's apps open, so an
      // unknown scheme cannot be the cause of the refusal.
      phone.schemes.add(url.split(':')[0].toLowerCase());
      await expect(Browser.open({ url })).rejects.toThrow('not opened');
      await expect(AppLauncher.openUrl({ url })).rejects.toThrow('not opened');
      expect(phone.opened).toEqual([]);
    },
  );
});
