export type HighlightName = 'Autoroute' | 'Electrique' | 'Stationnement' | 'Abonnement';

/** The tip that tells what a tab is for. */
export interface HighlightConfig {
  highlightName: HighlightName;
  titleText: string;
  descriptionText: string;
  /** The tab's screen in analytics. */
  screenName: string;
  bottomImageSrc: string;
  backgroundSrc: string;
}

const IMAGES = '/assets/images/highlights/';

const highlight = (
  highlightName: HighlightName,
  key: string,
  screenName: string,
  bottomImage: string,
  background: string,
): HighlightConfig => ({
  highlightName,
  titleText: `components.highlights.${key}.title`,
  descriptionText: `components.highlights.${key}.description`,
  screenName,
  bottomImageSrc: IMAGES + bottomImage,
  backgroundSrc: IMAGES + background,
});

/** The tips in the order in which they are shown. */
export const HIGHLIGHTS = [
  highlight('Autoroute', 'motorway', '/motorway', 'Autoroute.svg', 'Autoroute-background.jpg'),
  highlight('Electrique', 'electric', '/electric', 'Electric.svg', 'Electrique-background.jpg'),
  highlight('Stationnement', 'parking', '/parking', 'Parking.svg', 'Parking-background.jpg'),
  highlight('Abonnement', 'subscription', '/home', 'Subscription.svg', 'Subscription-background.jpg'),
];
