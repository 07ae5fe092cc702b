/*
 * Builds one record for each screen or action and hands it to the channels that apply. Native
 * Firebase and the push service are told of events only on a phone, the data layer only while
 * tracking is enabled. The public methods return at once; the private `sendScreen` and `sendEvent`
 * first wait for the device's data, then read the session id and the user's email from the shared
 * fields. `initGTM` supplies that email and loads the tag manager.
 */
import { DOCUMENT, Injectable, inject } from '@angular/core';

import { DeviceService } from '@core/device/device.service';
import { ENABLE_TRACKING, TAG_MANAGER_URL } from '@core/environment/environment.tokens';
import { LoggerService } from '@core/logging/logger.service';
import { StorageService, isText } from '@core/storage/storage.service';
import { sha256 } from '@core/utils/sha256';
import { AdvertisingId } from '@plugins/advertising-id/advertising-id';
import { FirebaseAnalytics } from '@plugins/firebase-analytics/firebase-analytics';

import { BatchPluginTrackingService } from './batch-plugin-tracking.service';
import { readableUrl } from './readable-url';

/**
 * An event without a category reaches the data layer, but not the push service.
 */
interface TrackedEvent {
  category?: string;
  action: string;
  label?: string;
  params?: EventParams;
}

export type EventParams = ReadonlyMap<string, unknown>;

/**
 * `idfa` holds the advertising id of either platform, and null in a browser or when it can't be
 * read.
 */
interface DeviceContext {
  idfa: string | null;
  deviceModel: string | null;
  deviceResolution: string;
}

const SESSION_ID_KEY = 'sessionIdTracking';

/** Analytics: what the user sees and does, sent to the page's data layer, Firebase and the push service. */
@Injectable({ providedIn: 'root' })
export class TrackingService {
  private readonly batchPluginTrackingService = inject(BatchPluginTrackingService);
  private readonly deviceService = inject(DeviceService);
  private readonly document = inject(DOCUMENT);
  private readonly isTrackingEnabled = inject(ENABLE_TRACKING);
  private readonly loggerService = inject(LoggerService);
  private readonly storageService = inject(StorageService);
  private readonly tagManagerUrl = inject(TAG_MANAGER_URL);

  /**
   * `setUserUnauthenticated` goes through all of these, so a property added here is also reset
   * when the user logs out.
   */
  readonly userProperties = {
    isLogged: 'is_logged',
    userAboNumber: 'user_abo_number',
    nbBadges: 'nb_badges',
    isPro: 'is_pro',
    isAboElectric: 'is_abo_electric',
    isAboTelepeage: 'is_abo_telepeage',
    formulesList: 'formules_list',
    idRdq: 'user_id_rdq',
  } as const;

  /**
   * Null until the storage has answered; a record built before that carries null.
   */
  private sessionID: string | null = null;
  private email: string | null = null;
  private emailSha256: string | null = null;
  /**
   * Keeps the promise, not its result, so events that come while the first read is running share
   * it.
   */
  private deviceContext?: Promise<DeviceContext>;

  constructor() {
    // A constructor can't wait, so the id arrives some time after the service is ready.
    void this.loadSessionId();
  }

  /** Marks a link to the subscriber's web site as coming from the app. */
  static addSubscriberWebsiteGoogleAnalyticsUrlParams(url: string): string {
    const [address, ...fragment] = url.split('#');
    const marked = `${address}${address.includes('?') ? '&' : '?'}utm_medium=pelm-app`;
    return readableUrl([marked, ...fragment].join('#'));
  }

  async initGTM(email: string | null): Promise<void> {
    // Comes before anything is awaited, so the tag manager's start entry is pushed within the call
    // itself.
    this.loadTagManager();
    this.email = email;
    // A null or empty email is passed on as it is, without a hash.
    this.emailSha256 = email && (await sha256(email));
    await this.getDeviceContext();
  }

  trackScreen(screen: string): void {
    void this.sendScreen(cleaned(screen));
  }

  sendCustomEvent(event: TrackedEvent): void {
    void this.sendEvent(event);
  }

  /**
   * Firebase and the push service get the raw action at once. The record for the data layer, with
   * the cleaned action, follows from `sendEvent`, which also tells the push service the category.
   */
  sendCTAEvent(screen: string, action: string, params: EventParams = new Map()): void {
    if (this.isOnPhone()) {
      this.logFirebaseEvent('click_view', action, params);
      this.batchPluginTrackingService.trackEvent(action);
    }
    this.sendCustomEvent({ category: 'call-to-action', action, label: screen, params });
  }

  /**
   * Unlike `sendCTAEvent`, it doesn't send the action to the push service as an event of its own;
   * there it arrives inside the record of the category.
   */
  sendAuthEvent(action: string, params: EventParams = new Map()): void {
    if (this.isOnPhone()) {
      this.logFirebaseEvent('authentication', action, params);
    }
    this.sendCustomEvent({ category: 'authentication', action, label: action, params });
  }

  setUserProperty(name: string, value: unknown): void {
    // Null and undefined both become the text "null".
    const text = String(value ?? null);
    if (this.isOnPhone()) {
      // Firebase gets booleans as "1" and "0", other values as their text.
      const flag = typeof value === 'boolean' ? String(Number(value)) : text;
      this.toFirebase(FirebaseAnalytics.setUserProperty({ name, value: flag }));
    }
    // Compares the plain text, not the flag: 0, "", null and the text "null" remove the attribute,
    // whereas false gives "false" and is stored.
    if (['null', '0', ''].includes(text)) {
      this.batchPluginTrackingService.removeUserAttribute(name);
    } else {
      this.batchPluginTrackingService.addUserAttribute(name, value);
    }
  }

