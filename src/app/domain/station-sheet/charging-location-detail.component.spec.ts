/*
 * Renders the details of a charging station with the real French texts and reads the page as a
 * driver would. A helper builds the component from a partial station and can later swap in another
 * on the same page, which shows what survives a renewal. The cases cover the space below the
 * report button, the cards of the charging points, the facts about the place, the date of the last
 * update and the report of an error. Services that reach outside are replaced by mocks shared by
 * all cases.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { EMPTY } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { BrowserService } from '@core/device/browser.service';
import { DeviceService } from '@core/device/device.service';
import { TYPEFORM_ELEC_REPORT_ERROR_URL } from '@core/environment/environment.tokens';
import { LoggerService } from '@core/logging/logger.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { AccessibilityType } from '@domain/charging/accessibility-type';
import { ChargingBffService } from '@domain/charging/charging-bff.service';
import { type ChargingEvse, type ChargingLocation, fillChargingLocation } from '@domain/charging/charging-location';
import { ConnectorType } from '@domain/charging/connector-type';
import { EvseStatus } from '@domain/charging/evse-status';
import { PaymentMode } from '@domain/charging/payment-mode';
import { SiteType } from '@domain/charging/site-type';

import texts from '../../../assets/i18n/fr.json';
import { ChargingLocationDetailComponent } from './charging-location-detail.component';

const getRdqId = vi.fn<() => Promise<string | null>>();
const open = vi.fn<(url: string) => Promise<void>>();
const error = vi.fn();
const sendCTAEvent = vi.fn();

/**
 * Fills up a partial station, so that a case names just the fields it is about. The returned show
 * gives another station to the same component instead of creating a new one, which keeps the state
 * of its cards.
 */
async function create(chargingLocation: Partial<ChargingLocation>) {
  const fixture = TestBed.createComponent(ChargingLocationDetailComponent);
  const page: HTMLElement = fixture.nativeElement;
  const show = async (location: Partial<ChargingLocation>): Promise<void> => {
    fixture.componentRef.setInput('chargingLocation', fillChargingLocation(location));
    await fixture.whenStable();
  };
  fixture.componentRef.setInput('screenPath', '/electric/');
  await show(chargingLocation);
  // The texts of all matches in page order, with runs of white space made into one blank, so that
  // line breaks in the templates do not matter.
  const words = (selector: string): string[] =>
    [...page.querySelectorAll(selector)].map(({ textContent }) => textContent.replace(/\s+/g, ' ').trim());
  return { component: fixture.componentInstance, fixture, page, show, words };
}

beforeEach(() => {
  // A reset also removes results set by a case, such as the rejection of open in the last one,
  // where clearing would drop just the calls.
  [getRdqId, open, error, sendCTAEvent].forEach((mock) => mock.mockReset());
  // The two EMPTY streams end without a value, so the cards have neither reference vehicles nor
  // offers to work with.
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: AuthService, useValue: { getRdqId } },
      { provide: BrowserService, useValue: { open } },
      { provide: ChargingBffService, useValue: { getReferenceVehicles: () => EMPTY, getChargingOffers: () => EMPTY } },
      { provide: LoggerService, useValue: { error } },
      { provide: TrackingService, useValue: { sendCTAEvent } },
      { provide: TYPEFORM_ELEC_REPORT_ERROR_URL, useValue: 'https://form.example/report#' },
    ],
  });
  const translateService = TestBed.inject(TranslateService);
  // Expectations below quote these texts, so a change of wording in fr.json may have to be
  // repeated here.
  translateService.setTranslation('fr', texts);
  translateService.use('fr');
});

