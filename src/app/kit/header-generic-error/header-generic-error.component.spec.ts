/*
 * Follows the banner's timer with a fake clock. The second call at 4 s moves the end from 10 s to
 * 14 s, and a plain `show()` does not extend or cancel it. The event must come exactly once, at
 * the end.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { HeaderGenericErrorComponent } from './header-generic-error.component';

it('hides when the last time that it was given is over', () => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const banner = TestBed.createComponent(HeaderGenericErrorComponent).componentInstance;
  const closed = vi.fn();
  banner.closeEvent.subscribe(closed);

  banner.tempShow(10_000);
  vi.advanceTimersByTime(4_000);
  banner.tempShow(10_000);
  banner.show();
  vi.advanceTimersByTime(9_999);
  expect([banner.hidden(), closed.mock.calls.length]).toEqual([false, 0]);
  vi.advanceTimersByTime(1);
  expect([banner.hidden(), closed.mock.calls.length]).toEqual([true, 1]);
  vi.useRealTimers();
});
