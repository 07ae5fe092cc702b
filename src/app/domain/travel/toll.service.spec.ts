import { TestBed } from '@angular/core/testing';

import { fail, requests, startTravelTest, travelOf } from '../../../testing/travels';
import { TollService } from './toll.service';
import type { Travel } from './travel';
import { TravelService } from './travel.service';

const UNKNOWN = { totalPrice: 0, messageCode: 'PRICE_UNKNOWN' };

describe('TollService', () => {
  let service: TollService;
  let travel: Travel;

  const tolls = () => requests('/navigation/toll-stations');
  const published = () => service.selectedRouteTollStationsSummary$.value;
  const changeClass = (vehicleCategory: number): void => {
    travel.vehicleCategory = vehicleCategory;
    service.updateTollAmounts(travel, true).subscribe();
  };

  beforeEach(() => {
    startTravelTest();
    service = TestBed.inject(TollService);
    travel = travelOf(1, 10, 11);
    const travelService = TestBed.inject(TravelService);
    travelService.addTravelToCache(travel);
    travelService.getSelectedAlternateRouteSummary(1).subscribe();
    travelService.setSelectedAlternateRouteSummary(1, 1);
  });

  it('asks for each route in the new class, and publishes the toll of the selected one', () => {
    changeClass(2);
    const asked = tolls();
    expect(asked.map(({ request }) => [request.params.get('vehicleCategory'), request.body])).toEqual([
      ['2', '"line\\\\0"'],
      ['2', '"line\\\\1"'],
    ]);
    asked[1].flush({ totalPrice: 21 });
    expect(published()).toBeNull();
    asked[0].flush({ totalPrice: 20 });
    expect(published()).toEqual({ totalPrice: 21 });
    expect(travel.alternateRoutes.map(({ tollStations }) => tollStations?.totalPrice)).toEqual([20, 21]);
  });

  it('leaves no price of the old class when the new one cannot be had', () => {
    changeClass(2);
    const [first, second] = tolls();
    first.flush({ totalPrice: 20 });
    fail(second);
    expect(published()).toEqual(UNKNOWN);
    expect(travel.alternateRoutes.map(({ tollStations }) => tollStations)).toEqual([UNKNOWN, UNKNOWN]);
  });

  it('drops an answer for a class that is no longer chosen, or for a travel that is no longer open', () => {
    changeClass(2);
    const late = tolls();
    changeClass(3);
    tolls().forEach((request) => request.flush({ totalPrice: 30 }));
    late.forEach((request) => request.flush({ totalPrice: 20 }));
    expect(published()).toEqual({ totalPrice: 30 });

    changeClass(4);
    TestBed.inject(TravelService).getTravel(2);
    tolls().forEach((request) => request.flush({ totalPrice: 40 }));
    expect(published()).toEqual({ totalPrice: 30 });
  });
});
