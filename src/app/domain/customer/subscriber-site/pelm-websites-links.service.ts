/*
 * Turns each operation into an address on one of three web sites and opens it in the browser. Most
 * operations go through open, which adds tracking, while openSubscriberWebsiteUrl adds it only
 * when a source is given; both end in buildUrl and openUrl. Two mechanisms keep the app's data
 * fresh: openUrl renews the profile when the browser is finished, and openToChangeProfile also
 * marks the profile cache as expired. Failures to open end in the log, which is why callers can
 * drop the promise.
 */
import { Injectable, inject } from '@angular/core';
import { take } from 'rxjs';

import { BrowserService } from '@core/device/browser.service';
import {
  APP_SECURITY_CUSTOMER_WEBSITE,
  MY_PREFERENCES_WEBSITE,
  SUBSCRIBER_ACCOUNT_MANAGEMENT_WEBSITE,
  VERSION_NAME,
} from '@core/environment/environment.tokens';
import { LoggerService } from '@core/logging/logger.service';

import type { CustomerContractNumbers } from '../contract-numbers';
import { PlanType } from '../plan-type';
import { PlanService } from '../plan.service';
import { ProfileCacheService } from '../profile-cache.service';
import { ProfileService } from '../profile.service';

/** What the bank details page calls the kinds of plans. */
enum SubscriberWebsiteContractType {
  /**
   * Strings and not numbers, as the values go straight into the query parameters.
   */
  Telepeage = '0',
  Emsp = '1',
}

export interface SubscriberWebsiteLink {
  baseUrl: string;
  /** Possibly with a fragment. */
  path: string;
  queryParams?: Record<string, string>;
}

export interface BadgeNumberData {
  /**
   * Empty when there is no toll contract to take it from.
   */
  uniqueContractNumber: string;
  /** The number of the badge among those of the contract. */
  badgeNumber: string;
}

const UTM_MEDIUM = 'pelm-app';
/**
 * Shared by profileInfos, which just shows the page, and editProfile, which also has the cache
 * marked as expired.
 */
const PROFILE_PATH = '/profile/infos';
/** Pages on which nothing changes that the app shows. */
const UNCHANGING = {
  consumption: '/invoices-consos/conso',
  password: '/changer-mdp',
  sponsoring: '/avantages/av-parrain',
};
/** A badge number begins with this many digits for the country, the company and the account. */
const CUSTOMER_REFERENCE_LENGTH = 12;

/**
 * The pages of the subscriber's web site, where customers change and order everything. Each operation returns at once
 * and never fails: the page opens when it can.
 */
@Injectable({ providedIn: 'root' })
export class PelmWebsitesLinksService {
  private readonly browserService = inject(BrowserService);
  private readonly loggerService = inject(LoggerService);
  private readonly planService = inject(PlanService);
  private readonly profileCacheService = inject(ProfileCacheService);
  private readonly profileService = inject(ProfileService);
  private readonly subscriberSite = inject(SUBSCRIBER_ACCOUNT_MANAGEMENT_WEBSITE);
  private readonly accountSecuritySite = inject(APP_SECURITY_CUSTOMER_WEBSITE);
  private readonly preferencesSite = inject(MY_PREFERENCES_WEBSITE);

  /**
   * Worked out once, as each tracked address carries it.
   */
  private readonly shortApplicationVersionName = shortVersionOf(inject(VERSION_NAME));

  payInvoice(utmSource = 'regulariser-facture-impayee'): void {
    void this.open('/invoices-consos/factures', utmSource);
  }

  manageChequesVacances(utmSource = 'gerer-solde-cheques-vacances'): void {
    // The fragment may stand in the path, because buildUrl parses the address and places the query
    // before it.
    void this.open('/subscription#ancv', utmSource, { num_contract_param: this.contractNumber() });
  }

  viewAllBadges(utmSource = 'voir-autre-badge-abo'): void {
    void this.open('/badges', utmSource);
  }

  editAddress(utmSource = 'modifier-adresse'): void {
    this.openToChangeProfile('/operation/billing-address', utmSource);
  }

  editContactInfo(utmSource = 'modifier-contact'): void {
    this.openToChangeProfile('/operation/contact', utmSource);
  }

  /**
   * Has no default source, so a call without one opens the page untracked.
   */
  openSponsoringPage(utmSource?: string): void {
    void this.openSubscriberWebsiteUrl(UNCHANGING.sponsoring, utmSource);
  }