it.each([
  ['android', 116],
  ['ios', 16],
  ['web', 84],
] as const)('leaves room below the report of an error until a drawer was raised (%s)', async (platform, space) => {
  TestBed.inject(DeviceService).deviceInfo = { platform };
  const { fixture, page } = await create({});
  const margin = () => page.querySelector<HTMLElement>('app-report-location-error')!.style.marginBottom;
  // The input for the first drawer is false by default, and then the platform makes no difference.
  expect(margin()).toBe('16px');
  fixture.componentRef.setInput('firstLaunchDrawer', true);
  await fixture.whenStable();
  expect(margin()).toBe(`${space}px`);
});

const { ComboType2, Type2 } = ConnectorType;
/**
 * A charging point with one Type 2 connector for each power given. Without a power it has no
 * connectors.
 */
const point = (status: EvseStatus, ...powers: string[]): ChargingEvse => ({
  evseStatus: { status },
  connectors: powers.map((power) => ({ connectorType: Type2, power, powerType: 'AC_3P' })),
});

/**
 * One connector of unknown type with a power, and one about which nothing is known.
 */
const unknown = [{ connectorType: ConnectorType.Unknown, power: '50' }, {}];

it('tells what is free and what can be plugged in, and keeps its cards open until another station comes', async () => {
  const evses = [
    point(EvseStatus.Busy, '22.5', '1'),
    point(EvseStatus.OutOfOrder),
    point(EvseStatus.Unknown),
    { connectors: unknown },
  ];
  const { component, page, show, words } = await create({ code: '7', evses });
  const openRates = vi.fn();
  component.openRatesEvent.subscribe(openRates);
  // Busy and out of order are put into words. An unknown status and a missing one both leave just
  // the title.
  expect(words('app-charging-point > button')).toEqual([
    'Point de charge n°1 Détails Indisponible',
    'Point de charge n°2 Détails Hors Service',
    'Point de charge n°3 Détails',
    'Point de charge n°4 Détails',
  ]);
  // One icon for the first point, whose two connectors are of the same type, and one without a
  // name for the last. The two points between have no connectors and no icon.
  expect([...page.querySelectorAll('.plugs ion-icon')].map(({ ariaLabel }) => ariaLabel)).toEqual(['Type 2', '']);
  // The power 22.5 is shown as 22, and a power of 1 is left out. What is not known leaves no
  // placeholder, down to an empty item for the last connector.
  expect(words('app-charging-point li')).toEqual(['Type 2 22 kW | AC triphasé', 'Type 2 AC triphasé', '50 kW', '']);

  // Reads the first card alone, as the text of its attribute: 'true' or 'false'.
  const isOpen = (): string | null => page.querySelector('app-charging-point > button')!.getAttribute('aria-expanded');
  page.querySelector<HTMLElement>('app-charging-point .soft')!.click();
  await vi.waitFor(() => expect(isOpen()).toBe('true'));
  page.querySelector<HTMLElement>('app-secondary-button button')!.click();
  await vi.waitFor(() => expect(openRates).toHaveBeenCalledOnce());
  // The code is still 7, so the first card keeps its id '7 0' and stays open, although its
  // connectors and the number of points have changed. A single point carries no number in its
  // title.
  await show({ code: '7', evses: [{ connectors: [{ connectorType: ComboType2 }] }] });
  expect(words('app-charging-point > button')).toEqual(['Point de charge Détails']);
  expect(isOpen()).toBe('true');
  // With code 8 the id becomes '8 0'. That is a new card, and it begins closed.
  await show({ code: '8', evses });
  expect(isOpen()).toBe('false');
});

