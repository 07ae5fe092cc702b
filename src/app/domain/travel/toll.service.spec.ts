/*
 * Checks how tolls are fetched again and merged into a cached travel. Each test starts with travel
 * 1, whose routes cost 10 and 11 and whose second route is selected, so `prices` begins with 11
 * and then records each change of the selected toll. Answers are held back, failed or delivered
 * late on purpose, to show which prices may be replaced.
 */
import { TestBed } from '@angular/core/testing';

import { fail, requests, startTravelTest, travelOf } from '../../../testing/travels';
import { TollService } from './toll.service';
import type { AlternateRoute } from './travel';
import { TravelService } from './travel.service';

describe('TollService', () => {
  let service: TollService;
  let prices: (number | undefined)[];

  const tolls = () => requests('/navigation/toll-stations');
  const changeClass = (vehicleCategory: number): void => {
    // The class has to change first, because updateTollAmounts takes the class it asks for from
    // the travel.
    TestBed.inject(TravelService).updateVehicleCategory(1, vehicleCategory).subscribe();
    service.updateTollAmounts(1, true, true).subscribe();
  };

  beforeEach(() => {
    startTravelTest();
    service = TestBed.inject(TollService);
    TestBed.inject(TravelService).addTravelToCache(travelOf(1, 10, 11));
    TestBed.inject(TravelService).setSelectedAlternateRouteSummary(1, 1);
    prices = [];
    service.getSelectedRouteTollStationsSummary(1).subscribe((toll) => prices.push(toll?.totalPrice));
  });

  it('asks for each route in the new class, and publishes the toll of the selected one', () => {
    changeClass(2);
    const asked = tolls();
    expect(asked.map(({ request }) => [request.params.get('vehicleCategory'), request.body])).toEqual([
      ['2', '"line\\\\0"'],
      ['2', '"line\\\\1"'],
    ]);
    // Another travel that is opened in the meantime changes nothing.
    TestBed.inject(TravelService).getTravel(2);
    asked[1].flush({ totalPrice: 21 });
    // Tolls are published together, so the selected route's 21 waits until the other request is
    // answered.
    expect(prices).toEqual([11]);
    asked[0].flush({ totalPrice: 20 });
    expect(prices).toEqual([11, 21]);
  });

  it('leaves no price of the old class when the new one cannot be had, and asks again when it is wanted', () => {
    changeClass(2);
    const [first, second] = tolls();
    first.flush({ totalPrice: 20 });
    fail(second);
    // The old 11 belongs to another class, so it is dropped although nothing replaces it.
    expect(prices).toEqual([11, undefined]);
    // The other route keeps the price that came.
    TestBed.inject(TravelService).setSelectedAlternateRouteSummary(1, 0);
    TestBed.inject(TravelService).setSelectedAlternateRouteSummary(1, 1);
    // splice also removes the checked entries, which leaves [11, undefined] for the last
    // assertion.
    expect(prices.splice(2)).toEqual([20, undefined]);

    // Without force, one missing toll is enough to ask for both routes; once both are known, the
    // next call sends nothing.
    service.updateTollAmounts(1).subscribe();
    tolls().forEach((request) => request.flush({ totalPrice: 22 }));
    service.updateTollAmounts(1).subscribe();
    expect([prices, tolls()]).toEqual([[11, undefined, 22], []]);
  });

  it('keeps the known prices of the class when they cannot be had again', () => {
    service.updateTollAmounts(1, true).subscribe();
    const [first, second] = tolls();
    first.flush({ totalPrice: 20 });
    fail(second);
    TestBed.inject(TravelService).setSelectedAlternateRouteSummary(1, 0);
    expect(prices).toEqual([11, 20]);

    service.updateTollAmounts(1, true).subscribe();
    const late = tolls();
    service.updateTollAmounts(1, true).subscribe();
    tolls().forEach((request) => request.flush({ totalPrice: 30 }));
    // These older requests fail after the newer ones have delivered 30, and a failure within the
    // same class keeps what is there.
    late.forEach(fail);
    expect(prices).toEqual([11, 20, 30]);
  });

  it('gives prices only to the routes for which they were asked', () => {
    service.updateTollAmounts(1, true).subscribe();
    const late = tolls();
    const travel = travelOf(1, 10, 11);
    // The routes now cost 11 and 10, and the first has a new geometry. The late 20 finds its route
    // by geometry, now at index 1; the 21 finds none, so index 0 still shows 11.
    travel.alternateRoutes.reverse()[0].routing = { geometry: 'elsewhere' } as AlternateRoute['routing'];
    TestBed.inject(TravelService).addTravelToCache(travel);
    late.forEach((request, i) => request.flush({ totalPrice: 20 + i }));
    TestBed.inject(TravelService).setSelectedAlternateRouteSummary(1, 0);
    expect(prices).toEqual([11, 10, 20, 11]);
  });

  it('drops an answer for a class that is no longer chosen', () => {
    changeClass(2);
    const late = tolls();
    changeClass(3);
    tolls().forEach((request) => request.flush({ totalPrice: 30 }));
    // These answers are for class 2, but the travel is at class 3 by now, so 30 stays.
    late.forEach((request) => request.flush({ totalPrice: 20 }));
    expect(prices).toEqual([11, 30]);
  });
});
