/*
 * Shows a button while a charge is in progress, and opens the charge's state in a modal when it is
 * tapped. Two streams of the charge service, the charge and its timer, become signals; the
 * computed values decide from them whether the button exists and whether it holds skeletons or the
 * time. Nothing is rendered before the first charge arrives. While the time is awaited the button
 * is disabled, so a tap cannot reach goToCharging.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { TrackingService } from '@core/tracking/tracking.service';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';

import { ChargeState } from '@domain/charging/charge-state';
import { PelmElectricChargeService } from '@domain/charging/current-charge/pelm-electric-charge.service';

/** Tells of the charge in progress, and opens it. */
@Component({
  selector: 'app-pelm-electric-charge-banner',
  imports: [IonIcon, SkeletonBlockComponent, TranslatePipe],
  template: `
    @if (isInProgress()) {
      <button type="button" [disabled]="isWaiting()" (click)="goToCharging()">
        <img src="/assets/images/pelm-electric/pelm-electric-banner-loader.svg" width="40" height="40" alt="" />
        @if (isWaiting()) {
          <span>
            <app-skeleton-block [style]="{ width: '205px', 'max-width': '100%', height: '13px', margin: '0 0 8px' }" />
            <app-skeleton-block [style]="{ width: '82px', height: '17px', margin: '0' }" />
          </span>
          <app-skeleton-block [style]="{ width: '15px', height: '15px', margin: '0' }" />
        } @else {
          <span>
            {{ 'features.pelm-electric.charging-banner.charging-progress' | translate }}
            <b>{{ chargingTimer() }}</b>
          </span>
          <ion-icon name="app-chevron-forward" aria-hidden="true" />
        }
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    button {
      display: flex;
      align-items: center;
      gap: 12px;
      width: 100%;
      min-height: 60px;
      margin: 8px 0 12px;
      padding: 8px 12px;
      border-radius: var(--pelm-radius);
      background: rgba(var(--ion-color-dark-rgb), 0.95);
      color: #fff;
    }
    span {
      flex: 1;
      font-size: 0.8667rem;
      line-height: 1.385;
      font-weight: 600;
      text-wrap: balance;
    }
    b {
      display: block;
      font-size: 1.1333rem;
      line-height: 1.3;
      font-variant-numeric: tabular-nums;
    }
    ion-icon {
      font-size: 20px;
    }
  `,
})
export class PelmElectricChargeBannerComponent {
  private readonly chargeService = inject(PelmElectricChargeService);
  private readonly trackingService = inject(TrackingService);

  /** What analytics call the page; without a name, taps are not reported. */
  readonly screenName = input('');

  /**
   * Undefined until the service first emits, hence the optional chaining below. toSignal
   * subscribes at once and unsubscribes when the component is destroyed, for which it needs the
   * injection context of a field initializer.
   */
  private readonly charge = toSignal(this.chargeService.getChargeInfo());
  protected readonly chargingTimer = toSignal(this.chargeService.getTimerSubject());
  /**
   * No charge at all, like a charge in some other state, removes the whole button.
   */
  protected readonly isInProgress = computed(() => this.charge()?.chargeState === ChargeState.InProgress);
  /** The time is still to come, unless the charge has no begin. */
  protected readonly isWaiting = computed(() => !this.chargingTimer() && !!this.charge()?.chargeBeginDate);

  /**
   * The event is sent before the modal is asked for, so it counts the tap even if opening then
   * fails. The name is checked first because the event is filed under it.
   */
  protected async goToCharging(): Promise<void> {
    if (this.screenName()) {
      this.trackingService.sendCTAEvent(this.screenName(), 'Checked charge state');
    }
    await this.chargeService.openStateModal();
  }
}
