import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import {
  BehaviorSubject,
  type Observable,
  combineLatest,
  filter,
  firstValueFrom,
  map,
  of,
  shareReplay,
  switchMap,
  withLatestFrom,
} from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { ConfigService } from '@core/config/config.service';
import { type DateInterval, TimeService } from '@core/language/time.service';
import { LoggerService } from '@core/logging/logger.service';
import { ToastMessageService } from '@core/utils/toast-message.service';
import { isSamePlan } from '@domain/customer/is-same-plan';
import type { OptionSubscription, Plan, PlanOption } from '@domain/customer/plan';
import { PlanType } from '@domain/customer/plan-type';
import { PlanService } from '@domain/customer/plan.service';
import type { Profile } from '@domain/customer/profile';
import { ProfileCacheService } from '@domain/customer/profile-cache.service';
import { ProfileService } from '@domain/customer/profile.service';
import { App } from '@plugins/app/app';

import { OptionType } from './option-type';
import { ServiceApiBffService } from './service-api-bff.service';

/** A paid option that the customer has. */
export interface SubscribedOption extends PlanOption {
  planName: string;
}

export interface PaidOption {
  type: OptionType;
  isEnabled: Observable<boolean>;
  isEligible: (profile: Profile) => boolean | undefined;
  /** Whether a subscription in this state is still shown. */
  isShown: (subscription: SubscribedOption) => boolean;
}

export interface PaidOptionState {
  /** Also while the option is switched off. */
  subscription: Observable<SubscribedOption | null>;
  /** An order has left, and the plans that are known are from before: nobody may order again. */
  isOrdered: Observable<boolean>;
  canOffer: Observable<boolean>;
  /** The subscription, where it may be shown. */
  feature: Observable<SubscribedOption | false>;
  /** Also for a link that comes before anything is known. Who has no profile is not eligible. */
  readAnew: () => Promise<{ isEnabled: boolean; isEligible: boolean; subscription: SubscribedOption | null }>;
}

const REFUSAL = 'CustomerNotEligible';

/** What the paid options of a toll plan have in common: who may have one, who has, and how one is ordered. */
@Injectable({ providedIn: 'root' })
export class PaidOptionsService {
  private readonly authService = inject(AuthService);
  private readonly configService = inject(ConfigService);
  private readonly loggerService = inject(LoggerService);
  private readonly planService = inject(PlanService);
  private readonly profileCacheService = inject(ProfileCacheService);
  private readonly profileService = inject(ProfileService);
  private readonly serviceApiBffService = inject(ServiceApiBffService);
  private readonly timeService = inject(TimeService);
  private readonly toastMessageService = inject(ToastMessageService);
  private readonly translateService = inject(TranslateService);

  /** Plans that could not be read change nothing, and who asks while they load anew gets what is known. */
  private readonly plans = this.authService.getAuthenticationStatus().pipe(
    filter((status) => status !== null),
    switchMap((status) =>
      status === AuthenticationStatus.CONNECTED
        ? this.planService.getPlans().pipe(
            withLatestFrom(this.planService.getKnownPlans()),
            map(([, known]) => known?.plans ?? null),
          )
        : of(null),
    ),
    shareReplay(1),
  );
  /** The plans from before the last order of each option. */
  private readonly plansBefore = new BehaviorSubject<Partial<Record<OptionType, Plan[] | null>>>({});
  /** On their way for the customer who is signed in. */
  private orders = new Map<OptionType, Promise<SubscribedOption | null>>();

  constructor() {
    this.authService
      .getAuthenticationStatus()
      .pipe(filter((status) => status === AuthenticationStatus.NOT_CONNECTED))
      .subscribe(() => {
        this.orders = new Map();
        this.plansBefore.next({});
      });
    void App.addListener('appStateChange', ({ isActive }) => isActive && this.refreshExpired());
  }

  follow({ type, isEnabled, isEligible, isShown }: PaidOption): PaidOptionState {
    const isOrdered = combineLatest([this.plans, this.plansBefore]).pipe(
      map(([plans, before]) => !!plans && plans === before[type]),
    );
    const subscription = combineLatest([this.plans, isOrdered]).pipe(
      map(([plans, isOrdered]) => {
        const option = plans && findOption(plans, type);
        return option && { ...option, isExtendable: option.isExtendable && !isOrdered };
      }),
    );
    // Whose plans are not known may have it already.
    const canOrder = combineLatest([this.plans, isOrdered]).pipe(
      map(([plans, isOrdered]) => !!plans && !isOrdered && !findOption(plans, type)),
    );
    return {
      subscription,
      isOrdered,
      canOffer: combineLatest([isEnabled, canOrder, this.profileService.getProfile()]).pipe(
        map(([isEnabled, canOrder, { profile }]) => isEnabled && canOrder && !!profile && !!isEligible(profile)),
      ),
      feature: combineLatest([isEnabled, subscription]).pipe(
        map(([isEnabled, subscription]) => isEnabled && !!subscription && isShown(subscription) && subscription),
      ),
      readAnew: async () => {
        const [{ profile }] = await Promise.all([
          firstValueFrom(this.profileService.getProfile(true)),
          firstValueFrom(this.configService.getPelmConfig(true)),
        ]);
        await firstValueFrom(this.planService.getPlans()); // those that come with the profile
        return {
          isEnabled: await firstValueFrom(isEnabled),
          isEligible: !!profile && !!isEligible(profile),
          subscription: await firstValueFrom(subscription),
        };
      },
    };
  }

