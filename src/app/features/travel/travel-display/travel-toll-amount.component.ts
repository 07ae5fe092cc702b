/*
 * Shows the toll of a route in one of several states, all derived from the summary and the
 * travel's points. A price above zero becomes a link to the details; otherwise the row is plain,
 * with a skeleton while the summary is undefined and a notice of unavailable service when it is
 * null. Messages from `tollMessages` stand below in either case.
 */
import { Component, computed, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { TrackingService } from '@core/tracking/tracking.service';
import { tollPriceOf } from '@domain/travel/toll-price';
import type { TollStationsSummary, TravelWayPointViewModel } from '@domain/travel/travel';
import { PriceComponent } from '@kit/price/price.component';
import { ServiceUnavailableComponent } from '@kit/service-unavailable/service-unavailable.component';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';

import { tollMessages } from './toll-messages';

/** What the toll of a route costs, or why there is no price. */
@Component({
  selector: 'app-travel-toll-amount',
  imports: [IonIcon, PriceComponent, RouterLink, ServiceUnavailableComponent, SkeletonBlockComponent, TranslatePipe],
  template: `
    @let price = tollPrice() ?? 0;
    @if (price > 0) {
      <a class="row" [routerLink]="['/travel', travelId(), 'toll-price']" (click)="trackTollPrice()">
        Estimation péage
        <app-price [price]="price" />
        <ion-icon name="app-chevron-forward" aria-hidden="true" />
      </a>
    } @else {
      <p class="row">
        Estimation péage
        @if (tollStationSummary() === undefined) {
          <app-skeleton-block [style]="{ width: '70px', height: '30px', margin: '0' }" />
        }
      </p>
    }
    @for (message of messages(); track message) {
      <p class="soft">{{ 'pages.travel-display.components.travel-toll-amount.' + message | translate }}</p>
    }
    @if (tollStationSummary() === null) {
      <app-service-unavailable />
    }
  `,
  styleUrl: './travel-toll-amount.component.scss',
  host: { class: 'card' },
})
export class TravelTollAmountComponent {
  private readonly trackingService = inject(TrackingService);

  readonly travelId = input.required<number>();
  readonly travelPoints = input<TravelWayPointViewModel[]>();
  /** Undefined while it loads, null when it is not known. */
  readonly tollStationSummary = input<TollStationsSummary | null>();

  /**
   * Stays empty until both the summary and the points are there, since `tollMessages` needs the
   * two together. The order of loading does not matter: the arrival of the second one computes it
   * again.
   */
  protected readonly messages = computed(() => {
    const [summary, travelPoints] = [this.tollStationSummary(), this.travelPoints()];
    return summary && travelPoints ? tollMessages(summary, travelPoints) : [];
  });
  /**
   * The template turns a missing price into 0, so no price and a price of 0 both give the row
   * without a link: 12.5 is shown as a link, 0 is not.
   */
  protected readonly tollPrice = computed(() => tollPriceOf(this.tollStationSummary()));

  /**
   * Runs on the same tap that makes the router link navigate, and so only when there is a price.
   */
  protected trackTollPrice(): void {
    this.trackingService.sendCTAEvent('/carnet-voyage/', 'détail-prix-péage');
  }
}
