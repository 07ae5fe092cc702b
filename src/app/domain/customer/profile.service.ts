/*
 * Keeps one shared state of the customer, either a profile or an error, and hands it to
 * subscribers as it changes. Authentication is settled first: getProfile, readAnew and renew wait
 * for statusRetrieved and start a fetch only while the status is CONNECTED. What fetch brings goes
 * through applyProfile or publishError into the replayed states. After the start,
 * followAuthentication reacts to sign-in, sign-out, a regained network and a return to the
 * foreground. Eligibility for the club is derived from the same state, and the last answer is kept
 * in pelmTeamActive.
 */
import { Injectable, inject } from '@angular/core';
import {
  BehaviorSubject,
  ReplaySubject,
  Subject,
  combineLatest,
  defer,
  firstValueFrom,
  from,
  map,
  of,
  switchMap,
  tap,
  timeout,
  type Observable,
  withLatestFrom,
} from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { untilSignedOut } from '@core/auth/until-signed-out';
import { ConfigService } from '@core/config/config.service';
import { LoggerService } from '@core/logging/logger.service';
import { NetworkService } from '@core/network/network.service';
import type { IsQuiet } from '@core/network/is-quiet';
import { RequestsToInterceptService } from '@core/network/requests-to-intercept.service';
import { StorageKey } from '@core/storage/storage-key';
import { StorageService } from '@core/storage/storage.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { FreshData } from '@core/utils/fresh-data';
import { App } from '@plugins/app/app';

import { CustomerStatus } from './customer-status';
import { CustomerV2ApiService } from './customer-v2-api.service';
import { CustomerV3ApiService } from './customer-v3-api.service';
import { type Profile, fillProfile } from './profile';
import { ProfileCacheService } from './profile-cache.service';

/** Either a profile, or the error that stands for a signed-out customer and for a failed fetch. */
export interface ProfileState {
  profile: Profile | null;
  error: { message: string } | null;
}

/**
 * Twenty-four hours: 24 × 60 × 60 × 1000 = 86,400,000.
 */
const PING_PERIOD_MS = 86_400_000;
const ELIGIBILITY_TIMEOUT_MS = 6000;

/** The signed-in customer. */
@Injectable({ providedIn: 'root' })
export class ProfileService {
  private readonly authService = inject(AuthService);
  private readonly configService = inject(ConfigService);
  private readonly customerV2ApiService = inject(CustomerV2ApiService);
  private readonly customerV3ApiService = inject(CustomerV3ApiService);
  private readonly loggerService = inject(LoggerService);
  private readonly networkService = inject(NetworkService);
  private readonly profileCacheService = inject(ProfileCacheService);
  private readonly requestsToInterceptService = inject(RequestsToInterceptService);
  private readonly storageService = inject(StorageService);
  private readonly trackingService = inject(TrackingService);

  /**
   * Replays the last state to late subscribers and emits nothing before the first publish, so that
   * callers wait instead of seeing an empty state.
   */
  private readonly states = new ReplaySubject<ProfileState>(1);
  /**
   * Filled by readPelmTeamEligibility and set back to null at sign-out, so that the next customer
   * does not inherit an answer.
   */
  private readonly pelmTeamActive = new BehaviorSubject<boolean | null>(null);
  private status = AuthenticationStatus.NOT_CONNECTED;
  /**
   * True from the first publish on, even if that was an error, and not reset at sign-out. A
   * sign-in therefore has to force its fetch.
   */
  private isKnown = false;
  private readonly latest = new FreshData((isQuiet) => this.fetch(isQuiet));
  /**
   * Runs up to its first await while the service is being built, so authService has to be
   * initialised above this line.
   */
  private readonly statusRetrieved = this.followAuthentication();

  get isReading(): boolean {
    return this.latest.isReading;
  }

