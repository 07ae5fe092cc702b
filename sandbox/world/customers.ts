/*
 * Creates the sandbox's customers with their profiles, plans and token claims. Each starts as a
 * short sketch, from which one function fills in the whole record: numbers follow from the id,
 * some rights from whether there is a pass, and the sketch's own profile fields win at the end.
 * The list is then read through customers(), by id or by a hint from sign-in. State elsewhere can
 * hang on these very objects, as the charges do on the plans.
 */
import type { OptinPreference, Profile as AppProfile, TermsAcceptance } from '@domain/customer/profile';
import type { Sent } from '../sent.ts';
import { inDays } from './dates.ts';
import { chargingPlan, dovel, tavik, tollPlan, type Plan } from './plans.ts';
import { part } from './world.ts';

/** The app's own record has no mailing consent, as the app only sends it. */
type Profile = Sent<AppProfile> & { hasMailingConsent: boolean };

export interface Customer {
  /** The subject of the customer's tokens. */
  id: string;
  /** What the sign-in page says about this customer. It does not list a customer without a text. */
  situation?: string;
  profile: Profile;
  /**
   * Charges are stored by plan object in charges.ts, so a plan replaced by a copy loses its
   * charge.
   */
  plans: Plan[];
  /** The customer numbers in the ID token. The access token has others only when the customer has to connect again. */
  idTokenClaims: Record<string, string>;
  /**
   * Holds id_zimet too, unless that is '0', and id_nask if there is a pass.
   */
  accessTokenClaims: Record<string, string>;
  /** Whether an order of a paid option is refused, although the customer's profile allows it. */
  isRefusedOptions: boolean;
  /** What the app reported of the customer. */
  reported: {
    /**
     * These fields stay absent until something is reported, as a new customer starts with an empty
     * object.
     */
    optins?: Sent<OptinPreference>[];
    terms?: TermsAcceptance;
    lastUsage?: string;
    /** Whether the partner's offer was taken: that is possible once. */
    partnerOffer?: true;
  };
}

/**
 * Just what sets one customer apart; customer() supplies the rest.
 */
interface Sketch {
  id: string;
  situation?: string;
  name: [first: string, last: string];
  /**
   * Left out, it becomes '0', and the access token then has no id_zimet.
   */
  idZimet?: string;
  plans?: Plan[];
  /**
   * Replaces whole top-level fields, without merging: a new contact must bring its phone and fax
   * too.
   */
  profile?: Partial<Profile>;
  isRefusedOptions?: boolean;
}

function customer({
  id,
  situation,
  name: [firstname, lastname],
  idZimet = '0',
  plans = [],
  profile,
  isRefusedOptions = false,
}: Sketch): Customer {
  // The id 20417735 gives the customer number 720417735.
  const customerNumber = `7${id}`;
  // Any pass counts here, even one that is yet to be activated. It adds a second number to the
  // tokens, and turns canAddAbo and isPelmElecEligible off by default.
  const hasPass = plans.some(({ type }) => type === 'Emsp');
  const numbers: Record<string, string> = { mk_numero_client_teq: customerNumber };
  if (hasPass) numbers['mk_numero_client_emsp'] = `E${id}`;
  // The order of the spreads matters: the sketch's profile comes last, so it overrides both the
  // fixed and the derived values. The e-mail address is lowercased and loses its accents: NFD
  // splits é into a letter and a mark, and the mark is removed. Both claims objects copy the
  // numbers, so that one can change without the other.
  return {
    id,
    ...(situation && { situation }),
    profile: {
      isPro: false,
      personalInfo: { firstname, lastname, dateOfBirth: '1988-03-14T00:00:00.000Z' },
      companyInfo: undefined,
      address: {
        line1: '12 rue de la République',
        line2: undefined,
        line3: undefined,
        line4: undefined,
        zipCode: '69002',
        city: 'Lyon',
        country: { name: 'France' },
      },
      contact: {
        email: `${firstname}.${lastname}@exemple.fr`.toLowerCase().normalize('NFD').replace(/\p{M}/gu, ''),
        phone: undefined,
        mobile: '06 39 98 21 07',
        fax: undefined,
      },
      status: 'Ok',
      customerIdentifier: id,
      customerNumber,
      bankingInfo: [{ iban: 'FR76300990051220418376439185' }],
      unsubscribedDate: undefined,
      publicToken: `public-${id}`,
      hasMailingConsent: false,
      isPremium: false,
      isEmspCustomer: hasPass,
      isPelmFree: false,
      isPelmTeamEligible: true,
      isOptionTavikEligible: true,
      isOptionDovelEligible: true,
      isSponsoringEligible: true,
      isPelmElecEligible: !hasPass,
      isCoyoteOfferEligible: true,
      idZimet,
      otherAccountsSubscriptions: [],
      canAddAbo: !hasPass,
      ...profile,
    },
    plans,
    idTokenClaims: { ...numbers },
    accessTokenClaims: {
      ...numbers,
      ...(idZimet !== '0' && { id_zimet: idZimet }),
      ...(hasPass && { id_nask: `N${id}` }),
    },
    isRefusedOptions,
    reported: {},
  };
}

/**
 * Builds new customer objects on each call, with nothing reported yet.
 */
