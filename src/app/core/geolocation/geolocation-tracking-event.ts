export type LocationPrompt = 'requestLocationAuthorization' | 'openAppSettingsPage' | 'openLocationServiceSettingsPage';

/** A prompt that was shown or answered; the screens that listen name it in their own way. */
export type GeolocationTrackingEvent =
  | { type: 'screen'; screen: LocationPrompt }
  | { type: 'cta'; screen: LocationPrompt; userChoice: 'accepted' | 'rejected' };
