import { Injectable } from '@angular/core';

import { firstOfEach } from '@core/utils/lists';
import type { ConnectorType } from '@domain/charging/connector-type';

import type { AreaPlacemark, PrestationViewModel, ServiceViewModel } from './area';
import { AreaOfferType } from './area-offer-type';
import { AreaServiceCode } from './area-service-code';
import type { FuelType } from './fuel-type';
import type { Prestation } from './prestations';

/** The fuels, by the names under which the back end sends their prices. */
export enum AreaFuelType {
  SP98 = 'sP98',
  SP95 = 'sP95',
  E10 = 'e10',
  E85 = 'e85',
  GPLc = 'gpLc',
  Gazole = 'gazole',
}

/** The offers and events by which areas can be filtered, in the order of their filters. */
export enum AreaOfferAndEventFilter {
  Reward = 'REWARD',
  Event = 'EVENT',
  ClubPelmTeam = 'CLUB_PELM_TEAM',
  MenuFrimo = 'MENU_FRIMO',
  AntiGaspi = 'ANTI_GASPI',
  MenuDuVardo = 'MENU_DU_VARDO',
  Animation = 'ANIMATION',
}

/** How a charge can be paid at an area. */
export interface AreaPaymentMethod {
  code: string;
  /** The key of a text, or the name of a provider. */
  label: string;
  icon: string | null;
  isPelmMsp: boolean;
}

export const cardPaymentMethodCode = 'card';

const CARD: AreaPaymentMethod = {
  code: cardPaymentMethodCode,
  label: 'pages.charging-location-filters.payment-methods.credit-card',
  icon: 'assets/images/svg/credit-card-dark.svg',
  isPelmMsp: false,
};
const PASS_ICON = 'assets/images/pass.svg';

/** The amenities by which areas can be filtered, in the order of their filters. */
export const FILTERED_SERVICES: readonly string[] = [
  AreaServiceCode.STATIONSERVICE,
  AreaServiceCode.BORNERECHARGE,
  AreaServiceCode.GPL,
  AreaServiceCode.GONFLAGE,
  AreaServiceCode.AIREDEJEUX,
  AreaServiceCode.NURSERIE,
  AreaServiceCode.PARKINGCARAVANE,
  AreaServiceCode.VIDANGE,
  AreaServiceCode.PARKINGPL,
  AreaServiceCode.PARKINGPLSECURISE,
  AreaServiceCode.DOUCHES,
  AreaServiceCode.LAVERIE,
];

const FILTER_OF_OFFER: Record<AreaOfferType, AreaOfferAndEventFilter> = {
  [AreaOfferType.PelmTeamOffer]: AreaOfferAndEventFilter.ClubPelmTeam,
  [AreaOfferType.Event]: AreaOfferAndEventFilter.Event,
  [AreaOfferType.Reward]: AreaOfferAndEventFilter.Reward,
  [AreaOfferType.Animation]: AreaOfferAndEventFilter.Animation,
  [AreaOfferType.VardoMenu]: AreaOfferAndEventFilter.MenuDuVardo,
  [AreaOfferType.FrimoMenu]: AreaOfferAndEventFilter.MenuFrimo,
  [AreaOfferType.AntiGaspi]: AreaOfferAndEventFilter.AntiGaspi,
};

/** What the filters read in the short record of an area. */
@Injectable({ providedIn: 'root' })
export class AreaMapperService {
  getAreaRestaurants(area: AreaPlacemark): PrestationViewModel[] {
    return prestationsOf(area, 'BUFFET', 'RESTAURATION');
  }

  getAreaShops(area: AreaPlacemark): PrestationViewModel[] {
    return prestationsOf(area, 'BOUTIQUE');
  }

  getAreaFuelBrand(area: AreaPlacemark): PrestationViewModel[] {
    return prestationsOf(area, 'CARBURANT');
  }

  getAreaFuelTypes(fuels: readonly FuelType[]): AreaFuelType[] {
    return fuels.flatMap((fuel) => AreaFuelType[fuel] ?? []);
  }

  getAreaServices({ services }: AreaPlacemark): ServiceViewModel[] {
    return services.filter(({ code }) => FILTERED_SERVICES.includes(code));
  }

  getAreaOffersAndEvents({ animationAndEvent }: AreaPlacemark): AreaOfferAndEventFilter[] {
    return animationAndEvent.flatMap((offer) => FILTER_OF_OFFER[offer] ?? []);
  }

  getAreaChargingConnectorTypes({ chargingConnectorTypes }: AreaPlacemark): ConnectorType[] {
    return chargingConnectorTypes;
  }

  /** The bank card first, then each provider once; none at all when the providers are not known. */
  getAreaChargingPaymentMethods({ chargingMsps, chargingHasCardPayment }: AreaPlacemark): AreaPaymentMethod[] {
    if (!chargingMsps) {
      return [];
    }
    const providers = firstOfEach(chargingMsps.filter(Boolean), ({ code }) => code)
      .filter(({ code, label }) => code && label)
      .map(({ code, label, isPelmMsp }) => ({ code, label, icon: isPelmMsp ? PASS_ICON : null, isPelmMsp }));
    return [...(chargingHasCardPayment ? [CARD] : []), ...providers];
  }

  /** Brands are the same when name and logo are. */
  createPrestationId({ brand, logoBrand }: Prestation): string {
    return `${brand ?? ''}${logoBrand ?? ''}`.toLowerCase();
  }

  /** The first entry of each brand, in the order of the list. */
  distinctPrestations<T extends Prestation>(prestations: readonly T[]): T[] {
    return firstOfEach(prestations, (prestation) => this.createPrestationId(prestation));
  }

  distinctServices(services: readonly ServiceViewModel[]): ServiceViewModel[] {
    return firstOfEach(services, ({ code }) => code);
  }

  fuelTypeToTranslationKey(fuel: AreaFuelType): string {
    return `pages.area-detail.fuel.${fuel.toLowerCase()}`;
  }
}

const prestationsOf = ({ prestations }: AreaPlacemark, ...types: string[]): PrestationViewModel[] =>
  prestations.filter(({ type }) => types.includes(type));