  profileInfos(utmSource?: string): void {
    void this.openSubscriberWebsiteUrl(PROFILE_PATH, utmSource);
  }

  viewConsumption(utmSource = 'exporter-consos'): void {
    void this.open(UNCHANGING.consumption, utmSource);
  }

  blockBadge(badgeNumber: string, utmSource = 'badge-perdu-vole'): void {
    // The serial goes into the path and the contract number into the query. For 250 10 0471826
    // 00123 the path is /operation/opposition/123/diagnostic.
    this.openForBadge(badgeNumber, (serial) => `/operation/opposition/${serial}/diagnostic`, utmSource);
  }

  orderBadgeSupport(badgeNumber: string, utmSource = 'commande-support-fixation'): void {
    this.openForBadge(badgeNumber, (serial) => `/operation/support-fix/${serial}/choix-supp`, utmSource);
  }

  orderBadgeReplacement(badgeNumber: string, utmSource = 'echange-badge-defectueux'): void {
    this.openForBadge(badgeNumber, (serial) => `/operation/badge-replacement/${serial}/echange`, utmSource);
  }

  orderNewBadge(badgeNumber: string, utmSource = 'ajouter-badge'): void {
    // The path does not depend on the serial; the contract number in the query tells which
    // contract the new badge is for.
    this.openForBadge(badgeNumber, () => '/operation/new-badge/command', utmSource);
  }

  emspBlockPass(passNumber: string, utmSource = 'emsp-pass-perdu-vole'): void {
    // The serial is cut from a pass number just as from a badge number, but no contract number is
    // sent along.
    void this.open(`/operation/opposition/${serialOf(passNumber)}/diagnostic`, utmSource);
  }

  emspOrderPassReplacement(passNumber: string, utmSource = 'emsp-echange-pass-defectueux'): void {
    void this.open(`/operation/badge-replacement/${serialOf(passNumber)}/echange`, utmSource);
  }

  emspOrderNewPass(_passNumber: string, utmSource = 'emsp-ajouter-pass'): void {
    void this.open('/operation/new-badge/command', utmSource);
  }

  emspManagePass(_passNumber: string, utmSource = 'emsp-gerer-pass'): void {
    void this.open('/emsp/abo-emsp', utmSource);
  }

  editTlpBankingInfo(_badgeNumber: string, utmSource = 'modifier-IBAN'): void {
    // The contract is taken from the customer's toll plan and not from the badge number.
    this.openToChangeProfile('/operation/edit-iban', utmSource, {
      num_contract_param: this.contractNumber(),
      contract_type: SubscriberWebsiteContractType.Telepeage,
    });
  }

  editEmspBankingInfo(planId: string, utmSource = 'modifier-IBAN'): void {
    // The id of the plan itself serves as the contract number here: plan 2 gives
    // num_contract_param=2 and contract_type=1.
    this.openToChangeProfile('/operation/edit-iban', utmSource, {
      num_contract_param: planId,
      contract_type: SubscriberWebsiteContractType.Emsp,
    });
  }

  editProfile(utmSource = 'edit-Profile'): void {
    this.openToChangeProfile(PROFILE_PATH, utmSource);
  }

  addPlan(type: PlanType, utmSource = 'ajouter-abonnement'): void {
    const paths = {
      [PlanType.Telepeage]: '/operation/new-abo/abonnement',
      [PlanType.Emsp]: '/operation/electric',
    };
    // A type without a path of its own leads to the start page of the site.
    this.openToChangeProfile(paths[type] ?? '', utmSource);
  }

  appSecurityUpdatePassword(): void {
    void this.openUrl(this.buildUrl({ baseUrl: this.accountSecuritySite, path: UNCHANGING.password }, false));
  }

  editCommunicationPreferences(publicToken: string): void {
    // With an empty path the parsed address still gets a slash, as in /?token=. That path is not
    // among the unchanging ones, so the profile is renewed after the visit.
    const link = { baseUrl: this.preferencesSite, path: '', queryParams: { token: publicToken } };
    void this.openUrl(this.buildUrl(link, false));
  }

  manageOptions(utmSource?: string): Promise<void> {
    return this.openSubscriberWebsiteUrl('/options', utmSource);
  }

