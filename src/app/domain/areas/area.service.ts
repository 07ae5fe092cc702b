import { Injectable, inject } from '@angular/core';
import { type Observable, catchError, distinctUntilChanged, map, of, switchMap, tap } from 'rxjs';

import { BrowserService } from '@core/device/browser.service';
import { LoggerService } from '@core/logging/logger.service';
import { ProfileService } from '@domain/customer/profile.service';
import { RewardService } from '@domain/options/club/reward.service';
import type { PlacemarkCollection, PlacemarksGeoJson } from '@domain/traffic/placemark';
import { PlacemarkLayer } from '@domain/traffic/placemark-layer';
import { FRANCE_MAX_BOUNDS } from '@map/drawing/map-vocabulary';
import { type MapStatus, mapStatusOf } from '@map/drawing/map-status';

import type { AreaGetV2, AreaPlacemark, PromotedEvent } from './area';
import { AreaBffService } from './area-bff.service';
import { AreaOfferTag, getOfferTagsWithoutReward } from './area-offer-tag';
import { EventV2ApiBffService } from './event-v2-api-bff.service';
import { NavigationV3ApiBffService } from './navigation-v3-api-bff.service';
import { PlacemarkV3ApiBffService } from './placemark-v3-api-bff.service';

export type AreasAroundMe = { data: PlacemarksGeoJson } | { mapStatus: MapStatus };

/** Service and rest areas: those of the network, around the driver, along a route, and what each of them offers. */
@Injectable({ providedIn: 'root' })
export class AreaService {
  private readonly areaBffService = inject(AreaBffService);
  private readonly browserService = inject(BrowserService);
  private readonly eventV2ApiBffService = inject(EventV2ApiBffService);
  private readonly loggerService = inject(LoggerService);
  private readonly navigationV3ApiBffService = inject(NavigationV3ApiBffService);
  private readonly placemarkV3ApiBffService = inject(PlacemarkV3ApiBffService);
  private readonly profileService = inject(ProfileService);
  private readonly rewardService = inject(RewardService);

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

  /** With `fullPage`, a reward is left out when its coupon was revealed at another area, or is over. */
  async getAreaOfferTags(fullPage: boolean, area: AreaGetV2): Promise<AreaOfferTag[]> {
    const hasReward = this.rewardService.areaHasReward(area) && !(fullPage && (await this.isRewardSpent(area)));
    return [...(hasReward ? [AreaOfferTag.Reward] : []), ...getOfferTagsWithoutReward(area)];
  }

  async openUrl(url: string): Promise<void> {
    await this.browserService.open(url).catch((error: unknown) => this.loggerService.error(error));
  }

  private async isRewardSpent(area: AreaGetV2): Promise<boolean> {
    const [isElsewhere, isOver] = await Promise.all([
      this.rewardService.otherAreaHasActiveReward(area),
      this.rewardService.couponIsExpired(area.operation!.id),
    ]);
    return isElsewhere || isOver;
  }
}
