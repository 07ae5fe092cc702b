/*
 * Holds the remote configuration and the app's update configuration, each with its own path. The
 * getters go through getPelmConfig, which fetches when needed and then follows one replayed
 * subject, where every successful fetch reaches all subscribers. Until a fetch has succeeded, a
 * failed one publishes the defaults there. The update configuration is obtained with
 * fetchAndApplyConfig, is reused for five minutes, and is saved locally so that a later failure
 * can fall back on it. Failed fetches are logged and do not reach the getters' subscribers as
 * errors.
 */
import { Injectable, inject } from '@angular/core';
import {
  type Observable,
  ReplaySubject,
  catchError,
  defer,
  firstValueFrom,
  map,
  of,
  share,
  switchMap,
  take,
  tap,
  throwError,
  timer,
} from 'rxjs';

import { DeviceService } from '@core/device/device.service';
import { ANDROID_STORE_ID, IOS_STORE_URL } from '@core/environment/environment.tokens';
import { LoggerService } from '@core/logging/logger.service';
import { isHourOver } from '@core/storage/is-hour-over';
import { Preferences } from '@plugins/preferences/preferences';

import { ConfigApiBffService } from './config-api-bff.service';
import type {
  ApplicationUpdateConfiguration,
  FeatureToggles,
  MaintenanceWindow,
  PelmConfigurationGetViewModel,
  PelmElecInfos,
} from './configuration';
import { DEFAULT_CONFIGURATION } from './default-configuration';
import { isCurrent } from './is-current';

const CONFIG_SESSION_STORAGE_CACHE_INVALIDATION_KEY = 'next_configcache_invalidation_date';
const UPDATE_CONFIG_REUSE = 300_000;
const LOCAL_COPY_KEY = 'config';

/**
 * What the back end decides for the app without a new release: features, messages and updates. Every getter follows
 * later configurations; `force` fetches one now, for all subscribers of all getters.
 */
@Injectable({ providedIn: 'root' })
export class ConfigService {
  private readonly configApiBffService = inject(ConfigApiBffService);
  private readonly deviceService = inject(DeviceService);
  private readonly loggerService = inject(LoggerService);
  private readonly iosStoreUrl = inject(IOS_STORE_URL);
  private readonly androidStoreId = inject(ANDROID_STORE_ID);

  appUpdateConfig: ApplicationUpdateConfiguration | null = null;
  /** When the user answered the soft update. */
  softUpdateDisplayedDate: Date | null = null;

  /**
   * Never completes, so a getter's subscriber keeps receiving until it unsubscribes; a late one
   * gets the last document at once.
   */
  private readonly pelmConfiguration$ = new ReplaySubject<PelmConfigurationGetViewModel>(1);
  /**
   * Turns true with a real answer only. The defaults leave it false, so the next getter subscribed
   * to tries the server again.
   */
  private pelmConfigInitialized = false;

  /**
   * Each new round sends a request, while subscribers that arrive during one share it.
   */
  private readonly fetchedConfiguration$ = defer(() => this.configApiBffService.getConfigurations()).pipe(
    tap((configuration) => {
      // Set before publishing, so a subscriber that uses another getter in response does not start
      // a second fetch.
      this.pelmConfigInitialized = true;
      this.pelmConfiguration$.next(configuration);
    }),
    catchError((error: unknown) => {
      this.loggerService.error('Failed to fetch PelmConfigurationGetViewModel from server.', error);
      if (!this.pelmConfigInitialized) {
        this.pelmConfiguration$.next(DEFAULT_CONFIGURATION);
      }
      // One value must come out even after a failure, because getPelmConfig switches to the
      // subject only when this emits.
      return of(null);
    }),
    share(),
  );

  private readonly appUpdateConfig$ = defer(() => this.getUpdateConfig()).pipe(
    take(1),
    share({
      // The replayed answer serves later callers until the timer, started on completion, resets
      // it. An error resets at once, so the next call asks again. firstValueFrom unsubscribes
      // after the first value, so running out of subscribers must not reset it.
      connector: () => new ReplaySubject(1),
      resetOnComplete: () => timer(UPDATE_CONFIG_REUSE),
      resetOnRefCountZero: false,
    }),
  );

