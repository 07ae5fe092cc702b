import { refuse } from '../server.ts';
import type { Customer } from '../world/customers.ts';
import type { Endpoints } from './endpoints.ts';

type Reported = Required<Customer['reported']>;

export default {
  'v3 GET /customer/profile': ({ customer }) => customer.profile,

  'v3 GET /customer/plans': ({ customer, query }) =>
    customer.plans.filter(({ isUnsubscribed }) => !isUnsubscribed || query['includeUnsubscribedPlans'] === 'true'),

  'v2 POST /customer/optin-preferences': ({ customer, body }) => {
    const optins = body as Reported['optins'];
    if (!Array.isArray(optins) || !optins.every(({ type, isSelected }) => type && typeof isSelected === 'boolean')) {
      refuse(400, 'expects a list of { type, isSelected }');
    }
    customer.reported.optins = optins;
  },

  'v2 POST /customer/terms-conditions': ({ customer, body }) => {
    const terms = body as Reported['terms'] | undefined;
    if (!terms?.accepted || !terms.termsConditionsVersion || !/^\d+\.\d+\.\d+$/.test(terms.appVersion)) {
      refuse(400, 'expects { accepted: true, appVersion: "1.2.3", termsConditionsVersion }');
    }
    customer.reported.terms = terms;
  },

  'v2 PUT /customer/application-last-usage': ({ customer }) => {
    customer.reported.lastUsage = new Date().toISOString();
  },

  'v2 PUT /customer/mailing-preference': ({ customer, body }) => {
    const { hasMailingConsent } = (body ?? {}) as { hasMailingConsent?: unknown };
    if (typeof hasMailingConsent !== 'boolean') refuse(400, 'expects { hasMailingConsent }');
    customer.profile.hasMailingConsent = hasMailingConsent;
  },
} satisfies Endpoints;
