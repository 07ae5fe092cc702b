/*
 * Renders the content of an area's sheet, and the modal with its charging rates, and compares the
 * visible French text with what is expected. `create` sets up the stubs, the texts and the inputs
 * for either component, and `show` narrows it to the sheet with a few changes to a common area.
 * The optional plan decides whether the user holds the charging pass. Tests read the page through
 * `words`, which reduces markup to plain text, so they check wording and order rather than
 * structure.
 */
import { registerLocaleData } from '@angular/common';
import fr from '@angular/common/locales/fr';
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { NEVER, firstValueFrom, of } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { ConfigService } from '@core/config/config.service';
import { DOCUMENTS_WEBSITE, FUEL_PRICES_SITE } from '@core/environment/environment.tokens';
import { LoggerService } from '@core/logging/logger.service';
import { NetworkService } from '@core/network/network.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { ChargeType } from '@domain/charging/charge-type';
import { ChargingBffService } from '@domain/charging/charging-bff.service';
import { type ChargingConnector, fillChargingLocation } from '@domain/charging/charging-location';
import { ConnectorType } from '@domain/charging/connector-type';
import { EvseStatus } from '@domain/charging/evse-status';
import { MailFeedbackService } from '@domain/customer/account/mail-feedback.service';
import { CustomerV3ApiService } from '@domain/customer/customer-v3-api.service';
import type { Plan } from '@domain/customer/plan';
import { PelmElectricService } from '@domain/customer/pass/pelm-electric.service';
import { PlanType } from '@domain/customer/plan-type';
import { ProfileService } from '@domain/customer/profile.service';
import { LoyaltyApiBffService } from '@domain/options/club/loyalty-api-bff.service';
import { environment } from '@env/environment';

import texts from '../../../../assets/i18n/fr.json';
import { type AreaChargingLocation, type AreaGetV2, type AreaPrestation, fillArea } from '../area';
import { AreaDetailContentComponent } from './area-detail-content.component';
import { ChargingEvseRatesAreaComponent } from './charging-evse-rates-area.component';

// Angular brings only the English locale by itself; French numbers and dates such as '1,899' and
// '18/06/2026' need this data.
registerLocaleData(fr);

const openAppMail = vi.fn();
const sendCTAEvent = vi.fn();

/**
 * Passing a plan makes the customer a pass holder in both places: the profile says so, and the
 * list of plans contains it.
 */
async function create(component: Type<unknown>, inputs: object, plan?: Partial<Plan>) {
  const state = { profile: { isEmspCustomer: !!plan }, error: null };
  TestBed.configureTestingModule({
    providers: [
      ...environment.providers,
      provideTranslateService(),
      {
        provide: AuthService,
        useValue: {
          isAuthorized: async () => true,
          getAuthenticationStatus: () => of(),
          idClaimsUpdatedInAccessToken: () => of(),
        },
      },
      { provide: ChargingBffService, useValue: { getReferenceVehicles: () => of(), getChargingOffers: () => of() } },
      { provide: ConfigService, useValue: {} },
      { provide: CustomerV3ApiService, useValue: { getPlans: () => of(plan ? [plan] : []) } },
      { provide: DOCUMENTS_WEBSITE, useValue: '' },
      { provide: FUEL_PRICES_SITE, useValue: 'fuel.example' },
      { provide: LoyaltyApiBffService, useValue: { getLoyaltyOperations: () => of([]) } },
      { provide: LoggerService, useValue: { error: vi.fn() } },
      { provide: MailFeedbackService, useValue: { openAppMail } },
      { provide: ModalService, useValue: {} },
      { provide: NetworkService, useValue: { reconnected: NEVER } },
      { provide: ProfileService, useValue: { getProfile: () => of(state) } },
      { provide: TrackingService, useValue: { sendCTAEvent, setUserProperty: vi.fn(), userProperties: {} } },
    ],
  });
  const translateService = TestBed.inject(TranslateService);
  translateService.setTranslation('fr', texts);
  translateService.use('fr');
  const fixture = TestBed.createComponent(component);
  // The inputs are set before the first rendering, which would fail on a required input without a
  // value.
  Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  // Waits until it is known whether the customer holds the pass, as the rates depend on it.
  await firstValueFrom(TestBed.inject(PelmElectricService).getIsPelmElectricCustomer());
  await fixture.whenStable();
  const page: HTMLElement = fixture.nativeElement;
  // Turns tags and non-breaking spaces into plain spaces, then merges runs of them, so that the
  // words of neighbouring elements do not stick together. Other entities stay as they are in
  // `innerHTML`, which is why an expected text can contain '&amp;'.
  const words = (selector: string): string[] =>
    [...page.querySelectorAll(selector)].map(({ innerHTML }) =>
      innerHTML
        .replace(/<[^>]*>|&nbsp;/g, ' ')
        .replace(/\s+/g, ' ')
        .trim(),
    );
  return { fixture, page, words };
}

