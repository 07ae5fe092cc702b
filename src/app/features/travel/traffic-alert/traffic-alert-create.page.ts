/*
 * Edits one traffic alert, kept in the `alert` resource: a new one, or the travel's own when the
 * query asks for an update. Changes go through `edit`, also those that come back from the calendar
 * modal and from the page for the hours. Saving and deleting both end in `send`, which covers the
 * page during the request, then shows the banner on failure, or tracks the outcome and goes back.
 */
import { Component, inject, viewChild } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { type Observable, firstValueFrom, map, of, tap } from 'rxjs';

import { IonIcon } from '@core/icons/ion-icon';
import { TimeService } from '@core/language/time.service';
import { LoadingService } from '@core/overlays/loading.service';
import { ModalService } from '@core/overlays/modal.service';
import { rememberPage } from '@core/routing/remember-page';
import { TrackingService } from '@core/tracking/tracking.service';
import { type TrafficAlert, WEEKDAYS } from '@domain/travel/traffic-alert';
import { TrafficAlertService } from '@domain/travel/traffic-alert.service';
import { HeaderGenericErrorComponent } from '@kit/header-generic-error/header-generic-error.component';
import { LoadedDirective } from '@kit/loaded/loaded.directive';
import { PageComponent } from '@kit/page/page.component';
import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';
import { SecondaryButtonStyle } from '@kit/secondary-button/secondary-button-style';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';
import { SwitchComponent } from '@kit/switch/switch.component';

import { AlertDatePipe } from '../alert-date.pipe';
import { injectToday } from '../today';
import { AlertDatePickerComponent } from './alert-date-picker.component';
import { AlertLabelComponent } from './alert-label.component';
import { AlertTimerangesService } from './alert-timeranges.service';
import { newAlert } from './new-alert';

const SCREEN_CREATE = '/carnet-voyage/traffic-alerte-creation';
const SCREEN_UPDATE = '/carnet-voyage/traffic-alerte-modification';
const ERROR_DURATION_MS = 10_000;

/** Creates the traffic alert of a saved travel, or changes the one that it has. Nothing is sent before the end. */
@Component({
  selector: 'app-alert-create',
  imports: [
    AlertDatePipe,
    AlertLabelComponent,
    FormatDateTimePipe,
    HeaderGenericErrorComponent,
    IonFooter,
    IonIcon,
    LoadedDirective,
    PageComponent,
    SecondaryButtonComponent,
    SkeletonBlockComponent,
    SwitchComponent,
    TranslatePipe,
  ],
  templateUrl: './traffic-alert-create.page.html',
  styleUrl: './traffic-alert-create.page.scss',
})
export default class TrafficAlertCreatePage {
  private readonly alertTimerangesService = inject(AlertTimerangesService);
  private readonly loadingService = inject(LoadingService);
  private readonly modalService = inject(ModalService);
  private readonly router = inject(Router);
  private readonly timeService = inject(TimeService);
  private readonly trackingService = inject(TrackingService);
  private readonly trafficAlertService = inject(TrafficAlertService);
  private readonly translateService = inject(TranslateService);

  private readonly route = inject(ActivatedRoute).snapshot;
  private readonly travelId = Number.parseInt(this.route.paramMap.get('travelId')!, 10);
  /**
   * Upper or lower case does not matter, and a missing parameter means a new alert.
   */
  protected readonly isUpdate = this.route.queryParamMap.get('update')?.toLowerCase() === 'true';
  protected readonly texts = `pages.traffic-alert-${this.isUpdate ? 'update' : 'create'}`;
  protected readonly screenName = this.isUpdate ? SCREEN_UPDATE : SCREEN_CREATE;
  protected readonly secondaryButtonStyle = SecondaryButtonStyle.onGreyBackground;
  /**
   * Names and `WEEKDAYS` are joined by index, so both must list the days in the same order. `as
   * const` keeps the exact flag names for the type in `toggleDay`.
   */
  protected readonly weekdays = this.timeService.weekdayNames('EEEE').map((name, i) => ({
    name,
    letter: `components.alert.day-toggle.days-initial-letters.${WEEKDAYS[i]}`,
    flag: `${WEEKDAYS[i]}Enabled` as const,
  }));

  protected readonly alert = rxResource({
    stream: () => (this.isUpdate ? this.readAlert() : of(newAlert(this.travelId))),
  });
  private readonly today = injectToday();
  /**
   * The state in which an existing alert was read. `saveAlert` compares against it to tell whether
   * the alert was switched on or off.
   */
  private wasEnabled = true;
  /**
   * The day of an existing alert counts as chosen from the start, so `dayOf` keeps it even when it
   * is over.
   */
  private isDayChosen = this.isUpdate;
  private readonly banner = viewChild.required(HeaderGenericErrorComponent);
  private readonly page = viewChild.required(PageComponent);

