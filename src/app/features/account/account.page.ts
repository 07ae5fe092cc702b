/*
 * Gathers the links of the account page and carries out what the user picks from them. Profile
 * links go to `ProfileActionService`, while help links are either handled here, when they need a
 * phone number or address of their own, or passed on to `HelpService`. The profile arrives as a
 * stream that is turned into signals, from which the name and the choice of assistance links are
 * derived. Most handlers start their action without waiting for it and then send a tracking event,
 * so an event tells of a tap, not of a success.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';

import { AuthService } from '@core/auth/auth.service';
import { WebsiteLinks } from '@core/config/website-links';
import { PREMIUM_CUSTOMER_SERVICE_PHONE } from '@core/environment/environment.tokens';
import { TrackingService } from '@core/tracking/tracking.service';
import { lastGiven } from '@core/utils/last-given';
import { AccountService } from '@domain/customer/account/account.service';
import { HeaderComponent } from '@domain/customer/account/header.component';
import { type HelpAction, HelpService } from '@domain/customer/account/help.service';
import { MultiAccountMessageComponent } from '@domain/customer/account/multi-account-message.component';
import { SponsoringPromoComponent } from '@domain/customer/account/sponsoring-promo.component';
import { PelmElectricAdBannerComponent } from '@domain/customer/pass/pelm-electric-ad-banner.component';
import { ProfileService } from '@domain/customer/profile.service';
import { VersionLabelComponent } from '@domain/customer/version-label.component';
import { PromotionButtonComponent } from '@domain/options/promotion-button.component';
import { PromotionType } from '@domain/options/promotion-type';
import { TosModalService } from '@domain/terms/tos-modal.service';
import { type Link, LinkListComponent } from '@kit/link-list/link-list.component';
import { SteadyDirective } from '@kit/steady/steady.directive';

import { ProfileAction } from './profile-action';
import { ProfileActionService } from './profile-action.service';

/**
 * `tracking` names the tap in this page's own event, while `utmSource` travels with the action to
 * the web site. They can differ, as for the communication preferences.
 */
interface AccountProfileLink extends Link {
  action: ProfileAction;
  tracking: string;
  utmSource?: string;
}

/**
 * Adds the three actions that this page performs itself to those that `HelpService` can open.
 */
type AssistanceAction = HelpAction | 'customer service' | 'customer service premium' | 'premium assistance';

interface AssistanceLink extends Link {
  action: AssistanceAction;
}

const PROFILE_LINKS: readonly AccountProfileLink[] = [
  { label: 'pages.more.personal-info', action: ProfileAction.profile, tracking: 'infos-persos' },
  {
    label: 'common.communication-preferences',
    action: ProfileAction.communicationPreferences,
    tracking: 'centre-preferences',
    utmSource: 'preference-communication',
  },
  {
    label: 'common.change-password',
    action: ProfileAction.changePassword,
    tracking: 'modifier-mdp',
    utmSource: 'modifier-mdp',
  },
  {
    label: 'pages.more.edit-iban',
    action: ProfileAction.editBankingInfo,
    tracking: 'modifier-IBAN',
    utmSource: 'modifier-IBAN',
  },
];
/**
 * These links are offered to every customer; one of the two lists below follows them.
 */
const ASSISTANCE: readonly AssistanceLink[] = [
  { label: 'pages.assistance.faq-label', action: 'faq' },
  { label: 'pages.assistance.support-label', action: 'support' },
  { label: 'pages.assistance.contact-label', action: 'contact' },
  { label: 'pages.assistance.components.assistance-card.shop-title', action: 'shop' },
];
const CUSTOMER_SERVICE: readonly AssistanceLink[] = [
  {
    label: 'pages.assistance.components.assistance-card.customer-service-title',
    action: 'customer service',
    isBold: true,
  },
];
/**
 * Takes the place of the ordinary customer service link, so that a premium customer does not see
 * two numbers to call.
 */
const PREMIUM: readonly AssistanceLink[] = [
  {
    label: 'pages.assistance.components.assistance-card.customer-service-premium-title',
    action: 'customer service premium',
    isBold: true,
  },
  {
    label: 'pages.assistance.components.assistance-card.premium-assistance-title',
    action: 'premium assistance',
  },
];

