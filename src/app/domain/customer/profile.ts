import type { OptinType } from './optin-type';

/** The signed-in customer. */
export interface Profile {
  isPro: boolean;
  /** Null for a company. */
  personalInfo: PersonalInfo | null;
  /** Null for a private customer. */
  companyInfo: CompanyInfo | null;
  address: Address;
  contact?: Contact | null;
  /** A `CustomerStatus`, in whatever case. */
  status: string | null;
  customerIdentifier: string;
  customerNumber: string;
  bankingInfo: BankAccount[] | null;
  unsubscribedDate: string | null;
  publicToken: string;
  isPremium: boolean | null;
  isEmspCustomer: boolean | null;
  /** Customer of the companion free app. */
  isPelmFree: boolean;
  isPelmTeamEligible?: boolean | null;
  isOptionTavikEligible: boolean | null;
  isOptionDovelEligible: boolean | null;
  isSponsoringEligible: boolean | null;
  isPelmElecEligible: boolean | null;
  isCoyoteOfferEligible: boolean | null;
  /** The toll account in the back office; absent or "0" without one. */
  idZimet?: string | null;
  otherAccountsSubscriptions: OtherAccount[];
  canAddAbo: boolean;
}

export interface PersonalInfo {
  firstname?: string | null;
  lastname?: string | null;
  dateOfBirth?: string | null;
}

export interface CompanyInfo {
  entityType?: string | null;
  name?: string | null;
  siret?: string | null;
}

export interface Address {
  line1?: string | null;
  line2?: string | null;
  line3?: string | null;
  line4?: string | null;
  zipCode?: string | null;
  city?: string | null;
  country?: { name: string } | null;
}

export interface Contact {
  email?: string | null;
  fax?: string | null;
  phone?: string | null;
  mobile?: string | null;
}

export interface BankAccount {
  iban: string;
}

export interface OtherAccount {
  idZimet?: string | null;
  idPelm?: string | null;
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
  url: string | null;
}
