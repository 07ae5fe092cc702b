/*
 * Follows one PlanOptionsComponent through three successive plans and compares the texts of its
 * heading and options with what is expected. The services are replaced by stubs; the two option
 * features are subjects, so the test decides when one of them emits. No translations are loaded,
 * so the translate pipe yields the bare keys.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';

import { TrackingService } from '@core/tracking/tracking.service';
import type { Badge, Plan, PlanOption } from '@domain/customer/plan';
import { PelmWebsitesLinksService } from '@domain/customer/subscriber-site/pelm-websites-links.service';
import { OptionDovelService } from '@domain/options/dovel/option-dovel.service';
import { OptionTavikService } from '@domain/options/tavik/option-tavik.service';

import { PlanOptionsComponent } from './plan-options.component';

/**
 * The casts let a test object carry just the fields that the component reads.
 */
const option = (name: string) => ({ name, description: '' }) as PlanOption;
const badge = (...names: string[]) => ({ options: names.map(option) }) as Badge;

it('lists what a plan holds, with the options of its only badge', async () => {
  // Kept in a variable so that the test can emit on it midway; until then its signal is undefined,
  // which counts as not displayed.
  const tavik = new Subject<unknown>();
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: OptionDovelService, useValue: { canDisplayFeature: () => new Subject() } },
      { provide: OptionTavikService, useValue: { canDisplayFeature: () => tavik } },
      { provide: PelmWebsitesLinksService, useValue: {} },
      { provide: TrackingService, useValue: {} },
    ],
  });
  const fixture = TestBed.createComponent(PlanOptionsComponent);
  const show = async (options: PlanOption[], badges: Badge[]): Promise<string[]> => {
    fixture.componentRef.setInput('plan', { options, badges, badgeCount: badges.length } as Plan);
    await fixture.whenStable();
    return Array.from((fixture.nativeElement as HTMLElement).querySelectorAll('h2, b'), (text) => text.textContent);
  };

  // Both filters at work: the option has neither name nor description, and with two badges Europe
  // is left out. The empty list removes the heading as well.
  expect(await show([option('')], [badge(), badge('Europe')])).toEqual([]);
  expect(await show([option('Parkings'), option('')], [badge('Europe')])).toEqual([
    'plan.my-options',
    'Parkings',
    'Europe',
  ]);
  // An emitted object is truthy, which turns the heading from my-options into my-other-options.
  tavik.next({});
  expect(await show([option('Parkings')], [badge('Europe'), badge()])).toEqual(['plan.my-other-options', 'Parkings']);
});