/** What customers can do about their account, and where they find help. */
@Component({
  selector: 'app-account',
  imports: [
    HeaderComponent,
    IonContent,
    LinkListComponent,
    MultiAccountMessageComponent,
    PelmElectricAdBannerComponent,
    PromotionButtonComponent,
    SponsoringPromoComponent,
    SteadyDirective,
    TranslatePipe,
    VersionLabelComponent,
  ],
  templateUrl: './account.page.html',
  styleUrl: './account.page.scss',
})
export default class AccountPage {
  private readonly accountService = inject(AccountService);
  private readonly authService = inject(AuthService);
  private readonly helpService = inject(HelpService);
  private readonly profileActionService = inject(ProfileActionService);
  /**
   * Has to stand above the signals below: fields are initialised in order, and those call this
   * service straight away.
   */
  private readonly profileService = inject(ProfileService);
  private readonly tosModalService = inject(TosModalService);
  private readonly trackingService = inject(TrackingService);
  private readonly premiumAssistance = inject(WebsiteLinks).premiumAssistance;
  private readonly premiumCustomerServicePhone = inject(PREMIUM_CUSTOMER_SERVICE_PHONE);

  protected readonly screenName = '/mon-compte/';
  protected readonly backUrl = '/tabs/home/account';
  protected readonly pelmTeam = PromotionType.PelmTeam;
  protected readonly profileLinks = PROFILE_LINKS;
  /**
   * Kept apart from the assistance links, but typed like them, so the same handler can take its
   * action.
   */
  protected readonly privacyLinks: readonly AssistanceLink[] = [
    { label: 'pages.assistance.personal-data-policy-label', action: 'privacy' },
  ];

  /**
   * Undefined until the first state arrives, which is why the readers below use `?.`.
   */
  private readonly state = toSignal(this.profileService.getProfile());
  /** The last profile that was read: a failed fetch does not take it from the screen. */
  protected readonly profile = lastGiven(() => this.state()?.profile ?? undefined);
  /**
   * Becomes true with the first state, even one without a profile. This tells "still loading" from
   * "loaded, but nothing found".
   */
  protected readonly profileWasHandled = computed(() => !!this.state());
  protected readonly displayPelmTeamPromo = toSignal(this.profileService.getPelmTeamActive());
  /**
   * Built on the kept profile, so the name outlasts a failed fetch; it is empty until a profile
   * has been read.
   */
  protected readonly userName = computed(() => {
    const profile = this.profile();
    return profile ? this.profileService.getName(profile) : '';
  });
  /**
   * Reads the current state rather than the kept profile: while there is none, the ordinary
   * customer service is offered. A premium customer gets 4 + 2 = 6 links, others 4 + 1 = 5.
   */
  protected readonly assistanceLinks = computed(() => [
    ...ASSISTANCE,
    ...(this.state()?.profile?.isPremium ? PREMIUM : CUSTOMER_SERVICE),
  ]);

  /**
   * Ionic keeps a page alive beneath the ones opened over it, so this hook also counts a return to
   * the page, which `ngOnInit` would miss.
   */
  ionViewWillEnter(): void {
    this.trackingService.trackScreen(this.screenName);
  }

  /**
   * The promise can be dropped because the service catches and logs the failures of external
   * actions itself.
   */
  protected performProfileAction({ action, tracking, utmSource }: AccountProfileLink): void {
    void this.profileActionService.performProfileAction(action, utmSource);
    this.sendEvent(tracking);
  }

  /**
   * Once the three own cases are taken out, the compiler narrows the rest to `HelpAction`. A new
   * action that is added only to `AssistanceAction` therefore fails to compile in the default
   * branch until it gets a case.
   */
  protected performAssistanceAction(action: AssistanceAction): void {
    switch (action) {
      case 'customer service':
        void this.helpService.callCustomerService();
        return this.sendEvent('appel-service-clients');
      case 'customer service premium':
        void this.helpService.call(this.premiumCustomerServicePhone);
        return this.sendEvent('appel-service-clients-VIP');
      case 'premium assistance':
        void this.accountService.performAction(this.premiumAssistance);
        return this.sendEvent('assistance-premium');
      default:
        // No event is sent from here; the screen name goes along with the action instead.
        return this.helpService.open(action, this.screenName);
    }
  }

  protected openTerms(): void {
    void this.tosModalService.open(false);
    this.sendEvent('conditions-generales-dutilisation');
  }

  /**
   * Passes on the screen name and sends no event of its own.
   */
  protected disconnect(): void {
    void this.authService.disconnect(this.screenName);
  }

  private sendEvent(action: string): void {
    this.trackingService.sendCTAEvent(this.screenName, action);
  }
}
