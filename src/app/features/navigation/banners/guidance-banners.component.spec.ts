/*
 * Renders the banners with the real banner service and stubs for the modal, tracking and device,
 * then drives along a route by feeding it distances. The tests look at the rendered text, at the
 * folding of a closed road and at the reports sent out. Moves of the cards end only when a test
 * dispatches the animation's end, so the states in between can be checked too.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { DeviceService } from '@core/device/device.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import type { AreaGetV2 } from '@domain/areas/area';
import { NavigationService } from '@domain/guidance/navigation.service';
import type { TrafficEvent } from '@domain/traffic/traffic';

import { GuidanceBannersComponent } from './guidance-banners.component';
import { NavigationInfoSheetService } from './navigation-info-sheet.service';

/**
 * The type serves as the id as well, so events in one test need different types to be told apart.
 */
const event = (type: string, kilometres: number): TrafficEvent =>
  ({ id: type, type, road: 'A7', distanceFromOrigin: kilometres * 1000 }) as TrafficEvent;

describe('GuidanceBannersComponent', () => {
  const open = vi.fn();
  const sendCTAEvent = vi.fn();
  const trackScreen = vi.fn();

  // Each test builds its own component and service. The helpers wait for the fixture to be stable,
  // so the document is up to date when they return.
  async function create() {
    TestBed.configureTestingModule({
      providers: [
        NavigationInfoSheetService,
        provideTranslateService(),
        { provide: DeviceService, useValue: { isAndroid: () => false } },
        { provide: ModalService, useValue: { open } },
        { provide: NavigationService, useValue: { unselectPlacemark: vi.fn() } },
        { provide: TrackingService, useValue: { sendCTAEvent, trackScreen } },
      ],
    });
    const banners = TestBed.inject(NavigationInfoSheetService);
    const fixture = TestBed.createComponent(GuidanceBannersComponent);
    const element = fixture.nativeElement as HTMLElement;
    /** The text on the screen at each reported change. */
    const told: string[] = [];
    // Reads the document at the very moment of the report, which proves that the change is already
    // on screen by then.
    fixture.componentInstance.changed.subscribe(() => told.push(text()));
    const text = () => [...element.querySelectorAll('section h2')].map((title) => clean(title.textContent)).join();
    const follow = async (kilometres: number) => {
      banners.follow(kilometres * 1000);
      await fixture.whenStable();
    };
    // Ends one move of the cards. Replacing a banner takes two calls, one for the old card to
    // leave and one for the new card to come.
    const endMove = async () => {
      element.querySelectorAll('section').forEach((card) => card.dispatchEvent(new Event('animationend')));
      await fixture.whenStable();
    };
    const press = async (selector: string) => {
      element.querySelector<HTMLElement>(selector)!.click();
      await fixture.whenStable();
    };
    return { banners, element, told, follow, endMove, press };
  }
  // Without translations the keys themselves are rendered, so only their last part is kept:
  // "pages.navigation.components.ahead" becomes "ahead".
  const clean = (text: string) =>
    text
      .replace(/pages\.\S+\.(\S+)/g, '$1')
      .replace(/\s+/g, ' ')
      .trim();

  // The mocks are shared by all tests of this block, and the counts of calls would otherwise add
  // up.
  beforeEach(() => vi.clearAllMocks());

  it('changes a banner while its card is away, and tells of each change once it shows', async () => {
    const { banners, element, told, follow, endMove, press } = await create();
    banners.trafficEvents.set([event('Accident', 50), event('Bouchon', 50)]);
    // At 46 km both events are 4 km away and inside their last window, from 5 to 0 km. The
    // accident goes first, and the jam waits.
    await follow(46);
    await endMove();
    expect(told).toEqual(['accident']);
    expect(element.querySelector('p')!.textContent).toContain('4 km');

    await press('app-traffic-event-banner button');
    await follow(47);
    // The service already holds the jam, but the leaving card must keep the text it had.
    expect(element.querySelector('h2')!.textContent).toContain('accident');
    await endMove();
    await endMove();
    expect(told.at(-1)).toBe('bouchon');
    expect(element.querySelector('p')!.textContent).toContain('3 km');

    await press('app-traffic-event-banner button');
    await endMove();
    expect(told.at(-1)).toBe('');
    expect(trackScreen).toHaveBeenCalledTimes(2);
  });

  it('names a closed road with its distance until the driver is there', async () => {
    const { banners, element, follow } = await create();
    const road = event('RouteFermee', 50);
    banners.closedRoads.set([road]);
    // The tap pins the road. Unpinned, it would be dropped at 50 km, because the service looks
    // only for roads with a distance above zero.
    banners.toggleMarker('marker', road);
    const title = () => clean(element.querySelector('app-closed-road-banner h2')!.textContent);
    await follow(37.6);
    expect(title()).toBe('A7 road-closed-at 12 km');
    await follow(50);
    expect(title()).toBe('A7 road-closed');
  });

  it('folds the text of a closed road when a banner comes, and keeps it open where the driver opens it beside an area', async () => {
    const { banners, element, follow, endMove, press } = await create();
    const road = event('RouteFermee', 200);
    const area = (guid: string, kilometres: number) => ({ guid, name: guid, distanceFromOrigin: kilometres * 1000 });
    banners.closedRoads.set([road]);
    banners.travelAreas.set([area('Taponas', 80), area('Mionnay', 95)] as AreaGetV2[]);
    const isOpen = () => !element.querySelector('app-closed-road-banner')!.matches('.folded');
    const tapMarker = async (kilometres: number) => {
      banners.toggleMarker('marker', road);
      await endMove();
      await follow(kilometres);
    };
    // The awaits run in order. At 60 km the area is 20 km off, outside its window of 15 km, so the
    // road stands alone and open. At 70 km the area's banner comes and folds it.
    const seen = [await follow(60).then(isOpen), await follow(70).then(isOpen)];
    seen.push(await press('app-closed-road-banner h2').then(isOpen), await follow(71).then(isOpen));
    expect(seen).toEqual([true, false, true, true]);

    await press('app-closed-road-banner button');
    expect(isOpen()).toBe(false);
    // The tap opens the text for Taponas and removes its banner without marking it as announced.
    // The next progress therefore brings the same area back, now with the text open beside it.
    await tapMarker(72);
    expect([isOpen(), banners.banner()?.id]).toEqual([true, 'Taponas']);

    // Taponas is passed and Mionnay is 14 km ahead. The text was opened for the first area only,
    // so it folds again.
    await follow(81);
    await endMove();
    expect([isOpen(), banners.banner()?.id]).toEqual([false, 'Mionnay']);
    banners.trafficEvents.set([event('Accident', 90)]);
    await follow(86);
    await endMove();
    // Beside an event, a tap on the title does not open the text: the service remembers an opening
    // only for an area's banner.
    await press('app-closed-road-banner h2');
    expect([isOpen(), banners.banner()?.id]).toEqual([false, 'Accident']);
  });

  it('corrects the distance of an area on screen when the route changes', async () => {
    const { banners, element, follow } = await create();
    const area = { guid: 'area', name: 'Taponas', distanceFromOrigin: 80_000 } as AreaGetV2;
    banners.travelAreas.set([area]);
    await follow(70);
    // The guid stays the same while the distance changes. An area has no timer, so its banner is
    // chosen afresh at each progress and picks up the new value.
    banners.travelAreas.set([{ ...area, distanceFromOrigin: 12_000 }]);
    await follow(0);
    expect(element.querySelector('.distance')!.textContent).toContain('12 km');
  });

  it('asks who wants the details of an area, and reports what becomes of a recommended one', async () => {
    const { banners, follow, press } = await create();
    banners.travelAreas.set([
      { guid: 'area', name: 'Taponas', distanceFromOrigin: 80_000, isService: true, isSelected: true } as AreaGetV2,
    ]);
    await follow(70);
    await press('app-area-banner .button');
    expect(open.mock.calls[0][1]).toEqual({ guid: 'area' });
    await press('app-area-banner .outline');
    expect(banners.banner()).toBeNull();
    expect(sendCTAEvent.mock.calls).toEqual([
      ['/navigation/bandeau-aire-service-MK-reco', 'detail-aire-service-MK-reco'],
      ['/navigation/bandeau-aire-service-MK-reco', 'non-merci-aire-service-MK-reco'],
    ]);
  });
});
