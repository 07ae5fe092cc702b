/*
 * Keeps a diagnosis of the phone's location settings and uses it to decide what the user must be
 * asked before a position is requested. The constructor takes the first diagnosis and renews it
 * when the location state changes or the app becomes active. `resolveProblems` hands it to
 * `resolve`, which chooses between the permission request, the app's settings and the location
 * switch; prompts and answers go out on `trackingEvent`. Watching runs apart from these checks and
 * holds one watch at a time.
 */
import { DestroyRef, Injectable, Injector, inject } from '@angular/core';
import type { AlertOptions } from '@ionic/angular';
import type { PositionOptions } from '@capacitor/geolocation';
import { Subject } from 'rxjs';

import { DeviceService } from '@core/device/device.service';
import { TemporaryEventsService } from '@core/device/temporary-events.service';
import { LoggerService } from '@core/logging/logger.service';
import { App } from '@plugins/app/app';
import { Diagnostics, type LocationAuthorization } from '@plugins/diagnostics/diagnostics';
import { Geolocation, type Position } from '@plugins/geolocation/geolocation';
import { LocationAccuracy } from '@plugins/location-accuracy/location-accuracy';

import type { GeolocationStatus } from './geolocation-status';
import type { GeolocationTrackingEvent, LocationPrompt } from './geolocation-tracking-event';
import { APP_SETTINGS_PROMPT, LOCATION_SERVICES_PROMPT } from './location-prompts';

/**
 * In milliseconds: a position up to ten seconds old may be reused.
 */
const MAXIMUM_AGE = 10_000;
/** A check that has sent the user to the phone's settings rejects with this, as its result is still open. */
export const OPEN_SETTINGS = 'open settings';

const isGranted = (status: LocationAuthorization): boolean => status === 'GRANTED' || status === 'GRANTED_WHEN_IN_USE';

/** The phone's position, and the way through the permissions and settings that stand before it. */
@Injectable({ providedIn: 'root' })
export class GeolocationService {
  private readonly deviceService = inject(DeviceService);
  private readonly injector = inject(Injector);
  private readonly loggerService = inject(LoggerService);
  private readonly temporaryEventsService = inject(TemporaryEventsService);

  readonly positionReceived = new Subject<Position>();
  readonly trackingEvent = new Subject<GeolocationTrackingEvent>();

  private options: PositionOptions = { enableHighAccuracy: true, maximumAge: MAXIMUM_AGE, timeout: 15_000 };
  /**
   * The last diagnosis that succeeded, undefined before the first. `requestAuthorization` updates
   * its permission in place.
   */
  private status?: GeolocationStatus;
  /**
   * Holds the promise of the id, not the id, so that a watch can be ended before its id has
   * arrived.
   */
  private watch?: Promise<string>;

  constructor() {
    // `locationDiagnostic` has already logged the failure; the empty catch just prevents an
    // unhandled rejection.
    const refresh = (): void => void this.locationDiagnostic().catch(() => {});
    refresh();
    const listeners = [
      Diagnostics.addListener('locationStateChange', refresh),
      App.addListener('appStateChange', ({ isActive }) => isActive && refresh()),
    ];
    // The listener handles arrive as promises, so each must be awaited before it can be removed.
    inject(DestroyRef).onDestroy(() => listeners.forEach(async (listener) => (await listener).remove()));
  }

  getGeolocationOptions(): PositionOptions {
    return this.options;
  }

  setGeolocationOptions(options: PositionOptions): void {
    this.options = options;
  }

