import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import {
  type Observable,
  Subject,
  combineLatest,
  distinctUntilChanged,
  filter,
  firstValueFrom,
  from,
  map,
  of,
  scan,
  shareReplay,
  startWith,
  switchMap,
  throwIfEmpty,
  withLatestFrom,
} from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { untilSignedOut } from '@core/auth/until-signed-out';
import { ConfigService } from '@core/config/config.service';
import { type DateInterval, TimeService } from '@core/language/time.service';
import { LoggerService } from '@core/logging/logger.service';
import { ToastMessageService } from '@core/utils/toast-message.service';
import { isSamePlan } from '@domain/customer/is-same-plan';
import type { OptionSubscription, Plan, PlanOption } from '@domain/customer/plan';
import { PlanType } from '@domain/customer/plan-type';
import { PlanService } from '@domain/customer/plan.service';
import type { Profile } from '@domain/customer/profile';
import { ProfileService } from '@domain/customer/profile.service';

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
  /** Whether the customer still sees a subscription in this state. */
  isShown: (subscription: SubscribedOption) => boolean;
}

export interface PaidOptionState {
  /** What the customer has, also while the option is switched off. */
  subscription: Observable<SubscribedOption | null>;
  /** Whether an order was sent that the known plans do not show yet: the customer may not order again. */
  isOrdered: Observable<boolean>;
  canOffer: Observable<boolean>;
  /** The subscription, or false where there is none to show. */
  feature: Observable<SubscribedOption | false>;
  /** Asks the back end, for links that open before anything is known. A user without a profile is not eligible. */
  readAnew: () => Promise<{
    isEnabled: boolean;
    isEligible: boolean;
    /** Whether the profile, which tells who is eligible, could be read now. */
    isProfileNew: boolean;
    subscription: SubscribedOption | null;
  }>;
}

const REFUSAL = 'CustomerNotEligible';
const SIGNED_OUT = 'SignedOut';

/** What the paid options of a toll plan have in common: who may have one, who has one, and how one is ordered. */
@Injectable({ providedIn: 'root' })
export class PaidOptionsService {
  private readonly authService = inject(AuthService);
  private readonly configService = inject(ConfigService);
  private readonly loggerService = inject(LoggerService);
  private readonly planService = inject(PlanService);
  private readonly profileService = inject(ProfileService);
  private readonly serviceApiBffService = inject(ServiceApiBffService);
  private readonly timeService = inject(TimeService);
  private readonly toastMessageService = inject(ToastMessageService);
  private readonly translateService = inject(TranslateService);

  /** Tells of each order that leaves (true), and of each that the back end has refused (false). */
  private readonly ordered = new Subject<Partial<Record<OptionType, boolean>>>();
  /**
   * The customer's plans, and the options ordered since those were read: newer plans show what came of the orders.
   * Plans that cannot be read change nothing. While plans load anew, subscribers get the known ones.
   */
  private readonly known = this.authService.getAuthenticationStatus().pipe(
    filter((status) => status !== null),
    switchMap((status) =>
      status === AuthenticationStatus.CONNECTED
        ? this.planService.getPlans().pipe(
            withLatestFrom(this.planService.getKnownPlans()),
            map(([, known]) => known?.plans ?? null),
          )
        : of(null),
    ),
    distinctUntilChanged(),
    switchMap((plans) =>
      this.ordered.pipe(
        scan((all, change) => ({ ...all, ...change })),
        startWith<Partial<Record<OptionType, boolean>>>({}),
        map((ordered) => ({ plans, ordered })),
      ),
    ),
    shareReplay(1),
  );
  /** The orders that are on their way for the customer who is signed in. */
  private orders = new Map<OptionType, Promise<SubscribedOption | null>>();

  constructor() {
    this.authService
      .getAuthenticationStatus()
      .pipe(filter((status) => status === AuthenticationStatus.NOT_CONNECTED))
      .subscribe(() => (this.orders = new Map()));
  }

