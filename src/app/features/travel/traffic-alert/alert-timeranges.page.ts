/*
 * Lets the user change the start and end time held by `AlertTimerangesService`. The page that
 * leads here must set `hours` in the service before it navigates, as they are read once, on
 * creation. The two fields write to `chosen`, and only the confirm button hands that to `save`, so
 * leaving in another way drops the changes. The keyboard's accessory bar is switched on just while
 * this page is in view.
 */
import { Component, inject, viewChild } from '@angular/core';
import type { ViewWillEnter, ViewWillLeave } from '@ionic/angular';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';

import { KeyboardService } from '@core/device/keyboard.service';
import { PageComponent } from '@kit/page/page.component';

import { AlertLabelComponent } from './alert-label.component';
import { type AlertHours, AlertTimerangesService } from './alert-timeranges.service';
import { TimeInputComponent } from './time-input.component';

/** The hours of each day at which an alert warns. */
@Component({
  selector: 'app-alert-timeranges',
  imports: [AlertLabelComponent, IonFooter, PageComponent, TimeInputComponent, TranslatePipe],
  template: `
    <app-page class="road-scene" [heading]="hours.headerTitle">
      <div class="blocks">
        <h2>{{ 'pages.alert-timeranges.subtitle' | translate }}</h2>
        <app-time-input
          [label]="'pages.alert-timeranges.start-time' | translate"
          [initialTime]="hours.startTime"
          (selectedTime)="chosen.startTime = $event"
        />
        <app-time-input
          [label]="'pages.alert-timeranges.end-time' | translate"
          [initialTime]="hours.endTime"
          (selectedTime)="chosen.endTime = $event"
        />
      </div>
    </app-page>
    <ion-footer>
      <app-alert-label />
      <button type="button" class="button" (click)="saveTimeRanges()">
        {{ 'pages.alert-timeranges.confirm-button' | translate }}
      </button>
    </ion-footer>
  `,
})
export default class AlertTimerangesPage implements ViewWillEnter, ViewWillLeave {
  private readonly keyboardService = inject(KeyboardService);

  protected readonly hours = inject(AlertTimerangesService).hours;
  /**
   * A separate object, so that typing does not alter the hours in the service. A field left alone
   * keeps its first value: with 10:30 to 11:00 and only the end set to 12:00, 10:30 to 12:00 is
   * saved.
   */
  protected readonly chosen: AlertHours = { startTime: this.hours.startTime, endTime: this.hours.endTime };
  private readonly page = viewChild.required(PageComponent);

  ionViewWillEnter(): void {
    void this.keyboardService.setAccessoryBarVisible(true);
  }

  ionViewWillLeave(): void {
    void this.keyboardService.setAccessoryBarVisible(false);
  }

  protected saveTimeRanges(): void {
    // Saved before going back, so that the page below already has the new hours when it shows.
    this.hours.save(this.chosen);
    this.page().goBack();
  }
}
