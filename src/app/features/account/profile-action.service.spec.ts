/*
 * Checks which web address each external profile action ends up opening. The real action service
 * runs with fake plans, profile and browser, and the browser fake only collects addresses. Plans
 * are handed over at creation and are there at once, whereas the profile comes from a subject, so
 * that a test decides when it becomes known.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { NEVER, Subject, of } from 'rxjs';

import { BrowserService } from '@core/device/browser.service';
import {
  APP_SECURITY_CUSTOMER_WEBSITE,
  MY_PREFERENCES_WEBSITE,
  SUBSCRIBER_ACCOUNT_MANAGEMENT_WEBSITE,
} from '@core/environment/environment.tokens';
import { LoggerService } from '@core/logging/logger.service';
import { contractNumbersOf } from '@domain/customer/contract-numbers';
import type { Plan } from '@domain/customer/plan';
import { PlanService } from '@domain/customer/plan.service';
import type { Profile } from '@domain/customer/profile';
import { ProfileService, type ProfileState } from '@domain/customer/profile.service';
import { environment } from '@env/environment';

import { ProfileAction } from './profile-action';
import { ProfileActionService } from './profile-action.service';

describe('ProfileActionService', () => {
  // Only the fields that the tests need are filled in; the casts hide the rest from the compiler.
  const toll = { id: 1, customerReference: '250 10 0471826', badges: [{ number: '250 10 0471826 39551' }] } as Plan;
  const pass = { id: 2, badges: [] as Plan['badges'] } as Plan;
  const known: ProfileState = { profile: { publicToken: 'public-1' } as Profile, error: null };
  let opened: string[];
  // A plain subject does not replay: a state sent before the service subscribes would be lost and
  // the action would wait forever.
  let profiles: Subject<ProfileState>;

  // Sets up a new service and new recorders, so `opened` has to be read after this call. The
  // logger is an empty object: an action that fails would call a method it lacks, and the test
  // would fail instead of passing over a logged error.
  const create = (tollPlan: Plan | null = null, chargingPlan: Plan | null = null): ProfileActionService => {
    opened = [];
    profiles = new Subject();
    TestBed.configureTestingModule({
      providers: [
        environment.providers,
        { provide: SUBSCRIBER_ACCOUNT_MANAGEMENT_WEBSITE, useValue: 'https://sub.test' },
        { provide: APP_SECURITY_CUSTOMER_WEBSITE, useValue: 'https://security.test' },
        { provide: MY_PREFERENCES_WEBSITE, useValue: 'https://preferences.test' },
        { provide: BrowserService, useValue: { open: async (url: string) => opened.push(url), finished: NEVER } },
        { provide: LoggerService, useValue: {} },
        { provide: NavController, useValue: {} },
        { provide: ProfileService, useValue: { getProfile: () => profiles } },
        {
          provide: PlanService,
          useValue: {
            getDefaultTelepeagePlan: () => of(tollPlan),
            getDefaultEmspPlan: () => of(chargingPlan),
            // Answers from the toll plan whatever plans the test handed over.
            getCustomerTelepeageContractNumbers: () => contractNumbersOf(toll),
          },
        },
      ],
    });
    return TestBed.inject(ProfileActionService);
  };

  const { editBankingInfo, editEmspBankingInfo, editTlpBankingInfo } = ProfileAction;
  // The expected number is the customer reference without spaces, 250100471826, followed by 01;
  // the longer badge number does not appear in the address.
  const tollAccount = /edit-iban\?.*&utm_source=app&num_contract_param=25010047182601&contract_type=0$/;
  // The general profile page, where the customer lands when no single contract can be named.
  const profilePage = /\/profile\/infos\?.*&utm_source=app$/;
  // The missing badge, missing plan and two-plan cases all lead to the profile page. With two
  // plans the pattern ends right after 'infos', so that address must carry no parameters. The pass
  // is named by its plan id, 2, with contract type 1, the toll account with type 0.
  it.each([
    ['toll account', editTlpBankingInfo, toll, null, tollAccount],
    ['toll account, no badge yet', editTlpBankingInfo, { ...toll, badges: [] }, null, profilePage],
    ['toll account while the plans are unknown', editTlpBankingInfo, null, null, profilePage],
    ['pass', editEmspBankingInfo, toll, pass, /edit-iban\?.*&utm_source=app&num_contract_param=2&contract_type=1$/],
    ['pass that cannot be used', editEmspBankingInfo, toll, null, profilePage],
    ['only plan, toll', editBankingInfo, toll, null, tollAccount],
    ['only plan, pass', editBankingInfo, null, pass, /edit-iban\?.*&num_contract_param=2&contract_type=1$/],
    ['one of two plans', editBankingInfo, toll, pass, /^https:\/\/sub\.test\/profile\/infos$/],
    ['password', ProfileAction.changePassword, toll, null, /^https:\/\/security\.test\/changer-mdp$/],
  ])('opens the page for the customer’s %s', async (_, action, tollPlan, chargingPlan, address) => {
    await create(tollPlan, chargingPlan).performProfileAction(action, 'app');
    expect(opened).toEqual([expect.stringMatching(address)]);
  });

  it.each([
    ['opens the preferences once the profile is known', known, ['https://preferences.test/?token=public-1']],
    ['opens no preferences of an unknown customer', { profile: null, error: { message: 'down' } }, []],
  ])('%s', async (_, state, addresses) => {
    // Not awaited yet: the call runs as far as its subscription to the profile and stops there, so
    // the state sent below reaches it.
    const performed = create().performProfileAction(ProfileAction.communicationPreferences);
    // Nothing may open before the profile is known, since the address needs its token.
    expect(opened).toEqual([]);
    profiles.next(state);
    await performed;
    expect(opened).toEqual(addresses);
  });
});
