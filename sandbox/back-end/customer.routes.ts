/*
 * Reads the customer's profile and plans, and takes in what the app reports. Opt-ins, terms and
 * last usage go to `reported`, which no endpoint here reads back, while the mailing consent
 * changes the profile itself.
 */
import type { Plan } from '@domain/customer/plan';
import type { MailingPreference, OptinPreference, Profile, TermsAcceptance } from '@domain/customer/profile';
import type { Sent } from '../sent.ts';
import type { Endpoints } from './endpoints.ts';
import { recordIn, recordsIn } from './records.ts';

export default {
  'v3 GET /customer/profile': ({ customer }): Sent<Profile> => customer.profile,

  'v3 GET /customer/plans': ({ customer, query }): Sent<Plan>[] =>
    customer.plans.filter(({ isUnsubscribed }) => !isUnsubscribed || query.get('includeUnsubscribedPlans') === 'true'),

  'v2 POST /customer/optin-preferences': ({ customer, body }): void => {
    // The new list replaces the previous one as a whole, and each type needs at least one
    // character.
    customer.reported.optins = recordsIn<Sent<OptinPreference>>(body, { type: /./, isSelected: 'boolean' });
  },

  'v2 POST /customer/terms-conditions': ({ customer, body }): void => {
    customer.reported.terms = recordIn<TermsAcceptance>(body, {
      accepted: 'boolean',
      appVersion: /^\d+\.\d+\.\d+$/,
      termsConditionsVersion: /./,
    });
  },

  'v2 PUT /customer/application-last-usage': ({ customer }): void => {
    customer.reported.lastUsage = new Date().toISOString();
  },

  'v2 PUT /customer/mailing-preference': ({ customer, body }): void => {
    // The check comes before the assignment, so a refused body leaves the consent as it was.
    const { hasMailingConsent } = recordIn<MailingPreference>(body, { hasMailingConsent: 'boolean' });
    customer.profile.hasMailingConsent = hasMailingConsent;
  },
} satisfies Endpoints;
