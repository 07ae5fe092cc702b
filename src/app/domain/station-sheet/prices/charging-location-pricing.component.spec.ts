/*
 * Renders the pricing tab with its real child components and French texts, and compares the words
 * on the page. The stubs stand at the edge, for the back end, sign-in, profile and browser, so the
 * services between them and the component run as they are. The create function builds a page for a
 * station, a customer and the partners' offers; the tables of cases vary these three. The mocks
 * for opening links are shared by the whole file, so the test that reads them resets them first.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { EMPTY, NEVER, type Observable, of, throwError } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { BrowserService } from '@core/device/browser.service';
import { ConfigService } from '@core/config/config.service';
import { LoggerService } from '@core/logging/logger.service';
import { NetworkService } from '@core/network/network.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { ChargingBffService } from '@domain/charging/charging-bff.service';
import {
  type ChargingConnector,
  type ChargingLocation,
  type ChargingOffer,
  type ConnectorPricing,
  fillChargingLocation,
} from '@domain/charging/charging-location';
import { ChargeType } from '@domain/charging/charge-type';
import { ConnectorType } from '@domain/charging/connector-type';
import { PaymentMode } from '@domain/charging/payment-mode';
import { CustomerV3ApiService } from '@domain/customer/customer-v3-api.service';
import type { Plan } from '@domain/customer/plan';
import { PlanType } from '@domain/customer/plan-type';
import type { Profile } from '@domain/customer/profile';
import { ProfileService } from '@domain/customer/profile.service';
import { PelmWebsitesLinksService } from '@domain/customer/subscriber-site/pelm-websites-links.service';

import texts from '../../../../assets/i18n/fr.json';
import { ChargingLocationPricingComponent } from './charging-location-pricing.component';

/**
 * Who looks at the prices, as the stubs of create tell it to the services.
 */
interface Customer {
  /** Null for a guest, and when the profile could not be read. */
  profile: Partial<Profile> | null;
  /**
   * Held apart from the profile, so that a case can be signed in while the profile is null.
   */
  isSignedIn: boolean;
  /**
   * What the stub for the plans returns: a list, nothing at all, or an error.
   */
  plans: Observable<Partial<Plan>[]>;
}
/**
 * EMPTY completes without a value, so a guest has no list of plans, not even an empty one.
 */
const guest: Customer = { profile: null, isSignedIn: false, plans: EMPTY };
/**
 * The flag in the profile and the list of plans agree: a code gives a holder with one plan, no
 * code gives a customer with an empty list.
 */
const customer = (offerCode?: string): Customer => ({
  profile: { isEmspCustomer: !!offerCode },
  isSignedIn: true,
  plans: of(offerCode ? [{ type: PlanType.Emsp, offerCode }] : []),
});
/**
 * Errors anew for each subscriber, so the same constant serves as failed plans and as failed
 * offers.
 */
const failure = throwError(() => new Error('down'));

/**
 * Plays two parts: an entry in the list of partners' offers, and the offer that a station names.
 * The component matches the two by codeOffer.
 */
const smoys: ChargingOffer = { codeOffer: 'SMOYS', label: 'Smoys', isVisibleOnDrawer: true, translateExtend: 'Smoys' };
const addPlan = vi.fn();
const open = vi.fn();

async function create(
  location: Partial<ChargingLocation>,
  { profile, isSignedIn, plans }: Customer,
  offers = of([smoys]),
) {
  // The shape in which getProfile emits: the profile beside an error, which stays null even when
  // the profile is null.
  const state = { profile, error: null };
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      {
        provide: AuthService,
        useValue: {
          isAuthorized: async () => isSignedIn,
          // NEVER neither emits nor completes, so no change of sign-in disturbs a case.
          getAuthenticationStatus: () => NEVER,
          idClaimsUpdatedInAccessToken: () => NEVER,
        },
      },
      { provide: BrowserService, useValue: { open } },
      { provide: ChargingBffService, useValue: { getReferenceVehicles: () => EMPTY, getChargingOffers: () => offers } },
      {
        provide: ConfigService,
        useValue: { getPelmElecConfigInfos: () => of({ linkPassPelmNotAuthenticated: 'https://pass.example' }) },
      },
      { provide: CustomerV3ApiService, useValue: { getPlans: () => plans } },
      { provide: LoggerService, useValue: { error: vi.fn() } },
      { provide: ModalService, useValue: {} },
      { provide: NetworkService, useValue: { openModalErrorServer: vi.fn(), reconnected: NEVER } },
      { provide: PelmWebsitesLinksService, useValue: { addPlan } },
      {
        provide: ProfileService,
        useValue: { getProfile: () => of(state), isPelmElecEligible: () => of(profile?.isPelmElecEligible) },
      },
      { provide: TrackingService, useValue: { setUserProperty: vi.fn(), userProperties: {} } },
    ],
  });
  const translateService = TestBed.inject(TranslateService);
  // The texts of the app itself are loaded, so the expected words are those a customer reads, and
  // a key that is missing from the file shows up as a failure.
  translateService.setTranslation('fr', texts);
  translateService.use('fr');
  const fixture = TestBed.createComponent(ChargingLocationPricingComponent);
  // Lets a case give just the fields it is about.
  fixture.componentRef.setInput('chargingLocation', fillChargingLocation(location));
  await fixture.whenStable();
  const page: HTMLElement = fixture.nativeElement;
  // Gives one string for each element found. Tags and hard spaces become spaces before runs of
  // them are joined, so '<b>0,49 €</b>&nbsp;+' reads '0,49 € +' and neighbouring elements do not
  // stick together.
  const words = (selector: string): string[] =>
    [...page.querySelectorAll(selector)].map(({ innerHTML }) =>
      innerHTML
        .replace(/<[^>]*>|&nbsp;/g, ' ')
        .replace(/\s+/g, ' ')
        .trim(),
    );
  return { fixture, page, words };
}

