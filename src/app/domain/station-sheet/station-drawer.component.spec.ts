/*
 * Runs the station drawer against a stubbed StationService whose answers the tests release by
 * hand, to check what happens between a request and its answer. openStation() builds the drawer,
 * sets a code and waits for the first request; the tests then alternate between causing a request,
 * waiting for it with asked() and answering it with answer(). One test moves the clock and the
 * app's visibility, the other the driver's position.
 */
import { TestBed } from '@angular/core/testing';
import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { NEVER, Subject, defer } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { GeolocationService } from '@core/geolocation/geolocation.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { type ChargingLocation, fillChargingLocation } from '@domain/charging/charging-location';
import { environment } from '@env/environment';
import { App } from '@plugins/app/app';
import type { Position } from '@plugins/geolocation/geolocation';
import { phone } from '@plugins/phone/phone';

import { StationDrawerComponent } from './station-drawer.component';
import { StationService } from './station.service';

async function openStation() {
  await App.getInfo(); // the phone answers from now on
  const answers: Subject<ChargingLocation>[] = [];
  // Each subscription adds its own subject. push() returns the new length, so one less is the
  // index of the subject just added, and the length of the list tells how many requests were made.
  const getLocation = () => defer(() => answers[answers.push(new Subject()) - 1]);
  TestBed.configureTestingModule({
    providers: [
      environment.providers,
      provideHttpClient(),
      provideHttpClientTesting(),
      provideTranslateService(),
      { provide: AuthService, useValue: { isAuthorized: async () => false, getAuthenticationStatus: () => NEVER } },
      { provide: StationService, useValue: { getLocation } },
      { provide: TrackingService, useValue: { sendCTAEvent: vi.fn() } },
    ],
  });
  const fixture = TestBed.createComponent(StationDrawerComponent);
  const element = fixture.nativeElement as HTMLElement;
  // Repeats the check until it passes. The tick before each try runs pending effects and renders,
  // without which the check would look at an outdated page.
  const until = (check: () => void) =>
    vi.waitFor(() => {
      TestBed.tick();
      check();
    });
  // The count covers all requests since the drawer was opened, the first one included.
  const asked = (count: number) => until(() => expect(answers).toHaveLength(count));
  // Answers the latest request and returns once the comment is on the page. It needs a request to
  // be there, so asked() comes first, and a comment that differs from the one before, or the wait
  // would end at once.
  const answer = async (comment: string) => {
    const place = { latitude: 47, longitude: 4.8 };
    answers.at(-1)!.next(fillChargingLocation({ code: '7', accesibilityComment: comment, ...place }));
    answers.at(-1)!.complete();
    await until(() => expect(element.querySelector('app-charging-location-detail')?.textContent).toContain(comment));
  };
  fixture.componentRef.setInput('code', '7');
  await asked(1);
  return { answer, asked, drawer: fixture.componentInstance, element, until };
}

it('tells at a later visit what is free by now, without taking the user out of what he reads', async () => {
  const { answer, asked, element } = await openStation();
  const returnAfter = (minutes: number) => {
    // The steps add up, because the second call starts from the clock that the first one has set:
    // 4 and then 2 minutes make 6.
    vi.spyOn(Date, 'now').mockReturnValue(Date.now() + minutes * 60_000);
    phone.sendToBackground();
    phone.bringToForeground();
  };
  await answer('2 points');
  // Leaves the first tab, so that a renewal that reset the sheet would show.
  element.querySelectorAll<HTMLElement>('[role=tab]')[1].click();
  returnAfter(4);
  // Lets the effects handle the first return on its own; otherwise both returns would be seen as
  // one.
  TestBed.tick();
  returnAfter(2);
  // Two requests in all: the one from the opening, and a single one for both returns.
  await asked(2);
  await answer('1 point');
  expect(element.querySelectorAll('[role=tab]')[1].ariaSelected).toBe('true');
  vi.restoreAllMocks();
});

it('tells with each answer how far the driver is by now, and what it knew until he is found', async () => {
  const { answer, asked, drawer, element, until } = await openStation();
  const findDriver = vi.spyOn(TestBed.inject(GeolocationService), 'getCurrentPosition').mockRejectedValue('not found');
  const positionAt = (latitude: number) => ({ coords: { latitude, longitude: 4.8 } }) as Position;
  const way = () => element.querySelector('app-station-buttons app-check-location-btn')?.textContent;
  // Taps the same station again and answers. The count is the expected total of requests, and also
  // makes the text of each answer unique.
  const tapAgain = async (count: number) => {
    drawer.refresh();
    await asked(count);
    await answer(`answer ${count}`);
  };
  await answer('answer 1');
  // The buttons have to be there first, or the missing distance below would prove nothing.
  await until(() => expect(element.querySelector('app-station-buttons')).not.toBeNull());
  expect(way()).toBeUndefined();

  // The station lies at latitude 47 on the same meridian. 0.003 degrees of latitude are about 334
  // metres.
  findDriver.mockResolvedValue(positionAt(47.003));
  await tapAgain(2);
  await until(() => expect(way()).toContain('334 M'));

  // This search stays open until find() is called, so the answer of the station arrives before the
  // position does.
  const { promise: later, resolve: find } = Promise.withResolvers<Position>();
  findDriver.mockReturnValue(later);
  await tapAgain(3);
  expect(way()).toContain('334 M');
  // 0.4 degrees are about 44.5 kilometres, for which 45 KM is expected.
  find(positionAt(47.4));
  await until(() => expect(way()).toContain('45 KM'));

  findDriver.mockRejectedValue('not found');
  await tapAgain(4);
  await new Promise((resolve) => setTimeout(resolve)); // The search has failed by now.
  TestBed.tick();
  // The failed search keeps the last distance instead of removing it.
  expect(way()).toContain('45 KM');
  expect(findDriver.mock.calls).toEqual(Array(4).fill([false])); // He is not asked for a permission.
});