function createCustomers(): Customer[] {
  const disagreeing = customer({
    id: '20417741',
    situation: 'Tokens disagree: is asked to connect again',
    name: ['Marc', 'Vidal'],
    plans: [tollPlan('250 10 0471832', ['39557'])],
  });
  // Alters the ID token alone; the access token keeps 720417741. This mismatch is the whole case,
  // so the two must not be brought into line.
  disagreeing.idTokenClaims['mk_numero_client_teq'] = '720417700';

  // A plan marked isUnsubscribed has no transactions in monthOf.
  const ended = { isUnpaid: true, isUnsubscribed: true };
  // Turns off offers that customer() grants by default. It is spread first in a profile, so that
  // the fields after it can still differ.
  const nothingOffered = {
    isPelmTeamEligible: false,
    isOptionTavikEligible: false,
    isOptionDovelEligible: false,
    isSponsoringEligible: false,
    isPelmElecEligible: false,
    isCoyoteOfferEligible: false,
  };

  // The first customer's number goes into the token that badges.ts returns, so a change of order
  // can change that token. Accounts 20417738 and 20417748 name each other by idZimet and idPelm;
  // if one changes, the other has to follow. The latter has no situation, so the sign-in page does
  // not list it.
  return [
    customer({
      id: '20417735',
      situation: 'One toll plan, one badge',
      name: ['Camille', 'Marchand'],
      idZimet: '471826',
      plans: [tollPlan('250 10 0471826', ['39551'], { holidayVoucherBalance: 25 })],
    }),
    customer({
      id: '20417736',
      situation: 'Three badges, the option Dovel, a charging pass to activate',
      name: ['Julien', 'Lefort'],
      idZimet: '471827',
      plans: [
        tollPlan('250 10 0471827', ['39552', '39553', '39554'], {}, [dovel()]),
        chargingPlan('250 10 0471827', { emspPlanStatus: 'HasFirstPassToActivate' }),
      ],
    }),
    customer({
      id: '20417737',
      situation: 'Unpaid and terminated',
      name: ['Nadia', 'Perrin'],
      idZimet: '471828',
      plans: [tollPlan('250 10 0471828', ['39555'], ended)],
      profile: { ...nothingOffered, canAddAbo: false, status: 'UnpaidUnsubscribed', unsubscribedDate: inDays(-20) },
    }),
    customer({
      id: '20417742',
      situation: 'Toll plan unpaid, two charging passes suspended',
      name: ['Élise', 'Fabre'],
      idZimet: '471832',
      plans: [
        tollPlan('250 10 0471832', ['39561'], { isUnpaid: true }),
        chargingPlan('250 10 0471832'),
        chargingPlan('250 10 0471833', { id: 3, name: 'Pass Pelm Pro', isUnpaid: true }),
      ],
      profile: { status: 'Unpaid', canAddAbo: false },
    }),
    customer({
      id: '20417738',
      situation: 'Two toll accounts, the option Tavik, a charging pass in use',
      name: ['Hugo', 'Delmas'],
      idZimet: '471829',
      plans: [
        tollPlan('250 10 0471829', ['39556'], {}, [tavik()]),
        chargingPlan('250 10 0471829', { offerCode: 'SMOYS' }),
      ],
      profile: { isPremium: true, otherAccountsSubscriptions: [{ idZimet: '471830', idPelm: '20417748' }] },
    }),
    customer({
      id: '20417748',
      name: ['Hugo', 'Delmas'],
      idZimet: '471830',
      plans: [tollPlan('250 10 0471830', ['39560'], { name: 'Week-end', monthlyRate: '0 €/mois', options: [] })],
      profile: { otherAccountsSubscriptions: [{ idZimet: '471829', idPelm: '20417738' }] },
    }),
    customer({
      id: '20417739',
      situation: 'Company, with more badges than are listed',
      name: ['Transports', 'Garonne'],
      idZimet: '471831',
      plans: [
        tollPlan('250 10 0471831', ['39558', '39559'], { badgeCount: 12, name: 'Pro', monthlyRate: '2,49 €/mois' }),
      ],
      profile: {
        ...nothingOffered,
        isPro: true,
        personalInfo: undefined,
        companyInfo: { entityType: 'SARL', name: 'Transports Garonne', siret: '93948120600000' },
        contact: {
          email: 'contact@transports-garonne.exemple.fr',
          phone: '05 36 49 10 20',
          mobile: undefined,
          fax: '05 36 49 10 21',
        },
      },
    }),
    customer({
      id: '20417740',
      situation: 'Customer of the companion free app',
      name: ['Inès', 'Caron'],
      profile: { ...nothingOffered, isPelmFree: true, bankingInfo: undefined },
    }),
    customer({
      id: '20417743',
      situation: 'The option Dovel for a trip to come, the option Tavik about to end',
      name: ['Sarah', 'Benali'],
      idZimet: '471834',
      plans: [
        tollPlan('250 10 0471834', ['39562'], {}, [
          dovel({ startDate: inDays(4), endDate: inDays(11, '23:59'), commitmentStatus: 'Retractable' }),
          tavik({ startDate: inDays(-340), endDate: inDays(25, '23:59'), isExtendable: true }),
        ]),
      ],
    }),
    customer({
      id: '20417744',
      situation: 'Is offered the paid options, but may have none',
      name: ['Thomas', 'Girard'],
      idZimet: '471835',
      plans: [tollPlan('250 10 0471835', ['39563'])],
      isRefusedOptions: true,
    }),
    disagreeing,
  ];
}

export const customers = part(createCustomers);

/**
 * Takes the bare id, not the customer number with its leading 7; an unknown id gives undefined.
 */
export const findCustomer = (id: string): Customer | undefined => customers().find((customer) => customer.id === id);

/**
 * A company's name comes first, as such a customer may have no personalInfo.
 */
export const nameOf = ({ profile: { personalInfo, companyInfo } }: Customer): string =>
  companyInfo?.name ?? `${personalInfo?.firstname} ${personalInfo?.lastname}`;

/** The customer whom a number or an e-mail address names, as the app hands them to the sign-in page. */
export const findByHint = (hint: string): Customer | undefined =>
  customers().find(({ id, profile }) =>
    [id, profile.customerNumber, profile.idZimet, profile.contact?.email].includes(hint.trim()),
  );
