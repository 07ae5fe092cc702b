/*
 * Renders the rows for charges, tolls and parkings with the French texts of the app and compares
 * the words that remain once the markup is removed. The sample records are spread into variants
 * for each case, and `create` turns a component and its inputs into a fixture and its words.
 * Services are replaced by mocks shared across the tests, which is why they are reset before each
 * one. Other tests tap buttons and check timing, modals and tracking events.
 */
import { registerLocaleData } from '@angular/common';
import localeFr from '@angular/common/locales/fr';
import type { Type } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { of, throwError } from 'rxjs';

import { ConfigService } from '@core/config/config.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';

import texts from '../../../assets/i18n/fr.json';
import { ChargingTransactionComponent } from './charging-transaction.component';
import { PendingTransactionComponent } from './pending-transaction.component';
import type { ChargingTransaction, PendingTransaction, TollTransaction } from './pending-transactions';
import { PendingTransactionsService } from './pending-transactions.service';
import { TollTransactionComponent } from './toll-transaction.component';
import { TransactionType } from './transaction-type';

/**
 * The date is chosen to cross midnight: 22:30 UTC on 30 September is 00:30 on 1 October in Paris,
 * so a row that used the UTC day would fail. The duration of 0.25 hours has to appear as 15m 0s.
 */
const charge: ChargingTransaction = {
  date: '2019-09-30T22:30:00Z',
  amount: 18.42,
  cpoName: 'Voltane',
  address: 'Aire de Taponas',
  isPending: false,
  duration: 0.25,
  consumption: 32,
  pricingType: '<ul></ul>',
  markupPrice: 0.35,
};
const toll: TollTransaction = {
  transactionId: '77',
  date: '2019-09-30T15:42:00Z',
  amount: 23.45,
  vehicleClass: 1,
  isRealTime: false,
  tolls: { inTollStation: 'Limas', outTollStation: 'Valence' },
};
/**
 * Without a name the row has to say "Parking Inconnu"; 17:02 UTC becomes 19:02 in Paris.
 */
const parking = { date: '2019-09-14T17:02:00Z', amount: 8.5, parkingName: undefined };

const sendCTAEvent = vi.fn();
const show = vi.fn();
const openReceipt = vi.fn();

/**
 * Inputs are set before the first rendering, as required inputs must have a value by then. The
 * words are returned as they stood at that time and do not follow later changes of the fixture.
 */
async function create<C>(component: Type<C>, inputs: object): Promise<[fixture: ComponentFixture<C>, words: string]> {
  const fixture = TestBed.createComponent(component);
  Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  await fixture.whenStable();
  // `innerHTML` writes a no-break space as an entity, so this is replaced along with the tags.
  // Putting a space there, rather than nothing, keeps the words of neighbouring elements apart;
  // the next line then collapses the runs. Attributes vanish with their tags, so labels for screen
  // readers are not compared.
  const words = fixture.nativeElement.innerHTML.replace(/<[^>]*>|&nbsp;/g, ' ');
  return [fixture, words.replace(/\s+/g, ' ').trim()];
}

beforeEach(() => {
  // The expected hours are those of Paris, whatever the zone of the machine that runs the tests.
  vi.stubEnv('TZ', 'Europe/Paris');
  registerLocaleData(localeFr);
  // A reset also drops return values, so `show` and `openReceipt` return undefined until a test
  // says otherwise.
  [sendCTAEvent, show, openReceipt].forEach((mock) => mock.mockReset());
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      provideTranslateService(),
      { provide: ConfigService, useValue: { getReceiptConsumptionEnabled: () => of(true) } },
      { provide: ModalService, useValue: { show, open: show } },
      { provide: PendingTransactionsService, useValue: { openReceipt } },
      { provide: TrackingService, useValue: { sendCTAEvent } },
    ],
  });
  const translateService = TestBed.inject(TranslateService);
  translateService.setTranslation('fr', texts);
  translateService.use('fr');
});

afterEach(() => {
  vi.unstubAllEnvs();
  // One test installs fake timers and does not restore them itself; left in place, they would
  // stall later tests that wait.
  vi.useRealTimers();
});

