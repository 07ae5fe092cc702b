/*
 * Lists sub-invoices as buttons in the order in which they are given, with the flag and the name
 * of a country only at the start of a run. A tap opens the document through `InvoicesService`, and
 * its success is then reported to the statistics with the translated country name.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { TrackingService } from '@core/tracking/tracking.service';
import { PriceComponent } from '@kit/price/price.component';

import type { SubInvoice } from './invoice';
import { InvoiceType } from './invoice-type';
import { InvoicesService } from './invoices.service';

/** The parts of an invoice by country. Each row opens a document. */
@Component({
  selector: 'app-sub-invoices',
  imports: [IonIcon, PriceComponent, TranslatePipe],
  template: `
    <ul class="link-list">
      @for (subInvoice of subInvoices(); track subInvoice.id) {
        <li>
          <button type="button" (click)="openSubInvoicePdf(subInvoice)">
            @if (sameCountryAsPrecedent(subInvoices(), $index)) {
              <span class="following">
                {{ 'components.invoice.sub-invoice.consumption-summary-following' | translate }}
              </span>
            } @else {
              <img alt="" [src]="'./assets/images/countries-flags/' + subInvoice.country.code + '.svg'" />
              <span>
                {{ 'components.invoice.sub-invoice.consumption-summary' | translate }}
                {{ 'common.countries.' + subInvoice.country.code | translate }}
              </span>
            }
            <app-price [price]="subInvoice.amount" />
            <ion-icon name="app-chevron-forward" aria-hidden="true" />
          </button>
        </li>
      }
    </ul>
  `,
  styles: `
    :host {
      display: block;
    }
    ul {
      padding: 0;
      border-top: 1px solid var(--ion-border-color);
    }
    button {
      min-height: 44px;
      padding: 8px 0;
      font-size: 0.8667rem;
    }
    img {
      width: 20px;
      height: 20px;
    }
    .following {
      padding-left: 32px;
    }
  `,
})
export class SubInvoicesComponent {
  private readonly invoicesService = inject(InvoicesService);
  private readonly trackingService = inject(TrackingService);
  private readonly translateService = inject(TranslateService);

  readonly subInvoices = input.required<SubInvoice[]>();

  /**
   * Compares a row with its direct neighbour only: the codes FR, FR, ES, FR give false, true,
   * false, false. One heading per country therefore needs a list that arrives grouped by country.
   * The check of `index` comes first because the first row has no predecessor, and reading
   * `country` of undefined would throw.
   */
  protected sameCountryAsPrecedent(subInvoices: SubInvoice[], index: number): boolean {
    return index > 0 && subInvoices[index].country.code === subInvoices[index - 1].country.code;
  }

  protected openSubInvoicePdf({ fileName, id, country }: SubInvoice): void {
    // `instant` translates at the moment of the tap, so the name in the event follows the language
    // then in use.
    const name = this.translateService.instant(`common.countries.${country.code}`) as string;
    this.invoicesService.openInvoice(fileName, id, InvoiceType.Telepeage, true).subscribe({
      next: () => this.trackingService.sendCTAEvent('/accueil/détail-factures', `consulter-synthese-conso-${name}`),
      // The empty handler is needed: without it RxJS would report a failed opening as an unhandled
      // error. No event is sent in that case.
      error: () => {},
    });
  }
}