  /**
   * Buys the option, or extends it: the back end knows which. Answers what the customer has now, or null when the order
   * was taken and the plans do not tell yet. Who orders again meanwhile gets the answer of the order that is on its way.
   */
  order(type: OptionType, days?: DateInterval): Promise<SubscribedOption | null> {
    const { orders } = this;
    const order =
      orders.get(type) ??
      this.place(type, days)
        .catch((error: unknown) => {
          this.loggerService.error(error);
          throw error;
        })
        .finally(() => orders.delete(type));
    orders.set(type, order);
    return order;
  }

  /** Tells the customer why there is no option. */
  displaySubscriptionError(error: unknown): void {
    const isRefused = error instanceof Error && error.cause === REFUSAL;
    const key = isRefused ? 'access-error-message' : 'confirm-modal.server-error-message';
    void this.toastMessageService.error(this.translateService.instant(`features.option-tavik.${key}`) as string);
  }

  private async place(type: OptionType, days?: DateInterval): Promise<SubscribedOption | null> {
    const name = type.replace('Option', 'option ');
    const { orders } = this;
    const planOfTap = findTollPlan(await firstValueFrom(this.plans));
    const isEnabled =
      type === OptionType.OptionDovel
        ? this.configService.getOptionDovelEnabled(true)
        : this.configService.getOptionTavikEnabled(true);
    if (!(await firstValueFrom(isEnabled))) {
      throw new Error(`Refused to subscribe to ${name} because feature is disabled`);
    }
    const isUnsettled = (await firstValueFrom(this.plans)) === this.plansBefore.value[type];
    const earlier = isUnsettled && (await this.findOrdered(type));
    if (earlier) {
      return earlier;
    }
    const plans = (await firstValueFrom(this.planService.getPlans())).plans ?? (await this.planService.readAnew());
    const plan = findTollPlan(plans);
    if (orders !== this.orders || (planOfTap && !isSamePlan(planOfTap, plan))) {
      throw new Error(`Refused to subscribe to ${name} because the customer or the plan is another one by now`);
    }
    const owned = findOption(plans ?? [], type);
    if (owned && !owned.isExtendable) {
      // Ordered before, by a page that did not hear of it.
      const isForOtherDays =
        days && owned.startDate && !this.timeService.isSameDay(this.timeService.parseISO(owned.startDate), days.start);
      if (isForOtherDays) {
        throw new Error(`Refused to subscribe to ${name} because the customer has it for other days`);
      }
      return owned;
    }
    if (!plan) {
      throw new Error(`Failed to subscribe to ${name}, planService.getDefaultPlan.)`);
    }
    this.setPlansBefore(type, plans);
    const failure = await this.send({
      planId: plan.id,
      customerReference: plan.customerReference,
      type,
      startDate: days ? this.timeService.startOfDay(days.start).toISOString() : null,
      endDate: days ? this.timeService.endOfDay(days.end).toISOString() : null,
    });
    const isRefused = failure?.error === REFUSAL;
    // Otherwise it may have been taken, now or before, whatever came back.
    const option = isRefused ? null : await this.findOrdered(type);
    if (failure && !option) {
      if (isRefused) {
        this.setPlansBefore(type, null);
      }
      throw new Error(`Failed to subscribe to ${name} (HTTP POST operation failed.)`, { cause: failure.error });
    }
    if (!option) {
      this.setPlansBefore(type, await firstValueFrom(this.plans));
      this.loggerService.error(`Subscribed to ${name} successfully but failed to retrieve updated plan/subscription`);
    }
    return option;
  }

  /** The failure, if there is one. */
  private async send(order: OptionSubscription): Promise<{ error: unknown } | null> {
    try {
      await firstValueFrom(this.serviceApiBffService.postSubscribe(order));
      return null;
    } catch (error) {
      return error instanceof HttpErrorResponse ? error : { error };
    }
  }

  /** What the last order has changed; null when that was nothing, or cannot be read. */
  private async findOrdered(type: OptionType): Promise<SubscribedOption | null> {
    const before = findOption(this.plansBefore.value[type] ?? [], type);
    const option = findOption((await this.planService.readAnew()) ?? [], type);
    const isAsBefore = !!before && option?.endDate === before.endDate;
    return isAsBefore ? null : option;
  }

  private setPlansBefore(type: OptionType, plans: Plan[] | null): void {
    this.plansBefore.next({ ...this.plansBefore.value, [type]: plans });
  }

  /** The answer is for all options: it is given only once. */
  private refreshExpired(): void {
    if (this.profileCacheService.isProfileCacheExpired()) {
      void firstValueFrom(this.configService.getPelmConfig(true));
      void firstValueFrom(this.profileService.getProfile(true));
    }
  }
}

/** Paid options belong to the customer's first one. */
const findTollPlan = (plans: Plan[] | null): Plan | undefined => plans?.find(({ type }) => type === PlanType.Telepeage);

function findOption(plans: Plan[], type: OptionType): SubscribedOption | null {
  const [subscription] = plans
    .filter((plan) => plan.type === PlanType.Telepeage)
    .flatMap(({ name, options }) =>
      options.filter((option) => option.type === type).map((option) => ({ ...option, planName: name })),
    );
  return subscription ?? null;
}
