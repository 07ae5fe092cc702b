/*
 * Checks which page an incoming link leads to and which end date an extension brings, on the real
 * OptionTavikService with its collaborators replaced by fakes. Each test describes a customer, and
 * `create` turns that description into the answers of the fake login, configuration, plans and
 * profile. The option's own logic and the code that reads the subscription run for real, so the
 * tests cover both together. The last test alters the fakes after the service exists, to play a
 * session that ends halfway.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { firstValueFrom, of } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { ConfigService } from '@core/config/config.service';
import { LoggerService } from '@core/logging/logger.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { PlanType } from '@domain/customer/plan-type';
import { PlanService } from '@domain/customer/plan.service';
import { ProfileService } from '@domain/customer/profile.service';

import { OptionTavikService } from './option-tavik.service';
import { OptionType } from '../option-type';
import { ServiceApiBffService } from '../service-api-bff.service';

describe('OptionTavikService', () => {
  const open = vi.fn();

  // What a test can vary about the customer. A field left out takes the default in `create`:
  // logged in, option switched on, eligible, not subscribed.
  interface Customer {
    isGuest?: boolean;
    isEnabled?: boolean;
    profile?: object | null;
    endDate?: string;
  }
  // The default profile replaces only `undefined`, so a test can pass `null` for a profile that
  // failed to load, or `{}` for a loaded one without eligibility.
  function create({ isGuest, isEnabled = true, profile = { isOptionTavikEligible: true }, endDate }: Customer) {
    const { CONNECTED, NOT_CONNECTED } = AuthenticationStatus;
    // An end date is what makes the customer a subscriber. The option carries no commitment
    // status, so `isActivated` takes it as activated.
    const options = endDate ? [{ type: OptionType.OptionTavik, endDate }] : [];
    const auth = {
      isAuthorized: async () => !isGuest,
      getAuthenticationStatus: () => of(isGuest ? NOT_CONNECTED : CONNECTED),
    };
    // Fresh and known plans come from the same observable, so a test cannot depend on which of the
    // two is read.
    const plans = of({ plans: [{ type: PlanType.Telepeage, options }] });
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: AuthService, useValue: auth },
        {
          provide: ConfigService,
          useValue: { getOptionTavikEnabled: () => of(isEnabled), getPelmConfig: () => of(null) },
        },
        { provide: LoggerService, useValue: {} },
        { provide: ModalService, useValue: { open } },
        {
          provide: PlanService,
          useValue: { getPlans: () => plans, getKnownPlans: () => plans },
        },
        {
          provide: ProfileService,
          useValue: { getProfile: () => of({ profile }), readAnew: async () => true },
        },
        { provide: ServiceApiBffService, useValue: {} },
        { provide: TrackingService, useValue: {} },
      ],
    });
    return TestBed.inject(OptionTavikService);
  }

  // One day is added before the year. From 2028-02-28 that gives 2028-02-29, and a year later
  // 2029-02-28, as 2029 has no 29th. Adding the year first would end on 2029-03-01 instead.
  it.each([
    ['2027-12-31', '2029-01-01'],
    ['2028-02-28', '2029-02-28'],
    ['2027-06-30', '2028-07-01'],
  ])('lets who has it until %s extend it to %s', async (endDate, newEndDate) => {
    // Noon UTC keeps the calendar day the same in any time zone less than twelve hours away, so
    // the sums on days do not depend on the machine.
    const service = create({ endDate: `${endDate}T12:00:00Z` });
    expect(await firstValueFrom(service.calculateEndDateAfterExtension())).toEqual(new Date(`${newEndDate}T12:00:00Z`));
  });

  const endDate = '2027-12-31';
  // The subscription is looked at before eligibility, so a subscriber reaches the detail page even
  // without a profile, while a customer without a subscription then has no destination. Switching
  // the option off closes both ways.
  it.each<[string, Customer, string | undefined]>([
    ['a guest', { isGuest: true }, 'tabs/motorway'],
    ['a subscriber', { endDate }, 'tabs/home/option-tavik/detail'],
    ['a subscriber whose profile failed', { endDate, profile: null }, 'tabs/home/option-tavik/detail'],
    ['whoever may have it', {}, 'tabs/home/option-tavik/presentation'],
    ['whoever may not have it', { profile: {} }, undefined],
    ['a customer whose profile failed', { profile: null }, undefined],
    ['a subscriber while it is switched off', { endDate, isEnabled: false }, undefined],
  ])('a link finds the place for %s', async (_, customer, destination) => {
    // A `null` destination becomes `undefined` through `?.`, which is what the table expects for
    // customers who are led nowhere.
    expect((await create(customer).getDestinationForIncomingLink())?.join('/')).toBe(destination);
  });

  it('a link asks for no plans once the request for the profile has found that the session is over', async () => {
    const service = create({});
    const getPlans = vi.spyOn(TestBed.inject(PlanService), 'getPlans');
    // The first login check must still pass, so the session ends only inside the profile request.
    // Replacing `isAuthorized` on the injected fake works because the services hold that same
    // object.
    vi.spyOn(TestBed.inject(ProfileService), 'readAnew').mockImplementation(async () => {
      TestBed.inject(AuthService).isAuthorized = async () => false;
      return false;
    });
    await service.getDestinationForIncomingLink();
    // Only a call with `true` is ruled out; `getPlans` may still be called without it.
    expect(getPlans).not.toHaveBeenCalledWith(true);
  });
});
