/*
 * Gets the device's position on a tap and hands it to the parent, or explains why there is none.
 * `waiting` is a two-way model, so the parent can end the wait by setting it to false while the
 * position is still being sought. Every result is checked against it before it has any effect, and
 * late ones are dropped without a word.
 */
import { Component, DestroyRef, inject, input, model, output } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';

import { GeolocationService } from '@core/geolocation/geolocation.service';
import { LocationNotFoundService } from '@core/geolocation/location-not-found.service';
import { IonIcon } from '@core/icons/ion-icon';
import { LoggerService } from '@core/logging/logger.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { TravelPointType } from '@domain/travel/travel-point-type';
import type { Position } from '@plugins/geolocation/geolocation';

/** Takes the phone's position for a travel's point, unless the user has stopped waiting for it. */
@Component({
  selector: 'app-use-current-location',
  imports: [IonIcon, IonSpinner],
  template: `
    <button type="button" class="card" (click)="useCurrentLocation()">
      @if (waiting()) {
        <ion-spinner name="crescent" aria-hidden="true" />
        <span role="status">Recherche de position</span>
      } @else {
        <ion-icon name="app-position" aria-hidden="true" />
        <span>Utiliser ma position actuelle</span>
        <ion-icon name="app-chevron-forward" aria-hidden="true" />
      }
    </button>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      gap: 12px;
      width: 100%;
      min-height: var(--pelm-control);
      padding: 12px 16px;
      font-weight: 600;
    }
    span {
      flex: 1;
    }
    ion-icon,
    ion-spinner {
      width: 24px;
      height: 24px;
      color: var(--ion-color-primary);
      font-size: 24px;
    }
  `,
})
export class UseCurrentLocationComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly geolocationService = inject(GeolocationService);
  private readonly locationNotFoundService = inject(LocationNotFoundService);
  private readonly loggerService = inject(LoggerService);
  private readonly trackingService = inject(TrackingService);

  readonly travelPoint = input<TravelPointType>();
  /**
   * Stays true after a position was emitted, as the parent may still be looking for its address;
   * the parent then has to clear it. Only a failure clears it here.
   */
  readonly waiting = model(false);
  readonly useCurrentPosition = output<Position>();

  /**
   * Tracks the choice and emits only if the position is still wanted when it arrives.
   */
  protected async useCurrentLocation(): Promise<void> {
    this.waiting.set(true);
    try {
      const position = await this.geolocationService.getCurrentPosition();
      if (this.isAwaited()) {
        this.trackEvent();
        this.useCurrentPosition.emit(position);
      }
    } catch (error) {
      // An error after the user has given up, or after the component has gone, must not open a
      // modal over what he is doing now.
      if (this.isAwaited()) {
        this.waiting.set(false);
        this.explain(error);
      }
    }
  }

  /**
   * The check for destruction matters for the output too: Angular throws when a destroyed
   * component emits.
   */
  private isAwaited(): boolean {
    return this.waiting() && !this.destroyRef.destroyed;
  }

  /**
   * Logs the failure and opens the modal that explains it. The screen name tells only an origin
   * from the rest: a waypoint is reported under 'recherche-destination', like a destination.
   */
  private explain(error: unknown): void {
    const context = ['UseCurrentLocationComponent', 'useCurrentLocation()'];
    const search = this.travelPoint() === TravelPointType.Origin ? 'recherche-depart' : 'recherche-destination';
    this.loggerService.warn('Unable to get current position.', ...context);
    // A caught value has the type unknown; the cast lets the modal look for an optional `code` in
    // it.
    void this.locationNotFoundService.openModal(
      `/hp/creer-voyage/${search}/erreur-position-geoloc`,
      error as { code?: unknown },
    );
    this.loggerService.warn(error, ...context);
  }

  /**
   * Only origin and destination have an event. Any other point is logged as an error, and its
   * position is still emitted afterwards.
   */
  private trackEvent(): void {
    switch (this.travelPoint()) {
      case TravelPointType.Origin:
        this.trackingService.sendCTAEvent('/hp/creer-voyage/recherche-depart', 'départ-position-actuelle');
        break;
      case TravelPointType.Destination:
        this.trackingService.sendCTAEvent('/hp/creer-voyage/recherche-destination', 'destination-position-actuelle');
        break;
      default:
        this.loggerService.error(
          'The parameter of the call-to-action event is missing or invalid.',
          'UseCurrentLocationComponent - trackEvent',
        );
    }
  }
}
