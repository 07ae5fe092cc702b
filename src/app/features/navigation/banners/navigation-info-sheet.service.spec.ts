/*
 * Checks which banner the service chooses as the distance grows and time passes, without rendering
 * anything. A fake clock stands in for the time that a banner stays, and each drive to a kilometre
 * returns the id of what is then shown. Nearly all tests share an accident and a jam at 50 km,
 * which differ in their windows: the accident has two, the jam only the last 5 km.
 */
import { TestBed } from '@angular/core/testing';

import { TrackingService } from '@core/tracking/tracking.service';
import type { AreaGetV2 } from '@domain/areas/area';
import { NavigationService } from '@domain/guidance/navigation.service';
import type { TrafficEvent } from '@domain/traffic/traffic';

import { NavigationInfoSheetService } from './navigation-info-sheet.service';

const event = (id: string, type: string, kilometres: number): TrafficEvent =>
  ({ id, type, distanceFromOrigin: kilometres * 1000 }) as TrafficEvent;

describe('NavigationInfoSheetService', () => {
  const unselectPlacemark = vi.fn();
  let banners: NavigationInfoSheetService;

  const accident = event('accident', 'Accident', 50);
  const jam = event('jam', 'Bouchon', 50);
  const drive = (kilometres: number): string | undefined => {
    banners.follow(kilometres * 1000);
    return banners.banner()?.id;
  };

  beforeEach(() => {
    // Comes before any banner is shown, so the service's timeouts are set on the fake clock.
    vi.useFakeTimers();
    unselectPlacemark.mockClear();
    TestBed.configureTestingModule({
      providers: [
        NavigationInfoSheetService,
        { provide: NavigationService, useValue: { unselectPlacemark } },
        { provide: TrackingService, useValue: { sendCTAEvent: vi.fn() } },
      ],
    });
    banners = TestBed.inject(NavigationInfoSheetService);
    banners.trafficEvents.set([accident, jam]);
  });
  afterEach(() => vi.useRealTimers());

  it('shows each event for its time, one after the other, once in each window', () => {
    // The accident is 19 km away, inside its first window of 20 to 10 km. The jam is not due
    // before 5 km.
    expect(drive(31)).toBe('accident');
    vi.advanceTimersByTime(20_000);
    expect(drive(32)).toBeUndefined();

    expect(drive(45.5)).toBe('accident');
    vi.advanceTimersByTime(19_999);
    expect(drive(46)).toBe('accident');
    vi.advanceTimersByTime(1);
    // No progress is needed here: the timeout closes the accident and chooses the next banner
    // itself.
    expect(banners.banner()?.id).toBe('jam');
    vi.advanceTimersByTime(20_000);
    expect(drive(47)).toBeUndefined();
  });

  it('takes a banner that the driver closes early for shown, and gives the next its whole time', () => {
    drive(46);
    vi.advanceTimersByTime(3000);
    banners.closeInfoSheet();
    expect(unselectPlacemark).toHaveBeenCalledExactlyOnceWith('accident');
    // Closing alone brings nothing new, so the jam waits for this progress and then starts its own
    // 20 seconds.
    expect(drive(46.1)).toBe('jam');
    vi.advanceTimersByTime(19_000);
    // This is 22 seconds after the accident came. Had its timeout survived the closing, the jam
    // would be gone by now.
    expect(drive(46.5)).toBe('jam');
  });

  it('leaves an area on screen until it is refused, and then never shows it again', () => {
    banners.trafficEvents.set([]);
    banners.travelAreas.set([{ guid: 'area', distanceFromOrigin: 80_000 } as AreaGetV2]);
    expect(drive(65.5)).toBe('area');
    vi.advanceTimersByTime(600_000);
    expect(drive(75)).toBe('area');
    banners.closeInfoSheet();
    // The area is still 4 km ahead and inside its window, so only the refusal keeps it away.
    expect(drive(76)).toBeUndefined();
  });

  it('warns of a vehicle on the wrong way until it is passed, but for the time of an event before it', () => {
    banners.trafficEvents.set([accident, event('wrong', 'VehiculeEnContresens', 52), jam]);
    expect(drive(20)).toBe('wrong');
    vi.advanceTimersByTime(600_000);
    // The accident enters its first window at 19 km and takes the place of the warning, which has
    // no timer and is not used up by being replaced.
    expect(drive(31)).toBe('accident');
    vi.advanceTimersByTime(20_000);
    expect(banners.banner()?.id).toBe('wrong');
    expect(drive(46)).toBe('accident');
    vi.advanceTimersByTime(20_000);
    // The jam is 1 km away and due as well, but it stands after the warning in the list.
    expect(drive(49)).toBe('wrong');
    expect(drive(52.1)).toBeUndefined();
  });

  it('forgets on a new route what was shown on the one before', () => {
    const wrong = event('wrong', 'VehiculeEnContresens', 30);
    banners.trafficEvents.set([wrong]);
    expect(drive(10)).toBe('wrong');
    banners.trafficEvents.set([]);
    // Drops the banner without counting it as announced.
    banners.startAnew();
    expect(drive(0)).toBeUndefined();
  });

  it('opens a tapped event each time, without using up what is announced of it', () => {
    banners.toggleMarker('marker', accident);
    expect(drive(46)).toBe('marker');
    banners.closeInfoSheet();
    // Closing has also cleared the selection. Otherwise this tap would count as the second one and
    // open nothing.
    banners.toggleMarker('marker', accident);
    expect(banners.banner()).toEqual({ id: 'marker', event: accident });
    banners.toggleMarker('marker', accident);
    // The second tap only ends the selection, and the banner stays until the next progress
    // replaces it.
    expect(banners.banner()?.id).toBe('marker');
    expect(drive(46)).toBe('accident');
  });

  it('goes on announcing beside a tapped closed road', () => {
    banners.travelAreas.set([{ guid: 'area', distanceFromOrigin: 30_000 } as AreaGetV2]);
    expect(drive(20)).toBe('area');
    banners.toggleMarker('road', event('road', 'RouteFermee', 90));
    expect(banners.banner()).toBeNull();
    // The tap took the area's banner away without recording it as announced, so it returns at 9
    // km.
    expect(drive(21)).toBe('area');
  });

  it('shows the first closed road ahead, or the tapped one until its marker is tapped again', () => {
    const [near, far] = [event('near', 'RouteFermee', 10), event('far', 'RouteFermee', 90)];
    banners.closedRoads.set([near, far]);
    drive(5);
    expect(banners.closedRoad()).toBe(near);
    banners.toggleMarker('event', jam);
    banners.isClosedRoadExpanded.set(false);
    banners.toggleMarker('road', far);
    expect(banners.isClosedRoadExpanded()).toBe(true);
    drive(6);
    // The nearer road is only 4 km ahead, yet the tapped one keeps its place.
    expect(banners.closedRoad()).toBe(far);
    banners.toggleMarker('road', far);
    drive(7);
    expect(banners.closedRoad()).toBe(near);
    vi.advanceTimersByTime(20_000);
    expect(drive(46)).toBe('accident');
    expect(banners.closedRoad()).toBe(far);
    banners.toggleMarker('road', far);
    banners.closedRoads.set([]);
    drive(50);
    // A tapped road that is no longer among the closed ones loses its selection, so it is not held
    // when it returns below.
    expect(banners.closedRoad()).toBeNull();
    banners.closedRoads.set([near, far]);
    drive(90);
    // At 90 km the far road has no distance left, and a road must lie ahead to be chosen.
    expect(banners.closedRoad()).toBeNull();
  });
});
