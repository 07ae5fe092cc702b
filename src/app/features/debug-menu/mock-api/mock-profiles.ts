/*
 * Lets the profile call answer with a business customer in place of the account's own profile.
 */
import type { Profile } from '@domain/customer/profile';

import type { MockResponse } from './mock-api';

/**
 * Typed as a full Profile, so a field added to that type must be filled in here before it
 * compiles.
 */
const company: Profile = {
  isPro: true,
  companyInfo: { entityType: 'SARL', name: 'Transports d’Essai', siret: '00000000000018' },
  address: { line1: '1 rue de l’Essai', zipCode: '69000', city: 'Lyon', country: { name: 'France' } },
  contact: { email: 'pro@pelm.example', phone: '0199000010', mobile: '0699000010', fax: '0199000011' },
  customerIdentifier: '',
  customerNumber: '',
  bankingInfo: [],
  publicToken: '',
  isPelmFree: false,
  isPelmTeamEligible: null,
  otherAccountsSubscriptions: [],
  canAddAbo: false,
};

export const profiles: Record<string, MockResponse> = {
  nominal: { name: 'Particulier' },
  company: { name: 'Pro', value: company },
};
