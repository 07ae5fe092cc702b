import { Injectable, inject } from '@angular/core';
import {
  type Observable,
  ReplaySubject,
  catchError,
  distinctUntilChanged,
  firstValueFrom,
  map,
  of,
  switchMap,
  tap,
} from 'rxjs';

import { BrowserService } from '@core/device/browser.service';
import { LoggerService } from '@core/logging/logger.service';
import { HttpRequestMethod } from '@core/network/http-request-method';
import { RequestsToInterceptService } from '@core/network/requests-to-intercept.service';
import { ModalService } from '@core/overlays/modal.service';
import { DataStorageKey } from '@core/storage/data-storage-key';
import { StorageService } from '@core/storage/storage.service';
import type { LatLng } from '@core/utils/distance-calculator';
import { toArray } from '@core/utils/lists';
import { Utils } from '@core/utils/utils';
import { ProfileService } from '@domain/customer/profile.service';
import { RewardService } from '@domain/options/club/reward.service';
import type { PlacemarkCollection, PlacemarksGeoJson } from '@domain/traffic/placemark';
import { PlacemarkLayer } from '@domain/traffic/placemark-layer';
import { FRANCE_MAX_BOUNDS } from '@map/drawing/map-vocabulary';
import { type MapStatus, mapStatusOf } from '@map/drawing/map-status';

import type { AreaAnimation, AreaGetV2, AreaPlacemark, PromotedEvent } from './area';
import { AreaBffService } from './area-bff.service';
import { type AreaChipName, CHIP_OF_TAG } from './area-chips';
import { AreaMapperService } from './area-mapper.service';
import { AreaOfferTag, PLACEMARK_TAGS, animationTagsOf } from './area-offer-tag';
import { EventV2ApiBffService } from './event-v2-api-bff.service';
import { NavigationV3ApiBffService } from './navigation-v3-api-bff.service';
import { PlacemarkV3ApiBffService } from './placemark-v3-api-bff.service';
import type { Prestation } from './prestations';
import { TravelV2ServiceApi } from './travel-v2-service-api';

export type AreasAroundMe = { data: PlacemarksGeoJson } | { mapStatus: MapStatus };

/** The areas of a travel as the phone keeps them. */
interface StoredAreas {
  travelId: number;
  areas: AreaGetV2[];
}

/** Service and rest areas: those of the network, around the driver, along a route, and what each of them offers. */
@Injectable({ providedIn: 'root' })
export class AreaService {
  private readonly areaBffService = inject(AreaBffService);
  private readonly areaMapperService = inject(AreaMapperService);
  private readonly browserService = inject(BrowserService);
  private readonly eventV2ApiBffService = inject(EventV2ApiBffService);
  private readonly loggerService = inject(LoggerService);
  private readonly modalService = inject(ModalService);
  private readonly navigationV3ApiBffService = inject(NavigationV3ApiBffService);
  private readonly placemarkV3ApiBffService = inject(PlacemarkV3ApiBffService);
  private readonly profileService = inject(ProfileService);
  private readonly requestsToInterceptService = inject(RequestsToInterceptService);
  private readonly rewardService = inject(RewardService);
  private readonly storageService = inject(StorageService);
  private readonly travelV2ServiceApi = inject(TravelV2ServiceApi);

  private readonly areaOfferSlidesDisplay$ = new ReplaySubject<boolean>(1);

  /** All areas of the network, as short records. */
  getAllAreaPlacemarks(): Observable<PlacemarkCollection<AreaPlacemark> | undefined> {
    return this.placemarkV3ApiBffService
      .getAllPlacemarkGeoJSON([PlacemarkLayer.AreasLight])
      .pipe(map(({ areasLight }) => areasLight));
  }

