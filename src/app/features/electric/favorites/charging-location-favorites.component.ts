/*
 * Lists the favourite charging stations in a modal and closes with the one the customer picked.
 * The loaded list passes through kept, which leaves out removed stations, and then through
 * sections, which splits it for a travel. Removing a favourite only changes the removed signal, so
 * the list is not loaded again. The caller gets the choice through modalRef and acts on it.
 */
import { Component, type OnInit, computed, inject, input, resource, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { LoggerService } from '@core/logging/logger.service';
import { injectModalRef } from '@core/overlays/modal-ref';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import type { LatLng } from '@core/utils/distance-calculator';
import { escapeHtml } from '@core/utils/escape-html';
import { ToastMessageService } from '@core/utils/toast-message.service';
import { CoverComponent } from '@kit/cover/cover.component';
import { LoadingErrorComponent } from '@kit/loading-error/loading-error.component';
import { PopInComponent } from '@kit/pop-in/pop-in.component';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';
import type { Position } from '@plugins/geolocation/geolocation';

import { ChargingFavoritesService } from '@domain/charging/charging-favorites.service';
import type { ChargingLocation } from '@domain/charging/charging-location';
import { ChargingLocationFavoriteComponent } from './charging-location-favorite.component';

/** What the customer wants to see: a location's details, its prices, or the way to it from `position`. */
export interface ChargingLocationFavoritesResult {
  chargingLocation: ChargingLocation;
  /**
   * The map page looks at this flag before the position. With neither of the two, it just opens
   * the station.
   */
  isOpenPricingTab?: boolean;
  position?: Position;
}

/** The customer's favourite charging locations. */
@Component({
  selector: 'app-charging-location-favorites',
  imports: [
    ChargingLocationFavoriteComponent,
    CoverComponent,
    LoadingErrorComponent,
    SkeletonBlockComponent,
    TranslatePipe,
  ],
  templateUrl: './charging-location-favorites.component.html',
  styleUrl: './charging-location-favorites.component.scss',
})
export class ChargingLocationFavoritesComponent implements OnInit {
  private readonly chargingFavoritesService = inject(ChargingFavoritesService);
  private readonly loggerService = inject(LoggerService);
  private readonly modalService = inject(ModalService);
  private readonly toastMessageService = inject(ToastMessageService);
  private readonly trackingService = inject(TrackingService);
  private readonly translateService = inject(TranslateService);

  readonly parentScreenName = input('');
  /** Whether the favourites along the road of a travel come first. */
  readonly inTravelRoad = input(false);
  /**
   * Numbers, whereas the codes of the locations are strings that may start with zeros. Hence the
   * parsing in sections.
   */
  readonly travelRoadChargingLocationCode = input<readonly number[]>([]);
  readonly gpsPosition = input<LatLng>();
  readonly modalRef = injectModalRef<ChargingLocationFavoritesResult>();

  /**
   * The default keeps the value an empty list during the first load, so the computed signals below
   * need no check for undefined.
   */
  protected readonly favorites = resource({
    defaultValue: [],
    loader: () =>
      this.chargingFavoritesService.getChargingLocationFavoritesViewModel().catch((error: unknown) => {
        this.loggerService.error('ChargingLocationFavoritesComponent - the favourites did not answer', error);
        // Thrown again so that the resource ends in its error state. If the error were swallowed
        // here, a failed load would look like a customer without favourites.
        throw error;
      }),
  });
  /** Removed locations disappear at once, and come back if the back end refuses. */
  private readonly removed = signal<readonly ChargingLocation[]>([]);
  /**
   * Compares by identity, so removed has to hold the very objects of the loaded list and not
   * copies.
   */
  protected readonly kept = computed(() => {
    const removed = this.removed();
    return this.favorites.value().filter((location) => !removed.includes(location));
  });
  /**
   * Two sections during a travel, otherwise a single one without a title. A section is present
   * even if it has no locations.
   */
  protected readonly sections = computed(() => {
    const codes = this.travelRoadChargingLocationCode();
    // The code '0034' is parsed to 34 and so matches the number 34. A missing code becomes NaN and
    // counts as off the road.
    const isOnRoad = ({ code = '' }: ChargingLocation): boolean => codes.includes(parseInt(code, 10));
    // Filters twice, for true and for false, so each location lands in exactly one of the two
    // lists and keeps its order.
    const [onRoad, others] = [true, false].map((is) => this.kept().filter((location) => isOnRoad(location) === is));
    return this.inTravelRoad()
      ? [
          { title: '', locations: onRoad },
          { title: 'pages.charging-location-favorites.title-outside-travel', locations: others },
        ]
      : [{ title: '', locations: this.kept() }];
  });

  ngOnInit(): void {
    // The parent's name is put directly in front, so it has to end with a slash: '/electric/'
    // gives '/electric/favorites/'.
    this.trackingService.trackScreen(`${this.parentScreenName()}favorites/`);
  }

  protected async remove(location: ChargingLocation): Promise<void> {
    const text = (name: string): string =>
      this.translateService.instant(`pages.charging-location-favorites.${name}`) as string;
    // The message contains markup and line breaks, so the label is escaped first. Otherwise angle
    // brackets in a station's name would be read as a tag.
    const answer = await this.modalService.open(
      PopInComponent,
      {
        title: 'pages.charging-location-favorites.delete-title',
        message: [
          text('delete-message-first'),
          `<b>${escapeHtml(location.displayableLabel ?? '')}</b>`,
          text('delete-message-second'),
        ].join('<br>'),
        confirmButtonLabel: 'pages.charging-location-favorites.delete-cta',
        cancelButtonLabel: text('cancel-cta'),
        closeButton: true,
      },
      { cssClass: 'pop-in-modal' },
    );
    // Cancelling, or closing the question in another way, changes nothing.
    if (answer !== 'confirm') {
      return;
    }
    // Hidden before the request is sent, so the card vanishes without waiting for the answer.
    this.removed.update((others) => [...others, location]);
    if (await this.chargingFavoritesService.deleteChargingLocationFavorite(location)) {
      await this.toastMessageService.success(text('delete-success'), 6000);
    } else {
      // Taking the location out of removed is enough. It reappears at its old place because the
      // loaded list was never changed.
      this.removed.update((others) => others.filter((other) => other !== location));
      await this.toastMessageService.error(text('delete-fail'), 6000);
    }
  }
}
