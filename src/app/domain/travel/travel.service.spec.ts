/*
 * Checks how the travel service shares its reads, keeps and renews travels, and queues the user's
 * changes. Requests stay open until a test answers them with `flush` or `fail`, which lets it fix
 * the order of events. `seen` collects what the subscribers of `follow` receive, in order, so both
 * missing and surplus versions show up.
 */
import { TestBed } from '@angular/core/testing';

import { fail, logged, requests, startTravelTest, travelOf } from '../../../testing/travels';
import type { Travel, TravelWayPointViewModel } from './travel';
import { TravelCreationRequestService } from './travel-creation-request.service';
import { TravelService } from './travel.service';

describe('TravelService', () => {
  let service: TravelService;
  let seen: (Travel | null)[];

  // Waits for a timer, which fires after the pending promise callbacks. A forced read reaches its
  // subscriber through a promise.
  const settled = () => new Promise((resolve) => setTimeout(resolve));
  const reads = (id: number) => requests(`/travel/${id}/alternates-light`);
  const follow = (id: number, force = false) => service.getTravel(id, force).subscribe((travel) => seen.push(travel));

  beforeEach(() => {
    startTravelTest();
    service = TestBed.inject(TravelService);
    seen = [];
  });

  it('reads a travel once for all its readers, also when the first one leaves early', async () => {
    // Leaving at once must not cancel the read, which the next two readers join, the forced one
    // included.
    follow(5).unsubscribe();
    follow(5);
    follow(5, true);
    const [read, ...others] = reads(5);
    expect(others).toEqual([]);
    read.flush({ id: 5, vehicleCategory: 1 });
    await settled();
    // Two entries for three readers, as the first one had left. The empty lists are not in the
    // answer: the service fills them in.
    expect(seen).toEqual(Array(2).fill({ id: 5, vehicleCategory: 1, travelPoints: [], alternateRoutes: [] }));
    follow(5);
    expect(reads(5)).toEqual([]);
  });

  it.each([
    ['', undefined, undefined, null],
    ['AB', 'A', 'B', null],
    ['ABCD', 'A', 'D', ['B', 'C']],
  ])('knows the ends and the steps of the travel "%s"', (names, origin, destination, steps) => {
    // Each letter becomes one point: "ABCD" runs from A to D with the steps B and C, while "AB"
    // has both ends but null for its steps.
    const travel = { travelPoints: [...names].map((name) => ({ name }) as TravelWayPointViewModel) };
    expect(service.getTravelOrigin(travel)?.name).toBe(origin);
    expect(service.getTravelDestination(travel)?.name).toBe(destination);
    expect(service.getTravelSteps(travel)?.map(({ name }) => name) ?? null).toEqual(steps);
  });

  it('tells of a failed read, and tries again for the next reader', () => {
    follow(5);
    fail(reads(5)[0]);
    expect(seen).toEqual([null]);
    expect(logged).toHaveBeenCalledOnce();
    // Nobody subscribes here: the call alone starts the new read, and the subscriber from before
    // gets its result.
    service.getTravel(5);
    reads(5)[0].flush(travelOf(5, 10));
    expect(seen[1]?.id).toBe(5);
  });

  it('reads an old travel anew for a later visit, and keeps it when that fails, with the route that was chosen', () => {
    // Only the date is faked, so timers and promises run as usual.
    vi.useFakeTimers({ toFake: ['Date'] });
    const known = travelOf(5, 10, 11);
    service.addTravelToCache(known);
    service.setSelectedAlternateRouteSummary(5, 1);
    follow(5);
    service.refreshTravel(5);
    expect(reads(5)).toEqual([]);

    // One millisecond more than the hour for which a travel counts as fresh.
    vi.setSystemTime(Date.now() + 3_600_001);
    service.refreshTravel(5);
    // A failed renewal publishes nothing, and the next call asks again instead of waiting another
    // hour.
    fail(reads(5)[0]);
    service.refreshTravel(5);
    // The chosen route, at index 1 with price 11, moves to index 0. The selection has to follow
    // it: index 1 now holds the route with price 10.
    const renewed = { ...known, alternateRoutes: known.alternateRoutes.toReversed() };
    reads(5)[0].flush(renewed);
    expect(seen).toEqual([known, renewed]);
    const prices: unknown[] = [];
    service.getSelectedAlternateRouteSummary(5).subscribe((summary) => prices.push(summary?.route.tollStations));
    expect(prices).toEqual([{ totalPrice: 11 }]);
    vi.useRealTimers();
  });

  it('keeps a created travel, which then needs no reading', () => {
    TestBed.inject(TravelCreationRequestService).createTravel([]).subscribe();
    const [creation] = requests('/travel/light');
    expect(creation.request.params.getAll('travelOptions')?.join()).toBe(
      'AreasLight,TrafficColor,TrafficEvents,Webcams,ChargingPools,TollStations,Tweets,NearbyChargingPools,CarParks,CarPoolingParks',
    );
    creation.flush(travelOf(6, 10));
    follow(6);
    expect(seen).toEqual([travelOf(6, 10)]);
    expect(reads(6)).toEqual([]);
  });

  it('publishes what the user changes, and leaves alone what it has published before', () => {
    service.addTravelToCache(travelOf(5, 10));
    follow(5);
    service.getTravel(5, true);
    const [early] = reads(5);
    service.updateVehicleCategory(5, 3).subscribe();
    const [patch] = requests('/travel/5/phone');
    expect(patch.request.body).toEqual([{ op: 'replace', path: '/vehiculeCategory', value: 3 }]);
    // The failure does not take back the published category, which is still 3 in the last version
    // below.
    fail(patch);
    service.updateTravelerCount(5, 4).subscribe();
    expect(early.cancelled).toBe(true); // It left before the changes.
    // The first entry stays at 1 and 2 only because each change publishes a new object; a change
    // in place would alter it, too.
    expect(seen.map((travel) => [travel?.vehicleCategory, travel?.travelerCount])).toEqual([
      [1, 2],
      [3, 2],
      [3, 4],
    ]);
  });

  it('sends the changes of a travel one after the other, and reads it only after them', () => {
    const patches = () => requests('/travel/5/phone');
    service.addTravelToCache(travelOf(5, 10));
    service.updateTravelerCount(5, 3).subscribe();
    service.updateTravelerCount(5, 4).subscribe();
    service.getTravel(5, true);
    // Taken together, the two lists hold one request: the second patch and the read are both held
    // back.
    const [first, ...early] = [...patches(), ...reads(5)];
    expect(early).toEqual([]);
    // A failure also counts as an answer, so it does not block the queue.
    fail(first);
    const [second] = patches();
    expect(second.request.body).toEqual([{ op: 'replace', path: '/travelerCount', value: 4 }]);
    expect(reads(5)).toEqual([]);
    second.flush(null);
    expect(reads(5)).toHaveLength(1);
  });
});
