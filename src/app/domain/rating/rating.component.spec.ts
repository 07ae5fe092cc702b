import { inputBinding } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { NewsMessageDestination } from '@core/config/news-message-destination';
import { LoggerService } from '@core/logging/logger.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { MailFeedbackService } from '@domain/customer/account/mail-feedback.service';
import { environment } from '@env/environment';
import { phone } from '@plugins/phone/phone';

import { RatingComponent } from './rating.component';
import { RatingService } from './rating.service';

describe('RatingComponent', () => {
  const sendCTAEvent = vi.fn();
  const openAppMail = vi.fn();
  const recorded: string[] = [];
  let isEnabled: boolean;
  let fixture: ComponentFixture<RatingComponent>;

  const words = () => (fixture.nativeElement as HTMLElement).textContent.trim();
  // Taps the buttons one after another and waits for the page after each tap, because the buttons
  // of the second step appear only once 'prompt.no' has been handled. A label without a button
  // makes the test fail at the click.
  async function tap(...labels: string[]): Promise<void> {
    for (const label of labels) {
      const buttons = [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')];
      buttons.find(({ textContent }) => textContent.includes(label))!.click();
      await fixture.whenStable();
    }
  }
  async function open(): Promise<void> {
    // Both inputs are required and are read from ngOnInit on, so they are bound at creation.
    fixture = TestBed.createComponent(RatingComponent, {
      bindings: [
        inputBinding('destination', () => NewsMessageDestination.Rates),
        inputBinding('screenName', () => '/screen'),
      ],
    });
    await fixture.whenStable();
  }

  beforeEach(() => {
    vi.clearAllMocks();
    recorded.length = 0;
    isEnabled = true;
    const record = (name: string) => async () => void recorded.push(name);
    TestBed.configureTestingModule({
      providers: [
        environment.providers,
        provideTranslateService(),
        { provide: LoggerService, useValue: { info: vi.fn(), warn: vi.fn() } },
        { provide: MailFeedbackService, useValue: { openAppMail } },
        { provide: TrackingService, useValue: { sendCTAEvent } },
        {
          provide: RatingService,
          useValue: {
            // Says yes only while nothing is recorded. If the component stored the visit before
            // asking, the prompt would not appear and the cases below would fail.
            isEnabled: async () => isEnabled && !recorded.length,
            setLastFeatureUseDate: record('use'),
            setLastRatingYesAnswerDate: record('yes'),
            setLastRatingNoAnswerDate: record('no'),
            setLastRatingLaterAnswerDate: record('later'),
          },
        },
      ],
    });
  });

  // The taps, then the dates stored, then the events tracked. A no is tracked at once but stores
  // nothing by itself: the date follows from the second tap, as 'no' after feedback or as 'later'.
  it.each([
    [['prompt.yes'], ['use', 'yes'], ['rating-yes-rates']],
    [
      ['prompt.no', 'feedback-button'],
      ['use', 'no'],
      ['rating-no-rates', 'rating-feedback-rates'],
    ],
    [
      ['prompt.no', 'later-button'],
      ['use', 'later'],
      ['rating-no-rates', 'rating-later-rates'],
    ],
  ])('is gone for good after %j', async (labels, dates, events) => {
    await open();
    expect(words()).not.toBe('');
    await tap(...labels);
    expect(words()).toBe('');
    expect(recorded).toEqual(dates);
    expect(sendCTAEvent.mock.calls).toEqual(events.map((event) => ['/screen', event]));
    expect(openAppMail).toHaveBeenCalledTimes(labels.includes('feedback-button') ? 1 : 0);
  });

  it('hands the app’s identifier to the store', async () => {
    await open();
    await tap('prompt.yes');
    // The component does not wait for the plugin, so the call is polled for. Other calls to the
    // phone may be in the list too.
    await vi.waitFor(() =>
      expect(phone.calls).toContainEqual({
        plugin: 'Rating',
        method: 'requestRate',
        options: { value: 'com.pelm.nav' },
      }),
    );
  });

  it('records the visit also where it does not ask', async () => {
    // Set before opening, because the component asks once, in ngOnInit.
    isEnabled = false;
    await open();
    expect([words(), recorded]).toEqual(['', ['use']]);
  });
});
