import type { GeolocationTrackingEvent } from '@core/geolocation/geolocation-tracking-event';
import type { EventParams, TrackingService } from '@core/tracking/tracking.service';

/** Reports a prompt for the position, or the user's answer to it, under the names of the page that shows it. */
export function trackLocationPrompt(
  trackingService: TrackingService,
  event: GeolocationTrackingEvent,
  screenPath: string,
  ctaPrefix: string,
  params?: EventParams,
): void {
  const isService = event.screen === 'openLocationServiceSettingsPage';
  const prompt = isService ? 'service-geoloc' : 'autorisation-geoloc';
  const screen = `${screenPath}${prompt}`;
  if (event.type === 'screen') {
    trackingService.trackScreen(screen);
  } else {
    const refusal = isService ? 'annuler' : 'refuser';
    const choice = event.userChoice === 'accepted' ? 'accepter' : refusal;
    trackingService.sendCTAEvent(screen, `${ctaPrefix}-${prompt}-${choice}`, params);
  }
}
