/*
 * Drives the filter modal through its rendered page, clicking buttons and labels found by their
 * text. The filter service is not replaced, whereas the modal and the tracking are mocks whose
 * calls are checked. No translations are loaded, so translated texts appear as their keys.
 * Components opened within one test share an injector, which lets the second test see which ticks
 * outlive a component.
 */
import { TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';

import { APP_AUTH } from '@core/auth/app-auth.token';
import { TrackingService } from '@core/tracking/tracking.service';
import { environment } from '@env/environment';

import type { AreaPlacemark } from '../area';
import { AreaOfferType } from '../area-offer-type';
import { AreaFiltersComponent } from './area-filters.component';

const area = (guid: string, restaurants: string[], ...animationAndEvent: AreaOfferType[]): Partial<AreaPlacemark> => ({
  fuel: [],
  services: [],
  chargingConnectorTypes: [],
  chipUrls: [],
  guid,
  animationAndEvent,
  prestations: restaurants.map((brand) => ({
    type: 'RESTAURATION',
    brand,
    logoBrand: '',
    hasClickAndCollect: false,
  })),
});

/**
 * The event exists only in the north, so ticking it rules out Fournil, which only the south has.
 * The west has nothing to match and drops out as soon as a restaurant is ticked.
 */
const AREAS = [
  area('north', ['Brasa', 'Kafé'], AreaOfferType.Event),
  area('south', ['Brasa', 'Fournil']),
  area('west', []),
];

describe('AreaFiltersComponent', () => {
  // Resolves to true because the component sends its results event only after the modal reports
  // that it has closed.
  const dismiss = vi.fn(async () => true);
  const sendCTAEvent = vi.fn();

  beforeEach(() => {
    // The mocks are created once for all tests, so their recorded calls must be cleared.
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        ...environment.providers,
        provideIonicAngular(),
        provideTranslateService(),
        { provide: APP_AUTH, useValue: {} },
        { provide: IonModalToken, useValue: { dismiss } },
        { provide: TrackingService, useValue: { trackScreen: vi.fn(), sendCTAEvent } },
      ],
    });
  });

  async function open(areas: Partial<AreaPlacemark>[] = AREAS) {
    const fixture = TestBed.createComponent(AreaFiltersComponent);
    fixture.componentRef.setInput('areas', areas);
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    // Gives the first match in page order, or undefined, which the tests use to show that a button
    // is absent.
    const find = (text: string) =>
      [...element.querySelectorAll<HTMLElement>('button, label')].find(
        ({ textContent, ariaLabel }) => textContent.includes(text) || ariaLabel?.includes(text),
      );
    // Waits after each click, since the next text may exist only once the page has been rendered
    // again.
    const press = async (...texts: string[]): Promise<void> => {
      for (const text of texts) {
        find(text)!.click();
        await fixture.whenStable();
      }
    };
    // Sees only the checkboxes on screen, so ticks of another group show up only after that group
    // is opened.
    const ticked = () =>
      [...element.querySelectorAll('label')]
        .filter((label) => label.querySelector('input')!.checked)
        .map((label) => label.textContent.trim());
    return { find, press, ticked };
  }

  it('selects all that can give a result, and from then on offers only to reset', async () => {
    const { find, press, ticked } = await open();
    await press('offers-and-events', 'Evènement', 'back', 'restaurants', 'select-all');
    expect(ticked()).toEqual(['Brasa', 'Kafé']);
    expect(find('select-all')).toBeUndefined();

    // Unticks both, which leaves nothing to reset in this group. One tick brings the reset button
    // back, and using it makes select-all available again while the event's tick in the other
    // group stays.
    await press('Brasa', 'Kafé');
    expect(find('reset-filters')).toBeUndefined();
    await press('Kafé', 'reset-filters');
    expect(ticked()).toEqual([]);
    expect(find('select-all')).toBeDefined();
    await press('back', 'offers-and-events');
    expect(ticked()).toEqual(['Evènement']);
  });

  it('keeps the ticks of who asked for the results, and of nobody else', async () => {
    const left = await open();
    // Leaves through the close button, so Fournil must not be ticked in the component opened next.
    await left.press('restaurants', 'Fournil', 'back', 'common.a11y.close');
    expect(dismiss).toHaveBeenLastCalledWith(undefined);

    const asked = await open();
    await asked.press('restaurants');
    expect(asked.ticked()).toEqual([]);
    await asked.press('Brasa', 'see-results');
    // Brasa is one ticked filter, found in the north and the south: one filter, two results.
    expect(dismiss).toHaveBeenLastCalledWith({ filteredAreas: ['north', 'south'], filtersCount: 1, resultsCount: 2 });
    expect(sendCTAEvent).toHaveBeenLastCalledWith('', 'filtre-aires-voir-resultats-[RESTAURANTS:Brasa]');

    const again = await open();
    await again.press('restaurants');
    expect(again.ticked()).toEqual(['Brasa']);
  });
});
