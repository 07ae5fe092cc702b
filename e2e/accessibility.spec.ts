/*
 * Walks through the app's screens the way people reach them and has axe look for accessibility
 * faults on each. The tests do the walking: they open the app as a guest or a named customer,
 * click or visit their way to a screen and hand `check` something that shows it has arrived.
 * `check` waits for the page to settle, runs axe inside the page, leaves out the contrasts the
 * design has decided on, and then looks at what is in reach. Its findings from axe are soft, so a
 * test walks on and gathers those of later screens too, while a step that fails ends it.
 */
import type { Locator, Page } from '@playwright/test';
import type { AxeResults } from 'axe-core';
import type { Point } from 'geojson';
import { createRequire } from 'node:module';

import { Account } from './account.ts';
import { closeError } from './finger.ts';
import { expect, loseNetwork, pageStands, test } from './fixtures.ts';
import { drive, planGuidance, startGuidance } from './guidance.ts';
import { expectInReach } from './in-reach.ts';
import { handles, openParking, tapPark } from './parks.ts';
import { placeOfArea, placeOfEvent, placeOfWebcam, tapPlace } from './place.ts';
import { STATIONS, askTheWay, openStation, openVoices, takePhoto } from './station.ts';
import { createTravel, openRouteMap } from './travel.ts';

/**
 * Exists only in the page, once `check` has added the script there. Code that uses it must
 * therefore stand inside a function given to `page.evaluate`; in Node the name has no value.
 */
declare const axe: { run(context: object, options: object): Promise<AxeResults> };
/**
 * A global of the page, typed here only as far as these tests use it. Like `axe`, it can be
 * reached only from functions that run in the page.
 */
declare const pelmPhone: {
  goOffline(): void;
  goOnline(): void;
  tapPush(data: { notificationType: string }): void;
  /**
   * Plain values that a test may change while the app runs. The last test holds `nearby` at 0 to
   * keep the search going and then sets it to 1.
   */
  badges: { nearby: number; frameInterval: number };
  turnOff(name: 'bluetooth'): void;
  turnOn(name: 'bluetooth'): void;
};

/**
 * An ES module has no `require` of its own, so one is made to find the file. Only its path is
 * wanted: the script is to run in the page, not in Node.
 */
const AXE = createRequire(import.meta.url).resolve('axe-core/axe.min.js');

/** Where the design wants orange and white together, for a word or two: link buttons, the active chip and tab. */
const ORANGE_WORDS =
  'app-secondary-button, app-radio-chip .active, app-alternate-routes-menu [aria-pressed=true], [role=tab][aria-selected=true]';
/** Where it wants the second lines of a road map quiet. */
const QUIET_WORDS = 'app-travel-steps .quiet';

/** Two fingers belong to the map; words grow with the phone's own text size. */
const RULES = { 'meta-viewport': { enabled: false } };

// Nothing is looked at while it moves.
test.use({ contextOptions: { reducedMotion: 'reduce' } });

/** Looks at all of the screen once it shows what is awaited. */
async function check(page: Page, awaited: Locator): Promise<void> {
  // Many callers pass a locator that matches several elements, such as all options of a list.
  // Playwright refuses to judge visibility for more than one, hence `first()`. A caller who needs
  // a later element narrows the locator with `nth` beforehand.
  await expect(awaited.first()).toBeVisible();
  // Passes at once when there is no such element. While one is there, axe would look at it along
  // with the screen, and the result would depend on the moment.
  await expect(page.locator('.work-cover')).toHaveCount(0);
  await pageStands(page);
  // Colours take a moment even where nothing moves, and a busy machine makes it long.
  await page.waitForFunction(() =>
    document.getAnimations().every((change) => !(change instanceof CSSTransition) || change.playState !== 'running'),
  );
  // A `goto` or a reload makes a new document, and axe is gone with the old one; moving within the
  // app keeps it. Asking the page itself covers both cases without counting loads. Playwright
  // reads the file and puts its content into the page, so this works even while a test has taken
  // the network away.
  if (!(await page.evaluate(() => 'axe' in globalThis))) {
    await page.addScriptTag({ path: AXE });
  }
  // The function runs in the browser and can't see this file's constants, so the selectors and
  // rules travel as its argument. `as const` keeps that argument a pair, which gives each half its
  // own type. What comes back must be plain data too, hence strings in place of elements.
  const found = await page.evaluate(
    async ([decidedWords, rules]) => {
      // The map names its button as soon as it knows whether the phone can be located.
      const exclude = '.maplibregl-ctrl-geolocate:not([aria-label])';
      // Asking for violations alone spares axe from detailing what has passed. Any other rule
      // stays on; only those named in `rules` are changed.
      const { violations } = await axe.run({ exclude }, { resultTypes: ['violations'], rules });
      // Lets a finding go only if it is about contrast and lies in, or is, one of the decided
      // places: for a `span` inside `app-secondary-button`, `closest` climbs to the button's host
      // and finds it. Any other rule still counts there. For an element in a shadow tree axe gives
      // a list in place of a selector; that fails the `typeof` test, so the finding is kept.
      const isDecided = (rule: string, [selector]: unknown[]) =>
        rule === 'color-contrast' &&
        typeof selector === 'string' &&
        document.querySelector(selector)?.closest(decidedWords);
      // Makes one line per element, not per rule. A rule broken by three elements, one of them
      // decided, gives two lines, and a rule whose elements are all decided gives none, so that an
      // empty list means nothing is left to report.
      return violations.flatMap(({ id, nodes }) =>
        nodes
          .filter(({ target }) => !isDecided(id, target))
          .map(({ html, failureSummary }) => `${id}: ${html.slice(0, 300)} ${failureSummary}`),
      );
    },
    [`${ORANGE_WORDS}, ${QUIET_WORDS}`, RULES] as const,
  );
  // Comparing with an empty list prints each finding in the failure. The locator turns into its
  // own description in the message, which tells the many checks of a test apart.
  expect.soft(found, `where ${awaited} stands`).toEqual([]);
  await expectInReach(page, `${awaited}`);
}

