/*
 * Receives the invoices and the state of their loading from its parent, and opens the document of
 * the invoice that was pressed. The list, the empty flag and the error flag are separate inputs,
 * so the parent has to keep them in step. Opening goes through the invoices service, and a
 * successful opening is reported to tracking.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { TrackingService } from '@core/tracking/tracking.service';
import type { Invoice } from '@domain/billing/invoice';
import { InvoiceSummaryComponent } from '@domain/billing/invoice-summary.component';
import { InvoicesService } from '@domain/billing/invoices.service';
import { SubInvoicesComponent } from '@domain/billing/sub-invoices.component';
import { DateFromStringPipe } from '@kit/pipes/date-from-string.pipe';
import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';
import { TitleCasePipe } from '@kit/pipes/title-case.pipe';
import { PriceComponent } from '@kit/price/price.component';
import { ServiceUnavailableComponent } from '@kit/service-unavailable/service-unavailable.component';

import { InvoicesHistoryChartComponent } from './invoices-history-chart.component';

/** The last months at a glance, then each invoice; a press opens its document. */
@Component({
  selector: 'app-invoices-history',
  imports: [
    DateFromStringPipe,
    FormatDateTimePipe,
    InvoiceSummaryComponent,
    InvoicesHistoryChartComponent,
    IonIcon,
    PriceComponent,
    ServiceUnavailableComponent,
    SubInvoicesComponent,
    TitleCasePipe,
    TranslatePipe,
  ],
  templateUrl: './invoices-history.component.html',
  styles: `
    ul {
      margin-bottom: -16px;
      padding: 0;
      border-top: 1px solid var(--ion-border-color);
    }
    b {
      display: block;
      font-weight: 600;
    }
    li > button > app-price {
      font-size: 1.1333rem;
    }
    @container (width < 20rem) {
      li > button {
        flex-wrap: wrap;
        row-gap: 0;

        > span {
          flex-basis: 100%;
        }
        > app-price {
          margin-left: auto;
        }
      }
    }
    app-invoice-summary + app-invoice-summary {
      margin-top: 24px;
    }
  `,
  host: { class: 'card card-block' },
})
export class InvoicesHistoryComponent {
  private readonly invoicesService = inject(InvoicesService);
  private readonly trackingService = inject(TrackingService);

  /** The newest first. */
  readonly invoices = input<Invoice[] | null>([]);
  /**
   * InvoiceDetailsPage sets this when the response carries an error. With a null list and both
   * flags false, no answer with invoices has come yet.
   */
  readonly serverError = input(false);
  /**
   * Not derived here from the length of the list: a parent that passes an empty list has to set
   * this too.
   */
  readonly noInvoice = input(false);

  /**
   * Takes from the invoice the three fields that the service asks for; invoiceType goes along with
   * the id and the file name.
   */
  protected openInvoicePdf({ fileName, id, invoiceType }: Invoice): void {
    this.invoicesService.openInvoice(fileName, id, invoiceType).subscribe({
      // Reported when the service emits and not on the press, so an attempt that fails is not
      // counted as a consulted invoice.
      next: () => this.trackingService.sendCTAEvent('/accueil/détail-factures', 'consulter-facture'),
      // Without a handler, RxJS would throw the error again as an unhandled one. Here a failure
      // ends the subscription and sends no event.
      error: () => {},
    });
  }
}
