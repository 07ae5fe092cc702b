/*
 * Renders the shortcuts with various inputs, clicks their buttons in the order of the template and
 * gathers the outcomes in one list. An outcome is either the URL of a navigation or the last part
 * of an emitted reason key, so each row reads: areas, charging, alerts, tweets.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';

import { TrackingService } from '@core/tracking/tracking.service';
import { EligibleToAlerting } from '@domain/travel/eligible-to-alerting';
import { TrafficAlert } from '@domain/travel/traffic-alert';
import { type AlternateRoute, fillRoute } from '@domain/travel/travel';

import { TravelShortcutsComponent } from './travel-shortcuts.component';

const { Yes, No, Hidden, Unknown } = EligibleToAlerting;
/**
 * Only the length of `viewModel` counts here, so one empty object is enough for a list with
 * something to open.
 */
const some = { viewModel: [{}] };
const none = { viewModel: [] };

/** What a tap on each of the four leads to, or the reason why it does not. */
it.each([
  [{}, ['/areas/map', '/charging-stations/map', 'title-unknown', '/twitter-feed']],
  [{ route: null, eligibility: No }, ['no-area', 'no-charging', 'title-no', 'no-tweet']],
  [{ route: {}, eligibility: Hidden }, ['no-area', 'service-unavailable', 'title-no', 'no-tweet']],
  [
    { route: { areas: some, chargingLocations: none, tweets: [{}] }, eligibility: Unknown },
    ['/areas/map', 'no-charging', 'title-unknown', '/twitter-feed'],
  ],
  [
    { route: { nearbyChargingLocations: some }, eligibility: Yes },
    ['no-area', '/charging-stations/map', '/alert-create?update=false', 'no-tweet'],
  ],
  [
    { route: { chargingLocations: some }, eligibility: Yes, alert: new TrafficAlert(7).with({ alertId: 5 }) },
    ['no-area', '/charging-stations/map', '/alert-create?update=true', 'no-tweet'],
  ],
])('with %o leads to %o', async (inputs, expected) => {
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: TrackingService, useValue: { sendCTAEvent: () => {} } }],
  });
  const outcomes: string[] = [];
  const router = TestBed.inject(Router);
  // Turns the commands into a URL without navigating: `['travel', 7, 'areas', 'map']` becomes
  // `/travel/7/areas/map` and is noted as `/areas/map`. The note is taken during the call itself,
  // so the list can be compared right after the clicks.
  vi.spyOn(router, 'navigate').mockImplementation(async (commands, extras) => {
    outcomes.push(router.serializeUrl(router.createUrlTree(commands, extras)).replace('/travel/7', ''));
    return true;
  });
  const fixture = TestBed.createComponent(TravelShortcutsComponent);
  const route = fillRoute((inputs as { route?: AlternateRoute | null }).route);
  // `route` stands after the row's inputs so that the filled route replaces the partial one. In a
  // row without a route, the first one, it stands for a travel that is still loading.
  for (const [name, value] of Object.entries({ travelId: 7, ...inputs, route })) {
    fixture.componentRef.setInput(name, value);
  }
  // Keeps the end of the key: `pages.travel-display.components.travel-areas-btn.no-area` is noted
  // as `no-area`.
  fixture.componentInstance.btnClicked.subscribe((key) => outcomes.push(key.split('.').at(-1)!));
  await fixture.whenStable();
  (fixture.nativeElement as HTMLElement).querySelectorAll('button').forEach((button) => button.click());
  expect(outcomes).toEqual(expected);
});
