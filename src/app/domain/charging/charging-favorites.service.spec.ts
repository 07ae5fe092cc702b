/*
 * Tests the favourites service against a back end whose answers each test gives by hand. `start`
 * queues the requests for codes and changes, and `answer` waits for the one it names, ends it with
 * a value or an error and lets the service react. As the service sends one request at a time, a
 * test answers in the order of sending, and reads `codes()` in between to see stored codes and
 * open taps combined.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, Subject, of } from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';
import { ProfileService } from '@domain/customer/profile.service';

import { ChargingBffService } from './charging-bff.service';
import { ChargingFavoritesService } from './charging-favorites.service';
import { fillChargingLocation } from './charging-location';

const holder = (customerNumber: string) => ({ profile: { isEmspCustomer: true, customerNumber } });

async function start() {
  const requests: { name: string; answer: Subject<unknown> }[] = [];
  // Each call gets its own Subject, so a test decides when and how it ends. The name keeps the
  // code as it was sent, such as `add 7`.
  const request = (name: string) => (code?: string) => {
    const answer = new Subject();
    requests.push({ name: code ? `${name} ${code}` : name, answer });
    return answer;
  };
  const profile = new BehaviorSubject(holder('1'));
  TestBed.configureTestingModule({
    providers: [
      { provide: LoggerService, useValue: { error: vi.fn() } },
      { provide: ProfileService, useValue: { getProfile: () => profile } },
      {
        provide: ChargingBffService,
        useValue: {
          getLocationCodeFavorites: request('list'),
          getLocationFavorites: () => of(['12', '0034'].map((code) => fillChargingLocation({ code }))),
          createLocationFavorite: request('add'),
          deleteLocationFavorite: request('remove'),
        },
      },
    ],
  });
  // The constructor subscribes to a profile that already has a value, so the first `list` goes out
  // without any call from the test.
  const service = TestBed.inject(ChargingFavoritesService);
  /** The oldest request that waits; there must be no other. */
  const answer = async (name: string, value: unknown): Promise<void> => {
    // Compares the whole queue, so a second request sent alongside the expected one fails the
    // test.
    await vi.waitFor(() => expect(requests.map(({ name }) => name)).toEqual([name]));
    const { answer } = requests.shift()!;
    if (value instanceof Error) {
      answer.error(value);
    } else {
      answer.next(value);
    }
    // A timer runs after the pending promise callbacks, so by then the service has updated its
    // signals and sent its next request.
    await new Promise((resolve) => setTimeout(resolve));
  };
  return { service, profile, answer };
}

it('counts a heart from its tap on, also before the list is there, and takes it back when it was refused', async () => {
  const { service, answer } = await start();
  const added = service.addChargingLocationFavorite(fillChargingLocation({ code: '7' }));
  expect(service.codes()).toEqual([7]);
  await answer('list', ['12', '0034']);
  expect(service.codes()).toEqual([12, 34, 7]);
  await answer('add 7', true);
  expect([await added, service.codes()]).toEqual([true, [12, 34, 7]]);

  // Both kinds of failure make the service read the list again. It still holds 12, so the removal
  // failed, and 12 returns to its old place because the stored codes were never changed.
  for (const refusal of [false, new Error('No network')]) {
    const removed = service.deleteChargingLocationFavorite(fillChargingLocation({ code: '12' }));
    expect(service.codes()).toEqual([34, 7]);
    await answer('remove 12', refusal);
    await answer('list', ['12', '0034', '7']);
    expect([await removed, service.codes()]).toEqual([false, [12, 34, 7]]);
  }
});

it('takes a heart for kept that the back end has kept, with only the answer lost', async () => {
  const { service, answer } = await start();
  await answer('list', []);
  const added = service.addChargingLocationFavorite(fillChargingLocation({ code: '7' }));
  await answer('add 7', new Error('Timeout'));
  await answer('list', ['7']);
  expect([await added, service.codes()]).toEqual([true, [7]]);
});

it('lists the favourites in full as the taps on hearts have left them, while their requests still run', async () => {
  const { service } = await start();
  void service.addChargingLocationFavorite(fillChargingLocation({ code: '7' }));
  void service.deleteChargingLocationFavorite(fillChargingLocation({ code: '0034' }));
  const favorites = await service.getChargingLocationFavoritesViewModel();
  // The stored `0034` is left out because codes are compared as numbers, here 34; the added 7
  // comes last.
  expect(favorites.map(({ code }) => code)).toEqual(['12', '7']);
});

it('sends the taps on a heart in their order, and keeps to the last one', async () => {
  const { service, answer } = await start();
  await answer('list', []);
  void service.addChargingLocationFavorite(fillChargingLocation({ code: '7' }));
  void service.deleteChargingLocationFavorite(fillChargingLocation({ code: '7' }));
  void service.addChargingLocationFavorite(fillChargingLocation({ code: '7' }));
  // The first tap fails, and so does the list read to check it. The code 7 stays, as the two later
  // taps still wait and the last one adds it.
  for (const name of ['add 7', 'list']) {
    await answer(name, new Error('No network'));
    expect(service.codes()).toEqual([7]);
  }
  await answer('remove 7', true);
  expect(service.codes()).toEqual([7]);
  await answer('add 7', true);
  expect(service.codes()).toEqual([7]);
});

it('asks again for a list that could not be had, and for no other', async () => {
  const { service, answer } = await start();
  await answer('list', new Error('No network'));
  const codes = service.getChargingLocationFavorites();
  await answer('list', ['7']);
  expect(await codes).toEqual([7]);
  // Nobody answers a request here, so this would hang if the service read the list again.
  expect(await service.getChargingLocationFavorites()).toEqual([7]);
});

it('mixes no hearts of two customers', async () => {
  const { service, profile, answer } = await start();
  void service.addChargingLocationFavorite(fillChargingLocation({ code: '7' }));
  void service.addChargingLocationFavorite(fillChargingLocation({ code: '8' }));
  profile.next(holder('2'));
  expect(service.codes()).toEqual([]);
  // This answer still belongs to customer 1 and is dropped. The waiting taps on 7 and 8 are
  // dropped unsent too, or the next request would be `add 7` instead of the `list` of customer 2.
  await answer('list', ['12']);
  expect(service.codes()).toEqual([]);
  await answer('list', ['34']);
  expect(service.codes()).toEqual([34]);
});
