import { Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';

import { AppLauncher } from '@plugins/app-launcher/app-launcher';

/** Hands addresses to the phone's other apps. */
@Injectable({ providedIn: 'root' })
export class AppLauncherService {
  private readonly available = Capacitor.isPluginAvailable('AppLauncher');

  /** False when no app took the address. */
  async openUrl(url: string): Promise<boolean> {
    return this.available && (await AppLauncher.openUrl({ url })).completed;
  }

  /** Whether an app of the phone handles the scheme. */
  async canOpenUrl(url: string): Promise<boolean> {
    return this.available && (await AppLauncher.canOpenUrl({ url })).value;
  }
}
