/*
 * Tests the progress bar on a fake clock. The function that show returns changes inputs, lets
 * seconds pass and answers the text on display. Its first tick lets the effect start or stop the
 * interval before time moves, and its last one renders the result.
 */
import { TestBed } from '@angular/core/testing';

import { PelmProgressBarComponent } from './pelm-progress-bar.component';

describe('PelmProgressBarComponent', () => {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  function show(inputs: object): (seconds: number, changed?: object) => string {
    const { componentRef, nativeElement } = TestBed.createComponent(PelmProgressBarComponent);
    const set = (values: object) =>
      Object.entries(values).forEach(([name, value]) => componentRef.setInput(name, value));
    set(inputs);
    TestBed.tick();
    return (seconds, changed = {}) => {
      set(changed);
      TestBed.tick();
      vi.advanceTimersByTime(seconds * 1000);
      TestBed.tick();
      return nativeElement.textContent.trim();
    };
  }

  it('fills at its pace, holds while it is paused, and waits before the end until it is told to go there', () => {
    // 90 seconds make 0.9 per percent: 36 seconds give 40 %, and 0.9 more after the pause give 41
    // %.
    const after = show({ timeOutValue: 90 });
    expect(after(0)).toBe('0%');
    expect(after(36)).toBe('40%');
    expect(after(10, { isPaused: true })).toBe('40%');
    expect(after(0.9, { isPaused: false })).toBe('41%');
    expect(after(120)).toBe('99%');
    expect(after(0, { currentProgressValue: 100 })).toBe('100%');
    expect(after(10)).toBe('100%');
  });

  it('begins where it is told to, goes to the end by itself if it may, and nowhere without a time', () => {
    // 10 seconds make 0.1 per percent, so one second adds 10 to the starting 30.
    const after = show({ timeOutValue: 10, currentProgressValue: 30, isCompleteAfterTimeout: true });
    expect(after(1)).toBe('40%');
    expect(after(10)).toBe('100%');
    const still = show({ isPaused: true });
    expect(still(10, { isPaused: false })).toBe('0%');
  });
});
