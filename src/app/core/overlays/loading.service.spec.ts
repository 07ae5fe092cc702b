/*
 * Checks that `LoadingService` blocks the screen and the back button during work, and shows its
 * cover only for slow work. Fake timers drive the delays, while promises still settle by
 * themselves.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';

import { LoadingService } from './loading.service';

describe('LoadingService', () => {
  const isCovered = () => !!document.querySelector('[role="dialog"][aria-label="common.a11y.loading"]');
  // Ionic offers `register` to those who listen for the back button; a call to it shows that the
  // service still holds its subscription.
  const keepsBack = () => {
    const register = vi.fn();
    document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
    return register.mock.calls.length > 0;
  };

  beforeEach(() => {
    vi.useFakeTimers();
    document.body.innerHTML = '<ion-app><button></button></ion-app>';
    TestBed.configureTestingModule({ providers: [provideIonicAngular(), provideTranslateService()] });
  });
  afterEach(() => vi.useRealTimers());

  it('starts the work at once, and covers the screen only when it takes its time, also for a failure', async () => {
    const work = Promise.withResolvers<void>();
    const start = vi.fn(() => work.promise);
    const covered = TestBed.inject(LoadingService).cover(start);
    expect(start).toHaveBeenCalledOnce();
    expect([isCovered(), keepsBack()]).toEqual([false, true]);

    // This is exactly the service's patience, after which the cover gets the role and label that
    // `isCovered` looks for.
    vi.advanceTimersByTime(300);
    expect([isCovered(), keepsBack()]).toEqual([true, true]);
    work.reject(new Error('No network'));
    await expect(covered).rejects.toThrow('No network');
    // The back button is free as soon as the work fails, though the visible cover may linger for
    // its minimum time and fade.
    expect(keepsBack()).toBe(false);
    vi.runAllTimers();
    expect(isCovered()).toBe(false);
  });

  it('takes one tap for the work, whose answer it passes on', async () => {
    const taps = vi.fn();
    const button = document.querySelector('button')!;
    button.onclick = taps;
    const covered = TestBed.inject(LoadingService).cover(async () => 'done');
    button.click();
    expect(await covered).toBe('done');
    expect(taps).not.toHaveBeenCalled();
    // Long enough for the cover's timer to have fired had it not been cleared; just the button
    // must remain.
    vi.advanceTimersByTime(1000);
    expect(document.querySelector('ion-app')!.children).toHaveLength(1);
  });
});
