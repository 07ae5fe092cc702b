/*
 * Checks what the alert service announces after a change, and how it finds out what happened when
 * a request fails. Invalidations of the saved list, announcements and failures all go into the one
 * array `told`, so its order shows that the list is outdated before listeners hear any news. A
 * failed change is followed by a request for the travel's alert, which decides between success and
 * failure. The last test steps through the repeated eligibility checks with fake timers.
 */
import type { TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import type { Observable } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AlertingEligibility } from '@domain/traffic/alerting-eligibility';

import { fail, logged, requests, startTravelTest } from '../../../testing/travels';
import { SavedTravelsService } from './saved-travels.service';
import { TrafficAlert } from './traffic-alert';
import { TrafficAlertService } from './traffic-alert.service';

const { Eligible, NotEligibleWhitelist, NotEligibleZone, Unknown } = AlertingEligibility;
/**
 * It is off, so an update that reports a changed switch announces 'disabled'.
 */
const alert = TrafficAlert.fromInterface({ travelId: 1, alertId: 5, ruleId: 9, isEnabled: false });

describe('TrafficAlertService', () => {
  let service: TrafficAlertService;
  let told: unknown[];

  beforeEach(() => {
    startTravelTest();
    service = TestBed.inject(TrafficAlertService);
    told = [];
    // The list of the saved travels must be out of date before listeners hear of a change.
    vi.spyOn(TestBed.inject(SavedTravelsService), 'invalidateTravelPreviewsCache').mockImplementation(() => {
      told.push('previews');
    });
    service.trafficAlertCreated.subscribe((created) => told.push('created', created));
    service.trafficAlertDeleted.subscribe((id) => told.push('deleted', id));
    service.trafficAlertEnabled.subscribe((id) => told.push('enabled', id));
    service.trafficAlertDisabled.subscribe((id) => told.push('disabled', id));
  });

  // The table is built before beforeEach sets `service`, so each change is wrapped in a function
  // and runs within its test.
  const create = () => service.createAlert(alert);
  it.each<[string, () => Observable<unknown>, string, string, unknown[]]>([
    ['a new alert', create, 'POST', '', ['created', alert]],
    ['one that was switched off', () => service.updateAlert(alert, true), 'PUT', '', ['disabled', 5]],
    ['one of other hours', () => service.updateAlert(alert, false), 'PUT', '', []],
    ['one that is gone', () => service.deleteAlert(5, 1), 'DELETE', '/5', ['deleted', 5]],
    ['one that is on', () => service.enableAlert(5, 1), 'PUT', '/5/enable', ['enabled', 5]],
    ['one that is off', () => service.disableAlert(5, 1), 'PUT', '/5/disable', ['disabled', 5]],
  ])('tells of %s, unless that fails', (_, change, method, path, news) => {
    const answer = (respond: (request: TestRequest) => void): void => {
      change().subscribe({ error: () => told.push('failed') });
      const [request] = requests(`/trafficalert${path}`);
      expect(request.request.method).toBe(method);
      respond(request);
    };
    answer(fail);
    // The look at the travel's alert fails as well, so nothing confirms the change: the caller
    // gets the error, and both failures are logged.
    fail(requests('/trafficalert/travel/1')[0]);
    expect([told, logged.mock.calls.length]).toEqual([['failed'], 2]);
    answer((request) => request.flush({ ...alert }));
    // The first entry is the earlier failure. A change of hours alone still invalidates the list
    // but announces nothing.
    expect(told.slice(1)).toEqual(['previews', ...news]);
  });

  const enabled = alert.with({ isEnabled: true });
  it.each<[string, () => Observable<unknown>, string, TrafficAlert | null, unknown[] | null]>([
    ['switched off', () => service.updateAlert(alert, true), '', alert, ['disabled', 5]],
    ['changed, and is not', () => service.updateAlert(alert, true), '', enabled, null],
    ['deleted', () => service.deleteAlert(5, 1), '/5', null, ['deleted', 5]],
    ['deleted, and is not', () => service.deleteAlert(5, 1), '/5', alert, null],
    ['enabled', () => service.enableAlert(5, 1), '/5/enable', enabled, ['enabled', 5]],
    ['disabled', () => service.disableAlert(5, 1), '/5/disable', alert, ['disabled', 5]],
    ['disabled, and is gone', () => service.disableAlert(5, 1), '/5/disable', null, null],
  ])('looks, when no answer comes, whether the alert was %s', (_, change, path, there, news) => {
    change().subscribe({ error: () => told.push('failed') });
    // An error event stands for a lost connection, with status 0, so it stays open whether the
    // back end made the change.
    requests(`/trafficalert${path}`)[0].error(new ProgressEvent('lost'));
    // The spread makes a plain object, as parsed JSON would be; null stays null and means that the
    // travel has no alert.
    requests('/trafficalert/travel/1')[0].flush(there && { ...there });
    // Where `news` is null, the alert found contradicts the wish, so the change counts as failed
    // and the list is left alone.
    expect(told).toEqual(news ? ['previews', ...news] : ['failed']);
  });

  it('makes of the alert that a lost answer told of what is wished by now', () => {
    const wish = new TrafficAlert(1, new Date(2027, 2, 5));
    service.createAlert(wish).subscribe();
    requests('/trafficalert')[0].flush(null, { status: 409, statusText: 'There is one' });
    requests('/trafficalert/travel/1')[0].flush({ ...alert });
    const [{ request }] = requests('/trafficalert');
    // The identifiers come from the alert that was found and everything else from the wish, so the
    // retry changes that alert instead of creating a second one.
    expect([request.method, request.body]).toEqual(['PUT', wish.with({ alertId: 5, ruleId: 9 })]);
  });

  it('finds no alert where the answer is empty', () => {
    const seen = vi.fn();
    service.getAlertByTravelId(1).subscribe(seen);
    requests('/trafficalert/travel/1')[0].flush(null);
    expect(seen).toHaveBeenCalledWith(null);
  });

  it.each([
    ['knows', [NotEligibleZone], NotEligibleZone],
    ['learns', [Unknown, 'Soon', Eligible], Eligible],
    ['never learns', Array.from({ length: 10 }, () => Unknown), Unknown],
    ['is not asked by a guest', [], NotEligibleWhitelist],
  ])('asks for a while whether a travel may have an alert: the back end %s', async (_, answers, outcome) => {
    vi.useFakeTimers();
    // The row without answers is the guest, for whom no eligibility request may be sent.
    vi.spyOn(TestBed.inject(AuthService), 'isAuthorized').mockResolvedValue(answers.length > 0);
    const seen = vi.fn();
    service.checkTravelEligibilityToTrafficAlert(1).subscribe(seen);
    for (const answer of answers) {
      // Lets the promise of isAuthorized settle, since the request goes out only after it.
      await vi.advanceTimersByTimeAsync(0);
      requests('/trafficalert/travel/1/eligibility/details')[0].flush(answer);
      // The next check is due 500 ms after an answer: at 499 there must be no request yet. 'Soon'
      // is a word the app does not know, so it leads to another check just as Unknown does.
      await vi.advanceTimersByTimeAsync(499);
      expect(requests('/eligibility/details')).toEqual([]);
      await vi.advanceTimersByTimeAsync(1);
    }
    await vi.advanceTimersByTimeAsync(5000);
    // One call with one value: the Unknowns in between are not passed on. After a definite answer,
    // or the tenth Unknown, no further request follows.
    expect([seen.mock.calls, requests('/eligibility/details')]).toEqual([[[outcome]], []]);
    vi.useRealTimers();
  });
});
