/*
 * Takes the charge service through its life: a customer becomes known or signs out, the back end
 * answers or fails, push messages arrive, and the app leaves the screen and returns. Fake timers
 * start at a fixed moment, so the clock's text can be compared exactly. start() creates the
 * service and records the states and the latest time that it tells; requests() hands over the open
 * calls for the charge, which the test then answers. The profile and the phone's permissions are
 * switched between these steps.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, type TestRequest, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { ReplaySubject, of } from 'rxjs';

import { AppInsightsService } from '@core/logging/app-insights.service';
import { LoggerService } from '@core/logging/logger.service';
import { PendingTransactionsService } from '@domain/billing/pending-transactions.service';
import { HelpService } from '@domain/customer/account/help.service';
import type { Plan } from '@domain/customer/plan';
import { PlanService } from '@domain/customer/plan.service';
import type { Profile } from '@domain/customer/profile';
import { ProfileService, type ProfileState } from '@domain/customer/profile.service';
import { environment } from '@env/environment';
import { App } from '@plugins/app/app';
import { Diagnostics } from '@plugins/diagnostics/diagnostics';
import { phone } from '@plugins/phone/phone';

import { ChargeState } from '../charge-state';
import type { ChargeInfo } from '../charging-location';
import { PelmElectricChargeService } from './pelm-electric-charge.service';
import { PushNotificationType } from './push-notification-type';

const NOW = new Date('2026-07-14T10:00:00Z');
const { Finished, InProgress } = ChargeState;
const { ChargeStart, ChargeStop } = PushNotificationType;
const holder = { profile: { isEmspCustomer: true, customerNumber: '7' } as Profile, error: null };
const nobody = { profile: null, error: { message: 'signed out' } };

/**
 * At NOW this charge has lasted from 09:17:43 to 10:00:00, which is 00:42:17.
 */
const begun: ChargeInfo = { chargeState: InProgress, chargeBeginDate: '2026-07-14T09:17:43Z' };
/**
 * Lasts exactly one hour by its own dates, whatever the clock says.
 */
const ended: ChargeInfo = { ...begun, chargeState: Finished, chargeEndDate: '2026-07-14T10:17:43Z' };

/**
 * Both have the same id and differ only in customerReference, so a search by id alone would find
 * the first one.
 */
const plans = ['A', 'B'].map((customerReference) => ({ id: 2, customerReference }) as Plan);
const setSelectedPlan = vi.fn();
const loadPendingTransactions = vi.fn((_force?: boolean) => of(undefined));

let pass: Plan | null;
let profiles: ReplaySubject<ProfileState>;
let service: PelmElectricChargeService;
/**
 * One entry for each charge told, in order; a null charge is written as undefined.
 */
let states: (ChargeState | undefined)[];
let time: string | undefined;

/**
 * Runs what is due now, with the promises in between, and leaves the clock where it is.
 */
const settle = () => vi.advanceTimersByTimeAsync(0);
/**
 * A match is also taken off the controller's list, so no request is returned twice.
 */
const requests = (): TestRequest[] => TestBed.inject(HttpTestingController).match(({ url }) => url.endsWith('/charge'));
const reserved = (): string => document.documentElement.style.getPropertyValue('--pelm-content-reserve');

async function comeBack(): Promise<TestRequest[]> {
  phone.sendToBackground();
  phone.bringToForeground();
  await settle();
  return requests();
}

/** The customer's charge is asked for as soon as the app knows who it is. */
async function start(): Promise<TestRequest[]> {
  service = TestBed.inject(PelmElectricChargeService);
  states = [];
  time = undefined;
  service.getChargeInfo().subscribe((charge) => states.push(charge?.chargeState));
  service.getTimerSubject().subscribe((text) => (time = text));
  await settle();
  return requests();
}

// Loaded in the test's own time, they could take longer than it.
beforeAll(async () => {
  await import('./pelm-electric-charge-state.component');
  await Diagnostics.isRemoteNotificationsEnabled();
  await (await App.addListener('pause', () => {})).remove();
});