  async locationDiagnostic(): Promise<GeolocationStatus> {
    try {
      const [{ available }, { enabled }, { status }] = await Promise.all([
        Diagnostics.isLocationAvailable(),
        Diagnostics.isLocationEnabled(),
        Diagnostics.getLocationAuthorizationStatus(),
      ]);
      const diagnosis: GeolocationStatus = {
        locationAvailable: available,
        locationEnabled: enabled,
        locationAuthorizedStatus: status,
      };
      // Asked on Android alone, where `isEnabled` depends on it.
      if (this.deviceService.isAndroid()) {
        diagnosis.locationMode = (await Diagnostics.getLocationMode()).mode;
      }
      // Stored once all answers are in, so a failed check leaves the previous diagnosis in place.
      return (this.status = diagnosis);
    } catch (error) {
      this.loggerService.warn('[locationDiagnostic] promiseAll - Fail');
      throw error;
    }
  }

  /** With `resolve`, the user is first asked for missing permissions and settings. */
  async getCurrentPosition(resolve = true, options = this.options): Promise<Position> {
    if (!(await this.resolveProblems(resolve))) {
      throw 'Unable to perform this operation with current location configuration';
    }
    const position = await Geolocation.getCurrentPosition(options);
    // Options set with `maximumAge` 0 thus hold until the first success; after that 10 seconds
    // apply again. The object itself is changed, including one that a caller passed to
    // `setGeolocationOptions`.
    this.options.maximumAge = MAXIMUM_AGE;
    return position;
  }

  /** True when a position can be asked for, false when the user declined. */
  async resolveProblems(ask: boolean): Promise<boolean> {
    // True here says only that the request may be tried: on the web it is the answer even when the
    // permission is refused.
    if (!ask || !(this.deviceService.isIOS() || this.deviceService.isAndroid())) {
      return true;
    }
    try {
      return await this.resolve(this.status ?? (await this.locationDiagnostic()));
    } catch (reason) {
      this.loggerService.warn('[GeolocDebug] err:', reason);
      throw reason;
    }
  }

  /** Resolves with false when the user declined. Otherwise it rejects, as the user is then in the phone's settings. */
  async openAppSettings(): Promise<boolean> {
    this.trackScreen('openAppSettingsPage');
    const accepted = await this.confirm(APP_SETTINGS_PROMPT);
    this.trackChoice('openAppSettingsPage', accepted);
    if (!accepted) {
      return false;
    }
    await Diagnostics.switchToSettings();
    throw OPEN_SETTINGS;
  }

  /** Resolves with whether location is switched on now; on iOS it rejects when it is not. */
  async openLocationSettings(): Promise<boolean> {
    const screen = 'openLocationServiceSettingsPage';
    const isIOS = this.deviceService.isIOS();
    this.trackScreen(screen);
    if (isIOS) {
      const accepted = await this.confirm(LOCATION_SERVICES_PROMPT);
      this.trackChoice(screen, accepted);
      if (!accepted) {
        // Rejects without a reason and so passes by the `OPEN_SETTINGS` of `enableLocation`, which
        // lets callers tell a refusal from a visit to the settings.
        return Promise.reject();
      }
    }
    const enabled = await LocationAccuracy.requestHighAccuracy().then(
      () => true,
      () => false,
    );
    // On iOS this is the second answer for the same screen, after that of the alert; on Android it
    // is the only one.
    this.trackChoice(screen, enabled);
    return enabled || !isIOS ? enabled : Promise.reject();
  }

  /** `positionReceived` publishes each position. */
  watchPosition(options = this.options): Promise<string> {
    // `clearWatch` takes over the old promise before its first await, so the assignment below
    // cannot make it end the new watch. If ending the old one fails, the new one starts all the
    // same.
    const previousEnded = this.clearWatch().catch(() => {});
    this.watch = previousEnded.then(() =>
      Geolocation.watchPosition(options, (position, error) => {
        if (position) {
          this.positionReceived.next(position);
        } else {
          this.loggerService.error(error, '[GeolocDebug] err:');
        }
      }),
    );
    return this.watch;
  }

