/*
 * Opens a badge activation page in Angular's TestBed, with a simulated phone below it and simple
 * substitutes for modals, navigation and tracking around it. A test calls openActivationPage()
 * first, then plays the badge with tell() and moves time with pass(). What the page did can be
 * read from shown, ways and asked(), which rest on module-wide arrays that each opening empties.
 */
import type { Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { NEVER } from 'rxjs';

import { ConfigService } from '@core/config/config.service';
import { DeviceService } from '@core/device/device.service';
import { AppInsightsService } from '@core/logging/app-insights.service';
import { LoadingService } from '@core/overlays/loading.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import type { BluetoothActivationBasePage } from '@domain/badge/bluetooth-activation-base.page';
import { BluetoothApiBffService } from '@domain/badge/bluetooth-api-bff.service';
import { environment } from '@env/environment';
import { type BadgeEvents, EncodageBluetooth } from '@plugins/encodage-bluetooth/encodage-bluetooth';
import { type PhoneBadges, phone } from '@plugins/phone/phone';
import { Preferences } from '@plugins/preferences/preferences';

interface ShownModal {
  /** The message of an error; missing in any other modal. */
  message?: string;
  close(answer?: object | boolean): void;
}

/** The modals that are open, and where the page has led. */
export const shown: ShownModal[] = [];
export const ways: string[] = [];

export const tell = <E extends keyof BadgeEvents>(event: E, data: BadgeEvents[E]): void =>
  phone.emit('EncodageBluetooth', event, data);

/** What the page has asked of the badge's encoder. */
export const asked = (): string[] =>
  phone.calls.filter(({ plugin }) => plugin === 'EncodageBluetooth').map(({ method }) => method);

interface Situation extends Partial<PhoneBadges> {
  device?: DeviceService['deviceInfo'];
  /** The activation's token, as it is kept on the phone. */
  token?: string;
}

/** A page of the badge's activation as the user comes to it, over a simulated phone and on a clock of its own. */
export async function openActivationPage<T extends BluetoothActivationBasePage>(
  page: Type<T>,
  { device = { platform: 'ios' }, token = '{"Value":"x"}', ...badges }: Situation = {},
): Promise<ComponentFixture<T>> {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  vi.spyOn(console, 'info').mockImplementation(() => {});
  // These first calls load the plugins, so that later ones answer at once.
  await Promise.all([EncodageBluetooth.disconnect(), Preferences.clear()]);
  await Preferences.set({ key: 'bluetoothActivationToken', value: token });
  await Preferences.set({ key: 'bluetoothBadgeSn', value: '3014 0271 8356 0422' });
  // Emptied in place, because tests hold these same arrays, and only after the preparing calls
  // above, so that nothing recorded until now counts as the page's doing.
  shown.length = ways.length = phone.calls.length = 0;
  // The test's values come last and win: { nearby: 2 } changes that one and still resets errors to
  // {} and frameInterval to 1, whatever an earlier test left there.
  Object.assign(phone.badges, { nearby: 1, errors: {}, frameInterval: 1 }, badges);

  // The promise stays pending, as with a modal that waits for its user, until the test calls
  // close() with an answer or the signal aborts, which answers undefined.
  const open: ModalService['open'] = (_component, inputs, { signal } = {}) =>
    new Promise((resolve) => {
      const { error } = (inputs ?? {}) as { error?: { message: string } };
      const close = (answer?: object | boolean): void => {
        shown.splice(shown.indexOf(modal), 1);
        resolve(answer as never);
      };
      const modal = { message: error?.message, close };
      // A signal that has already aborted sends no further event, so such a modal is answered at
      // once and never appears in shown.
      if (signal?.aborted) {
        resolve(undefined);
      } else {
        shown.push(modal);
        // An abort may follow an answer. The modal is then no longer listed, indexOf() would give
        // -1, and splice() would take out the last of the others.
        signal?.addEventListener('abort', () => shown.includes(modal) && close());
      }
    });
  // Serves both directions, so ways tells the path but not whether the page went back or forward.
  const lead = async (path: string): Promise<void> => void ways.push(path);
  TestBed.configureTestingModule({
    providers: [
      environment.providers,
      provideIonicAngular(),
      provideTranslateService(),
      { provide: AppInsightsService, useValue: { logError() {}, logInformation() {}, logWarning() {} } },
      { provide: BluetoothApiBffService, useValue: {} },
      { provide: ConfigService, useValue: { getZimetPlannedMaintenance: () => NEVER } },
      { provide: LoadingService, useValue: { cover: (work: () => unknown) => work() } },
      { provide: ModalService, useValue: { open } },
      { provide: NavController, useValue: { navigateBack: lead, navigateForward: lead } },
      { provide: TrackingService, useValue: { sendCTAEvent() {}, trackScreen() {} } },
    ],
  });
  TestBed.inject(DeviceService).deviceInfo = device;
  // Faked before the page is created, so that the timers it sets wait for pass().
  vi.useFakeTimers();
  const fixture = TestBed.createComponent(page);
  // The page leaves while the clock is still the fake one, on which its timers were set.
  onTestFinished(() => {
    fixture.componentInstance.ionViewWillLeave();
    vi.useRealTimers();
  });
  // Ionic's lifecycle methods are called by hand, as the page is created here without a router
  // outlet to call them.
  fixture.componentInstance.ionViewDidEnter();
  await pass(0);
  return fixture;
}

/**
 * Runs the timers due in this time, with the promises between them, then lets Angular render the
 * outcome: pass(2) moves the clock by 2000 ms, pass(0) only runs what is due already.
 */
export async function pass(seconds: number): Promise<void> {
  await vi.advanceTimersByTimeAsync(seconds * 1000);
  TestBed.tick();
}