  getPelmConfig(force = false): Observable<PelmConfigurationGetViewModel> {
    // `defer` decides at each subscription whether to fetch, not once when the getter is called.
    return defer(() =>
      this.pelmConfigInitialized && !force
        ? this.pelmConfiguration$
        : this.fetchedConfiguration$.pipe(switchMap(() => this.pelmConfiguration$)),
    );
  }

  getTollLegalNotice(force = false): Observable<string | undefined> {
    return this.getPelmConfig(force).pipe(map((configuration) => configuration.legalNotice));
  }

  getZimetPlannedMaintenance(force = false): Observable<MaintenanceWindow | undefined> {
    return this.getPelmConfig(force).pipe(map((configuration) => configuration.zimetMaintenance));
  }

  getPelmTeamPresentationEnabled(force = false): Observable<boolean> {
    return this.getPelmConfig(force).pipe(map((configuration) => !!configuration.pelmTeamPresentationEnabled));
  }

  getOptionTavikEnabled(force = false): Observable<boolean> {
    return this.getToggle('optionTavikEnabled', force);
  }

  getTravelNavigationConfirmModalEnabled(force = false): Observable<boolean> {
    return this.getToggle('travelNavigationConfirmModalEnabled', force);
  }

  getPelmNavigationChoiceEnabled(force = false): Observable<boolean> {
    return this.getToggle('pelmNavigationChoiceEnabled', force);
  }

  getPelmElectricEnabled(force = false): Observable<boolean> {
    return this.getToggle('pelmElectricEnabled', force);
  }

  getPelmElectricAdvertisingEnabled(force = false): Observable<boolean> {
    return this.getToggle('pelmElectricAdvertisingEnabled', force);
  }

  getOptionDovelEnabled(force = false): Observable<boolean> {
    return this.getToggle('optionDovelEnabled', force);
  }

  getReceiptConsumptionEnabled(force = false): Observable<boolean> {
    return this.getToggle('enableReceiptConsumption', force);
  }

  getAppSecurityCustomerEnabled(force = false): Observable<boolean> {
    return this.getToggle('appSecurityCustomerEnabled', force);
  }

  /** An empty link to the offer page becomes undefined. */
  getPelmElecConfigInfos(force = false): Observable<Partial<PelmElecInfos> | undefined> {
    return this.getPelmConfig(force).pipe(
      map((configuration) => {
        const infos = configuration.pelmElecInfos;
        // Copies the entry instead of changing it, since the replayed document is shared by all
        // subscribers. A missing entry stays undefined.
        return infos && { ...infos, linkPassPelmNotAuthenticated: infos.linkPassPelmNotAuthenticated || undefined };
      }),
    );
  }

  getInvoiceMaintenance(force = false): Observable<PelmConfigurationGetViewModel['invoiceMaintenance'] | undefined> {
    return this.getPelmConfig(force).pipe(map((configuration) => configuration.invoiceMaintenance));
  }

  /** The message to show during an invoice maintenance; false when there is none. */
  getInvoiceMaintenanceStatus(force = false): Observable<string | false> {
    // The window is compared with the clock when a document reaches the subscriber, not as time
    // passes.
    return this.getInvoiceMaintenance(force).pipe(
      map((maintenance) => (maintenance?.maintenanceEnabled && isCurrent(maintenance) ? maintenance.message : false)),
    );
  }

  /** True at most once an hour: the caller then fetches the configuration again. */
  isConfigCacheExpired(): boolean {
    // Asking has an effect: the call that answers true starts the next hour, so a second one right
    // after it answers false.
    return isHourOver(CONFIG_SESSION_STORAGE_CACHE_INVALIDATION_KEY);
  }

