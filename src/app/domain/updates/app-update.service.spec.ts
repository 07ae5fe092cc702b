/*
 * Checks which update prompt is on the screen for a given page and configuration. The tests set
 * both, run the real service with its modals, and read the result from the document by element
 * name. The page comes from a variable behind the router's address, while back button presses and
 * app exits go through the shared `phone` object, whose call list is emptied before each test.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';

import { ConfigService } from '@core/config/config.service';
import { AppInsightsService } from '@core/logging/app-insights.service';
import { environment } from '@env/environment';
import { phone } from '@plugins/phone/phone';

import { AppUpdateService } from './app-update.service';

const DAY = 86_400_000;

describe('AppUpdateService', () => {
  let url: string;
  let config: ConfigService;
  let service: AppUpdateService;

  // The second part of the element name tells the prompts apart: 'app-soft-update' gives 'soft'.
  const shown = () =>
    [...document.querySelectorAll('app-soft-update, app-force-update')].map(({ localName }) => localName.split('-')[1]);
  const exits = () => phone.calls.filter(({ method }) => method === 'exitApp').length;

  // Runs both checks against the same state. At most one of them goes on to open a prompt, since a
  // configuration yields a single update type.
  async function check(): Promise<string[]> {
    await Promise.all([service.checkSoftUpdate(), service.checkForceUpdate()]);
    return shown();
  }

  // The components load before the tests: within one, they could exceed its time limit.
  beforeAll(() => Promise.all([import('./soft-update.component'), import('./force-update.component')]));

  beforeEach(() => {
    url = '/tabs/home';
    phone.calls.length = 0;
    document.body.innerHTML = '<ion-app></ion-app>';
    TestBed.configureTestingModule({
      providers: [
        environment.providers,
        provideIonicAngular({ animated: false, useSetInputAPI: true }),
        provideTranslateService(),
        { provide: AppInsightsService, useValue: { startTrackModal() {}, stopTrackModal() {} } },
      ],
    });
    // The getter reads the variable at each call, so a test changes the page by assigning `url`.
    vi.spyOn(TestBed.inject(Router), 'url', 'get').mockImplementation(() => url);
    config = TestBed.inject(ConfigService);
    service = TestBed.inject(AppUpdateService);
  });

  afterEach(() => phone.stopListening('App'));

  // The soft prompt needs the whole address to match, so '?a=b' keeps it away; the forced one is
  // held back under '/navigation'. A configuration that is null or lacks `forceUpdate` shows
  // nothing.
  it.each([
    ['/tabs/home', { forceUpdate: false }, ['soft']],
    ['/tabs/motorway', { forceUpdate: false }, ['soft']],
    ['/tabs/parking', { forceUpdate: false }, []],
    ['/tabs/home?a=b', { forceUpdate: false }, []],
    ['/tabs/parking', { forceUpdate: true }, ['force']],
    ['/navigation/1', { forceUpdate: true }, []],
    ['/tabs/home', {}, []],
    ['/tabs/home', null, []],
  ])('shows on %s for %j: %j', async (page, configuration, modals) => {
    url = page;
    config.appUpdateConfig = configuration;

    expect(await check()).toEqual(modals);
    // A repeated check must not add a second prompt.
    expect(await check()).toEqual(modals);
  });

  it('leaves the user alone for a day after an answer', async () => {
    config.appUpdateConfig = { forceUpdate: false };
    // A day less one minute ago: the wait ends 60 seconds from now, so the prompt is not due yet.
    config.softUpdateDisplayedDate = new Date(Date.now() - DAY + 60_000);
    expect(await check()).toEqual([]);

    config.softUpdateDisplayedDate = new Date(Date.now() - DAY - 1);
    expect(await check()).toEqual(['soft']);
  });

  it('shows one card, however often the app goes to the background while it opens', async () => {
    config.appUpdateConfig = { forceUpdate: false };
    // Each close aborts the signal that the check before it took, which leaves only the third card
    // free to open.
    const checks = [1, 2, 3].map(() => {
      service.closeSoftUpdate();
      return service.checkSoftUpdate();
    });
    await Promise.all(checks);
    await vi.waitFor(() => expect(shown()).toEqual(['soft']));

    service.closeSoftUpdate();
    await vi.waitFor(() => expect(shown()).toEqual([]));
  });

  it('lets the back button end the app only while the forced update is shown', async () => {
    config.appUpdateConfig = { forceUpdate: false };
    await check();
    config.appUpdateConfig = { forceUpdate: true };
    await check();
    await vi.waitFor(() => expect(shown()).toEqual(['force']));
    phone.pressBack();
    await vi.waitFor(() => expect(exits()).toBe(1));

    // The soft check closes the forced prompt, and with that the back button listener has to go
    // too.
    config.appUpdateConfig = { forceUpdate: false };
    await check();
    await vi.waitFor(() => expect(shown()).toEqual(['soft']));
    phone.pressBack();
    // Gives an unwanted exit one turn of the timer queue to happen before the exits are counted.
    await new Promise((done) => setTimeout(done));
    expect(exits()).toBe(1);
  });
});
