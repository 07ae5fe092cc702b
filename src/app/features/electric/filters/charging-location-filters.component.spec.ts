import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';

import { TrackingService } from '@core/tracking/tracking.service';
import { environment } from '@env/environment';
import { Preferences } from '@plugins/preferences/preferences';

import { ChargingFavoritesService } from '@domain/charging/charging-favorites.service';
import { ConnectorType } from '@domain/charging/connector-type';
import { ChargingLocationFilterService } from './charging-location-filter.service';
import { type ChargingLocationFilters, NO_FILTERS } from './charging-location-filters';
import { ChargingLocationFiltersComponent } from './charging-location-filters.component';

const { AVCON, CHAdeMO, ComboType2, Type1, Type2 } = ConnectorType;

describe('ChargingLocationFiltersComponent', () => {
  // `applyFilters` sends its analytics event only if closing the modal answers true.
  const dismiss = vi.fn(async () => true);
  const sendCTAEvent = vi.fn();

  beforeEach(async () => {
    // Both mocks are shared by all tests, and some expect exactly one call.
    vi.clearAllMocks();
    // The filter service reads the stored filters as soon as it is created, so the storage has to
    // be empty before the first `inject`.
    await Preferences.clear();
    TestBed.configureTestingModule({
      providers: [
        ...environment.providers,
        provideIonicAngular(),
        provideTranslateService(),
        { provide: IonModalToken, useValue: { dismiss } },
        { provide: TrackingService, useValue: { trackScreen: vi.fn(), sendCTAEvent } },
        { provide: ChargingFavoritesService, useValue: { codes: signal([]), isOffered: signal(true) } },
      ],
    });
  });

  const applied = () => TestBed.inject(ChargingLocationFilterService).getFilters();

  async function open(filters: Partial<ChargingLocationFilters>, inputs: Record<string, unknown> = {}) {
    // Must come before the component is created: its `ngOnInit` reads the filters from the service
    // only once.
    await TestBed.inject(ChargingLocationFilterService).setFilters({ ...NO_FILTERS, ...filters });
    const fixture = TestBed.createComponent(ChargingLocationFiltersComponent);
    Object.entries({ parentScreenName: '/electric/', ...inputs }).forEach(([name, value]) =>
      fixture.componentRef.setInput(name, value),
    );
    // `ngOnInit` runs during the first wait and itself waits for the service. Only after that
    // answer are the filters set, so a second round is needed to render them.
    await fixture.whenStable();
    await applied();
    await fixture.whenStable();
    const element: HTMLElement = fixture.nativeElement;
    // Without translations the page shows the keys, of which only the part after the last dot is
    // kept: "pages.charging-location.brand.Ionity" becomes "Ionity". The memory row holds two keys
    // in one label, so it is found by the last one, "notes".
    const texts = (selector: string): string[] =>
      [...element.querySelectorAll(selector)].map(({ textContent }) => textContent.trim().replace(/.*\./, ''));
    return {
      texts,
      chosen: () => texts('.connectors label:has(:checked)'),
      press: async (...names: string[]): Promise<void> => {
        // Each press waits for the new rendering, as a row carries a change worked out from the
        // filters at that time. From Tesla alone, pressing Ionity gives both, and pressing Tesla
        // then leaves Ionity.
        for (const name of names) {
          const controls = [...element.querySelectorAll<HTMLElement>('label, button')];
          controls.find(({ textContent }) => textContent.trim().replace(/.*\./, '') === name)!.click();
          await fixture.whenStable();
        }
      },
    };
  }

  // Type1 takes 8 kW and is dropped at 43 kW, while Type2 with 44 kW stays. AVCON is not among the
  // six common connectors, so choosing it opens the full list of twelve.
  it.each<[Partial<ChargingLocationFilters>, tiles: number, chosen: string[]]>([
    [{ minPower: 43, selectedConnectors: [Type1, Type2] }, 6, ['Type2']],
    [{ selectedConnectors: [AVCON] }, 12, ['AVCON']],
  ])('opens with %o as %i connectors, of which %o are chosen', async (filters, tiles, chosen) => {
    const modal = await open(filters);
    expect([modal.texts('.connectors label').length, modal.chosen()]).toEqual([tiles, chosen]);
  });

  it('takes away connectors that are too weak, and lets none of them be chosen', async () => {
    const { chosen, press } = await open({ selectedConnectors: [Type2, CHAdeMO, ComboType2] });
    await press('100 kW', 'Type2');
    expect(chosen()).toEqual(['CHAdeMO', 'ComboType2']);
    // The second press on the power lifts the limit. Type2 does not come back by itself, but can
    // be chosen again.
    await press('100 kW', 'Type2');
    expect(chosen()).toEqual(['Type2', 'CHAdeMO', 'ComboType2']);
  });

  it('changes what the map shows only when it is applied, and tells analytics what was chosen', async () => {
    const { press } = await open({ selectedBrands: ['Tesla'] }, { pelmElectricEnabled: true });
    await press('Ionity', 'Tesla', '43 kW', 'Type2', 'hideOutOfService', 'onlyWithoutFee', 'pelm-electric-compatible');
    expect(await applied()).toEqual({ ...NO_FILTERS, selectedBrands: ['Tesla'] });

    await press('notes', 'confirm');
    expect(dismiss).toHaveBeenCalledExactlyOnceWith(true);
    expect(await applied()).toEqual({
      ...NO_FILTERS,
      minPower: 43,
      selectedConnectors: [Type2],
      selectedBrands: ['Ionity'],
      hideOutOfService: true,
      onlyWithoutFee: true,
      onlyPelmElectric: true,
      memorizeFilters: true,
    });
    expect(sendCTAEvent).toHaveBeenCalledExactlyOnceWith(
      '/electric/filtrer/',
      'filtre-electrique-voir-resultats-[PUISSANCE:43]-[CONNECTEUR:Type2]-[MARQUES:Ionity]' +
        '-[DISPONIBILITE:masquer-bornes-hs]-[MODE_PAIEMENT:gratuit,pass-pelm]-memoriser',
    );
  });

  // The customer here has no pass, so the favourites filter is dropped on opening. The memory is
  // not counted as a filter, so the reset button goes although the memory stays on.
  it('leaves no filter on that cannot be seen, and keeps the memory when all are reset', async () => {
    const { press, texts } = await open({ onlyFavorites: true, minPower: 7, memorizeFilters: true });
    await press('cta-reset');
    await vi.waitFor(() => expect(texts('.reset button')).toEqual([]));
    await press('confirm');
    expect(await applied()).toEqual({ ...NO_FILTERS, memorizeFilters: true });
    expect(sendCTAEvent).toHaveBeenCalledWith('/electric/filtrer/', 'filtre-electrique-voir-resultats-memoriser');
  });
});
