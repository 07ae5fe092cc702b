/*
 * Loads the invoices of the selected plan and shares them with all readers through one subject. A
 * sign-in or a new plan starts a load, which runs through latest into fetch, and fetch publishes
 * the outcome. Signing out cancels and empties everything.
 */
import type { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { BehaviorSubject, type Observable, map, tap } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { ConfigService } from '@core/config/config.service';
import type { IsQuiet } from '@core/network/is-quiet';
import { RequestsToInterceptService } from '@core/network/requests-to-intercept.service';
import { HOUR_MS } from '@core/utils/dates';
import { FreshData } from '@core/utils/fresh-data';
import { CustomerV2ApiService } from '@domain/customer/customer-v2-api.service';
import { isSamePlan } from '@domain/customer/is-same-plan';
import type { Plan } from '@domain/customer/plan';
import { PlanType } from '@domain/customer/plan-type';
import { PlanService } from '@domain/customer/plan.service';

import { BillingDocumentsService } from './billing-documents.service';
import { type Invoice, type PdfDocument, fillInvoice } from './invoice';
import { InvoiceType } from './invoice-type';

/** Either the invoices, the newest first, or why there are none. */
export interface InvoicesResponse {
  /**
   * An empty list is a valid result, so getInvoices does not load again for it.
   */
  invoices: Invoice[] | null;
  error: HttpErrorResponse | null;
}

/** The invoices of the plan that the home tab shows. */
@Injectable({ providedIn: 'root' })
export class InvoicesService {
  private readonly billingDocumentsService = inject(BillingDocumentsService);
  private readonly configService = inject(ConfigService);
  private readonly customerV2ApiService = inject(CustomerV2ApiService);
  private readonly requestsToInterceptService = inject(RequestsToInterceptService);

  /** Null while signed out and while they load. */
  private readonly invoices$ = new BehaviorSubject<InvoicesResponse | null>(null);
  /**
   * Null until the first selection; no list is requested before that.
   */
  private plan: Plan | null = null;
  /**
   * Passes isQuiet on as a function, so fetch can ask it when a failure arrives and not just at
   * the start.
   */
  private readonly latest = new FreshData((isQuiet) => this.fetch(isQuiet), { maxAge: HOUR_MS });

  constructor() {
    inject(AuthService)
      .getAuthenticationStatus()
      .subscribe((status) => {
        if (status === AuthenticationStatus.CONNECTED) {
          this.loadInvoices();
        } else if (status === AuthenticationStatus.NOT_CONNECTED) {
          // Clears first, so that an answer still on its way cannot publish after the null.
          this.latest.clear();
          this.invoices$.next(null);
        }
      });
    inject(PlanService)
      .getSelectedPlan()
      .subscribe((selected) => {
        const plan = selected?.plan;
        if (plan && !isSamePlan(plan, this.plan)) {
          // Must be set before the load, since fetch picks the endpoint by the type of this plan.
          this.plan = plan;
          this.latest.clear();
          this.loadInvoices();
        }
      });
  }

  /** The invoices. They are first loaded when there are none yet, or when the last attempt failed. */
  getInvoices(): Observable<InvoicesResponse | null> {
    if (!this.invoices$.value?.invoices) {
      this.loadInvoices();
    }
    return this.invoices$.asObservable();
  }

  loadInvoices(): void {
    // Puts readers back to loading at once. refresh leaves this out, so old invoices stay visible
    // meanwhile.
    this.invoices$.next(null);
    if (this.plan) {
      void this.latest.load({ isChanged: true });
    }
  }

  /** Renews old invoices, for a visit to a page that shows them or unasked. */
  refresh({ isAsked = true } = {}): void {
    if (this.plan) {
      this.latest.refresh({ isAsked });
    }
  }

  /** The message to show in place of the invoices, false when there is none. */
  getMaintenanceStatus(force = false): Observable<string | false> {
    return this.configService.getInvoiceMaintenanceStatus(force);
  }

  /** True once the document is shown. */
  openInvoice(fileName: string, id: string, invoiceType: InvoiceType, isSubInvoice = false): Observable<boolean> {
    // The flag for a part is tested first, so invoiceType does not matter for sub-invoices. Id '1'
    // of type Emsp gives the pattern customer/emsp-invoices/.{1,}/pdf$, in which the middle stands
    // for the id.
    const [segment, request]: [string, (id: string) => Observable<PdfDocument>] = isSubInvoice
      ? ['subInvoices', (id) => this.customerV2ApiService.getSubInvoice(id)]
      : invoiceType === InvoiceType.Emsp
        ? ['emsp-invoices', (id) => this.customerV2ApiService.getEmspInvoice(id)]
        : ['invoices', (id) => this.customerV2ApiService.getInvoice(id)];
    // The request is handed over as a function, so that a document already at hand can be shown
    // without sending it.
    return this.billingDocumentsService.open(fileName, `customer/${segment}/.{1,}/pdf$`, () => request(id));
  }

  private fetch(isQuiet: IsQuiet): Observable<Invoice[]> {
    const answer =
      this.plan?.type === PlanType.Emsp ? this.loadEmspInvoices(isQuiet) : this.loadTelepeageInvoices(isQuiet);
    return answer.pipe(
      map((invoices) => invoices.map(fillInvoice)),
      tap({
        next: (invoices) => this.invoices$.next({ invoices, error: null }),
        // A quiet failure is not published and the known invoices stay. Any other one sets them to
        // null, which makes the next getInvoices load again.
        error: (error: HttpErrorResponse) => isQuiet() || this.invoices$.next({ invoices: null, error }),
      }),
    );
  }

  private loadTelepeageInvoices(isQuiet: IsQuiet): Observable<Invoice[]> {
    // The $ ends the pattern at the list, so a document's address such as customer/invoices/1/pdf
    // does not match.
    this.registerRequest('customer/invoices$');
    return this.customerV2ApiService.getInvoices(isQuiet);
  }

  private loadEmspInvoices(isQuiet: IsQuiet): Observable<Invoice[]> {
    this.registerRequest('customer/emsp-invoices$');
    return this.customerV2ApiService.getEmspInvoices(isQuiet);
  }

  private registerRequest(url: string): void {
    this.requestsToInterceptService.addRequestToIntercept({ url, openModalNetworkDisabled: true, retryRequest: true });
  }
}
