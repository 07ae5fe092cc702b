import { Injectable, Injector, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type Observable, shareReplay } from 'rxjs';

import type { Position } from '@plugins/geolocation/geolocation';

import { ChargingBffService } from './charging-bff.service';
import type { ChargingConnector, ChargingLocation, ChargingOffer, ReferenceVehicle } from './charging-location';
import { getAddressLine1, getAddressLine2 } from './location-facts';

/** What the back end knows of charging locations, and how connectors are described. */
@Injectable({ providedIn: 'root' })
export class ChargingLocationService {
  private readonly chargingBffService = inject(ChargingBffService);
  private readonly injector = inject(Injector);
  private readonly translateService = inject(TranslateService);

  // Both lists are read only once. After a failure, the next call reads them again.
  private readonly referenceVehicles$ = this.chargingBffService.getReferenceVehicles().pipe(shareReplay(1));
  private readonly referenceChargingOffers$ = this.chargingBffService.getChargingOffers().pipe(shareReplay(1));

  getReferenceVehicles(): Observable<ReferenceVehicle[]> {
    return this.referenceVehicles$;
  }

  getChargingOffers(): Observable<ChargingOffer[]> {
    return this.referenceChargingOffers$;
  }

  /** Power and kind of current. */
  getConnectorDisplayedSmallDetails(connector: ChargingConnector): string[] {
    return [powerOf(connector), this.translate('currentsmall', connector.powerType)].filter(Boolean);
  }

  /** Speed class, power and kind of current. */
  getConnectorDisplayedDetails(connector: ChargingConnector): string[] {
    const { chargeType, powerType } = connector;
    return [this.translate('charge', chargeType), powerOf(connector), this.translate('current', powerType)].filter(
      Boolean,
    );
  }

  /** How a charge can be started. */
  getAuthenticationModes(location?: ChargingLocation): string[] {
    const modes = location?.authenticationModes ?? [];
    return modes.map((mode) => this.translate('authentication', mode)).filter(Boolean);
  }

  /** Asks how the user wants to be guided to a charging location, unless `isWanted` denies it by then. */
  async startGpsNavigation(
    position: Position | null,
    location: ChargingLocation | undefined,
    screenName: string,
    isWanted?: () => boolean,
  ): Promise<void> {
    const { latitude: lat, longitude: lng, displayableLabel: name = '' } = location ?? {};
    if (!position || !lat || !lng) {
      return;
    }
    // This code is loaded late, as few users who look at a charging location go there.
    const { NavigationService } = await import('@domain/guidance/navigation.service');
    await this.injector.get(NavigationService).displayNavigationConfirm({
      origin: { lat: position.coords.latitude, lng: position.coords.longitude },
      destination: { name, latLng: { lat, lng } },
      addressLines: [getAddressLine1(location), getAddressLine2(location).trim()],
      iconSrc: location?.cardIconUrl,
      screenName,
      destinationType: 'borne-electrique',
      trackingPrefix: 'carte-bornes-electriques',
      trackingParams: new Map([['borne_type', location?.msps.some(({ isPelmMsp }) => isPelmMsp) ? 'pelm' : 'autre']]),
      isWanted,
    });
  }

  /** The text for a value; empty when there is none. */
  private translate(group: string, value = ''): string {
    const key = `pages.charging-location.${group}.${value}`;
    const text = this.translateService.instant(key) as unknown;
    return typeof text === 'string' && text !== key ? text : '';
  }
}

/** A power below 2 kW means that the operator did not tell it. */
function powerOf({ power = '0' }: ChargingConnector): string {
  const kilowatts = parseInt(power, 10);
  return kilowatts > 1 ? `${kilowatts} kW` : '';
}
