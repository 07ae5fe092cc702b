/*
 * Renders a travel card with the real French texts and compares what a user would read. `show`
 * sets up the services, language and inputs and returns the settled element; the small builders
 * above it fill in whatever a case does not care about. The clock is fixed, since the wording of
 * an alert depends on the current day.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';

import { AlertingEligibility } from '@domain/traffic/alerting-eligibility';
import type { TrafficAlertData } from '@domain/traffic/traffic';
import type { TravelPreview, TravelWayPointViewModel } from '@domain/travel/travel';

import texts from '../../../../assets/i18n/fr.json';
import { startTravelTest } from '../../../../testing/travels';
import { TravelCardComponent } from './travel-card.component';

const { Eligible, NotEligibleZone, Unknown } = AlertingEligibility;

/**
 * Months count from zero, so this is noon on 31 January. Tomorrow then falls into the next month,
 * which a plain comparison of day numbers would get wrong.
 */
const TODAY = new Date(2027, 0, 31, 12);

/** Alerts tell the time of day in UTC. */
const secondsAt = (hours: number): number => (new Date(TODAY).setHours(hours) / 1000) % 86_400;

/**
 * Runs from 7 to 19 o'clock local time unless a case overrides it. One hour ahead of UTC, 7
 * o'clock is stored as 6 × 3,600 = 21,600 seconds, and the card has to turn that back into 07:00.
 */
const alert = (given: Partial<TrafficAlertData>): TrafficAlertData => ({
  travelId: 1,
  isEnabled: true,
  startTimeAsSecondsFromMidnight: secondsAt(7),
  endTimeAsSecondsFromMidnight: secondsAt(19),
  ...given,
});

const point = (streetName: string | undefined, city: string, streetNumber = '') =>
  ({ streetNumber, streetName, city, country: 'France' }) as TravelWayPointViewModel;

async function show(preview: Partial<TravelPreview>, isAuthenticated = true): Promise<HTMLElement> {
  // Comes first because TestBed takes no further configuration once something has been injected.
  startTravelTest();
  const translateService = TestBed.inject(TranslateService);
  translateService.setTranslation('fr', texts);
  translateService.use('fr');
  const fixture = TestBed.createComponent(TravelCardComponent);
  fixture.componentRef.setInput('travel', { id: 1, travelPoints: [], ...preview });
  fixture.componentRef.setInput('isAuthenticated', isAuthenticated);
  await fixture.whenStable();
  return fixture.nativeElement as HTMLElement;
}

describe('TravelCardComponent', () => {
  // Only `Date` is faked. Timers stay real, so waiting for the fixture to settle can still finish.
  beforeEach(() => vi.useFakeTimers({ now: TODAY, toFake: ['Date'] }));
  afterEach(() => vi.useRealTimers());

  it('names the points in their order, those without a street by their town', async () => {
    const card = await show({
      travelPoints: [point('rue Neuve', 'Lyon', '12'), point(undefined, 'Vienne'), point('quai du Port', 'Marseille')],
    });
    // Every step yields two lines, so three points give six entries in document order. The point
    // without a street shows its place twice.
    expect([...card.querySelectorAll('app-step :is(b, .soft)')].map((line) => line.textContent)).toEqual([
      ...['12 rue Neuve', 'Lyon, France'],
      ...['Vienne, France', 'Vienne, France'],
      ...['quai du Port', 'Marseille, France'],
    ]);
  });

  const create = 'Créer une alerte trafic';
  const refusal = 'Ce trajet n’est pas éligible aux alertes trafic';
  const onDate = (date: Date) => alert({ alertDate: date.toISOString() });

  // The last two columns are the footer's text and its bell. Both undefined means that there is no
  // footer at all, as for a guest. An unknown right is treated like a refusal even though an alert
  // exists. The letters of the week and the times run together because `textContent` adds no
  // spaces. Tomorrow is tested at 23 o'clock, 35 hours after the fixed noon, so counting in steps
  // of 24 hours would fail.
  it.each([
    ['an alert, for a guest', false, Eligible, alert({}), undefined, undefined],
    ['no right to an alert', true, NotEligibleZone, undefined, refusal, undefined],
    ['an unknown right to an alert', true, Unknown, alert({}), refusal, undefined],
    ['no alert yet', true, Eligible, undefined, create, 'bell-black'],
    ['an alert on weekdays', true, Eligible, alert({ mondayEnabled: true }), 'LMMJVSD07:00 - 19:00', 'bell-orange'],
    ['one that is off', true, Eligible, alert({ isEnabled: false }), 'LMMJVSD07:00 - 19:00', 'bell-off'],
    ['one for today', true, Eligible, onDate(new Date(2027, 0, 31)), "Aujourd'hui07:00 - 19:00", 'bell-orange'],
    ['one for tomorrow', true, Eligible, onDate(new Date(2027, 1, 1, 23)), 'Demain07:00 - 19:00', 'bell-orange'],
    ['a later one', true, Eligible, onDate(new Date(2027, 2, 1)), '1er mars 202707:00 - 19:00', 'bell-orange'],
  ])('of a travel with %s, tells so', async (_, isAuthenticated, trafficAlertEligibility, trafficAlert, text, bell) => {
    const card = await show({ trafficAlertEligibility, trafficAlert }, isAuthenticated);
    const footer = card.querySelector('.footer');
    expect(footer?.textContent.trim()).toBe(text);
    // Takes just the name, such as 'bell-off', out of the image address, whatever its folder or
    // extension.
    expect(footer?.querySelector('img')?.src.match(/bell-\w+/)?.[0]).toBe(bell);
    // The footer can be pressed exactly when a bell is expected; a refusal is plain text.
    expect(footer?.matches('button') ?? false).toBe(!!bell);
  });
});
