import { Injectable, inject } from '@angular/core';
import { type Observable, ReplaySubject, Subject, catchError, map, of, switchMap } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { LoggerService } from '@core/logging/logger.service';
import { StorageService } from '@core/storage/storage.service';
import type { AreaGetV2 } from '@domain/areas/area';
import { App } from '@plugins/app/app';

import { LoyaltyApiBffService } from './loyalty-api-bff.service';
import type { LoyaltyOperation } from './loyalty';

/** The coupon that a member revealed: one for each operation, whatever the area. */
export interface RewardCouponRecord {
  /** Where the coupon stands in the list of the area's operation. */
  rewardShopId: number;
  area: AreaGetV2;
  expirationDate: string;
}

const MINUTE = 60_000;
export const COUPON_MINUTES = 30;

/** The running operation of the loyalty club, and what became of its coupon on this phone. */
@Injectable({ providedIn: 'root' })
export class RewardService {
  private readonly authService = inject(AuthService);
  private readonly loggerService = inject(LoggerService);
  private readonly loyaltyApiBffService = inject(LoyaltyApiBffService);
  private readonly storageService = inject(StorageService);

  private readonly activeOperation$ = new ReplaySubject<LoyaltyOperation | null>(1);
  private readonly couponStart = new Subject<void>();
  private readonly refresh$ = new Subject<void>();
  private isRequested = false;

  constructor() {
    this.refresh$.pipe(switchMap(() => this.fetchOperation())).subscribe(this.activeOperation$);
    this.authService.getAuthenticationStatus().subscribe(() => this.refreshForCustomer());
    void App.addListener('appStateChange', ({ isActive }) => isActive && this.refreshForCustomer());
  }

  /** Tells of each coupon that is revealed from now on. */
  watchCouponStart(): Observable<void> {
    return this.couponStart.asObservable();
  }

  /** The running operation; null when there is none, or it is not known. */
  getActiveOperation(): Observable<LoyaltyOperation | null> {
    if (!this.isRequested) {
      this.refresh();
    }
    return this.activeOperation$.asObservable();
  }

  async useCoupon(area: AreaGetV2, rewardShopId: number, expirationDate: Date): Promise<true> {
    await this.storageService.set(keyOf(area.operation!.id), { rewardShopId, area, expirationDate });
    this.couponStart.next();
    return true;
  }

  /** The coupon that was revealed, valid or not. */
  couponIsOpen(operationId: string): Promise<RewardCouponRecord | undefined> {
    return this.storageService.get<RewardCouponRecord>(
      keyOf(operationId),
      ({ expirationDate }) => !Number.isNaN(Date.parse(expirationDate)),
    );
  }

  async couponIsExpired(operationId: string): Promise<boolean> {
    const coupon = await this.couponIsOpen(operationId);
    return !!coupon && !isValid(coupon);
  }

  async couponIsOpenAndNotExpired(operationId: string): Promise<RewardCouponRecord | null> {
    const coupon = await this.couponIsOpen(operationId);
    return coupon && isValid(coupon) ? coupon : null;
  }

  areaHasReward({ operation }: AreaGetV2): boolean {
    return !!operation?.id;
  }

  /** The valid coupon that was revealed at this area. */
  async areaHasActiveReward(area: AreaGetV2): Promise<RewardCouponRecord | false> {
    const coupon = await this.findValidCoupon(area);
    return coupon?.area.guid === area.guid && coupon;
  }

  async otherAreaHasActiveReward(area: AreaGetV2): Promise<boolean> {
    const coupon = await this.findValidCoupon(area);
    return !!coupon && coupon.area.guid !== area.guid;
  }

  private async findValidCoupon({ operation }: AreaGetV2): Promise<RewardCouponRecord | null> {
    return operation?.id ? this.couponIsOpenAndNotExpired(operation.id) : null;
  }

  private refreshForCustomer(): void {
    if (this.authService.authenticationStatus === AuthenticationStatus.CONNECTED) {
      this.refresh();
    }
  }

  private refresh(): void {
    this.isRequested = true;
    this.refresh$.next();
  }

  private fetchOperation(): Observable<LoyaltyOperation | null> {
    return this.loyaltyApiBffService.getLoyaltyOperations().pipe(
      map((operations) => operations[0] ?? null),
      catchError((error: unknown) => {
        this.loggerService.error('Failed to retrieve loyalty operations from server.', error);
        return of(null);
      }),
    );
  }
}

const keyOf = (operationId: string): string => `reward-${operationId}`;

/**
 * Screens show the minute in which a coupon ends, so it stays valid for all of that minute. A coupon with more than
 * its full time left is invalid: the phone's clock was set back.
 */
function isValid({ expirationDate }: RewardCouponRecord): boolean {
  const minutesLeft = Math.trunc((Date.parse(expirationDate) - Date.now()) / MINUTE);
  return minutesLeft >= 0 && minutesLeft < COUPON_MINUTES;
}
