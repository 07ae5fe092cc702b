/*
 * Offers variants of one test plan that differ in the number of badges and in the favourite route.
 * `planWith` fills in everything else, so a difference on screen comes from its two arguments.
 */
import type { Badge, Plan, PlanOption } from '@domain/customer/plan';
import { PlanType } from '@domain/customer/plan-type';

import type { MockResponse } from './mock-api';

/**
 * The options differ in name and description alone.
 */
const option = (name: string, description: string): PlanOption => ({
  name,
  description,
  detail: 'Incluse',
  isExtendable: false,
});

/** The plan has no reference of its own: consumptions and invoices are those of the customer's first plan. */
const planWith = (badgeCount: number, favoriteRoute?: Badge['favoriteRoute']): Plan => ({
  id: 0,
  type: PlanType.Telepeage,
  customerReference: '',
  name: 'Abonnement de test',
  description: 'Le télépéage sur toutes les autoroutes de France.',
  monthlyRate: '2,00 €/mois',
  options: [
    option('Parkings', 'Payez votre stationnement avec votre badge.'),
    option('Europe', 'Passez les péages de nos voisins.'),
    option('Alerte conso', 'Soyez prévenu de vos dépenses.'),
  ],
  badges: [{ number: '250 04 0000001 00001', options: [], favoriteRoute }],
  badgeCount,
  passes: [],
  passCount: 0,
  isUnpaid: false,
  isUnsubscribed: false,
  paymentOptions: [],
});

/**
 * Shared by both route variants, which leaves `editable` as their only difference.
 */
const route = 'Villefranche-Limas – Mâcon Sud';

/**
 * Each value is an array, even for a single plan, because it replaces the whole body of the
 * answer. Leaving out the route gives a badge whose `favoriteRoute` is undefined.
 */
export const plans: Record<string, MockResponse> = {
  nominal: { name: 'Cas nominal' },
  multipleBadges: { name: 'Plusieurs badges', value: [planWith(2)] },
  favoriteRoute: { name: 'Trajet préférentiel non éditable', value: [planWith(1, { name: route, editable: false })] },
  favoriteRouteEditable: {
    name: 'Trajet préférentiel éditable',
    value: [planWith(1, { name: route, editable: true })],
  },
};
