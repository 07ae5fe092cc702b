/*
 * Checks which update modal is on show after the service has run, for given pages, configurations
 * and dates. Fake modals keep the list `shown`: presenting adds the modal's CSS class, dismissing
 * removes it. The tests steer the service through the mocked router address and the real
 * `ConfigService`, and watch the simulated phone for the call that ends the app.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';

import { ConfigService } from '@core/config/config.service';
import { ModalService } from '@core/overlays/modal.service';
import { environment } from '@env/environment';
import { phone } from '@plugins/phone/phone';

import { AppUpdateService } from './app-update.service';

const DAY = 86_400_000;

describe('AppUpdateService', () => {
  let url: string;
  let shown: string[];
  let config: ConfigService;
  let service: AppUpdateService;

  // Starts both checks together, the soft one first, and returns a copy, so that a result already
  // taken does not change with later modals.
  async function check(): Promise<string[]> {
    await Promise.all([service.checkSoftUpdate(), service.checkForceUpdate()]);
    return [...shown];
  }

  beforeEach(() => {
    url = '/tabs/home';
    shown = [];
    const create = async ({ cssClass }: { cssClass: string }) => {
      // The promise behind `onDidDismiss` has to settle with `dismiss`, because the service takes
      // its back button listener off only then.
      const { promise, resolve } = Promise.withResolvers<void>();
      const dismiss = async (): Promise<void> => {
        shown = shown.filter((name) => name !== cssClass);
        resolve();
      };
      return { present: async () => shown.push(cssClass), onDidDismiss: () => promise, dismiss };
    };
    TestBed.configureTestingModule({
      providers: [
        environment.providers,
        {
          provide: ModalService,
          useValue: { create, presentTracked: (modal: HTMLIonModalElement) => modal.present() },
        },
      ],
    });
    // The getter reads the variable at every call, so a test can move to another page by assigning
    // `url`.
    vi.spyOn(TestBed.inject(Router), 'url', 'get').mockImplementation(() => url);
    config = TestBed.inject(ConfigService);
    service = TestBed.inject(AppUpdateService);
  });

  afterEach(() => phone.stopListening('App'));

  // The soft update needs the exact address, so `?a=b` is enough to hold it back. The forced one
  // shows on any of these pages but the navigation. Without a boolean in `forceUpdate`, nothing
  // shows.
  it.each([
    ['/tabs/home', { forceUpdate: false }, ['soft-update-modal']],
    ['/tabs/motorway', { forceUpdate: false }, ['soft-update-modal']],
    ['/tabs/parking', { forceUpdate: false }, []],
    ['/tabs/home?a=b', { forceUpdate: false }, []],
    ['/tabs/parking', { forceUpdate: true }, ['force-update-modal']],
    ['/navigation/1', { forceUpdate: true }, []],
    ['/tabs/home', {}, []],
    ['/tabs/home', null, []],
  ])('shows on %s for %j: %j', async (page, configuration, modals) => {
    url = page;
    config.appUpdateConfig = configuration;

    expect(await check()).toEqual(modals);
    // The second check finds the modal already displayed and must not present it again, which
    // would put the name into the list twice.
    expect(await check()).toEqual(modals);
  });

  it('leaves the user alone for a day after an answer, but not after the background', async () => {
    config.appUpdateConfig = { forceUpdate: false };
    await check();
    await service.closeSoftUpdate();
    // Showing the modal has set the date to `null`, and closing it sets none, so the update is due
    // again at once.
    expect(await check()).toEqual(['soft-update-modal']);

    // One minute short of a day ago, so not due; further down, one millisecond more than a day ago
    // is due.
    config.softUpdateDisplayedDate = new Date(Date.now() - DAY + 60_000);
    await service.closeSoftUpdate();
    expect(await check()).toEqual([]);

    config.softUpdateDisplayedDate = new Date(Date.now() - DAY - 1);
    expect(await check()).toEqual(['soft-update-modal']);
  });

  it('shows nothing when the app went to the background meanwhile', async () => {
    config.appUpdateConfig = { forceUpdate: false };
    // Left without `await` on purpose: the check has set its flag and still waits for the modal's
    // code when `closeSoftUpdate` clears that flag, so the modal is never presented.
    const checked = check();
    await service.closeSoftUpdate();

    expect(await checked).toEqual([]);
  });

  it('lets the back button end the app only while the forced update is shown', async () => {
    const exits = (): number => phone.calls.filter(({ method }) => method === 'exitApp').length;
    config.appUpdateConfig = { forceUpdate: false };
    await check();
    config.appUpdateConfig = { forceUpdate: true };
    expect(await check()).toEqual(['force-update-modal']);
    phone.pressBack();
    await vi.waitFor(() => expect(exits()).toBe(1));

    config.appUpdateConfig = { forceUpdate: false };
    expect(await check()).toEqual(['soft-update-modal']);
    // The listener goes in a `then` after the dismissal; one turn of the timer lets that finish
    // before the button is pressed.
    await new Promise((done) => setTimeout(done));
    phone.pressBack();
    // Gives a listener that was still there the time to call `exitApp`, so that the unchanged
    // count means something.
    await new Promise((done) => setTimeout(done));
    expect(exits()).toBe(1);
  });
});
