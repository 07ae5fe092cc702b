/*
 * Shows a prompt in up to two steps and passes the outcome on. On opening, the service decides
 * whether to ask, and the visit is stored afterwards. A yes requests a rating through the native
 * plugin, while a no leads to a second step that offers a mail or a later time. Final answers
 * store a date, which keeps the prompt away for a while, then hide the component and are tracked.
 */
import { Component, type OnInit, inject, input, signal } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ANDROID_STORE_ID } from '@core/environment/environment.tokens';
import { IonIcon } from '@core/icons/ion-icon';
import { LoggerService } from '@core/logging/logger.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { MailFeedbackService } from '@domain/customer/account/mail-feedback.service';
import { Rating } from '@plugins/rating/rating';

import type { RatingDestination } from './rating-config';
import { RatingService } from './rating.service';

/** Asks now and then whether the customer likes the app: yes leads to the store, no to a mail. */
@Component({
  selector: 'app-rating',
  imports: [IonIcon, TranslatePipe],
  templateUrl: './rating.component.html',
  styleUrl: './rating.component.scss',
})
export class RatingComponent implements OnInit {
  private readonly loggerService = inject(LoggerService);
  private readonly mailFeedbackService = inject(MailFeedbackService);
  private readonly ratingService = inject(RatingService);
  private readonly trackingService = inject(TrackingService);
  private readonly storeId = inject(ANDROID_STORE_ID);

  readonly destination = input.required<RatingDestination>();
  readonly screenName = input.required<string>();

  /**
   * Starts as false, so that nothing flashes up while the service is still deciding.
   */
  protected readonly showRatingComponent = signal(false);
  /**
   * True for the first question, false for the step after a no.
   */
  protected readonly showRatingPrompt = signal(true);

  /** This visit is stored last, so that it only counts at later ones. */
  async ngOnInit(): Promise<void> {
    this.showRatingComponent.set(await this.ratingService.isEnabled(this.destination()));
    await this.ratingService.setLastFeatureUseDate(this.destination(), new Date());
  }

  /**
   * Stores no date yet: a customer who leaves the page at this step has not answered and may be
   * asked again.
   */
  protected noClick(): void {
    this.showRatingPrompt.set(false);
    this.track('no');
  }

  /**
   * Without the plugin this ends early: no date is stored, nothing is tracked and the prompt
   * stays.
   */
  protected openNativeRating(): void {
    if (!Capacitor.isPluginAvailable('Rating')) {
      this.loggerService.warn('Rating plugin not found');
      return;
    }
    this.loggerService.info('Rating plugin found');
    // Not waited for, so the date is stored and the prompt hidden whatever comes of the request.
    void Rating.requestRate({ value: this.storeId });
    void this.ratingService.setLastRatingYesAnswerDate(this.destination(), new Date());
    this.finish('yes');
  }

  /**
   * The date of a no is stored here, not in noClick.
   */
  protected sendMailFeedback(): void {
    void this.mailFeedbackService.openAppMail('Avis sur l’application Pelm');
    void this.ratingService.setLastRatingNoAnswerDate(this.destination(), new Date());
    this.finish('feedback');
  }

  protected laterClick(): void {
    void this.ratingService.setLastRatingLaterAnswerDate(this.destination(), new Date());
    this.finish('later');
  }

  private finish(answer: string): void {
    this.showRatingComponent.set(false);
    this.track(answer);
  }

  private track(answer: string): void {
    // A yes on the rates page is sent as 'rating-yes-rates'.
    this.trackingService.sendCTAEvent(this.screenName(), `rating-${answer}-${this.destination().toLowerCase()}`);
  }
}
