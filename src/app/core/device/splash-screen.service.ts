/*
 * Hides the splash screen through its plugin, does nothing where the plugin is not available, and
 * logs a failure of the call instead of passing it on to whoever awaits `hide`.
 */
import { Injectable, inject } from '@angular/core';
import { Capacitor } from '@capacitor/core';

import { LoggerService } from '@core/logging/logger.service';
import { SplashScreen } from '@plugins/splash-screen/splash-screen';

@Injectable({ providedIn: 'root' })
export class SplashScreenService {
  private readonly loggerService = inject(LoggerService);

  async hide(): Promise<void> {
    if (Capacitor.isPluginAvailable('SplashScreen')) {
      await SplashScreen.hide().catch((error: unknown) =>
        this.loggerService.error(error, 'an error occurred while calling method whenSplashScreen.hide()'),
      );
    }
  }
}
