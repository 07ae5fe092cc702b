import { Injectable, inject } from '@angular/core';
import { type Observable, combineLatest, filter, firstValueFrom, map, of, scan, shareReplay, switchMap } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { ConfigService } from '@core/config/config.service';
import type { Plan, PlanOption } from '@domain/customer/plan';
import { PlanType } from '@domain/customer/plan-type';
import { PlanService, type PlansState } from '@domain/customer/plan.service';
import type { Profile } from '@domain/customer/profile';
import { ProfileCacheService } from '@domain/customer/profile-cache.service';
import { ProfileService } from '@domain/customer/profile.service';
import { App } from '@plugins/app/app';

import type { OptionType } from './option-type';

/** A paid option that the customer has. */
export interface SubscribedOption extends PlanOption {
  planName: string;
}

export interface PaidOption {
  type: OptionType;
  isEnabled: Observable<boolean>;
  isEligible: (profile: Profile) => boolean | null;
  /** Whether a subscription in this state is still shown. */
  isShown: (subscription: SubscribedOption) => boolean;
}

export interface PaidOptionState {
  /** Also while the option is switched off. */
  subscription: Observable<SubscribedOption | null>;
  canOffer: Observable<boolean>;
  /** The subscription, where it may be shown. */
  feature: Observable<SubscribedOption | false>;
}

/** What the paid options of a toll plan have in common: who may have one, and who has. */
@Injectable({ providedIn: 'root' })
export class PaidOptionsService {
  private readonly authService = inject(AuthService);
  private readonly configService = inject(ConfigService);
  private readonly planService = inject(PlanService);
  private readonly profileCacheService = inject(ProfileCacheService);
  private readonly profileService = inject(ProfileService);

  constructor() {
    void App.addListener('appStateChange', ({ isActive }) => isActive && this.refreshExpired());
  }

  follow({ type, isEnabled, isEligible, isShown }: PaidOption): PaidOptionState {
    const subscription = this.getSubscription(type);
    return {
      subscription,
      canOffer: combineLatest([isEnabled, subscription, this.profileService.getProfile()]).pipe(
        map(
          ([isEnabled, subscription, { profile }]) => isEnabled && !subscription && !!profile && !!isEligible(profile),
        ),
      ),
      feature: combineLatest([isEnabled, subscription]).pipe(
        map(([isEnabled, subscription]) => isEnabled && !!subscription && isShown(subscription) && subscription),
      ),
    };
  }

  /** Plans that could not be read change nothing, and who asks while they load anew gets what is known. */
  private getSubscription(type: OptionType): Observable<SubscribedOption | null> {
    return this.authService.getAuthenticationStatus().pipe(
      filter((status) => status !== null),
      switchMap((status) =>
        status === AuthenticationStatus.CONNECTED
          ? this.planService
              .getPlans()
              .pipe(
                scan<PlansState, SubscribedOption | null>(
                  (known, { plans }) => (plans ? findOption(plans, type) : known),
                  null,
                ),
              )
          : of(null),
      ),
      shareReplay(1),
    );
  }

  /** The answer is for all options: it is given only once. */
  private refreshExpired(): void {
    if (this.profileCacheService.isProfileCacheExpired()) {
      void firstValueFrom(this.configService.getPelmConfig(true));
      void firstValueFrom(this.profileService.getProfile(true));
    }
  }
}

function findOption(plans: Plan[], type: OptionType): SubscribedOption | null {
  const [subscription] = plans
    .filter((plan) => plan.type === PlanType.Telepeage)
    .flatMap(({ name, options }) =>
      options.filter((option) => option.type === type).map((option) => ({ ...option, planName: name })),
    );
  return subscription ?? null;
}
