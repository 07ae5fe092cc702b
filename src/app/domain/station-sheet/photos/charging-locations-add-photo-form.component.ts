/*
 * Collects photos and a comment, then sends them in one request and shows the outcome. The photos
 * live in a model that openCamera and removePhoto replace with new arrays, and sendPhotos reads it
 * together with the text and the location code. The status starts as in progress and changes after
 * an attempt to send, which also decides whether the host keeps its form class.
 */
import { Component, type OnInit, inject, input, model, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { NetworkService } from '@core/network/network.service';
import { LoadingService } from '@core/overlays/loading.service';
import { injectModalRef } from '@core/overlays/modal-ref';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { ToastMessageService } from '@core/utils/toast-message.service';
import { Utils } from '@core/utils/utils';
import { CoverComponent } from '@kit/cover/cover.component';
import { PopInComponent } from '@kit/pop-in/pop-in.component';
import { SecondaryButtonStyle } from '@kit/secondary-button/secondary-button-style';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';
import type { Photo } from '@plugins/camera/camera';

import { ChargingLocationPhotoAdvicesComponent } from './charging-location-photo-advices.component';
import { CommentComponent } from '../comment.component';
import { LocationPhotosService } from './location-photos.service';
import { SendingOutcomeComponent } from '../sending-outcome.component';
import { SendingStatus } from '../sending-status';

/** Takes photos of a charging location, with a comment, and sends them together. */
@Component({
  selector: 'app-charging-locations-add-photo-form',
  imports: [
    CommentComponent,
    CoverComponent,
    IonIcon,
    SecondaryButtonComponent,
    SendingOutcomeComponent,
    TranslatePipe,
  ],
  templateUrl: './charging-locations-add-photo-form.component.html',
  styleUrls: ['../sending-form.scss', './charging-locations-add-photo-form.component.scss'],
  host: { '[class.kept-form]': 'status() !== SendingStatus.SentSuccess' },
})
export class ChargingLocationsAddPhotoFormComponent implements OnInit {
  private readonly loadingService = inject(LoadingService);
  private readonly locationPhotosService = inject(LocationPhotosService);
  private readonly modalService = inject(ModalService);
  private readonly networkService = inject(NetworkService);
  private readonly toastMessageService = inject(ToastMessageService);
  private readonly trackingService = inject(TrackingService);
  private readonly translateService = inject(TranslateService);

  readonly modalRef = injectModalRef();
  readonly screenPath = input('');
  readonly locationCode = input('');
  /**
   * A model, so that the opener can hand in photos and be told of those added or removed here.
   */
  readonly photos = model<Photo[]>([]);

  /**
   * Templates and host bindings reach only members of the class, so the enums are repeated as
   * fields.
   */
  protected readonly SendingStatus = SendingStatus;
  protected readonly SecondaryButtonStyle = SecondaryButtonStyle;
  /**
   * The methods here do not count the photos, so the limit has to be checked before openCamera is
   * called.
   */
  protected readonly MOST_PHOTOS = 3;

  protected readonly status = signal(SendingStatus.InProgress);
  protected readonly text = signal('');

  ngOnInit(): void {
    // Inputs have no values yet in the constructor, so the screen is tracked from here.
    this.trackingService.trackScreen(`${Utils.endWithSlash(this.screenPath())}add_photo/`);
  }

  protected async openCamera(): Promise<void> {
    // The service turns a refusal or a cancelled picture into undefined, and the list then stays
    // as it is.
    const photo = await this.locationPhotosService.take();
    if (photo) {
      // A new array is needed: a signal compares by identity, and would not notice a push into the
      // old one.
      this.photos.update((photos) => [...photos, photo]);
    }
  }

  protected async removePhoto(photo: Photo): Promise<void> {
    // Completes the shared start of the keys: text('cancel-btn') reads the key ending in
    // delete-photo-cancel-btn.
    const text = (name: string): string =>
      this.translateService.instant(`pages.charging-location-confirm-delete-photo.delete-photo-${name}`) as string;
    // The title and the confirm label are handed over as keys. The message is translated first,
    // because it joins two texts with markup between them.
    const answer = await this.modalService.open(
      PopInComponent,
      {
        title: 'pages.charging-location-confirm-delete-photo.delete-photo-title',
        message: `${text('advice')}<b>${text('advice-blod')}</b>`,
        confirmButtonLabel: 'pages.charging-location-confirm-delete-photo.delete-photo-validate-btn',
        cancelButtonLabel: text('cancel-btn'),
        closeButton: true,
      },
      { cssClass: 'pop-in-modal' },
    );
    // Any other answer, such as cancelling or closing, leaves the photos alone.
    if (answer === 'confirm') {
      // Compares the objects themselves, so a second photo with the same content stays in the
      // list.
      this.photos.update((photos) => photos.filter((other) => other !== photo));
      await this.toastMessageService.success(
        this.translateService.instant('pages.charging-location-add-photo-form.add-photo-success') as string,
      );
    }
  }

  protected openPhotoAdvices(): void {
    // The pop-in has no answer to wait for.
    void this.modalService.open(ChargingLocationPhotoAdvicesComponent, {}, { cssClass: 'pop-in-modal' });
  }

  /** The screen stays covered until there is an answer: the photos are sent once. */
  protected async sendPhotos(): Promise<void> {
    await this.loadingService.cover(async () => {
      // Without a network nothing is sent and the status does not change, so the photos and the
      // comment are still there for another try.
      if (await this.networkService.checkNetworkStatus()) {
        // send answers false instead of rejecting, so a failed request also ends in a status. The
        // photos and the text are not cleared here in either case.
        const isSent = await this.locationPhotosService.send(this.locationCode(), this.photos(), this.text());
        this.status.set(isSent ? SendingStatus.SentSuccess : SendingStatus.SentFailure);
      }
    });
  }
}
