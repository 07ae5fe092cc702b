/*
 * Drives the component through its own input field, with fake timers for the pause in the typing
 * and a testing backend for the geocoding. The helpers type, wait or answer, then run change
 * detection, so that the assertions read the DOM as the user would see it. Asking for the requests
 * also takes them off the backend's list, so a second look shows what was sent since the first.
 * The setup lets its first pause run out before a test starts to count.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, type TestRequest, provideHttpClientTesting } from '@angular/common/http/testing';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { environment } from '@env/environment';

import { foundTown } from '../../../testing/places';
import { LocationSuggestComponent } from './location-suggest.component';

describe('LocationSuggestComponent', () => {
  let fixture: ComponentFixture<LocationSuggestComponent>;
  const listDisplayed = vi.fn();

  const element = (): HTMLElement => fixture.nativeElement;
  const field = () => element().querySelector('input')!;
  const shown = () => Array.from(element().querySelectorAll('b'), ({ textContent }) => textContent);
  const shortcut = () => element().querySelector('.shortcut');
  const requests = () => TestBed.inject(HttpTestingController).match(({ url }) => url.includes('/mapbox.places/'));
  // Reads the searched text back out of the address: the part between the last slash and .json, so
  // .../Lyon.json gives Lyon.
  const asked = () => requests().map(({ request }) => decodeURIComponent(request.url).match(/([^/]*)\.json/)![1]);
  const wait = (ms: number): void => {
    vi.advanceTimersByTime(ms);
    fixture.detectChanges();
  };
  const type = (text: string): void => {
    field().value = text;
    field().dispatchEvent(new Event('input'));
    wait(0);
  };
  const search = (text: string): TestRequest => {
    type(text);
    wait(500);
    return requests()[0];
  };
  const answer = (request: TestRequest, ...names: string[]): void => {
    request.flush({ features: names.map(foundTown) });
    fixture.detectChanges();
  };

  beforeEach(() => {
    vi.useFakeTimers();
    TestBed.configureTestingModule({
      providers: [environment.providers, provideTranslateService(), provideHttpClient(), provideHttpClientTesting()],
    });
    fixture = TestBed.createComponent(LocationSuggestComponent);
    fixture.componentRef.setInput('displayBackBtn', false);
    fixture.componentInstance.listDisplayed.subscribe(listDisplayed);
    // What the setup itself emits has to be over and forgotten here, since the tests share the
    // mock and compare its calls in full.
    wait(500);
    listDisplayed.mockClear();
  });
  afterEach(() => vi.useRealTimers());

  it('asks once for each pause in the typing, and leaves what the user types on', () => {
    for (const text of ['L', 'Ly', 'Lyon', 'Lyon ']) {
      type(text);
      // One millisecond short of the pause of 500, so the next text starts the wait again and none
      // of the four is asked for yet.
      wait(499);
    }
    expect(asked()).toEqual([]);
    wait(1);
    expect([asked(), field().value]).toEqual([['Lyon'], 'Lyon ']);
    wait(2000);
    expect(asked()).toEqual([]);
  });

  it('shows the answer to the last text only', () => {
    const late = search('Paris');
    const last = search('Lyon');
    answer(last, 'Lyon', 'Lyons-la-Forêt');
    expect(late.cancelled).toBe(true);
    expect(shown()).toEqual(['Lyon', 'Lyons-la-Forêt']);

    const tooLate = search('Lyons');
    // One letter is below the minimum length, so the search for Lyons is ended and the list closed
    // without a new request.
    type('L');
    wait(500);
    expect([tooLate.cancelled, shown(), listDisplayed.mock.lastCall]).toEqual([true, [], [false]]);
  });

  it('says when there is no such place', () => {
    answer(search('Xyz'));
    expect(element().textContent).toContain('not-found-result');
    // An empty answer first empties the list, which emits false, and then shows it, which emits
    // true.
    expect(listDisplayed.mock.calls).toEqual([[false], [true]]);
  });

  it('keeps the list closed after a choice, until the user searches again', () => {
    answer(search('Lyon'), 'Lyon');
    // This text is still in its pause when the choice is made, and must not be searched
    // afterwards.
    type('Lyons');
    element().querySelector<HTMLElement>('app-location-suggestion-item button')!.click();
    wait(2000);
    expect([asked(), shown(), field().value]).toEqual([[], [], 'Lyon']);
    expect(shortcut()).not.toBeNull();

    answer(search('Paris'), 'Paris');
    expect([shown(), shortcut()]).toEqual([['Paris'], null]);
    answer(search('Lyon'), 'Lyon');
    expect(shown()).toEqual(['Lyon']);
  });

  it('says nothing of a place after a failure, and asks again when the user does, not when the focus comes back', () => {
    const fail = (request: TestRequest) => request.flush(null, { status: 500, statusText: 'Down' });
    answer(search('Xyz'));
    field().focus();
    fail(search('Lyon '));
    field().blur();
    wait(500);
    expect(element().textContent).not.toContain('not-found-result');
    field().focus();
    wait(500);
    expect(asked()).toEqual([]);

    field().dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }));
    fail(requests()[0]);
    // The first click repeats the failed search; the second finds it waiting and sends nothing, so
    // others stays empty.
    field().click();
    field().click();
    const [request, ...others] = requests();
    answer(request, 'Lyon');
    expect([shown(), others]).toEqual([['Lyon'], []]);
  });
});
