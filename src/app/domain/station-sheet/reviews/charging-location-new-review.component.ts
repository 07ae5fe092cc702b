/*
 * Collects a rating, a vehicle and a text in signals, sends them as one review and shows how that
 * ended. The status signal drives the screen: send() moves it from InProgress to SentSuccess or
 * SentFailure, and tryAgain() moves it back without touching what was entered. The choice of
 * vehicles is loaded once, when the component is created, and stays empty if that fails. Each
 * attempt and each retry is tracked with the location and the screen it came from.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { catchError, of } from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';
import { NetworkService } from '@core/network/network.service';
import { LoadingService } from '@core/overlays/loading.service';
import { injectModalRef } from '@core/overlays/modal-ref';
import type { ChargingLocation, ReferenceVehicle } from '@domain/charging/charging-location';
import { ChargingLocationService } from '@domain/charging/charging-location.service';
import { CoverComponent } from '@kit/cover/cover.component';
import { ChargingLocationReviewRatingComponent } from '@kit/review-rating/charging-location-review-rating.component';
import type { SelectConfig } from '@kit/select/select-config';
import { SelectComponent } from '@kit/select/select.component';
import { BorneLocationType } from '@map/identifiers/borne-location-type';

import { CommentComponent } from '../comment.component';
import { LocationReviewsService } from './location-reviews.service';
import { SendingOutcomeComponent } from '../sending-outcome.component';
import { SendingStatus } from '../sending-status';
import { StationTrackingService } from '../station-tracking.service';

/** Takes a customer's review of a charging location, and closes with whether it was sent. */
@Component({
  selector: 'app-charging-location-new-review',
  imports: [
    ChargingLocationReviewRatingComponent,
    CommentComponent,
    CoverComponent,
    SelectComponent,
    SendingOutcomeComponent,
    TranslatePipe,
  ],
  templateUrl: './charging-location-new-review.component.html',
  styleUrls: ['../sending-form.scss', './charging-location-new-review.component.scss'],
  host: { '[class.kept-form]': 'status() !== SendingStatus.SentSuccess' },
})
export class ChargingLocationNewReviewComponent {
  /**
   * Has to stand above referenceVehicles, whose initializer calls it: class fields are set up in
   * the order in which they are written.
   */
  protected readonly chargingLocationService = inject(ChargingLocationService);
  private readonly loadingService = inject(LoadingService);
  private readonly locationReviewsService = inject(LocationReviewsService);
  private readonly loggerService = inject(LoggerService);
  private readonly networkService = inject(NetworkService);
  private readonly stationTrackingService = inject(StationTrackingService);
  private readonly translateService = inject(TranslateService);

  readonly modalRef = injectModalRef<boolean>();
  readonly chargingLocation = input.required<ChargingLocation>();
  readonly screenPath = input<string>();
  readonly borneLocationType = input(BorneLocationType.Normal);

  /**
   * Templates and host bindings see only members of the class, so the enum is repeated here for
   * them.
   */
  protected readonly SendingStatus = SendingStatus;

  protected readonly status = signal(SendingStatus.InProgress);
  protected readonly rating = signal(0);
  protected readonly vehicle = signal('');
  protected readonly review = signal('');

  /**
   * toSignal subscribes at once and unsubscribes when the component is destroyed. Until the answer
   * arrives the list is empty.
   */
  private readonly referenceVehicles = toSignal(
    this.chargingLocationService.getReferenceVehicles().pipe(
      catchError((error: unknown) => {
        this.loggerService.error('Failed to load the vehicles', error);
        // Without this fallback toSignal would throw the error again at each read of the signal,
        // and with it break the rendering of the whole form over an optional list.
        return of<ReferenceVehicle[]>([]);
      }),
    ),
    { initialValue: [] },
  );
  /**
   * Built anew when the vehicles arrive or another one is chosen, and the texts are looked up at
   * those moments. With "Renault Zoé" in the vehicle signal, just the option of that name is
   * marked as selected.
   */
  protected readonly vehicles = computed<SelectConfig>(() => ({
    label: this.translateService.instant('pages.charging-location-new-review.vehicle') as string,
    placeholder: '',
    search: this.translateService.instant('pages.charging-location-new-review.search') as string,
    greyUnselectedOption: false,
    visibleIconInOptions: false,
    visibleIconInSelect: false,
    selectOptions: this.referenceVehicles().map(({ vehicle }) => ({
      value: vehicle,
      title: vehicle,
      icon: '',
      selected: vehicle === this.vehicle(),
    })),
  }));

  /** The screen stays covered until there is an answer: a review is sent once. */
  protected async send(): Promise<void> {
    await this.loadingService.cover(async () => {
      // The second part runs only if the first is true: without a network neither the request nor
      // its tracking event is sent, and the attempt ends as a failure.
      const isSent = (await this.networkService.checkNetworkStatus()) && (await this.sendReview());
      if (isSent) {
        // Only a success settles the result. After a failure it stays open, so that a later
        // attempt can still settle it with true.
        this.modalRef.settle(true);
      }
      // The reviews service answers false where its request fails, so such a failure arrives here
      // as SentFailure and not as an exception.
      this.status.set(isSent ? SendingStatus.SentSuccess : SendingStatus.SentFailure);
    });
  }

  /** Shows the form again, filled in as before. */
  protected tryAgain(): void {
    // Marks the retry itself. A failed attempt that is repeated thus leaves three events:
    // "-ajout-avis", this one, and "-ajout-avis" again.
    this.track('-ajout-avis-nouvelle-tentative');
    this.status.set(SendingStatus.InProgress);
  }

  /**
   * Tracks before it sends, so the event counts attempts and not accepted reviews. The signals are
   * read at this moment, which is why a retry sends the form as it then stands.
   */
  private sendReview(): Promise<boolean> {
    this.track('-ajout-avis');
    return this.locationReviewsService.send({
      locationCode: this.chargingLocation().code ?? '',
      rating: this.rating(),
      review: this.review(),
      vehicle: this.vehicle(),
    });
  }

  /**
   * Reads the inputs at each call, and leaves it to the action to tell the events of this form
   * apart.
   */
  private track(action: string): void {
    this.stationTrackingService.sendCTAEvent(
      'charging-location-new-review',
      {
        chargingLocation: this.chargingLocation(),
        screenPath: this.screenPath(),
        borneLocationType: this.borneLocationType(),
      },
      action,
    );
  }
}
