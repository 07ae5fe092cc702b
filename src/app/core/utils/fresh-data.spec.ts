import { DestroyRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';

import { FreshData } from './fresh-data';

it('asks again for what is missing or older than five minutes, and keeps what it has until there is more', () => {
  vi.useFakeTimers();
  const answers: Subject<string>[] = [];
  const data = new FreshData(() => answers[answers.push(new Subject()) - 1], TestBed.inject(DestroyRef));
  const refreshAfter = (minutes: number): number => {
    vi.advanceTimersByTime(minutes * 60_000);
    data.refresh();
    return answers.length;
  };

  expect([refreshAfter(0), refreshAfter(0)]).toEqual([1, 1]);
  answers[0].error('down');
  expect([data.error(), refreshAfter(0), data.error()]).toEqual(['down', 2, undefined]);
  answers[1].complete(); // The source ends without a value.
  expect(refreshAfter(0)).toBe(3);
  answers[2].next('first');
  expect([refreshAfter(4), refreshAfter(2), data.value()]).toEqual([3, 4, 'first']);
  answers[3].error('down');
  expect([data.value(), refreshAfter(0)]).toEqual(['first', 5]);
  answers[4].next('second');
  expect(data.value()).toBe('second');
  vi.useRealTimers();
});
