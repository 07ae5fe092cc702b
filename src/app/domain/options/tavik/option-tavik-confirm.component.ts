/*
 * Takes the customer from accepting the terms to a placed order and its message. subscribe() stops
 * while nothing is accepted; otherwise it has PaidOptionsService place the order, closes the
 * modal, and either reports the error or leads home and thanks the customer. The isExtension input
 * changes the tracking label and the message, but not what is passed to the order.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { TimeService } from '@core/language/time.service';
import { LoadingService } from '@core/overlays/loading.service';
import { injectModalRef } from '@core/overlays/modal-ref';
import { rememberPage } from '@core/routing/remember-page';
import { TrackingService } from '@core/tracking/tracking.service';
import { ToastMessageService } from '@core/utils/toast-message.service';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

import { OptionTavikService } from './option-tavik.service';
import { OptionType } from '../option-type';
import { OrderTermsComponent } from '../order-terms.component';
import { type SubscribedOption, PaidOptionsService } from '../paid-options.service';

const SCREEN_NAME = '/accueil/souscription-option-tavik/confirmation/';

/** Orders a year of the option, the first or a further one. */
@Component({
  selector: 'app-option-tavik-confirm',
  imports: [CloseButtonComponent, IonIcon, OrderTermsComponent, SecondaryButtonComponent, TranslatePipe],
  templateUrl: './option-tavik-confirm.component.html',
  styleUrls: ['../paid-option.scss', './option-tavik-confirm.component.scss'],
  host: { class: 'pop-in' },
})
export class OptionTavikConfirmComponent {
  private readonly loadingService = inject(LoadingService);
  private readonly navController = inject(NavController);
  protected readonly optionTavikService = inject(OptionTavikService);
  private readonly paidOptionsService = inject(PaidOptionsService);
  private readonly router = inject(Router);
  private readonly timeService = inject(TimeService);
  private readonly toastMessageService = inject(ToastMessageService);
  private readonly trackingService = inject(TrackingService);
  private readonly translateService = inject(TranslateService);

  readonly isExtension = input(false);
  readonly modalRef = injectModalRef();

  private readonly endDate = toSignal(this.optionTavikService.calculateEndDateAfterExtension());
  /** The last day of a further year, when the customer extends the option. */
  protected readonly newEndDate = computed(() => {
    // Undefined until the observable first emits; the text is empty then, and also for a first
    // order.
    const endDate = this.endDate();
    return this.isExtension() && endDate ? this.format(endDate) : '';
  });
  protected readonly isAccepted = signal(false);
  protected readonly isIncomplete = signal(false);

  constructor() {
    this.trackingService.trackScreen(SCREEN_NAME);
    void this.toastMessageService.dismissTopToast();
  }

  protected async subscribe(): Promise<void> {
    // Set anew on each call, so the mark left by an earlier attempt goes once the terms are
    // accepted.
    this.isIncomplete.set(!this.isAccepted());
    if (this.isIncomplete()) {
      return;
    }
    const action = this.isExtension() ? 'prolongement' : 'souscription';
    this.trackingService.sendCTAEvent(SCREEN_NAME, `je-confirme-${action}-option-tavik`);
    // Taken before the wait, because the check after it decides whether to navigate home.
    const isStillHere = rememberPage(this.router);
    let option: SubscribedOption | null;
    try {
      // No days are passed, so the order goes out with null as start and end date. A second call
      // while the order runs gets the pending promise from order(), not a second order.
      option = await this.loadingService.cover(() => this.paidOptionsService.order(OptionType.OptionTavik));
    } catch (error) {
      await this.modalRef.close();
      // Stays silent when the customer signed out meanwhile; other failures show a toast.
      return this.paidOptionsService.displaySubscriptionError(error);
    }
    await this.modalRef.close();
    // Where this is false the navigation is skipped, but the message below still appears.
    if (isStillHere()) {
      await this.navController.navigateBack('/tabs/home');
    }
    await this.thank(option);
  }

  /** While the plans do not show a further year yet, the message names the end date that was promised. */
  private thank(option: SubscribedOption | null): Promise<void> {
    // An extension names the end date from the answer, or newEndDate when the answer is null or
    // has no end date. A first order names tomorrow whatever the answer says: ordered on the 14th,
    // the message shows the 15th.
    const [text, date] = this.isExtension()
      ? ['extension', option?.endDate ? this.format(this.timeService.parseISO(option.endDate)) : this.newEndDate()]
      : ['server', this.format(this.timeService.startOfTomorrow())];
    const key = `features.option-tavik.confirm-modal.${text}-success-message`;
    // The texts end where the date follows, with or without a blank: the message shows one.
    return this.toastMessageService.success(`${this.translateService.instant(key)} ${date}`);
  }

  private format(date: Date): string {
    return this.timeService.format(date, 'dd/MM/yyyy');
  }
}
