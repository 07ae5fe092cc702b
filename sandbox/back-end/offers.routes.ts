/*
 * Activates passes, hands out a partner offer, describes the loyalty operation and checks the
 * tracking of offers. Activation and the partner offer change the customer's data, so a second
 * call gets another answer than the first. The other two keep nothing.
 */
import type { PartnerOffer } from '@domain/customer/profile';
import type { LoyaltyOperation, PartnerOfferTracking } from '../../src/app/domain/options/club/loyalty';
import { originOf } from '../ports.ts';
import type { Sent } from '../sent.ts';
import { refuse } from '../server.ts';
import { inDays } from '../world/dates.ts';
import type { Endpoints } from './endpoints.ts';
import { recordIn } from './records.ts';

/** The number of a pass is valid when this sum of its digits is a multiple of ten. */
const checkSum = (digits: string): number =>
  [...digits]
    .reverse()
    .reduce((sum, digit, index) => sum + (index % 2 ? [...`${2 * +digit}`] : [digit]).reduce((a, b) => a + +b, 0), 0);

export default {
  'v3 POST /customer/activate-emsp-pass': ({ customer, query }): void => {
    const card = query.get('card') ?? '';
    // The digits of 4027183652907 add up to 50, so it passes. With 8 as its last digit the sum is
    // 51, and it is refused.
    if (!/^\d{13}$/.test(card) || checkSum(card) % 10) refuse(400, 'card is not the number of a pass');
    // The id is a number and is compared as text. The status has to end in `PassToActivate`, as
    // `HasFirstPassToActivate` does, and a plan without a status does not fit.
    const plan = customer.plans.find(
      ({ id, emspPlanStatus }) => `${id}` === query.get('planId') && /PassToActivate$/.test(emspPlanStatus ?? ''),
    );
    if (!plan) refuse(409, 'the plan has no pass to activate');
    // The new status no longer fits the search above, so activating again gets 409.
    plan.emspPlanStatus = 'Active';
  },

  'v3 GET /order-customer-area': ({ customer: { id, reported } }): Sent<PartnerOffer> => {
    // Must be read before the flag is set, or even the first call would be told that the offer is
    // gone. Later calls get null as the url.
    const isValid = !reported.partnerOffer;
    reported.partnerOffer = true;
    return { isValid, url: isValid ? `${originOf('sites')}/driving-assistant/pelm?customer=${id}` : undefined };
  },

  'v2 GET /loyalty/operations': (): Sent<LoyaltyOperation>[] => [
    {
      id: 'summer',
      endDate: inDays(40),
      content: {
        pelmTeamBlockHome: 'Cet été, <b>un cadeau vous attend</b> sur nos aires.',
        pelmTeamPage: {
          description:
            'Cet été, une Solvi vous est offerte pour un menu acheté sur nos aires. Saurez-vous toutes les collectionner&nbsp;?',
          reward: 'pour retirer votre Solvi en caisse',
          rewardConsumed: 'Votre Solvi a rejoint la collection. Bonne route avec elle&nbsp;!',
          iconUrl: `${originOf('files')}/area/offers/solvi.svg`,
        },
      },
    },
  ],

  'v2 POST /pelmteam/track': ({ body }): void => {
    // Called for its refusal of a wrong body. The record it returns is not used.
    recordIn<Sent<PartnerOfferTracking>>(body, {
      partnerId: /./,
      offerId: /./,
      type: /^(PartnerDisplayed|VoucherDisplayed)$/,
    });
  },
} satisfies Endpoints;
