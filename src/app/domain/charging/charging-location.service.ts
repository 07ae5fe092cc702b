import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type Observable, shareReplay } from 'rxjs';

import { ChargingBffService } from './charging-bff.service';
import type { ChargingConnector, ChargingLocation, ChargingOffer, ReferenceVehicle } from './charging-location';

/** What the back end knows of charging locations, and how connectors are described. */
@Injectable({ providedIn: 'root' })
export class ChargingLocationService {
  private readonly chargingBffService = inject(ChargingBffService);
  private readonly translateService = inject(TranslateService);

  // Read once; a failure is not kept.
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
  getAuthenticationModes({ authenticationModes = [] }: ChargingLocation = {}): string[] {
    return authenticationModes.map((mode) => this.translate('authentication', mode)).filter(Boolean);
  }

  /** Empty for what has no text. */
  private translate(group: string, value = ''): string {
    const key = `pages.charging-location.${group}.${value}`;
    const text = this.translateService.instant(key) as unknown;
    return typeof text === 'string' && text !== key ? text : '';
  }
}

/** Below 2 kW the operator did not tell. */
function powerOf({ power = '0' }: ChargingConnector): string {
  const kilowatts = parseInt(power, 10);
  return kilowatts > 1 ? `${kilowatts} kW` : '';
}