  /** Also ends a watch that is still starting. Resolves with false when there was none to end. */
  async clearWatch(): Promise<boolean> {
    const starting = this.watch;
    // Emptied before the wait, so a second call does not end the same watch again, and a watch set
    // meanwhile is left alone.
    this.watch = undefined;
    // A watch that failed to start gives undefined, just like no watch at all.
    const id = await starting?.catch(() => undefined);
    if (id === undefined) {
      return false;
    }
    try {
      await Geolocation.clearWatch({ id });
      return true;
    } catch (error) {
      this.loggerService.error(error, '[GeolocDebug] Geolocation.clearWatch - Failure');
      throw 'Geolocation.clearWatch - Failure';
    }
  }

  private async resolve(status: GeolocationStatus): Promise<boolean> {
    const enabled = this.isEnabled(status);
    if (status.locationAvailable && enabled) {
      return true;
    }
    // The order depends on the platform. With the permission missing and location off, Android
    // asks for the permission first, whereas iOS goes to the location switch first.
    if (!isGranted(status.locationAuthorizedStatus) && (this.deviceService.isAndroid() || enabled)) {
      return this.requestAuthorization(status);
    }
    // When location is allowed and switched on but not available, the request for the position will tell why.
    return enabled || this.enableLocation();
  }

  private async requestAuthorization(status: GeolocationStatus): Promise<boolean> {
    const screen = 'requestLocationAuthorization';
    const isAndroid = this.deviceService.isAndroid();
    // Kept apart because `status` is overwritten below, while the last line needs the earlier
    // answer.
    const before = status.locationAuthorizedStatus;
    // iOS shows its permission dialog only while the choice is still open; after that, the
    // settings are the only way.
    if (!isAndroid && before !== 'not_determined') {
      return this.openAppSettings();
    }
    // Android no longer asks a user who refused for good
    if (!isAndroid || before !== 'DENIED_ALWAYS') {
      this.trackScreen(screen);
    }
    const { status: answer } = await Diagnostics.requestLocationAuthorization();
    status.locationAuthorizedStatus = answer;
    if (!isAndroid || answer !== 'DENIED_ALWAYS') {
      this.trackChoice(screen, isGranted(answer));
    }
    if (isGranted(answer)) {
      return this.isEnabled(status) || this.enableLocation();
    }
    // Only a user who had already refused for good is led to the settings. A refusal given just
    // now yields false without a further prompt.
    return before === 'DENIED_ALWAYS' && this.openAppSettings();
  }

  private async enableLocation(): Promise<boolean> {
    const enabled = await this.openLocationSettings();
    // On iOS even a successful request ends in this rejection, so the method never resolves there.
    if (this.deviceService.isIOS()) {
      throw OPEN_SETTINGS;
    }
    return enabled;
  }

  private isEnabled({ locationEnabled, locationMode }: GeolocationStatus): boolean {
    // On Android, location that is on but not in high accuracy mode counts as off and leads to
    // `enableLocation`.
    return locationEnabled && (!this.deviceService.isAndroid() || locationMode === 'high_accuracy');
  }

  /** Shows the alert. Whatever closes it but its confirm button counts as a refusal. */
  private async confirm(prompt: AlertOptions): Promise<boolean> {
    // Loaded at the first prompt, which is why the controller comes from the injector here and not
    // from a field.
    const { AlertController } = await import('@ionic/angular/alert-controller');
    const alert = await this.injector.get(AlertController).create(prompt);
    // Requested before the alert is shown, so that a quick dismissal is not missed.
    const dismissed = alert.onDidDismiss();
    await alert.present();
    this.temporaryEventsService.modalOpen$.next();
    const { role } = await dismissed;
    this.temporaryEventsService.modalClose$.next();
    return role === 'confirm';
  }

  private trackScreen(screen: LocationPrompt): void {
    this.trackingEvent.next({ type: 'screen', screen });
  }

  private trackChoice(screen: LocationPrompt, accepted: boolean): void {
    this.trackingEvent.next({ type: 'cta', screen, userChoice: accepted ? 'accepted' : 'rejected' });
  }
}
