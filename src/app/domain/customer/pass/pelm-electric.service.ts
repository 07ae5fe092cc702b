import { Injectable, inject } from '@angular/core';
import { type Observable, combineLatest, map, shareReplay, switchMap } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { ConfigService } from '@core/config/config.service';
import { AppLauncherService } from '@core/device/app-launcher.service';
import { DOCUMENTS_WEBSITE } from '@core/environment/environment.tokens';

import { ProfileService } from '../profile.service';

/** Tells whether the user has the charging pass, or is offered it. The answers follow sign-ins and the profile. */
@Injectable({ providedIn: 'root' })
export class PelmElectricService {
  private readonly appLauncherService = inject(AppLauncherService);
  private readonly authService = inject(AuthService);
  private readonly configService = inject(ConfigService);
  private readonly profileService = inject(ProfileService);

  private readonly conditionsUrl = `${inject(DOCUMENTS_WEBSITE)}/public/cp_pelm_electric`;
  private readonly user$ = this.profileService.getProfile().pipe(
    switchMap(async ({ profile }) => ({
      isInvited: !(await this.authService.isAuthorized()) || !!profile?.isPelmElecEligible,
      isCustomer: !!profile?.isEmspCustomer,
    })),
    shareReplay({ bufferSize: 1, refCount: true }),
  );

  /** Whether the customer may have the pass. With `refresh`, the profile is read anew first. */
  getPelmElectricEligible(refresh = false): Observable<boolean> {
    return this.profileService.getProfile(refresh).pipe(map(({ profile }) => !!profile?.isPelmElecEligible));
  }

  /** Null when there is no profile. With `refresh`, it is read anew first. */
  getIsPelmElectricCustomer(refresh = false): Observable<boolean | null> {
    return this.profileService.getProfile(refresh).pipe(map(({ profile }) => profile && !!profile.isEmspCustomer));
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

  /** Opens the conditions of the pass outside the app. */
  async openConditionsWindow(): Promise<void> {
    await this.appLauncherService.openUrl(this.conditionsUrl);
  }
}

const allOf = (...flags: Observable<boolean>[]): Observable<boolean> =>
  combineLatest(flags).pipe(map((values) => values.every(Boolean)));
