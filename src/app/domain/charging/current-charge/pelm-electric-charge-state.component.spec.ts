/*
 * Renders the charge sheet and the charge banner on stubbed services and checks their words, the
 * survey address, the call for help and the tracking events. Both components read the same two
 * streams, a charge and a time, which the tests feed by hand. The setup renews the streams before
 * each test; create() then renders a component and returns helpers that push another charge or
 * read the text on screen. The words come from the app's French texts, so a change there can break
 * a test.
 */
import { type Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, ReplaySubject } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { BrowserService } from '@core/device/browser.service';
import { LoadingService } from '@core/overlays/loading.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { HelpService } from '@domain/customer/account/help.service';
import { environment } from '@env/environment';

import texts from '../../../../assets/i18n/fr.json';
import { ChargeState } from '../charge-state';
import type { ChargeInfo } from '../charging-location';
import { PelmElectricChargeBannerComponent } from '@features/electric/pelm-electric-charge-banner.component';
import { PelmElectricChargeStateComponent } from './pelm-electric-charge-state.component';
import { PelmElectricChargeService } from './pelm-electric-charge.service';

/**
 * The spaces and the & in the label, and the = and # in cpoName, would split or cut the survey's
 * fields if they were not encoded.
 */
const chargingLocation = {
  code: '100001',
  displayableLabel: ' Aire Nord &  Sud ',
  address: 'A6, 69220 Taponas',
  cpoName: 'A=B#1',
  phoneNumber: '0199004410',
  msps: [{ code: 'V', label: 'Voltam', isPelmMsp: false }],
};
const charging: ChargeInfo = {
  chargeState: ChargeState.InProgress,
  chargeBeginDate: '2026-07-14T09:17:43Z',
  chargingLocation,
};

/**
 * Has a value from the start, so a component finds its charge as soon as it subscribes.
 */
let charges: BehaviorSubject<ChargeInfo | null>;
/**
 * Empty at first, but it replays the last time, so a test may send one before the component
 * exists.
 */
let times: ReplaySubject<string>;
const openStateModal = vi.fn();
/**
 * The unused parameter gives the mock its type, so that calls with an address can be checked.
 */
const open = vi.fn(async (_url: string) => {});
const call = vi.fn();
const sendCTAEvent = vi.fn();

async function create<C>(component: Type<C>) {
  const fixture: ComponentFixture<C> = TestBed.createComponent(component);
  await fixture.whenStable();
  const element: HTMLElement = fixture.nativeElement;
  // Line breaks and indents of the template shrink to one space, so the expected words fit on one
  // line.
  const words = () => element.textContent.replace(/\s+/g, ' ').trim();
  const show = async (charge: ChargeInfo | null) => {
    charges.next(charge);
    await fixture.whenStable();
  };
  return { element, fixture, show, words };
}

beforeEach(() => {
  // The mocks are shared by all tests here; without this, the checks for exactly one call would
  // count earlier tests too.
  vi.clearAllMocks();
  charges = new BehaviorSubject<ChargeInfo | null>(charging);
  times = new ReplaySubject(1);
  TestBed.configureTestingModule({
    providers: [
      environment.providers,
      provideTranslateService(),
      { provide: AuthService, useValue: { getRdqId: async () => '7' } },
      { provide: BrowserService, useValue: { open } },
      { provide: HelpService, useValue: { call } },
      { provide: LoadingService, useValue: { cover: (work: () => unknown) => work() } },
      {
        provide: PelmElectricChargeService,
        useValue: { getChargeInfo: () => charges, getTimerSubject: () => times, openStateModal },
      },
      { provide: TrackingService, useValue: { sendCTAEvent } },
    ],
  });
  // The first inject builds the test module, so it has to come after the providers are configured.
  const translateService = TestBed.inject(TranslateService);
  translateService.setTranslation('fr', texts);
  translateService.use('fr');
});

it('asks for photos while the car charges and how it was afterwards, each value as one field of the form', async () => {
  times.next('00:42:17');
  const { element, show, words } = await create(PelmElectricChargeStateComponent);
  expect(words()).toContain('00:42:17Votre recharge est en cours ...Partagez-nous des photos');
  const ask = () => element.querySelector<HTMLElement>('app-pelm-electric-survey-new button')!.click();
  ask();
  // A space becomes %20, & becomes %26, = becomes %3D and # becomes %23; the 7 comes from the
  // stubbed AuthService. None of these characters is special in a regular expression, so the
  // string goes into one unescaped.
  const fields = 'idborne=100001&nomborne=%20Aire%20Nord%20%26%20%20Sud%20&nomcpo=A%3DB%231&idrdq=7';
  await vi.waitFor(() =>
    expect(open).toHaveBeenCalledExactlyOnceWith(
      expect.stringMatching(new RegExp(`photo-survey#${fields}&isbornepelmelectric=false$`)),
    ),
  );
  expect(sendCTAEvent.mock.lastCall).toEqual([
    '/charge-state-modal/',
    'pelm-electric-partager-une-photo',
    new Map([
      ['borne_chargingLocation_type', 'normal'],
      ['borne_type', 'autre'],
    ]),
  ]);

  // One entry with isPelmMsp is enough to turn the last field to true, even next to one without
  // it.
  const msps = [...chargingLocation.msps, { code: 'P', label: 'Pelm', isPelmMsp: true }];
  await show({ ...charging, chargeState: ChargeState.Finished, chargingLocation: { ...chargingLocation, msps } });
  expect(words()).toContain('Votre recharge est terminée !Vous recevrez une notification');
  ask();
  await vi.waitFor(() =>
    expect(open).toHaveBeenLastCalledWith(expect.stringMatching(/charging-survey#.*isbornepelmelectric=true$/)),
  );

  // A tapped message opens the sheet even when the charge cannot be read.
  await show(null);
  // Only the title is left: the time sent at the start is still known, but is not shown without a
  // charge.
  expect(words()).toBe('Ma recharge');
});

it('calls whoever helps at the station, if anybody does', async () => {
  const { element, show } = await create(PelmElectricChargeStateComponent);
  const help = () => element.querySelector<HTMLElement>('.note-card');
  expect(help()!.textContent).toContain('01 99 00 44 10');
  help()!.click();
  // The card shows the number in pairs, but the call gets it as the station gave it.
  await vi.waitFor(() => expect(call).toHaveBeenCalledExactlyOnceWith('0199004410'));
  // The outer spaces of the label go, the double space gives a single hyphen, and the & stays.
  expect(sendCTAEvent).toHaveBeenCalledWith('/charge-state-modal/', 'pool-details-aire-nord-&-sud-appeler');
  await show({ ...charging, chargingLocation: { ...chargingLocation, phoneNumber: undefined } });
  expect(help()).toBeNull();
});

it('tells of a charge in progress only, and opens it as soon as its time is known', async () => {
  const { element, fixture, show, words } = await create(PelmElectricChargeBannerComponent);
  const tap = () => element.querySelector('button')!.click();
  tap();
  // The charge is in progress, but no time has been sent yet: the banner is blank and a tap opens
  // nothing.
  expect([words(), openStateModal.mock.calls]).toEqual(['', []]);
  times.next('00:42:17');
  await fixture.whenStable();
  tap();
  expect([words(), openStateModal.mock.calls.length]).toEqual(['Votre recharge est en cours ... 00:42:17', 1]);
  // The time is still known here, so it is the state alone that removes the button.
  await show({ ...charging, chargeState: ChargeState.Finished });
  expect(element.querySelector('button')).toBeNull();
});
