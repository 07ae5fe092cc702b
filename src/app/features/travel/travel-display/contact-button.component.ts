/*
 * Draws a card whose tap is passed straight to the feedback service, and keeps no state of its
 * own. The label is bound as HTML, so its translation may carry markup, which Angular sanitises.
 */
import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { FeedbackService } from '@domain/customer/account/feedback.service';
import { ActiveHighlightDirective } from '@kit/directives/active-highlight.directive';

/** Asks what the driver thinks of the app. */
@Component({
  selector: 'app-contact-button',
  imports: [ActiveHighlightDirective, IonIcon, TranslatePipe],
  template: `
    <button type="button" class="card" appActiveHighlight (click)="openBrowser()">
      <ion-icon name="app-question" aria-hidden="true" />
      <span [innerHTML]="'components.contact-button.contact-button-label' | translate"></span>
    </button>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      gap: 16px;
      width: 100%;
      min-height: 80px;
      padding: 10px 16px;
      line-height: 1.4;
    }
    ion-icon {
      color: var(--ion-color-primary);
      font-size: 32px;
    }
  `,
})
export class ContactButtonComponent {
  private readonly feedbackService = inject(FeedbackService);

  /**
   * Hands back the promise of the service, so whoever calls this method can wait for the form or
   * handle its failure.
   */
  protected openBrowser(): Promise<void> {
    return this.feedbackService.openFeedBackForm();
  }
}
