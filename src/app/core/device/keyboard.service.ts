/*
 * Passes the keyboard plugin's events on through subjects and forwards commands to it where the
 * platform supports them. The constructor starts the listening, which first clears old listeners
 * and then adds one for each event. Commands check the plugin and the platform at the time of the
 * call, and where they do not apply they end quietly without an error.
 */
import { Injectable, inject } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import type { KeyboardInfo, KeyboardResize, KeyboardStyle } from '@capacitor/keyboard';
import { type Observable, Subject } from 'rxjs';

import { Keyboard } from '@plugins/keyboard/keyboard';

import { DeviceService } from './device.service';

/** The phone's keyboard on the screen: what it does, and its settings where the platform has them. */
@Injectable({ providedIn: 'root' })
export class KeyboardService {
  private readonly deviceService = inject(DeviceService);

  readonly keyboardPlugin = Keyboard;
  readonly pluginAvailable = Capacitor.isPluginAvailable('Keyboard');

  /**
   * These subjects do not replay: whoever subscribes while the keyboard is already open hears only
   * of its next change.
   */
  private readonly keyboardWillShow$ = new Subject<KeyboardInfo>();
  private readonly keyboardDidShow$ = new Subject<KeyboardInfo>();
  private readonly keyboardWillHide$ = new Subject<void>();
  private readonly keyboardDidHide$ = new Subject<void>();

  constructor() {
    // A constructor cannot wait, so events that come before the listeners are in place are not
    // passed on.
    void this.listen();
  }

  async show(): Promise<void> {
    // Needs Android as well as the plugin, whereas hiding needs only the plugin.
    if (this.pluginAvailable && this.deviceService.isAndroid()) {
      await this.keyboardPlugin.show();
    }
  }

  async hide(): Promise<void> {
    if (this.pluginAvailable) {
      await this.keyboardPlugin.hide();
    }
  }

  async setAccessoryBarVisible(isVisible: boolean): Promise<void> {
    if (this.hasSettings()) {
      await this.keyboardPlugin.setAccessoryBarVisible({ isVisible });
    }
  }

  async setStyle(style: `${KeyboardStyle}`): Promise<void> {
    if (this.hasSettings()) {
      await this.keyboardPlugin.setStyle({ style });
    }
  }

  /** Chooses what becomes smaller when the keyboard opens. */
  async setResizeMode(mode: `${KeyboardResize}`): Promise<void> {
    if (this.hasSettings()) {
      await this.keyboardPlugin.setResizeMode({ mode });
    }
  }

  setDefaultResizeMode(): Promise<void> {
    return this.setResizeMode('native');
  }

  keyboardWillShow(): Observable<KeyboardInfo> {
    return this.keyboardWillShow$.asObservable();
  }

  keyboardDidShow(): Observable<KeyboardInfo> {
    return this.keyboardDidShow$.asObservable();
  }

  keyboardWillHide(): Observable<void> {
    return this.keyboardWillHide$.asObservable();
  }

  keyboardDidHide(): Observable<void> {
    return this.keyboardDidHide$.asObservable();
  }

  /**
   * Also takes away the listeners that feed the subjects above. Their observables then fall silent
   * without completing, as only the constructor starts the listening.
   */
  async removeAllListeners(): Promise<void> {
    if (this.pluginAvailable) {
      await this.keyboardPlugin.removeAllListeners();
    }
  }

  private async listen(): Promise<void> {
    if (!this.pluginAvailable) {
      return;
    }
    // Has to finish before the new listeners are added, or it could remove them too.
    await this.removeAllListeners();
    await Promise.all([
      this.keyboardPlugin.addListener('keyboardWillShow', (info) => this.keyboardWillShow$.next(info)),
      this.keyboardPlugin.addListener('keyboardDidShow', (info) => this.keyboardDidShow$.next(info)),
      this.keyboardPlugin.addListener('keyboardWillHide', () => this.keyboardWillHide$.next()),
      this.keyboardPlugin.addListener('keyboardDidHide', () => this.keyboardDidHide$.next()),
    ]);
  }

  /**
   * The platform is unknown until the device information is loaded, so a setting made before then
   * is dropped, even on iOS.
   */
  private hasSettings(): boolean {
    return this.pluginAvailable && this.deviceService.isIOS();
  }
}