  /** The last state and every later one. A forced call first fetches the profile of a signed-in customer. */
  getProfile(force = false): Observable<ProfileState> {
    // With defer, each subscription waits for the status and decides for itself whether a fetch is
    // due, instead of sharing a decision made when the method was called.
    return defer(async () => {
      await this.statusRetrieved;
      // After a failed fetch the state counts as known, so an unforced call starts no new fetch of
      // its own and gets the replayed error.
      const isDue = this.status === AuthenticationStatus.CONNECTED && (force || !this.isKnown);
      await (isDue ? this.latest.load() : this.latest.asked);
    }).pipe(switchMap(() => this.states));
  }

  /** Reads the profile anew for somebody who waits, and answers whether it could. A customer who is known stays so. */
  async readAnew(): Promise<boolean> {
    await this.statusRetrieved;
    // A profile on display without an error is only renewed; with nothing to show, or after an
    // error, a full load is made.
    const isShown = !!this.latest.value() && !this.latest.error();
    return this.status === AuthenticationStatus.CONNECTED && (isShown ? this.latest.renew() : this.latest.load());
  }

  /** Reads the profile anew unasked. */
  async renew(): Promise<void> {
    await this.statusRetrieved;
    if (this.status === AuthenticationStatus.CONNECTED) {
      await this.latest.renew();
    }
  }

  /** Tries again, for a visit to the home tab, when the profile could not be read. */
  retry(): void {
    this.latest.retry();
  }

  /**
   * A company without a name falls back to the first name, and a missing first name gives an empty
   * string.
   */
  getName(profile: Profile): string {
    return companyName(profile) ?? profile.personalInfo?.firstname ?? '';
  }

  getFullName(profile: Profile): string {
    const { firstname, lastname } = profile.personalInfo ?? {};
    // The plus binds tighter than ??, so a company name is returned alone and the last name is
    // added only to the first name.
    return companyName(profile) ?? (firstname ? `${firstname} ` : '') + (lastname ?? '');
  }

  /**
   * UnpaidUnsubscribed counts here and in isCustomerStatusUnsubscribed, so both can be true at
   * once. For an error state both are false.
   */
  isCustomerStatusUnpaid(state: ProfileState): boolean {
    return hasStatus(state, CustomerStatus.Unpaid, CustomerStatus.UnpaidUnsubscribed);
  }

  isCustomerStatusUnsubscribed(state: ProfileState): boolean {
    return hasStatus(state, CustomerStatus.Unsubscribed, CustomerStatus.UnpaidUnsubscribed);
  }

  isCustomerStatusUnpaidOrUnsubscribed(): Observable<boolean> {
    return this.getProfile().pipe(
      map((state) => this.isCustomerStatusUnpaid(state) || this.isCustomerStatusUnsubscribed(state)),
    );
  }

  isPelmElecEligible(): Observable<boolean> {
    return this.getProfile().pipe(map(({ profile }) => !!profile?.isPelmElecEligible));
  }

  getPelmTeamEligible(): Observable<boolean> {
    return this.getProfile().pipe(map(({ profile }) => profile?.isPelmTeamEligible ?? false));
  }

  getPelmTeamActive(): Observable<boolean> {
    // Emits once both sources have answered, and again whenever either changes.
    return combineLatest([this.configService.getPelmTeamPresentationEnabled(), this.getPelmTeamEligible()]).pipe(
      map(([isEnabled, isEligible]) => isEnabled && isEligible),
    );
  }

  /** Whether the customer may join the loyalty club, as last read; null while this is not known. */
  deprecatedIsPelmTeamActive(): Observable<boolean | null> {
    return this.pelmTeamActive.asObservable();
  }

  /**
   * While the presentation is disabled the profile is not consulted, and pelmTeamActive keeps its
   * value. A failure is logged and answered with false.
   */
  async checkPelmTeamActive(): Promise<boolean | null> {
    try {
      const isEnabled = await firstValueFrom(this.configService.getPelmTeamPresentationEnabled(true));
      return isEnabled && (await this.checkPelmTeamEligibility());
    } catch (error) {
      this.loggerService.error(error);
      return false;
    }
  }

