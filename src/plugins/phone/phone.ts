import type { Map as MapLibre } from 'maplibre-gl';

import { version } from '../../../package.json';

export type PhonePlatform = 'web' | 'ios' | 'android';
/** `accuracy` is what the phone answers when the app asks to switch location on. */
export type PhonePermission = 'location' | 'accuracy' | 'notifications' | 'camera' | 'bluetooth';
export type PhoneSwitch = 'location' | 'bluetooth';

export interface PluginCall {
  plugin: string;
  method: string;
  options?: unknown;
}

/** The toll badges near the phone, and how their activation goes. */
export interface PhoneBadges {
  /** How many badges a scan finds. */
  nearby: number;
  /** The error code of each step that fails. */
  errors: Partial<
    Record<'initialize' | 'startScan' | 'controleInformations' | 'connectToPeripheral' | 'encodeBadge', string>
  >;
  /** Seconds between two of the eight signs that a badge gives while it is written. */
  frameInterval: number;
}

/** Signs customers in and out from any page. Each request resolves with how it ended. */
export interface PhoneAccount {
  signIn(hint?: string): Promise<string>;
  signOut(): Promise<string>;
  changeAccount(hint?: string): Promise<void>;
  /** Empty for a guest. */
  getName(): Promise<string>;
  /** Resolves when no page loads and no request runs. */
  settled(): Promise<void>;
}

declare global {
  /** Missing in builds for customers. */
  var pelmPhone: Phone | undefined;
}

type Listener = (data: never) => void;

const PLATFORM = 'pelmPhone.platform';
const OS_VERSION = 'pelmPhone.osVersion';
const LAUNCH_LINK = 'pelmPhone.launchLink';
const BEAUNE = { latitude: 47.024, longitude: 4.839 };

/** The simulated phone behind all browser implementations of plugins, `pelmPhone` on the window. */
export class Phone {
  /** What the app asked of its plugins, oldest first. */
  readonly calls: PluginCall[] = [];
  /** Addresses that the app opened in the in-app browser, another app or a viewer. */
  readonly opened: string[] = [];
  /** Errors that nobody caught since the page was loaded; an event tells of each. */
  readonly errors: unknown[] = [];
  /** Files that the app wrote, as base64 texts by address. */
  readonly files = new Map<string, string>();
  /** Plugin calls that fail, such as "Filesystem.writeFile". */
  readonly failing = new Set<string>();
  /** The address schemes that other apps on the phone open. */
  readonly schemes = new Set([
    'http',
    'https',
    'market',
    'tel',
    'sms',
    'mailto',
    'geo',
    'maps',
    'waze',
    'comgooglemaps',
  ]);

  readonly platform = (localStorage.getItem(PLATFORM) ?? 'web') as PhonePlatform;
  osVersion = localStorage.getItem(OS_VERSION) ?? { web: '', ios: '18.5', android: '15' }[this.platform];
  appVersion = version;
  online = true;
  active = true;
  /** Undefined while the phone finds no position. */
  position?: GeolocationPosition;
  /** The app's maps, each under the element that it is drawn on. */
  readonly maps = new WeakMap<Element, MapLibre>();
  readonly badges: PhoneBadges = { nearby: 1, errors: {}, frameInterval: 1 };
  /** The text that the camera reads from a bar code; null when the user gives up, undefined to be prompted for it. */
  barcode?: string | null;
  /** Metres a second along the route of a guidance. */
  drivingSpeed = 30;
  /** Signs customers in and out; missing until the app has started. */
  account?: PhoneAccount;
  readonly permissions: Record<PhonePermission, PermissionState> = {
    location: 'granted',
    accuracy: 'granted',
    notifications: 'granted',
    camera: 'granted',
    bluetooth: 'granted',
  };
  readonly switches: Record<PhoneSwitch, boolean> = { location: true, bluetooth: true };

  private readonly answers = new Map<PhonePermission, PermissionState>();
  private readonly listeners = new Map<string, Set<Listener>>();
  private readonly kept = new Map<string, unknown[]>();

  constructor() {
    this.moveTo(BEAUNE.latitude, BEAUNE.longitude);
    const link = sessionStorage.getItem(LAUNCH_LINK);
    if (link) {
      sessionStorage.removeItem(LAUNCH_LINK);
      this.openLink(link);
    }
  }

  /** Analytics events, properties and screens. */
  get analytics(): PluginCall[] {
    return this.calls.filter(({ plugin }) => plugin === 'FirebaseAnalytics' || plugin === 'Batch');
  }

  recordError(error: unknown): void {
    if (!this.errors.includes(error)) {
      this.errors.push(error);
      dispatchEvent(new CustomEvent('pelmPhoneError', { detail: (error as Error | null)?.message ?? String(error) }));
    }
  }

  /** Takes effect with the next load of the page. */
  usePlatform(platform: PhonePlatform): void {
    localStorage.setItem(PLATFORM, platform);
  }

  /** Opens the app with a link. One that comes before the app listens is kept until it does. */
  openLink(url: string): void {
    this.emit('App', 'appUrlOpen', { url }, 'keep');
  }

  /** Closes the app and starts it again, from a link if there is one. */
  restart(link?: string): void {
    if (link) {
      sessionStorage.setItem(LAUNCH_LINK, link);
    }
    location.reload();
  }

