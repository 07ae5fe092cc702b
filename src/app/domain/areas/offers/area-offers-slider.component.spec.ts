/*
 * Runs the slider with the injected `RewardService` over a stubbed loyalty operation, and compares
 * the text of the slides. Coupons are revealed through `useCoupon`, either before the slider is
 * created or while it is on screen, so both the first list and its updates are covered. No
 * translations are loaded, which is why the expected texts hold translation keys.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { NEVER, of } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { LoggerService } from '@core/logging/logger.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { LoyaltyApiBffService } from '@domain/options/club/loyalty-api-bff.service';
import { RewardService } from '@domain/options/club/reward.service';
import { environment } from '@env/environment';

import { type AreaGetV2, fillArea } from '../area';
import { AreaOffersSliderComponent } from './area-offers-slider.component';

describe('AreaOffersSliderComponent', () => {
  // The id matches the operation that the loyalty stub returns. The tile's description and a brand
  // name together make a title such as "Une Solvi A".
  const operation = {
    id: 'summer',
    tile: { description: 'Une Solvi' },
    coupons: [{ brandName: 'A' }, { brandName: 'B' }],
  };
  // Only a guid is given: `fillArea` adds the lists that `createOfferSlides` maps over.
  const quiet = fillArea({ guid: 'quiet' } as AreaGetV2);
  const taponas = { ...quiet, guid: 'taponas', operation } as AreaGetV2;
  // The animations stand out of display order and "_9" belongs to no known kind, so the expected
  // list shows that `ANIMATION_TAGS` sets the order and leaves out the rest.
  const busy = {
    ...taponas,
    animations: [
      { type: '_1', title: 'deal' },
      { type: '_9', title: 'unknown' },
      { type: '_3', title: 'local menu' },
      { type: '_0', title: 'show' },
      { type: '_4', title: 'basket' },
      { type: '_2', title: 'menu' },
    ],
    pelmTeamOffers: [{ title: 'club' }],
    events: [{ title: 'event', endDate: '2026-08-31' }],
  } as AreaGetV2;
  const used = 'components.area-offers.coupon-used';
  const elsewhere = 'components.area-offers.coupon-elsewhere components.area-offers.more-information';
  let rewardService: RewardService;

  beforeEach(() => {
    // Storage outlives a test, so it is emptied before `RewardService` is created.
    localStorage.clear();
    TestBed.configureTestingModule({
      providers: [
        ...environment.providers,
        provideTranslateService(),
        { provide: AuthService, useValue: { getAuthenticationStatus: () => NEVER, isAuthorized: async () => false } },
        { provide: LoggerService, useValue: {} },
        {
          provide: LoyaltyApiBffService,
          useValue: { getLoyaltyOperations: () => of([{ id: 'summer', endDate: '2026-09-30' }]) },
        },
        { provide: ModalService, useValue: {} },
        { provide: TrackingService, useValue: {} },
      ],
    });
    rewardService = TestBed.inject(RewardService);
  });

  // Resolves once the first slides are made. They are built asynchronously, and `slidesDisplay`
  // does not emit before, so its first call is the sign to wait for.
  async function show(area: AreaGetV2, fullPage = false) {
    const fixture = TestBed.createComponent(AreaOffersSliderComponent);
    const told = vi.fn();
    fixture.componentInstance.slidesDisplay.subscribe(told);
    Object.entries({ area, fullPage, screenPath: '/en-route' }).forEach(([name, value]) =>
      fixture.componentRef.setInput(name, value),
    );
    // A function, so that `waitFor` reads the current slides at each try. Runs of tags and white
    // space become one space.
    const texts = (): string[] =>
      Array.from<HTMLElement>(fixture.nativeElement.querySelectorAll('app-area-special-offer-slide')).map(
        ({ innerHTML }) => innerHTML.replace(/(<[^>]*>|\s)+/g, ' ').trim(),
      );
    await vi.waitFor(() => expect(told).toHaveBeenCalled());
    await fixture.whenStable();
    return { fixture, texts, told };
  }

  it.each<[string, string | null, number, string[], string[]]>([
    ['no coupon was revealed', null, 0, ['Une Solvi A', 'Une Solvi B'], ['Une Solvi A', 'Une Solvi B']],
    ['one was revealed here', 'taponas', 20, ['Une Solvi B'], ['Une Solvi B']],
    ['one was revealed elsewhere', 'drace', 20, [elsewhere], []],
    ['its time is over', 'taponas', -5, [used], []],
  ])('tells of rewards when %s', async (_, guid, minutes, inSheet, onPage) => {
    if (guid) {
      // The guid says where coupon 1, brand B, is revealed. With 20 minutes its time still runs,
      // with -5 it has run out.
      await rewardService.useCoupon({ ...taponas, guid }, 1, new Date(Date.now() + minutes * 60_000));
    }
    for (const [fullPage, titles] of [
      [false, inSheet],
      [true, onPage],
    ] as const) {
      const { texts, told } = await show(taponas, fullPage);
      // Cuts the end off, so "Une Solvi B common.until 30/09/2026" is compared as "Une Solvi B".
      expect(texts().map((text) => text.replace(/ (common|components.area-offers).until.*/, ''))).toEqual(titles);
      expect(told).toHaveBeenLastCalledWith(titles.length > 0);
    }
  });

  it('orders what an area offers, and follows the area and its coupon', async () => {
    const { fixture, texts, told } = await show(busy);
    expect(texts()).toEqual([
      'Une Solvi A common.until 30/09/2026',
      'Une Solvi B common.until 30/09/2026',
      'event common.until 31/08/2026',
      'pages.area-detail.tags.PELM_TEAM club',
      'menu',
      'basket',
      'local menu',
      'deal',
      'show',
    ]);

    // No input changes here: the slider has to learn of the reveal from the service.
    await rewardService.useCoupon(busy, 0, new Date(2026, 5, 18, 14, 5));
    await vi.waitFor(() => expect(texts()[0]).toBe(used));

    // This area has neither coupons nor other offers, so the list must become empty and the last
    // emission false.
    fixture.componentRef.setInput('area', quiet);
    await vi.waitFor(() => expect(texts()).toEqual([]));
    expect(told).toHaveBeenLastCalledWith(false);
  });
});
