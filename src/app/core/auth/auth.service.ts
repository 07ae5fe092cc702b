/*
 * Signs customers in and out through OidcService and publishes whether one is signed in. login and
 * logout register their listeners, send the request and wait on a promise from outcomeOf, which
 * the first matching event settles. Those listeners also update the shared status, which
 * leaveCustomerPages reads to decide on navigation, and the last claims, with which checkNewTokens
 * compares a renewed access token. initializeAuthenticationStatus has to run early, as it
 * registers the token listeners and sets the first status. disconnect and changeAccount build on
 * login and logout and add the loading overlay and the navigation.
 */
import { DOCUMENT, Injectable, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { BehaviorSubject, ReplaySubject, firstValueFrom, type Observable } from 'rxjs';

import { ConfigService } from '@core/config/config.service';
import { BrowserService } from '@core/device/browser.service';
import {
  APP_SECURITY_CUSTOMER_WEBSITE,
  SUBSCRIBER_ACCOUNT_MANAGEMENT_WEBSITE,
} from '@core/environment/environment.tokens';
import { LanguageService } from '@core/language/language.service';
import { LoggerService } from '@core/logging/logger.service';
import { NetworkService } from '@core/network/network.service';
import { LoadingService } from '@core/overlays/loading.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import type { Claims } from '@plugins/app-auth/app-auth';

import { AuthenticationStatus } from './authentication-status';
import { nameOtherAccounts, nameSameCustomer } from './claims';
import { failureReason } from './failure-reason';
import { LOGIN_ROUTE } from './login-route';
import { OidcService } from './oidc.service';

/** How a request to the provider ended. */
export type AuthOutcome = 'success' | 'failure' | 'cancelled';

/**
 * Upper limit of the wait for one logout page in browserPageLoaded, so that a page that does not
 * report back cannot hold up the sign-out.
 */
const PAGE_LOAD_TIMEOUT_MS = 3000;

/** Whether a customer is signed in, and the way in and out. Guests are always welcome. */
@Injectable({ providedIn: 'root' })
export class AuthService {
  private readonly browserService = inject(BrowserService);
  private readonly configService = inject(ConfigService);
  private readonly document = inject(DOCUMENT);
  private readonly languageService = inject(LanguageService);
  private readonly loadingService = inject(LoadingService);
  private readonly loggerService = inject(LoggerService);
  private readonly modalService = inject(ModalService);
  private readonly navController = inject(NavController);
  private readonly networkService = inject(NetworkService);
  private readonly oidcService = inject(OidcService);
  private readonly trackingService = inject(TrackingService);
  private readonly subscriberWebsite = inject(SUBSCRIBER_ACCOUNT_MANAGEMENT_WEBSITE);
  private readonly appSecurityWebsite = inject(APP_SECURITY_CUSTOMER_WEBSITE);
  private readonly platforms = inject(Platform).platforms();

  private readonly status = new BehaviorSubject<AuthenticationStatus | null>(null);
  /**
   * Replays its last signal, so a subscriber that comes after a token renewal still learns that
   * the plans have to be fetched.
   */
  private readonly idClaimsUpdated = new ReplaySubject<void>(1);
  /**
   * True after isAuthorized has answered false only because the plugin failed; the next real
   * answer then sets the status and resets this.
   */
  private isStatusAssumed = false;
  /** The claims of the last access token. */
  private lastIdClaims: Claims = {};
  /**
   * Settles the promise of the latest request. It does nothing before the first request, and
   * calling it on a promise already settled has no effect.
   */
  private endRequest: (outcome: AuthOutcome) => void = () => {};

  /** Null until the first status is known. */
  get authenticationStatus(): AuthenticationStatus | null {
    return this.status.value;
  }

  getAuthenticationStatus(): Observable<AuthenticationStatus | null> {
    return this.status.asObservable();
  }

  /** Signals that the access token now names other accounts, whose plans have to be fetched. */
  idClaimsUpdatedInAccessToken(): Observable<void> {
    return this.idClaimsUpdated.asObservable();
  }

  /**
   * Drops a status equal to the current one, so subscribers hear of changes only, although several
   * paths may report the same state.
   */
  setAuthenticationStatus(status: AuthenticationStatus): void {
    if (status !== this.authenticationStatus) {
      this.status.next(status);
    }
  }

  async initializeAuthenticationStatus(onRefreshTokenExpired: () => void): Promise<void> {
    await this.oidcService.onRefreshTokenExpired(() => {
      this.loggerService.info('[OIDC] Refresh Token Expired');
      this.trackingService.sendAuthEvent('refreshtoken-expired');
      this.setAuthenticationStatus(AuthenticationStatus.NOT_CONNECTED);
      onRefreshTokenExpired();
    });
    // A failed check ends in the log here, so the callback does not hand a rejected promise to
    // OidcService.
    await this.oidcService.onTokenRequestPerformed(() =>
      this.checkNewTokens().catch((error: unknown) => this.loggerService.error(failureReason(error))),
    );
    // If the plugin fails here, the status becomes NOT_CONNECTED for the time being, and the next
    // successful isAuthorized call puts it right.
    this.setAuthenticationStatus(statusOf(await this.isAuthorized()));
  }

  /** `hint` is the number of the customer who is expected to sign in, or "". */
  login(hint: string): Promise<AuthOutcome> {
    this.trackingService.sendAuthEvent('authentication-init');
    return this.outcomeOf(async (end) => {
      // The listeners have to be in place before the request goes out, or a quick answer could
      // find nobody listening.
      await Promise.all([
        this.oidcService.onAuthenticationSuccess(async ({ isAuthorized }) => {
          this.loggerService.info('[OIDC] Login Success');
          // These claims are what the next renewed token is compared with. If they cannot be read,
          // the earlier ones stay.
          this.saveLastIdClaims(await this.readClaims());
          this.trackingService.sendAuthEvent('authentication-success');
          this.setAuthenticationStatus(AuthenticationStatus.CONNECTED);
          end(isAuthorized ? 'success' : 'cancelled');
        }),
        this.oidcService.onAuthenticationFailed((payload) => {
          this.loggerService.error(new Error('[OIDC] Login Failed'));
          this.loggerService.error(failureReason(payload));
          this.trackingService.sendAuthEvent('authentication-failed');
          end('failure');
        }),
        this.oidcService.onAuthenticationCancelled((payload) => {
          this.loggerService.info(new Error('[OIDC] Login Cancelled'));
          this.loggerService.info(failureReason(payload));
          this.trackingService.sendAuthEvent('authentication-cancelled');
          end('cancelled');
        }),
      ]);
      await this.oidcService.authorizationRequest(String(hint), this.languageService.getAppLanguage());
    });
  }

  logout(): Promise<AuthOutcome> {
    this.trackingService.sendAuthEvent('endsession-init');
    return this.outcomeOf(async (end) => {
      // Ionic also reports "mobileweb" for a mobile browser, so this holds only for the iOS app
      // itself. The two website sign-outs run one after the other because they share the in-app
      // browser, and their own errors are logged rather than thrown, so the provider's session is
      // still ended.
      if (this.platforms.includes('ios') && !this.platforms.includes('mobileweb')) {
        await this.logoutFromSubscriberWebsite();
        if (await firstValueFrom(this.configService.getAppSecurityCustomerEnabled())) {
          await this.logoutFromAppSecurityCustomerWebsite();
        }
      }
      await Promise.all([
        this.oidcService.onEndSessionSuccess(() => {
          this.loggerService.info('[OIDC] Logout Success');
          // With empty claims, the next customer's first token is not taken for a change of
          // accounts.
          this.clearLastIdClaims();
          this.oidcService.clearTokenRequestPerformed();
          this.trackingService.sendAuthEvent('endsession-success');
          // Set before the request ends, because disconnect and changeAccount read the status as
          // soon as the outcome is there.
          this.setAuthenticationStatus(AuthenticationStatus.NOT_CONNECTED);
          end('success');
        }),
        this.oidcService.onEndSessionFailed((payload) => {
          this.loggerService.error(new Error('[OIDC] Logout Failed'));
          this.loggerService.error(failureReason(payload));
          this.trackingService.sendAuthEvent('endsession-failed');
          end('failure');
        }),
      ]);
      await this.oidcService.endSessionRequest();
    });
  }

  /** Whether a customer is signed in; false while the plugin fails, whose next answer then corrects the status. */
  async isAuthorized(): Promise<boolean> {
    try {
      const isAuthorized = await this.oidcService.isAuthorized();
      // Only the first answer after a failure touches the status. For example, a failure at the
      // start gives NOT_CONNECTED, and a later true publishes CONNECTED.
      if (this.isStatusAssumed) {
        this.isStatusAssumed = false;
        this.setAuthenticationStatus(statusOf(isAuthorized));
      }
      return isAuthorized;
    } catch (error) {
      this.loggerService.error(failureReason(error), 'AuthService - isAuthorized');
      this.isStatusAssumed = true;
      return false;
    }
  }

  /**
   * As hasSkippedLogin resolves to true, the result is true and the plugin is not asked.
   */
  async isAuthorizedOrSkippedLogin(): Promise<boolean> {
    return (await this.hasSkippedLogin()) || this.isAuthorized();
  }

  /** Always true: everybody who is not signed in counts as a guest who has skipped the login. */
  async hasSkippedLogin(): Promise<boolean> {
    return true;
  }

  getAccessToken(): Promise<string> {
    return this.oidcService.getAccessToken();
  }

  /**
   * With a `screen`, the tap is counted before the sign-out starts. Navigation waits until the
   * covered work has ended.
   */
  async disconnect(screen?: string): Promise<void> {
    const outcome = await this.loadingService.cover(() => {
      if (screen) {
        this.trackingService.sendCTAEvent(screen, 'deconnexion');
      }
      return this.logout();
    });
    await this.leaveCustomerPages(outcome);
  }

  async changeAccount(hint = ''): Promise<void> {
    const outcome = await this.loadingService.cover(async () => {
      const signedOut = await this.logout();
      // The login starts only after a successful sign-out; otherwise the outcome of the sign-out
      // is passed on. A customer who signs out and then cancels the login is NOT_CONNECTED and
      // lands on the login page without an error modal.
      return signedOut === 'success' ? this.login(hint) : signedOut;
    });
    if (outcome === 'success') {
      // Reloading rebuilds the whole app, so no state held in memory for the previous customer
      // survives.
      this.document.location.reload();
    } else {
      await this.leaveCustomerPages(outcome);
    }
  }

  logoutFromSubscriberWebsite(): Promise<void> {
    return this.logoutFromWebsite('Espace Client', `${this.subscriberWebsite}/logout?sid=true`);
  }

  logoutFromAppSecurityCustomerWebsite(): Promise<void> {
    return this.logoutFromWebsite('App Security Customer', `${this.appSecurityWebsite}/logout`);
  }

  /** Waits until the in-app browser has loaded its page, but only for a limited time. */
  async browserPageLoaded(url: string): Promise<void> {
    // The timer and the page event race for one promise: the first call of resolve decides the
    // text, the second has no effect. Without an event the log reads "reached timeout (3000ms)",
    // and the caller goes on as after a loaded page.
    const { promise: outcome, resolve } = Promise.withResolvers<string>();
    const timer = setTimeout(() => resolve(`reached timeout (${PAGE_LOAD_TIMEOUT_MS}ms)`), PAGE_LOAD_TIMEOUT_MS);
    const listener = this.browserService.browser.addListener('browserPageLoaded', () => resolve('successfully loaded'));
    this.loggerService.info(`[OIDC-SSO] Endpoint '${url}' ${await outcome}`);
    clearTimeout(timer);
    // Removes the listener, so that listeners do not pile up from one sign-out page to the next.
    await (await listener).remove();
  }

  async getLoginStatus(email: string): Promise<string> {
    const { Accounts } = await firstValueFrom(this.oidcService.getLoginStatus(email));
    // Only the first account counts; an address without accounts gives "".
    return Accounts[0]?.SubscriberTypeEnum ?? '';
  }

  /** The customer's identifier in the customer base; null when nobody is signed in. */
  async getRdqId(): Promise<string | null> {
    // Failures are logged and end in null too, so a caller cannot tell them from a customer who is
    // not signed in.
    try {
      if (await this.isAuthorized()) {
        return (await this.oidcService.getDecodedAccessToken())['sub'] as string;
      }
      this.loggerService.warn('Cannot get RDQ id ! User not authenticated');
    } catch (error) {
      this.loggerService.error('Failed to fetch user id', error);
    }
    return null;
  }

  /** Tells the customer that the tokens name different customers: the only way on is to sign in again. */
  async showProfileChangedReconnectModal(screen?: string): Promise<void> {
    const shown = await this.modalService.show(
      async () => (await import('@kit/pop-in/pop-in.component')).PopInComponent,
      {
        title: 'modals.profile-changed-reconnect.title',
        message: 'modals.profile-changed-reconnect.message',
        confirmButtonLabel: 'modals.profile-changed-reconnect.confirmButtonLabel',
      },
      { cssClass: 'pop-in-modal' },
    );
    // Each renewal of the tokens comes here, but a modal that is still open is not shown again.
    if (shown) {
      // Whatever the answer is, the sign-out follows; the answer's value is not looked at.
      await shown.answer;
      await this.disconnect(screen);
    }
  }

  /**
   * True only for a proven difference. With client number 12 in the id token, 13 in the access
   * token and no accounts there, the result is true; an id token without client numbers gives
   * undefined, which is logged and counts as no difference.
   */
  checkForProfileClaimsDifference(accessToken: Claims, idToken: Claims): boolean {
    const isSame = nameSameCustomer(accessToken, idToken);
    if (isSame === undefined) {
      this.loggerService.warn('[OIDC] could not find any EMSP or TEQ client number in id token');
    } else if (!isSame) {
      this.loggerService.info('[OIDC] EMSP or TEQ client number changed during auth');
      this.trackingService.sendAuthEvent('profile-id-claims-difference');
    }
    return isSame === false;
  }

  /**
   * Compares with the claims saved last, so it has to run before saveLastIdClaims. If `id_nask`
   * goes from 5 to 6 the result is true; if the saved claims name no account, it is false.
   */
  needToRefreshPlansOnNewIdClaims(accessToken: Claims): boolean {
    const isDifferent = nameOtherAccounts(this.lastIdClaims, accessToken);
    if (isDifferent) {
      this.loggerService.info('[OIDC] IdNask or IdZimet client number changed during auth in accessToken');
      this.trackingService.sendAuthEvent('accesstoken-id-claims-updated');
    }
    return isDifferent;
  }

  saveLastIdClaims(accessToken?: Claims): void {
    this.lastIdClaims = accessToken ?? this.lastIdClaims;
  }

  clearLastIdClaims(): void {
    this.lastIdClaims = {};
  }

  private async checkNewTokens(): Promise<void> {
    this.loggerService.info('[OIDC] Token Request Perfomed');
    // If either token cannot be decoded, nothing is compared or saved, and the last claims stay as
    // they are.
    const [idToken, accessToken] = await Promise.all([
      this.oidcService.getDecodedIdToken(),
      this.oidcService.getDecodedAccessToken(),
    ]);
    if (this.checkForProfileClaimsDifference(accessToken, idToken)) {
      await this.showProfileChangedReconnectModal();
    }
    if (this.needToRefreshPlansOnNewIdClaims(accessToken)) {
      this.idClaimsUpdated.next();
    }
    // Saved last: done earlier, the token would be compared with itself and no change would be
    // found.
    this.saveLastIdClaims(accessToken);
  }

  /**
   * Catches its errors, so a website that cannot be reached does not stop the sign-out. If opening
   * fails, the waiting and closing are skipped.
   */
  private async logoutFromWebsite(name: string, url: string): Promise<void> {
    try {
      await this.browserService.open(url);
      await this.browserPageLoaded(url);
      await this.browserService.close();
      this.loggerService.info(`[OIDC-SSO] ${name} - Logout Success`);
    } catch (error) {
      this.loggerService.error(`[OIDC-SSO] ${name} - Logout Failed`, error);
    }
  }

  /** A customer who is signed out goes to the login page, from which no way leads back. */
  private async leaveCustomerPages(outcome: AuthOutcome): Promise<void> {
    if (outcome === 'failure') {
      // Not awaited, so that the navigation below does not depend on the modal.
      void this.networkService.openModalErrorServer();
    }
    // The status decides, not the outcome: after a failed sign-out the customer is still connected
    // and stays on the page, while a failed login after a sign-out leads to the login page.
    if (this.authenticationStatus === AuthenticationStatus.NOT_CONNECTED) {
      await this.navController.navigateRoot(LOGIN_ROUTE);
    }
  }

  /** A new request to the provider cancels the one before, whose events are no longer heard. */
  private async outcomeOf(request: (end: (outcome: AuthOutcome) => void) => Promise<void>): Promise<AuthOutcome> {
    const { promise, resolve } = Promise.withResolvers<AuthOutcome>();
    // Settles the previous caller's promise before its resolver is replaced; otherwise that caller
    // could wait forever.
    this.endRequest('cancelled');
    this.endRequest = resolve;
    try {
      await request(resolve);
    } catch (error) {
      // A request that throws counts as a failure, so callers need to handle outcomes only, not
      // rejections.
      this.loggerService.error(failureReason(error));
      resolve('failure');
    }
    return promise;
  }

  /** The claims of the access token; undefined when they cannot be read, as that must not prevent a sign-in. */
  private async readClaims(): Promise<Claims | undefined> {
    try {
      // The await is needed here: without it, a rejection would pass by the catch below and reach
      // the login listener.
      return await this.oidcService.getDecodedAccessToken();
    } catch (error) {
      this.loggerService.error(failureReason(error));
      return undefined;
    }
  }
}

const statusOf = (isAuthorized: boolean): AuthenticationStatus =>
  isAuthorized ? AuthenticationStatus.CONNECTED : AuthenticationStatus.NOT_CONNECTED;
