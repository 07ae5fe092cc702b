/*
 * Turns a profile action into a page: internal ones become a navigation in the app, external ones
 * a call to the web site links service. Which external page opens can depend on the customer's
 * plans or profile, so those are read first, taking just the first value of each stream. When the
 * plan or badge that a banking page needs is missing, the general profile page opens instead.
 * Errors met on the way end in the log of the public entry method.
 */
import { Injectable, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { combineLatest, firstValueFrom } from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';
import type { Plan } from '@domain/customer/plan';
import { PlanService } from '@domain/customer/plan.service';
import { ProfileService } from '@domain/customer/profile.service';
import { PelmWebsitesLinksService } from '@domain/customer/subscriber-site/pelm-websites-links.service';

import { ProfileAction } from './profile-action';

/** Leads to where customers see and change their profile: a page of the app, or one of the subscriber's web site. */
@Injectable({ providedIn: 'root' })
export class ProfileActionService {
  private readonly loggerService = inject(LoggerService);
  private readonly navController = inject(NavController);
  private readonly pelmWebsitesLinksService = inject(PelmWebsitesLinksService);
  private readonly planService = inject(PlanService);
  private readonly profileService = inject(ProfileService);

  /** Opens the page of an action. A failure is only logged. */
  async performProfileAction(action: ProfileAction, utmSource?: string): Promise<void> {
    if (!action.external) {
      void this.navController.navigateForward(action.urlSuffix);
      return;
    }
    try {
      // The await keeps a rejection inside this try block; returning the bare promise would let it
      // pass the catch.
      await this.resolveProfileActionExternalUrl(action, utmSource);
    } catch (error) {
      this.loggerService.error(error, 'ProfileActionService - performProfileAction');
    }
  }

  async resolveProfileActionExternalUrl(action: ProfileAction, utmSource?: string): Promise<void> {
    // Actions are compared by identity, so a copy of one would match nothing. An external action
    // without a case here ends quietly and opens no page.
    switch (action) {
      case ProfileAction.changePassword:
        return this.pelmWebsitesLinksService.appSecurityUpdatePassword();
      case ProfileAction.communicationPreferences:
        return this.editCommunicationPreferences();
      case ProfileAction.editTlpBankingInfo:
        return this.editTlpBankingInfo(utmSource);
      case ProfileAction.editEmspBankingInfo:
        return this.editEmspBankingInfo(utmSource);
      case ProfileAction.editBankingInfo:
        return this.editBankingInfo(utmSource);
    }
  }

  async editTlpBankingInfo(utmSource?: string): Promise<void> {
    this.editTlpPlanBankingInfo(await firstValueFrom(this.planService.getDefaultTelepeagePlan()), utmSource);
  }

  /**
   * For callers that already have the plan. The first badge identifies the toll account; without a
   * plan or with an empty badge list, `badge` is undefined and the general page opens.
   */
  editTlpPlanBankingInfo(plan: Plan | null, utmSource?: string): void {
    const badge = plan?.badges[0];
    if (badge) {
      this.pelmWebsitesLinksService.editTlpBankingInfo(badge.number, utmSource);
    } else {
      this.pelmWebsitesLinksService.profileInfos(utmSource);
    }
  }

  async editEmspBankingInfo(utmSource?: string): Promise<void> {
    // A stream that ends without a value makes `firstValueFrom` reject, which is not the same as a
    // null plan: the first is an error, the second leads to the general page.
    const plan = await firstValueFrom(this.planService.getDefaultEmspPlan());
    if (plan) {
      this.pelmWebsitesLinksService.editEmspBankingInfo(String(plan.id), utmSource);
    } else {
      this.pelmWebsitesLinksService.profileInfos(utmSource);
    }
  }

  /** Customers who have both a toll plan and a charging plan choose on the web site. */
  async editBankingInfo(utmSource?: string): Promise<void> {
    // Gives a pair only once both streams have delivered, so a plan that is merely late is not
    // mistaken for one that does not exist.
    const [tollPlan, chargingPlan] = await firstValueFrom(
      combineLatest([this.planService.getDefaultTelepeagePlan(), this.planService.getDefaultEmspPlan()]),
    );
    if (tollPlan && !chargingPlan) {
      this.editTlpPlanBankingInfo(tollPlan, utmSource);
    } else if (chargingPlan && !tollPlan) {
      this.pelmWebsitesLinksService.editEmspBankingInfo(String(chargingPlan.id));
    } else {
      // Reached with both plans or with neither: in either case no single contract can be chosen
      // here.
      this.pelmWebsitesLinksService.profileInfos();
    }
  }

  private async editCommunicationPreferences(): Promise<void> {
    const { profile } = await firstValueFrom(this.profileService.getProfile());
    // Without a profile there is no token for the address, so nothing opens and the promise still
    // resolves.
    if (profile) {
      this.pelmWebsitesLinksService.editCommunicationPreferences(profile.publicToken);
    }
  }
}