  follow({ type, isEnabled, isEligible, isShown }: PaidOption): PaidOptionState {
    const isOrdered = this.known.pipe(map(({ plans, ordered }) => !!plans && !!ordered[type]));
    const subscription = this.known.pipe(
      map(({ plans, ordered }) => {
        const option = findOption(plans, type);
        return option && { ...option, isExtendable: option.isExtendable && !ordered[type] };
      }),
    );
    // A customer whose plans are not known may have the option already.
    const canOrder = this.known.pipe(
      map(({ plans, ordered }) => !!plans && !ordered[type] && !findOption(plans, type)),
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
        const [isProfileNew] = await Promise.all([
          this.profileService.readAnew(),
          firstValueFrom(this.configService.getPelmConfig(true)),
        ]);
        // The request for the profile may have found that the session has ended.
        if (await this.authService.isAuthorized()) {
          await firstValueFrom(this.planService.getPlans(true));
        }
        const { profile } = await firstValueFrom(this.profileService.getProfile());
        return {
          isEnabled: await firstValueFrom(isEnabled),
          isEligible: !!profile && !!isEligible(profile),
          isProfileNew,
          subscription: await firstValueFrom(subscription),
        };
      },
    };
  }

  /**
   * Buys the option, or extends it: the back end knows which. Answers what the customer has now, or null when the order
   * was accepted but the plans do not show it yet. A second call meanwhile gets the answer of the first. Who signs out
   * meanwhile gets none.
   */
  order(type: OptionType, days?: DateInterval): Promise<SubscribedOption | null> {
    const { orders } = this;
    const order =
      orders.get(type) ??
      firstValueFrom(
        from(this.place(type, days)).pipe(
          untilSignedOut(this.authService),
          throwIfEmpty(() => refusal(type, 'the customer has signed out', SIGNED_OUT)),
        ),
      )
        .catch((error: unknown) => {
          this.loggerService.error(error);
          throw error;
        })
        .finally(() => orders.delete(type));
    orders.set(type, order);
    return order;
  }

  /** Tells the customer why the order failed, if he is still there. */
  displaySubscriptionError(error: unknown): void {
    const cause = error instanceof Error && error.cause;
    if (cause === SIGNED_OUT) {
      return;
    }
    const isRefused = cause === REFUSAL;
    const key = isRefused ? 'access-error-message' : 'confirm-modal.server-error-message';
    void this.toastMessageService.error(this.translateService.instant(`features.option-tavik.${key}`) as string);
  }

  private async place(type: OptionType, days?: DateInterval): Promise<SubscribedOption | null> {
    const { orders } = this;
    // Plans that are on their way may show that the customer has just ordered on the web.
    const isOutdated = this.planService.isReading;
    const planOfTap = findTollPlan((await firstValueFrom(this.known)).plans);
    if (!(await this.isEnabled(type))) {
      throw refusal(type, 'feature is disabled');
    }
    const unsettled = await this.findUnsettled(type, days);
    if (unsettled) {
      return unsettled;
    }
    const known = isOutdated ? null : (await firstValueFrom(this.planService.getPlans())).plans;
    const plans = known ?? (await this.planService.readAnew());
    if (orders !== this.orders || (planOfTap && !isSamePlan(planOfTap, findTollPlan(plans)))) {
      throw refusal(type, 'the customer or the plan is another one by now');
    }
    return this.findOwned(plans, type, days) ?? this.orderAnew(plans, type, days);
  }

  private isEnabled(type: OptionType): Promise<boolean> {
    return firstValueFrom(
      type === OptionType.OptionDovel
        ? this.configService.getOptionDovelEnabled(true)
        : this.configService.getOptionTavikEnabled(true),
    );
  }

  /** What came of an earlier order of which the known plans do not tell yet. */
  private async findUnsettled(type: OptionType, days?: DateInterval): Promise<SubscribedOption | null> {
    const { plans, ordered } = await firstValueFrom(this.known);
    return ordered[type] ? this.findOrdered(type, findOption(plans, type), days) : null;
  }

  /** The option that the customer has already and cannot extend: an outdated page may have offered it again. */
  private findOwned(plans: Plan[] | null, type: OptionType, days?: DateInterval): SubscribedOption | null {
    const option = findOption(plans, type);
    if (!option || option.isExtendable) {
      return null;
    }
    if (this.isForOtherDays(option, days)) {
      throw refusal(type, 'the customer has it for other days');
    }
    return option;
  }

  private isForOtherDays({ startDate, endDate }: SubscribedOption, days?: DateInterval): boolean {
    const isOther = (date?: string, day?: Date): boolean =>
      !!date && !!day && !this.timeService.isSameDay(this.timeService.parseISO(date), day);
    return isOther(startDate, days?.start) || isOther(endDate, days?.end);
  }

  private async orderAnew(
    plans: Plan[] | null,
    type: OptionType,
    days?: DateInterval,
  ): Promise<SubscribedOption | null> {
    const { orders } = this;
    const name = nameOf(type);
    // The next customer hears nothing of this order.
    const tell = (isOrdered: boolean): void => {
      if (orders === this.orders) {
        this.ordered.next({ [type]: isOrdered });
      }
    };
    const plan = findTollPlan(plans);
    if (!plan) {
      throw new Error(`Failed to subscribe to ${name}, planService.getDefaultPlan.)`);
    }
    tell(true);
    const failure = await this.send({
      planId: plan.id,
      customerReference: plan.customerReference,
      type,
      startDate: days ? this.timeService.startOfDay(days.start).toISOString() : null,
      endDate: days ? this.timeService.endOfDay(days.end).toISOString() : null,
    });
    const isRefused = failure?.error === REFUSAL;
    // An order that was not refused may have been accepted, now or earlier, even when its request failed.
    const option = isRefused ? null : await this.findOrdered(type, findOption(plans, type), failure ? days : undefined);
    if (failure && !option) {
      if (isRefused) {
        tell(false);
      }
      throw new Error(`Failed to subscribe to ${name} (HTTP POST operation failed.)`, { cause: failure.error });
    }
    if (!option) {
      // The plans that were read meanwhile are still from before the order.
      tell(true);
      this.loggerService.error(`Subscribed to ${name} successfully but failed to retrieve updated plan/subscription`);
    }
    return option;
  }

  /** Answers the failure, if there is one. */
  private async send(order: OptionSubscription): Promise<{ error: unknown } | null> {
    try {
      await firstValueFrom(this.serviceApiBffService.postSubscribe(order));
      return null;
    } catch (error) {
      return error instanceof HttpErrorResponse ? error : { error };
    }
  }

  /**
   * The option after an order; null when it is as before, or cannot be read. Unless the order was accepted, it must be
   * for the ordered days.
   */
  private async findOrdered(
    type: OptionType,
    before: SubscribedOption | null,
    days?: DateInterval,
  ): Promise<SubscribedOption | null> {
    const option = findOption(await this.planService.readAnew(), type);
    const isAsBefore = !!before && option?.endDate === before.endDate;
    return !option || isAsBefore || this.isForOtherDays(option, days) ? null : option;
  }
}

const nameOf = (type: OptionType): string => type.replace('Option', 'option ');

const refusal = (type: OptionType, reason: string, cause?: string): Error =>
  new Error(`Refused to subscribe to ${nameOf(type)} because ${reason}`, { cause });

/** Paid options belong to the customer's first toll plan. */
const findTollPlan = (plans: Plan[] | null): Plan | undefined => plans?.find(({ type }) => type === PlanType.Telepeage);

function findOption(plans: Plan[] | null, type: OptionType): SubscribedOption | null {
  const [subscription] = (plans ?? [])
    .filter((plan) => plan.type === PlanType.Telepeage)
    .flatMap(({ name, options }) =>
      options.filter((option) => option.type === type).map((option) => ({ ...option, planName: name })),
    );
  return subscription ?? null;
}
