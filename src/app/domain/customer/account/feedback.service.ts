/*
 * Opens the feedback form, whose address comes from the environment, in the browser.
 */
import { Injectable, inject } from '@angular/core';

import { BrowserService } from '@core/device/browser.service';
import { FEEDBACK_FORM_URL } from '@core/environment/environment.tokens';
import { LoggerService } from '@core/logging/logger.service';

/** Asks in a form on the web what users think of the app. */
@Injectable({ providedIn: 'root' })
export class FeedbackService {
  private readonly browserService = inject(BrowserService);
  private readonly loggerService = inject(LoggerService);
  private readonly feedbackFormUrl = inject(FEEDBACK_FORM_URL);

  async openFeedBackForm(): Promise<void> {
    try {
      await this.browserService.open(this.feedbackFormUrl);
    } catch (error) {
      // The error stops here: the promise still resolves, so callers cannot tell a failed opening
      // from a successful one.
      this.loggerService.error(error, 'FeedbackService');
    }
  }
}
