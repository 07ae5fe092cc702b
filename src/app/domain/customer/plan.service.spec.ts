/*
 * Runs PlanService against Angular's fake HTTP back end, with fake sign-in, profile, network and
 * tracking services around it. The tests drive it from three sides: profiles hands over a profile,
 * newClaims announces renewed claims, and status signs the customer in or out. What comes back is
 * recorded in states and selected, so a test can check how often something was told as well as
 * what was told last. Requests may go out only after some promises have resolved, so answer()
 * waits before it takes one and again before the result is checked.
 */
import { TestBed } from '@angular/core/testing';
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { BehaviorSubject, NEVER, ReplaySubject, Subject, firstValueFrom } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { LoggerService } from '@core/logging/logger.service';
import { NetworkService } from '@core/network/network.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { environment } from '@env/environment';

import type { Plan } from './plan';
import { PlanType } from './plan-type';
import { PlanService, type PlansState } from './plan.service';
import type { Profile } from './profile';
import { ProfileService, type ProfileState } from './profile.service';

describe('PlanService', () => {
  const customer: ProfileState = { profile: { customerNumber: '7' } as Profile, error: null };
  // Does not mean a sign-out by itself: while status is still CONNECTED, the service takes this as
  // a profile that could not be read.
  const nobody: ProfileState = { profile: null, error: { message: '' } };
  const noPlans: PlansState = { plans: null, error: { message: 'Error when fetching plans' } };
  const plan = (id: number, customerReference = '250 01 0000001', more: Partial<Plan> = {}): Plan =>
    ({ id, customerReference, type: PlanType.Telepeage, options: [], badges: [], passes: [], ...more }) as Plan;
  const pass = (id: number, more: Partial<Plan> = {}): Plan => plan(id, '', { type: PlanType.Emsp, ...more });
  const openModalErrorServer = vi.fn();
  // Shared by all tests, since authService captures it once, so beforeEach sets it back to
  // CONNECTED instead of replacing it.
  const status = new BehaviorSubject(AuthenticationStatus.CONNECTED);
  const authService = {
    get authenticationStatus() {
      return status.value;
    },
    getAuthenticationStatus: () => status,
    idClaimsUpdatedInAccessToken: () => newClaims,
  };
  let profiles: ReplaySubject<ProfileState>;
  let newClaims: Subject<void>;
  let service: PlanService;
  let states: PlansState[];
  let selected: (number | undefined)[];

  const settled = () => new Promise((resolve) => setTimeout(resolve));
  // match() also takes what it finds off the list of open requests. A request is therefore
  // returned once, and a later empty result means that no new one was sent.
  const requests = () => TestBed.inject(HttpTestingController).match(({ url }) => url.endsWith('/customer/plans'));
  async function answer(plans: Plan[] | 'failure'): Promise<void> {
    await settled();
    const [request] = requests();
    if (plans === 'failure') {
      request.flush(null, { status: 500, statusText: 'Down' });
    } else {
      request.flush(plans);
    }
    await settled();
  }

  beforeEach(() => {
    openModalErrorServer.mockClear();
    status.next(AuthenticationStatus.CONNECTED);
    profiles = new ReplaySubject(1);
    newClaims = new Subject();
    TestBed.configureTestingModule({
      providers: [
        environment.providers,
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: AuthService, useValue: authService },
        { provide: LoggerService, useValue: { error: vi.fn() } },
        { provide: NetworkService, useValue: { openModalErrorServer, reconnected: NEVER } },
        { provide: ProfileService, useValue: { getProfile: () => profiles } },
        { provide: TrackingService, useValue: { setUserProperty: vi.fn(), userProperties: {} } },
      ],
    });
    service = TestBed.inject(PlanService);
    states = [];
    selected = [];
    service.getPlans().subscribe((state) => states.push(state));
    service.getSelectedPlan().subscribe((selection) => selected.push(selection?.plan.id));
    // Comes last, so selected starts with two undefined values: the null that the selection holds
    // at first, and the null that forgetPlans() sends when customer 7 arrives.
    profiles.next(customer);
  });

  it('selects the first plan and knows the contract of the first toll plan', async () => {
    await answer([pass(1), plan(2, '250 01 0000001'), plan(3, '250 01 0000002')]);
    expect(selected).toEqual([undefined, undefined, 1]);
    // The selected plan 1 is a charging pass, so the number comes from plan 2: 250, 01 and 0000001
    // without the blanks, then the id as 02.
    expect(service.getCustomerTelepeageContractNumbers()?.uniqueContractNumber).toBe('25001000000102');

    // Indexes count from 0, so 2 selects the plan with id 3. The repeated call and index 9, where
    // no plan is, emit nothing.
    service.setSelectedPlan(2);
    service.setSelectedPlan(2);
    service.setSelectedPlan(9);
    expect(selected.slice(3)).toEqual([3]);
    expect(service.getCustomerTelepeageContractNumbers()?.uniqueContractNumber).toBe('25001000000203');
  });

  it.each([
    ['keeps the plan', [plan(1), plan(4), plan(2)], 2],
    ['keeps the position', [plan(4), plan(5)], 5],
    ['falls back to the first plan when the position is gone', [plan(4)], 4],
    ['ends without any plan', [], undefined],
  ])('%s when other plans come', async (_, plans, id) => {
    await answer([plan(1), plan(2)]);
    // Selects plan 2 at index 1. In [1, 4, 2] it is found again at index 2. [4, 5] lacks it, so
    // index 1 gives 5. [4] has nothing at index 1, so the first plan counts.
    service.setSelectedPlan(1);
    newClaims.next();
    await answer(plans);
    expect(selected.at(-1)).toBe(id);
    expect(states.at(-1)).toEqual({ plans, error: null });
  });

  it('keeps the selection through a failed load and a new profile of the same customer', async () => {
    await answer([plan(1), plan(2)]);
    service.setSelectedPlan(1);
    service.getPlans(true).subscribe();
    await answer('failure');
    expect(states.at(-1)).toEqual(noPlans);
    expect(openModalErrorServer).toHaveBeenCalledOnce();
    // The missing profile publishes the error but forgets nothing, as the status is CONNECTED. The
    // customer number that follows is the known one, so the plans are renewed with the selection
    // still in place.
    profiles.next(nobody);
    profiles.next(customer);
    await answer([plan(1), plan(2, '250 01 0000002')]);
    // refresh() sends the selection even when the same plan stays, hence the second 2. Its new
    // object brings the account number checked next.
    expect(selected).toEqual([undefined, undefined, 1, 2, 2]);
    expect(service.getCustomerTelepeageContractNumbers()?.accountNumber).toBe('0000002');
  });

  it.each([
    ['a new profile', () => profiles.next(customer)],
    ['new claims', () => newClaims.next()],
  ])(
    'keeps and tells at once what it knows while %s has the plans read anew, also when that fails',
    async (_, renew) => {
      await answer([plan(1, '', { isUnpaid: true })]);
      const known = states.at(-1);
      renew();
      // toBe compares the object itself: the caller gets the earlier state without waiting for the
      // request under way.
      expect(await firstValueFrom(service.getPlans())).toBe(known);
      await answer('failure');
      expect(await firstValueFrom(service.getPlans())).toBe(known);
      expect(await firstValueFrom(service.hasUnpaidPlanOfType(PlanType.Telepeage))).toBe(true);
      expect(states).toEqual([known]);
      expect(openModalErrorServer).not.toHaveBeenCalled();
    },
  );

  it('leaves it to whoever asks for them anew to tell that they could not be read', async () => {
    await answer([plan(1)]);
    const read = [service.readAnew()];
    await answer([plan(2)]);
    read.push(service.readAnew());
    await answer('failure');
    expect(await Promise.all(read)).toEqual([[plan(2)], null]);
    expect(openModalErrorServer).not.toHaveBeenCalled();
  });

  it('asks anew at the next visit for plans that did not come in time, and for no others', async () => {
    await answer([plan(1)]);
    service.retry();
    expect(requests()).toEqual([]);
    // Must come before readAnew(), whose timeout of 10,000 ms would otherwise run on the real
    // clock and not be reached by the advance below.
    vi.useFakeTimers();
    const read = service.readAnew();
    const [late] = requests();
    await vi.advanceTimersByTimeAsync(10_000);
    vi.useRealTimers();
    expect(await read).toBeNull();
    // The timeout has left the plans known beside an error, so retry() starts a new request, and
    // the late one is cancelled.
    service.retry();
    expect([late.cancelled, requests().length]).toEqual([true, 1]);
  });

  it('keeps the last list of a customer, and only for this one', async () => {
    const known: (PlansState | undefined)[] = [];
    service.getKnownPlans().subscribe((state) => known.push(state));
    await answer([plan(1)]);
    service.getPlans(true).subscribe();
    await answer('failure');
    // A failed reload adds its error to the list here, while getPlans() tells the same failure
    // with null plans.
    expect(known).toEqual([undefined, { plans: [plan(1)], error: null }, { plans: [plan(1)], error: noPlans.error }]);

    profiles.next({ profile: { customerNumber: '8' } as Profile, error: null });
    expect(known.at(-1)).toBeUndefined();
    expect(selected.at(-1)).toBeUndefined();
    await answer('failure');
    expect(known.at(-1)).toEqual(noPlans);
  });

  it('shows nothing of a customer who has signed out', async () => {
    await answer([plan(1), plan(2)]);
    status.next(AuthenticationStatus.NOT_CONNECTED);
    profiles.next(nobody);
    expect(selected.at(-1)).toBeUndefined();
    // On a sign-out publishError() runs before forgetPlans(), so undefined is the last word, not
    // the error.
    expect(await firstValueFrom(service.getKnownPlans())).toBeUndefined();
    expect(service.getCustomerTelepeageContractNumbers()).toBeNull();
  });

  it('drops an answer that comes after the sign-out', async () => {
    await settled();
    const [late] = requests();
    status.next(AuthenticationStatus.NOT_CONNECTED);
    profiles.next(nobody);
    // The claims subscription ended with the profile, so this asks for nothing.
    newClaims.next();
    await settled();
    expect(late.cancelled).toBe(true);
    expect(requests()).toEqual([]);
    expect(states).toEqual([noPlans]);
    expect(openModalErrorServer).not.toHaveBeenCalled();
  });

  it('keeps from a new customer that there were no plans before', async () => {
    await answer([]);
    status.next(AuthenticationStatus.NOT_CONNECTED);
    profiles.next(nobody);
    profiles.next(customer);
    const told: PlansState[] = [];
    // The state to be replayed is still the error from the sign-out. With no plans known,
    // getPlans() first waits for the new request, so that error never reaches this subscriber.
    service.getPlans().subscribe((state) => told.push(state));
    await answer([plan(1)]);
    expect(told).toEqual([{ plans: [plan(1)], error: null }]);
  });

  it('asks nothing for a customer of the free app, who has no plans', async () => {
    await answer([]);
    profiles.next({ profile: { isPelmFree: true } as Profile, error: null });
    await settled();
    expect(requests()).toEqual([]);
    // The two streams differ on purpose: getPlans() reports an error, while getKnownPlans() holds
    // an empty list that no request would ever deliver.
    expect(states.at(-1)).toEqual(noPlans);
    expect(await firstValueFrom(service.getKnownPlans())).toEqual({ plans: [], error: null });
  });

  it('finds the charging pass that can be used, and one for past charges where there is none', async () => {
    const found: unknown[] = [];
    service.getDefaultEmspPlan().subscribe((plan) => found.push(plan?.id));
    await answer([plan(1), pass(2, { isUnpaid: true }), pass(3, { isUnsubscribed: true }), pass(4)]);
    expect(found).toEqual([4]);
    expect(await firstValueFrom(service.hasUnpaidPlanOfType(PlanType.Emsp))).toBe(true);
    expect((await firstValueFrom(service.getEmspPlanOfCharges()))?.id).toBe(4);

    void service.readAnew();
    await answer([plan(1), pass(2, { isUnpaid: true })]);
    // No pass is in use any more, so the second wish of getEmspPlanOfCharges() accepts the unpaid
    // one.
    expect((await firstValueFrom(service.getEmspPlanOfCharges()))?.id).toBe(2);
  });
});
