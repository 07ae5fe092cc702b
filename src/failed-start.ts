import { createApplication } from '@angular/platform-browser';
import { provideRouter } from '@angular/router';

import { SplashScreenService } from '@core/device/splash-screen.service';
import type { Language } from '@core/language/language';
import { AppInsightsService } from '@core/logging/app-insights.service';
import { LoggerService } from '@core/logging/logger.service';
import { environment } from '@env/environment';

/** These texts stand here because the files of the translations may be what is missing. */
const TEXTS: Record<Language, [message: string, retry: string]> = {
  fr: ['L’application n’a pas pu démarrer.', 'Réessayer'],
  en: ['The app could not start.', 'Try again'],
  de: ['Die App konnte nicht gestartet werden.', 'Erneut versuchen'],
  nl: ['De app kon niet worden gestart.', 'Opnieuw proberen'],
};

/** Shows a message instead of a blank screen, and logs the error through a small application of its own. */
export async function tellFailedStart(error: unknown): Promise<void> {
  const [message, retry] = TEXTS[navigator.language.slice(0, 2) as Language] ?? TEXTS.fr;
  const button = Object.assign(document.createElement('button'), { className: 'button', textContent: retry });
  button.onclick = () => location.reload();
  const screen = Object.assign(document.createElement('main'), { className: 'failed-start', role: 'alert' });
  screen.append(message, button);
  document.body.replaceChildren(screen);

  const { injector } = await createApplication({ providers: [environment.providers, provideRouter([])] });
  injector.get(LoggerService).error(error, 'The app could not start');
  await injector.get(SplashScreenService).hide();
  await injector.get(AppInsightsService).init();
}
