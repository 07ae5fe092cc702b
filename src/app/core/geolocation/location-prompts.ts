/*
 * Builds two Ionic alert configurations that share a style class and a pair of buttons and differ
 * in header, message and the label of the accepting button.
 */
import type { AlertOptions } from '@ionic/angular';

/**
 * Ionic reports the role of the pressed button on dismissal, so the choice can be told by
 * 'confirm' or 'cancel', whatever the label: 'Ok' in one prompt, 'OK' in the other.
 */
const alert = (header: string, message: string, accept: string): AlertOptions => ({
  cssClass: 'geoloc-alert',
  header,
  message,
  buttons: [
    { text: 'Annuler', role: 'cancel' },
    { text: accept, role: 'confirm' },
  ],
});

/** This prompt and the next one are in French, whatever the app's language. */
export const APP_SETTINGS_PROMPT = alert(
  'Pouvons-nous accéder à vos données de localisation ?',
  'Cela nous permettra de vous proposer automatiquement votre adresse de départ, ' +
    'vous guider pendant vos trajets et vous assister en cas de panne. ' +
    'Vous pouvez activer la géolocalisation en accédant aux réglages de confidentialité.',
  'Ok',
);

export const LOCATION_SERVICES_PROMPT = alert(
  'Voulez-vous activer votre géolocalisation ?',
  'Cela permettra à l’application de détecter votre position pour l’adresse de départ, ' +
    'la navigation et en cas de panne. Vous pouvez l’activer en accédant aux réglages de confidentialité.',
  'OK',
);
