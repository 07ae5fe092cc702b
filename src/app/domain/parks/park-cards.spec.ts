/*
 * Renders the two preview cards and checks the words they choose for a park. No translations are
 * loaded, so each key appears as the text itself, and the tests read the keys.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import type { Park } from '@domain/traffic/placemark';

import { CarParkPreviewCardComponent } from './car-park-preview-card.component';
import { CarpoolingParkPreviewCardComponent } from './carpooling-park-preview-card.component';

/**
 * Sets no `parkLocation`, so the button to the park is not rendered and its services need no
 * fakes.
 */
async function show(card: Type<unknown>, park: Partial<Park>): Promise<HTMLElement> {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(card);
  fixture.componentRef.setInput('park', { name: 'Gare', ...park });
  await fixture.whenStable();
  return fixture.nativeElement;
}

// An unknown or missing method reads `no-info` but keeps the picture; only the empty string
// removes it.
it.each([
  ['ticket_in_badge_out', 'ticket-in', true],
  ['badge_in_badge_out', 'badge-in', true],
  ['by_night', 'no-info', true],
  [undefined, 'no-info', true],
  ['', 'no-info', false],
])('tells how to enter and leave (%s)', async (accessMethod, text, hasBadge) => {
  const access = (await show(CarParkPreviewCardComponent, { accessMethod })).querySelector('.access')!;
  // The text is the full key, so its last part after a dot names the access method.
  expect([access.textContent.trim().split('.').at(-1), !!access.querySelector('img')]).toEqual([text, hasBadge]);
});

// With capacity 0 the name is directly followed by the key of the note, hence `Garepages`: no line
// with places stands between them.
it.each([
  [12, true, /12 places.*carpooling-parks-message/],
  [0, false, /Garepages.*carpooling-parks-hmk-message/],
])('tells how many find room (%i), and who says so', async (capacity, isMk, words) => {
  const card = await show(CarpoolingParkPreviewCardComponent, { capacity, isMk });
  expect(card.textContent).toMatch(words);
});