  /** All areas in France, fetched again when the customer changes. A failure comes as a `mapStatus`. */
  getAreasAroundMe(): Observable<AreasAroundMe> {
    const [[west, south], [east, north]] = FRANCE_MAX_BOUNDS;
    return this.profileService.getProfile().pipe(
      distinctUntilChanged((a, b) => a.profile?.customerNumber === b.profile?.customerNumber),
      switchMap(() =>
        this.placemarkV3ApiBffService
          .getPlacemarksInBoxAsGeoJson(south, west, north, east, [PlacemarkLayer.Areas])
          .pipe(
            map((data) => ({ data })),
            catchError((error: unknown) => {
              this.loggerService.error('Failed to fetch areas around me', error);
              return of({ mapStatus: mapStatusOf(error) });
            }),
          ),
      ),
    );
  }

  /** An area with all its details. */
  getAreaByCode(code: string): Observable<AreaGetV2> {
    return this.areaBffService.getAreaByCode(code, true);
  }

  /** `body` is the JSON text of the route's encoded polyline. */
  getNavigationAreas(travelId: number, body: string): Observable<AreaGetV2[]> {
    return this.navigationV3ApiBffService.getAreas(travelId, body);
  }

  /** Null when there is no promoted event. */
  getPromotedEvent(): Observable<PromotedEvent | null> {
    return this.eventV2ApiBffService
      .getPromotedEvent()
      .pipe(tap({ error: (error: unknown) => this.loggerService.error('Failed to fetch the promoted event', error) }));
  }

  /** Tells whether the area that was shown last has offers. A sheet follows its own area, as several can be open. */
  updateAreaOffersSlidesDisplay(hasOffers: boolean): void {
    this.areaOfferSlidesDisplay$.next(hasOffers);
  }

  watchAreaOfferSlidesDisplay(): Observable<boolean> {
    return this.areaOfferSlidesDisplay$.asObservable();
  }

  /** The analytics name of a tap on an area: what it is, and what it offers. */
  getAreaClickCTA(prefix: string, area: AreaGetV2): string {
    const { isService, events, operation, pelmTeamOffers } = area;
    return [
      prefix,
      isService ? 'aire-service' : 'aire-repos',
      events.length && 'evenement',
      operation && 'solvi',
      pelmTeamOffers.length && 'club-pelm-team',
      ...animationTagsOf(area).map(({ cta }) => cta),
    ]
      .filter(Boolean)
      .join('-');
  }

  /** In metres. */
  getDistanceBetweenPoints(a: LatLng, b: LatLng): number {
    return Utils.getDistanceBetweenPoints(a, b);
  }

  /** Resolves once the modal is on the screen. */
  async showAnimationOfferModal(animation: AreaAnimation, screenPath = ''): Promise<void> {
    await this.modalService.show(
      async () => (await import('./offers/animation-details.component')).AnimationDetailsComponent,
      { animation, screenPath },
      { isTracked: true },
    );
  }

  /** With `fullPage`, a reward is left out when its coupon was revealed at another area, or is over. */
  async getAreaOfferTags(fullPage: boolean, area: AreaGetV2): Promise<AreaOfferTag[]> {
    const hasReward = this.rewardService.areaHasReward(area) && !(fullPage && (await this.isRewardSpent(area)));
    return [
      ...(hasReward ? [AreaOfferTag.Reward] : []),
      ...(area.events.length ? [AreaOfferTag.Event] : []),
      ...(area.pelmTeamOffers.length ? [AreaOfferTag.PelmTeam] : []),
      ...animationTagsOf(area).map(({ tag }) => tag),
    ];
  }

  getAreaPlacemarkOfferTags({ animationAndEvent }: AreaPlacemark): AreaOfferTag[] {
    return PLACEMARK_TAGS.filter(([type]) => animationAndEvent.includes(type)).map(([, tag]) => tag);
  }

  createPrestationId(prestation: Prestation): string {
    return this.areaMapperService.createPrestationId(prestation);
  }

  distinctPrestations<T extends Prestation>(prestations: readonly T[]): T[] {
    return this.areaMapperService.distinctPrestations(prestations);
  }

