import { Injectable, inject } from '@angular/core';
import { type Observable, firstValueFrom } from 'rxjs';

import { GeolocationService } from '@core/geolocation/geolocation.service';
import { LoggerService } from '@core/logging/logger.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { trackLocationPrompt } from '@map/user-position/track-location-prompt';
import type { Position } from '@plugins/geolocation/geolocation';
import { Network } from '@plugins/network/network';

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

/** Finds out whom a driver calls in an emergency. Its promises reject with an `AssistanceError`. */
@Injectable({ providedIn: 'root' })
export class AssistanceService {
  private readonly assistanceApiBffService = inject(AssistanceApiBffService);
  private readonly geolocationService = inject(GeolocationService);
  private readonly loggerService = inject(LoggerService);
  private readonly trackingService = inject(TrackingService);

  /** Whether the driver is on the maker's motorways. */
  async isOnMkNetwork(trackingBase: string): Promise<boolean> {
    const { latitude, longitude } = await this.locate(trackingBase);
    const { isOnMKNetwork } = await this.ask(this.assistanceApiBffService.getIsMKNetwork(latitude, longitude));
    return isOnMKNetwork;
  }

  /** The security post that watches over the driver's position; 112 where the back end names none. */
  async getAssistancePhoneNumber(callerNumber: string, trackingBase: string): Promise<string> {
    const { latitude, longitude } = await this.locate(trackingBase);
    const answer = await this.ask(
      this.assistanceApiBffService.getAssistancePhoneNumber(latitude, longitude, callerNumber),
    ).catch(() => undefined);
    return answer?.assistancePhoneNumber || EUROPEAN_EMERGENCY_NUMBER;
  }

  private async ask<T>(request: Observable<T>): Promise<T> {
    try {
      return await firstValueFrom(request);
    } catch (error) {
      this.loggerService.error(error, 'AssistanceService - ask');
      throw AssistanceError.ApiError;
    }
  }

  private async locate(trackingBase: string): Promise<Position['coords']> {
    if (!(await Network.getStatus()).connected) {
      throw AssistanceError.NoConnected;
    }
    const prompts = this.geolocationService.trackingEvent.subscribe((event) =>
      trackLocationPrompt(this.trackingService, event, trackingBase, 'sos'),
    );
    try {
      return (await this.geolocationService.getCurrentPosition()).coords;
    } catch (error) {
      throw error === 'open settings' ? AssistanceError.OpenSettingsGeoloc : AssistanceError.GeolocError;
    } finally {
      prompts.unsubscribe();
    }
  }
}