beforeEach(() => {
  vi.useFakeTimers({ now: NOW });
  vi.clearAllMocks();
  phone.allow('notifications');
  phone.failing.clear();
  // The reserved space is an inline style of the document, which outlasts the test module.
  document.documentElement.removeAttribute('style');
  // Removes what an earlier test has left, and gives Ionic the element to which it adds its
  // overlays.
  document.body.innerHTML = '<ion-app></ion-app>';
  // The service subscribes only after it has read the push setting, so the profile must be
  // replayed to it.
  profiles = new ReplaySubject(1);
  profiles.next(holder);
  TestBed.configureTestingModule({
    providers: [
      environment.providers,
      provideHttpClient(),
      provideHttpClientTesting(),
      provideIonicAngular({ animated: false, useSetInputAPI: true }),
      provideTranslateService(),
      { provide: AppInsightsService, useValue: { startTrackModal() {}, stopTrackModal() {} } },
      { provide: HelpService, useValue: {} },
      { provide: LoggerService, useValue: { debug() {}, info() {}, warn() {}, error() {} } },
      { provide: PendingTransactionsService, useValue: { loadPendingTransactions } },
      {
        provide: PlanService,
        useValue: {
          // The first state has no plans yet; the service has to wait for the second.
          getPlans: () => of({ plans: null, error: { message: 'not yet' } }, { plans, error: null }),
          getEmspPlanOfCharges: () => of(pass),
          // The service loads transactions only if the selected plan is the pass, so this has to
          // match the plan used in the test.
          getSelectedPlan: () => of({ plan: plans[1], error: null }),
          setSelectedPlan,
        },
      },
      { provide: ProfileService, useValue: { getProfile: () => profiles } },
    ],
  });
  vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
});

afterEach(() => {
  // The service never removes its listener for the return to the app, so it would still react in
  // the next test.
  phone.stopListening('App');
  vi.useRealTimers();
});

it('counts the time of a charge until it ends, also while the app is in the background', async () => {
  (await start())[0].flush(begun);
  await settle();
  expect([time, reserved()]).toEqual(['00:42:17', '90px']);
  await vi.advanceTimersByTimeAsync(1000);
  expect(time).toBe('00:42:18');

  // Moves the clock without firing timers. Measured up to this moment the charge would show
  // 02:42:17; the expected 01:00:00 can only come from its end date.
  vi.setSystemTime('2026-07-14T12:00:00Z');
  (await comeBack())[0].flush(ended);
  // A timer that still ran would overwrite the time within these five seconds.
  await vi.advanceTimersByTimeAsync(5000);
  expect([time, reserved(), states]).toEqual(['01:00:00', '', [InProgress, Finished]]);
  // A return asks again only while the clock runs, and the finished charge has stopped it.
  expect(await comeBack()).toEqual([]);
});

it('keeps the charge of whoever comes back without a network, or to a phone that tells no settings', async () => {
  (await start())[0].flush(begun);
  await settle();
  // A setting that cannot be read counts as unchanged, and the profile is followed already, so the
  // return still asks.
  phone.failing.add('Diagnostics.isRemoteNotificationsEnabled');
  (await comeBack())[0].error(new ProgressEvent('error'));
  profiles.next(holder); // The profile is renewed with the return, and asks once more.
  requests()[0].error(new ProgressEvent('error'));
  await vi.advanceTimersByTimeAsync(3000);
  // Each failure tells the known charge again and restarts the timer from the same begin, so three
  // seconds after 00:42:17 the text is 00:42:20.
  expect([time, states.at(-1)]).toEqual(['00:42:20', InProgress]);
});

// Only a ChargeStart that meets a charge in progress keeps it. In the other two cases the known
// charge is dropped before the request, so the failure has nothing to fall back on and tells null.
it.each([
  ['a running charge', begun, ChargeStart, [InProgress, InProgress]],
  ['no charge that is over', ended, ChargeStart, [Finished, undefined]],
  ['no charge after its end', begun, ChargeStop, [InProgress, undefined]],
])('keeps %s when a message cannot be followed, also not after the return to the app', async (_, known, type, told) => {
  (await start())[0].flush(known);
  await settle();
  void service.getChargeInfoAndOpenStateModal(false, type);
  const [asked] = requests();
  // While the clock runs, the return asks anew and cancels the first request. After a finished
  // charge it asks nothing, and the first request is still the one to fail.
  const [askedAnew = asked] = await comeBack();
  askedAnew.error(new ProgressEvent('error'));
  expect(states).toEqual(told);
});