  /** The update configuration: the server's, else the local copy, else the one in force. Never rejects. */
  async fetchAndApplyConfig(): Promise<ApplicationUpdateConfiguration | null> {
    const configuration = await this.getConfigFromServer().catch(() => null);
    // An empty object from the server is an answer and is kept; only the null of a failure leads
    // to the local copy.
    return configuration ?? this.getLocalConfig();
  }

  async getLocalConfig(): Promise<ApplicationUpdateConfiguration | null> {
    try {
      const configuration = await this.getConfigFromLocalStorage();
      if (configuration) {
        this.updateConfig(configuration);
      }
    } catch (error) {
      this.loggerService.error(error, 'getConfigFromLocalStorage');
    }
    return this.appUpdateConfig;
  }

  async getConfigFromLocalStorage(): Promise<ApplicationUpdateConfiguration | null> {
    const { value } = await Preferences.get({ key: LOCAL_COPY_KEY });
    return value ? (JSON.parse(value) as ApplicationUpdateConfiguration | null) : null;
  }

  async getConfigFromServer(): Promise<ApplicationUpdateConfiguration> {
    try {
      const configuration = await firstValueFrom(this.appUpdateConfig$);
      // A failed save is logged inside and does not reject, so the fresh configuration still takes
      // effect.
      await this.saveConfigToLocalStorage(configuration);
      this.updateConfig(configuration);
      return configuration;
    } catch (error) {
      this.loggerService.error(error, '[ConfigService] Get config from api: failure');
      // The cause is logged above, so callers get a bare rejection, which fetchAndApplyConfig
      // turns into its fallback.
      throw null;
    }
  }

  /** An answer without a body means that no update is asked for. */
  getUpdateConfig(): Observable<ApplicationUpdateConfiguration> {
    const { platform, osVersion = '' } = this.deviceService.deviceInfo;
    // Only the platform in use gets a version: on Android 13 the three are '', '13.0.0' and ''.
    const versionOn = (asked: string, version: string): string =>
      this.padVersionNumber(platform === asked ? version : '');
    // The {} keeps an answer without a body apart from a failure, which fetchAndApplyConfig
    // recognizes by null.
    return this.configApiBffService
      .getApplicationUpdateConfiguration(
        versionOn('ios', osVersion),
        versionOn('android', osVersion),
        versionOn('web', '1.0.0'),
      )
      .pipe(
        map((configuration) => configuration ?? {}),
        catchError((error: unknown) => {
          this.loggerService.error(error, '[ConfigService] Get config from api: failure');
          return throwError(() => error);
        }),
      );
  }

  /** "17" becomes "17.0.0". */
  padVersionNumber(version: string): string {
    // '14.2' has two parts and lacks one, giving '14.2.0'. An empty version is treated apart
    // because splitting it still yields one part, which would give '.0.0'. The floor of 0 covers
    // versions of more than three parts, as repeat throws on a negative count.
    const missing = version ? Math.max(0, 3 - version.split('.').length) : 0;
    return version + '.0'.repeat(missing);
  }

  async saveConfigToLocalStorage(configuration: ApplicationUpdateConfiguration): Promise<void> {
    try {
      await Preferences.set({ key: LOCAL_COPY_KEY, value: JSON.stringify(configuration) });
    } catch (error) {
      this.loggerService.error(error, 'saveConfigToLocalStorage() - Storage failure');
    }
  }

  updateConfig(configuration: ApplicationUpdateConfiguration): void {
    this.appUpdateConfig = configuration;
  }

  /** The app's page in the phone's store; empty elsewhere. */
  getStoreUrl(): string {
    if (this.deviceService.isIOS()) {
      return this.iosStoreUrl;
    }
    return this.deviceService.isAndroid() ? `market://details?id=${this.androidStoreId}` : '';
  }

  /**
   * A missing toggle, or a document without toggles, reads as false. Subscribers hear each new
   * document, even when the value stays the same.
   */
  private getToggle(name: keyof FeatureToggles, force: boolean): Observable<boolean> {
    return this.getPelmConfig(force).pipe(map((configuration) => !!configuration.featureToggles?.[name]));
  }
}