  /** Never fails. If the profile does not tell whether the customer may join the club, it is read once more. */
  async checkPelmTeamEligibility(): Promise<boolean | null> {
    const answer = await this.readPelmTeamEligibility();
    // Null counts as an answer and is returned as it is; only undefined leads to the second
    // attempt. The time limit ends the waiting, not the attempt, which may still update
    // pelmTeamActive later.
    return answer !== undefined
      ? answer
      : firstValueFrom(
          from(this.retryPelmTeamEligibility()).pipe(timeout({ first: ELIGIBILITY_TIMEOUT_MS, with: () => of(false) })),
        );
  }

  /**
   * The request is sent at once, whether or not anyone subscribes. The outcome is not replayed, so
   * callers must subscribe straight away. A failure arrives as a value with updated false, not as
   * an error of the stream.
   */
  updateCustomerMailingPreference(hasMailingConsent: boolean): Observable<{ updated: boolean; error: unknown }> {
    const result = new Subject<{ updated: boolean; error: unknown }>();
    this.customerV2ApiService.updateMailingPreference({ hasMailingConsent }).subscribe({
      next: () => {
        result.next({ updated: true, error: null });
        this.loggerService.info(`Pelm Team - customer mailing preference set to '${hasMailingConsent}' successfully`);
        // Forced, since the known profile dates from before the change.
        void firstValueFrom(this.getProfile(true));
      },
      error: (error: unknown) => {
        result.next({ updated: false, error });
        this.loggerService.error(
          "Pelm Team - Unable to save a new value for 'hasMailingConsent' on the endpoint 'putCustomerMailingPreference'",
          error,
        );
      },
    });
    return result.asObservable();
  }

  getRdqId(): Promise<string | null> {
    return this.authService.getRdqId();
  }

  /** Tells the back end once a day that the customer uses the app; a failed ping waits a day too. */
  async pingAppUse(): Promise<void> {
    const lastPing = await this.storageService.get<number>(StorageKey.LastAppUsePing, Number.isFinite);
    // A missing time counts as due. The comparison is strict: exactly 86,400,000 ms after the last
    // ping it is not due yet.
    const isDue = !lastPing || Date.now() - lastPing > PING_PERIOD_MS;
    if (isDue && (await this.authService.isAuthorized())) {
      await firstValueFrom(this.customerV2ApiService.putApplicationLastUsage()).catch((error: unknown) =>
        this.loggerService.error('Unable to log last application usage', { error }),
      );
      // Reached after a failed ping too, because the catch above swallows the error. Without
      // authorization nothing is stored, so the ping stays due for the next sign-in.
      await this.storageService.set(StorageKey.LastAppUsePing, Date.now());
    }
  }

  /**
   * Takes the starting status before subscribing, so that an emission of the same status changes
   * nothing. For a customer already signed in, applyStatus does not run, and the profile is left
   * to whoever first asks for it.
   */
  private async followAuthentication(): Promise<void> {
    if (await this.authService.isAuthorized()) {
      this.status = AuthenticationStatus.CONNECTED;
    } else {
      this.publishError();
    }
    this.authService.getAuthenticationStatus().subscribe((status) => {
      if (status && status !== this.status) {
        this.status = status;
        this.applyStatus();
      }
    });
    // Who is signed in and starts without a network would be taken for a guest until the next start.
    this.networkService.reconnected.pipe(withLatestFrom(this.states)).subscribe(([, { error }]) => {
      // Guests have an error state as well, but renew does nothing for them as their status is not
      // CONNECTED.
      if (error) {
        void this.renew();
      }
    });
    // The phone keeps the app for weeks. With the profile, all that follows it is read anew.
    void App.addListener('appStateChange', ({ isActive }) => {
      // The cache is also marked expired by a quiet fetch that failed, which is how such a fetch
      // gets another try.
      if (isActive && this.profileCacheService.isProfileCacheExpired()) {
        void firstValueFrom(this.configService.getPelmConfig(true));
        void this.renew();
      }
    });
  }

