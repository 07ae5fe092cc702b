/*
 * Checks that the display options and ratings follow the configuration, and how page messages and
 * links are chosen. The real ConfigService runs behind the service under test; only HTTP is faked,
 * so an answer travels from the back end through both services.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';

import { environment } from '@env/environment';

import { ConfigService } from './config.service';
import type { NewsMessage } from './configuration';
import { DEFAULT_CONFIGURATION } from './default-configuration';
import { DisplayOptionsService } from './display-options.service';
import { NewsMessageDestination } from './news-message-destination';

const { Home, TravelCreate, Invoices, Rates } = NewsMessageDestination;

describe('DisplayOptionsService', () => {
  let back: HttpTestingController;
  let service: DisplayOptionsService;

  beforeEach(() => {
    sessionStorage.clear();
    TestBed.configureTestingModule({
      providers: [environment.providers, provideHttpClient(), provideHttpClientTesting()],
    });
    back = TestBed.inject(HttpTestingController);
    service = TestBed.inject(DisplayOptionsService);
  });

  it('follows the configuration, with one subscription and one forced fetch an hour', () => {
    const options: unknown[] = [];
    const ratings: boolean[] = [];
    // The title is no part of the display options type; it only marks which answer an emission
    // came from.
    service.getDisplayOptions().subscribe((current) => options.push(current && 'title' in current && current.title));
    service.isInvoicesRatingEnabled().subscribe((enabled) => ratings.push(enabled));
    const answer = (title: string, appRatingDisplay: object[]): void =>
      back
        .expectOne(({ url }) => url.endsWith('/config'))
        .flush({
          ...DEFAULT_CONFIGURATION,
          displayOptions: { title, newsMessages: [] },
          appRatingDisplay,
        });
    const invoices = { destination: Invoices, enabled: true };

    service.getDisplayOptionsFromServer();
    answer('first', [invoices, { destination: Rates, enabled: false }]);
    // Both calls fall within the hour: no request is opened for them, yet each publishes 'first'
    // once more.
    service.getDisplayOptionsFromServer();
    service.getDisplayOptionsFromServer();
    expect(options).toEqual([null, 'first', 'first', 'first']);

    TestBed.inject(ConfigService).getPelmConfig(true).subscribe();
    // With two entries for the same page the rating is expected to be off, hence the last false. A
    // single 'second' shows that the earlier calls left only one subscription to the
    // configuration.
    answer('second', [invoices, invoices]);
    expect(options.slice(4)).toEqual(['second']);
    expect(ratings).toEqual([false, true, true, true, false]);
    back.verify();
  });

  it('picks the first message of the page whose window holds now', () => {
    vi.useFakeTimers({ now: new Date('2026-07-14T10:00:00Z') });
    const message = (title: string, destination: NewsMessageDestination, startDate: string, endDate: string) =>
      ({ title, destination, startDate, endDate }) as NewsMessage;
    // Only 'until now' and 'later in the list' are both for this page and current. The former ends
    // at exactly the fixed time, which still counts, and wins by its place in the list.
    const messages = [
      message('over', Home, '2026-07-13T10:00:00Z', '2026-07-14T09:59:00Z'),
      message('reversed', Home, '2026-07-15T10:00:00Z', '2026-07-13T10:00:00Z'),
      message('unreadable', Home, '', 'tomorrow'),
      message('elsewhere', TravelCreate, '2026-07-13T10:00:00Z', '2026-07-15T10:00:00Z'),
      message('until now', Home, '2026-07-13T10:00:00Z', '2026-07-14T10:00:00Z'),
      message('later in the list', Home, '2026-07-13T10:00:00Z', '2026-07-15T10:00:00Z'),
    ];

    expect(service.getPageMessage(messages, Home)?.title).toBe('until now');
    expect(service.getPageMessage(messages, Rates)).toBeNull();
    expect(service.getPageMessage(null, Home)).toBeNull();
    vi.useRealTimers();
  });

  // Without a parameter 'travel-areas' leads to the motorway tab, with '7' to the map of travel 7;
  // a path such as '/tabs/parking' comes back unchanged.
  it.each([
    ['travel-create', undefined, '/tabs/motorway'],
    ['travel-areas', undefined, '/tabs/motorway'],
    ['travel-areas', '7', '/travel/7/areas/map'],
    ['/tabs/parking', undefined, '/tabs/parking'],
  ])('leads from "%s" (%s) to %s', (link, parameter, destination) =>
    expect(service.getPageLink(link, parameter)).toBe(destination),
  );
});
