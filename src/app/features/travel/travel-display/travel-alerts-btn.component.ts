/*
 * Opens the alert page of a travel that is eligible, and otherwise emits the translation key of a
 * reason, which the parent can show. The parent supplies all state through inputs.
 */
import { Component, inject, input, output } from '@angular/core';
import { Router } from '@angular/router';

import { EligibleToAlerting } from '@domain/travel/eligible-to-alerting';

import { TravelShortcutComponent } from './travel-shortcut.component';

/** The shortcut to the traffic alert of a travel. */
@Component({
  selector: 'app-travel-alerts-btn',
  imports: [TravelShortcutComponent],
  template: `
    <app-travel-shortcut icon="app-bell" name="travel-alerts-btn" [disabled]="disabled()" (click)="openAlertPage()" />
  `,
})
export class TravelAlertsBtnComponent {
  private readonly router = inject(Router);

  readonly travelId = input.required<number>();
  readonly alertId = input<number>();
  readonly eligibility = input<EligibleToAlerting | null>();
  readonly disabled = input(true);
  /** The translation key of the reason why there is nothing to open. */
  readonly btnClicked = output<string>();

  protected openAlertPage(): void {
    // An eligibility that has not arrived counts as unknown, so a tap still gets a reason.
    const eligibility = this.eligibility() ?? EligibleToAlerting.Unknown;
    if (eligibility === EligibleToAlerting.Yes) {
      // An alertId of 12 gives update=true, no alertId gives update=false.
      const queryParams = { update: this.alertId() !== undefined };
      void this.router.navigate(['travel', this.travelId(), 'alert-create'], { queryParams });
    } else {
      // Any other value than Yes or Unknown leads to the title ending in "no".
      const reason = eligibility === EligibleToAlerting.Unknown ? 'unknown' : 'no';
      this.btnClicked.emit(`pages.travel-display.components.travel-alerts-unavailable-btn.title-${reason}`);
    }
  }
}
