/*
 * Checks the rating first as a picture and then, on the same instance, as a control.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { ChargingLocationReviewRatingComponent } from './charging-location-review-rating.component';

it('shows the whole stars of a mean, and takes the star that is tapped only where it may be changed', async () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(ChargingLocationReviewRatingComponent);
  const element: HTMLElement = fixture.nativeElement;
  // Only the icon's name tells a filled star from an outlined one.
  const filled = (): number =>
    [...element.querySelectorAll('ion-icon')].filter(({ name }) => name === 'app-star').length;
  const given: number[] = [];
  fixture.componentInstance.changeRatingEvent.subscribe((rating) => given.push(rating));

  fixture.componentRef.setInput('rating', 4.8);
  await fixture.whenStable();
  // 4.8 is rounded down to four filled stars, and without editable there is nothing to tap.
  expect([filled(), element.querySelectorAll('button').length]).toEqual([4, 0]);

  fixture.componentRef.setInput('editable', true);
  await fixture.whenStable();
  // Index 2 is the third star, so 3 is both emitted and drawn, although the rating input still
  // holds 4.8.
  element.querySelectorAll('button')[2].click();
  await fixture.whenStable();
  expect([filled(), ...given]).toEqual([3, 3]);
});
