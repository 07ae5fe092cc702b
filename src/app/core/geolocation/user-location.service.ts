/*
 * Turns a request for the user's position into a position or null. The network is checked first,
 * then permissions and settings, and only after both is a position asked for. A failure on that
 * path is logged and becomes null, so callers need to handle just the two results.
 */
import { Injectable, inject } from '@angular/core';

import { LoggerService } from '@core/logging/logger.service';
import { NetworkService } from '@core/network/network.service';
import type { Position } from '@plugins/geolocation/geolocation';
import { Network } from '@plugins/network/network';

import { GeolocationService } from './geolocation.service';
import { LocationNotFoundService } from './location-not-found.service';

const NO_POSITION_SCREEN = '/carnet-voyage/erreur-position-geoloc';

/** Finds the position of a user who wants to go somewhere. */
@Injectable({ providedIn: 'root' })
export class UserLocationService {
  private readonly geolocationService = inject(GeolocationService);
  private readonly locationNotFoundService = inject(LocationNotFoundService);
  private readonly loggerService = inject(LoggerService);
  private readonly networkService = inject(NetworkService);

  /** Asks the user for missing permissions and settings. Resolves with null when there is still no position. */
  async locate(): Promise<Position | null> {
    try {
      if (!(await Network.getStatus()).connected) {
        // Not awaited: null is returned without waiting for the modal.
        void this.networkService.openModalNetworkDisabled();
        return null;
      }
      // The inner await keeps a rejection of findPosition inside this try; a bare returned promise
      // would reject past the catch.
      return (await this.geolocationService.resolveProblems(true)) ? await this.findPosition() : null;
    } catch (error) {
      this.loggerService.error(error, 'The position could not be checked');
      return null;
    }
  }

  private async findPosition(): Promise<Position> {
    try {
      return await this.geolocationService.getCurrentPosition(false);
    } catch (error) {
      void this.locationNotFoundService.openModal(NO_POSITION_SCREEN, error as { code?: unknown });
      // Thrown again so that locate logs it and answers null; the modal alone would leave no
      // record.
      throw error;
    }
  }
}