  pressBack(): void {
    this.emit('App', 'backButton', { canGoBack: history.length > 1 });
    document.dispatchEvent(new Event('backbutton'));
  }

  sendToBackground(): void {
    this.setActive(false);
  }

  bringToForeground(): void {
    this.setActive(true);
  }

  /** Requests to other origins fail too; the app's own files are on the phone. */
  goOffline(): void {
    this.setOnline(false);
  }

  goOnline(): void {
    this.setOnline(true);
  }

  /** Speed in metres a second, heading in degrees from north. */
  moveTo(latitude: number, longitude: number, speed: number | null = null, heading: number | null = null): void {
    const coords = { latitude, longitude, speed, heading, accuracy: 5, altitude: null, altitudeAccuracy: null };
    const position = { timestamp: Date.now(), coords };
    this.position = { ...position, coords: { ...coords, toJSON: () => coords }, toJSON: () => position };
    this.emit('Geolocation', 'change');
  }

  /** Until the next move, each request for the position times out, at once. */
  losePosition(): void {
    this.position = undefined;
    this.emit('Geolocation', 'change');
  }

  /** During a guidance: the driver turns off its route. */
  leaveRoute(): void {
    this.emit('Guidance', 'leaveRoute');
  }

  /** During a guidance: the user ends it in the phone's own view. */
  cancelGuidance(): void {
    this.emit('Guidance', 'cancel');
  }

  /** The connected badge is out of reach. */
  loseBadge(): void {
    this.emit('Bluetooth', 'loseBadge');
  }

  allow(permission: PhonePermission): void {
    this.setPermission(permission, 'granted');
  }

  refuse(permission: PhonePermission): void {
    this.setPermission(permission, 'denied');
  }

  /** Forgets the user's choice; the next time the app asks, the user gives this answer. */
  forget(permission: PhonePermission, answer: 'granted' | 'denied' = 'granted'): void {
    this.answers.set(permission, answer);
    this.setPermission(permission, 'prompt');
  }

  turnOff(name: PhoneSwitch): void {
    this.setSwitch(name, false);
  }

  turnOn(name: PhoneSwitch): void {
    this.setSwitch(name, true);
  }

  /** A message that arrives while the app is open. */
  receivePush(data: Record<string, unknown>, id = crypto.randomUUID() as string): void {
    this.emit('PushNotifications', 'pushNotificationReceived', { id, data });
  }

  /** A message that the user taps; it waits until the app listens. On Android the push service tells of it too. */
  tapPush(data: Record<string, unknown>, id = crypto.randomUUID() as string): void {
    const event = { actionId: 'tap', notification: { id, data } };
    this.emit('PushNotifications', 'pushNotificationActionPerformed', event, 'keep');
    if (this.platform === 'android') {
      const payload = { ...data, 'google.message_id': id };
      document.dispatchEvent(Object.assign(new Event('batchPushReceived'), { payload }));
    }
  }

  /** Sends any event of any plugin to the app. With `keep`, an event that nobody hears waits for its first listener. */
  emit(plugin: string, event: string, data?: unknown, unheard?: 'keep'): void {
    const name = `${plugin}.${event}`;
    const listeners = this.listeners.get(name);
    if (listeners?.size) {
      [...listeners].forEach((listener) => listener(data as never));
    } else if (unheard === 'keep') {
      this.kept.set(name, [...(this.kept.get(name) ?? []), data]);
    }
  }

  /** For browser implementations. Returns a function that ends the listening. */
  listen(plugin: string, event: string, listener: Listener): () => void {
    const name = `${plugin}.${event}`;
    const listeners = this.listeners.get(name) ?? new Set();
    this.listeners.set(name, listeners.add(listener));
    const kept = this.kept.get(name) ?? [];
    this.kept.delete(name);
    kept.forEach((data) => listener(data as never));
    return () => listeners.delete(listener);
  }

  stopListening(plugin: string): void {
    this.listeners.forEach((listeners, name) => name.startsWith(`${plugin}.`) && listeners.clear());
  }

  /** For browser implementations: what the user answers when the app asks for a permission. */
  ask(permission: PhonePermission): PermissionState {
    if (this.permissions[permission] === 'prompt') {
      this.setPermission(permission, this.answers.get(permission) ?? 'granted');
    }
    return this.permissions[permission];
  }

  private setActive(isActive: boolean): void {
    this.active = isActive;
    const event = isActive ? 'resume' : 'pause';
    document.dispatchEvent(new Event(event));
    this.emit('App', event);
    this.emit('App', 'appStateChange', { isActive });
  }

  private setOnline(online: boolean): void {
    this.online = online;
    this.emit('Network', 'change');
  }

  private setPermission(permission: PhonePermission, state: PermissionState): void {
    this.permissions[permission] = state;
    if (permission === 'location') {
      this.locationChanged();
    } else if (permission === 'bluetooth') {
      this.emit('Bluetooth', 'change');
    }
  }

  private setSwitch(name: PhoneSwitch, on: boolean): void {
    this.switches[name] = on;
    if (name === 'location') {
      this.locationChanged();
    } else {
      this.emit('Bluetooth', 'change');
    }
  }

  private locationChanged(): void {
    this.emit('Diagnostics', 'locationStateChange');
    this.emit('Geolocation', 'change');
  }
}

/** The start and the plugins are bundled apart: the window holds the one phone that they share. */
export const phone = globalThis.pelmPhone ?? new Phone();
