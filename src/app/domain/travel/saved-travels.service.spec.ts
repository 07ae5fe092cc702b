/*
 * Checks how the list of saved travels is loaded, shared, renewed after a deletion and used to
 * choose a page. Before each test a subscriber starts the first load and records in "seen" what
 * the stream gives, so a request for the list is already waiting when the test begins. The tests
 * then answer, fail or lose requests by hand, and the order of these answers is what they are
 * about.
 */
import type { TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { DeviceService } from '@core/device/device.service';
import { NetworkService } from '@core/network/network.service';

import { fail, requests, startTravelTest } from '../../../testing/travels';
import { SavedTravelsService } from './saved-travels.service';
import type { TravelPreview } from './travel';

const PREVIEWS = '/travel/phone/preview/all';
/**
 * The answers may lack travelPoints: a bare id of 1 is expected to come out as this travel, with
 * an empty list.
 */
const travel = { id: 1, travelPoints: [] } as unknown as TravelPreview;

/**
 * An error without an HTTP status, as when the connection breaks. It leaves open whether the
 * server did the work.
 */
const lose = (request: TestRequest): void => request.error(new ProgressEvent('lost'));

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
    // Asks for a fresh list while the first load is still under way, which must not send a second
    // request.
    service.getTravelPreviews(true);
    const [first, ...others] = requests(PREVIEWS);
    expect(others).toEqual([]);
    first.flush([{ id: 1 }]);
    TestBed.inject(AuthService).setAuthenticationStatus(AuthenticationStatus.CONNECTED);
    requests(PREVIEWS)[0].flush([]);
    // The null in third place shows that the old customer's list is withdrawn before the new one
    // arrives.
    expect(seen).toEqual([null, [travel], null, []]);
  });

  it.each([
    ['fails', fail],
    ['brings no list', (request: Parameters<typeof fail>[0]) => request.flush(null)],
  ])('asks again after a load that %s', async (_, answer) => {
    const [read, destination] = [service.readTravelPreviews(), service.getDestinationForIncomingLinks()];
    answer(requests(PREVIEWS)[0]);
    await expect(read).rejects.toThrow();
    // A link gets false instead of an error, while the plain read rejects.
    expect(await destination).toBe(false);
    // No fresh list is demanded here; the failure alone must be reason enough to ask again. The
    // subscriber from the beginning still receives the result.
    service.getTravelPreviews();
    requests(PREVIEWS)[0].flush([travel]);
    expect(seen.at(-1)).toEqual([travel]);
  });

  it('fails also when the list could not even be asked for', async () => {
    fail(requests(PREVIEWS)[0]);
    // The first load is already over, so this read has to start its own, and without a device id
    // it cannot. The promise must reject rather than the call throw.
    TestBed.inject(DeviceService).deviceId = null as never;
    await expect(service.readTravelPreviews()).rejects.toThrow();
  });

  it('gives no list from before a deletion, not even one that is under way', async () => {
    const [old] = requests(PREVIEWS);
    const read = service.readTravelPreviews();
    service.deleteTravelById(1).subscribe();
    requests('/travel/1/phone')[0].flush(null);
    // The old answer could still contain the deleted travel. The read that waited for it is not
    // broken off but gets the list of the next request.
    expect(old.cancelled).toBe(true);
    requests(PREVIEWS)[0].flush([]);
    expect(await read).toEqual([]);

    service.deleteTravelsByIds([2, 3]).subscribe();
    requests('/travel/phone')[0].flush(null);
    void service.readTravelPreviews();
    expect(requests(PREVIEWS)).toHaveLength(1);
  });

  // The columns are the answer to the deletion, the ids in the list read afterwards (undefined if
  // that is lost too), and what the caller and the customer are told. A lost answer is settled by
  // the list: travel 1 missing from [2] means done, but present in [1, 2] means failed. A 404
  // counts as done even though the list still holds the travel.
  it.each<[string, (request: TestRequest) => void, number[] | undefined, unknown[]]>([
    ['lost, of a travel that is gone', lose, [2], ['done']],
    ['lost, of one that is still there', lose, [1, 2], ['failed', 'openModalNetworkDisabled']],
    ['lost, and so is the list', lose, undefined, ['failed', 'openModalNetworkDisabled']],
    ['that there is no such travel', (request) => request.flush(null, { status: 404, statusText: '' }), [1], ['done']],
    ['a failure', fail, [1], ['failed', 'openModalErrorServer']],
  ])('tells of a deletion whose answer is %s', async (_, answer, left, outcome) => {
    const told: unknown[] = [];
    const network = TestBed.inject(NetworkService);
    for (const name of ['openModalNetworkDisabled', 'openModalErrorServer'] as const) {
      vi.spyOn(network, name).mockImplementation(async () => void told.push(name));
    }
    requests(PREVIEWS)[0].flush([travel]);
    // A failure is put in front, so the expected order holds whether the modal opens before or
    // after the error arrives.
    service.deleteTravelById(1).subscribe({ next: () => told.push('done'), error: () => told.unshift('failed') });
    answer(requests('/travel/1/phone')[0]);
    // Does nothing when no list is asked for, so the same steps serve the cases that are settled
    // without one.
    for (const read of requests(PREVIEWS)) {
      if (left) {
        read.flush(left.map((id) => ({ id })));
      } else {
        lose(read);
      }
    }
    await vi.waitFor(() => expect(told).toEqual(outcome));
  });

  it('knows from the last time whether there are travels, while they load', async () => {
    requests(PREVIEWS)[0].flush([travel]);
    // This second load is never answered, so the result below can only come from the list before
    // it.
    service.getTravelPreviews(true);
    expect(await firstValueFrom(service.hasTravels())).toBe(true);
  });

  it.each([
    [[travel], 'my-travels'],
    [[], 'destination-search'],
  ])('leads a link to all travels, which are %j, to "%s"', async (list, page) => {
    // Asked before the list is there, so the choice of page has to wait for the answer.
    const destination = service.getDestinationForIncomingLinks();
    requests(PREVIEWS)[0].flush(list);
    expect(await destination).toEqual(['travel', page]);
  });
});