  /** Without a source the page is opened as it is, without any tracking. */
  openSubscriberWebsiteUrl(path: string, utmSource?: string): Promise<void> {
    const queryParams = utmSource ? { utm_source: utmSource } : undefined;
    return this.openUrl(this.buildUrl({ baseUrl: this.subscriberSite, path, queryParams }, !!utmSource));
  }

  /** The web site expects accents as they are, and only what has a meaning in addresses escaped. */
  buildUrl({ baseUrl, path, queryParams }: SubscriberWebsiteLink, isTracked = true): string {
    const url = new URL(baseUrl + path);
    // Replaces any query already in the path. With no parameters the string is empty, and the
    // address then has no question mark.
    url.search = new URLSearchParams({
      ...(isTracked && { utm_medium: UTM_MEDIUM, application_version: this.shortApplicationVersionName }),
      ...queryParams,
    }).toString();
    // URLSearchParams escapes accents as well, and decodeURI brings them back but leaves reserved
    // characters escaped: %C3%A9 becomes é, while %26 and %3D stay.
    return decodeURI(url.href);
  }

  /** What the customer has paid, ordered or changed there shows in the app as soon as he comes back. */
  async openUrl(url: string): Promise<void> {
    try {
      await this.browserService.open(url);
      // The pathname has neither query nor fragment, so it can be compared with the bare paths
      // whatever tracking was added.
      if (!Object.values(UNCHANGING).includes(new URL(url).pathname)) {
        // Only the first finish after this opening counts. Without take(1) each page opened would
        // leave a subscription behind, and later visits would renew the profile several times.
        this.browserService.finished.pipe(take(1)).subscribe(() => void this.profileService.renew());
      }
    } catch (error) {
      // The error ends here, so the promise is fulfilled even when the page did not open, and
      // openToChangeProfile relies on that.
      this.loggerService.error(new Error(`Unable to open Subscriber Website URL (${url})`), { url, error });
    }
  }

  extractBadgeNumberData(badgeNumber: string, contract: CustomerContractNumbers | null): BadgeNumberData {
    return { uniqueContractNumber: contract?.uniqueContractNumber ?? '', badgeNumber: serialOf(badgeNumber) };
  }

  private open(path: string, utmSource: string, queryParams: Record<string, string> = {}): Promise<void> {
    // The source comes first and the other parameters after it, which fixes their order in the
    // address.
    const link = { baseUrl: this.subscriberSite, path, queryParams: { utm_source: utmSource, ...queryParams } };
    return this.openUrl(this.buildUrl(link));
  }

  /** The profile is read again afterwards, as the customer may have changed it on the web site. */
  private openToChangeProfile(path: string, utmSource: string, queryParams?: Record<string, string>): void {
    // Runs after a failed opening too. ProfileService looks at the mark when the app returns to
    // the foreground and then reads the profile anew.
    void this.open(path, utmSource, queryParams).then(() => this.profileCacheService.setProfileCacheExpired());
  }

  private openForBadge(number: string, path: (serial: string) => string, utmSource: string): void {
    // May yield nothing, in which case the page still opens, with an empty contract number.
    const contract = this.planService.getCustomerTelepeageContractNumbers();
    const { badgeNumber, uniqueContractNumber } = this.extractBadgeNumberData(number, contract);
    void this.open(path(badgeNumber), utmSource, { num_contract_param: uniqueContractNumber });
  }

  private contractNumber(): string {
    return this.planService.getCustomerTelepeageContractNumbers()?.uniqueContractNumber ?? '';
  }
}

/**
 * Drops the spaces and the twelve digits of the customer reference, then reads the rest in base
 * ten to lose leading zeros: 250 10 0471826 00123 leaves 00123, which gives 123. The number must
 * have digits beyond the first twelve.
 */
function serialOf(badgeNumber: string): string {
  return String(parseInt(badgeNumber.replace(/\s/g, '').slice(CUSTOMER_REFERENCE_LENGTH), 10));
}

/**
 * Keeps three parts and reduces the last to its leading number, so 22.12.01-rc gives 22.12.1. If a
 * part is missing or empty, the result is 0.0.0.
 */
function shortVersionOf(version: string): string {
  const [major, minor, patch] = version.split('.');
  return major && minor && patch ? `${major}.${minor}.${parseInt(patch, 10)}` : '0.0.0';
}
