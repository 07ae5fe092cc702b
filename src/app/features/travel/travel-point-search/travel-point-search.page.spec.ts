/*
 * Tests the search for a travel's point as a modal, with the HTTP backend, the modal and some
 * navigation replaced by test doubles. Each test opens the page for one type of point, drives it
 * through its DOM and then looks at the draft in TravelCreateService, at the requests or at the
 * calls of `dismiss`. The draft is made before the page, because a modal works on the one that
 * exists.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { IonModalToken } from '@ionic/angular/ion-modal-token';
import { NavController } from '@ionic/angular/nav-controller';

import { NetworkService } from '@core/network/network.service';
import { RecentSearchesService } from '@domain/places/recent-searches.service';
import { TravelCreateService } from '@domain/travel/travel-create.service';
import { TravelPointType } from '@domain/travel/travel-point-type';

import { foundTown, town } from '../../../../testing/places';
import { requests, startTravelTest } from '../../../../testing/travels';
import TravelPointSearchPage from './travel-point-search.page';

describe('TravelPointSearchPage', () => {
  let fixture: ComponentFixture<TravelPointSearchPage>;
  // Shared by all the tests, so its calls are cleared before each of them; otherwise
  // `toHaveBeenCalledOnce` would count earlier closings.
  const dismiss = vi.fn();

  const element = (): HTMLElement => fixture.nativeElement;
  const button = (selector: string) => element().querySelector<HTMLElement>(`${selector} button`)!;
  // The first lines of the draft's points in travel order, with undefined for a point that is not
  // set yet.
  const names = () =>
    TestBed.inject(TravelCreateService)
      .getFormattedTravelWaypoints()
      ?.map((place) => place?.line1);
  // Requests go out after asynchronous steps, so this polls until one matches. `expectOne` also
  // takes the match off the open requests, so asking for the same text again waits for a new
  // request.
  const request = (text: string) =>
    vi.waitFor(() => TestBed.inject(HttpTestingController).expectOne(({ url }) => url.includes(`places/${text}`)));
  // `isNewWaypoint` is set for every type of point, but the page reads it only for a waypoint.
  const open = async (travelPoint: TravelPointType): Promise<void> => {
    fixture = TestBed.createComponent(TravelPointSearchPage);
    fixture.componentRef.setInput('isModal', true);
    fixture.componentRef.setInput('isNewWaypoint', true);
    fixture.componentRef.setInput('travelPoint', travelPoint);
    await fixture.whenStable();
  };

  // Every test starts from a draft with Avignon as its destination and no origin.
  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideRouter([{ path: 'other', children: [] }]), { provide: IonModalToken, useValue: { dismiss } }],
    });
    startTravelTest();
    dismiss.mockClear();
    const travel = TestBed.inject(TravelCreateService);
    travel.initNewTravel('', false, town('Avignon'));
  });

  // The address request is never answered; `cancelled` proves that the page has unsubscribed from
  // it, so that a late answer could not replace Lyon.
  it('takes the place that was chosen, not the position that was asked for before', async () => {
    await open(TravelPointType.Origin);
    button('app-use-current-location').click();
    const address = await request('4.839,');
    const field = element().querySelector('input')!;
    field.value = 'Lyon';
    field.dispatchEvent(new Event('input'));
    (await request('Lyon')).flush({ features: [foundTown('Lyon')] });
    await fixture.whenStable();
    button('app-location-suggestion-item').click();

    expect([address.cancelled, names()]).toEqual([true, ['Lyon', 'Avignon']]);
    expect(dismiss).toHaveBeenCalledOnce();
  });

  it('forgets the position that was asked for when the user goes on to another page', async () => {
    await open(TravelPointType.Origin);
    button('app-use-current-location').click();
    const address = await request('4.839,');
    await TestBed.inject(Router).navigateByUrl('/other');
    expect(address.cancelled).toBe(true);
  });

  // Covers both branches of the page's error handling. A request that fails without a response has
  // status 0 and opens the network modal; an answer without features shows the message instead.
  it('says that the current position has no address, but not for want of a network, until the search goes on', async () => {
    await open(TravelPointType.Origin);
    const message = () => element().querySelector('[role=alert]');
    const tell = vi.spyOn(TestBed.inject(NetworkService), 'openModalNetworkDisabled').mockResolvedValue();
    button('app-use-current-location').click();
    (await request('4.839,')).error(new ProgressEvent('offline'));
    await fixture.whenStable();
    // `[[]]` stands for exactly one call without arguments.
    expect([message(), tell.mock.calls]).toEqual([null, [[]]]);
    button('app-use-current-location').click();
    (await request('4.839,')).flush({ features: [] });
    await vi.waitFor(() => expect(message()).toBeTruthy());
    expect(element().querySelector('ion-spinner')).toBeNull();
    const field = element().querySelector('input')!;
    field.value = 'Lyon';
    field.dispatchEvent(new Event('input'));
    await vi.waitFor(() => expect(message()).toBeNull());
  });

  // After a failure, focus alone must send nothing, while a tap repeats the search for the same
  // text.
  it('takes up a search that has failed when the user taps the field, not when the focus comes back', async () => {
    await open(TravelPointType.Destination);
    const field = element().querySelector('input')!;
    field.value = 'Lyon';
    field.dispatchEvent(new Event('input'));
    (await request('Lyon')).error(new ProgressEvent('offline'));
    field.focus();
    TestBed.inject(HttpTestingController).expectNone(({ url }) => url.includes('places/'));
    // Two taps must still make a single request, since `expectOne` throws when two match.
    field.click();
    field.click();
    (await request('Lyon')).flush({ features: [foundTown('Lyon')] });
    await fixture.whenStable();
    expect(button('app-location-suggestion-item').textContent).toContain('Lyon');
  });

  // Both clicks happen before any promise can settle, so the second is stopped only because the
  // page marks its choice synchronously. A second step would show as another 'Valence' between the
  // missing origin and Avignon.
  it('adds one step, also for two quick taps', async () => {
    await TestBed.inject(RecentSearchesService).addRecentSearch(town('Valence'));
    await open(TravelPointType.Waypoint);
    const recent = button('app-recent-searches li');
    recent.click();
    recent.click();
    expect(names()).toEqual([undefined, 'Valence', 'Avignon']);
  });

  // Compares the order of the two calls, as a count alone would also pass if the list opened
  // beneath a modal that is still there.
  it('closes before it opens the saved travels', async () => {
    const navigateForward = vi.spyOn(TestBed.inject(NavController), 'navigateForward').mockResolvedValue(true);
    // Answers the pending requests for previews with one travel before the page is created.
    requests('/preview/all').forEach((previews) => previews.flush([{ id: 1 }]));
    await open(TravelPointType.Destination);
    button('app-secondary-button').click();
    await vi.waitFor(() => expect(navigateForward).toHaveBeenCalledExactlyOnceWith('/travel/my-travels'));
    expect(dismiss).toHaveBeenCalledBefore(navigateForward);
  });
});
