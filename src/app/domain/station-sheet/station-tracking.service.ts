import { Injectable, inject } from '@angular/core';

import { TrackingService } from '@core/tracking/tracking.service';
import { Utils } from '@core/utils/utils';
import type { ChargingLocation } from '@domain/charging/charging-location';
import { BorneLocationType } from '@map/identifiers/borne-location-type';

/** A charging location, and the page on which the user does something with it. */
export interface StationScene {
  chargingLocation?: ChargingLocation;
  /** The name of the page in the analytics. */
  screenPath?: string;
  borneLocationType?: BorneLocationType;
}

/** Tells the analytics what is done with a charging location: each action carries its name, each event its kind. */
@Injectable({ providedIn: 'root' })
export class StationTrackingService {
  private readonly trackingService = inject(TrackingService);

  sendCTAEvent(
    part: 'pool-details' | 'charging-location-new-review',
    { chargingLocation, screenPath, borneLocationType }: StationScene,
    suffix = '',
  ): void {
    if (!chargingLocation?.name || !screenPath) {
      return;
    }
    const { name, msps } = chargingLocation;
    const params = new Map<string, string>();
    if (msps.length) {
      params.set('borne_type', msps.some(({ isPelmMsp }) => isPelmMsp) ? 'pelm' : 'autre');
    }
    params.set('borne_location_type', borneLocationType ?? BorneLocationType.Normal);
    const slug = Utils.toSlug(name);
    this.trackingService.sendCTAEvent(screenPath, `${part}-${slug}${suffix}`, params);
  }
}
