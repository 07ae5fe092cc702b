/*
 * Stands between a banner's details button and the details themselves. Either button is tracked
 * and closes the modal with the answer. Only after that closing, and only for a passenger with a
 * known area, does the page ask the navigation service to change the marker.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { LoggerService } from '@core/logging/logger.service';
import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';
import { NavigationService } from '@domain/guidance/navigation.service';
import { DomNativeService } from '@map/navigation/dom-native.service';

const SCREEN = '/navigation/garde-fou';

/** Asks who wants to see the details of an area: only a passenger gets to them, not the driver. */
@Component({
  selector: 'app-driver-safety',
  imports: [TranslatePipe],
  template: `
    <img src="assets/images/notification.svg" alt="" />
    <h2>{{ 'pages.navigation.components.driver-safety.blocked' | translate }}</h2>
    <div class="buttons">
      <button type="button" class="button" (click)="passenger(true)">
        {{ 'pages.navigation.components.driver-safety.passenger' | translate }}
      </button>
      <button type="button" class="button outline" (click)="passenger(false)">
        {{ 'pages.navigation.components.driver-safety.driver' | translate }}
      </button>
    </div>
  `,
  host: { class: 'dialog-box' },
})
export class DriverSafetyPage {
  private readonly loggerService = inject(LoggerService);
  private readonly navigationService = inject(NavigationService);
  private readonly trackingService = inject(TrackingService);

  /** Of the area whose details were asked for. */
  readonly guid = input<string>();

  readonly modalRef = injectModalRef<{ isPassenger: boolean }>();

  constructor() {
    // Runs once for each opening, as the page is created anew for each modal.
    inject(DomNativeService).sendFullScreenRect();
    this.trackingService.trackScreen(SCREEN);
  }

  /**
   * The template does not wait for this promise, so failures are caught and logged here. Tracking
   * comes first and therefore counts the answer even if the closing fails.
   */
  protected async passenger(isPassenger: boolean): Promise<void> {
    this.trackingService.sendCTAEvent(SCREEN, `Garde-Fou-${isPassenger ? 'Passager' : 'Conducteur'}`);
    try {
      const guid = this.guid();
      // The order matters: the details may open only once the modal is gone. Without a guid, a
      // passenger's answer still closes the modal but leads nowhere.
      if ((await this.modalRef.close({ isPassenger })) && isPassenger && guid) {
        this.navigationService.fireMarkerChange(guid);
      }
    } catch (error) {
      this.loggerService.error(error, 'DriverSafetyPage - passenger');
    }
  }
}
