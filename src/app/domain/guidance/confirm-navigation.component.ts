/*
 * Shows a destination and starts guidance to it, in another app or in this one. Guidance here goes
 * through isLocated, which covers the screen, lets prepareGuidance name the origin, fetch a route
 * and store it, then closes the modal and opens the guiding page. The order matters, because the
 * page change comes last and a failure before it must undo what was begun. Independently of this,
 * the address is looked up when no address lines are passed in.
 */
import { Component, type OnInit, computed, inject, input } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';

import { ConfigService } from '@core/config/config.service';
import { IonIcon } from '@core/icons/ion-icon';
import { LoggerService } from '@core/logging/logger.service';
import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';
import type { LatLng } from '@core/utils/distance-calculator';
import { ToastMessageService } from '@core/utils/toast-message.service';
import { PlacesAutocompleteService } from '@domain/places/places-autocomplete.service';
import type { RoutingSummary } from '@domain/travel/travel';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';
import { DangerousGarbageHtmlComponent } from '@kit/dangerous-garbage-html/dangerous-garbage-html.component';
import { FormatDistancePipe } from '@kit/pipes/format-distance.pipe';
import { FormatDurationPipe } from '@kit/pipes/format-duration.pipe';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';
import { CheckLocationBtnComponent } from '@map/user-position/check-location-button.component';
import type { Position } from '@plugins/geolocation/geolocation';

import { ExternalNavigationService } from './external-navigation.service';
import { type Destination, NavigationService, YOUR_POSITION } from './navigation.service';