  private applyStatus(): void {
    if (this.status === AuthenticationStatus.CONNECTED) {
      // Forced, because the error published while signed out has already set isKnown.
      void firstValueFrom(this.getProfile(true));
      void this.checkPelmTeamActive();
      void this.pingAppUse();
    } else {
      // The held profile is dropped before the error goes out, so that subscribers reacting to it
      // do not find the former customer's data.
      this.latest.clear();
      this.publishError();
      this.pelmTeamActive.next(null);
    }
  }

  private fetch(isQuiet: IsQuiet): Observable<Profile> {
    this.requestsToInterceptService.addRequestToIntercept({
      url: 'customer/profile$',
      openModalNetworkDisabled: true,
      retryRequest: true,
    });
    return this.customerV3ApiService.getProfile(isQuiet).pipe(
      untilSignedOut(this.authService),
      map(fillProfile),
      tap({
        next: (profile) => this.applyProfile(profile),
        error: (error: unknown) => {
          // Asked when the failure arrives, not when the fetch starts. A quiet failure leaves the
          // last state on display; otherwise the error replaces it.
          if (isQuiet()) {
            this.profileCacheService.setProfileCacheExpired(); // The next return to the app tries again.
          } else {
            this.publishError();
          }
          this.loggerService.error('Failed to retrieve profile from server.', error);
        },
      }),
    );
  }

  private applyProfile(profile: Profile): void {
    const { isPro, userAboNumber, idRdq } = this.trackingService.userProperties;
    // Published before the tracking calls, so that subscribers have the profile without waiting
    // for the identifier read below.
    this.publish({ profile, error: null });
    this.reportUnreachableAccounts(profile);
    this.trackingService.setUserProperty(isPro, profile.isPro);
    this.trackingService.setUserProperty(userAboNumber, profile.customerNumber);
    from(this.getRdqId())
      .pipe(untilSignedOut(this.authService))
      .subscribe((id) => {
        this.trackingService.setUserId(id);
        this.trackingService.setUserProperty(idRdq, id ?? '');
      });
  }

  /** Logs the accounts to which the customer cannot change, as they are no toll accounts. */
  private reportUnreachableAccounts({ otherAccountsSubscriptions }: Profile): void {
    for (const { idPelm } of otherAccountsSubscriptions.filter(({ idZimet }) => !idZimet)) {
      this.loggerService.debug(
        'Other account is not telepeage account : missing idZimet',
        `OtherAccountId : ${idPelm}`,
      );
    }
  }

  private publishError(): void {
    this.publish({ profile: null, error: { message: 'Error when fetching profile' } });
  }

  private publish(state: ProfileState): void {
    // Set before the emission, since subscribers run synchronously and may call getProfile again
    // from there.
    this.isKnown = true;
    this.states.next(state);
  }

  /** Undefined when the profile does not tell whether the customer may join the club. */
  private async readPelmTeamEligibility(): Promise<boolean | null | undefined> {
    const { profile } = await firstValueFrom(this.getProfile());
    if (profile?.isPelmTeamEligible !== undefined) {
      this.pelmTeamActive.next(profile.isPelmTeamEligible);
    }
    // Without a profile the answer is false, not undefined, so a guest or a failed fetch causes no
    // second attempt.
    return profile ? profile.isPelmTeamEligible : false;
  }

  private async retryPelmTeamEligibility(): Promise<boolean | null> {
    try {
      const canAsk = (await this.networkService.checkNetworkStatus()) && (await this.authService.isAuthorized());
      // Without network or authorization this is false at once. A null or a still undefined
      // eligibility also becomes false here.
      return (canAsk && (await this.readPelmTeamEligibility())) ?? false;
    } catch {
      return false;
    }
  }
}

function companyName({ isPro, companyInfo }: Profile): string | null {
  // An empty name becomes null as well, so that the ?? in the callers moves on to the personal
  // name.
  return (isPro && companyInfo?.name) || null;
}

function hasStatus({ profile }: ProfileState, ...statuses: CustomerStatus[]): boolean {
  // Compares without regard to case, as the profile may carry the status in any. A missing profile
  // or status matches nothing.
  return statuses.some((status) => status.toLowerCase() === profile?.status?.toLowerCase());
}
