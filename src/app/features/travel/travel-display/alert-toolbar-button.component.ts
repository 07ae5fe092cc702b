/*
 * Shows a bell whose tap depends on the alert passed in: without one it opens the creation page,
 * with one it asks the service to switch it on or off. The alert is not changed here, so colour
 * and label follow once the parent passes a new one. The message comes through a separate input
 * and is cleared when its animation ends.
 */
import { Component, DestroyRef, computed, inject, input, linkedSignal, output } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';

import type { TrafficAlert } from '@domain/travel/traffic-alert';
import type { TrafficAlertPopupState } from '@domain/travel/traffic-alert-popup-state';
import { TrafficAlertService } from '@domain/travel/traffic-alert.service';

/** The bell of a travel's alert: a tap creates or switches the alert, and a short message tells what has changed. */
@Component({
  selector: 'app-alert-toolbar-button',
  imports: [TranslatePipe],
  template: `
    <span role="status">
      <!-- Each change gets a new element, whose animation shows the message for its whole time. -->
      @for (state of shownStates(); track state) {
        <span (animationend)="shownStates.set([])">
          {{ 'pages.travel-display.components.traffic-alert-toolbar-button.alert-' + state | translate }}
        </span>
      }
    </span>
    <button
      type="button"
      class="touch"
      [attr.aria-label]="'pages.travel-display.components.' + look().label | translate"
      (click)="onTap()"
    >
      <img width="24" height="24" alt="" [src]="'assets/images/travel/bell-' + look().colour + '.svg'" />
    </button>
  `,
  styleUrl: './alert-toolbar-button.component.scss',
})
export class AlertToolbarButtonComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly router = inject(Router);
  private readonly trafficAlertService = inject(TrafficAlertService);

  readonly travelId = input.required<number>();
  /** Null while the travel has none. */
  readonly alert = input.required<TrafficAlert | null>();
  readonly stateToDisplayInPop = input<TrafficAlertPopupState | null>(null);
  /** The alert could not be switched. */
  readonly failed = output();

  /**
   * Holds no entry or one. The input On gives [On], the end of the animation sets [], and a later
   * Off gives [Off]. An input that keeps its value does not bring a cleared message back.
   */
  protected readonly shownStates = linkedSignal(() => [this.stateToDisplayInPop()].filter((state) => state !== null));
  protected readonly look = computed(() => {
    const alert = this.alert();
    if (!alert) {
      return { colour: 'black', label: 'travel-alerts-btn.title-create' };
    }
    return alert.isEnabled
      ? { colour: 'orange', label: 'traffic-alert-toolbar-button.turn-off' }
      : { colour: 'off', label: 'traffic-alert-toolbar-button.turn-on' };
  });
  /**
   * Taps are ignored while a switch is under way, as they would still see the old alert and repeat
   * the same request.
   */
  private isSwitching = false;

  protected async onTap(): Promise<void> {
    const alert = this.alert();
    if (!alert) {
      await this.router.navigate(['travel', this.travelId(), 'alert-create']);
    } else if (!this.isSwitching) {
      this.isSwitching = true;
      // A failed request does not reject here, since switch catches it, so the flag is reset in
      // both cases.
      await this.switch(alert);
      this.isSwitching = false;
    }
  }

  private async switch({ alertId, isEnabled }: TrafficAlert): Promise<void> {
    const change = isEnabled
      ? this.trafficAlertService.disableAlert(alertId!, this.travelId())
      : this.trafficAlertService.enableAlert(alertId!, this.travelId());
    // Emitting from an output of a destroyed component throws in Angular, so a failure that
    // arrives after the page is gone is dropped.
    await firstValueFrom(change).catch(() => this.destroyRef.destroyed || this.failed.emit());
  }
}
