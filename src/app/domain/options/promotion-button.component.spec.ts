/*
 * Checks which text the club tile picks for three cases: an operation with an unused coupon, one
 * with a used coupon, and none. Each row feeds a fake RewardService and names a piece of the
 * expected text.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';

import { TrackingService } from '@core/tracking/tracking.service';

import { PromotionButtonComponent } from './promotion-button.component';
import { RewardService } from './club/reward.service';

it.each([
  ['what the running operation says', { id: 'summer', content: { pelmTeamBlockHome: '<b>Surprise</b>' } }, 'Surprise'],
  ['its own words once the coupon was used', { id: 'used', content: { pelmTeamBlockHome: 'Surprise' } }, 'components.'],
  ['its own words without an operation', null, 'components.'],
])('the tile of the club shows %s', async (_, operation, text) => {
  // Empty objects suffice for Router and TrackingService, since nothing clicks the tile.
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      {
        provide: RewardService,
        useValue: { getActiveOperation: () => of(operation), couponIsExpired: async (id: string) => id === 'used' },
      },
      { provide: Router, useValue: {} },
      { provide: TrackingService, useValue: {} },
    ],
  });
  const fixture = TestBed.createComponent(PromotionButtonComponent);
  Object.entries({ promotion: 'pelmTeam', screenId: '/accueil', cta: 'plus-pelm-team' }).forEach(([name, value]) =>
    fixture.componentRef.setInput(name, value),
  );
  // The coupon check is asynchronous, so the operation's text is there only after this wait.
  await fixture.whenStable();
  // Without loaded translations the pipe returns the key itself, hence the expected 'components.'.
  expect(fixture.nativeElement.querySelector('span').textContent).toContain(text);
});