/** How far a place is, and the ways to be guided there. */
@Component({
  selector: 'app-confirm-navigation',
  imports: [
    CheckLocationBtnComponent,
    CloseButtonComponent,
    DangerousGarbageHtmlComponent,
    FormatDistancePipe,
    FormatDurationPipe,
    IonIcon,
    SecondaryButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './confirm-navigation.component.html',
  styleUrl: './confirm-navigation.component.scss',
  host: { class: 'dialog-box' },
})
export class ConfirmNavigationComponent implements OnInit {
  private readonly configService = inject(ConfigService);
  private readonly externalNavigationService = inject(ExternalNavigationService);
  private readonly loggerService = inject(LoggerService);
  private readonly navController = inject(NavController);
  private readonly navigationService = inject(NavigationService);
  private readonly placesAutocompleteService = inject(PlacesAutocompleteService);
  private readonly toastMessageService = inject(ToastMessageService);
  private readonly trackingService = inject(TrackingService);
  private readonly translateService = inject(TranslateService);

  /** The points to drive to, the destination last. */
  readonly waypointsWhitoutOrigin = input.required<readonly Destination[]>();
  readonly routingInfo = input<RoutingSummary>();
  /** HTML; without any, the address of the place is looked up. */
  readonly addressLines = input<readonly string[]>([]);
  readonly iconSrc = input<string>();
  /** The kind of destination, as analytics call it. */
  readonly trackingDestType = input('');
  readonly screenName = input('');
  readonly pageCtaTrackingPrefix = input('');

  readonly modalRef = injectModalRef();
  /**
   * The list must hold at least one point: the assertion does not check it, and the methods below
   * read latLng and name from the result.
   */
  protected readonly destination = computed(() => this.waypointsWhitoutOrigin().at(-1)!);
  protected readonly travelNavigationConfirmModalEnabled = toSignal(
    this.configService.getTravelNavigationConfirmModalEnabled(),
  );
  protected readonly pelmNavigationChoiceEnabled = toSignal(this.configService.getPelmNavigationChoiceEnabled());
  /**
   * Params of undefined keep the resource idle, so given address lines cost no request. Otherwise
   * a change of destination starts a new lookup. The service takes longitude before latitude.
   */
  private readonly places = rxResource({
    params: () => (this.addressLines().length ? undefined : this.destination().latLng),
    stream: ({ params: { lat, lng } }) => this.placesAutocompleteService.getAddressFromPosition(lng, lat),
  });
  protected readonly address = computed(() => {
    // The check with hasValue comes first because reading the value of a failed resource throws.
    // While loading, after a failure or without a match, the address falls back to addressLines,
    // which is empty if a lookup ran at all.
    const place = this.places.hasValue() && this.places.value().features[0];
    if (!place) {
      return this.addressLines();
    }
    const { line1, line2 } = this.placesAutocompleteService.getPlaceInfo(place).placeSuggestion;
    return [line1, line2];
  });

  /**
   * Inputs are not yet set in the constructor, so the screen name is first readable here.
   */
  ngOnInit(): void {
    this.trackingService.trackScreen(this.screenName());
  }

  protected async launchExternalNavigation(): Promise<void> {
    const { latLng } = this.destination();
    const name = 'ConfirmNavigationComponent';
    // True means that the user picked an app from the sheet. On Android and after a cancel the
    // answer is false, and the modal stays open.
    if (await this.externalNavigationService.launchExternalNavigation(latLng, this.screenName(), name)) {
      await this.modalRef.close();
    }
  }

  protected async launchPelmNavigation(): Promise<void> {
    // From here each way out has to deal with the cover: isLocated does so once there is a
    // position, the else branch without one.
    await this.navigationService.presentLoading();
    const position = await this.navigationService.checkLocation();
    if (position) {
      await this.isLocated(position);
    } else {
      await this.navigationService.dismissLoading();
    }
  }

  /** Starts guidance from the user's position to the destination. */
  protected async isLocated(position: Position | null): Promise<void> {
    // Nothing has been covered yet for a caller that passes null, so there is nothing to dismiss.
    if (!position) {
      this.loggerService.warn('GPS navigation could not be started', {
        class: 'ConfirmNavigationComponent',
        method: 'isLocated',
        currentLocation: position,
        destinationLocation: this.destination().latLng,
      });
      return;
    }
    // A second call when launchPelmNavigation leads here, but the first for a caller that comes
    // straight with a position.
    await this.navigationService.presentLoading();
    let page: string;
    try {
      // A failed address lookup, failed directions and an empty list of routes all end in the
      // catch below, with the same message for the user.
      page = await this.prepareGuidance({ lat: position.coords.latitude, lng: position.coords.longitude });
    } catch (error) {
      this.loggerService.error(error, 'GPS navigation could not be started');
      await this.navigationService.dismissLoading();
      const message = this.translateService.instant('components.confirm-navigation.no-route') as string;
      await this.toastMessageService.error(message);
      return;
    }
    // The modal closes first, and if that answers false the page change is not even tried, so a
    // user who has moved on is not pulled away. By now prepareGuidance has stored the travel,
    // which is why both refusals go through giveUpStart and not just dismissLoading.
    if (!(await this.modalRef.close()) || !(await this.navController.navigateForward(page))) {
      await this.navigationService.giveUpStart();
      return;
    }
    // Reached only once the page has opened, so abandoned starts are not counted. With the type
    // 'parking' and the name 'Parc' the action is 'parking-Parc-lancer-navigation'.
    const action = `${this.trackingDestType()}-${this.destination().name}-lancer-navigation`;
    this.trackingService.sendCTAEvent(this.screenName(), action);
  }

  /** Answers the page that will guide. */
  private async prepareGuidance(origin: LatLng): Promise<string> {
    // Rejects also when the lookup completes without emitting, which isLocated treats like any
    // other failure.
    const { features } = await firstValueFrom(
      this.placesAutocompleteService.getAddressFromPosition(origin.lng, origin.lat),
    );
    // An origin without a known address still gets a name, so an empty result does not stop the
    // guidance.
    const originName = features.length ? this.placesAutocompleteService.getPlaceInfo(features[0]).name : YOUR_POSITION;
    const waypoints = [
      { name: originName, ...origin },
      ...this.waypointsWhitoutOrigin().map(({ name, latLng }) => ({ name, ...latLng })),
    ];
    // Directions take pairs with longitude first: an origin at latitude 45.7 and longitude 4.8 is
    // sent as [4.8, 45.7]. The first route is used, and an empty list leaves it undefined.
    const [route] = await this.navigationService.getDirections(waypoints.map(({ lng, lat }) => [lng, lat]));
    if (!route) {
      throw new Error('No route');
    }
    // The distance already given in routingInfo wins over that of the new route: 12,000 against 9
    // stores 12,000. A given 0 is kept too, since ?? skips just null and undefined.
    return this.navigationService.setCurrentNavigationTravelConfig(
      { navigationConfig: { waypoints }, travelDistance: this.routingInfo()?.distance ?? route.distance },
      route,
    );
  }
}
