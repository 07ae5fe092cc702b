/*
 * Checks when the partner banner appears and that closing removes it. Each row of the table gives
 * the customer's offer code, the offer and the expected visibility; the plan and tracking services
 * are replaced, so the code arrives at once and no event is sent.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';

import { TrackingService } from '@core/tracking/tracking.service';
import { PlanService } from '@domain/customer/plan.service';
import { environment } from '@env/environment';

import type { ChargingOffer } from './charging-location';
import { OfferAdBannerStyle, PelmElectricOfferAdBannerComponent } from './pelm-electric-offer-ad-banner.component';

/**
 * Visible on the drawer only, which is the style that the test sets.
 */
const offer: ChargingOffer = { codeOffer: 'SMOYS', isVisibleOnDrawer: true };

// The last row moves the visibility from the drawer to the map, so the offer is new to the
// customer and still must not show.
it.each<[string, string | null | undefined, ChargingOffer, boolean]>([
  ['whoever has no pass', '', offer, true],
  ['a pass without the offer', 'PELM', offer, true],
  ['nobody whose pass has it', 'SMOYS', offer, false],
  ['nobody while his pass is not known', undefined, offer, false],
  ['nobody whose pass could not be had', null, offer, false],
  ['nobody where it is for the map', '', { ...offer, isVisibleOnDrawer: false, isVisibleOnMap: true }, false],
])('invites %s, until the banner is closed', async (_, offerCode, chargingOffer, isShown) => {
  TestBed.configureTestingModule({
    providers: [
      environment.providers,
      provideTranslateService(),
      { provide: PlanService, useValue: { getEmspOfferCode: () => of(offerCode) } },
      { provide: TrackingService, useValue: { sendCTAEvent: vi.fn() } },
    ],
  });
  const fixture = TestBed.createComponent(PelmElectricOfferAdBannerComponent);
  fixture.componentRef.setInput('offerAdBannerStyle', OfferAdBannerStyle.OnDrawer);
  fixture.componentRef.setInput('chargingOffer', chargingOffer);
  await fixture.whenStable();
  // Looked up anew on each call, since the template takes the element out when the banner closes.
  const banner = (): HTMLElement | null => fixture.nativeElement.querySelector('aside');
  expect(!!banner()).toBe(isShown);
  // Where no banner is shown the whole chain stops at null and nothing is clicked. Otherwise the
  // click on the inner button bubbles up to app-close-button, where the component listens.
  banner()?.querySelector<HTMLElement>('app-close-button button')!.click();
  await fixture.whenStable();
  expect(banner()).toBeNull();
});