const { FreeAccess, Unknown } = AccessibilityType;
const open24 = 'Ouvert 24/24';
const payable = 'Recharge payante';
// Each row has a title, a station and the facts expected in order. Site type and identification
// alone bring up no list, as the first row shows. Once there is one, a station without payment
// modes is listed as payable, and one that has Free among its modes as free of charge. Modes such
// as 'CPL15118' and 'Unspecified' are skipped.
it.each<[string, Partial<ChargingLocation>, string[]]>([
  ['nothing without a word on access', { siteType: SiteType.Shop, authenticationModes: ['RFID'] }, []],
  ['nothing when access is unknown', { accessibilityType: Unknown, accesibilityComment: '' }, []],
  ['no site of another type', { isOpen247: true, siteType: SiteType.Other }, [open24, payable]],
  [
    'no mode without a name',
    { isOpen247: true, siteType: SiteType.Unknown, authenticationModes: ['CPL15118'] },
    [open24, payable],
  ],
  [
    'all that is known',
    {
      isOpen247: true,
      accessibilityType: FreeAccess,
      siteType: SiteType.Parking,
      authenticationModes: ['RFID', 'Unspecified', 'SMS'],
      accesibilityComment: 'Niveau -2',
      paymentModes: [PaymentMode.CreditCard, PaymentMode.Free],
    },
    [
      open24,
      "Conditions d'accès : Ouvert à tous",
      'Type de lieu : Parking',
      'Identification : RFID - SMS',
      'Niveau -2',
      'Recharge gratuite',
    ],
  ],
])('tells of the place %s', async (_, location, facts) => {
  const { words } = await create(location);
  expect(words('ul.card li')).toEqual(facts);
});

it('dates the last update as in UTC, wherever the phone is', async () => {
  // Tokyo is nine hours ahead of UTC, so at 17:42 UTC it is already 02:42 on the 19th there. The
  // expected text stays on the 18th, which local time would not give.
  vi.stubEnv('TZ', 'Asia/Tokyo');
  const { show, words } = await create({ dateUpdate: '2026-06-18T17:42:10Z' });
  expect(words('p')).toEqual(['Dernière mise à jour des disponibilités : 18 juin 2026- 05:42:10']);
  // Without a date the whole line goes, not just its value.
  await show({});
  expect(words('p')).toEqual([]);
  vi.unstubAllEnvs();
});

it('reports an error with each value as one field of the form, once the customer is known', async () => {
  // Left open on purpose, so that the test can look at the moment between the tap and the arrival
  // of the customer's number. Later calls get null, as for someone without a number.
  const customer = Promise.withResolvers<string | null>();
  getRdqId.mockReturnValueOnce(customer.promise).mockResolvedValue(null);
  const msps = [{ code: 'V', label: 'Voltam', isPelmMsp: false }];
  const { page, show } = await create({ code: '12', displayableLabel: 'Aire Nord & Sud', cpoName: 'A=B#1', msps });
  const report = (): void => page.querySelector<HTMLElement>('app-report-location-error button')!.click();
  report();
  // The form must not open before the number is there, since that is part of the address.
  expect(open).not.toHaveBeenCalled();
  customer.resolve('20417735');
  // The name holds a blank and &, the operator = and #. Unescaped, the & would end the field early
  // and begin another one. Tracking gets the operator's name as it is.
  const fields = 'idborne=12&nomborne=Aire%20Nord%20%26%20Sud&nomcpo=A%3DB%231&idrdq=20417735&isbornepelmelectric=true';
  await vi.waitFor(() => expect(open).toHaveBeenCalledExactlyOnceWith(`https://form.example/report#${fields}`));
  expect(sendCTAEvent).toHaveBeenLastCalledWith('/electric/', 'signaler-erreur-borne-A=B#1');

  // A station with little more than a code: missing names become empty fields, and XXXXX takes the
  // place of the customer's number.
  await show({ code: '13' });
  open.mockRejectedValue('no browser');
  report();
  const url = 'https://form.example/report#idborne=13&nomborne=&nomcpo=&idrdq=XXXXX&isbornepelmelectric=false';
  // A browser that does not open is logged together with the address it was given, and the report
  // is tracked all the same.
  await vi.waitFor(() => expect(error).toHaveBeenCalledWith(expect.anything(), { url, error: 'no browser' }));
  expect(sendCTAEvent).toHaveBeenLastCalledWith('/electric/', 'signaler-erreur-borne-');
});
