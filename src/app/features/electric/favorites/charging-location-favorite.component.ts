/*
 * Shows one favourite station as a card and reports what the customer wants to do with it. The
 * card carries nothing out itself: it emits outputs, and its parent removes the favourite or opens
 * the details, the prices or the route. Only a failed search for the position is handled here,
 * with a toast.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import type { LatLng } from '@core/utils/distance-calculator';
import { ToastMessageService } from '@core/utils/toast-message.service';
import { Utils } from '@core/utils/utils';
import type { Position } from '@plugins/geolocation/geolocation';

import type { ChargingLocation } from '@domain/charging/charging-location';
import { StationButtonsComponent } from '@domain/charging/station-buttons.component';
import { StationConnectorsComponent } from '@domain/charging/station-connectors.component';
import { StationSummaryComponent } from '@domain/charging/station-summary.component';

/** A favourite charging location, with what can be done there. */
@Component({
  selector: 'app-charging-location-favorite',
  imports: [IonIcon, StationButtonsComponent, StationConnectorsComponent, StationSummaryComponent, TranslatePipe],
  templateUrl: './charging-location-favorite.component.html',
  styleUrl: './charging-location-favorite.component.scss',
  host: { role: 'article', class: 'card' },
})
export class ChargingLocationFavoriteComponent {
  private readonly toastMessageService = inject(ToastMessageService);
  private readonly translateService = inject(TranslateService);

  readonly chargingLocation = input.required<ChargingLocation>();
  /** Whether the user is planning a travel. The card then has no buttons to the prices and to the location. */
  readonly fromTravel = input(false);
  readonly gpsPosition = input<LatLng>();

  /**
   * Three of the four outputs carry no value, since the parent already knows which location it
   * gave to the card. The route needs the position it starts from.
   */
  readonly deleteFavoriteEM = output();
  readonly openDetailTabEM = output();
  readonly openPricingTabEM = output();
  readonly openNavigationEM = output<Position>();

  /**
   * Undefined unless the user's position and both coordinates of the station are known. From
   * longitude 4.83 to 4.85 at latitude 45.76 it is about 1.6 km, which the card shows as 2 KM.
   */
  protected readonly distance = computed(() => {
    const { latitude: lat, longitude: lng } = this.chargingLocation();
    const position = this.gpsPosition();
    return position && lat && lng ? Utils.getDistanceBetweenPoints(position, { lat, lng }) : undefined;
  });

  /**
   * Null means that the position could not be found. The customer then gets an error message and
   * nothing is emitted, so the list stays open.
   */
  protected openNavigation(position: Position | null): void {
    if (position) {
      this.openNavigationEM.emit(position);
    } else {
      const message = this.translateService.instant('pages.charging-location-favorites.located-fail') as string;
      void this.toastMessageService.error(message, 6000);
    }
  }
}
