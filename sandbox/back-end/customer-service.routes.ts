/*
 * Gives guests and customers alike the phone number of the customer service.
 */
import type { CustomerServiceContact } from '@domain/assistance/assistance';
import type { Endpoints } from './endpoints.ts';

export default {
  'v2 GET /customer-service': (): CustomerServiceContact => ({ phone: '01 99 00 12 34' }),
} satisfies Endpoints;
