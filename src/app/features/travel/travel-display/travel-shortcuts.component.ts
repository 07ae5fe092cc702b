import { Component, computed, inject, input, output } from '@angular/core';
import { type Params, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { TrackingService } from '@core/tracking/tracking.service';
import { EligibleToAlerting } from '@domain/travel/eligible-to-alerting';
import type { TrafficAlert } from '@domain/travel/traffic-alert';
import type { AlternateRoute } from '@domain/travel/travel';

interface Shortcut {
  icon: string;
  name: string;
  isLoading: boolean;
  /** Why there is nothing to open. */
  reason?: string | false;
  path: string[];
  queryParams?: Params;
  cta?: [screen: string, name: string];
}

/** Shortcuts to what awaits on a route. A shortcut that has nothing to open is pale, and a tap tells why. */
@Component({
  selector: 'app-travel-shortcuts',
  imports: [IonIcon, TranslatePipe],
  template: `
    @for (shortcut of shortcuts(); track shortcut.name) {
      <button type="button" class="card" (click)="open(shortcut)">
        <ion-icon aria-hidden="true" [name]="shortcut.icon" [class.pale]="shortcut.isLoading || shortcut.reason" />
        {{ 'pages.travel-display.components.' + shortcut.name + '.title' | translate }}
      </button>
    }
  `,
  styleUrl: './travel-shortcuts.component.scss',
})
export class TravelShortcutsComponent {
  private readonly router = inject(Router);
  private readonly trackingService = inject(TrackingService);

  readonly travelId = input.required<number>();
  /** Undefined while it loads, null when no road leads there. */
  readonly route = input<AlternateRoute | null>();
  readonly eligibility = input<EligibleToAlerting>();
  /** Undefined until it is read, null while there is none. */
  readonly alert = input<TrafficAlert | null>();
  /** The translation key of the reason why a shortcut has nothing to open. */
  readonly btnClicked = output<string>();

  protected readonly shortcuts = computed<Shortcut[]>(() => {
    const route = this.route();
    const isLoading = route === undefined;
    return [
      {
        icon: 'app-area',
        name: 'travel-areas-btn',
        isLoading,
        reason: !isLoading && !route?.areas.viewModel.length && 'travel-areas-btn.no-area',
        path: ['areas', 'map'],
        cta: ['carnet-voyage', 'carnet-voyage-aires'],
      },
      {
        icon: 'app-charging',
        name: 'travel-charging-pools-btn',
        isLoading,
        reason: !isLoading && whyNoCharging(route),
        path: ['charging-stations', 'map'],
        cta: ['/carnet-voyage/', 'carnet-voyage-bornes'],
      },
      {
        icon: 'app-bell',
        name: 'travel-alerts-btn',
        isLoading: this.alert() === undefined,
        reason: whyNoAlert(this.eligibility()),
        path: ['alert-create'],
        queryParams: { update: !!this.alert() },
      },
      {
        icon: 'app-feed',
        name: 'travel-tweets-btn',
        isLoading,
        reason: !isLoading && !route?.tweets.length && 'travel-tweets-btn.no-tweet',
        path: ['twitter-feed'],
        cta: ['/carnet-voyage/', 'carnet-voyage-tweets'],
      },
    ];
  });

  protected open({ reason, path, queryParams, cta }: Shortcut): void {
    if (reason) {
      this.btnClicked.emit(`pages.travel-display.components.${reason}`);
      return;
    }
    if (cta) {
      this.trackingService.sendCTAEvent(...cta);
    }
    void this.router.navigate(['travel', this.travelId(), ...path], { queryParams });
  }
}

function whyNoCharging(route: AlternateRoute | null): string | false {
  const collections = [route?.chargingLocations, route?.nearbyChargingLocations];
  if (collections.some((collection) => collection?.viewModel.length)) {
    return false;
  }
  const isKnown = !route || collections.some((collection) => !!collection);
  return `travel-charging-pools-btn.${isKnown ? 'no-charging' : 'service-unavailable'}`;
}

function whyNoAlert(eligibility?: EligibleToAlerting): string | false {
  switch (eligibility) {
    case EligibleToAlerting.Yes:
      return false;
    case EligibleToAlerting.No:
    case EligibleToAlerting.Hidden:
      return 'travel-alerts-unavailable-btn.title-no';
    default:
      return 'travel-alerts-unavailable-btn.title-unknown';
  }
}
