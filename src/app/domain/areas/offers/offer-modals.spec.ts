/*
 * Renders the animation, access plan and event modals with stubbed services, and checks their
 * visible text, the tracked screen and the picture's address. `show` creates a component and
 * `textOf` reduces it to plain text for comparison. No translations are loaded, so labels appear
 * as their keys.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { AppLauncherService } from '@core/device/app-launcher.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';

import type { AreaAnimation, AreaEvent } from '../area';
import { AreaService } from '../area.service';
import { AnimationAccessPlanComponent } from './animation-access-plan.component';
import { AnimationDetailsComponent } from './animation-details.component';
import { KalvoEventComponent } from './kalvo-event.component';

/**
 * Shared by all tests and not reset, so expectations look at the last call only.
 */
const trackScreen = vi.fn();

async function show(component: Type<unknown>, inputs: object): Promise<HTMLElement> {
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: AppLauncherService, useValue: {} },
      { provide: AreaService, useValue: {} },
      { provide: ModalService, useValue: {} },
      { provide: TrackingService, useValue: { trackScreen } },
    ],
  });
  const fixture = TestBed.createComponent(component);
  // Inputs are set before the first rendering, as reading a required input without a value throws.
  Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  await fixture.whenStable();
  return fixture.nativeElement;
}

/**
 * Tags and white space collapse to single spaces, so the expected texts do not depend on the
 * markup.
 */
const textOf = async (component: Type<unknown>, inputs: object): Promise<string> =>
  (await show(component, inputs)).innerHTML.replace(/(<[^>]*>|\s)+/g, ' ').trim();

const [until, order] = ['common.until 31/08/2026', 'pages.animation-detail.anti-gaspi-order'];

// Columns: type, `screenPath`, expected text, expected screen. The rows use the same animation
// data, so the texts differ by type alone: "_0" leaves out the special offer, and "_4" shows the
// order button instead of the date and the offer.
it.each([
  ['_0', '/aires/', `${until} Soupe`, '/aires/animation/Soupe'],
  ['_1', '/aires', `${until} Soupe Deux pour un`, '/aires/animation/Soupe'],
  ['_2', '/aires', `${until} Soupe Deux pour un`, '/aires/animation/menu-frimo/Soupe'],
  ['_3', '', `${until} Soupe Deux pour un`, '/animation/menu-du-vardo/Soupe'],
  ['_4', undefined, `Soupe ${order}`, '/carnet-voyage/personnaliser-voyage/animation/panier-anti-gaspi/Soupe'],
])('an animation of type %s, opened from "%s", says "%s"', async (type, screenPath, text, screen) => {
  const animation = { type, title: 'Soupe', endDate: '2026-08-31', specialOffer: 'Deux pour un', url: 'https://order' };
  // An undefined `screenPath` is left out altogether: setting it would overwrite the input's
  // default, which the "_4" row expects.
  const inputs = { animation: animation as AreaAnimation, ...(screenPath !== undefined && { screenPath }) };
  expect(await textOf(AnimationDetailsComponent, inputs)).toBe(text);
  expect(trackScreen).toHaveBeenLastCalledWith(screen);
});

it('an access plan takes the address of its picture as JSON text', async () => {
  // The inner quotes belong to the JSON text. The "%20" has to come through unchanged.
  const plan = await show(AnimationAccessPlanComponent, { planUrl: '"https://plan/a%20b.png"' });
  expect(plan.querySelector('img')!.src).toBe('https://plan/a%20b.png');
});

it.each([
  ['its end once it has started', '2026-06-17', '2026-08-31', until],
  ['both days before', '2026-06-19', '2026-08-31', 'components.kalvo-event.period'],
  ['no day without an end', '2026-06-17', undefined, ''],
])('an event tells %s, and has no button that leads nowhere', async (_, startDate, endDate, dates) => {
  // Only `Date` is faked, so the timers that rendering may wait for keep running. On 18 June 2026,
  // an event from the 17th has started and one from the 19th is to come.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 5, 18) });
  const enrichedAdditionalContent = { labelButton: 'Voir', url: '' };
  const event = { title: 'Village', startDate, endDate, enrichedAdditionalContent } as AreaEvent;
  // The period shows as its bare key, without the two dates. Trimming covers the row that expects
  // no date.
  expect(await textOf(KalvoEventComponent, { event })).toBe(`${dates} Village`.trim());
  vi.useRealTimers();
});
