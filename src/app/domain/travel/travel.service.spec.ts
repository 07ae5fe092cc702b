import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { DeviceService } from '@core/device/device.service';

import { fail, logged, requests, startTravelTest, travelOf } from '../../../testing/travels';
import type { AlternateRoute, Travel, TravelPreview } from './travel';
import { TravelService } from './travel.service';

const PREVIEWS = '/travel/phone/preview/all';
const previews = [{ id: 1 }] as TravelPreview[];

describe('TravelService', () => {
  let service: TravelService;

  const reads = (id: number) => requests(`/travel/${id}/alternates-light`);
  const follow = (id: number): (number | undefined)[] => {
    const prices: (number | undefined)[] = [];
    service.getSelectedAlternateRouteSummary(id).subscribe(({ route }) => prices.push(route.tollStations?.totalPrice));
    return prices;
  };

  beforeEach(() => {
    startTravelTest();
    service = TestBed.inject(TravelService);
  });

  describe('previews', () => {
    let seen: (TravelPreview[] | null)[];

    beforeEach(() => {
      seen = [];
      service.getTravelPreviews().subscribe((list) => seen.push(list));
    });

    it('load once at a time, and anew when the customer changes', () => {
      service.getTravelPreviews(true);
      const [first, ...others] = requests(PREVIEWS);
      expect(others).toEqual([]);
      first.flush(previews);

      TestBed.inject(AuthService).setAuthenticationStatus(AuthenticationStatus.CONNECTED);
      requests(PREVIEWS)[0].flush([]);
      expect(seen).toEqual([null, previews, null, []]);
    });

    it('are asked for again after a load that failed, even before its request', async () => {
      const destination = service.getDestinationForIncomingLinks();
      fail(requests(PREVIEWS)[0]);
      expect(await destination).toBe(false);
      const deviceService = TestBed.inject(DeviceService);
      deviceService.deviceId = null as never;
      expect(await service.readTravelPreviews()).toBeNull();
      deviceService.deviceId = 'phone';
      service.getTravelPreviews();
      requests(PREVIEWS)[0].flush(previews);
      expect(seen.at(-1)).toEqual(previews);
    });

    it('are known from the last time while they load', async () => {
      requests(PREVIEWS)[0].flush(previews);
      service.getTravelPreviews(true);
      expect(await firstValueFrom(service.hasTravels())).toBe(true);
    });

    it.each([
      [previews, 'my-travels'],
      [[], 'destination-search'],
    ])('%j lead a link to all travels to "%s"', async (list, page) => {
      const destination = service.getDestinationForIncomingLinks();
      requests(PREVIEWS)[0].flush(list);
      expect(await destination).toEqual(['travel', page]);
    });
  });

  it('reads a travel once for all its readers, also when the first one leaves early', () => {
    const seen: (Travel | null)[] = [];
    service.getTravel(5).subscribe().unsubscribe();
    service.getTravel(5).subscribe((travel) => seen.push(travel));
    service.getTravel(5, true);
    const [read, ...others] = reads(5);
    expect(others).toEqual([]);
    fail(read);
    expect(seen).toEqual([null]);
    expect(logged).toHaveBeenCalledOnce();

    service.getTravel(5);
    expect(reads(5)).toEqual([]);
    service.getTravel(5, true);
    reads(5)[0].flush(travelOf(5, 10));
    expect(seen[1]?.id).toBe(5);
  });

  it('keeps a created travel, which then needs no reading', () => {
    service.createTravel([]).subscribe();
    const [creation] = requests('/travel/light');
    expect(creation.request.params.getAll('travelOptions')?.join()).toBe(
      'AreasLight,TrafficColor,TrafficEvents,Webcams,ChargingPools,TollStations,Tweets,NearbyChargingPools,CarParks,CarPoolingParks',
    );
    creation.flush(travelOf(6, 10));
    expect(follow(6)).toEqual([10]);
    expect(reads(6)).toEqual([]);
  });

  it('follows the selected route of each travel by itself, whichever is read last', () => {
    const [first, second] = [follow(1), follow(2)];
    const [answer] = reads(1);
    reads(2)[0].flush(travelOf(2, 20, 21));
    answer.flush(travelOf(1, 10, 11));
    service.setSelectedAlternateRouteSummary(2, 1);
    service.setSelectedAlternateRouteSummary(1, 9);
    expect([first.at(-1), second.at(-1)]).toEqual([10, 21]);

    service.resetSelectedAlternateRouteSummary(2);
    expect(follow(2)).toEqual([20]);
    service.setSelectedAlternateRouteSummary(1, 1);
    expect([first.at(-1), second.at(-1)]).toEqual([11, 21]);
  });

  it('finds the first closed road, its position in the feature beside it', () => {
    const types = ['Bouchon', 'routefermee', 'CoupureCirculation', 'RouteFermee'];
    const trafficEvents = {
      viewModel: types.map((type) => ({ type })),
      featureCollection: { features: types.map((_, i) => ({ geometry: { coordinates: [i, 40 + i] } })) },
    } as AlternateRoute['trafficEvents'];
    expect(service.findFirstClosedRoad(trafficEvents)).toEqual({
      type: 'CoupureCirculation',
      position: { lat: 42, lng: 2 },
    });
    expect(service.findFirstClosedRoad({ ...trafficEvents, viewModel: [] })).toBeNull();
  });

  it('keeps the first shop of each brand', () => {
    const [a, b, again] = [{ logoBrand: 'a' }, { logoBrand: 'b' }, { logoBrand: 'a' }];
    expect(service.getDistinctShops([a, b, again])).toEqual([a, b]);
    expect(service.getDistinctShops(null)).toEqual([]);
  });
});
