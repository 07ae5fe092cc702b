import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { DeviceService } from '@core/device/device.service';

import { fail, requests, startTravelTest } from '../../../testing/travels';
import { SavedTravelsService } from './saved-travels.service';
import type { TravelPreview } from './travel';

const PREVIEWS = '/travel/phone/preview/all';
const travel = { id: 1, travelPoints: [] } as unknown as TravelPreview;

describe('SavedTravelsService', () => {
  let service: SavedTravelsService;
  let seen: (TravelPreview[] | null)[];

  beforeEach(() => {
    startTravelTest();
    service = TestBed.inject(SavedTravelsService);
    seen = [];
    service.getTravelPreviews().subscribe((list) => seen.push(list));
  });

  it('loads the list once at a time, and anew when the customer changes', () => {
    service.getTravelPreviews(true);
    const [first, ...others] = requests(PREVIEWS);
    expect(others).toEqual([]);
    first.flush([{ id: 1 }]);
    TestBed.inject(AuthService).setAuthenticationStatus(AuthenticationStatus.CONNECTED);
    requests(PREVIEWS)[0].flush([]);
    expect(seen).toEqual([null, [travel], null, []]);
  });

  it.each([
    ['fails', fail],
    ['brings no list', (request: Parameters<typeof fail>[0]) => request.flush(null)],
  ])('asks again after a load that %s', async (_, answer) => {
    const [read, destination] = [service.readTravelPreviews(), service.getDestinationForIncomingLinks()];
    answer(requests(PREVIEWS)[0]);
    await expect(read).rejects.toThrow();
    expect(await destination).toBe(false);
    service.getTravelPreviews();
    requests(PREVIEWS)[0].flush([travel]);
    expect(seen.at(-1)).toEqual([travel]);
  });

  it('fails also when the list could not even be asked for', async () => {
    fail(requests(PREVIEWS)[0]);
    TestBed.inject(DeviceService).deviceId = null as never;
    await expect(service.readTravelPreviews()).rejects.toThrow();
  });

  it('gives no list from before a deletion, not even one that is under way', async () => {
    const [old] = requests(PREVIEWS);
    const read = service.readTravelPreviews();
    service.deleteTravelById(1).subscribe();
    requests('/travel/1/phone')[0].flush(null);
    expect(old.cancelled).toBe(true);
    requests(PREVIEWS)[0].flush([]);
    expect(await read).toEqual([]);

    service.deleteTravelsByIds([2, 3]).subscribe();
    requests('/travel/phone')[0].flush(null);
    void service.readTravelPreviews();
    expect(requests(PREVIEWS)).toHaveLength(1);
  });

  it('knows from the last time whether there are travels, while they load', async () => {
    requests(PREVIEWS)[0].flush([travel]);
    service.getTravelPreviews(true);
    expect(await firstValueFrom(service.hasTravels())).toBe(true);
  });

  it.each([
    [[travel], 'my-travels'],
    [[], 'destination-search'],
  ])('leads a link to all travels, which are %j, to "%s"', async (list, page) => {
    const destination = service.getDestinationForIncomingLinks();
    requests(PREVIEWS)[0].flush(list);
    expect(await destination).toEqual(['travel', page]);
  });
});
