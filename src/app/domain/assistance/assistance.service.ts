import { Injectable, inject } from '@angular/core';
import { type Subscription, firstValueFrom } from 'rxjs';

import { GeolocationService, OPEN_SETTINGS } from '@core/geolocation/geolocation.service';
import { LoggerService } from '@core/logging/logger.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { AccountService } from '@domain/customer/account/account.service';
import { trackLocationPrompt } from '@map/user-position/track-location-prompt';
import type { Position } from '@plugins/geolocation/geolocation';
import { Network } from '@plugins/network/network';

import type { AssistancePhoneNumber, MotorwayNetwork } from './assistance';
import { AssistanceApiBffService } from './assistance-api-bff.service';

/** Why the app cannot tell where the driver is, or on whose motorway. */
export enum AssistanceError {
  ApiError = 'api-error',
  NoConnected = 'not-connected',
  GeolocError = 'geoloc-error',
  /** The driver was sent to the phone's settings. */
  OpenSettingsGeoloc = 'open-settings-geoloc',
}

export const EUROPEAN_EMERGENCY_NUMBER = '112';

/**
 * Finds out whom a driver calls in an emergency. Its promises reject with an `AssistanceError`. Answers serve again until
 * they are forgotten, which whoever opens the emergency sheet does.
 */
@Injectable({ providedIn: 'root' })
export class AssistanceService {
  private readonly accountService = inject(AccountService);
  private readonly assistanceApiBffService = inject(AssistanceApiBffService);
  private readonly geolocationService = inject(GeolocationService);
  private readonly loggerService = inject(LoggerService);
  private readonly trackingService = inject(TrackingService);

  private isOnMKNetworkResponse: MotorwayNetwork | null = null;
  private assistanceGetViewModel: AssistancePhoneNumber | null = null;

  /** Opens a page inside the app. */
  performAction(path: string, base = ''): Promise<void> {
    return this.accountService.performAction(path, base, 'AssistanceService');
  }

  async fetchIsOnMkNetwork(trackingBase: string): Promise<MotorwayNetwork> {
    if (this.isOnMKNetworkResponse) {
      return this.isOnMKNetworkResponse;
    }
    const { latitude, longitude } = await this.locate(trackingBase);
    try {
      return (this.isOnMKNetworkResponse = await firstValueFrom(
        this.assistanceApiBffService.getIsMKNetwork(latitude, longitude),
      ));
    } catch (error) {
      this.loggerService.error(error, 'AssistanceService - fetchIsOnMkNetwork');
      throw AssistanceError.ApiError;
    }
  }

  /**
   * The number of the security post that watches over the driver's position; 112 where the back end names none. Without
   * the caller's number, the last answer will do.
   */
  async fetchAssistanceCallRAU(callerNumber: string | null, trackingBase: string): Promise<AssistancePhoneNumber> {
    if (!callerNumber && this.assistanceGetViewModel) {
      return this.assistanceGetViewModel;
    }
    const { latitude, longitude } = await this.locate(trackingBase);
    try {
      const answer = await firstValueFrom(
        this.assistanceApiBffService.getAssistancePhoneNumber(latitude, longitude, callerNumber!),
      );
      if (answer.assistancePhoneNumber) {
        return (this.assistanceGetViewModel = answer);
      }
    } catch (error) {
      this.loggerService.error(error, 'AssistanceService - fetchAssistanceCallRAU');
    }
    return { assistancePhoneNumber: EUROPEAN_EMERGENCY_NUMBER };
  }

  /** Whether the driver is on the maker's motorways. */
  isOnMkNetwork(trackingBase: string): Promise<boolean> {
    return this.logged(this.fetchIsOnMkNetwork(trackingBase).then(({ isOnMKNetwork }) => isOnMKNetwork));
  }

  getCustomerServiceNumber(): Promise<string> {
    return this.accountService.getCustomerServiceNumber();
  }

  /** The last number that the back end gave. */
  getAssistancePhoneNumber(trackingBase: string): Promise<string> {
    return this.logged(
      this.fetchAssistanceCallRAU(null, trackingBase).then(
        () => this.assistanceGetViewModel?.assistancePhoneNumber ?? Promise.reject('Assistance View Model Is Null'),
      ),
    );
  }

  initIsOnMKNetworkResponse(): void {
    this.isOnMKNetworkResponse = null;
  }

  resetAssistanceGetViewModel(): void {
    this.assistanceGetViewModel = null;
  }

  /** Reports each prompt for the position until the subscription ends. */
  sendTrackingGeolocModal(trackingBase: string): Subscription {
    return this.geolocationService.trackingEvent.subscribe((event) =>
      trackLocationPrompt(this.trackingService, event, trackingBase, 'sos'),
    );
  }

  /** Logs a rejection and passes it on. */
  private logged<T>(answer: Promise<T>): Promise<T> {
    return answer.catch((error: unknown) => {
      this.loggerService.error(error, 'AssistanceService');
      throw error;
    });
  }

  private async locate(trackingBase: string): Promise<Position['coords']> {
    if (!(await Network.getStatus()).connected) {
      throw AssistanceError.NoConnected;
    }
    const prompts = this.sendTrackingGeolocModal(trackingBase);
    try {
      return (await this.geolocationService.getCurrentPosition()).coords;
    } catch (error) {
      throw error === OPEN_SETTINGS ? AssistanceError.OpenSettingsGeoloc : AssistanceError.GeolocError;
    } finally {
      prompts.unsubscribe();
    }
  }
}
