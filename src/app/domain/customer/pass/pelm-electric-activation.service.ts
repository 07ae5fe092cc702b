/*
 * Tells whether a charging pass waits for its activation, activates it and keeps the right plan
 * selected. The observables follow the known plans and the feature switch, while the `planHas`
 * methods judge a single plan. `activatePass` sends the card number for the selected plan, reduces
 * the outcome to a boolean and shows a toast; after a success it reloads the plans and selects the
 * same one again. That step and incoming links both go through `select`. The list and the
 * selection belong to `PlanService`; nothing is stored here.
 */
import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type Observable, catchError, combineLatest, distinctUntilChanged, firstValueFrom, from, map, of } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { untilSignedOut } from '@core/auth/until-signed-out';
import { ConfigService } from '@core/config/config.service';
import { LoggerService } from '@core/logging/logger.service';
import { type RouteCommand, RoutesService } from '@core/routing/routes.service';
import { ToastMessageService } from '@core/utils/toast-message.service';
import { unlessDone } from '@core/utils/unless-done';

import { CustomerV3ApiService } from '../customer-v3-api.service';
import { EmspPlanStatus } from '../emsp-plan-status';
import { isSamePlan } from '../is-same-plan';
import type { Plan } from '../plan';
import { PlanType } from '../plan-type';
import { PlanService } from '../plan.service';

type IsWanted = (plan: Plan) => boolean;

/** Activates charging passes. A pass works once the customer has entered its number. */
@Injectable({ providedIn: 'root' })
export class PelmElectricActivationService {
  private readonly authService = inject(AuthService);
  private readonly configService = inject(ConfigService);
  private readonly customerV3ApiService = inject(CustomerV3ApiService);
  private readonly loggerService = inject(LoggerService);
  private readonly planService = inject(PlanService);
  private readonly routesService = inject(RoutesService);
  private readonly toastMessageService = inject(ToastMessageService);
  private readonly translateService = inject(TranslateService);

  hasPassToActivate(): Observable<boolean> {
    return this.hasPlan((plan) => this.planHasPassToActivate(plan));
  }

  hasFirstPassToActivate(): Observable<boolean> {
    return this.hasPlan((plan) => this.planHasFirstPassToActivate(plan));
  }

  /**
   * True for both waiting states, as a first pass is also one to activate.
   */
  planHasPassToActivate(plan: Plan): boolean {
    return this.planHasFirstPassToActivate(plan) || hasStatus(plan, EmspPlanStatus.HasPassToActivate);
  }

  planHasFirstPassToActivate(plan: Plan): boolean {
    return hasStatus(plan, EmspPlanStatus.HasFirstPassToActivate);
  }

  /** Activates the pass of the selected plan and tells the customer how that ended. */
  async activatePass(card: string): Promise<void> {
    const plan = (await firstValueFrom(this.planService.getSelectedPlan()))?.plan;
    // Without a selected plan, or with one that has nothing to activate, this ends with no request
    // and no toast.
    if (!plan || !this.planHasPassToActivate(plan)) {
      return;
    }
    // The order of the operators matters. After a lost answer the plans are read again, and only
    // if the pass is not active there is the error logged and turned into `false`. The sign-out
    // comes last, so that it ends the request as well as that second reading.
    const activation = this.customerV3ApiService.activateEmspPass(plan.id, card).pipe(
      map(() => true),
      unlessDone(() => from(this.isActive(plan))),
      catchError((error: unknown) => {
        this.loggerService.error('PelmElectricActivationService - entered activateEmspPass ERROR: ', error);
        return of(false);
      }),
      untilSignedOut(this.authService),
    );
    // A sign-out completes the stream without a value, for which `firstValueFrom` would reject if
    // it had no default. So `null` means that nobody is left to tell, unlike `false`, which is a
    // failure.
    const isActivated = await firstValueFrom(activation, { defaultValue: null });
    if (isActivated === null) {
      return;
    }
    const outcome = isActivated ? 'success' : 'fail';
    const message = this.translateService.instant(`features.pelm-electric.activation-card.toast-${outcome}`) as string;
    void (isActivated ? this.toastMessageService.success(message) : this.toastMessageService.error(message));
    if (isActivated) {
      // Has to finish before the selection, which works by index: the reloaded list may have the
      // plan at another place than before.
      await firstValueFrom(this.planService.getPlans(true));
      await this.select((other) => isSamePlan(other, plan));
    }
  }

  selectFirstPassToActivate(): Promise<void> {
    return this.select((plan) => this.planHasFirstPassToActivate(plan));
  }

  /** A link to the activation leads home, to the plan that it is about. */
  async getDestinationForIncomingLink(): Promise<RouteCommand> {
    if (await this.authService.isAuthorized()) {
      // The wishes go from narrow to wide: a pass that waits, then any pass, then simply the first
      // plan.
      await this.select(
        (plan) => this.planHasPassToActivate(plan),
        ({ type }) => type === PlanType.Emsp,
        () => true,
      );
    }
    return this.routesService.authenticatedHomepage();
  }

  /** Answers anew for each new list of plans. A failed load leaves the answer as it was. */
  private hasPlan(isWanted: IsWanted): Observable<boolean> {
    // Compares the lists by identity, so a new state that carries the same array causes no new
    // answer.
    const plans = this.planService.getKnownPlans().pipe(
      map((known) => known?.plans),
      distinctUntilChanged(),
    );
    return combineLatest([this.configService.getPelmElectricEnabled(), plans]).pipe(
      map(([isEnabled, plans]) => isEnabled && !!plans?.some(isWanted)),
    );
  }

  private async isActive(plan: Plan): Promise<boolean> {
    const plans = await this.planService.readAnew();
    // Both numbers have to match, or the active pass of another account with the same `id` would
    // pass for this one.
    return !!plans?.some((other) => isSamePlan(other, plan) && hasStatus(other, EmspPlanStatus.Active));
  }

  /** Selects the first plan that meets the first wish. If there is none, the next wish counts. */
  private async select(...wishes: IsWanted[]): Promise<void> {
    const plans = (await firstValueFrom(this.planService.getPlans())).plans ?? [];
    // Only a wish that some plan meets gets through, so `findIndex` below cannot return -1. With
    // an empty list the selection stays as it is, even for a wish that accepts any plan.
    const wish = wishes.find((isWanted) => plans.some(isWanted));
    if (wish) {
      this.planService.setSelectedPlan(plans.findIndex(wish));
    }
  }
}

/**
 * The type is checked too, so a toll plan does not count whatever its `emspPlanStatus`.
 */
const hasStatus = ({ type, emspPlanStatus }: Plan, status: EmspPlanStatus): boolean =>
  type === PlanType.Emsp && emspPlanStatus === status;