// Resets the sandbox and loads the page by itself instead of calling `openApp`, because the terms
// that come before the tabs are what it wants to see.
test('a first start: terms, tabs, updates', async ({ page, sandbox }) => {
  await sandbox.reset();
  await page.goto('/');
  await check(page, page.locator('app-onboarding h1'));
  await page.getByRole('button', { name: 'Conditions Générales' }).click();
  await check(page, page.locator('app-tos h1'));
  await page.locator('app-tos').getByRole('button', { name: 'Fermer' }).click();
  await page.getByRole('button', { name: 'J’ACCEPTE' }).click();
  // Waits for the tabs before loading again. A load right after the click could overtake the
  // acceptance, and the terms might come back in place of the highlights.
  await expect(page.locator('ion-tab-bar')).toBeVisible();

  await page.goto('/');
  await check(page, page.locator('app-highlights h2'));
  await page.locator('app-highlights').getByRole('button', { name: 'Fermer' }).click();
  await expect(page.locator('app-highlights')).toHaveCount(0);

  // One answer decides between two screens: `forceUpdate: false` leads to the soft one, `true` to
  // the forced one. The answer has to be in place before the load, since the app shows the screen
  // at its start.
  for (const [forceUpdate, screen] of [
    [false, 'app-soft-update'],
    [true, 'app-force-update'],
  ] as const) {
    await sandbox.answer({ path: '/config/application-update', body: { forceUpdate } });
    await page.goto('/');
    await check(page, page.locator(screen));
  }
});

// `openApp` without a name leaves nobody signed in, which is why the motorway tab shows its login
// drawer here.
test('what a guest sees', async ({ page, openApp, visit }) => {
  await openApp();
  await check(page, page.locator('app-highway app-login-drawer'));
  await page.locator('#tab-button-electric').click();
  await check(page, page.getByRole('button', { name: 'Commander un pass Pelm' }));
  // Opened from the keyboard, unlike the other tabs, so this step also fails if the link in the
  // tab can't be used without a pointer.
  await page.locator('#tab-button-parking a').press('Enter');
  await check(page, page.locator('app-car-parks-around-me canvas'));
  await page.locator('#tab-button-home').click();
  await check(page, page.getByRole('heading', { name: 'J’ai déjà un compte' }));
  await page.getByRole('button', { name: 'Aide et informations' }).click();
  await check(page, page.getByText('Questions les plus fréquentes'));

  await visit('/tabs/home/user/information');
  await check(page, page.getByRole('button', { name: 'Je découvre' }));
  await visit('/pelm-free/redirection');
  await check(page, page.getByRole('button', { name: 'App Store' }));
  // No route has this address, so the page for unknown addresses is what appears.
  await visit('/nowhere');
  await check(page, page.getByRole('heading', { name: 'Page not found' }));
});

