import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';
import { HttpRequestMethod } from '@core/network/http-request-method';
import { RequestsToInterceptService } from '@core/network/requests-to-intercept.service';
import { oneTap } from '@core/overlays/one-tap';
import { ChargingBffService } from '@domain/charging/charging-bff.service';
import { ProfileService } from '@domain/customer/profile.service';
import { Camera, type Photo } from '@plugins/camera/camera';

const LONGEST_SIDE = 2000;
/** Photos are large, and the network at a charging location may be poor. */
const TIMEOUT_MS = 120_000;

/** Takes photos of charging locations and sends them; they are shown once they have been moderated. */
@Injectable({ providedIn: 'root' })
export class LocationPhotosService {
  private readonly chargingBffService = inject(ChargingBffService);
  private readonly loggerService = inject(LoggerService);
  private readonly profileService = inject(ProfileService);
  private readonly requestsToInterceptService = inject(RequestsToInterceptService);
  private readonly translateService = inject(TranslateService);

  /** Undefined when the user takes no photo after all, or does not let the app use the camera. */
  async take(): Promise<Photo | undefined> {
    const label = (name: string): string =>
      this.translateService.instant(`pages.charging-location-add-photo-form.camera.label-${name}`) as string;
    try {
      return await oneTap(() =>
        Camera.getPhoto({
          resultType: 'dataUrl',
          quality: 90,
          allowEditing: false,
          width: LONGEST_SIDE,
          height: LONGEST_SIDE,
          promptLabelHeader: label('header'),
          promptLabelPicture: label('picture'),
          promptLabelPhoto: label('photo'),
          promptLabelCancel: label('cancel'),
        }),
      );
    } catch (error) {
      this.loggerService.info('No photo was taken', error);
      return undefined;
    }
  }

  /** Answers whether the back end has accepted the photos. The caller tells the user. */
  async send(locationCode: string, photos: readonly Photo[], comment: string): Promise<boolean> {
    try {
      const rdqId = (await this.profileService.getRdqId()) ?? '';
      const base64Photos = photos.map(({ dataUrl }) => dataUrl.slice(dataUrl.indexOf(',') + 1));
      this.requestsToInterceptService.addRequestToIntercept({
        url: '/charging/location/photos',
        httpRequestMethod: HttpRequestMethod.Post,
        timeout: TIMEOUT_MS,
        openModalTimeout: false,
      });
      await firstValueFrom(
        this.chargingBffService.createLocationPhotos({ base64Photos, comment, rdqId, locationCode }),
      );
      return true;
    } catch (error) {
      this.loggerService.error('Failed to send photos', error);
      return false;
    }
  }
}
