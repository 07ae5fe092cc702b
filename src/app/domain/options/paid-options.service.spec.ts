import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, type Observable, Subject, Subscription, map, of } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { ConfigService } from '@core/config/config.service';
import type { Plan, PlanOption } from '@domain/customer/plan';
import { PlanType } from '@domain/customer/plan-type';
import { PlanService } from '@domain/customer/plan.service';
import type { Profile } from '@domain/customer/profile';
import { ProfileCacheService } from '@domain/customer/profile-cache.service';
import { ProfileService } from '@domain/customer/profile.service';
import { App } from '@plugins/app/app';
import { phone } from '@plugins/phone/phone';

import { CancellationStatus } from './cancellation-status';
import { CommitmentStatus } from './commitment-status';
import { OptionDovelService } from './option-dovel.service';
import { OptionTavikService } from './option-tavik.service';
import { OptionType } from './option-type';
import type { SubscribedOption } from './paid-options.service';

describe('The paid options', () => {
  const { CONNECTED, NOT_CONNECTED } = AuthenticationStatus;
  const { OptionDovel, OptionTavik } = OptionType;
  const eligible = { isOptionDovelEligible: true, isOptionTavikEligible: true } as Profile;
  const option = (type: OptionType, more: Partial<PlanOption> = {}): Partial<PlanOption> => ({
    type,
    commitmentStatus: CommitmentStatus.Commited,
    cancellationStatus: null,
    ...more,
  });
  const plan = (name: string, options: Partial<PlanOption>[], type = PlanType.Telepeage): Plan =>
    ({ name, type, options }) as Plan;

  const getPelmConfig = vi.fn(() => of({}));
  let isExpired: boolean;
  let toggle: BehaviorSubject<boolean>;
  let status: BehaviorSubject<AuthenticationStatus | null>;
  let plans: Subject<{ plans: Plan[] | null }>;
  let profiles: BehaviorSubject<{ profile: Profile | null }>;
  let isBarred: boolean;
  const getProfile = vi.fn((_force?: boolean) => profiles);
  /** What each flag says at the moment. */
  let shown: Record<string, unknown>;

  beforeEach(async () => {
    await App.getInfo(); // the phone answers from now on
    vi.clearAllMocks();
    isExpired = true;
    isBarred = false;
    toggle = new BehaviorSubject(true);
    status = new BehaviorSubject<AuthenticationStatus | null>(CONNECTED);
    plans = new BehaviorSubject<{ plans: Plan[] | null }>({ plans: [plan('Familial', [])] });
    profiles = new BehaviorSubject<{ profile: Profile | null }>({ profile: eligible });
    TestBed.configureTestingModule({
      providers: [
        { provide: AuthService, useValue: { getAuthenticationStatus: () => status } },
        {
          provide: ConfigService,
          useValue: { getOptionDovelEnabled: () => toggle, getOptionTavikEnabled: () => toggle, getPelmConfig },
        },
        { provide: PlanService, useValue: { getPlans: () => plans } },
        {
          provide: ProfileCacheService,
          useValue: {
            isProfileCacheExpired: () => {
              const answer = isExpired;
              isExpired = false;
              return answer;
            },
          },
        },
        {
          provide: ProfileService,
          useValue: { getProfile, isCustomerStatusUnpaidOrUnsubscribed: () => of(isBarred) },
        },
      ],
    });
  });

  function follow(): Subscription {
    shown = {};
    const [dovel, tavik] = [TestBed.inject(OptionDovelService), TestBed.inject(OptionTavikService)];
    const reading = new Subscription();
    const read = (name: string, flag: Observable<unknown>) =>
      reading.add(flag.subscribe((value) => (shown[name] = value)));
    const planOf = map((option: SubscribedOption | false) => option && option.planName);
    read('dovelOffer', dovel.canPresentOffer());
    read('dovel', dovel.canDisplayFeature().pipe(planOf));
    read('tavikOffer', tavik.canDisplayOffer());
    read('tavik', tavik.canDisplayFeature().pipe(planOf));
    read('canUse', tavik.canUse());
    return reading;
  }

  it.each<[string, Partial<PlanOption>, object]>([
    ['one in use', {}, { dovel: 'Familial', tavik: 'Familial', canUse: true }],
    [
      'one that is ordered',
      { commitmentStatus: CommitmentStatus.SubscriptionInProgress },
      { dovel: 'Familial', tavik: 'Familial', canUse: false },
    ],
    [
      'one with the status "None"',
      { cancellationStatus: CancellationStatus.None },
      { dovel: 'Familial', tavik: false, canUse: true },
    ],
    [
      'one that was cancelled and still covers',
      { cancellationStatus: CancellationStatus.CancelledStillCovered },
      { dovel: false, tavik: false, canUse: true },
    ],
  ])('shows %s, and does not offer it again', (_, more, expected) => {
    plans.next({ plans: [plan('Familial', [option(OptionDovel, more), option(OptionTavik, more)])] });
    follow();
    expect(shown).toEqual({ dovelOffer: false, tavikOffer: false, ...expected });
  });

  it.each<[string, boolean, Profile | null, boolean]>([
    ['who may have them', true, eligible, true],
    ['who may not', true, {} as Profile, false],
    ['whose profile failed', true, null, false],
    ['while they are switched off', false, eligible, false],
  ])('are offered to customers %s: %s', (_, isEnabled, profile, isOffered) => {
    toggle.next(isEnabled);
    profiles.next({ profile });
    follow();
    expect(shown).toEqual({
      dovelOffer: isOffered,
      tavikOffer: isOffered,
      dovel: false,
      tavik: false,
      canUse: false,
    });
  });

  it('come from the first toll plan that has them, until the customer leaves', () => {
    plans.next({
      plans: [
        plan('Pass', [option(OptionTavik)], PlanType.Emsp),
        plan('Familial', [option(OptionDovel)]),
        plan('Week-end', [option(OptionDovel), option(OptionTavik)]),
      ],
    });
    follow();
    expect(shown).toMatchObject({ dovel: 'Familial', tavik: 'Week-end' });
    plans.next({ plans: null });
    expect(shown).toMatchObject({ dovel: 'Familial', tavik: 'Week-end' });
    status.next(NOT_CONNECTED);
    expect(shown).toMatchObject({ dovel: false, tavik: false });
  });

  it('are still known when their cards come back while the plans load anew', () => {
    plans.next({ plans: [plan('Familial', [option(OptionDovel)])] });
    follow().unsubscribe();
    plans = new Subject();
    follow();
    expect(shown).toMatchObject({ dovelOffer: false, dovel: 'Familial' });
  });

  it('cannot be used by customers who owe money', () => {
    isBarred = true;
    plans.next({ plans: [plan('Familial', [option(OptionTavik)])] });
    follow();
    expect(shown).toMatchObject({ tavik: 'Familial', canUse: false });
  });

  it('read profile and configuration anew for both when the app comes back and the profile is out of date', async () => {
    follow();
    await App.getInfo();
    const forced = () => getProfile.mock.calls.filter(([force]) => force).length;
    phone.bringToForeground();
    phone.bringToForeground();
    expect([forced(), getPelmConfig.mock.calls.length]).toEqual([1, 1]);
  });
});
