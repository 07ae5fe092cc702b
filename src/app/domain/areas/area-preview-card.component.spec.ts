/*
 * Draws the card in a test module and checks which parts it shows for a mode and an area, what a
 * tap reports and opens, and that leaving the list drops a pending tap. The back end's answer is a
 * Subject held by the tests, so they decide when it comes, ends or stays away. Each test starts
 * with create(), which clears the shared mocks and makes a fresh Subject.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';

import { APP_AUTH } from '@core/auth/app-auth.token';
import { AreasListMode } from '@core/config/areas-list-mode';
import { LoadingService } from '@core/overlays/loading.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { environment } from '@env/environment';

import texts from '../../../assets/i18n/fr.json';
import { type AreaGetV2, fillArea } from './area';
import { AreaBffService } from './area-bff.service';
import { AreaPreviewCardComponent } from './area-preview-card.component';

const open = vi.fn();
const sendCTAEvent = vi.fn();
/**
 * Read when getAreaByCode is called, not when the providers are set up, so a tap gets the Subject
 * of the latest create().
 */
let answer: Subject<AreaGetV2>;

/**
 * The leading and the double space in the name are deliberate: the event name expected below has a
 * single hyphen between words and none at the start.
 */
const area = fillArea({
  guid: '7',
  name: ' Aire  du Lac',
  isService: true,
  isOpen: true,
  isMorva: false,
  road: 'A6',
});

async function create(inputs: object) {
  [open, sendCTAEvent].forEach((mock) => mock.mockReset());
  answer = new Subject();
  TestBed.configureTestingModule({
    providers: [
      ...environment.providers,
      provideTranslateService(),
      { provide: APP_AUTH, useValue: {} },
      { provide: AreaBffService, useValue: { getAreaByCode: () => answer } },
      { provide: LoadingService, useValue: { cover: (work: () => unknown) => work() } },
      { provide: ModalService, useValue: { open } },
      { provide: TrackingService, useValue: { sendCTAEvent } },
    ],
  });
  const translateService = TestBed.inject(TranslateService);
  translateService.setTranslation('fr', texts);
  translateService.use('fr');
  const fixture = TestBed.createComponent(AreaPreviewCardComponent);
  // The required area must be set before the first rendering, as reading a required input without
  // a value throws. Inputs that a test leaves out keep their defaults.
  Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  await fixture.whenStable();
  const card: HTMLElement = fixture.nativeElement;
  return { fixture, card, tap: () => card.querySelector<HTMLElement>('button')!.click() };
}

const { Default, HealthCrisis } = AreasListMode;
const ARROW = '.title > ion-icon';
const [ICONS, NOTICE, STATUS] = ['services-icons', 'crisis-services > p', 'services-status'].map(
  (n) => `app-area-${n}`,
);
/**
 * The title component may hold a p.closed of its own, so matches inside it are left out and just
 * the line across the card counts.
 */
const BANNER = 'p.closed:not(app-area-detail-title *)';
// Expected parts must stand in the order of the list that is filtered below, since toEqual
// compares positions. The crisis rows pin down what counts as knowing the open services: a
// Bathroom key is enough even with null as its value, an empty object is not, yet an isMorva area
// passes with an empty one.
it.each<[string, AreasListMode | undefined, Partial<AreaGetV2>, string[]]>([
  ['an open area', Default, {}, [ICONS]],
  ['a closed area', Default, { isOpen: false }, [ARROW, BANNER]],
  ['an area without a mode', undefined, {}, []],
  ['an area that tells nothing in a crisis', HealthCrisis, {}, [ARROW]],
  ['an area that does not tell what is open', HealthCrisis, { servicesAvailability: {} }, [ARROW, NOTICE]],
  ['an area that tells what is open', HealthCrisis, { servicesAvailability: { Bathroom: null } }, [STATUS]],
  ['an area of the own network', HealthCrisis, { isMorva: true, servicesAvailability: {} }, [STATUS]],
  ['a closed area in a crisis', HealthCrisis, { isOpen: false, servicesAvailability: {} }, [ARROW, BANNER]],
])('shows of %s what is known', async (_, displayMode, changes, parts) => {
  const { card } = await create({ area: { ...area, ...changes }, displayMode });
  expect([ARROW, ICONS, NOTICE, STATUS, BANNER].filter((part) => card.querySelector(part))).toEqual(parts);
});

it('opens the whole record, and names the tap and what it led to in the statistics', async () => {
  const { tap } = await create({ area, screenPath: 'préparation', ctaPrefix: 'clic', travelId: '1' });
  tap();
  // Checked before the answer is sent: the first event must not wait for the back end.
  expect(sendCTAEvent.mock.calls).toEqual([['préparation', 'clic-aire-du-lac']]);
  const whole = { ...area, events: [{ title: 'Fête' }] };
  answer.next(whole);
  // Without the end of the stream lastValueFrom would stay pending, and the modal would never
  // open.
  answer.complete();
  // The modal is opened some promise steps after the answer, so the check is repeated until it
  // holds.
  await vi.waitFor(() =>
    expect(open).toHaveBeenCalledWith(expect.anything(), expect.objectContaining({ area: whole, travelId: '1' }), {
      isTracked: true,
    }),
  );
  // The second event is named after the fetched record, which has an event; hence the ending
  // "evenement". It is sent before the modal opens, so it has surely arrived here.
  expect(sendCTAEvent).toHaveBeenLastCalledWith('préparation', 'trajet-liste-card-aire-service-evenement');
});

it('forgets a tap when its list is left before the answer', async () => {
  const { fixture, tap } = await create({ area });
  tap();
  expect(answer.observed).toBe(true);
  fixture.destroy();
  expect(answer.observed).toBe(false);
  // Gives the promises left by the tap time to run out. Without this wait the last check would
  // pass even if the modal opened a moment later.
  await new Promise((resolve) => setTimeout(resolve));
  expect(open).not.toHaveBeenCalled();
});
