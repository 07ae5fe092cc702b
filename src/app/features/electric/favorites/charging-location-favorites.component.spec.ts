/*
 * Checks the list of favourites through its rendered page: removing, leaving with a result, the
 * order during a travel, and a failed load. open() creates the component with its inputs and
 * returns helpers that click and read texts. The services around it are mocks, reset before each
 * test. No translations are loaded, so the texts on the page are translation keys.
 */
import { TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';

import { LoggerService } from '@core/logging/logger.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { ToastMessageService } from '@core/utils/toast-message.service';
import { environment } from '@env/environment';

import { ChargingFavoritesService } from '@domain/charging/charging-favorites.service';
import { fillChargingLocation } from '@domain/charging/charging-location';
import { ChargingLocationFavoritesComponent } from './charging-location-favorites.component';

const TEXT = 'pages.charging-location-favorites.';
/**
 * The first label has angle brackets to test escaping, and its coordinates allow a distance. The
 * second has leading zeros in its code, to test the comparison with numeric codes, and no
 * coordinates.
 */
const LOCATIONS = [
  { code: '12', displayableLabel: 'Gare <Nord>', latitude: 45.76, longitude: 4.83 },
  { code: '0034', displayableLabel: 'Mairie' },
].map(fillChargingLocation);

describe('ChargingLocationFavoritesComponent', () => {
  const dismiss = vi.fn(async () => true);
  const ask = vi.fn();
  const favorites = { getChargingLocationFavoritesViewModel: vi.fn(), deleteChargingLocationFavorite: vi.fn() };
  const toasts = { success: vi.fn(), error: vi.fn() };

  beforeEach(() => {
    // This also drops the answers given to the mocks, so the list has to be set again afterwards.
    vi.resetAllMocks();
    favorites.getChargingLocationFavoritesViewModel.mockResolvedValue(LOCATIONS);
    TestBed.configureTestingModule({
      providers: [
        ...environment.providers,
        provideIonicAngular(),
        provideTranslateService(),
        { provide: IonModalToken, useValue: { dismiss } },
        { provide: ChargingFavoritesService, useValue: favorites },
        { provide: LoggerService, useValue: { error: vi.fn() } },
        { provide: ModalService, useValue: { open: ask } },
        { provide: ToastMessageService, useValue: toasts },
        { provide: TrackingService, useValue: { trackScreen: vi.fn() } },
      ],
    });
  });

  // Inputs are set before the first wait, so that the component already has them when it
  // initialises and loads.
  async function open(inputs: Record<string, unknown> = {}) {
    const fixture = TestBed.createComponent(ChargingLocationFavoritesComponent);
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    // Clicks the first match at that moment. If nothing matches, the click throws and the test
    // fails.
    const press = async (selector: string): Promise<void> => {
      element.querySelector<HTMLElement>(selector)!.click();
      await fixture.whenStable();
    };
    // Cuts off the common prefix of the keys, so that expectations can name just the last part.
    const texts = (selector: string) =>
      [...element.querySelectorAll(selector)].map(({ textContent }) => textContent.trim().replace(TEXT, ''));
    return { fixture, press, texts };
  }

  it('removes a favourite once that is confirmed, and brings it back when it could not be removed', async () => {
    const { fixture, press, texts } = await open();
    // The first question is cancelled, and each later one is confirmed.
    ask.mockResolvedValueOnce('cancel').mockResolvedValue('confirm');
    await press('.remove');
    expect(favorites.deleteChargingLocationFavorite).not.toHaveBeenCalled();
    // The name goes into a message with markup, so its own angle brackets have to arrive as
    // character references.
    expect(ask.mock.lastCall![1].message).toContain('<b>Gare &#60;Nord&#62;</b>');

    // The deletion stays unanswered until the test resolves it. Only that way can the card be seen
    // to vanish before the back end has replied.
    const answer = Promise.withResolvers<boolean>();
    favorites.deleteChargingLocationFavorite.mockReturnValueOnce(answer.promise).mockResolvedValue(true);
    await press('.remove');
    expect(texts('h2')).toEqual(['Mairie']);
    // A refusal has to bring the favourite back to its former place, ahead of the other one, and
    // show the error.
    answer.resolve(false);
    await answer.promise;
    await fixture.whenStable();
    expect([texts('h2'), toasts.error.mock.lastCall]).toEqual([
      ['Gare <Nord>', 'Mairie'],
      [`${TEXT}delete-fail`, 6000],
    ]);

    // Both clicks hit the first remaining card: the first removes the station, the second the town
    // hall that has moved up.
    await press('.remove');
    await press('.remove');
    expect([texts('h2'), texts('.empty')]).toEqual([[], ['no-charging-location-favorite']]);
    expect(toasts.success).toHaveBeenCalledTimes(2);
  });

  it('leads to the details, to the prices, and from where the driver is known to be', async () => {
    // The position lies 0.02 degrees of longitude from the first station, about 1.6 km. The second
    // has no coordinates, so a single distance is expected.
    const { press, texts } = await open({ gpsPosition: { lat: 45.76, lng: 4.85 } });
    expect(texts('app-check-location-btn')).toEqual([expect.stringContaining('2 KM')]);
    await press('h2 button');
    await press('app-station-buttons button');
    const [chargingLocation] = LOCATIONS;
    // Details are asked for by the location alone, prices by the additional flag.
    expect(dismiss.mock.calls).toEqual([[{ chargingLocation }], [{ chargingLocation, isOpenPricingTab: true }]]);
  });

  it('puts those on the road of a travel first', async () => {
    // The number 34 has to match the code '0034'. The second heading is the title of the section
    // for the remaining favourites.
    const { texts } = await open({ inTravelRoad: true, travelRoadChargingLocationCode: [34] });
    expect(texts('h2')).toEqual(['Mairie', 'title-outside-travel', 'Gare <Nord>']);
    expect(texts('app-station-buttons')).toEqual([]);
  });

  it('offers to load again a list that could not be had, and does not call it empty', async () => {
    // Only the first load fails. The next one falls back to the list set before each test.
    favorites.getChargingLocationFavoritesViewModel.mockRejectedValueOnce(new Error('No network'));
    const { press, texts } = await open();
    expect(texts('.empty')).toEqual([]);
    await press('app-loading-error button');
    // The click starts a new load, whose result may come after press() has finished, so the
    // expectation is repeated until it holds.
    await vi.waitFor(() => expect(texts('h2')).toEqual(['Gare <Nord>', 'Mairie']));
  });
});