  /**
   * An empty identifier counts as none. Firebase is then given an empty text, and the push service
   * drops the attributes along with the identifier.
   */
  setUserId(identifier: string | null): void {
    if (this.isOnPhone()) {
      this.toFirebase(FirebaseAnalytics.setUserId({ userId: identifier ?? '' }));
    }
    if (identifier) {
      this.batchPluginTrackingService.setUserId(identifier);
    } else {
      this.batchPluginTrackingService.unsetUserData();
    }
  }

  setUserUnauthenticated(): void {
    // Firebase gets "0" for `is_logged`, an empty text for `user_id_rdq` and "null" for the
    // others. For the push service the last two both mean removal.
    const { isLogged, idRdq, ...others } = this.userProperties;
    this.setUserProperty(isLogged, false);
    Object.values(others).forEach((name) => this.setUserProperty(name, 'null'));
    this.setUserProperty(idRdq, '');
    this.setUserId(null);
  }

  private async sendScreen(screen: string): Promise<void> {
    // `idfa` is split off so that it stands near the front of the record and the rest of the
    // device's data at the end; the spec checks this order.
    const { idfa, ...device } = await this.getDeviceContext();
    const record = {
      sessionID: this.sessionID,
      idfa,
      event: 'appScreenView',
      screenPath: screen,
      screenName: screen,
      ...this.getUserContext(),
      ...device,
    };
    // Doesn't depend on `isTrackingEnabled`: with tracking off, a screen still goes to these two
    // channels.
    if (this.isOnPhone()) {
      this.toFirebase(FirebaseAnalytics.setScreenName({ screenName: screen, screenClassOverride: screen }));
      this.batchPluginTrackingService.trackEvent(screen, undefined, [], record);
    }
    this.getDataLayer()?.push(record);
  }

  private async sendEvent({ category, action, label, params = new Map() }: TrackedEvent): Promise<void> {
    const { idfa, ...device } = await this.getDeviceContext();
    const record = {
      sessionID: this.sessionID,
      idfa,
      event: 'appEvent',
      appEventCategory: category,
      appEventAction: cleaned(action),
      appEventProperties: JSON.stringify(Object.fromEntries(params)),
      appEventLabel: label && cleaned(label),
      ...this.getUserContext(),
      ...device,
    };
    // Also decides about the push service below: without a data layer the category isn't sent
    // there either.
    const dataLayer = this.getDataLayer();
    dataLayer?.push(record);
    if (dataLayer && category && this.isOnPhone()) {
      this.batchPluginTrackingService.trackEvent(category, undefined, [], record);
    }
  }

  private logFirebaseEvent(name: string, action: string, params: EventParams): void {
    // The parameters are spread last, so one that is named "action" would replace the action. With
    // "borne" as 12 the text is {"action":"…","borne":12}.
    const parameters = JSON.stringify({ action, ...Object.fromEntries(params) });
    this.toFirebase(FirebaseAnalytics.logEvent({ name, parameters }));
  }

  /**
   * Takes a call that is already running. A failure ends as a warning in the log, so callers
   * needn't wait or catch.
   */
  private toFirebase(call: Promise<void>): void {
    call.catch((error) => this.loggerService.warn('Firebase analytics failed', error));
  }

  private isOnPhone(): boolean {
    return this.deviceService.isAndroid() || this.deviceService.isIOS();
  }

  /**
   * Undefined when tracking is off or the page has no data layer; callers then skip their push.
   */
  private getDataLayer(): unknown[] | undefined {
    return this.isTrackingEnabled ? (window as { dataLayer?: unknown[] }).dataLayer : undefined;
  }

  /** The tag manager also reads the events that were recorded before it has loaded. */
  private loadTagManager(): void {
    const dataLayer = this.getDataLayer();
    if (dataLayer && this.tagManagerUrl) {
      // The start entry has to be in the data layer before the script is added.
      dataLayer.push({ 'gtm.start': Date.now(), event: 'gtm.js' });
      this.document.head.append(Object.assign(this.document.createElement('script'), { src: this.tagManagerUrl }));
    }
  }

  private getUserContext() {
    return { email: this.email, emailSha256: this.emailSha256, appVersion: this.deviceService.appVersion };
  }

  /** Reads the data of the device once, for the first event. */
  private getDeviceContext(): Promise<DeviceContext> {
    // The screen's size is measured once and kept, so later events report the first one even if
    // the window has changed since.
    this.deviceContext ??= this.readAdvertisingId().then((idfa) => ({
      idfa,
      deviceModel: this.deviceService.deviceInfo.model ?? null,
      deviceResolution: `${window.innerWidth}x${window.innerHeight}`,
    }));
    return this.deviceContext;
  }

  private async readAdvertisingId(): Promise<string | null> {
    if (!this.isOnPhone()) {
      return null;
    }
    // A failed read counts as no id. This promise is shared by all events, so a rejection would
    // keep every one of them from being sent.
    const { idfa, aaid } = await AdvertisingId.getInfo().catch(() => ({ idfa: null, aaid: null }));
    return idfa ?? aaid ?? null;
  }

  private async loadSessionId(): Promise<void> {
    const kept = await this.storageService.get(SESSION_ID_KEY, isText);
    // Set before it is written to the storage, so events needn't wait for the write. The stored id
    // is used again at the next start.
    this.sessionID = kept ?? crypto.randomUUID();
    if (!kept) {
      await this.storageService.set(SESSION_ID_KEY, this.sessionID);
    }
  }
}

/**
 * Only these characters go; slashes, dashes and accents stay. "/pop-up/?#" becomes "/pop-up/".
 */
const cleaned = (name: string): string => name.replace(/[#!?@&*]/g, '');
