/*
 * Turns detailed areas into the flat records that the filters and maps read. The mapper copies
 * plain fields, and small functions reduce fuels, offers, shops and services to what can be shown,
 * leaving out incomplete entries. Questions about connectors and card payment go to
 * `ChargingLocationService`. No state is kept between calls.
 */
import { Injectable, inject } from '@angular/core';

import { firstOfEach, getEnumValue } from '@core/utils/lists';
import type { ChargingMsp } from '@domain/charging/charging-location';
import { ChargingLocationService } from '@domain/charging/charging-location.service';
import { connectorsOf } from '@domain/charging/connectors';

import type { AreaChargingLocation, AreaGetV2, AreaPlacemark, PrestationViewModel, ServiceViewModel } from './area';
import { AreaAnimationKind } from './area-animation-kind';
import { AreaOfferType } from './area-offer-type';
import { FuelType } from './fuel-type';

/**
 * Commercial and non-commercial animations share one offer, so an area with both yields it twice
 * before duplicates are removed. The keys are plain strings, which lets a type from the back end
 * be looked up even if it has no entry.
 */
const OFFER_OF_ANIMATION = new Map<string, AreaOfferType>([
  [AreaAnimationKind.commercial.id, AreaOfferType.Animation],
  [AreaAnimationKind.nonCommercial.id, AreaOfferType.Animation],
  [AreaAnimationKind.menuFrimo.id, AreaOfferType.FrimoMenu],
  [AreaAnimationKind.antiGaspi.id, AreaOfferType.AntiGaspi],
  [AreaAnimationKind.menuDuVardo.id, AreaOfferType.VardoMenu],
]);

/** Makes the short records that maps and lists show from areas with all their details. */
@Injectable({ providedIn: 'root' })
export class AreaFiltersOldToNewMapperService {
  private readonly chargingLocationService = inject(ChargingLocationService);

  mapAreaGetV2ToAreaPlacemarks(areas: readonly AreaGetV2[]): AreaPlacemark[] {
    return areas.map((area) => this.mapAreaGetV2ToAreaPlacemark(area));
  }

  /**
   * The lists of the area must be present, as they are read without a check. `fuel` may be missing
   * and gives an empty list, and a missing distance becomes 0.
   */
  mapAreaGetV2ToAreaPlacemark(area: AreaGetV2): AreaPlacemark {
    const { chargingLocations } = area;
    return {
      guid: area.guid,
      name: area.name,
      isService: area.isService,
      fuel: getSoldFuels(area),
      animationAndEvent: getOfferTypes(area),
      prestations: area.prestations.flatMap(toPrestationViewModel),
      services: area.services.flatMap(toServiceViewModel),
      chargingConnectorTypes: this.chargingLocationService.getDistinctConnectorTypes(
        chargingLocations.flatMap(connectorsOf),
      ),
      chargingMsps: getChargingMsps(chargingLocations),
      chargingHasCardPayment: chargingLocations.some((location) =>
        this.chargingLocationService.hasCardPaymentAvailable(location),
      ),
      chipUrls: area.chipUrls,
      isOpen: area.isOpen,
      distanceFromOrigin: area.distanceFromOrigin ?? 0,
      road: area.road,
      isMorva: area.isMorva,
    };
  }
}

/** The fuels that have a price: 0 stands for one that is not sold. */
function getSoldFuels({ fuel }: AreaGetV2): FuelType[] {
  // The object also has keys that are no fuels, such as `lastUpdate`; they match no member of
  // `FuelType` and fall out as empty arrays. Letter case does not matter: `sP98` finds "SP98".
  return Object.entries(fuel ?? {}).flatMap(([key, price]) => {
    const type = getEnumValue(key, FuelType);
    // An undefined price becomes NaN, which is not above 0 either.
    return type && Number(price) > 0 ? type : [];
  });
}

function getOfferTypes({ pelmTeamOffers, operation, events, animations }: AreaGetV2): AreaOfferType[] {
  // The set keeps the first of equal offers, so the order is club offers, reward, event, then the
  // animations as the area lists them.
  return [
    ...new Set([
      ...(pelmTeamOffers.length ? [AreaOfferType.PelmTeamOffer] : []),
      ...(operation ? [AreaOfferType.Reward] : []),
      ...(events.length ? [AreaOfferType.Event] : []),
      ...animations.flatMap(({ type }) => OFFER_OF_ANIMATION.get(type) ?? []),
    ]),
  ];
}

/**
 * An empty array makes `flatMap` drop an entry that lacks its brand or type. A missing logo
 * becomes an empty string, which lets the filters put their own picture in its place.
 */
const toPrestationViewModel = ({
  type,
  brand,
  logoBrand,
  clickAndCollect,
}: AreaGetV2['prestations'][number]): PrestationViewModel | [] =>
  brand && type ? { type, brand, logoBrand: logoBrand ?? '', hasClickAndCollect: !!clickAndCollect } : [];

/**
 * Both the code and the name are needed: the first identifies the filter, the second is its label.
 */
const toServiceViewModel = ({ code, name, logo }: AreaGetV2['services'][number]): ServiceViewModel | [] =>
  code && name ? { name, code, logo: logo ?? '' } : [];

/**
 * Providers without a code are removed first, as they could not be told apart. Among those with
 * the same code, the first keeps its label.
 */
const getChargingMsps = (locations: readonly AreaChargingLocation[]): ChargingMsp[] =>
  firstOfEach(
    locations.flatMap(({ msps }) => msps).filter(({ code }) => code),
    ({ code }) => code,
  );
