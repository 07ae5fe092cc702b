/*
 * Drives the real creation service while HTTP answers are given by hand and page openings are
 * recorded in `opened` instead of carried out. The first tests edit the draft's points and fill
 * its origin with the current address. The later ones ask for creations and then count POST
 * requests, opened pages and loader states. Much depends on order: an answer may come before or
 * after an edit, a second wish or the leaving of the page, and the tests place it by flushing
 * requests at chosen moments.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

import { TrackingService } from '@core/tracking/tracking.service';
import { phone } from '@plugins/phone/phone';

import { foundTown, town } from '../../../testing/places';
import { fail, requests, startTravelTest, travelOf } from '../../../testing/travels';
import { SavedTravelsService } from './saved-travels.service';
import { TravelCreateService } from './travel-create.service';
import { TravelLoaderStatus } from './travel-loader-status';
import { TravelLoaderService } from './travel-loader.service';

describe('TravelCreateService', () => {
  let service: TravelCreateService;
  const opened: unknown[] = [];

  const names = () => service.getFormattedTravelWaypoints()?.map((place) => place?.line1 ?? '-');
  // Builds a draft without asking for the phone's address. The destination must be set before the
  // steps, since each step goes in before the last point: A and C first, then B between them.
  const plan = (...points: string[]): void => {
    service.initNewTravel('', false);
    service.setTravelOrigin(town(points[0]));
    service.setTravelDestination(town(points.at(-1)!));
    points.slice(1, -1).forEach((step) => service.addTravelWaypoint(town(step)));
  };
  // The request follows several awaited checks of position and network, so it is polled for:
  // `expectOne` throws until the request is there.
  const addressRequest = () =>
    vi.waitFor(() => TestBed.inject(HttpTestingController).expectOne(({ url }) => url.includes('/mapbox.places/')));
  // A timer runs after the promise callbacks that are already queued, so navigation and its
  // follow-up are done by then.
  const settled = () => new Promise((resolve) => setTimeout(resolve));

  beforeEach(() => {
    startTravelTest();
    opened.length = 0;
    vi.spyOn(TestBed.inject(NavController), 'navigateForward').mockImplementation(async (url) => {
      opened.push(url);
      return true;
    });
    service = TestBed.inject(TravelCreateService);
    requests('/preview/all');
  });

  // Moving 2 to 0 takes C out of ABC and puts it before AB. Index 3 lies outside three points, so
  // both the move and the change must leave the list as it is.
  it.each<[string, (service: TravelCreateService) => void, string]>([
    ['adds a step before the destination', (service) => service.addTravelWaypoint(town('D')), 'ABDC'],
    ['moves a point', (service) => service.updateTravelWaypointIndex(2, 0), 'CAB'],
    ['moves nothing out of the list', (service) => service.updateTravelWaypointIndex(0, 3), 'ABC'],
    ['makes the step the origin', (service) => service.removeTravelWaypoint(0), 'BC'],
    ['changes a step', (service) => service.updateTravelWaypoint(1, town('D')), 'ADC'],
    ['changes no point that is not there', (service) => service.updateTravelWaypoint(3, town('D')), 'ABC'],
    ['turns the travel round', (service) => service.switchOriginDestination(), 'CBA'],
  ])('%s', (_, edit, after) => {
    plan('A', 'B', 'C');
    edit(service);
    expect(names()?.join('')).toBe(after);
  });

  it.each<[string, (service: TravelCreateService) => void, string[]]>([
    ['an empty origin', () => {}, ['Beaune', '-']],
    ['no origin that the user has chosen', (service) => service.setTravelOrigin(town('Lyon')), ['Lyon', '-']],
    ['no other travel', (service) => service.initNewTravel('', false), ['-', '-']],
  ])('fills %s with the current address', async (_, meanwhile, after) => {
    service.initNewTravel();
    const request = await addressRequest();
    // The edit falls between request and answer. The address is written only if the draft is still
    // the same object and its origin still empty.
    meanwhile(service);
    request.flush({ features: [foundTown('Beaune')] });
    await settled();
    expect(names()).toEqual(after);
  });

  it('takes a known address for as long as it is asked to', async () => {
    const first = service.getCurrentAddress(120);
    (await addressRequest()).flush({ features: [foundTown('Beaune')] });
    const address = await first;
    phone.goOffline();
    // The same object comes back even offline, because a fresh enough address is returned before
    // position and network are looked at. Without an age limit the cache is skipped, and the
    // offline check rejects without a reason.
    expect(await service.getCurrentAddress(120)).toBe(address);
    await expect(service.getCurrentAddress()).rejects.toBeUndefined();
    phone.goOnline();
  });

  describe('creates a travel', () => {
    const creations = () => requests('/travel/light');
    const status = vi.fn();
    const created = vi.fn();
    // The empty error handler keeps expected failures from being reported as unhandled; the tests
    // read them from `status`.
    const create = () => service.createTravelAndNavigate().subscribe({ next: created, error: () => {} });

    beforeEach(() => {
      TestBed.inject(TravelLoaderService).getStatus().subscribe(status);
      created.mockClear();
      // Cleared after subscribing, so that a state received on subscription does not count.
      status.mockClear();
    });

    it('once, however often it is asked to before the answer', () => {
      const tracked = vi.spyOn(TestBed.inject(TrackingService), 'sendCustomEvent');
      plan('A', 'B', 'C');
      create();
      create();
      const [request, second] = creations();
      expect(second).toBeUndefined();
      expect(request.request.body.travelPoints).toMatchObject([{ stage: 1 }, { stage: 2 }, { stage: 3 }]);

      const travel = travelOf(7, 10);
      travel.alternateRoutes[0].distance = 465_600;
      request.flush(travel);
      // Both callers receive the shared answer, but the second finds the page already opening and
      // joins that. Tracking sits before the sharing and so runs once, with 465,600 metres rounded
      // to 466 kilometres.
      expect([created.mock.calls.length, opened]).toEqual([2, [['travel', 7]]]);
      expect(tracked).toHaveBeenCalledExactlyOnceWith({
        category: 'information-voyage',
        action: 'A, France;B, France;C, France;466',
        label: expect.stringMatching(/^\d\d\/\d\d\/\d{4};\d\d:\d\d$/),
      });
    });

    it('once also when the answer comes before the second wish, unless its page could not be opened', async () => {
      plan('A', 'B');
      create();
      creations()[0].flush(travelOf(7));
      // The first opening must have ended, or the second wish would join it and never meet the
      // refused navigation below.
      await settled();
      vi.mocked(TestBed.inject(NavController).navigateForward).mockResolvedValueOnce(false);
      create();
      await settled();
      expect([creations(), opened]).toEqual([[], [['travel', 7]]]);

      // The second wish replayed the stored travel without a POST. Its refused navigation then
      // dropped the stored creation, so this one asks the back end again.
      create();
      expect(creations()).toHaveLength(1);
    });

    it('again once travels were deleted', () => {
      plan('A', 'B');
      create();
      creations()[0].flush(travelOf(7));
      TestBed.inject(SavedTravelsService).deleteTravelById(7).subscribe();
      requests('/travel/7/phone')[0].flush(null);
      // The points are unchanged, but the deletion has dropped the stored creation; otherwise
      // travel 7 would be replayed and opened.
      create();
      expect(creations()).toHaveLength(1);
    });

    it('also when it has no route', () => {
      plan('A', 'B');
      create();
      creations()[0].flush(travelOf(7));
      // Tracking skips a travel without a route. An exception there would reach the loader as an
      // error state.
      expect([opened, status.mock.calls]).toEqual([[['travel', 7]], []]);
    });

    it('from the points as they are now', () => {
      plan('A', 'B');
      create();
      const [old] = creations();
      // With the loader closed, an edit ends the waiting for the old travel but does not cancel
      // its request, which can therefore still be answered last without opening a page.
      service.switchOriginDestination();
      create();
      creations()[0].flush(travelOf(8));
      old.flush(travelOf(7));
      expect(opened).toEqual([['travel', 8]]);
    });

    it('only if its page still waits when the loader stands', async () => {
      plan('A', 'B');
      service.openTravelLoaderModalAndCreateTravel().subscribe();
      // Leaving while the loader is still opening ends the whole chain, so the creation that would
      // follow the loader is never started.
      await service.leaveCreation();
      await settled();
      expect([creations(), document.querySelector('app-travel-loader')]).toEqual([[], null]);
    });

    it('whose page takes the loader over, although the page before it leaves later', async () => {
      plan('A', 'B');
      service.openTravelLoaderModalAndCreateTravel().subscribe();
      const request = await vi.waitFor(() => creations()[0] ?? expect.fail('nothing was asked'));
      request.flush(travelOf(7));
      await settled();
      // Set after the page has opened: with this address earlier, the service would take the page
      // as already open and close the loader. Now it matches the opened page, so leaving does
      // nothing.
      vi.spyOn(TestBed.inject(Router), 'url', 'get').mockReturnValue('/travel/7');
      await service.leaveCreation();
      const loader = TestBed.inject(TravelLoaderService);
      expect(loader.isTravelLoaderModalOpen()).toBe(true);
      await loader.closeTravelLoaderModal();
    });

    it('that may be saved although its page was left: it is not opened, but the list is read anew', async () => {
      plan('A', 'B');
      create();
      const [request] = creations();
      // Leaving ends the waiting, not the POST. Its answer still triggers a new read of the list,
      // where the saved travel can appear.
      await service.leaveCreation();
      request.flush(travelOf(7));
      expect([opened, requests('/preview/all').length]).toEqual([[], 1]);
    });

    it('also when the address of the phone arrives behind the loader', () => {
      vi.spyOn(TestBed.inject(TravelLoaderService), 'isTravelLoaderModalOpen').mockReturnValue(true);
      plan('A', 'B');
      create();
      // An edit behind an open loader forgets the stored creation but does not stop the one under
      // way.
      service.setTravelOrigin(town('C'));
      expect(creations()[0].cancelled).toBe(false);
    });

    // The towns of these tests share one position, so `[here, here]` matches the trip from A to B,
    // while the second case differs in its destination.
    const here = town('A').coordinates;
    it.each([
      ['again after a failure', [], 1, []],
      ['again when the saved one leads elsewhere', [here, { latitude: 43.3, longitude: 5.4 }], 1, []],
      ['once, when only the answer was lost', [here, here], 0, [['travel', 7]]],
    ])('%s', async (_, travelPoints, again, pages) => {
      plan('A', 'B');
      create();
      fail(creations()[0]);
      // After the failed POST the list is read to see whether the travel was saved after all. That
      // read must fail too before the error reaches the loader.
      fail(requests('/preview/all').at(-1)!);
      await vi.waitFor(() => expect(status).toHaveBeenCalledExactlyOnceWith(TravelLoaderStatus.Error));

      // The failed creation is subscribed to anew and remembers its failure, so it searches the
      // list before it posts.
      create();
      requests('/preview/all')
        .at(-1)!
        .flush([{ id: 7, travelPoints }]);
      await settled();
      // Only a matching preview leads to this read, so the first two cases have nothing to answer
      // here.
      requests('/travel/7/alternates-light').forEach((read) => read.flush(travelOf(7)));
      expect([creations().length, opened]).toEqual([again, pages]);
    });

    it('only between two points', () => {
      // The town becomes the destination and the origin stays empty. Empty points are left out,
      // which leaves one, and the creation is refused before any request.
      service.initNewTravel('', false, town('A'));
      create();
      expect([creations(), status.mock.calls]).toEqual([[], [[TravelLoaderStatus.Error]]]);
    });
  });
});