/**
 * Everybody pays 0,49 € and 0.35 € on top. SMOYS has a price and a markup of its own. MARKUP has
 * an empty price, so the price for everybody stands in, but its markup of 0 still replaces 0.35.
 */
const pricing: ConnectorPricing = {
  pricingHtml: '<b>prix</b>',
  defaultPricing: '<b>0,49 €</b>',
  defaultMarkupPrice: 0.35,
  pricingOffers: [
    { offerCode: 'SMOYS', pricingHtml: '<b>0,39 €</b>', markupPrice: 0.5 },
    { offerCode: 'MARKUP', pricingHtml: '', markupPrice: 0 },
  ],
};
/**
 * The overrides are spread last, so an explicit undefined removes a field: plug({ pricing:
 * undefined }) is a connector without a price.
 */
const plug = (more: ChargingConnector = {}): ChargingConnector => ({
  code: '1',
  connectorType: ConnectorType.Type2,
  power: '22',
  pricing,
  ...more,
});
/**
 * Gives each connector its own charging point.
 */
const at = (...connectors: ChargingConnector[]): Partial<ChargingLocation> => ({
  evses: connectors.map((one) => ({ connectors: [one] })),
});

/**
 * The comma comes from the price text as written in the pricing, the point from the markup, which
 * is a number that the page formats.
 */
const everybody = '0,49 € + 0.35 € par recharge';
const unavailable = 'Le tarif est momentanément indisponible.';
// The third column overrides fields of the pricing above. An undefined markup is shown as 0, a
// negative one is left out, and 0.5 is written 0.50. An empty pricingHtml makes the price
// unavailable even though defaultPricing is still there.
it.each<[string, Customer, Partial<ConnectorPricing>, string]>([
  ['as for everybody to a guest', guest, {}, everybody],
  ['without a markup that is not told', guest, { defaultMarkupPrice: undefined }, '0,49 € + 0 € par recharge'],
  ['without a markup that makes no sense', guest, { defaultMarkupPrice: -1 }, '0,49 €'],
  ['as for everybody to a customer without a pass', customer(), {}, everybody],
  ['at the offer of the pass', customer('SMOYS'), {}, '0,39 € + 0.50 € par recharge'],
  ['at an offer that only has a markup', customer('MARKUP'), {}, '0,49 € + 0 € par recharge'],
  ['as for everybody at another offer', customer('PELM'), {}, everybody],
  ['as unavailable without any price', guest, { pricingHtml: '' }, unavailable],
  ['as unavailable without a price for everybody', guest, { defaultPricing: undefined }, unavailable],
])('shows a price %s', async (_, customer, changes, text) => {
  const { words } = await create(at(plug({ pricing: { ...pricing, ...changes } })), customer);
  expect(words('article')).toEqual([`Type 2 22 kW ${text}`]);
});

// With the plans failing, the profile decides. Whoever is known to have no pass sees the price for
// everybody; a holder, or someone signed in without a profile, sees none, since the price for
// everybody might not be theirs.
it.each<[string, Customer, string]>([
  ['no price to a holder of the pass', { ...customer('SMOYS'), plans: failure }, unavailable],
  ['no price when it is not known who that is', { ...guest, isSignedIn: true, plans: failure }, unavailable],
  ['the price for everybody to whoever has no pass', { ...customer(), plans: failure }, everybody],
])('shows %s after a failed load of the plans', async (_, customer, text) => {
  const { words } = await create(at(plug()), customer);
  // The failure may reach the page after create has returned, hence the retries. Both selectors
  // are needed because a note replaces the articles when there are no rates.
  await vi.waitFor(() => expect(words('article, .note-card')[0]).toContain(text));
});