const details = 'Recharge 01/10/2019 à 00h30';
// `toMatch` with a string accepts it anywhere in the words, so a case names only the part that it
// is about. The last case needs a regular expression ending in `$` to prove that nothing follows.
// A fee of 0 is still told, unlike an undefined one.
it.each([
  ['its day and time where the phone is', {}, `Voltane 18,42 € Aire de Taponas ${details} Voltane 15m 0s 32 kWh`],
  ['no amount while it has none', { isPending: true }, `Voltane Aire de Taponas ${details}`],
  ['what is not known', { cpoName: '', address: '', duration: 0, consumption: 0 }, `-- 18,42 € -- ${details} -- -- --`],
  ['its fee', {}, "Coût de l'énergie + 0.35€ par recharge"],
  ['that it has no fee', { markupPrice: 0 }, "Coût de l'énergie + 0€ par recharge"],
  ['no word of a fee that is not told', { markupPrice: undefined }, /Coût de l'énergie$/],
])('shows of a charge %s', async (_, changes, text) => {
  const [, words] = await create(ChargingTransactionComponent, { chargingTransaction: { ...charge, ...changes } });
  expect(words).toMatch(text);
});

describe('the details of a charge', () => {
  it('show their words when they have room, and stay shut after a tap on the way', async () => {
    const [{ componentInstance: row, nativeElement }] = await create(ChargingTransactionComponent, {
      chargingTransaction: charge,
    });
    // Fake timers start only after `create`, whose wait for a stable fixture runs on real ones.
    vi.useFakeTimers();
    const told: string[] = [];
    // Notes the state announced and the state still held at that moment, so "openWithText from
    // closed" proves that the announcement comes before the change.
    row.toggleStateChange.subscribe((state) => told.push(`${state} from ${row.details()}`));
    const tap = (): void => nativeElement.querySelector('button').click();
    // Each call advances the same clock, so the steps add up: 0, 299 and 1 reach 300 ms, when the
    // words appear. Closing is complete after 200 ms.
    const after = (time: number): string => (vi.advanceTimersByTime(time), row.details());

    tap();
    expect([after(0), after(299), after(1)]).toEqual(['open', 'open', 'openWithText']);
    tap();
    expect([after(0), after(199), after(1)]).toEqual(['open', 'open', 'closed']);
    // The second tap comes 50 ms into the opening. Waiting far beyond 300 ms shows that the
    // pending step to `openWithText` no longer happens.
    tap();
    after(50);
    tap();
    expect(after(1000)).toBe('closed');
    TestBed.tick();
    expect(nativeElement.querySelector('button').getAttribute('aria-expanded')).toBe('false');
    expect(told).toEqual([
      'openWithText from closed',
      'closed from openWithText',
      'openWithText from closed',
      'closed from open',
    ]);
    row.openDetails();
    // Both counts cover the whole test: four announcements came from the four taps and none from
    // `openDetails`, while three events were sent in all.
    expect([told.length, sendCTAEvent.mock.calls.length]).toEqual([4, 3]);
  });
});

const journey = 'Trajet du 30 septembre 2019 23,45 € à 17:42 Véhicule Classe 1 Limas Valence';
const receipt = 'Télécharger le reçu télépéage';
const list = { isDetailDisplay: true };
// Every case has the type `Unknown`, so toll and parking rows can differ only through the record
// present. The badge number is always given too, but may appear only with `multipleBadges`. `toBe`
// compares the whole text, which proves that the receipt is absent on a card and for a real-time
// toll.
it.each<[string, Partial<PendingTransaction>, object, string]>([
  ['a journey on a card', { tollTransaction: toll }, {}, journey],
  ['one in the list', { tollTransaction: toll }, list, `${journey} ${receipt}`],
  ['one under review in the list', { tollTransaction: { ...toll, isRealTime: true } }, list, journey],
  ['one of a plan', { tollTransaction: { ...toll, planName: 'Familial' } }, {}, `${journey} Familial`],
  ['one of several badges', { tollTransaction: toll }, { multipleBadges: true }, `${journey} N° 25010 39551`],
  [
    'a parking of several badges',
    { parkingTransaction: parking },
    { multipleBadges: true },
    'Stationnement du 14 septembre 2019 8,50 € Parking Inconnu à 19:02 N° 25010 39551',
  ],
])('shows %s', async (_, record, inputs, text) => {
  const transaction = { type: TransactionType.Unknown, badgeNumber: '25010 39551', ...record };
  const [, words] = await create(PendingTransactionComponent, { transaction, ...inputs });
  expect(words).toBe(text);
});

it('counts a receipt when it is open, and none that could not be had', async () => {
  const inputs = { tollTransaction: toll, isDetailDisplay: true, screenPath: 'détail-consos' };
  const [{ nativeElement }] = await create(TollTransactionComponent, inputs);
  const download = async (): Promise<void> => {
    nativeElement.querySelector('app-secondary-button button').click();
    await vi.waitFor(() => expect(openReceipt).toHaveBeenCalledExactlyOnceWith('77'));
    // Lets the next download be counted from zero. It also removes the return value, so one has to
    // be set before each download.
    openReceipt.mockReset();
  };
  openReceipt.mockReturnValue(throwError(() => new Error('down')));
  await download();
  expect(sendCTAEvent).not.toHaveBeenCalled();
  openReceipt.mockReturnValue(of(true));
  await download();
  expect(sendCTAEvent).toHaveBeenCalledExactlyOnceWith('détail-consos', 'telecharger-recu-telepeage');
});

it.each([
  ['its journey on a card', false, { date: toll.date, vehicleClass: 1, price: 23.45 }],
  ['all such amounts in the list', true, {}],
])('tells why an amount may change: of %s', async (_, isDetailDisplay, inputs) => {
  const tollTransaction = { ...toll, isRealTime: true };
  const [{ nativeElement }] = await create(TollTransactionComponent, { tollTransaction, isDetailDisplay });
  // A real-time toll offers no receipt even in the list, so the first button is the one that
  // explains the price.
  nativeElement.querySelector('button').click();
  expect(show).toHaveBeenCalledExactlyOnceWith(expect.anything(), inputs, expect.anything());
});
