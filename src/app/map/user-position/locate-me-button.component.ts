/*
 * Emits a usable position at once and a better one when the phone delivers it. Initialisation
 * sends the default and then starts a silent attempt; a tap starts a forced one, with spinner,
 * tracking and an error modal. Both share one method that stores the first position found, after
 * which later requests are answered from that field without asking the phone.
 */
import { Component, DestroyRef, type OnInit, inject, input, output, signal } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';

import { DeviceService } from '@core/device/device.service';
import { GeolocationService } from '@core/geolocation/geolocation.service';
import { LocationNotFoundService } from '@core/geolocation/location-not-found.service';
import { IonIcon } from '@core/icons/first-ion-icon';
import { TrackingService } from '@core/tracking/tracking.service';
import type { LatLng } from '@core/utils/distance-calculator';

import { trackLocationPrompt } from './track-location-prompt';

/** The middle of France. */
const DEFAULT_POSITION: LatLng = { lat: 46.3415466, lng: 2.6019912 };

/**
 * Coordinates are present even when nothing was found, so check the flag before treating them as
 * the user's place.
 */
export interface PositionEvent {
  position: LatLng;
  /** True when the phone's own position is not known. */
  isDefaultPosition: boolean;
}

/** Finds the phone at the start without asking the user anything, and again with each tap, then asking if needed. */
@Component({
  selector: 'app-locate-me-button',
  imports: [IonIcon, IonSpinner, TranslatePipe],
  template: `
    <button
      type="button"
      class="round-button ion-activatable"
      [disabled]="locationInProgress()"
      [attr.aria-label]="'common.a11y.locateMe' | translate"
      (click)="locateMe(true)"
    >
      @if (locationInProgress()) {
        <ion-spinner aria-hidden="true" />
      } @else {
        <ion-icon name="app-position" aria-hidden="true" />
      }
    </button>
  `,
  styles: `
    ion-icon {
      font-size: 24px;
    }
  `,
})
export class LocateMeButtonComponent implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly deviceService = inject(DeviceService);
  private readonly geolocationService = inject(GeolocationService);
  private readonly locationNotFoundService = inject(LocationNotFoundService);
  private readonly trackingService = inject(TrackingService);

  readonly screenPath = input('');
  readonly screenName = input('');
  readonly positionEvent = output<PositionEvent>();

  protected readonly locationInProgress = signal(false);
  /** The first position that was found; it serves all later requests. */
  private position?: LatLng;

  ngOnInit(): void {
    // Comes before the search so that the parent has coordinates without waiting for the phone.
    this.tell();
    void this.locateMe();
  }

  /** With `force`, the user is asked to allow or switch on whatever the position needs. */
  async locateMe(force = false): Promise<void> {
    if (!force) {
      return this.locate(false);
    }
    // Disables the button until the answer is there, so taps cannot overlap.
    this.locationInProgress.set(true);
    this.trackingService.sendCTAEvent(this.screenPath(), 'autour-de-moi');
    // Listens only while this tap is answered, so prompts raised at other times are not reported
    // under this screen. The path is joined without a separator and must end in a slash:
    // '/en-route/carte-aires/' gives '/en-route/carte-aires/autorisation-geoloc'.
    const prompts = this.geolocationService.trackingEvent.subscribe((event) =>
      trackLocationPrompt(this.trackingService, event, this.screenPath(), this.screenName()),
    );
    // A failed check or position is caught inside, so the clean-up below runs then too.
    await this.locate(true);
    prompts.unsubscribe();
    this.locationInProgress.set(false);
  }

  private async locate(force: boolean): Promise<void> {
    try {
      if (!this.position) {
        const isPhone = this.deviceService.deviceInfo.platform !== 'web';
        // The web skips the diagnostic. On a phone a negative result stops only the silent
        // attempt; a forced one goes on, as the next call may ask the user.
        if (isPhone && !(await this.geolocationService.locationDiagnostic()).locationAvailable && !force) {
          // Leaves without an event, since the default was already sent at initialisation.
          return;
        }
        const { coords } = await this.geolocationService.getCurrentPosition(force);
        this.position = { lat: coords.latitude, lng: coords.longitude };
      }
    } catch (error) {
      // Only a tap deserves an error modal. It is not awaited, so the event below does not wait
      // for the user to close it.
      if (force) {
        void this.locationNotFoundService.openModal('', error as { code?: unknown });
      }
    }
    this.tell();
  }

  private tell(): void {
    // The search may outlast the component, and emitting from a destroyed output throws.
    if (!this.destroyRef.destroyed) {
      this.positionEvent.emit({ position: this.position ?? DEFAULT_POSITION, isDefaultPosition: !this.position });
    }
  }
}
