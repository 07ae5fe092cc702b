/*
 * Drives the banner with its actual service and the stored date of the last interaction, while the
 * offer stays on and tracking and subscription are faked. `create` renders a banner and returns
 * helpers that count its buttons: 2 with a close button, 1 without, 0 when it is hidden. Days pass
 * by a faked clock or by an older date in the storage, on both sides of the 30 days.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';

import { StorageKey } from '@core/storage/storage-key';
import { StorageService } from '@core/storage/storage.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { phone } from '@plugins/phone/phone';

import { PelmElectricAdBannerComponent } from './pelm-electric-ad-banner.component';
import { PelmElectricSubscriptionService } from './pelm-electric-subscription.service';
import { PelmElectricService } from './pelm-electric.service';

describe('PelmElectricAdBannerComponent', () => {
  const DAY = 86_400_000;
  const KEY = StorageKey.PelmElectricBannerLastInteractionDate;
  const subscribe = vi.fn(async () => {});

  async function create(inputs: Record<string, unknown> = {}) {
    const fixture = TestBed.createComponent(PelmElectricAdBannerComponent);
    Object.entries({ screenName: '/accueil', ...inputs }).forEach(([name, value]) =>
      fixture.componentRef.setInput(name, value),
    );
    const buttons = (): HTMLButtonElement[] => [...fixture.nativeElement.querySelectorAll('button')];
    const shows = (count: number) => vi.waitFor(() => expect(buttons().length).toBe(count));
    const close = (): void => {
      // The click only starts the fade. The banner goes away on `animationend`, which is sent by
      // hand so that no animation has to run.
      buttons()[1].click();
      fixture.nativeElement.querySelector('aside').dispatchEvent(new Event('animationend'));
    };
    await fixture.whenStable();
    return { buttons, close, shows, settled: () => fixture.whenStable() };
  }

  beforeEach(() => {
    localStorage.clear();
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: PelmElectricService, useValue: { canDisplayAdvertisement: () => new BehaviorSubject(true) } },
        { provide: PelmElectricSubscriptionService, useValue: { subscribe } },
        { provide: TrackingService, useValue: { sendCTAEvent: vi.fn() } },
      ],
    });
  });

  it('stays away for 30 days once it was closed, wherever it keeps to that, and can then be closed again', async () => {
    const here = await create();
    // Both banners use the same root service, so closing one hides the other as well. The third
    // ignores the rest and keeps its single button.
    const there = await create();
    const inLegend = await create({ displayCloseBtn: false, restrictDisplayByInteraction: false });
    await here.shows(2);
    here.close();
    await Promise.all([here.shows(0), there.shows(0), inLegend.shows(1)]);

    const now = Date.now();
    // Only `Date` is faked, so that waiting still works with real timers. The clock stands one
    // minute before the end of the 30 days.
    vi.useFakeTimers({ toFake: ['Date'], now: now + 30 * DAY - 60_000 });
    // The rest is checked again when the app becomes active, not when the time is up.
    phone.bringToForeground();
    await there.settled();
    expect(there.buttons()).toEqual([]);
    vi.setSystemTime(now + 30 * DAY + 60_000);
    phone.bringToForeground();
    await Promise.all([here.shows(2), there.shows(2)]);
    here.close();
    await here.shows(0);
    vi.useRealTimers();
  });

  it.each([
    [29, 0],
    [31, 2],
  ])('after a start %s days later it has %s buttons', async (days, count) => {
    await TestBed.inject(StorageService).set(KEY, new Date(Date.now() - days * DAY));
    const { shows } = await create();
    // This banner ignores the rest, so once it appears the other has had its chance too. Without
    // it, 0 buttons could just mean that nothing was rendered yet.
    const reference = await create({ restrictDisplayByInteraction: false });
    await reference.shows(2);
    await shows(count);
  });

  it('rests too for whoever follows it', async () => {
    const { buttons, shows } = await create();
    await shows(2);
    buttons()[0].click();
    await shows(0);
    expect(subscribe).toHaveBeenCalledExactlyOnceWith('/accueil');
  });
});
