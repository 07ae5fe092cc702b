/*
 * Checks how the two paid options are offered, shown, used and ordered, through the option
 * services and PaidOptionsService, with their collaborators mocked. Subjects stand for the sign-in
 * state, the switch, the profile and the plans; a test changes them and reads from shown what each
 * stream said last. The order tests also steer the back end's answer with a subject, and set in
 * stored what a new read of the plans brings. The mocks read these variables when called, so a
 * test sets them before the call that needs them.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, type Observable, Subject, Subscription, TimeoutError, filter, map, of } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { ConfigService } from '@core/config/config.service';
import { LoggerService } from '@core/logging/logger.service';
import { ModalService } from '@core/overlays/modal.service';
import { ToastMessageService } from '@core/utils/toast-message.service';
import { TrackingService } from '@core/tracking/tracking.service';
import type { Plan, PlanOption } from '@domain/customer/plan';
import { PlanType } from '@domain/customer/plan-type';
import { PlanService } from '@domain/customer/plan.service';
import type { Profile } from '@domain/customer/profile';
import { ProfileService } from '@domain/customer/profile.service';

import { CancellationStatus } from './cancellation-status';
import { CommitmentStatus } from './commitment-status';
import { OptionDovelService } from './dovel/option-dovel.service';
import { OptionTavikService } from './tavik/option-tavik.service';
import { OptionType } from './option-type';
import { PaidOptionsService, type SubscribedOption } from './paid-options.service';
import { ServiceApiBffService } from './service-api-bff.service';

describe('The paid options', () => {
  const { CONNECTED, NOT_CONNECTED } = AuthenticationStatus;
  const { OptionDovel, OptionTavik } = OptionType;
  const eligible = { isOptionDovelEligible: true, isOptionTavikEligible: true } as Profile;
  // By default an option in use: committed to and not cancelled. The spread comes last, so a row
  // can override either status, or add dates.
  const option = (type: OptionType, more: Partial<PlanOption> = {}): Partial<PlanOption> => ({
    type,
    commitmentStatus: CommitmentStatus.Commited,
    cancellationStatus: undefined,
    ...more,
  });
  // The default type is the toll plan, the kind from which options are taken; tests pass Emsp for
  // a plan that must be passed over.
  const plan = (name: string, options: Partial<PlanOption>[], type = PlanType.Telepeage): Plan =>
    ({ name, type, options }) as Plan;

  // Typed as a plain Subject so that a test can put in one without a value and hold an order at
  // the reading of the switch.
  let toggle: Subject<boolean>;
  let status: BehaviorSubject<AuthenticationStatus | null>;
  let plans: Subject<{ plans: Plan[] | null }>;
  let profiles: BehaviorSubject<{ profile: Profile | null }>;
  // Wrapped by of() when canUse is called, so it has to be set before follow().
  let isBarred: boolean;
  /** The plans in the back end; null when they cannot be read. */
  let stored: Plan[] | null;
  /** Whether the plans are on their way from there. */
  let isReading: boolean;
  const postSubscribe = vi.fn();
  const displayError = vi.fn();
  /** What each flag says at the moment. */
  let shown: Record<string, unknown>;

  beforeEach(() => {
    // The mocks below are shared by all tests; without this, calls of an earlier test would spoil
    // the exact counts.
    vi.clearAllMocks();
    isBarred = isReading = false;
    toggle = new BehaviorSubject(true);
    status = new BehaviorSubject<AuthenticationStatus | null>(CONNECTED);
    plans = new BehaviorSubject<{ plans: Plan[] | null }>({ plans: [plan('Familial', [])] });
    profiles = new BehaviorSubject<{ profile: Profile | null }>({ profile: eligible });
    TestBed.configureTestingModule({
      providers: [
        { provide: AuthService, useValue: { getAuthenticationStatus: () => status } },
        {
          provide: ConfigService,
          useValue: { getOptionDovelEnabled: () => toggle, getOptionTavikEnabled: () => toggle },
        },
        provideTranslateService(),
        { provide: ModalService, useValue: {} },
        { provide: LoggerService, useValue: { error() {} } },
        {
          provide: PlanService,
          useValue: {
            // A getter, as a plain property would keep the value from the time of the set-up and
            // miss a later change.
            get isReading() {
              return isReading;
            },
            getPlans: () => plans,
            // Unlike getPlans, this passes over a failed read, so its subscribers keep the last
            // plans they got.
            getKnownPlans: () => plans.pipe(filter(({ plans }) => !!plans)),
            readAnew: async () => {
              // Subscribers hear of the new state, even a null, before the caller gets the result.
              plans.next({ plans: stored });
              return stored;
            },
          },
        },
        { provide: TrackingService, useValue: {} },
        { provide: ServiceApiBffService, useValue: { postSubscribe } },
        { provide: ToastMessageService, useValue: { error: displayError } },
        {
          provide: ProfileService,
          useValue: { getProfile: () => profiles, isCustomerStatusUnpaidOrUnsubscribed: () => of(isBarred) },
        },
      ],
    });
  });

  // Creates the services and subscribes to their five flags. Most tests call it after they have
  // set the subjects, whose current values then arrive at once.
  function follow(): Subscription {
    shown = {};
    const [dovel, tavik] = [TestBed.inject(OptionDovelService), TestBed.inject(OptionTavikService)];
    const reading = new Subscription();
    // Each value overwrites the one before, so shown holds the latest; a stream that has not
    // emitted leaves no key.
    const read = (name: string, flag: Observable<unknown>) =>
      reading.add(flag.subscribe((value) => (shown[name] = value)));
    // Reduces an option to the name of its plan, which also proves from which plan it came; false
    // stays false.
    const planOf = map((option: SubscribedOption | false) => option && option.planName);
    read('dovelOffer', dovel.canPresentOffer());
    read('dovel', dovel.canDisplayFeature().pipe(planOf));
    read('tavikOffer', tavik.canDisplayOffer());
    read('tavik', tavik.canDisplayFeature().pipe(planOf));
    read('canUse', tavik.canUse());
    return reading;
  }

  // Each row gives the same state to both options, to bring out where they differ: with the status
  // "None", Dovel stays visible while Tavik is hidden but can still be used.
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
    // The comparison is complete: both offers must have said false, and a stream that stayed
    // silent would fail the test.
    expect(shown).toEqual({ dovelOffer: false, tavikOffer: false, ...expected });
  });

  // The empty profile has no eligibility fields at all, and a null one stands for a failed read;
  // both must lead to a plain false.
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

  // Dovel is in two toll plans and the first, "Familial", wins. Tavik is in "Pass" as well, but
  // that is no toll plan, so "Week-end" supplies it.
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
    // A failed read must not take away options that were known; only signing out does, further
    // down.
    plans.next({ plans: null });
    expect(shown).toMatchObject({ dovel: 'Familial', tavik: 'Week-end' });
    status.next(NOT_CONNECTED);
    expect(shown).toMatchObject({ dovel: false, tavik: false });
  });

  it('are still known when their cards come back while the plans load anew', () => {
    plans.next({ plans: [plan('Familial', [option(OptionDovel)])] });
    follow().unsubscribe();
    // The mock hands out this variable at each call, so from now on it gives a subject without a
    // value. What the second follow() shows has to come from what the services remember of the
    // first.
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

  // Each order here starts with a signed-in customer whose toll plan has no option yet, and with
  // streams that are already followed.
  describe('when one is ordered', () => {
    const before = [plan('Familial', [])];
    // The last millisecond of 12 July, local time, as months count from 0. It equals the end that
    // an order for the days below sends.
    const endDate = new Date(2027, 6, 12, 23, 59, 59, 999).toISOString();
    const after = [plan('Familial', [option(OptionDovel, { endDate })])];
    const days = { start: new Date(2027, 5, 27, 15), end: new Date(2027, 6, 12, 15) };
    const order = () => TestBed.inject(PaidOptionsService).order(OptionDovel, days);
    // Status 0 is how HttpClient reports that no response arrived, so the order may or may not
    // have gone through.
    const lost = new HttpErrorResponse({ status: 0 });
    let answer: Subject<null>;

    beforeEach(() => {
      // The next read of the plans finds the option, as if the back end had carried out the order,
      // while the plans on display still lack it.
      stored = after;
      plans.next({ plans: before });
      // Each request gets its own subject, and answer holds the latest. It is set only once a
      // request has left, so tests wait for sent() before they use it.
      postSubscribe.mockImplementation(() => (answer = new Subject()));
      follow();
    });

    // A timer fires after all pending promise callbacks, so a late request or message would have
    // shown up before the checks that expect none.
    const settled = () => new Promise((resolve) => setTimeout(resolve));
    /** Waits until the order has left. */
    const sent = (times = 1) => vi.waitFor(() => expect(postSubscribe).toHaveBeenCalledTimes(times));

    it('orders whole days once, however late the answer and however quick the finger', async () => {
      // Two taps at once and a third while the request is under way must share one request, and
      // all three get its result.
      const ordered = [order(), order()];
      await sent();
      ordered.push(order());
      answer.next(null);
      for (const { planName } of (await Promise.all(ordered)).map((option) => option!)) {
        expect(planName).toBe('Familial');
      }
      // The chosen days carry 15:00 as their time, but the order runs from 27 June 0:00 to 12 July
      // 23:59:59.999.
      expect(postSubscribe).toHaveBeenCalledExactlyOnceWith(
        expect.objectContaining({
          type: 'OptionDovel',
          startDate: new Date(2027, 5, 27).toISOString(),
          endDate: new Date(2027, 6, 12, 23, 59, 59, 999).toISOString(),
        }),
      );
      expect(shown).toMatchObject({ dovelOffer: false, dovel: 'Familial' });
    });

    // Null means accepted but not visible in the plans yet. The Dovel offer stays closed so that
    // nobody orders twice, while Tavik is not affected.
    it('takes it for ordered when the plans cannot be read again, and offers nothing until they are', async () => {
      stored = null;
      const ordered = order();
      await sent();
      answer.next(null);
      expect(await ordered).toBeNull();
      expect(shown).toMatchObject({ dovelOffer: false, tavikOffer: true, dovel: false });
      plans.next({ plans: after });
      expect(shown).toMatchObject({ dovelOffer: false, dovel: 'Familial' });
    });

    // Three answers leave open whether the order exists: no response, a timeout and a conflict.
    // The option found afterwards counts as this order if its end date fits or is missing.
    it.each<[HttpErrorResponse | TimeoutError, Partial<PlanOption>]>([
      [lost, { endDate }],
      [new TimeoutError(), {}],
      [new HttpErrorResponse({ status: 409 }), { endDate: undefined }],
    ])('finds one in the plans whose answer was lost: %s, %o', async (error, more) => {
      stored = [plan('Familial', [option(OptionDovel, more)])];
      const ordered = order();
      await sent();
      answer.error(error);
      expect(await ordered).toMatchObject({ planName: 'Familial' });
    });

    it.each([
      ['begins', { start: new Date(2027, 5, 20), end: days.end }],
      ['ends', { start: days.start, end: new Date(2027, 6, 1) }],
    ])('thanks for one that %s on another day only when the order was accepted', async (_, { start, end }) => {
      const dates = { startDate: start.toISOString(), endDate: end.toISOString() };
      const others = [plan('Familial', [option(OptionDovel, dates)])];
      // The first round can read the plans after the conflict and finds other days; the second
      // cannot read them. Both must fail, and neither may thank the customer for a trip that was
      // not ordered.
      for (const [index, readAtOnce] of [others, null].entries()) {
        stored = readAtOnce;
        plans.next({ plans: [...before] });
        const ordered = order();
        // The count is exact, so this also proves that the refused order at the end of the round
        // before sent no request.
        await sent(index + 1);
        answer.error(new HttpErrorResponse({ status: 409 }));
        await expect(ordered).rejects.toThrow();
        stored = others;
        await expect(order()).rejects.toThrow('other days');
      }
      plans.next({ plans: before });
      const accepted = order();
      await sent(3);
      answer.next(null);
      // After an accepted order the dates are not compared: the option from the plans is returned
      // even with other days, such as 20 June instead of 27 June.
      expect(await accepted).toMatchObject(dates);
    });

    it('looks for one whose fate is unknown before it orders again', async () => {
      stored = null;
      const ordered = order();
      await sent();
      answer.error(lost);
      await expect(ordered).rejects.toThrow('Failed to subscribe to option Dovel (HTTP POST operation failed.)');
      // The order may exist, so the offer stays closed although the call failed.
      expect(shown['dovelOffer']).toBe(false);

      stored = after;
      plans.next({ plans: null });
      expect(await order()).toMatchObject({ planName: 'Familial' });
      // Still one request: the second order read the plans first and found the option there.
      expect(postSubscribe).toHaveBeenCalledOnce();
    });

    // Each row gives a word for the title, a part of the expected error and the change. The
    // customer signs in again at once, which must not revive the order; the plan keeps its name
    // and differs only in its reference.
    it.each([
      ['customer', 'has signed out', () => [NOT_CONNECTED, CONNECTED].forEach((next) => status.next(next))],
      [
        'plan',
        'another one by now',
        () => plans.next({ plans: [{ ...before[0], customerReference: '250 10 0000002' }] }),
      ],
    ])('orders nothing for another %s than that of the tap', async (_, reason, change) => {
      const configuration = new Subject<boolean>();
      toggle = configuration;
      const ordered = order();
      // Once the switch is observed, the order has begun but cannot go on, so the change falls
      // between the tap and the request.
      await vi.waitFor(() => expect(configuration.observed).toBe(true));
      change();
      configuration.next(true);
      await expect(ordered).rejects.toThrow(reason);
      await settled();
      expect(postSubscribe).not.toHaveBeenCalled();
    });

    it('tells the next customer nothing of it, and offers him his own', async () => {
      stored = null;
      const ordered = order().catch((failure) => TestBed.inject(PaidOptionsService).displaySubscriptionError(failure));
      await sent();
      status.next(NOT_CONNECTED);
      // No answer has come yet, so this returns only if signing out ends the order by itself.
      await ordered;
      status.next(CONNECTED);
      // The late answer belongs to the customer who left; it must neither show a message nor close
      // the offer for the next one.
      answer.next(null);
      await settled();
      expect(displayError).not.toHaveBeenCalled();
      expect(shown['dovelOffer']).toBe(true);
    });

    it('orders none that the plans show by now, and reads plans that failed to load', async () => {
      plans.next({ plans: after });
      expect(await order()).toMatchObject({ planName: 'Familial' });
      // With no plans at hand the order has to read them, and stored already has the option.
      plans.next({ plans: null });
      expect(await order()).toMatchObject({ planName: 'Familial' });
      expect(postSubscribe).not.toHaveBeenCalled();
    });

    it('waits for plans that are on their way, and does not leave without them', async () => {
      // The plans at hand lack the option, but a read is under way; the order has to wait for its
      // result, which has it.
      isReading = true;
      expect(await order()).toMatchObject({ planName: 'Familial' });
      plans.next({ plans: before });
      // This time the read brings nothing. It is then unknown whether the option exists, so the
      // order fails without a request.
      stored = null;
      await expect(order()).rejects.toThrow();
      expect(postSubscribe).not.toHaveBeenCalled();
    });

    it.each([
      [403, 'CustomerNotEligible', 'features.option-tavik.access-error-message'],
      [400, null, 'features.option-tavik.confirm-modal.server-error-message'],
      [500, null, 'features.option-tavik.confirm-modal.server-error-message'],
    ])('tells of the answer %s "%s", and still offers it', async (status, error, text) => {
      // The plans can be read and lack the option, so it is certain that the order failed, and it
      // may be offered again.
      stored = [...before];
      const ordered = order().catch((failure) => TestBed.inject(PaidOptionsService).displaySubscriptionError(failure));
      await sent();
      // Here status is the HTTP code of the row; it hides the subject of the same name.
      answer.error(new HttpErrorResponse({ status, error }));
      await ordered;
      expect(displayError).toHaveBeenCalledExactlyOnceWith(text);
      expect(shown['dovelOffer']).toBe(true);
    });

    // The text of each row is the title and also a part of the expected error: once the switch is
    // off, once the only plan is no toll plan.
    it.each([
      ['feature is disabled', () => toggle.next(false)],
      ['planService.getDefaultPlan', () => plans.next({ plans: [plan('Pass', [], PlanType.Emsp)] })],
    ])('orders nothing where there is nothing to order: %s', async (reason, change) => {
      change();
      await expect(order()).rejects.toThrow(reason);
      expect(postSubscribe).not.toHaveBeenCalled();
    });
  });
});