const area = fillArea({
  guid: '1',
  name: 'Taponas',
  isService: true,
  isOpen: false,
  isMorva: true,
  road: 'A6',
});
const station: AreaPrestation = { type: 'CARBURANT', brand: 'Orvane' };
const gpl = { code: 'GPL', name: 'GPL' };
const show = (changes: Partial<AreaGetV2>, plan?: Partial<Plan>, inputs = {}) =>
  create(AreaDetailContentComponent, { area: { ...area, ...changes }, ...inputs }, plan);

// A price of 0 or undefined counts as not sold and its line is left out, while 1.8 is shown as
// '1,80' and 1.899 keeps its third decimal. SP95 - E10 comes before Gazole although the data names
// them the other way round. Without any price the LPG service is listed beside the fuels, and a
// rest area shows the brand alone.
it.each<[string, Partial<AreaGetV2>, string]>([
  [
    'with what is sold, in the usual order',
    { fuel: { gazole: 1.8, e10: 1.899, sP98: 0, sP95: undefined, lastUpdate: '2026-06-18T06:00:00Z' } },
    'Station Orvane Essence et Gazole Prix du carburant sur cette aire SP95 - E10 1,899 €/L Gazole 1,80 €/L ' +
      'Tarifs mis à jour le 18/06/2026 Ces données proviennent du site fuel.example',
  ],
  ['without prices', { fuel: { gazole: 0 }, services: [gpl] }, 'Station Orvane Essence et Gazole GPL'],
  ['at a rest area', { isService: false }, 'Station Orvane'],
])('shows a fuel station %s', async (_, changes, text) => {
  const { words } = await show({ prestations: [station], ...changes });
  expect(words('section')[0]).toBe(`Carburants ${text}`);
});

it('shows each brand once, on the side where it is, and every one that takes orders ahead', async () => {
  const clickAndCollect = { brandName: 'Brasa & fils', imageUrl: '', step1: '' };
  const shop = (brand: string, more = {}): AreaPrestation => ({ type: 'BOUTIQUE', brand, ...more });
  // Three spellings of one shop make a single brand, listed once for this side and once for the
  // opposite one; the shop with an empty name is not shown.
  const { words } = await show({
    prestations: [
      { ...station, clickAndCollect },
      shop('LE FOURNIL'),
      shop('Le Fournil', { isOpposite: true }),
      shop('le fournil', { clickAndCollect }),
      shop(''),
    ],
  });
  expect(words('section h3')).toEqual(['Carburants', 'Restaurants et boutiques', 'Profitez du Click &amp; Collect']);
  expect(words('.halves')).toEqual(['Le fournil', 'Le fournil']);
  // The fuel station and the third shop. That shop is a duplicate in the list of brands, but must
  // not be lost here, as it is the one that takes orders.
  expect(words('app-click-and-collect-slider li')).toHaveLength(2);
});

/**
 * Called without an argument it gives a connector whose price is not known.
 */
const plug = (pricingHtml?: string): ChargingConnector => ({
  connectorType: ConnectorType.Type2,
  chargeType: ChargeType.Accelerated,
  power: '22',
  pricing: { pricingHtml },
});
/**
 * Each connector gets a charging point of its own, so two connectors make two points.
 */
const charging = (...connectors: ChargingConnector[]): AreaChargingLocation =>
  fillChargingLocation({
    cpoName: 'Voltane',
    locationStatus: EvseStatus.Unknown,
    evses: connectors.map((connector) => ({ connectors: [connector] })),
    msps: [
      { code: 'V', label: 'Voltane', isPelmMsp: false },
      { code: 'P', label: 'Pass Pelm', isPelmMsp: true },
    ],
  });
const pass: Partial<Plan> = { type: PlanType.Emsp, chargingFee: 1.5 };

// In the last case the only connector is empty: without a charge type there is no button to the
// rates, even for a holder of the pass.
it.each<[string, Partial<Plan> | undefined, Partial<AreaChargingLocation>, string]>([
  ['to whoever has no pass', undefined, {}, ''],
  ['and the way to the prices to a holder of the pass', pass, {}, 'Voir les tarifs '],
  ['without a way to prices where nothing can be plugged in', pass, { evses: [{ connectors: [{}] }] }, ''],
])('shows where one can charge %s', async (_, plan, changes, rates) => {
  const { words } = await show({ chargingLocations: [{ ...charging(plug()), ...changes }] }, plan);
  const connector = changes.evses ? '' : 'Type 2 Accéléré / 22 kW ';
  // The unknown state adds no words, and the Pass Pelm comes first among the payment methods
  // although it is second in the data.
  const text = `Voltane ${connector}${rates}Moyens de paiement Pass Pelm Voltane`;
  await vi.waitFor(() => expect(words('app-area-charging-location')).toEqual([text]));
});