it('shows one price for each type and power, and only that there is none when no connector has any', async () => {
  // The first two differ by charge type alone and share one article. The third has no price, and
  // says so in its own article because another connector has one.
  const kinds = [plug(), plug({ chargeType: ChargeType.Fast }), plug({ power: '11', pricing: undefined })];
  const { words } = await create(at(...kinds), guest);
  expect(words('article')).toEqual([`Type 2 22 kW ${everybody}`, `Type 2 11 kW ${unavailable}`]);
  // A testing module that is already in use cannot be configured again, and create configures it.
  TestBed.resetTestingModule();
  // The second connector keeps its pricing but has no code, and that alone makes it count as one
  // without a price.
  const none = await create(at(plug({ pricing: undefined }), plug({ code: undefined, power: '11' })), guest);
  expect([none.words('article'), none.words('.note-card')[0]]).toEqual([[], unavailable]);
});

const title = 'Tarifs Pelm Electric';
const onlyWith = 'Ces tarifs sont uniquement disponibles avec votre Pass Pelm Electric Smoys';
// The station names the same partner in each case; the customer and the list of offers vary. The
// name in the title needs both a matching pass and a matching entry in the list, so a failed list
// leaves the bare title. An entry without isVisibleOnDrawer still gives the name, but no note.
it.each<[string, Customer, Observable<ChargingOffer[]>, string[]]>([
  ['to its holder', customer('SMOYS'), of([smoys]), [`${title} Smoys`, onlyWith]],
  ['to its holder alone', customer('PELM'), of([smoys]), [title, 'Découvrez le Pass Pelm Electric SMOYS']],
  ['without a note where it is not advertised', customer('SMOYS'), of([{ codeOffer: 'SMOYS' }]), [`${title} Smoys`]],
  ['unless it could not be had', customer('SMOYS'), failure, [title]],
])('names the offer of a partner %s', async (_, customer, offers, expected) => {
  const { words } = await create({ ...at(plug()), chargingOffer: smoys }, customer, offers);
  // Direct children only, so that the heading and notes of the payment section further down are
  // not counted. The banner is a component of its own and is looked up by its bold text.
  const told = ':scope > h3, :scope > .note-card, app-pelm-electric-offer-ad-banner b';
  await vi.waitFor(() => expect(words(told)).toEqual(expected));
});

/**
 * The label serves as the code too, as the cases compare nothing but labels.
 */
const msp = (label: string, isPelmMsp = false) => ({ code: label, label, isPelmMsp });
const [pelm, smoysCard] = [msp('Pass Pelm', true), msp('Smoys')];
const paymentModes = [PaymentMode.CreditCard];
const byCard = 'Paiement par carte bancaire disponible sur cette borne. Un téléphone peut être nécessaire.';
// These stations have no connectors: the means of payment are shown whether or not there is a
// price.
it.each<[string, Partial<ChargingLocation>, string]>([
  [
    'that nothing is known',
    {},
    "Cette installation n'a pas communiqué les informations relatives au paiement de la recharge.",
  ],
  ['a bank card', { msps: [], paymentModes }, byCard],
  ['a bank card and the cards of providers', { msps: [pelm, smoysCard], paymentModes }, `${byCard} Pass Pelm Smoys`],
  [
    'the pass where nothing else is accepted',
    { msps: [pelm], paymentModes },
    'Pass Pelm accepté Payez votre recharge sur cette borne grâce au Pass Pelm.',
  ],
])('tells of the means of payment %s', async (_, location, text) => {
  const { words } = await create(location, guest);
  // The heading is the same in each case, so the words after it tell the cases apart.
  expect(words('app-accepted-payments')).toEqual([`Moyens de paiement acceptés ${text}`]);
});

const chargingOffer = { ...smoys, urlOffer: 'https://smoys.example' };
// The last column holds the arguments of the one call expected, to addPlan or to open. Without an
// address at the station, the link comes from the stubbed configuration.
it.each<[string, Partial<Profile> | null, Partial<ChargingLocation>, unknown[]]>([
  ['the order of a pass for who may have one', { isPelmElecEligible: true }, { chargingOffer }, [PlanType.Emsp]],
  ['the offer of the station', null, { chargingOffer }, ['https://smoys.example']],
  ['what the pass is', null, { chargingOffer: smoys }, ['https://pass.example']],
])('leads from a price to %s', async (_, profile, location, target) => {
  // Calls from an earlier row would otherwise be counted with those of this one.
  [addPlan, open].forEach((mock) => mock.mockReset());
  const { fixture, page } = await create(
    { ...at(plug()), ...location },
    { ...customer(), profile, isSignedIn: !!profile },
  );
  // The input is false by default, and the button is looked up after the page has settled again.
  fixture.componentRef.setInput('showDecouvrirOffre', true);
  await fixture.whenStable();
  page.querySelector<HTMLElement>('app-secondary-button button')!.click();
  // The calls of both mocks are joined, so the case also fails when the other one was called or
  // when there were two calls.
  await vi.waitFor(() => expect([...addPlan.mock.calls, ...open.mock.calls]).toEqual([target]));
});
