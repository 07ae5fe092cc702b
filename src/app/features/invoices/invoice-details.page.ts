/*
 * Shows the invoice list under a heading that leads back to the home tab, with a rating prompt
 * above and pull-to-refresh. One signal, fed by the invoices service, is split in the template
 * into the list, an empty flag and an error flag for the history component. Pulling down asks the
 * service to load again; the page itself keeps no copy of the result.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '@ngx-translate/core';

import { NewsMessageDestination } from '@core/config/news-message-destination';
import { InvoicesService } from '@domain/billing/invoices.service';
import { RatingComponent } from '@domain/rating/rating.component';
import { PageComponent } from '@kit/page/page.component';
import { SteadyDirective } from '@kit/steady/steady.directive';

import { InvoicesHistoryComponent } from './invoices-history.component';

/** All invoices of the plan that the home tab shows. */
@Component({
  selector: 'app-invoices-details',
  imports: [
    InvoicesHistoryComponent,
    IonRefresher,
    IonRefresherContent,
    PageComponent,
    RatingComponent,
    SteadyDirective,
    TranslatePipe,
  ],
  template: `
    <app-page
      class="road-scene"
      backUrl="/tabs/home"
      [heading]="'pages.invoices-details.latest-invoice.latest-invoice-title' | translate"
      [screen]="screenName"
    >
      <ion-refresher slot="fixed" (ionRefresh)="refreshInvoice($event)"><ion-refresher-content /></ion-refresher>
      <div appSteady class="content">
        <app-rating [destination]="ratingDestination" [screenName]="screenName" />
        <app-invoices-history
          [invoices]="response()?.invoices ?? null"
          [noInvoice]="response()?.invoices?.length === 0"
          [serverError]="!!response()?.error"
        />
      </div>
    </app-page>
  `,
  styles: `
    .content {
      padding: 0 var(--pelm-side) calc(16px + var(--safe-area-inset-bottom));
    }
  `,
})
export default class InvoiceDetailsPage {
  private readonly invoicesService = inject(InvoicesService);

  protected readonly ratingDestination = NewsMessageDestination.Invoices;
  protected readonly screenName = '/accueil/détail-factures';
  /**
   * Undefined until the service emits. The history then gets null with both flags false, which is
   * neither empty nor failed. A response with an empty list gives noInvoice true, and one with an
   * error gives serverError true.
   */
  protected readonly response = toSignal(this.invoicesService.getInvoices());

  /** Ends the refresher at once: the list itself shows that it loads. */
  protected refreshInvoice({ target }: { target: Pick<HTMLIonRefresherElement, 'complete'> }): void {
    // Nothing is awaited or returned here: what the page shows changes through the response signal
    // alone.
    this.invoicesService.loadInvoices();
    // The parameter type asks for no more than complete(), so a plain object with that method will
    // do in a test.
    void target.complete();
  }
}
