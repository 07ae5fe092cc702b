/*
 * Runs PlaceSearch against a service whose first search fails and whose later ones would answer.
 * It checks that nothing is searched again after stop, and that the same text still counts as new.
 */
import { TestBed } from '@angular/core/testing';
import { Subject, of, throwError } from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';
import { NetworkService } from '@core/network/network.service';

import { PlaceSearch } from './place-search';
import { PlacesAutocompleteService } from './places-autocomplete.service';

it('does not come back to a failed search that was stopped, but lets the user repeat it', () => {
  const reconnected = new Subject<void>();
  const findPlaces = vi
    .fn()
    .mockReturnValueOnce(throwError(() => new Error('No network')))
    .mockReturnValue(of([]));
  TestBed.configureTestingModule({
    providers: [
      PlaceSearch,
      { provide: LoggerService, useValue: { warn: vi.fn() } },
      { provide: NetworkService, useValue: { reconnected } },
      { provide: PlacesAutocompleteService, useValue: { filterSearchInput: (text: string) => text, findPlaces } },
    ],
  });
  const search = TestBed.inject(PlaceSearch);
  search.search('Lyon');
  search.stop();
  reconnected.next();
  // The failure is thrown on subscription, so waiting is false again at once. stop leaves the mark
  // of the missing answer, which the next search or close clears.
  expect([findPlaces.mock.calls.length, search.waiting(), search.isNew('Lyon')]).toEqual([1, false, true]);
});
