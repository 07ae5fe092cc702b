/*
 * Tests which days the alert's date picker offers, which date its modal answers and when, and
 * whether the screen is tracked. `open` draws the component under a fake clock, and a stubbed
 * `dismiss` collects the answers, saying true to the first one only.
 */
import { TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';

import { TrackingService } from '@core/tracking/tracking.service';

import { AlertDatePickerComponent } from './alert-date-picker.component';

describe('AlertDatePickerComponent', () => {
  const now = new Date(2027, 11, 10, 15, 30);
  let answers: unknown[];
  const trackScreen = vi.fn();

  function open(date: Date | null): { day: (name: string) => HTMLButtonElement; close: () => void } {
    const fixture = TestBed.createComponent(AlertDatePickerComponent);
    fixture.componentRef.setInput('date', date);
    TestBed.tick();
    // Runs the timers of the first second, then draws what they have changed.
    vi.advanceTimersByTime(1000);
    TestBed.tick();
    const element = fixture.nativeElement as HTMLElement;
    return {
      day: (name) => element.querySelector<HTMLButtonElement>(`[aria-label="${name}"]`)!,
      close: () => element.querySelector<HTMLElement>('app-close-button button')!.click(),
    };
  }

  beforeEach(() => {
    // The clock is set before any component exists, as the picker reads the present day when it is
    // created.
    vi.useFakeTimers({ now });
    trackScreen.mockClear();
    answers = [];
    // A modal closes once.
    const dismiss = async (answer: unknown) => answers.push(answer) === 1;
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular(),
        provideTranslateService(),
        { provide: IonModalToken, useValue: { dismiss } },
        { provide: TrackingService, useValue: { trackScreen } },
      ],
    });
  });

  afterEach(() => vi.useRealTimers());

  it('answers the day that was picked last, at noon, once it was seen', async () => {
    const { day } = open(null);
    expect([day('9 décembre').disabled, day('10 décembre').disabled]).toEqual([true, false]);
    day('24 décembre').click();
    await vi.advanceTimersByTimeAsync(100);
    day('31 décembre 2028').click();
    TestBed.tick();
    expect(day('31 décembre 2028').getAttribute('aria-pressed')).toBe('true');
    // The second click came 100 ms after the first and started the 200 ms afresh. At 199 ms
    // nothing is answered, though 299 ms have passed since the first click.
    await vi.advanceTimersByTimeAsync(199);
    expect(answers).toEqual([]);
    await vi.advanceTimersByTimeAsync(1);
    expect(answers).toEqual([new Date(2028, 11, 31, 12)]);
    expect(trackScreen).toHaveBeenCalledOnce();
  });

  it('offers no day that is over, also when it was last open yesterday', () => {
    open(null);
    vi.setSystemTime(new Date(2027, 11, 11, 8));
    // The second component gets its own `DatePickerService`, whose months start from the new date.
    const { day } = open(null);
    expect([day('10 décembre').disabled, day('11 décembre').disabled]).toEqual([true, false]);
  });

  it.each([
    ['the day before', new Date(2028, 0, 5, 12), new Date(2028, 0, 5, 12)],
    ['the present day', null, now],
  ])('answers %s when it is closed first', async (_, date, answer) => {
    const { day, close } = open(date);
    day('24 décembre').click();
    close();
    // The pick's timer still fires after the close, but its `dismiss` is the second and yields
    // false, so no screen is tracked.
    await vi.advanceTimersByTimeAsync(200);
    expect([answers[0], trackScreen.mock.calls]).toEqual([answer, []]);
  });
});
