/*
 * Checks which route of a travel counts as selected and what is derived from it, with the tests
 * answering the HTTP requests themselves. A subscription made through `follow` records the toll
 * price of every summary, so the assertions compare whole histories and also catch an emission too
 * many. The numbers given to `travelOf` after the identifier are the prices of its routes, in
 * order.
 */
import { TestBed } from '@angular/core/testing';

import { fail, requests, startTravelTest, travelOf } from '../../../testing/travels';
import type { AlternateRoute } from './travel';
import { TravelService } from './travel.service';

describe('The selected route', () => {
  let service: TravelService;

  // A timer fires only after the pending promise callbacks have run.
  const settled = () => new Promise((resolve) => setTimeout(resolve));
  const reads = (id: number) => requests(`/travel/${id}/alternates-light`);
  // The returned array keeps growing as long as the subscription emits.
  const follow = (id: number, force = false): (number | undefined)[] => {
    const prices: (number | undefined)[] = [];
    service
      .getSelectedAlternateRouteSummary(id, force)
      .subscribe((summary) => prices.push(summary?.route.tollStations?.totalPrice));
    return prices;
  };

  beforeEach(() => {
    startTravelTest();
    service = TestBed.inject(TravelService);
  });

  it('follows the selected route of each travel by itself, whichever is read last', () => {
    const [first, second] = [follow(1), follow(2)];
    const [answer] = reads(1);
    // Travel 2 is answered first although it was asked for last, so a mix-up of the two would
    // show.
    reads(2)[0].flush(travelOf(2, 20, 21));
    answer.flush(travelOf(1, 10, 11));
    service.setSelectedAlternateRouteSummary(2, 1);
    expect([first, second]).toEqual([[10], [20, 21]]);

    service.resetSelectedAlternateRouteSummary(2);
    service.setSelectedAlternateRouteSummary(1, 1);
    expect([first, second]).toEqual([
      [10, 11],
      [20, 21, 20],
    ]);
  });

  it('selects the first route of a travel that is read anew, and tells when there is none', async () => {
    TestBed.inject(TravelService).addTravelToCache(travelOf(1, 10, 11));
    service.setSelectedAlternateRouteSummary(1, 1);
    // Forcing resets the selection from 1 to 0: the history starts with 12, not with 13 or the
    // cached 11.
    const again = follow(1, true);
    reads(1)[0].flush(travelOf(1, 12, 13));
    await settled();
    expect(again).toEqual([12]);
    // Two routes have no index 9, so the first one counts, and as it is already shown nothing is
    // emitted.
    service.setSelectedAlternateRouteSummary(1, 9);
    expect(again).toEqual([12]);

    const failed = follow(1, true);
    fail(reads(1)[0]);
    await settled();
    expect(failed).toEqual([undefined]);
  });

  it.each([
    [undefined, null],
    [{}, { parts: [] }],
  ])('takes only a road map that is there for an empty one: %o', (roadMap, known) => {
    const maps: unknown[] = [];
    service.getAlternateRouteRoadMap(1).subscribe((map) => maps.push(map));
    reads(1)[0].flush({ id: 1, alternateRoutes: [{ routing: {}, roadMap }] });
    expect(maps).toEqual([known]);
  });

  it.each([
    ['where it is', [2, 42]],
    [
      'where its stretch begins',
      [
        [2, 42],
        [3, 43],
      ],
    ],
  ])('finds the first closed road, %s', (_, coordinates) => {
    // Only the third type should match: the second differs in case, and the fourth comes later.
    // The feature at the same index gives the position, longitude first, so [2, 42] becomes lat 42
    // and lng 2.
    const types = ['Bouchon', 'routefermee', 'CoupureCirculation', 'RouteFermee'];
    const trafficEvents = {
      viewModel: types.map((type) => ({ type })),
      featureCollection: {
        features: types.map((_, i) => ({ geometry: { coordinates: i === 2 ? coordinates : [i, i] } })),
      },
    } as AlternateRoute['trafficEvents'];
    expect(service.findFirstClosedRoad(trafficEvents)).toEqual({
      type: 'CoupureCirculation',
      position: { lat: 42, lng: 2 },
    });
    expect(service.findFirstClosedRoad({ ...trafficEvents, viewModel: [] })).toBeNull();
  });
});
