/*
 * Offers a button that starts guidance along the given route, once the route has its line and both
 * ends of the travel have coordinates. The configuration decides between two ways:
 * `chooseNavigation` asks in a modal which app guides, while `navigate` waits for a position from
 * the location button. Until that configuration arrives neither case matches and nothing is shown.
 * Both ways end in `start`, which stores the guidance configuration before it opens the page that
 * reads it.
 */
import { Component, ElementRef, booleanAttribute, computed, effect, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';

import { ConfigService } from '@core/config/config.service';
import { IonIcon } from '@core/icons/ion-icon';
import { LoggerService } from '@core/logging/logger.service';
import { ModalService } from '@core/overlays/modal.service';
import { isInFront } from '@core/utils/is-in-front';
import { NavigationService } from '@domain/guidance/navigation.service';
import type { AlternateRoute, Travel } from '@domain/travel/travel';
import { TravelService } from '@domain/travel/travel.service';
import { CheckLocationBtnComponent } from '@map/user-position/check-location-button.component';
import type { Position } from '@plugins/geolocation/geolocation';

/** Starts guidance along a route of a travel. Without a line to drive along there is no button. */
@Component({
  selector: 'app-travel-start',
  imports: [CheckLocationBtnComponent, IonIcon, TranslatePipe],
  template: `
    @let label = 'components.navigate-start-btn.navigate-start-btn-label' | translate;
    @if (route()?.routing && hasEnds()) {
      @switch (asksFirst()) {
        @case (true) {
          <button
            type="button"
            [class.collapsed]="iconOnly() || collapsed()"
            [attr.aria-label]="label"
            (click)="chooseNavigation()"
          >
            <ion-icon src="assets/images/svg/gps-launch.svg" aria-hidden="true" />
            <span>{{ label }}</span>
          </button>
        }
        @case (false) {
          <app-check-location-btn
            [trackingScreenNameContext]="iconOnly() ? undefined : '/navigation'"
            trackingCtaPrefix="nav"
            [label]="label"
            [iconOnly]="iconOnly()"
            [enableSpinner]="iconOnly()"
            (location)="navigate($event)"
          />
        }
      }
    }
  `,
  styleUrl: './travel-start.component.scss',
  host: { '[class.icon-only]': 'iconOnly()' },
})
export class TravelStartComponent {
  /**
   * The host element, by which `navigate` finds out whether its page is the one in front.
   */
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly loggerService = inject(LoggerService);
  private readonly modalService = inject(ModalService);
  private readonly navController = inject(NavController);
  private readonly navigationService = inject(NavigationService);
  private readonly travelService = inject(TravelService);

  readonly travel = input<Travel | null>();
  readonly route = input<AlternateRoute | null>();
  /** The screen's name in the statistics, for the question which app guides. */
  readonly screenName = input('');
  /**
   * The transform lets a template write the bare attribute `iconOnly` for true.
   */
  readonly iconOnly = input(false, { transform: booleanAttribute });
  /** Whether the button shrinks to its icon, as it does while the page is read. */
  readonly collapsed = input(false);

  /** Whether the driver is asked which app guides, or located at once; unknown before the first configuration. */
  protected readonly asksFirst = toSignal(inject(ConfigService).getTravelNavigationConfirmModalEnabled());
  /**
   * A coordinate that is missing or 0 makes its end unknown. Lyon at 45.76 and 4.83 passes, but a
   * destination with latitude 0 hides the button.
   */
  protected readonly hasEnds = computed(() => {
    const travel = this.travel();
    const ends = [this.travelService.getTravelOrigin(travel), this.travelService.getTravelDestination(travel)];
    return ends.every((end) => end?.latitude && end.longitude);
  });

  constructor() {
    // Runs again when the travel changes. Without a travel it stays silent, because there are no
    // ends to miss yet.
    effect(() => {
      if (this.travel() && !this.hasEnds()) {
        this.loggerService.warn('Some properties of origin and destination objects are not defined', {
          method: 'setNavigationTravelConfig',
        });
      }
    });
  }

  /**
   * Travel and route are read before the modal opens, so guidance follows the ones the driver was
   * asked about even if the inputs change meanwhile. The assertions hold because the template
   * shows the button only with a route and both ends.
   */
  protected async chooseNavigation(): Promise<void> {
    const [travel, route] = [this.travel()!, this.route()!];
    // The modal's component is imported on demand, so its code is not loaded before a tap.
    const isWanted = await this.modalService.open(
      async () =>
        (await import('@domain/guidance/confirm-travel-navigation.component')).ConfirmTravelNavigationComponent,
      {
        origin: this.travelService.getTravelOrigin(travel)!,
        destination: this.travelService.getTravelDestination(travel)!,
        screenName: this.screenName(),
      },
      { cssClass: 'pop-in-modal' },
    );
    // A modal closed without a choice gives undefined, and the stored configuration stays as it
    // was.
    if (isWanted) {
      await this.start(travel, route);
    }
  }

  /**
   * The order of the checks matters: `presentLoading` covers the screen, so it comes last, after a
   * missing position or a page that is no longer in front has ended the attempt.
   */
  protected async navigate(position: Position | null): Promise<void> {
    const [travel, route] = [this.travel()!, this.route()!];
    // A second tap gets false from `presentLoading`, and starts nothing.
    if (position && isInFront(this.element) && (await this.navigationService.presentLoading())) {
      await this.start(travel, route);
    }
  }

  /**
   * Stores the configuration first, as that call also returns the page to open.
   */
  private async start({ id, travelPoints }: Travel, route: AlternateRoute): Promise<void> {
    // Renames the coordinates for the guidance: a point with `latitude` 45.76 and `longitude` 4.83
    // becomes `lat` 45.76 and `lng` 4.83, in the same order of points.
    const waypoints = travelPoints.map(({ name, latitude, longitude }) => ({ name, lat: latitude, lng: longitude }));
    const page = this.navigationService.setCurrentNavigationTravelConfigVm(
      { navigationConfig: { waypoints }, travelDistance: route.distance, userCreatedTravelId: id },
      route.routing,
      route.polylineVersion,
    );
    // False means that the guidance page did not open, for instance because another navigation
    // took over; the prepared start is then undone, or the loading cover would stay on the screen.
    if (!(await this.navController.navigateForward(page))) {
      await this.navigationService.giveUpStart();
    }
  }
}
