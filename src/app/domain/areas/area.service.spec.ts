/*
 * Runs the real `AreaService` with the providers of the app's environment, and replaces only
 * sign-in and the two back-end clients that these tests reach. Two areas, of which just 'a' is
 * selected, serve both as the answer for a travel and as the content of the phone's storage. The
 * tests follow an area's offers to tags and analytics names, the saving of chosen areas, the
 * update of a stored area and the distance from the driver.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';

import { APP_AUTH } from '@core/auth/app-auth.token';
import { StorageService } from '@core/storage/storage.service';
import { environment } from '@env/environment';

import { type AreaAnimation, type AreaGetV2, fillArea } from './area';
import { AreaAnimationType } from './area-animation-type';
import { AreaService } from './area.service';
import { NavigationV3ApiBffService } from './navigation-v3-api-bff.service';
import { TravelV2ServiceApi } from './travel-v2-service-api';

const animation = (type: AreaAnimationType): AreaAnimation => ({ type, title: '' });
const { _0: nonCommercial, _1: commercial, _2: menu, _4: antiWaste } = AreaAnimationType;

describe('AreaService', () => {
  const areas = [{ guid: 'a', isSelected: true }, { guid: 'b' }] as AreaGetV2[];
  // Has to emit a value, since the service waits with `firstValueFrom`, which rejects when a
  // stream ends empty.
  const putAreas = vi.fn(() => of(null));
  let service: AreaService;

  beforeEach(() => {
    localStorage.clear();
    TestBed.configureTestingModule({
      providers: [
        ...environment.providers,
        { provide: APP_AUTH, useValue: {} },
        { provide: NavigationV3ApiBffService, useValue: { getAreasByTravelId: () => of(areas) } },
        { provide: TravelV2ServiceApi, useValue: { putAreas } },
      ],
    });
    service = TestBed.inject(AreaService);
  });

  it('names what an area offers in one order, each kind once', async () => {
    const area = fillArea({
      isService: true,
      events: [{ title: '' }],
      animations: [antiWaste, commercial, menu, nonCommercial].map(animation),
    } as AreaGetV2);
    // Four animations give three tags, in an order that does not follow the one in which they were
    // passed.
    expect(await service.getAreaOfferTags(true, area)).toEqual(['EVENT', 'MENU_FRIMO', 'ANTI_GASPI', 'SPECIAL_OFFER']);
    expect(service.getAreaClickCTA('carte-picto', area)).toBe(
      'carte-picto-aire-service-evenement-menu-frimo-panier-anti-gaspi-bon-plan',
    );
    // Empty lists count 0 and the operation is undefined, so the filter drops them before the
    // parts are joined.
    expect(service.getAreaClickCTA('carte-picto', { ...area, isService: false, events: [], animations: [] })).toBe(
      'carte-picto-aire-repos',
    );
  });

  it('saves the areas of a travel that are given, or else those that it has selected', async () => {
    await service.saveSelectedAreasToTravel(7, ['c']);
    await service.saveSelectedAreasToTravel(7);
    expect(putAreas.mock.calls).toEqual([
      [7, ['c']],
      [7, ['a']],
    ]);
  });

  it('changes a field that the phone keeps of an area of a travel, and adds none', async () => {
    const storage = TestBed.inject(StorageService);
    // Stored as a single object; the service wraps it in a list, hence the array expected below.
    await storage.set('travelArea', { travelId: 7, areas });
    // Travel 8 is not stored, so nothing is written.
    await service.updateAreaByTravel(8, 'a', 'isSelected', false);
    await service.updateAreaByTravel(7, 'a', 'isSelected', false);
    // Area 'b' has no `isSelected` field, so it stays without one.
    await service.updateAreaByTravel(7, 'b', 'isSelected', true);
    expect(await storage.get('travelArea')).toEqual([
      { travelId: 7, areas: [{ guid: 'a', isSelected: false }, { guid: 'b' }] },
    ]);
  });

  it.each([
    [{ lat: 46, lng: 4 }, ['46', '4.01'], 773],
    [{ lat: 46, lng: 4 }, undefined, null],
    [null, ['46', '4.01'], null],
  ])('from %s to an area at %s it is %s metres', (position, points, metres) => {
    // A hundredth of a degree of longitude at latitude 46 is about 1113 m × cos 46°, or 773 m.
    const distance = service.getDistanceBetweenCurrentPositionAndArea(position, { geometry: { points } } as AreaGetV2);
    expect(distance && Math.round(distance)).toBe(metres);
  });
});
