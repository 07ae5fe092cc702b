/*
 * Opens the modals for looking at photos, adding one and writing a review, and tracks the taps on
 * the latter two. The components in those modals are imported when they are needed, not together
 * with this one. isReviewPending decides whether a review may be started, and a sent review sets
 * it. scene gathers what the tracking calls need and also serves as the input of the review form.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { ModalService } from '@core/overlays/modal.service';
import { ToastMessageService } from '@core/utils/toast-message.service';
import type { ChargingLocation } from '@domain/charging/charging-location';
import { ButtonComponent } from '@kit/button/button.component';
import { BorneLocationType } from '@map/identifiers/borne-location-type';

import { ChargingLocationReviewComponent } from './reviews/charging-location-review.component';
import { hasPendingReview } from './reviews/has-pending-review';
import { LocationPhotosService } from './photos/location-photos.service';
import { StationTrackingService } from './station-tracking.service';

/** What drivers show and say of a charging location, and the ways to add to it. */
@Component({
  selector: 'app-photos-and-reviews',
  imports: [ButtonComponent, ChargingLocationReviewComponent, IonIcon, NgTemplateOutlet, TranslatePipe],
  templateUrl: './photos-and-reviews.component.html',
  styleUrl: './photos-and-reviews.component.scss',
})
export class PhotosAndReviewsComponent {
  private readonly locationPhotosService = inject(LocationPhotosService);
  private readonly modalService = inject(ModalService);
  private readonly stationTrackingService = inject(StationTrackingService);
  private readonly toastMessageService = inject(ToastMessageService);
  private readonly translateService = inject(TranslateService);

  readonly chargingLocation = input.required<ChargingLocation>();
  readonly screenPath = input('');
  readonly borneLocationType = input(BorneLocationType.Normal);
  readonly isUserConnected = input(false);
  readonly userCustomerNumber = input('');

  protected readonly MOST_TILES = 3;

  /**
   * Derived from the record and the customer number, yet writable, so that a review just sent
   * counts before a record tells of it. When either input changes, the value is worked out afresh
   * and the one set by hand is lost.
   */
  protected readonly isReviewPending = linkedSignal(() =>
    hasPendingReview(this.chargingLocation(), this.userCustomerNumber()),
  );

  private readonly scene = computed(() => ({
    chargingLocation: this.chargingLocation(),
    screenPath: this.screenPath(),
    borneLocationType: this.borneLocationType(),
  }));

  protected openLocationPhotos(locationPhotoIndex: number): void {
    // The modal gets the whole list along with the index. Nothing here depends on how it closes,
    // so it is not awaited.
    const { locationPhotos } = this.chargingLocation();
    void this.modalService.open(
      async () => (await import('./photos/charging-location-photos.component')).ChargingLocationPhotosComponent,
      { locationPhotos, locationPhotoIndex },
      { cssClass: 'pop-in-modal' },
    );
  }

  protected async openAddPhotoPage(): Promise<void> {
    this.stationTrackingService.sendCTAEvent('pool-details', this.scene(), '-photos');
    // Read before the photo is taken: if another location comes in the meantime, the photo still
    // goes with the code of the one where the button was tapped.
    const { code: locationCode } = this.chargingLocation();
    const photo = await this.locationPhotosService.take();
    // Without a photo the form does not open, though the tap has been tracked by then.
    if (photo) {
      await this.modalService.open(
        async () =>
          (await import('./photos/charging-locations-add-photo-form.component')).ChargingLocationsAddPhotoFormComponent,
        { locationCode, screenPath: this.screenPath(), photos: [photo] },
      );
    }
  }

  /**
   * The tap is tracked first, whichever way it ends. A pending review is tested before the
   * connection, so it leads to the refusal even for a user who is not connected; otherwise the
   * connected get the form and the others a modal of their own.
   */
  protected async onButtonReviewClick(): Promise<void> {
    this.stationTrackingService.sendCTAEvent('pool-details', this.scene(), '-avis');
    if (this.isReviewPending()) {
      await this.toastMessageService.error(
        this.translateService.instant('pages.charging-location.review-on-pending') as string,
      );
    } else if (this.isUserConnected()) {
      const isSent = await this.modalService.open(
        async () =>
          (await import('./reviews/charging-location-new-review.component')).ChargingLocationNewReviewComponent,
        this.scene(),
        { isTracked: true },
      );
      // Closing the form without a truthy result leaves the state alone, and the user can try
      // again. After a sent review the next tap is refused, until the record or the customer
      // number changes.
      if (isSent) {
        this.isReviewPending.set(true);
      }
    } else {
      await this.modalService.open(
        async () =>
          (await import('./reviews/charging-location-review-no-connected.component'))
            .ChargingLocationReviewNoConnectedComponent,
        {},
        { cssClass: 'pop-in-modal' },
      );
    }
  }
}