  protected edit(changes: Partial<TrafficAlert>): void {
    // While there is no alert, it stays undefined and the changes are dropped.
    this.alert.update((alert) => alert?.with(changes));
  }

  protected toggleDay(flag: (typeof this.weekdays)[number]['flag']): void {
    this.edit({ [flag]: !this.alert.value()?.[flag] });
  }

  protected async openCalendarModal(alert: TrafficAlert): Promise<void> {
    this.trackingService.trackScreen(`${SCREEN_CREATE}/alerte-date`);
    const date = this.dayOf(alert);
    const pickerTitle = this.translate('datepicker-title');
    const picked = await this.modalService.open(AlertDatePickerComponent, { date, pickerTitle });
    // Compared by identity: a picker closed without a pick answers the very date it was given,
    // which must not count as a choice.
    if (picked && picked !== date) {
      this.chooseDay(picked);
    }
  }

  protected chooseDay(date: Date | null): void {
    // From now on `dayOf` returns this day as it is, even once it is over.
    this.isDayChosen = true;
    this.edit({ date });
  }

  /** The day of the alert. One that nobody chose is never over: the page may have been left open over midnight. */
  protected dayOf({ date }: TrafficAlert): Date | null {
    // Read only for the dependency. A template that calls this method is then drawn again when the
    // day changes; the minutes between give the same number and trigger nothing.
    this.today();
    // For an alert made at 23:50 on 5 March and looked at after midnight, the date lies before the
    // start of 6 March, so the present moment replaces it. A null date is never over and is
    // returned as null.
    const isOver = date && date < this.timeService.startOfToday();
    return isOver && !this.isDayChosen ? new Date() : date;
  }

  protected async openAlertTimeRanges({ startTime, endTime }: TrafficAlert): Promise<void> {
    // Must be set before the navigation, because the page for the hours reads them as it is
    // created. Its `save` then edits the alert of this instance.
    this.alertTimerangesService.hours = {
      headerTitle: this.translate('header.title'),
      startTime,
      endTime,
      save: (hours) => this.edit(hours),
    };
    await this.router.navigate(['travel', this.travelId, 'alert-timeranges']);
  }

  protected async saveAlert(alert: TrafficAlert): Promise<void> {
    // A recurring alert is sent without a day. For a single one the day is worked out again now,
    // as midnight may have passed since it was drawn. The result goes into `sent`, not into the
    // resource.
    const sent = alert.with({ date: alert.isRecurring ? null : this.dayOf(alert) });
    await (this.isUpdate
      ? this.send(this.trafficAlertService.updateAlert(sent, sent.isEnabled !== this.wasEnabled), sent, 'modifiee')
      : this.send(this.trafficAlertService.createAlert(sent), sent, 'creee'));
  }

  protected async deleteAlert(alert: TrafficAlert): Promise<void> {
    // Needs an alert that has its id, as one read for an update; `newAlert` sets none.
    await this.send(this.trafficAlertService.deleteAlert(alert.alertId!, this.travelId), alert, 'supprimee');
  }

  private async send(request: Observable<unknown>, { isRecurring }: TrafficAlert, outcome: string): Promise<void> {
    // Taken before the request starts, as the user may have left by the time it ends. Going back
    // then would leave some other page.
    const isStillHere = rememberPage(this.router);
    try {
      // `firstValueFrom` subscribes and so starts the request. It rejects on an error and also
      // when the request completes without a value; both lead to the banner.
      await this.loadingService.cover(() => firstValueFrom(request));
    } catch {
      this.banner().tempShow(ERROR_DURATION_MS);
      // The page stays open with the edits, so the user can try again, and no outcome is tracked.
      return;
    }
    // A new alert for a single day gives 'alerte-unique-creee'.
    this.trackingService.sendCTAEvent(this.screenName, `alerte-${isRecurring ? 'recurrente' : 'unique'}-${outcome}`);
    if (isStillHere()) {
      this.page().goBack();
    }
  }

  private readAlert(): Observable<TrafficAlert> {
    return this.trafficAlertService.getAlertByTravelId(this.travelId).pipe(
      map((alert) => {
        if (!alert) {
          // Thrown inside `map`, so that a missing alert takes the same way as a failed request:
          // through the `tap` below, which shows the banner, and into the error state of the
          // resource.
          throw new Error(`The travel ${this.travelId} has no alert.`);
        }
        this.wasEnabled = alert.isEnabled;
        return alert;
      }),
      tap({ error: () => this.banner().tempShow(ERROR_DURATION_MS) }),
    );
  }

  private translate(key: string): string {
    return this.translateService.instant(`${this.texts}.${key}`) as string;
  }
}
