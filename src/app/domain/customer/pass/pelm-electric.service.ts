import { Injectable, inject } from '@angular/core';
import { type Observable, combineLatest, map, shareReplay, switchMap } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { ConfigService } from '@core/config/config.service';

import { ProfileService } from '../profile.service';

/** Tells whether the user has the charging pass, or is offered it. The answers follow sign-ins and the profile. */
@Injectable({ providedIn: 'root' })
export class PelmElectricService {
  private readonly authService = inject(AuthService);
  private readonly configService = inject(ConfigService);

  private readonly user$ = inject(ProfileService)
    .getProfile()
    .pipe(
      switchMap(async ({ profile }) => ({
        isInvited: !(await this.authService.isAuthorized()) || !!profile?.isPelmElecEligible,
        isCustomer: !!profile?.isEmspCustomer,
      })),
      shareReplay({ bufferSize: 1, refCount: true }),
    );

  getIsPelmElectricCustomer(): Observable<boolean> {
    return this.user$.pipe(map(({ isCustomer }) => isCustomer));
  }

  canDisplayPoolRates(): Observable<boolean> {
    return this.user$.pipe(map(({ isInvited, isCustomer }) => isInvited || isCustomer));
  }

  /** Whether to show the buttons that lead to the pass. */
  canSeeDecouvrirPassEletric(): Observable<boolean> {
    return this.user$.pipe(map(({ isInvited, isCustomer }) => isInvited && !isCustomer));
  }

  canDisplayOffer(): Observable<boolean> {
    return allOf(this.configService.getPelmElectricEnabled(), this.canSeeDecouvrirPassEletric());
  }

  canDisplayAdvertisement(): Observable<boolean> {
    return allOf(this.configService.getPelmElectricAdvertisingEnabled(), this.canDisplayOffer());
  }
}

const allOf = (...flags: Observable<boolean>[]): Observable<boolean> =>
  combineLatest(flags).pipe(map((values) => values.every(Boolean)));