// Each step builds on the travel made by the ones before: destination, then start, then a look at
// adding a stop, then creation, price and deletion. Leaving out a step that only seems to look at
// something can strand the next one.
test('travels, from the search for a place to the price', async ({ page, openApp, visit }) => {
  await openApp();
  await page.getByRole('button', { name: 'Créer un trajet' }).click();
  const field = page.locator('app-travel-point-search').getByPlaceholder('Où allez-vous ?');
  await check(page, field);
  await field.fill('Valence');
  // Takes whatever comes first, so the test needs a suggestion for the words typed but not a
  // particular one.
  const suggestion = page.locator('app-travel-point-search app-location-suggestion-item button').first();
  await check(page, suggestion);
  await suggestion.click();
  await check(page, page.getByRole('button', { name: 'Utiliser ma position actuelle' }));
  await page.getByRole('button', { name: 'Utiliser ma position actuelle' }).click();
  await check(page, page.getByRole('button', { name: 'Ajouter une étape' }));
  await page.getByRole('button', { name: 'Ajouter une étape' }).click();
  await check(page, page.locator('ion-modal app-recent-searches'));
  // The modal may offer either way out, and this takes the one it has. `first()` is for a modal
  // with both, where a click on two matches would fail.
  await page
    .locator('ion-modal')
    .getByRole('button', { name: 'Retour' })
    .or(page.locator('ion-modal').getByRole('button', { name: 'Fermer' }))
    .first()
    .click();
  await page.getByRole('button', { name: 'Je crée mon trajet' }).click();

  const toll = page.getByRole('link', { name: 'Estimation péage' });
  // Waits for the price within the link, not for the link alone, so that axe sees the entry filled
  // in.
  await check(page, toll.locator('app-price'));
  await toll.click();
  await check(page, page.locator('app-toll-price app-price'));
  await page.getByRole('button', { name: 'Mon véhicule' }).click();
  await check(page, page.getByRole('option'));
  // Closes the list of vehicles, which would otherwise still be open when the legal notice is
  // clicked.
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Mentions légales' }).click();
  await check(page, page.locator('app-pop-in'));
  await page.getByRole('button', { name: 'FERMER' }).click();

  // Loading again empties the app's memory before the network goes, so the list of travels has to
  // be fetched and the screen with the button to reload can appear. The order matters: without a
  // network the reload itself might not bring the app back.
  await page.reload();
  await loseNetwork(page);
  await visit('/travel/my-travels');
  await check(page, page.getByRole('button', { name: 'Recharger la page' }));
  await page.evaluate(() => pelmPhone.goOnline());
  // Pressed only after the phone is online again, as the cards awaited next need an answer from
  // the server.
  await page.getByRole('button', { name: 'Recharger la page' }).click();
  await check(page, page.locator('app-travel-card'));
  await page.locator('app-travel-card').getByRole('button', { name: 'Supprimer' }).click();
  await check(page, page.locator('app-travel-delete-confirm'));
  await page.getByRole('button', { name: 'Je confirme' }).click();
  await check(page, page.getByText('Votre trajet a été supprimé avec succès.'));
});

