/*
 * Collects a start and an end day through two runs of the same date modal, then hands both to a
 * confirmation modal. The two dates live in signals: the end date depends on the start date and
 * falls away with it, and the pair derived from them enables the confirm button. Confirming first
 * checks that the start day still lies ahead, then waits for the modal's result, and goes back to
 * the address taken from the query parameters only if an order was made and the customer has not
 * moved on.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { TimeService } from '@core/language/time.service';
import { ModalService } from '@core/overlays/modal.service';
import { rememberPage } from '@core/routing/remember-page';
import { TrackingService } from '@core/tracking/tracking.service';
import { PageComponent } from '@kit/page/page.component';

import { OptionDovelConfirmComponent } from '../confirm/option-dovel-confirm.component';
import { purchaseOf } from '../purchase';
import { DateButtonComponent } from './date-button.component';
import { OptionDovelDateSelectionComponent } from './option-dovel-date-selection.component';

/** Asks for the first and the last day of the trip, and leads on to the order. */
@Component({
  selector: 'app-option-dovel-period-selection',
  imports: [DateButtonComponent, IonFooter, PageComponent, TranslatePipe],
  template: `
    <app-page class="road-scene" backUrl="/" [heading]="'features.option-dovel.period-selection.title' | translate">
      <div class="blocks">
        <h2>{{ 'features.option-dovel.period-selection.question' | translate }}</h2>
        <app-date-button
          [text]="format(startDate())"
          [placeholder]="'features.option-dovel.period-selection.start' | translate"
          (clicked)="selectStartDate()"
          (clear)="startDate.set(undefined)"
        />
        <app-date-button
          [text]="format(endDate())"
          [placeholder]="'features.option-dovel.period-selection.end' | translate"
          [disabled]="!startDate()"
          (clicked)="selectEndDate()"
          (clear)="endDate.set(undefined)"
        />
      </div>
    </app-page>
    <ion-footer class="foot">
      <button type="button" class="button" [disabled]="!days()" (click)="confirmDates()">
        {{ 'features.option-dovel.period-selection.confirm' | translate }}
      </button>
    </ion-footer>
  `,
  styles: `
    .blocks {
      gap: 12px;
    }
  `,
})
export default class OptionDovelPeriodSelectionPage {
  private readonly modalService = inject(ModalService);
  private readonly navController = inject(NavController);
  private readonly router = inject(Router);
  private readonly timeService = inject(TimeService);
  private readonly trackingService = inject(TrackingService);
  private readonly translateService = inject(TranslateService);
  /**
   * Read once, at creation, from the query parameters: travelId=12 gives the return address
   * /travel/12, and without a travelId it is /tabs/home.
   */
  private readonly purchase = purchaseOf(inject(ActivatedRoute));

  private readonly screenName = '/accueil/souscription-option-dovel/selection-dates';
  protected readonly startDate = signal<Date | undefined>(undefined);
  /** The last day of the trip, cleared when another first day is chosen. */
  protected readonly endDate = linkedSignal<Date | undefined, Date | undefined>({
    source: this.startDate,
    // Any new start value resets the end date, including undefined from the clear button. A new
    // Date object for the same day counts as a change too, because signals compare objects by
    // identity.
    computation: () => undefined,
  });
  /**
   * Stays undefined until both dates are set, which keeps the confirm button disabled.
   */
  protected readonly days = computed(() => {
    const [start, end] = [this.startDate(), this.endDate()];
    return start && end && { start, end };
  });

  constructor() {
    this.trackingService.trackScreen(this.screenName);
  }

  protected async selectStartDate(): Promise<void> {
    const date = await this.selectDate('choix-date-debut');
    // A modal closed without a choice leaves the earlier date, and with it the end date, as it
    // was.
    if (date) {
      this.startDate.set(date);
    }
  }

  protected async selectEndDate(): Promise<void> {
    // The end button is disabled without a start date, so the modal gets a defined first day here.
    const date = await this.selectDate('choix-date-fin', this.startDate());
    if (date) {
      this.endDate.set(date);
    }
  }

  protected format(date?: Date): string {
    if (!date) {
      return '';
    }
    // Tomorrow is also the earliest first day that confirmDates accepts.
    return this.timeService.isTomorrow(date)
      ? (this.translateService.instant('features.option-dovel.period-selection.tomorrow') as string)
      : this.timeService.format(date, 'PPP');
  }

  protected async confirmDates(): Promise<void> {
    // The assertion relies on the button being disabled while days is undefined; a call from
    // elsewhere would need its own check.
    const days = this.days()!;
    if (days.start < this.timeService.startOfTomorrow()) {
      // Chosen on the 9th, the 10th passes; after midnight the start of tomorrow is the 11th, so
      // the 10th is dropped. The end date resets with it and the button is disabled again.
      this.startDate.set(undefined); // the day was chosen before midnight and has begun since
      return;
    }
    // Must be taken before the modal opens, since it is the page of this moment that counts after
    // the wait.
    const isStillHere = rememberPage(this.router);
    this.trackingService.sendCTAEvent(this.screenName, 'Je-confirme-dates-option-dovel');
    const isOrdered = await this.modalService.open(
      OptionDovelConfirmComponent,
      { days, cta: this.purchase.cta },
      { isTracked: true },
    );
    // The customer may have left while the modal was open; navigating then would pull them away
    // from where they went.
    if (isOrdered && isStillHere()) {
      await this.navController.navigateBack(this.purchase.returnUrl);
    }
  }

  private selectDate(cta: string, startDate?: Date): Promise<Date | undefined> {
    this.trackingService.sendCTAEvent(this.screenName, cta);
    return this.modalService.open(OptionDovelDateSelectionComponent, { startDate }, { isTracked: true });
  }
}
