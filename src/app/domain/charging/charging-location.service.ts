import { HttpClient } from '@angular/common/http';
import { Injectable, Injector, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type Observable, firstValueFrom, shareReplay } from 'rxjs';

import { firstOfEach } from '@core/utils/lists';
import type { Position } from '@plugins/geolocation/geolocation';

import { ChargingBffService } from './charging-bff.service';
import type { ChargingConnector, ChargingLocation, ChargingOffer, ReferenceVehicle } from './charging-location';
import type { ChargeType } from './charge-type';
import { connectorsOf } from './connectors';
import type { ConnectorType } from './connector-type';
import { EvseStatus } from './evse-status';
import { PaymentMode } from './payment-mode';

/** How many charging points have a connector of this type. */
export interface ConnectorAvailabilityInfo {
  connectorType: ConnectorType;
  availableConnectors: number;
  totalConnectors: number;
  imageUrl: string;
  /** In kW. */
  power: string;
}

/** What the back end knows of charging locations, and how they and their connectors are described. */
@Injectable({ providedIn: 'root' })
export class ChargingLocationService {
  private readonly chargingBffService = inject(ChargingBffService);
  private readonly http = inject(HttpClient);
  private readonly injector = inject(Injector);
  private readonly translateService = inject(TranslateService);

  // Both lists are read only once. After a failure, the next call reads them again.
  private readonly referenceVehicles$ = this.chargingBffService.getReferenceVehicles().pipe(shareReplay(1));
  private readonly referenceChargingOffers$ = this.chargingBffService.getChargingOffers().pipe(shareReplay(1));
  /** The zones that were read, by the codes of their offers. */
  private readonly mapGeoJsonChargingOffers = new Map<string, unknown>();

  getReferenceVehicles(): Observable<ReferenceVehicle[]> {
    return this.referenceVehicles$;
  }

  getChargingOffers(): Observable<ChargingOffer[]> {
    return this.referenceChargingOffers$;
  }

  /** The zone where an offer holds, as GeoJSON; an empty text for an offer without one. */
  async getChargingOfferGeoJson(offer?: ChargingOffer): Promise<unknown> {
    if (!offer?.urlOffer) {
      return '';
    }
    const { codeOffer, urlOffer } = offer;
    if (!this.mapGeoJsonChargingOffers.has(codeOffer)) {
      this.mapGeoJsonChargingOffers.set(codeOffer, await firstValueFrom(this.getFileContent(urlOffer)));
    }
    return this.mapGeoJsonChargingOffers.get(codeOffer);
  }

  getFileContent(url: string): Observable<unknown> {
    return this.http.get(url);
  }

  getAddressLine1(location?: ChargingLocation): string {
    return location?.address ?? '';
  }

  getAddressLine2(location?: ChargingLocation): string {
    return location ? `${location.postalCode ?? ''} ${location.city ?? ''}` : '';
  }

  /** The phone number in pairs of digits after the country code; one that does not divide so stays as it is. */
  getFormatedPoolNumber({ phoneNumber = '' }: Pick<ChargingLocation, 'phoneNumber'> = {}): string {
    const groups = phoneNumber.match(/\+\d{3}|\d{2}/g) ?? [];
    return groups.join('') === phoneNumber ? groups.join(' ') : phoneNumber;
  }

  /** Power and kind of current. */
  getConnectorDisplayedSmallDetails(connector: ChargingConnector): string[] {
    const current = this.translate(this.currentTypeSmallToTranslationKey(connector.powerType));
    return [powerOf(connector), current].filter(Boolean);
  }

  /** Speed class, power and kind of current. */
  getConnectorDisplayedDetails(connector: ChargingConnector): string[] {
    const speed = this.translate(this.chargeTypeToTranslationKey(connector.chargeType));
    const current = this.translate(this.currentTypeToTranslationKey(connector.powerType));
    return [speed, powerOf(connector), current].filter(Boolean);
  }

  /** The address of a connector's picture for an `ion-icon`, which draws it in the colour of the text around it. */
  getConnImgSrc(type?: ConnectorType): string {
    return type ? `assets/images/charging/connectors/current/${type.toLowerCase()}.svg` : '';
  }

  /** How a charge can be started. */
  getAuthenticationModes(location?: ChargingLocation): string[] {
    const modes = location?.authenticationModes ?? [];
    return modes.map((mode) => this.translate(`pages.charging-location.authentication.${mode}`)).filter(Boolean);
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
      addressLines: [this.getAddressLine1(location), this.getAddressLine2(location).trim()],
      iconSrc: location?.cardIconUrl,
      screenName,
      destinationType: 'borne-electrique',
      trackingPrefix: 'carte-bornes-electriques',
      trackingParams: new Map([['borne_type', location?.msps.some(({ isPelmMsp }) => isPelmMsp) ? 'pelm' : 'autre']]),
      isWanted,
    });
  }

  hasCardPaymentAvailable(location?: ChargingLocation): boolean {
    return !!location?.paymentModes.includes(PaymentMode.CreditCard);
  }

  getIsFree(location?: ChargingLocation): boolean {
    return !!location?.paymentModes.includes(PaymentMode.Free);
  }

  /** The first of each code. */
  getDistinctPaymentMethods<T extends { code: string }>(methods: readonly T[]): T[] {
    return firstOfEach(methods, ({ code }) => code);
  }

  /** The types of the connectors, in the order in which they first appear. */
  getDistinctConnectorTypes(connectors: readonly ChargingConnector[] = []): ConnectorType[] {
    return [...new Set(connectors.flatMap(({ connectorType }) => connectorType ?? []))];
  }

  /** One connector of each type, power, speed and current. */
  getDistinctConnectors(location?: ChargingLocation): ChargingConnector[] {
    return firstOfEach(connectorsOf(location), ({ connectorType, power, chargeType, powerType }) =>
      [connectorType, power, chargeType, powerType].join(),
    );
  }

  connectorTypeToTranslationKey(type: ConnectorType): string {
    return `pages.charging-location.connector.${type}`;
  }

  chargeTypeToTranslationKey(type: ChargeType | '' = ''): string {
    return `pages.charging-location.charge.${type}`;
  }

  currentTypeToTranslationKey(type = ''): string {
    return `pages.charging-location.current.${type}`;
  }

  currentTypeSmallToTranslationKey(type = ''): string {
    return `pages.charging-location.currentsmall.${type}`;
  }

  getDistinctConnectorsInfos(location?: ChargingLocation): ConnectorAvailabilityInfo[] {
    const connectors = connectorsOf(location);
    return this.getDistinctConnectorTypes(connectors).map((connectorType) => {
      const isOfType = (connector: ChargingConnector): boolean => connector.connectorType === connectorType;
      const points = (location?.evses ?? []).filter((evse) => evse.connectors.some(isOfType));
      return {
        connectorType,
        availableConnectors: points.filter(({ evseStatus }) => evseStatus?.status === EvseStatus.Available).length,
        totalConnectors: points.length,
        imageUrl: this.getConnImgSrc(connectorType),
        power: connectors.find(isOfType)?.power ?? '',
      };
    });
  }

  /** Empty when the key has no text. */
  private translate(key: string): string {
    const text = this.translateService.instant(key) as unknown;
    return typeof text === 'string' && text !== key ? text : '';
  }
}

/** A power below 2 kW means that the operator did not tell it. */
function powerOf({ power = '0' }: ChargingConnector): string {
  const kilowatts = parseInt(power, 10);
  return kilowatts > 1 ? `${kilowatts} kW` : '';
}