  async openUrl(url: string): Promise<void> {
    await this.browserService.open(url).catch((error: unknown) => this.loggerService.error(error));
  }

  /** Leaves out the version in the pictures' addresses, so that the phone finds the pictures in its cache. */
  formatChipUrls({ chipUrls }: Pick<AreaGetV2 | AreaPlacemark, 'chipUrls'>): string[] {
    return chipUrls.map((url) => url.replace('?v=3', ''));
  }

  findChipUrl(urls: readonly string[], name: AreaChipName): string | undefined {
    return urls.find((url) => url.toLowerCase().includes(name));
  }

  /** Empty for a kind of offer that has no picture. */
  matchChiUrlwithOfferType(tag: AreaOfferTag, urls: readonly string[]): string | undefined {
    const name = CHIP_OF_TAG[tag];
    return name ? this.findChipUrl(urls, name) : '';
  }

  isAreaPlacemarkViewModel(area?: AreaGetV2 | AreaPlacemark | null): area is AreaPlacemark {
    return !!area && 'animationAndEvent' in area;
  }

  // From here to `updateAreaByTravel`: the areas chosen for a saved travel. No screen lets the driver choose them yet.

  /** Without `guids`, saves the areas that the travel has selected already. */
  async saveSelectedAreasToTravel(travelId: number, guids?: string[]): Promise<void> {
    await this.saveSelectedAreasToApi(
      travelId,
      guids ?? (await this.getSelectedAreasByTravel(travelId)).map(({ guid }) => guid),
    );
  }

  async saveSelectedAreasToApi(travelId: number, guids: string[]): Promise<void> {
    this.requestsToInterceptService.addRequestToIntercept({
      url: `/${travelId}/areas`,
      httpRequestMethod: HttpRequestMethod.Put,
      retryRequest: true,
    });
    await firstValueFrom(this.travelV2ServiceApi.putAreas(travelId, guids));
  }

  /** The areas along a saved travel. An answer serves for a minute. */
  getAreasByTravel(travelId: number): Promise<AreaGetV2[]> {
    this.requestsToInterceptService.addRequestToIntercept({
      url: `/navigation/${travelId}/areas`,
      openModalNetworkDisabled: true,
      openModalHttpError: true,
      retryRequest: true,
      cache: true,
      maxCacheAge: 60_000,
    });
    return firstValueFrom(this.navigationV3ApiBffService.getAreasByTravelId(travelId));
  }

  async getSelectedAreasByTravel(travelId: number): Promise<AreaGetV2[]> {
    return (await this.getAreasByTravel(travelId)).filter(({ isSelected }) => isSelected);
  }

  /** Changes what the phone keeps of an area, if it keeps that field. */
  async updateAreaByTravel(travelId: number, guid: string, field: string, value: unknown): Promise<void> {
    const stored = toArray(
      (await this.storageService.get<StoredAreas | StoredAreas[]>(DataStorageKey.AreaByTravel)) ?? [],
    );
    const travel = stored.find((entry) => entry.travelId === travelId);
    if (travel) {
      const area = travel.areas.find((entry) => entry.guid === guid);
      if (area && field in area) {
        Object.assign(area, { [field]: value });
      }
      await this.storageService.set(DataStorageKey.AreaByTravel, stored);
    }
  }

  /** In metres; null when one of the two places is not known. */
  getDistanceBetweenCurrentPositionAndArea(position?: LatLng | null, area?: AreaGetV2 | null): number | null {
    const [lat, lng] = area?.geometry?.points?.map(Number) ?? [];
    return position && lat && lng ? this.getDistanceBetweenPoints(position, { lat, lng }) : null;
  }

  private async isRewardSpent(area: AreaGetV2): Promise<boolean> {
    const [isElsewhere, isOver] = await Promise.all([
      this.rewardService.otherAreaHasActiveReward(area),
      this.rewardService.couponIsExpired(area.operation!.id),
    ]);
    return isElsewhere || isOver;
  }
}
