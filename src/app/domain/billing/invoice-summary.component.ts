/*
 * Shows the month and amount of an invoice, then its debit date and its parts where they apply. An
 * amount of exactly 0 hides the debit date and the note below it. The list of parts must exist,
 * even if empty, because its length is read; fillInvoice sees to that.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';
import { TitleCasePipe } from '@kit/pipes/title-case.pipe';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';

import type { Invoice } from './invoice';
import { MonthWithAmountComponent } from './month-with-amount.component';
import { SubInvoicesComponent } from './sub-invoices.component';

/** The main facts of an invoice, or a placeholder while it loads. */
@Component({
  selector: 'app-invoice-summary',
  imports: [
    FormatDateTimePipe,
    MonthWithAmountComponent,
    SkeletonBlockComponent,
    SubInvoicesComponent,
    TitleCasePipe,
    TranslatePipe,
  ],
  template: `
    @if (invoice(); as invoice) {
      <app-month-with-amount [month]="invoice.invoiceDate" [amount]="invoice.totalAmount" />
      @if (invoice.totalAmount !== 0) {
        <p class="soft">
          {{ 'components.invoice.debit-date' | translate }}
          {{ invoice.invoiceDebitDate | formatDateTime: 'D MMMM YYYY' | titlecase }}<br />
          {{ 'components.invoice.not-modifiable' | translate }}
        </p>
      }
      @if (invoice.subInvoices.length) {
        <app-sub-invoices [subInvoices]="invoice.subInvoices" />
      }
    } @else {
      <app-month-with-amount loading />
      <app-skeleton-block [style]="{ width: '80%', height: '25px', margin: '12px 0 0' }" />
    }
  `,
  styles: `
    :host {
      display: block;
    }
    p {
      margin-left: 32px; /* below the month's name */
    }
    app-sub-invoices {
      margin-top: 12px;
    }
  `,
})
export class InvoiceSummaryComponent {
  /**
   * Null stands for loading, and nothing here shows an error. A parent whose request failed has to
   * replace this component, or the placeholder stays for good.
   */
  readonly invoice = input<Invoice | null>(null);
}
