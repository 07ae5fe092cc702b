/*
 * Checks which days the calendar offers and which day it answers, by working the rendered
 * component under a fake clock. A helper opens the calendar at a given moment and returns what was
 * on show, with functions to tap a day and count the marked ones. Closing is observed through a
 * mocked dismiss function in place of a real modal.
 */
import { TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';

import { OptionDovelDateSelectionComponent } from './option-dovel-date-selection.component';

describe('OptionDovelDateSelectionComponent', () => {
  const dismiss = vi.fn();

  function open(now: Date, startDate?: Date) {
    // The clock has to be set before the component is created, as the calendar reads the current
    // day while it is first rendered.
    vi.useFakeTimers({ now });
    const fixture = TestBed.createComponent(OptionDovelDateSelectionComponent);
    fixture.componentRef.setInput('startDate', startDate);
    TestBed.tick();
    vi.advanceTimersByTime(1000);
    TestBed.tick();
    const element = fixture.nativeElement as HTMLElement;
    // Prefers the accessible label and falls back on the text, so the same helper serves day
    // buttons and month headings.
    const names = (selector: string) =>
      Array.from(element.querySelectorAll(selector), ({ ariaLabel, textContent }) => ariaLabel ?? textContent);
    const free = names('app-calendar button:enabled');
    return {
      months: names('h2'),
      bounds: [free[0], free.at(-1)],
      // A function, unlike the months and bounds, because the marks change after a tap and must be
      // read afresh.
      marked: () => names('.within').length,
      pick: (name: string) => {
        element.querySelector<HTMLElement>(`[aria-label="${name}"]`)!.click();
        TestBed.tick();
      },
    };
  }

  beforeEach(() => {
    dismiss.mockReset().mockResolvedValue(true);
    TestBed.configureTestingModule({
      providers: [provideIonicAngular(), provideTranslateService(), { provide: IonModalToken, useValue: { dismiss } }],
    });
  });

  afterEach(() => vi.useRealTimers());

  // A time late in the day shows that the limits go by calendar days and not by spans of 24 hours.
  const evening = [18, 30] as const;

  it.each([
    [new Date(2027, 0, 31, ...evening), undefined, ['janvier', 'février', 'mars'], '1 février', '31 mars'],
    [
      new Date(2027, 10, 30, ...evening),
      undefined,
      ['novembre', 'décembre', 'janvier 2028'],
      '1 décembre',
      '31 janvier 2028',
    ],
    [new Date(2027, 0, 5), new Date(2027, 0, 31, ...evening), ['janvier', 'février', 'mars'], '31 janvier', '2 mars'],
    [
      new Date(2027, 11, 1),
      new Date(2027, 11, 20, ...evening),
      ['décembre', 'janvier 2028'],
      '20 décembre',
      '19 janvier 2028',
    ],
    [new Date(2027, 6, 1), new Date(2027, 6, 1, ...evening), ['juillet'], '1 juillet', '31 juillet'],
  ])('on %s for a trip from %s shows %j, from %s to %s', (now, startDate, months, first, last) => {
    // The third case counts the first day as day 1 of 31: 31 January plus 30 days is 2 March,
    // which touches three months. From 1 July the same sum ends on 31 July, so one month is
    // enough.
    const calendar = open(now, startDate);
    expect(calendar.months).toEqual(months);
    expect(calendar.bounds).toEqual([first, last]);
  });

  it('answers the day that was picked first, once the trip was seen, and never the first day of the trip', async () => {
    const { marked, pick } = open(new Date(2027, 0, 5), new Date(2027, 0, 31, ...evening));
    pick('31 janvier');
    await vi.advanceTimersByTimeAsync(1000);
    // Well past the closing delay, nothing was answered or marked, so the refused tap left no
    // trace.
    expect([dismiss.mock.calls, marked()]).toEqual([[], 0]);

    pick('2 février');
    await vi.advanceTimersByTimeAsync(500);
    // This tap falls 500 ms into the delay of 600. The trip from 31 January to 2 February keeps
    // its three marked days, and the answer is still 2 February, with the time of day of the first
    // date.
    pick('1 février');
    expect(marked()).toBe(3);
    await vi.advanceTimersByTimeAsync(600);
    expect(dismiss).toHaveBeenCalledExactlyOnceWith(new Date(2027, 1, 2, ...evening));
  });
});
