/*
 * Shows the latest invoice with a download button, or the reason why there is none. The
 * maintenance status comes first: its message replaces the invoices, and the request for them
 * starts when the status turns false. The template then tests in a fixed order: maintenance, an
 * invoice, an error, an answer without invoices, and last the skeletons for no answer yet. An
 * invoice therefore wins over an error in the same response.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, switchMap, take } from 'rxjs';

import { TrackingService } from '@core/tracking/tracking.service';
import { DownloadIconComponent } from '@domain/billing/download-icon.component';
import type { Invoice } from '@domain/billing/invoice';
import { InvoiceSummaryComponent } from '@domain/billing/invoice-summary.component';
import { InvoicesService } from '@domain/billing/invoices.service';
import { CardFooterComponent } from '@kit/card-footer/card-footer.component';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';
import { ServiceUnavailableComponent } from '@kit/service-unavailable/service-unavailable.component';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';

/**
 * Both events are filed under this page.
 */
const SCREEN_NAME = '/accueil/';

/** The latest invoice of the plan that the home tab shows, and the way to the others. */
@Component({
  selector: 'app-latest-invoice-summary',
  imports: [
    CardFooterComponent,
    DownloadIconComponent,
    InvoiceSummaryComponent,
    SecondaryButtonComponent,
    ServiceUnavailableComponent,
    SkeletonBlockComponent,
    TranslatePipe,
  ],
  template: `
    <header role="none">
      <h2>{{ 'pages.home.invoices.latest-invoice-label' | translate }}</h2>
      @if (latest(); as latest) {
        <button
          type="button"
          class="touch"
          [attr.aria-label]="'pages.home.invoices.download' | translate"
          (click)="openInvoicePdf(latest)"
        >
          <app-download-icon />
        </button>
      }
    </header>
    @if (maintenance() !== false) {
      <p>{{ maintenance() }}</p>
    } @else if (latest(); as latest) {
      <app-invoice-summary [invoice]="latest" />
      <app-card-footer>
        <app-secondary-button
          [text]="'pages.home.invoices.all-invoices-cta' | translate"
          (clicked)="openInvoiceDetails()"
        />
      </app-card-footer>
    } @else if (response()?.error) {
      <app-service-unavailable />
    } @else if (response()) {
      <p>{{ 'pages.home.invoices.no-invoice-message' | translate }}</p>
    } @else {
      <app-invoice-summary />
      <app-skeleton-block [style]="{ height: '2.0667rem', margin: '12px 0 0' }" />
    }
  `,
  styles: `
    header {
      min-height: 40px; /* the height of the button, also before there is one */
    }
  `,
  host: { class: 'card card-block' },
})
export class LatestInvoiceSummaryComponent {
  private readonly invoicesService = inject(InvoicesService);
  private readonly navController = inject(NavController);
  private readonly trackingService = inject(TrackingService);

  /**
   * Two signals subscribe to this: one follows the message for as long as the component lives, the
   * other waits for the first false and then asks for the invoices once. If a maintenance starts
   * later, its message covers the invoices, and when it ends the earlier response shows again
   * without a new request.
   */
  private readonly maintenance$ = this.invoicesService.getMaintenanceStatus();
  /** The message of a maintenance, shown in place of the invoices, or false. */
  protected readonly maintenance = toSignal(this.maintenance$, { initialValue: false });
  /** The invoices are not asked for before a maintenance has ended. */
  protected readonly response = toSignal(
    this.maintenance$.pipe(
      filter((message) => message === false),
      take(1),
      switchMap(() => this.invoicesService.getInvoices()),
    ),
  );
  /**
   * The first entry is taken as the latest, so this relies on the order in which the service lists
   * them. It is undefined during a maintenance, which also removes the download button from the
   * header, as that lies outside the template's maintenance test.
   */
  protected readonly latest = computed(() =>
    this.maintenance() === false ? this.response()?.invoices?.[0] : undefined,
  );

  protected openInvoicePdf({ fileName, id, invoiceType }: Invoice): void {
    // The download is reported when the service emits, not when the button is tapped, so a failed
    // one is not counted.
    this.invoicesService.openInvoice(fileName, id, invoiceType).subscribe({
      next: () => this.trackingService.sendCTAEvent(SCREEN_NAME, 'téléchargement-dernière-facture'),
      // Without an error callback RxJS would throw the failure as an uncaught error.
      error: () => {},
    });
  }

  protected async openInvoiceDetails(): Promise<void> {
    // Awaited, so the event is sent after the navigation has settled and not at all if it rejects.
    await this.navController.navigateForward('/invoices-details');
    this.trackingService.sendCTAEvent(SCREEN_NAME, 'détail-factures');
  }
}
