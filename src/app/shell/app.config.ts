/*
 * Assembles the providers the application starts with and, as a side effect of being imported,
 * registers the number formats for German, French and Dutch. The environment's providers stand
 * first in the list, so a later provider for the same token takes precedence over them. Errors
 * caught by Angular and those caught by the browser's global listeners end in the same handler.
 */
import { registerLocaleData } from '@angular/common';
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import localeDe from '@angular/common/locales/de';
import localeFr from '@angular/common/locales/fr';
import localeNl from '@angular/common/locales/nl';
import {
  type ApplicationConfig,
  ErrorHandler,
  inject,
  provideAppInitializer,
  provideBrowserGlobalErrorListeners,
} from '@angular/core';
import { RouteReuseStrategy, provideRouter } from '@angular/router';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { TranslateLoader, provideTranslateService } from '@ngx-translate/core';

import { DeviceService } from '@core/device/device.service';
import type { Language } from '@core/language/language';
import { GlobalErrorHandler } from '@core/logging/global-error-handler';
import { interceptors } from '@core/network/interceptors';
import { environment } from '@env/environment';

import { routes } from './app.routes';
import { provideIonic } from './provide-ionic';
import { TextLoader } from './text-loader';

/** How numbers and amounts are written. The framework knows English without being told. */
const LOCALE_DATA: Record<Exclude<Language, 'en'>, unknown> = { de: localeDe, fr: localeFr, nl: localeNl };

// The record has a key for each language except English, so adding a language without its locale
// data fails to compile.
Object.values(LOCALE_DATA).forEach((data) => registerLocaleData(data));

/**
 * With useExisting, the ErrorHandler token and a direct injection of GlobalErrorHandler share one
 * instance. The reduced-motion setting is read once, when this object is built, so a later change
 * takes effect only after a reload.
 */
export const appConfig: ApplicationConfig = {
  providers: [
    environment.providers,
    { provide: ErrorHandler, useExisting: GlobalErrorHandler },
    provideBrowserGlobalErrorListeners(),
    provideAppInitializer(() => inject(DeviceService).loadDeviceInfo()),
    provideRouter(routes),
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    provideIonic({
      mode: 'md',
      backButtonIcon: 'app-arrow-nav-back',
      backButtonText: '',
      animated: !matchMedia('(prefers-reduced-motion: reduce)').matches,
      useSetInputAPI: true,
      innerHTMLTemplatesEnabled: true,
    }),
    provideHttpClient(withInterceptors(interceptors)),
    provideTranslateService({ loader: { provide: TranslateLoader, useClass: TextLoader } }),
  ],
};