it('names the offers of the area that it shows, and none where there are none', async () => {
  const { fixture, page } = await show({ isOpen: true, events: [{ title: 'Fête' }] });
  // Looks only into sections that are not hidden, so a slider that is still in the page but hidden
  // counts as no offers.
  const offers = () => page.querySelector<HTMLElement>('section:not([hidden]) > app-area-offers-slider')?.textContent;
  await vi.waitFor(() => expect(offers()).toContain('Fête'));
  fixture.componentRef.setInput('area', { ...area, guid: '2', isOpen: true });
  // Renders the new area at once, without waiting for pending work, to prove that the offers of
  // the previous area do not linger even briefly. The check is repeated once everything has
  // settled.
  TestBed.tick();
  expect(offers()).toBeUndefined();
  await fixture.whenStable();
  expect(offers()).toBeUndefined();
});

it('leaves out fuels and charging beside what a charging station tells of itself', async () => {
  const changes = {
    prestations: [station],
    chargingLocations: [charging(plug())],
    services: [{ code: 'X', name: '' }],
  };
  const { words } = await show(changes, pass, { isAreaTabOfChargingLocation: true });
  // Neither the fuel station nor the charging location leaves a section, and a service with an
  // empty name is shown by its code.
  expect(words('section')).toEqual(['Services X', 'Signaler une erreur']);
});

it.each([
  [area, 'Taponas'],
  [null, '(Aire inconnue)'],
])('reports an error at the area that it shows', async (area, name) => {
  const { page } = await create(AreaDetailContentComponent, { area, screenpath: '/aires/' });
  page.querySelector<HTMLElement>('.report button')!.click();
  // Only the last call is compared, because the mocks are not reset between the two cases.
  await vi.waitFor(() =>
    expect(openAppMail).toHaveBeenLastCalledWith(`Erreur sur aire de ${name}`, expect.stringContaining('carburant')),
  );
  expect(sendCTAEvent).toHaveBeenLastCalledWith('/aires/', `signaler-erreur-aire-${name}`);
});

const missing = 'Le tarif est momentanément indisponible.';
// Points are numbered only when there are several. A point without a price says so itself as long
// as another one has a price; when none has, the list gives way to a single message. The fee of
// 1.5 from the plan appears as '1.50 €'.
it.each([
  [
    'of each charging point',
    [plug('<b>0,49 €</b>'), plug()],
    ['Point de charge n°1', 'Point de charge n°2'],
    [`0,49 € Frais de recharge : 1.50 € par recharge`, missing],
  ],
  ['of the only charging point', [plug('<b>0,49 €</b>')], ['Point de charge'], ['0,49 €']],
  ['as unavailable where none is known', [plug()], [], []],
])('shows the prices %s', async (_, connectors, points, prices) => {
  const chargingLocation = charging(...connectors);
  const { words } = await create(ChargingEvseRatesAreaComponent, { chargingLocation }, pass);
  expect(words('h3')).toEqual(points);
  expect(words('article')).toEqual(prices.map((price) => expect.stringContaining(price)));
  // The note about the pass stands only beside prices; otherwise the same place holds the message
  // that the rate is unavailable.
  expect(words('.scroller')[0]).toContain(prices.length ? 'concernent le Pass Pelm' : missing);
});

it('shows the price that the offer of the pass makes, as the sheet of the charging station does', async () => {
  const pricingOffers = [{ offerCode: 'SMOYS', pricingHtml: '<b>0,39 €</b>', markupPrice: 0 }];
  const connector = { ...plug(), code: '1', pricing: { pricingHtml: '<b>0,49 €</b>', pricingOffers } };
  const inputs = { chargingLocation: charging(connector) };
  // The plan has the same offer code as the entry in `pricingOffers`, so 0,39 € takes the place of
  // the general 0,49 €.
  const { words } = await create(ChargingEvseRatesAreaComponent, inputs, { ...pass, offerCode: 'SMOYS' });
  // Compared in full, so the general price would be noticed if it were shown as well.
  expect(words('article')).toEqual(['Type 2 Accéléré / 22 kW 0,39 €']);
});
