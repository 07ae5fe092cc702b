/*
 * Pins down when a coupon counts as valid, how areas that share an operation are told apart, and
 * when the operation is read again. The reward service is real, while the login and the back end
 * are stubs that the tests drive by hand. Each test starts with empty local storage and an unknown
 * login status.
 */
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, Subject, throwError } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { LoggerService } from '@core/logging/logger.service';
import type { AreaGetV2 } from '@domain/areas/area';
import { App } from '@plugins/app/app';
import { phone } from '@plugins/phone/phone';

import { LoyaltyApiBffService } from './loyalty-api-bff.service';
import type { LoyaltyOperation } from './loyalty';
import { RewardService } from './reward.service';

describe('RewardService', () => {
  const getLoyaltyOperations = vi.fn();
  const areaOf = (guid: string, id?: string) => ({ guid, operation: id ? { id } : null }) as AreaGetV2;
  // Two areas share one operation and the third has none, which the questions about other areas
  // rely on.
  const [taponas, drace, elsewhere] = [areaOf('taponas', 'summer'), areaOf('drace', 'summer'), areaOf('elsewhere')];
  let service: RewardService;
  let status: BehaviorSubject<AuthenticationStatus | null>;

  beforeEach(async () => {
    localStorage.clear();
    // The stub below closes over this constant, so it stays with the subject of its own test when
    // the outer variable is reassigned.
    const current = new BehaviorSubject<AuthenticationStatus | null>(null);
    status = current;
    getLoyaltyOperations.mockReset();
    TestBed.configureTestingModule({
      providers: [
        {
          provide: AuthService,
          useValue: {
            getAuthenticationStatus: () => current,
            get authenticationStatus() {
              return current.value;
            },
          },
        },
        { provide: LoggerService, useValue: { error: vi.fn() } },
        { provide: LoyaltyApiBffService, useValue: { getLoyaltyOperations } },
      ],
    });
    service = TestBed.inject(RewardService);
    await App.getInfo(); // the phone answers from now on
  });

  // A coupon is valid while its end is less than 30 minutes ahead and less than one minute past:
  // 29.9 and -0.9 pass, 30 and -1 do not. An end too far ahead is thus refused like one long gone.
  it.each([
    [31, false],
    [30, false],
    [29.9, true],
    [-0.9, true],
    [-1, false],
  ])('takes a coupon that ends in %s minutes for valid: %s', async (minutes, valid) => {
    // Only the date is frozen, so promises still run and the limits are met to the millisecond.
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 5, 18) });
    await service.useCoupon(taponas, 2, new Date(Date.now() + minutes * 60_000));
    expect(await service.couponIsExpired('summer')).toBe(!valid);
    // For an invalid coupon the expected answer is plain false, for a valid one the record with
    // its shop.
    expect(await service.areaHasActiveReward(taponas)).toEqual(valid && expect.objectContaining({ rewardShopId: 2 }));
    // The other area runs the same operation, so a valid coupon revealed elsewhere counts for it.
    expect(await service.otherAreaHasActiveReward(drace)).toBe(valid);
    vi.useRealTimers();
  });

  it('tells areas apart, and operations without a coupon', async () => {
    const revealed = vi.fn();
    service.watchCouponStart().subscribe(revealed);
    // About 28.3 minutes ahead, and so within the valid range.
    await service.useCoupon(taponas, 0, new Date(Date.now() + 1_700_000));
    expect(revealed).toHaveBeenCalledOnce();
    // The same operation is not enough: the coupon belongs to the area where it was revealed.
    expect(await service.areaHasActiveReward(drace)).toBe(false);
    expect(await service.otherAreaHasActiveReward(taponas)).toBe(false);
    expect([service.areaHasReward(elsewhere), await service.areaHasActiveReward(elsewhere)]).toEqual([false, false]);
    // A coupon that was never revealed is not an expired one.
    expect(await service.couponIsExpired('winter')).toBe(false);
  });

  it('reads the operation once for all, and anew for customers who sign in or come back', () => {
    const answers: Subject<LoyaltyOperation[] | null>[] = [];
    // Each read gets its own subject, so the test can answer the reads late and out of order.
    getLoyaltyOperations.mockImplementation(() => {
      const answer = new Subject<LoyaltyOperation[] | null>();
      answers.push(answer);
      return answer;
    });
    const seen: (string | undefined)[] = [];
    service.getActiveOperation().subscribe((operation) => seen.push(operation?.id));
    service.getActiveOperation().subscribe();
    phone.bringToForeground();
    // Two subscribers share one read, and a return to the foreground adds none while the login
    // status is still null.
    expect(answers.length).toBe(1);

    status.next(AuthenticationStatus.CONNECTED);
    answers[1].next([{ id: 'summer' }, { id: 'winter' }]);
    // A late answer to the read that signing in replaced. It must be ignored, or an extra
    // undefined would show up below.
    answers[0].next([]);
    phone.bringToForeground();
    // Null instead of a list means that no operation is running.
    answers[2].next(null);
    getLoyaltyOperations.mockReturnValue(throwError(() => new Error('No network')));
    phone.bringToForeground();
    // One entry for each read since signing in: the first of two operations, the null answer, and
    // the failed read, which also counts as no operation.
    expect(seen).toEqual(['summer', undefined, undefined]);
  });
});
