/*
 * Checks which address each operation of PelmWebsitesLinksService hands to the browser and whether
 * it marks the profile cache as expired. A table drives one test per operation: create builds the
 * service with stubbed sites and services, the row's function calls it, and the recorded calls are
 * compared with the expected address. The mocks are shared by all tests and therefore reset before
 * each one. A separate test covers a browser that fails to open.
 */
import { TestBed } from '@angular/core/testing';
import { NEVER } from 'rxjs';

import { BrowserService } from '@core/device/browser.service';
import {
  APP_SECURITY_CUSTOMER_WEBSITE,
  MY_PREFERENCES_WEBSITE,
  SUBSCRIBER_ACCOUNT_MANAGEMENT_WEBSITE,
  VERSION_NAME,
} from '@core/environment/environment.tokens';
import { LoggerService } from '@core/logging/logger.service';

import { contractNumbersOf } from '../contract-numbers';
import type { Plan } from '../plan';
import { PlanType } from '../plan-type';
import { PlanService } from '../plan.service';
import { ProfileCacheService } from '../profile-cache.service';
import { ProfileService } from '../profile.service';
import { PelmWebsitesLinksService } from './pelm-websites-links.service';

describe('PelmWebsitesLinksService', () => {
  // Without spaces the first twelve digits are 250100471826, the customer reference. The remaining
  // 00123 is read as a number, hence the 123 in the expected paths.
  const badge = '250 10 0471826 00123';
  const open = vi.fn(async (_url: string) => {});
  const error = vi.fn();
  const setProfileCacheExpired = vi.fn();
  // The default version has a leading zero and a suffix in its last part, both of which must
  // vanish: 22.12.01-rc is sent as 22.12.1. As finished never emits, the empty ProfileService stub
  // is never asked to renew.
  const create = (version = '22.12.01-rc'): PelmWebsitesLinksService => {
    TestBed.configureTestingModule({
      providers: [
        { provide: SUBSCRIBER_ACCOUNT_MANAGEMENT_WEBSITE, useValue: 'https://sub.test' },
        { provide: APP_SECURITY_CUSTOMER_WEBSITE, useValue: 'https://security.test' },
        { provide: MY_PREFERENCES_WEBSITE, useValue: 'https://preferences.test' },
        { provide: VERSION_NAME, useValue: version },
        { provide: BrowserService, useValue: { open, finished: NEVER } },
        { provide: LoggerService, useValue: { error } },
        { provide: ProfileCacheService, useValue: { setProfileCacheExpired } },
        { provide: ProfileService, useValue: {} },
        {
          provide: PlanService,
          useValue: {
            // Runs the real contractNumbersOf on a minimal plan, so the contract number in the
            // addresses is computed and not stubbed.
            getCustomerTelepeageContractNumbers: () =>
              contractNumbersOf({ id: 1, customerReference: '250 10 0471826' } as Plan),
          },
        },
      ],
    });
    return TestBed.inject(PelmWebsitesLinksService);
  };

  beforeEach(() => {
    // The last test makes open reject, so its behaviour has to be set again and not merely its
    // calls cleared.
    open.mockReset().mockResolvedValue();
    error.mockClear();
    setProfileCacheExpired.mockClear();
  });

  // The order matters, as addresses are compared as whole strings: medium, version, then source,
  // with further parameters behind.
  const tracking = 'utm_medium=pelm-app&application_version=22.12.1&utm_source=';
  // The twelve digits of the customer reference, followed by 01 for the plan with id 1.
  const contract = '&num_contract_param=25010047182601';
  const site = 'https://sub.test';

  // Each row holds the test name, the call, the full address and, for pages that change the
  // profile, 'expires'. Some rows pin down the escaping: in 'été & co' the accents stay, the
  // spaces become plus signs and the ampersand becomes %26, while the token a=b turns into a%3Db.
  // The row with #ancv shows that the query goes before the fragment, and the rows without a
  // source that no question mark is left behind.
  it.each<[string, (links: PelmWebsitesLinksService) => unknown, string, 'expires'?]>([
    ['payInvoice', (l) => l.payInvoice(), `${site}/invoices-consos/factures?${tracking}regulariser-facture-impayee`],
    [
      'manageChequesVacances',
      (l) => l.manageChequesVacances(),
      `${site}/subscription?${tracking}gerer-solde-cheques-vacances${contract}#ancv`,
    ],
    ['viewAllBadges', (l) => l.viewAllBadges(), `${site}/badges?${tracking}voir-autre-badge-abo`],
    ['editAddress', (l) => l.editAddress(), `${site}/operation/billing-address?${tracking}modifier-adresse`, 'expires'],
    ['editContactInfo', (l) => l.editContactInfo(), `${site}/operation/contact?${tracking}modifier-contact`, 'expires'],
    ['openSponsoringPage', (l) => l.openSponsoringPage('plus'), `${site}/avantages/av-parrain?${tracking}plus`],
    ['openSponsoringPage, no source', (l) => l.openSponsoringPage(), `${site}/avantages/av-parrain`],
    ['profileInfos', (l) => l.profileInfos('x'), `${site}/profile/infos?${tracking}x`],
    ['profileInfos, no source', (l) => l.profileInfos(), `${site}/profile/infos`],
    ['viewConsumption', (l) => l.viewConsumption(), `${site}/invoices-consos/conso?${tracking}exporter-consos`],
    [
      'blockBadge',
      (l) => l.blockBadge(badge),
      `${site}/operation/opposition/123/diagnostic?${tracking}badge-perdu-vole${contract}`,
    ],
    [
      'orderBadgeSupport',
      (l) => l.orderBadgeSupport(badge),
      `${site}/operation/support-fix/123/choix-supp?${tracking}commande-support-fixation${contract}`,
    ],
    [
      'orderBadgeReplacement',
      (l) => l.orderBadgeReplacement(badge),
      `${site}/operation/badge-replacement/123/echange?${tracking}echange-badge-defectueux${contract}`,
    ],
    [
      'orderNewBadge',
      (l) => l.orderNewBadge(badge),
      `${site}/operation/new-badge/command?${tracking}ajouter-badge${contract}`,
    ],
    [
      'emspBlockPass',
      (l) => l.emspBlockPass(badge),
      `${site}/operation/opposition/123/diagnostic?${tracking}emsp-pass-perdu-vole`,
    ],
    [
      'emspOrderPassReplacement',
      (l) => l.emspOrderPassReplacement(badge),
      `${site}/operation/badge-replacement/123/echange?${tracking}emsp-echange-pass-defectueux`,
    ],
    [
      'emspOrderNewPass',
      (l) => l.emspOrderNewPass(badge),
      `${site}/operation/new-badge/command?${tracking}emsp-ajouter-pass`,
    ],
    ['emspManagePass', (l) => l.emspManagePass(badge), `${site}/emsp/abo-emsp?${tracking}emsp-gerer-pass`],
    [
      'editTlpBankingInfo',
      (l) => l.editTlpBankingInfo(badge),
      `${site}/operation/edit-iban?${tracking}modifier-IBAN${contract}&contract_type=0`,
      'expires',
    ],
    [
      'editEmspBankingInfo',
      (l) => l.editEmspBankingInfo('2'),
      `${site}/operation/edit-iban?${tracking}modifier-IBAN&num_contract_param=2&contract_type=1`,
      'expires',
    ],
    ['editProfile', (l) => l.editProfile(), `${site}/profile/infos?${tracking}edit-Profile`, 'expires'],
    [
      'addPlan, toll',
      (l) => l.addPlan(PlanType.Telepeage),
      `${site}/operation/new-abo/abonnement?${tracking}ajouter-abonnement`,
      'expires',
    ],
    [
      'addPlan, pass',
      (l) => l.addPlan(PlanType.Emsp, 'été & co'),
      `${site}/operation/electric?${tracking}été+%26+co`,
      'expires',
    ],
    ['appSecurityUpdatePassword', (l) => l.appSecurityUpdatePassword(), 'https://security.test/changer-mdp'],
    [
      'editCommunicationPreferences',
      (l) => l.editCommunicationPreferences('a=b'),
      'https://preferences.test/?token=a%3Db',
    ],
    ['manageOptions', (l) => l.manageOptions('gerer-options'), `${site}/options?${tracking}gerer-options`],
  ])('%s', async (_, operate, address, expires) => {
    operate(create());
    // The cache is marked in a callback after the promise of open has settled, so the check is
    // repeated until the count is right.
    await vi.waitFor(() => expect(setProfileCacheExpired).toHaveBeenCalledTimes(expires ? 1 : 0));
    // Comparing the whole list of calls also proves that exactly one page was opened, with the
    // address as the sole argument.
    expect(open.mock.calls).toEqual([[address]]);
  });

  // Passing means that openUrl catches the rejection, as the step that marks the cache runs only
  // if the promise is fulfilled.
  it('tells the log of a page that does not open, and has the profile read anew all the same', async () => {
    open.mockRejectedValue(new Error('no browser'));
    create('22.12').editAddress('x');
    // The error is logged before the cache is marked, so once this holds the log can be checked
    // too.
    await vi.waitFor(() => expect(setProfileCacheExpired).toHaveBeenCalled());
    // A version of two parts, like 22.12, is not shortened but replaced by 0.0.0.
    const url = `${site}/operation/billing-address?utm_medium=pelm-app&application_version=0.0.0&utm_source=x`;
    expect(error.mock.calls[0][0]).toEqual(new Error(`Unable to open Subscriber Website URL (${url})`));
  });
});
