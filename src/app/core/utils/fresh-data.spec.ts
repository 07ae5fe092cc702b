/*
 * Plays through the life of a `FreshData` with a source whose answers the tests give by hand. Each
 * request is kept with its subject and its `isQuiet`, so a test can let it answer, fail or end
 * when it likes. The clock is fake and moves only through `refreshAfter`.
 */
import { DestroyRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';

import type { IsQuiet } from '@core/network/is-quiet';

import { FreshData } from './fresh-data';

describe('FreshData', () => {
  // `isQuiet` is kept as a function because its answer can change while the request is running.
  let requests: { answer: Subject<string>; isQuiet: IsQuiet }[];
  let data: FreshData<string>;

  beforeEach(() => {
    vi.useFakeTimers();
    requests = [];
    // The owner is passed in, as the default calls `inject`, which fails outside an injection
    // context.
    data = new FreshData(
      (isQuiet) => {
        const answer = new Subject<string>();
        requests.push({ answer, isQuiet });
        return answer;
      },
      { owner: TestBed.inject(DestroyRef) },
    );
  });
  afterEach(() => vi.useRealTimers());

  // Returns how many requests there have been so far; the same number as before means that nothing
  // new was asked.
  const refreshAfter = (minutes: number): number => {
    vi.advanceTimersByTime(minutes * 60_000);
    data.refresh();
    return requests.length;
  };
  const state = () => [data.value(), data.error()];

  it('asks again for what is missing or older than five minutes', () => {
    expect([refreshAfter(0), refreshAfter(0)]).toEqual([1, 1]);
    requests[0].answer.error('down');
    // After a failure the age no longer matters: the next visit asks at once and clears the error.
    expect([data.error(), refreshAfter(0), data.error()]).toEqual(['down', 2, undefined]);
    requests[1].answer.complete(); // The source ends without a value.
    expect(refreshAfter(0)).toBe(3);
    requests[2].answer.next('first');
    // After four minutes the value is still fresh; two more make six, and "first" stays visible
    // while the fourth request runs.
    expect([refreshAfter(4), refreshAfter(2), data.value()]).toEqual([3, 4, 'first']);
    requests[3].answer.next('second');
    expect([refreshAfter(0), data.value()]).toEqual([4, 'second']);
  });

  it.each<[string, (() => Promise<boolean>) | null, string | undefined]>([
    ['changes nothing when a renewal fails', null, undefined],
    ['tells of the failure whoever asked meanwhile', () => data.load(), 'down'],
    ['does not tell those who renew it, too', () => data.renew(), undefined],
  ])('%s', async (_, ask, failure) => {
    refreshAfter(0);
    requests[0].answer.next('known');
    refreshAfter(6);
    expect([data.asked, requests[1].isQuiet()]).toEqual([undefined, true]);
    // Joins the running renewal instead of starting another. Only `load` makes it loud, which
    // `isQuiet` then shows.
    const asked = ask?.();
    expect([state(), requests[1].isQuiet()]).toEqual([['known', undefined], !failure]);
    requests[1].answer.error('down');
    expect(state()).toEqual(['known', failure]);
    expect(await (asked ?? false)).toBe(false);
    expect(refreshAfter(0)).toBe(3); // the next visit tries again
    requests[2].answer.next('new');
    expect(state()).toEqual(['new', undefined]);
  });

  it('tries again only what has failed, and quietly', () => {
    const retry = (): number => {
      data.retry();
      return requests.length;
    };
    // Nothing has been tried yet, so nothing has failed.
    expect(retry()).toBe(0);
    data.refresh();
    requests[0].answer.error('down');
    // The second retry finds the first still running and shares it.
    expect([retry(), retry(), requests[1].isQuiet()]).toEqual([2, 2, true]);
    requests[1].answer.next('new');
    expect(retry()).toBe(2);
    void data.renew();
    requests[2].answer.error('down');
    // Clearing also forgets the failure, so there is nothing to retry.
    data.clear();
    expect(retry()).toBe(3);
    data.refresh({ isAsked: false });
    expect(requests[3].isQuiet()).toBe(true);
  });

  it('replaces a request that left before a change, also for those who wait for it', async () => {
    const [before, after] = [data.load(), data.renew({ isChanged: true })];
    // The first request is cancelled, but its promise lives on and is settled by the second. That
    // one is loud, because somebody still waits.
    expect(requests[0].answer.observed).toBe(false);
    expect(requests[1].isQuiet()).toBe(false);
    requests[1].answer.next('changed');
    expect(await Promise.all([before, after])).toEqual([true, true]);
  });

  it('begins anew once it is cleared', async () => {
    data.refresh();
    requests[0].answer.next('his');
    const load = data.load();
    data.clear();
    // Whoever waits is told false at once rather than left hanging.
    expect([requests[1].answer.observed, await load, ...state()]).toEqual([false, false, undefined, undefined]);
    expect(refreshAfter(0)).toBe(3);
    expect(requests[2].isQuiet()).toBe(false);
  });
});
