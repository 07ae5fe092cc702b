/*
 * Splits a route into what four shortcut buttons need and passes their reasons for not opening on
 * to the parent through `btnClicked`. The areas button is handled here, by `openAreasPage`; the
 * other three get their data as inputs and emit the reason themselves. Throughout, undefined means
 * still loading and is kept apart from null and from an empty list, because a tap during loading
 * may still open a page.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { Router } from '@angular/router';

import { TrackingService } from '@core/tracking/tracking.service';
import { EligibleToAlerting } from '@domain/travel/eligible-to-alerting';
import type { TrafficAlert } from '@domain/travel/traffic-alert';
import type { AlternateRoute } from '@domain/travel/travel';

import { TravelAlertsBtnComponent } from './travel-alerts-btn.component';
import { TravelAreasBtnComponent } from './travel-areas-btn.component';
import { TravelChargingPoolsBtnComponent } from './travel-charging-pools-btn.component';
import { TravelTweetsBtnComponent } from './travel-tweets-btn.component';

/** Shortcuts to what awaits on a route. A tap on one that has nothing to open tells why. */
@Component({
  selector: 'app-travel-shortcuts',
  imports: [
    TravelAlertsBtnComponent,
    TravelAreasBtnComponent,
    TravelChargingPoolsBtnComponent,
    TravelTweetsBtnComponent,
  ],
  template: `
    <app-travel-areas-btn [disabled]="!route()?.areas?.viewModel?.length" (click)="openAreasPage()" />
    <app-travel-charging-pools-btn
      [travelId]="travelId()"
      [travelChargingPools]="travelChargingPools()"
      [disabled]="!travelChargingPools()?.viewModel?.length"
      (btnClicked)="btnClicked.emit($event)"
    />
    <app-travel-alerts-btn
      [travelId]="travelId()"
      [alertId]="alert()?.alertId"
      [eligibility]="eligibility()"
      [disabled]="alert() === undefined || eligibility() !== EligibleToAlerting.Yes"
      (btnClicked)="btnClicked.emit($event)"
    />
    <app-travel-tweets-btn
      [travelId]="travelId()"
      [travelTweets]="travelTweets()"
      [disabled]="!travelTweets()?.length"
      (btnClicked)="btnClicked.emit($event)"
    />
  `,
  styleUrl: './travel-shortcuts.component.scss',
})
export class TravelShortcutsComponent {
  private readonly router = inject(Router);
  private readonly trackingService = inject(TrackingService);

  readonly travelId = input.required<number>();
  /** Undefined while it loads, null when no road leads there. */
  readonly route = input<AlternateRoute | null>();
  /**
   * Any value but `Yes`, undefined included, leaves the alert shortcut pale.
   */
  readonly eligibility = input<EligibleToAlerting>();
  /** Undefined until it is read, null while there is none. */
  readonly alert = input<TrafficAlert | null>();
  /** The translation key of the reason why a shortcut has nothing to open. */
  readonly btnClicked = output<string>();

  /**
   * A template sees only members of its class, so the enum has to be one.
   */
  protected readonly EligibleToAlerting = EligibleToAlerting;
  /**
   * Undefined while the route loads, an empty list when no road leads there, and null when a
   * loaded route has neither list, which the button reports as an unavailable service instead of a
   * lack of stations.
   */
  protected readonly travelChargingPools = computed(() => {
    const route = this.route();
    if (!route) {
      return route === null ? { viewModel: [] } : undefined;
    }
    // One list is enough, even an empty one. Two stations on the route and three nearby give five
    // entries, those on the route first; a station in both lists would appear twice.
    const known = [route.chargingLocations, route.nearbyChargingLocations].filter((pools) => !!pools);
    return known.length ? { viewModel: known.flatMap(({ viewModel }) => viewModel) } : null;
  });
  /**
   * Hands on the route's own undefined or null, so the button can tell loading from no road.
   */
  protected readonly travelTweets = computed(() => this.route() && this.route()!.tweets);

  protected openAreasPage(): void {
    // A route that is still loading opens the page although the button is pale. Null and an empty
    // list give the reason instead.
    if (this.route() === undefined || this.route()?.areas.viewModel.length) {
      this.trackingService.sendCTAEvent('carnet-voyage', 'carnet-voyage-aires');
      void this.router.navigate(['travel', this.travelId(), 'areas', 'map']);
    } else {
      this.btnClicked.emit('pages.travel-display.components.travel-areas-btn.no-area');
    }
  }
}
