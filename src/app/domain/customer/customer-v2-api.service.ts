/*
 * Describes the version 2 requests about the signed-in customer. Each method names its operation,
 * method and path, and leaves the rest to the inherited `call`, so the options passed here are all
 * that sets one request apart from another. Nothing is kept between calls.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';

import { BffApiV2Client } from '@core/api/bff-api-v2-client';
import type { IsQuiet } from '@core/network/is-quiet';
import type { Invoice, PdfDocument } from '@domain/billing/invoice';
import type { LastPendingTransaction, PendingTransactions } from '@domain/billing/pending-transactions';

import type { Plan } from './plan';
import type { MailingPreference, OptinPreference, Profile, TermsAcceptance } from './profile';

/** The signed-in customer's invoices, receipts and preferences; the app reads profile and plans from version 3. */
@Injectable({ providedIn: 'root' })
export class CustomerV2ApiService extends BffApiV2Client {
  /**
   * `isQuiet` is handed on unchanged, and left undefined when the caller gives none.
   */
  getInvoices(isQuiet?: IsQuiet): Observable<Invoice[]> {
    return this.call('getInvoices', { method: 'GET', path: '/customer/invoices', isQuiet });
  }

  getEmspInvoices(isQuiet?: IsQuiet): Observable<Invoice[]> {
    return this.call('getEmspInvoices', { method: 'GET', path: '/customer/emsp-invoices', isQuiet });
  }

  getInvoice(id: string): Observable<PdfDocument> {
    // The key in `required` has the same name as the placeholder in the path; rename both
    // together.
    return this.call('getInvoice', { method: 'GET', path: '/customer/invoices/{id}/pdf', required: { id } });
  }

  getEmspInvoice(id: string): Observable<PdfDocument> {
    return this.call('getEmspInvoice', { method: 'GET', path: '/customer/emsp-invoices/{id}/pdf', required: { id } });
  }

  getSubInvoice(id: string): Observable<PdfDocument> {
    return this.call('getSubInvoice', { method: 'GET', path: '/customer/subInvoices/{id}/pdf', required: { id } });
  }

  /**
   * Takes the plan id first, whereas `getPendingTransaction` expects the customer reference there.
   */
  getEmspPendingTransaction(planId?: number | null, isQuiet?: IsQuiet): Observable<PendingTransactions> {
    return this.call('getEmspPendingTransaction', {
      method: 'GET',
      path: '/customer/emsp-pending-transactions',
      query: { planId },
      isQuiet,
    });
  }

  /** `offerLibelle` is the name of the plan. */
  getTransactionReceipt(transactionId: string, offerLibelle: string): Observable<PdfDocument> {
    // Both values appear twice on purpose. The path has no placeholder for them, so `query` is
    // what puts them into the URL, while `required` marks them as indispensable.
    return this.call('getTransactionReceipt', {
      method: 'GET',
      path: '/customer/pending-transaction/receipt',
      required: { transactionId, offerLibelle },
      query: { transactionId, offerLibelle },
    });
  }

  postOptinPreferences(body: OptinPreference[]): Observable<unknown> {
    // One entry per type. The push service sends three with the same value and counts the call as
    // done when it does not fail, so an answer without a body is fine.
    return this.call('postOptinPreferences', {
      method: 'POST',
      path: '/customer/optin-preferences',
      body,
      mayBeEmpty: true,
    });
  }

  postTermsConditions(body: TermsAcceptance): Observable<unknown> {
    // The answer carries nothing typed; callers learn from it that the request succeeded.
    return this.call('postTermsConditions', {
      method: 'POST',
      path: '/customer/terms-conditions',
      body,
      mayBeEmpty: true,
    });
  }

  putApplicationLastUsage(): Observable<unknown> {
    // Sends no body, and is the one request here with `accept: false`.
    return this.call('putApplicationLastUsage', {
      method: 'PUT',
      path: '/customer/application-last-usage',
      accept: false,
      mayBeEmpty: true,
    });
  }

  updateMailingPreference(body: MailingPreference): Observable<unknown> {
    return this.call('updateMailingPreference', {
      method: 'PUT',
      path: '/customer/mailing-preference',
      body,
      mayBeEmpty: true,
    });
  }

  getProfile(): Observable<Profile> {
    // `keepsNull` lists the field in which a null is to be kept. The version 3 request lists the
    // same one.
    return this.call('getProfile', { method: 'GET', path: '/customer/profile', keepsNull: ['isPelmTeamEligible'] });
  }

  getPlans(includeOptionsBeingUpdated?: boolean | null): Observable<Plan[]> {
    // Version 3 has a second flag, for unsubscribed plans.
    return this.call('getPlans', {
      method: 'GET',
      path: '/customer/plans',
      query: { includeOptionsBeingUpdated },
    });
  }

  getPendingTransaction(customerReference?: string | null, planId?: number | null): Observable<PendingTransactions> {
    // Either argument may be missing or null, and both are handed on as they are.
    return this.call('getPendingTransaction', {
      method: 'GET',
      path: '/customer/pending-transactions',
      query: { customerReference, planId },
      keepsNull: ['planName'],
    });
  }

  getLastPendingTransaction(): Observable<LastPendingTransaction | null> {
    // `mayBeEmpty` goes with the `null` in the return type: having no last transaction is a
    // regular answer that callers must handle.
    return this.call('getLastPendingTransaction', {
      method: 'GET',
      path: '/customer/last-pending-transaction',
      keepsNull: ['planName'],
      mayBeEmpty: true,
    });
  }

  getVoucher(): Observable<unknown> {
    // Typed as unknown, so callers have to check the shape before they use it.
    return this.call('getVoucher', { method: 'GET', path: '/customer/holiday-voucher', mayBeEmpty: true });
  }
}