it('follows the newest answer only, whichever message asked for it', async () => {
  const [older] = await start();
  void service.getChargeInfoAndOpenStateModal(false, ChargeStart);
  const [newer] = requests();
  // The newer question unsubscribes from the older one, which aborts its request.
  expect(older.cancelled).toBe(true);
  newer.flush(ended);
  await vi.advanceTimersByTimeAsync(2000);
  expect([time, states]).toEqual(['01:00:00', [Finished]]);
});

it('forgets the charge of a customer who signs out, and what was asked for them', async () => {
  (await start())[0].flush(begun);
  await settle();
  // Left unanswered, so that signing out meets a request that is still open.
  const [late] = await comeBack();
  profiles.next(nobody);
  await vi.advanceTimersByTimeAsync(3000);
  // Signing out stops the clock but sends no new text, so the last time stays as it was.
  expect([late.cancelled, time, reserved(), states]).toEqual([true, '00:42:17', '', [InProgress, undefined]]);
});

it('asks nothing before push messages are allowed, or while that cannot be told, and forgets the charge after', async () => {
  // No profile is followed yet, so here an unreadable setting counts as not allowed.
  phone.failing.add('Diagnostics.isRemoteNotificationsEnabled');
  expect(await start()).toEqual([]);
  phone.failing.clear();
  phone.refuse('notifications');
  expect(await comeBack()).toEqual([]);
  phone.allow('notifications');
  (await comeBack())[0].flush(begun);
  phone.refuse('notifications');
  await comeBack();
  // The first entry comes from the return with push messages refused, which tells null although no
  // charge was known.
  expect(states).toEqual([undefined, InProgress, undefined]);
});

it('opens the charge once for a tap that is reported twice, and shows no older one when that fails', async () => {
  (await start())[0].flush(begun);
  // The sheet is really presented from here on, and timers on the way would stand still on the
  // fake clock.
  vi.useRealTimers();
  // Both calls start before either is awaited, like two reports of one tap.
  const opened = [ChargeStop, ChargeStop].map((type) => service.getChargeInfoAndOpenStateModal(true, type));
  // The second call has cancelled the first one's request, so only the last can fail; its answer
  // settles both calls.
  requests().at(-1)!.error(new ProgressEvent('error'));
  await Promise.all(opened);
  expect(document.querySelectorAll('app-pelm-electric-charge-state')).toHaveLength(1);
  expect(states).toEqual([InProgress, undefined]);
  expect(TestBed.inject(Router).navigate).toHaveBeenLastCalledWith(['tabs', 'electric']);
});

it.each([
  ['the pass that is used, not another one of its number', plans[1], [1], 1],
  ['nothing without one', null, undefined, 0],
])('shows what a charge cost: %s', async (_, used, selection, loads) => {
  pass = used;
  await start();
  await service.selectDefaultEmspPlanAndGetPendingTransactions();
  // A plain load comes before the forced one and is not counted.
  const forced = loadPendingTransactions.mock.calls.filter(([force]) => force);
  // The 1 is the index of the second plan. Without a pass nothing is selected, so the mock has no
  // last call.
  expect([setSelectedPlan.mock.lastCall, forced.length]).toEqual([selection, loads]);
});

// 59_999 ms are cut to 59 seconds, not rounded up, and 90_000_000 ms are 25 hours, which wrap
// round to 01:00:00.
it.each([
  [3_725_000, '01:02:05'],
  [59_999, '00:00:59'],
  [90_000_000, '01:00:00'],
  [-5000, '00:00:00'],
])('writes %s ms as %s', (milliseconds, text) =>
  expect(TestBed.inject(PelmElectricChargeService).getDisplayTimer(milliseconds)).toBe(text),
);
