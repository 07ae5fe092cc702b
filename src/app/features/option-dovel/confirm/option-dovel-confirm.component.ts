/*
 * Takes the customer through the last step of an order: terms accepted, order sent, modal closed,
 * thanks or error shown. The opener passes in the period and the name for the statistics, and gets
 * true back after a successful order, or no value after a failed one. Two signals carry the state
 * of the form, one for the acceptance and one for the reminder that it is lacking. Messages come
 * after the closing, so they don't depend on the opener.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { type DateInterval, TimeService } from '@core/language/time.service';
import { LoadingService } from '@core/overlays/loading.service';
import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';
import { ToastMessageService } from '@core/utils/toast-message.service';
import { OptionDovelService } from '@domain/options/dovel/option-dovel.service';
import { OrderTermsComponent } from '@domain/options/order-terms.component';
import { PaidOptionsService, type SubscribedOption } from '@domain/options/paid-options.service';
import { CoverComponent } from '@kit/cover/cover.component';
import { UnfoldDirective } from '@kit/fold/unfold.directive';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

import { OptionDovelContactsService } from '../option-dovel-contacts.service';

const SCREEN_NAME = '/accueil/souscription-option-dovel/confirmation/';

/** Tells what the order costs and what it means, places it and thanks for it. Answers whether it was placed. */
@Component({
  selector: 'app-option-dovel-confirm',
  imports: [CoverComponent, IonIcon, OrderTermsComponent, SecondaryButtonComponent, TranslatePipe, UnfoldDirective],
  templateUrl: './option-dovel-confirm.component.html',
  styleUrls: ['../../../domain/options/paid-option.scss', './option-dovel-confirm.component.scss'],
})
export class OptionDovelConfirmComponent {
  protected readonly contacts = inject(OptionDovelContactsService);
  private readonly loadingService = inject(LoadingService);
  private readonly optionDovelService = inject(OptionDovelService);
  private readonly paidOptionsService = inject(PaidOptionsService);
  private readonly timeService = inject(TimeService);
  private readonly toastMessageService = inject(ToastMessageService);
  private readonly trackingService = inject(TrackingService);
  private readonly translateService = inject(TranslateService);

  readonly days = input.required<DateInterval>();
  /** What the statistics call the order. */
  readonly cta = input.required<string>();
  readonly modalRef = injectModalRef<boolean>();

  /**
   * Recomputed when the period changes. The month is the one after the start: a period from 15
   * January 2027 gives February 2027, written in words.
   */
  protected readonly dates = computed(() => {
    const { start } = this.days();
    return {
      start: this.timeService.format(start, 'PPP'),
      month: this.timeService.format(this.timeService.addMonths(start, 1), 'LLLL yyyy'),
    };
  });
  protected readonly isAccepted = signal(false);
  /**
   * Set by an attempt to order without acceptance, and reset by the next attempt that has it.
   * Ticking the box does not by itself change it here.
   */
  protected readonly isIncomplete = signal(false);

  constructor() {
    this.trackingService.trackScreen(SCREEN_NAME);
  }

  protected async subscribe(): Promise<void> {
    // Judged anew on each attempt. Without acceptance the method ends here, before the statistics
    // or the order service hear of it.
    this.isIncomplete.set(!this.isAccepted());
    if (this.isIncomplete()) {
      return;
    }
    this.trackingService.sendCTAEvent(SCREEN_NAME, this.cta());
    let option: SubscribedOption | null;
    try {
      // The order is sent from inside the loading cover, and the result may be null even though
      // the order went through. An exception from here is taken as a failed order.
      option = await this.loadingService.cover(() => this.optionDovelService.subscribeToOptionDovel(this.days()));
    } catch (error) {
      // Closed without a value, so the opener does not take the order for placed, and closed
      // first, so the error is shown once the modal is gone.
      await this.modalRef.close();
      return this.paidOptionsService.displaySubscriptionError(error);
    }
    // This stands outside the try block: a problem while closing must not be reported as a failed
    // subscription, as the order has been placed by then.
    await this.modalRef.close(true);
    // The start date in the answer wins over the requested one, which steps in when the answer is
    // null or has no date. The input can still be read after the modal has closed.
    this.thank(option?.startDate ? this.timeService.parseISO(option.startDate) : this.days().start);
  }

  protected openConditions(): void {
    this.trackingService.trackScreen('/accueil/souscription-option-dovel/CP/');
    this.contacts.openConditionsUrl();
  }

  /** The page gets no answer when a link has closed this modal meanwhile. */
  private thank(startDate: Date): void {
    // Numeric format with the day first: 5 January 2027 becomes 05/01/2027.
    const date = this.timeService.format(startDate, 'dd/MM/yyyy');
    void this.toastMessageService.success(
      this.translateService.instant('features.option-dovel.confirm-modal.success', { date }) as string,
    );
  }
}
