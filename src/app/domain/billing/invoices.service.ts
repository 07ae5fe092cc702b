import type { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { BehaviorSubject, type Observable, Subscription } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { ConfigService } from '@core/config/config.service';
import { RequestsToInterceptService } from '@core/network/requests-to-intercept.service';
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
  private plan: Plan | null = null;
  private request = Subscription.EMPTY;

  constructor() {
    inject(AuthService)
      .getAuthenticationStatus()
      .subscribe((status) => {
        if (status === AuthenticationStatus.CONNECTED) {
          this.loadInvoices();
        } else if (status === AuthenticationStatus.NOT_CONNECTED) {
          this.clear();
        }
      });
    inject(PlanService)
      .getSelectedPlan()
      .subscribe((selected) => {
        const plan = selected?.plan;
        if (plan && !isSamePlan(plan, this.plan)) {
          this.plan = plan;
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
    this.clear();
    if (this.plan) {
      const answer = this.plan.type === PlanType.Emsp ? this.loadEmspInvoices() : this.loadTelepeageInvoices();
      this.request = answer.subscribe({
        next: (invoices) => this.invoices$.next({ invoices: invoices.map(fillInvoice), error: null }),
        error: (error: HttpErrorResponse) => this.invoices$.next({ invoices: null, error }),
      });
    }
  }

  /** The message to show in place of the invoices, false when there is none. */
  getMaintenanceStatus(force = false): Observable<string | false> {
    return this.configService.getInvoiceMaintenanceStatus(force);
  }

  /** True once the document is shown. */
  openInvoice(fileName: string, id: string, invoiceType: InvoiceType, isSubInvoice = false): Observable<boolean> {
    const [segment, request]: [string, (id: string) => Observable<PdfDocument>] = isSubInvoice
      ? ['subInvoices', (id) => this.customerV2ApiService.getSubInvoice(id)]
      : invoiceType === InvoiceType.Emsp
        ? ['emsp-invoices', (id) => this.customerV2ApiService.getEmspInvoice(id)]
        : ['invoices', (id) => this.customerV2ApiService.getInvoice(id)];
    return this.billingDocumentsService.open(fileName, `customer/${segment}/.{1,}/pdf$`, () => request(id));
  }

  private clear(): void {
    this.request.unsubscribe();
    this.invoices$.next(null);
  }

  private loadTelepeageInvoices(): Observable<Invoice[]> {
    this.registerRequest('customer/invoices$');
    return this.customerV2ApiService.getInvoices();
  }

  private loadEmspInvoices(): Observable<Invoice[]> {
    this.registerRequest('customer/emsp-invoices$');
    return this.customerV2ApiService.getEmspInvoices();
  }

  private registerRequest(url: string): void {
    this.requestsToInterceptService.addRequestToIntercept({ url, openModalNetworkDisabled: true, retryRequest: true });
  }
}
