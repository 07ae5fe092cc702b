import { fillLists } from '@core/api/fill-lists';

import type { OptinType } from './optin-type';

/** The signed-in customer. */
export interface Profile {
  isPro: boolean;
  /** None for a company. */
  personalInfo?: PersonalInfo;
  /** None for a private customer. */
  companyInfo?: CompanyInfo;
  address: Address;
  contact?: Contact;
  /** A `CustomerStatus`, in whatever case. */
  status?: string;
  customerIdentifier: string;
  customerNumber: string;
  bankingInfo?: BankAccount[];
  unsubscribedDate?: string;
  publicToken: string;
  isPremium?: boolean;
  isEmspCustomer?: boolean;
  /** Customer of the companion free app. */
  isPelmFree: boolean;
  isPelmTeamEligible?: boolean | null;
  isOptionTavikEligible?: boolean;
  isOptionDovelEligible?: boolean;
  isSponsoringEligible?: boolean;
  isPelmElecEligible?: boolean;
  isCoyoteOfferEligible?: boolean;
  /** The toll account in the back office; absent or "0" without one. */
  idZimet?: string;
  otherAccountsSubscriptions: OtherAccount[];
  canAddAbo: boolean;
}

export interface PersonalInfo {
  firstname?: string;
  lastname?: string;
  dateOfBirth?: string;
}

export interface CompanyInfo {
  entityType?: string;
  name?: string;
  siret?: string;
}

export interface Address {
  line1?: string;
  line2?: string;
  line3?: string;
  line4?: string;
  zipCode?: string;
  city?: string;
  country?: { name: string };
}

export interface Contact {
  email?: string;
  fax?: string;
  phone?: string;
  mobile?: string;
}

export interface BankAccount {
  iban: string;
}

export interface OtherAccount {
  idZimet?: string;
  idPelm?: string;
}

export interface OptinPreference {
  type: OptinType;
  isSelected: boolean;
}

export interface TermsAcceptance {
  accepted: true;
  /** As major.minor.patch. */
  appVersion: string;
  termsConditionsVersion: string;
}

export interface MailingPreference {
  hasMailingConsent: boolean;
}

/** The driving-assistant partner's page for this customer. */
export interface PartnerOffer {
  isValid: boolean;
  url?: string;
}

export const fillProfile = fillLists<Profile>({ otherAccountsSubscriptions: [] });