test('the traffic alert of a travel, and what people write about it', async ({ page, openApp, sandbox, visit }) => {
  await openApp();
  const travelId = await createTravel(page, sandbox);
  await visit(`/travel/${travelId}/alert-create`);
  // Either day will do, so the check doesn't depend on which one the app proposes at the time of
  // the run.
  await check(page, page.getByRole('button', { name: /Aujourd'hui|Demain/ }));
  await page.getByRole('button', { name: /Aujourd'hui|Demain/ }).click();
  // `nth` counts from zero, so this waits for the thirteenth heading of the calendar. An earlier
  // one would let axe start while later headings are still to come.
  await check(page, page.locator('app-calendar h2').nth(12));
  await page.locator('ion-modal').getByRole('button', { name: 'Fermer' }).click();
  await page.getByRole('switch').click();
  await page.getByRole('button', { name: 'lundi' }).click();
  // Asks for the pressed state, not just the button, so that the colours of a chosen day are what
  // gets looked at.
  await check(page, page.getByRole('button', { name: 'lundi', pressed: true }));
  await page.getByRole('button', { name: 'Plage horaire' }).click();
  await check(page, page.getByLabel('Début'));
  await visit(`/travel/${travelId}/twitter-feed`);
  await check(page, page.getByRole('article'));
});

test('the journal of a travel, and its road map', async ({ page, openApp, sandbox, visit }) => {
  await openApp('Camille Marchand');
  const journal = page.locator('app-travel-display');
  // The travel must exist before the visit, since its id is part of the address; `createTravel`
  // makes it and returns that id.
  await visit(`/travel/${await createTravel(page, sandbox)}`);
  await check(page, journal.locator('app-alert-toolbar-button'));
  await page.getByRole('button', { name: 'En route' }).click();
  const departure = page.locator('app-confirm-travel-navigation');
  await check(page, departure.getByRole('button', { name: 'Je lance la navigation' }));
  await departure.getByRole('button', { name: 'Fermer' }).click();
  await journal.getByRole('button', { name: 'Supprimer mon trajet' }).click();
  await check(page, page.getByRole('button', { name: 'Oui, je supprime' }));
  // Refuses the deletion after its question has been looked at. The road map opened next belongs
  // to this same travel.
  await page.getByRole('button', { name: 'Non' }).click();
  await journal.getByRole('link', { name: 'Feuille de route' }).click();
  await check(page, page.locator('app-destination-step'));
});

test('a charging pass that waits for its number, and an offer that was taken', async ({ page, openHome }) => {
  await openHome('Julien Lefort');
  await check(page, page.locator('app-pelm-electric-activation-banner aside'));
  const partner = page.locator('app-option-coyote-summary button');
  // The wait for the popup starts before the click. Begun afterwards, it could miss a window that
  // opens at once and then hang until the timeout.
  const opened = page.waitForEvent('popup');
  await partner.click();
  await (await opened).close();
  // The same button a second time: the first click took the offer and opened the partner's page,
  // so now the app answers with a notice of its own.
  await partner.click();
  await check(page, page.getByText('Vous avez déjà bénéficié'));
  await page.locator('app-pop-in').getByRole('button', { name: "J'ai compris" }).click();

  await page.locator('app-pelm-electric-activation-banner').getByText("J'active mon Pass").click();
  // Four digits are not a valid number, and the message about that is what the check wants on the
  // screen.
  await page.getByLabel('Numéro de Pass').fill('4027');
  await check(page, page.getByText('Ce numéro de Pass est incorrect.'));
});

test('what a customer sees, who is asked for a rating', async ({ page, openApp, sandbox, visit }) => {
  // Runs before the app's own scripts at every load of the page. `??=` writes only where nothing
  // is stored yet, so a later load keeps what the app has written since. The stored history has
  // two uses of the feature, both 86,400,000 ms or one day ago, and no answer so far, which is the
  // state in which the app asks for a rating.
  await page.addInitScript(() => {
    const earlier = new Date(Date.now() - 86_400_000);
    const use = { destination: 'RATES', lastFeatureUseDates: [earlier, earlier] };
    const answers = { lastRatingLaterAnswerDates: [], lastRatingYesAnswerDates: [], lastRatingNoAnswerDates: [] };
    localStorage['CapacitorStorage.RATING_CONFIG'] ??= JSON.stringify([{ ...use, ...answers }]);
  });
  await openApp();
  // Taken away only after the app has opened, so that it is the sign-in that fails and shows the
  // error. The network must be back before the real sign-in below.
  await loseNetwork(page);
  await page.getByRole('button', { name: 'Je me connecte' }).click();
  await check(page, page.locator('app-error'));
  await closeError(page);
  await page.evaluate(() => pelmPhone.goOnline());

  await new Account(page).signIn('Camille Marchand');
  await check(page, page.locator('app-highway app-toll-transaction'));
  await page.locator('#tab-button-home').click();
  await check(page, page.getByRole('heading', { name: 'Bonjour Camille' }));
  await visit('/tabs/home/account');
  await check(page, page.locator('app-account app-sponsoring-promo button'));
  await page.getByRole('button', { name: 'Informations personnelles' }).click();
  await check(page, page.getByRole('button', { name: 'Modifier mon adresse' }));
  await visit('/invoices-details');
  await check(page, page.locator('app-sub-invoices'));
  await visit('/pending-transactions');
  await check(page, page.locator('app-parking-transaction'));

  // The question about the rating comes up on this page, thanks to the uses stored at the start.
  // It needs a travel of its own to have a price to show.
  await visit(`/travel/${await createTravel(page, sandbox)}/toll-price`);
  await check(page, page.getByRole('heading', { name: 'Aimez-vous' }));
  await page.getByRole('button', { name: 'Non' }).click();
  await check(page, page.getByRole('button', { name: 'Je donne mon avis' }));
});

test('the number of a badge, and the end of its activation', async ({ page, openApp, visit }) => {
  await openApp();
  await visit('/bluetooth-activation/rappel-activation-badge');
  const start = page.locator('app-remind-steps').getByRole('button', { name: "J'active mon badge" });
  await check(page, start);
  await start.click();
  await check(page, page.locator('app-scan').getByRole('button', { name: 'Je scanne mon badge' }));
  await visit('/bluetooth-activation/saisie-numero-serie');
  const number = page.getByLabel('Numéro du badge');
  // Looks at the field in its faulty state first: `3014` is too short and brings up the message.
  // The sixteen digits filled in below replace it and let the confirmation go through.
  await number.fill('3014');
  await check(page, page.getByText('Il y a une erreur sur ce champ.'));
  await number.fill('3014027183560422');
  await page.getByRole('button', { name: 'Je confirme' }).click();
  await check(page, page.locator('app-confirm-serial-number b'));
  await page.locator('app-confirm-serial-number').getByRole('button', { name: 'Fermer' }).click();
  await visit('/bluetooth-activation/felicitations');
  await check(page, page.getByRole('button', { name: 'je me connecte' }));
});

test('what the home tab shows of plans, and asks about them', async ({ page, openHome }) => {
  // Waits until the modal has left the document, not just until it was clicked. One that is still
  // on its way out could cover the next button or be looked at with the next screen.
  const close = async (modal: string): Promise<void> => {
    await page.locator(modal).getByRole('button', { name: 'Fermer' }).first().click();
    await expect(page.locator(modal)).toHaveCount(0);
  };
  await openHome('Hugo Delmas');
  await check(page, page.locator('app-single-badge'));
  await page.getByRole('button', { name: 'Voulez vous changer de compte' }).click();
  await check(page, page.locator('app-multi-account-modal'));
  await close('app-multi-account-modal');
  await page.getByRole('button', { name: 'Mon pass' }).click();
  await check(page, page.locator('app-emsp-plan app-single-badge'));

  // Opens the home tab anew as another customer, so nothing done for the first one is needed from
  // here on.
  await openHome('Nadia Perrin');
  await check(page, page.locator('app-unsubscribed'));
  await close('app-unsubscribed');
  await check(page, page.locator('app-unpaid-banner'));
});

test('the breakdown cover of a trip, from its offer to a claim', async ({ page, openHome, visit }) => {
  await openHome('Camille Marchand');
  await visit('/tabs/home/option-dovel/presentation');
  await page.getByRole('button', { name: 'Je souscris' }).click();
  await check(page, page.getByRole('button', { name: 'Date de début' }));
  for (const edge of ['Date de début', 'Date de fin']) {
    await page.getByRole('button', { name: edge }).click();
    await check(page, page.locator('app-calendar h2').nth(1));
    // Picks the third day that can be chosen and isn't already. With 10, 11, 12 and 13 enabled and
    // 11 pressed, 10, 12 and 13 remain and it takes 13. Leaving out pressed days keeps the click
    // from landing on a day that is already set, and no date is written down that could one day
    // lie in the past.
    await page.locator('app-calendar button:enabled:not([aria-pressed=true])').nth(2).click();
    await expect(page.locator('app-calendar')).toHaveCount(0);
  }
  await page.getByRole('button', { name: 'Je confirme ces dates' }).click();
  // Names match by part, so without `exact` this would also fit the button `Je confirme ces dates`
  // just above. Nothing has been accepted yet, and the message saying so is what is awaited.
  await page.getByRole('button', { name: 'Je confirme', exact: true }).click();
  await check(page, page.getByText('vous devez accepter'));
  await page.getByRole('button', { name: 'Annuler' }).click();
  await page.locator('app-option-dovel-period-selection').getByRole('button', { name: 'Retour' }).click();
  await check(page, page.locator('app-option-dovel-presentation .cover'));

  // Another customer, who has the cover already: its details and the claim can't be reached from
  // the offer alone.
  await openHome('Julien Lefort');
  await visit('/tabs/home/option-dovel/detail');
  await check(page, page.locator('app-option-dovel-detail app-option-dovel-summary dl'));
  await page.getByRole('button', { name: 'Déclaration de sinistre' }).click();
  await check(page, page.locator('app-option-dovel-claim address'));
});

test('parks and what they offer', async ({ page, openApp }) => {
  await openApp();
  const { carParks, carPoolingParks, multimodalParks } = await openParking(page);
  const tollPark = page.locator('app-car-park-preview-card');
  // The card to expect goes along with the places, since a tap on a map gives no other sign that
  // it has hit a park.
  await tapPark(page, carParks, tollPark);
  await check(page, tollPark);
  await page.getByRole('button', { name: 'Covoiturage' }).click();
  const sharedPark = page.locator('app-carpooling-park-preview-card');
  await tapPark(page, carPoolingParks, sharedPark);
  await check(page, sharedPark);
  const multimodalPark = page.locator('app-multimodal-park-detail');
  await tapPark(page, multimodalParks, multimodalPark);
  await handles(page).first().click();
  await check(page, multimodalPark);
});

test('the map of a travel, and its areas as a list', async ({ page, openApp, sandbox, visit }) => {
  await openApp();
  const id = await createTravel(page, sandbox);
  const travel = await openRouteMap(page, visit, `/travel/${id}/areas/map`);
  // The map was drawn from this answer, so places taken from the first route are ones that can be
  // tapped on it.
  const [{ areas }] = travel.alternateRoutes;
  const area = page.locator('app-area-drawer h2').first();
  // GeoJSON allows many shapes for a feature, and only a point has a single pair of coordinates,
  // hence the cast. The route needs at least six areas, as index 5 is the sixth.
  await tapPlace(page, (areas!.featureCollection.features[5].geometry as Point).coordinates, area);
  await check(page, page.locator('app-area-drawer app-area-services-icons img'));
  await page.locator('app-area-drawer').getByRole('button', { name: 'Fermer' }).click();
  await page.getByRole('button', { name: 'Voir la liste' }).click();
  await check(page, page.locator('app-area-step'));
  await page.locator('app-travel-multimap').getByRole('button', { name: 'Info trafic' }).click();
  await page.locator('app-alternate-routes-menu button').nth(1).click();
  await check(page, page.locator('app-travel-multimap app-podcast-player'));
});

test('charging stations, the legend of their map and the offer of a partner', async ({ page, openApp, sandbox }) => {
  await openApp();
  await openStation(page, sandbox, STATIONS.chemille);
  const rates = page.getByRole('button', { name: 'Voir les tarifs pelm' });
  await check(page, rates);
  await askTheWay(page);
  const start = page.locator('app-confirm-navigation').getByRole('button', { name: 'Je lance la navigation' });
  await check(page, start);
  await start.click();
  await check(page, page.locator('ion-action-sheet').getByRole('button', { name: 'Waze' }));
  await page.getByRole('button', { name: 'Annuler' }).click();
  // The action sheet lies above the confirmation. It has to be gone before the close button
  // beneath can be clicked.
  await expect(page.locator('ion-action-sheet')).toHaveCount(0);
  await page.locator('app-confirm-navigation').getByRole('button', { name: 'Fermer' }).click();
  await page.getByRole('tab', { name: 'Tarifs' }).click();
  await check(page, page.locator('app-pelm-electric-offer-ad-banner button'));
  await page.getByRole('tab', { name: 'Détails' }).click();
  // `>` takes only the button that is a direct child of the charging point, not one deeper inside
  // it. The click opens the entry, whose list items are awaited next.
  await page.locator('app-charging-point > button').first().click();
  await check(page, page.locator('app-charging-point li'));
  await page.getByRole('tab', { name: 'Photos et avis' }).click();
  await check(page, page.locator('app-photos-and-reviews'));
  // Back to the tab whose banner was looked at earlier. Clicking it then would have led away from
  // the station before its other tabs had been seen.
  await page.getByRole('tab', { name: 'Tarifs' }).click();
  await page.locator('app-pelm-electric-offer-ad-banner button').click();
  await check(page, page.getByRole('button', { name: "Je découvre l'offre" }));
});

test('the electric tab of a holder of the pass, its filters, favourites and legend', async ({ page, openApp }) => {
  await openApp('Hugo Delmas');
  await page.locator('#tab-button-electric').click();
  await check(page, page.locator('app-info-tip'));
  // Each row holds the button, the modal it opens and an element within it that shows the content
  // has come. The modals are closed in turn, because each of these buttons lies on the page
  // beneath.
  for (const [button, modal, awaited] of [
    ['Filtrer', 'app-charging-location-filters', 'label'],
    ['Mes bornes favorites', 'app-charging-location-favorites', 'app-charging-location-favorite'],
    ['Légende', 'app-charging-locations-legend', 'li'],
  ]) {
    await page.getByRole('button', { name: button }).click();
    await check(page, page.locator(modal).locator(awaited));
    await page.locator(modal).getByRole('button', { name: 'Fermer' }).click();
    await expect(page.locator(modal)).toHaveCount(0);
  }
});

test('a service area, with the prices of a charge and an order ahead', async ({ page, openApp, visit }) => {
  await openApp('Hugo Delmas');
  await visit('/kit/area');
  await page.getByRole('button', { name: 'Aire de Taponas' }).first().click();
  const rates = page.getByRole('button', { name: 'Voir les tarifs' });
  // The heading comes from the button pressed here, so the prices have to be closed again before
  // the order ahead can be reached.
  await check(page, rates);
  await rates.click();
  await check(page, page.getByRole('heading', { name: 'Point de charge n°1' }));
  await page.locator('app-charging-evse-rates-area').getByRole('button', { name: 'Fermer' }).click();
  await page.getByRole('button', { name: 'Le Fournil Commandez' }).click();
  await check(page, page.getByRole('button', { name: 'Je commande' }));
});

test('what drivers say and show of a charging station', async ({ page, openApp, sandbox }) => {
  await openApp('Camille Marchand');
  await openVoices(page, sandbox);
  const review = page.getByRole('button', { name: 'Donner mon avis' });
  await check(page, review);
  await page.getByRole('button', { name: 'Photo 1 sur 5' }).click();
  await check(page, page.getByRole('heading', { name: 'Photos de cette borne' }));
  // Limited to the modal, so that no other button of the same name on the page can be meant. The
  // photos must be closed before the form for an opinion opens.
  await page.locator('ion-modal').getByRole('button', { name: 'Fermer' }).click();
  await review.click();
  await check(page, page.getByText('Notez cette borne'));
  await page.getByRole('button', { name: 'Votre véhicule' }).click();
  await check(page, page.getByRole('option'));
  await page.locator('ion-modal').getByRole('button', { name: 'Fermer' }).click();
  await takePhoto(page, 'Ajouter des photos');
  await check(page, page.getByRole('heading', { name: 'Vos photos' }));
});

test('what a service area offers', async ({ page, openApp, visit }) => {
  await openApp();
  await visit('/kit/area');
  await page.getByRole('button', { name: 'Aire de Taponas' }).first().click();
  const slider = page.locator('app-area-offers-slider');
  await check(page, slider.getByRole('button'));
  // Pairs each offer with the modal it opens. Two rows in a row share `app-animation-details`, so
  // the name and not the modal decides which extra steps are taken below.
  for (const [name, modal] of [
    ['Village d’été', 'app-kalvo-event'],
    ['places de cinéma', 'app-pelm-team-offer-detail'],
    ['un café offert', 'app-animation-details'],
    ['Le panier surprise', 'app-animation-details'],
    ['Le Fournil', 'app-reward-details'],
  ]) {
    await slider.getByRole('button', { name }).click();
    await check(page, page.locator(`${modal} h2`));
    if (name === 'un café offert') {
      await page.getByRole('button', { name: 'Voir le plan d’accès' }).click();
      await check(page, page.locator('app-animation-access-plan img'));
      // Closes the plan only. The offer beneath stays open and is closed at the end of the round
      // like the others.
      await page.locator('app-animation-access-plan').getByRole('button', { name: 'Fermer' }).click();
    }
    if (name === 'Le Fournil') {
      await page.getByRole('button', { name: "J'utilise mon coupon" }).click();
      await check(page, page.getByRole('img', { name: 'Code-barres' }));
    }
    await page.locator(modal).getByRole('button', { name: 'Fermer' }).click();
    // Needed above all between the two offers that open the same modal: if the first were still
    // there, the check of the second would find its heading and look at the wrong one.
    await expect(page.locator(modal)).toHaveCount(0);
  }
});

test('the loyalty club, and the option Tavik from its offer to its services', async ({ page, openHome, visit }) => {
  await openHome('Camille Marchand');
  await visit('/pelm-team/presentation');
  await check(page, page.getByRole('button', { name: 'Je trouve la bonne aire' }));
  await visit('/tabs/home/option-tavik/presentation');
  await check(page, page.getByRole('button', { name: 'Je souscris' }));
  await page.getByRole('button', { name: 'Conditions particulières' }).click();
  const conditions = page.locator('app-option-tavik-conditions');
  await check(page, conditions.locator('h2'));
  // A button of this name also stands on the presentation, so the search is kept to the
  // conditions.
  await conditions.getByRole('button', { name: 'Je souscris' }).click();
  await page.getByRole('button', { name: 'Je confirme' }).click();
  await check(page, page.locator('app-option-tavik-confirm').getByRole('alert'));

  // This customer has the option already, which the page with its details needs.
  await openHome('Sarah Benali');
  await visit('/tabs/home/option-tavik/detail');
  await check(page, page.getByRole('button', { name: 'Je prolonge mon engagement' }));
});

test('the areas of the country, their filters and the event of the moment', async ({ page, openApp, visit }) => {
  await openApp();
  await visit('/areas-around-me');
  await check(page, page.locator('app-promoted-event app-secondary-button'));
  await page.locator('app-areas-around-me app-filter-button button').click();
  await check(page, page.locator('app-area-filters').getByRole('button', { name: 'Carburants' }));
  await page.locator('app-area-filters').getByRole('button', { name: 'Carburants' }).click();
  // A filter has to be chosen before the tab carries a count, which is what the next line waits
  // for.
  await page.locator('app-area-filters label').first().click();
  await check(page, page.locator('app-area-filters [role=tab] .count'));
});

test('the motorway: an event, a closure, a webcam, an area and the call for help', async ({
  page,
  openApp,
  sandbox,
}) => {
  await openApp();
  const event = page.locator('app-traffic-event-preview');
  // Asks the sandbox where the event lies instead of writing coordinates down, so the tap follows
  // the data. The preview goes along as the sign that the tap has hit.
  await tapPlace(page, await placeOfEvent(sandbox, 'Accident'), event);
  await check(page, event);
  const closure = page.locator('app-road-closed-preview');
  await tapPlace(page, await placeOfEvent(sandbox, 'RouteFermee'), closure);
  await check(page, closure);
  // Closed first, so that the preview doesn't lie over the map where the webcam is tapped.
  await closure.getByRole('button', { name: 'Fermer' }).click();
  const webcam = page.locator('app-webcam-preview-card video');
  await tapPlace(page, await placeOfWebcam(sandbox), webcam);
  await check(page, webcam);

  await page.getByRole('button', { name: 'Appel d’urgence' }).click();
  await check(page, page.locator('app-sos-modal form'));
  await page.locator('app-sos-modal input').fill('0639984127');
  await page.getByRole('button', { name: 'Valider mon numéro' }).click();
  // The name only has to begin with this word; whatever follows it on the button is left open.
  await check(page, page.getByRole('button', { name: /^Appeler/ }));
  await page.locator('app-sos-modal').getByRole('button', { name: 'Fermer' }).click();

  await page.getByRole('button', { name: 'Aires' }).click();
  const area = page.locator('app-highway-areas app-area-detail-title h2');
  await tapPlace(page, await placeOfArea(sandbox, 'Taponas'), area);
  await check(page, page.locator('app-highway-areas app-area-services-icons img').first());
});

test('what a driver is told on the way', async ({ page, openApp, sandbox, visit }) => {
  const event = { road: 'A7', description: 'Sortie obligatoire n°19', logoUrl: 'assets/icons/app-warning.svg' };
  // Two events that differ in type alone. The type also serves as the id, which keeps the ids
  // distinct, and both lie at the same distance.
  const events = ['RouteFermee', 'Accident'].map((type) => ({ ...event, id: type, type, distanceFromOrigin: 4000 }));
  // A banner leaves after 20 s, which a busy machine needs to look at it.
  await page.addInitScript(() => {
    // Keeps the real function before it is replaced; the replacement would otherwise call itself
    // without end. This has to happen before the app's scripts run, hence the init script.
    const wait = setTimeout;
    Object.assign(window, {
      // Stretches only a delay of exactly 20,000 ms, to 600,000 ms or ten minutes. A delay of
      // 3,000 ms, or none, passes through unchanged along with any further values, so the rest of
      // the app keeps its pace.
      setTimeout: (work: () => void, ms?: number, ...values: unknown[]) =>
        wait(work, ms === 20_000 ? 600_000 : ms, ...values),
    });
  });
  await openApp();
  // Set before the guidance is opened, so that the first question about events already gets this
  // answer.
  await sandbox.answer({ path: '/navigation/traffic-events', body: events });
  await visit(await planGuidance(sandbox, 'Valence', 'Avignon'));
  await startGuidance(page);
  const close = page.getByRole('button', { name: 'FERMER' });
  await check(page, close);
  // The message must be closed by hand to get to the banner of the area, as its own timer now
  // takes ten minutes.
  await close.click();
  await check(page, page.locator('app-area-banner'));
  await page.getByRole('button', { name: 'En détail' }).click();
  await check(page, page.locator('app-driver-safety'));
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('button', { name: 'Non merci' }).click();
  await check(page, page.getByText('A7 coupée'));
});

test('guidance, and the end of the way', async ({ page, openApp, sandbox, visit }) => {
  await openApp();
  await visit(await planGuidance(sandbox, 'Lyon', 'Avignon'));
  await startGuidance(page);
  await check(page, page.locator('app-navigation-bottom-bar p'));
  // Has to be far enough to reach the end, since the button to finish the travel is awaited next.
  // When the route changes, check this value too.
  await drive(page, 100_000);
  await check(page, page.getByRole('button', { name: 'TERMINER MON TRAJET' }));
});

test('a charge in progress, and once it has ended', async ({ page, openApp, sandbox }) => {
  await openApp('Hugo Delmas');
  for (const [event, type, words] of [
    ['start', 'chargeStart', 'Votre recharge est en cours'],
    ['stop', 'chargeStop', 'Votre recharge est terminée'],
  ] as const) {
    // The charge changes on the server first and the notification is tapped afterwards, the order
    // in which a driver would meet them. The other way round, the page could open on the earlier
    // state. Both rounds run in the same open app, so the second also shows the page changing from
    // one state to the other.
    await sandbox.charge(event);
    await page.evaluate((notificationType) => pelmPhone.tapPush({ notificationType }), type);
    await check(page, page.locator('app-pelm-electric-charge-state').getByText(words));
  }
});

test('a badge on its way from the phone to its subscription', async ({ page, openApp, visit }) => {
  // The values must be stored before the app starts, as it is opened right after. They are written
  // again at each load, whatever the app has made of them. The number is the one typed in the test
  // of the badge's number, here in groups of four.
  await page.addInitScript(() => {
    localStorage['pelmPhone.platform'] = 'android';
    localStorage['CapacitorStorage.bluetoothActivationToken'] = '{"Value":"encode"}';
    localStorage['CapacitorStorage.bluetoothBadgeSn'] = '3014 0271 8356 0422';
  });
  await openApp();
  // Comes after opening the app, because `pelmPhone` belongs to the loaded page, and before the
  // visit, so that the scan page meets Bluetooth switched off.
  await page.evaluate(() => pelmPhone.turnOff('bluetooth'));
  await visit('/bluetooth-activation/scan');
  await check(page, page.getByRole('button', { name: "J'active le Bluetooth" }));
  await page.getByRole('button', { name: 'la localisation' }).press('Enter');
  await check(page, page.locator('app-pop-in'));
  await page.getByRole('button', { name: 'Fermer' }).click();
  await page.evaluate(() => {
    pelmPhone.turnOn('bluetooth');
    // Each page stays until it has been looked at.
    Object.assign(pelmPhone.badges, { nearby: 0, frameInterval: 20 });
  });
  await page.getByRole('button', { name: "J'ai compris" }).click();
  await check(page, page.getByText('Recherche de votre badge Pelm.'));
  // Now a badge can be found, and the search that was just looked at may end. With the count left
  // at 0 the next button would not come.
  await page.evaluate(() => (pelmPhone.badges.nearby = 1));
  await page.getByRole('button', { name: "C'est parti" }).click();
  await check(page, page.locator('app-pelm-quiz .answers'));
  // Answers wrongly on purpose: the mark of a wrong answer is the next thing to look at.
  await page.locator('app-pelm-quiz').getByRole('button', { name: 'Non' }).click();
  await check(page, page.locator('app-pelm-quiz .wrong'));
  // Going back in the middle of the activation doesn't leave at once but first asks, and that
  // question is the last screen here.
  await page.getByRole('button', { name: 'Retour' }).click();
  await check(page, page.locator('app-abort-modal'));
});
