/*
 * Follows one coupon through a failed reveal, a successful one and a second visit. The stubbed
 * reward service keeps what was revealed in an array, which both visits share, and a replaced
 * Image class decides whether the code can be loaded.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService } from '@ngx-translate/core';

import { TrackingService } from '@core/tracking/tracking.service';
import { ToastMessageService } from '@core/utils/toast-message.service';
import type { AreaGetV2 } from '@domain/areas/area';

import { RewardDetailsComponent } from './reward-details.component';
import { RewardService } from './reward.service';

it('reveals a coupon once, as soon as its code can be had, and shows it again', async () => {
  const back = vi.fn();
  const tracking = { trackScreen: vi.fn(), sendCTAEvent: vi.fn() };
  const revealed: unknown[] = [];
  const [error, dismissTopToast] = [vi.fn(), vi.fn()];
  // The first load of the code fails as if offline, and later ones succeed.
  const decode = vi.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue(undefined);
  vi.stubGlobal(
    'Image',
    class {
      decode = decode;
    },
  );
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: NavController, useValue: { back } },
      {
        provide: RewardService,
        useValue: {
          // Undefined until the first reveal, then the stored record, so the second visit finds
          // the coupon open.
          couponIsOpen: async () => revealed[0],
          useCoupon: async (_area: AreaGetV2, _index: number, expirationDate: Date) =>
            revealed.push({ expirationDate: expirationDate.toISOString() }),
        },
      },
      { provide: ToastMessageService, useValue: { error, dismissTopToast } },
      { provide: TrackingService, useValue: tracking },
    ],
  });
  async function open(): Promise<HTMLElement> {
    const fixture = TestBed.createComponent(RewardDetailsComponent);
    const area = {
      name: 'Taponas',
      operation: { id: 'summer', coupons: [{ brandName: 'A' }, { brandName: 'B', barCodeUrl: '/code.png' }] },
    };
    // The second coupon is chosen because it has a code; the first would be revealed without
    // loading a picture.
    Object.entries({ area, couponIndex: 1, fromRewardsAroundMe: true }).forEach(([name, value]) =>
      fixture.componentRef.setInput(name, value),
    );
    await fixture.whenStable();
    return fixture.nativeElement;
  }

  const button = (await open()).querySelector<HTMLElement>('.button')!;
  button.click();
  await vi.waitFor(() => expect(error).toHaveBeenCalledWith('pages.reward-details.code-failed'));
  // A code that cannot be loaded must not use up the coupon.
  expect(revealed).toEqual([]);

  // Two taps in a row: the second arrives while the code loads and must do nothing.
  button.click();
  button.click();
  await vi.waitFor(() => expect(back).toHaveBeenCalledOnce());
  expect(revealed).toHaveLength(1);
  expect(dismissTopToast).toHaveBeenCalledOnce(); // the message of the first try
  // Three taps give two events, one for the failed try and one for the successful try, as the
  // ignored tap is not tracked.
  expect(tracking.sendCTAEvent.mock.calls).toEqual([
    ['/en-route/pelm-team/instruction-coupon', 'solvis-devoiler-coupon-Taponas'],
    ['/en-route/pelm-team/instruction-coupon', 'solvis-devoiler-coupon-Taponas'],
  ]);

  // A new component on the same stored coupon shows the code at once, without a button to reveal
  // it.
  const again = await open();
  const code = () => again.querySelector('img[alt="pages.reward-details.bar-code"]');
  expect(again.querySelector('.button')).toBeNull();
  // A picture that fails after the reveal gives way to an error with a retry button, which brings
  // the picture back.
  code()!.dispatchEvent(new Event('error'));
  await vi.waitFor(() => expect(code()).toBeNull());
  again.querySelector<HTMLElement>('app-loading-error button')!.click();
  await vi.waitFor(() => expect(code()).not.toBeNull());
  // The first visit tracks the instructions and then the coupon, the second only the coupon.
  expect(tracking.trackScreen.mock.calls.flat()).toEqual([
    '/en-route/pelm-team/instruction-coupon',
    '/en-route/pelm-team/coupon',
    '/en-route/pelm-team/coupon',
  ]);
});
