/*
 * Gathers the profile and the default charging plan, and shares them out among the cards as
 * inputs. Both come from services as streams that are turned into signals, so the computed values
 * below follow each new answer. Pulling to refresh asks the services again and does not touch the
 * signals itself. Links to other account pages go through the profile action service and are
 * tracked under the page's path.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { RefresherCustomEvent } from '@ionic/angular';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';

import { TrackingService } from '@core/tracking/tracking.service';
import { PaymentOptionType } from '@domain/customer/payment-option-type';
import { PlanService } from '@domain/customer/plan.service';
import { ProfileService } from '@domain/customer/profile.service';
import { LinkListComponent } from '@kit/link-list/link-list.component';
import { PageComponent } from '@kit/page/page.component';
import { SteadyDirective } from '@kit/steady/steady.directive';

import { ProfileAction } from '../profile-action';
import { ProfileActionService } from '../profile-action.service';
import { AddressComponent } from './address.component';
import { BankingInfoComponent } from './banking-info.component';
import { ContactsComponent } from './contacts.component';
import { InfosComponent } from './infos.component';

/** What is known of the customer. Everything is changed on the subscriber's web site. */
@Component({
  selector: 'app-profile',
  imports: [
    AddressComponent,
    BankingInfoComponent,
    ContactsComponent,
    InfosComponent,
    IonRefresher,
    IonRefresherContent,
    LinkListComponent,
    PageComponent,
    SteadyDirective,
    TranslatePipe,
  ],
  templateUrl: './profile.page.html',
})
export default class ProfilePage {
  private readonly planService = inject(PlanService);
  private readonly profileActionService = inject(ProfileActionService);
  private readonly profileService = inject(ProfileService);
  private readonly trackingService = inject(TrackingService);

  protected readonly trackingPage = '/infos-persos/';
  protected readonly links = [
    {
      label: 'common.communication-preferences',
      action: ProfileAction.communicationPreferences,
      tracking: 'centre-preference-mon-compte',
      utm_source: 'preference-communication',
    },
    {
      label: 'common.change-password',
      action: ProfileAction.changePassword,
      tracking: 'modifier-mdp',
      utm_source: 'modifier-mdp',
    },
  ];
  /**
   * Undefined until the first answer, so the profile is undefined and no error is reported while
   * it loads. The subscription ends with the page.
   */
  private readonly state = toSignal(this.profileService.getProfile());
  private readonly emspPlan = toSignal(this.planService.getDefaultEmspPlan());
  protected readonly profile = computed(() => this.state()?.profile);
  protected readonly serviceUnavailable = computed(() => !!this.state()?.error);
  /**
   * Undefined while the plan or its options are missing, but an empty list when there are options
   * and none is an IBAN. The banking card relies on the difference: the empty list still gives a
   * charging row, without a button.
   */
  protected readonly emspIbanPaymentInfos = computed(() =>
    this.emspPlan()?.paymentOptions?.filter(({ type }) => type === PaymentOptionType.Iban),
  );

  /** Ends the refresher at once: the cards change by themselves when the answers arrive. */
  protected refreshProfile({ target }: RefresherCustomEvent): void {
    // Taking the first value subscribes to the stream, without which a cold one would not run. The
    // value itself is dropped.
    void firstValueFrom(this.profileService.getProfile(true));
    void firstValueFrom(this.planService.getPlans(true));
    void target.complete();
  }

  protected performAction(action: ProfileAction, tracking = '', utmSource?: string): void {
    // Not awaited, so the tracking event does not wait for the action to finish.
    void this.profileActionService.performProfileAction(action, utmSource);
    this.trackingService.sendCTAEvent(this.trackingPage, tracking);
  }
}
