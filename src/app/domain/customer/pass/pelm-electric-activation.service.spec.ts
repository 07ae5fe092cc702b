/*
 * Tests which passes count as waiting, how an activation ends and which plan a link selects. A
 * fake `PlanService` keeps the plans in one subject and the selection in one variable; its reading
 * methods share that subject, and a forced read first replaces the list by `reloaded`. The tests
 * set what they need of this state, call the service, and then look at the selection, the toasts
 * or the request.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, NEVER, defer, firstValueFrom, of, throwError } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { ConfigService } from '@core/config/config.service';
import { LoggerService } from '@core/logging/logger.service';
import { ToastMessageService } from '@core/utils/toast-message.service';

import { CustomerV3ApiService } from '../customer-v3-api.service';
import { EmspPlanStatus } from '../emsp-plan-status';
import type { Plan } from '../plan';
import { PlanType } from '../plan-type';
import { PlanService } from '../plan.service';
import { PelmElectricActivationService } from './pelm-electric-activation.service';

describe('PelmElectricActivationService', () => {
  const toll = { id: 1, type: PlanType.Telepeage, customerReference: 'A' } as Plan;
  // Passes have the `id` 2 under either customer reference, so a comparison by `id` alone would
  // find the wrong one.
  const pass = (emspPlanStatus: EmspPlanStatus, customerReference = 'A'): Plan =>
    ({ ...toll, id: 2, type: PlanType.Emsp, customerReference, emspPlanStatus }) as Plan;
  const { Active, HasFirstPassToActivate, HasPassToActivate } = EmspPlanStatus;

  const activateEmspPass = vi.fn();
  const toast = { success: vi.fn(), error: vi.fn() };
  let isEnabled: boolean;
  let isAuthorized: boolean;
  let status: BehaviorSubject<AuthenticationStatus>;
  let plans: BehaviorSubject<Plan[] | null>;
  let reloaded: Plan[];
  let selected: Plan | undefined;
  let service: PelmElectricActivationService;

  beforeEach(() => {
    // Also drops the return values of the mocks that are created once above, so that an answer set
    // by one test does not reach the next.
    vi.resetAllMocks();
    isEnabled = true;
    isAuthorized = true;
    status = new BehaviorSubject<AuthenticationStatus>(AuthenticationStatus.CONNECTED);
    plans = new BehaviorSubject<Plan[] | null>([]);
    selected = undefined;
    // With `defer` the list is replaced on subscription and not when the method is called, as a
    // request would behave.
    const states = (force = false) =>
      defer(() => {
        if (force) {
          plans.next(reloaded);
        }
        return of({ plans: plans.value, error: null });
      });
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        {
          provide: AuthService,
          useValue: { isAuthorized: async () => isAuthorized, getAuthenticationStatus: () => status },
        },
        { provide: ConfigService, useValue: { getPelmElectricEnabled: () => of(isEnabled) } },
        { provide: CustomerV3ApiService, useValue: { activateEmspPass } },
        { provide: LoggerService, useValue: { error: vi.fn() } },
        {
          provide: PlanService,
          useValue: {
            getPlans: states,
            getKnownPlans: states,
            readAnew: async () => (await firstValueFrom(states(true))).plans,
            getSelectedPlan: () => of(selected && { plan: selected, error: null }),
            // Selects by index in the current list, so an index found in the list before a reload
            // would select another plan.
            setSelectedPlan: (index: number) => (selected = plans.value?.[index]),
          },
        },
        { provide: ToastMessageService, useValue: toast },
      ],
    });
    service = TestBed.inject(PelmElectricActivationService);
  });

  // The third row has a toll plan whose status alone would fit, but without the type `Emsp` it
  // does not count. In the fourth the feature is off, which overrules a pass that waits.
  it.each([
    [pass(HasFirstPassToActivate), true, true, true],
    [pass(HasPassToActivate), true, true, false],
    [{ ...toll, emspPlanStatus: HasFirstPassToActivate }, true, false, false],
    [pass(HasFirstPassToActivate), false, false, false],
  ])('%o, with the feature on: %s, has a pass to activate: %s, a first one: %s', async (plan, enabled, any, first) => {
    isEnabled = enabled;
    plans.next([toll, plan]);
    const answers = [service.hasPassToActivate(), service.hasFirstPassToActivate()];
    expect(await Promise.all(answers.map((answer) => firstValueFrom(answer)))).toEqual([any, first]);
  });

  it('activates the pass of the selected plan, which stays selected among plans of the same number', async () => {
    selected = pass(HasFirstPassToActivate, 'B');
    // The pass at index 0 has the same `id` as the selected one but belongs to reference 'A'. Only
    // a match of both numbers leads to index 2.
    reloaded = [pass(Active, 'A'), toll, pass(Active, 'B')];
    activateEmspPass.mockReturnValue(of(null));
    await service.activatePass('4027183652907');
    expect(activateEmspPass).toHaveBeenCalledExactlyOnceWith(2, '4027183652907');
    expect(selected).toBe(reloaded[2]);
    expect(toast.success).toHaveBeenCalledOnce();
  });

  // The last column counts the error toasts first, then the success toasts. In the first row the
  // active pass of account 'A' must not be taken for a success of the one of account 'B'.
  it.each([
    ['tells of a failure when the pass still waits', HasPassToActivate, [1, 0]],
    ['tells of a success when only the answer was lost', Active, [0, 1]],
  ])('%s, as the plans say that are read again', async (_, statusNow, toasts) => {
    selected = pass(HasPassToActivate, 'B');
    reloaded = [pass(Active, 'A'), pass(statusNow, 'B')];
    // Status 0 means that no response arrived, so the request alone does not tell whether the pass
    // was activated.
    activateEmspPass.mockReturnValue(throwError(() => new HttpErrorResponse({ status: 0 })));
    await service.activatePass('4027183652907');
    expect([toast.error.mock.calls.length, toast.success.mock.calls.length]).toEqual(toasts);
    // Compares by identity: the list was read again, even where the activation failed.
    expect(plans.value).toBe(reloaded);
  });

  it('tells nobody else when the customer has signed out meanwhile', async () => {
    selected = pass(HasPassToActivate);
    // This request never answers, so only the sign-out can end the activation; otherwise the test
    // would run into its timeout.
    activateEmspPass.mockReturnValue(NEVER);
    const activation = service.activatePass('4027183652907');
    // The selected plan is awaited before the request starts, so the sign-out has to wait until
    // the request is under way.
    await vi.waitFor(() => expect(activateEmspPass).toHaveBeenCalled());
    status.next(AuthenticationStatus.NOT_CONNECTED);
    await activation;
    expect([toast.error.mock.calls.length, toast.success.mock.calls.length]).toEqual([0, 0]);
  });

  it('asks nothing where no pass waits', async () => {
    // An active pass fails the check at the start of `activatePass`, which then returns before any
    // request.
    selected = pass(Active);
    await service.activatePass('4027183652907');
    expect(activateEmspPass).not.toHaveBeenCalled();
  });

  // The last column is the index of the plan that ends up selected, or `undefined` for no
  // selection. In the first row the pass that waits, at index 2, wins over the active one at index
  // 1 and the toll plan at index 0.
  it.each([
    ['the plan that waits', true, [toll, pass(Active), pass(HasPassToActivate, 'B')], 2],
    ['else a plan with a pass', true, [toll, pass(Active)], 1],
    ['else the first plan', true, [toll], 0],
    ['none without plans', true, null, undefined],
    ['none for a guest', false, [toll], undefined],
  ])('a link leads home and selects %s', async (_, signedIn, customerPlans, index) => {
    isAuthorized = signedIn;
    plans.next(customerPlans);
    expect(await service.getDestinationForIncomingLink()).toEqual(['tabs', 'home']);
    expect(selected).toBe(index === undefined ? undefined : customerPlans![index]);
  });
});
