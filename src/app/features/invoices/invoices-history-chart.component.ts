/*
 * Turns invoices into one bar per past month and translates a press on a bar back into its
 * invoice. The months are computed once from both inputs; the bars are derived from them and the
 * press handler looks them up again. This works because both lists have the same order and length.
 * Without invoices nothing is drawn.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

import { TimeService } from '@core/language/time.service';
import type { Invoice } from '@domain/billing/invoice';
import { MonthNameComponent } from '@domain/billing/month-name.component';
import { type ChartPart, formatEuros } from '@kit/chart/chart-part';
import { ChartComponent } from '@kit/chart/chart.component';

import { previousMonths } from './invoice-months';

/** A bar for each of the last months; a press on it leads to its invoice. */
@Component({
  selector: 'app-invoices-history-chart',
  imports: [ChartComponent, MonthNameComponent, TranslatePipe],
  template: `
    @if (invoices().length) {
      <app-month-name>
        {{ 'pages.invoices-details.history-chart.from' | translate }} {{ maxMonthCount() }}
        {{ 'pages.invoices-details.history-chart.previous-months' | translate }}
      </app-month-name>
      <app-chart
        kind="bars"
        [name]="'pages.invoices-details.history-chart.name' | translate"
        [parts]="bars()"
        (picked)="open($event)"
      />
    }
  `,
  styles: `
    app-chart {
      margin: 8px 0 16px;
    }
  `,
})
export class InvoicesHistoryChartComponent {
  private readonly timeService = inject(TimeService);
  private readonly translateService = inject(TranslateService);

  readonly invoices = input<Invoice[]>([]);
  readonly maxMonthCount = input(12);
  readonly invoiceClicked = output<Invoice>();

  /**
   * Where a month has several invoices, the last match counts; in a list that runs from the newest
   * to the oldest, that is the earliest of the month.
   */
  private readonly months = computed(() => previousMonths(this.invoices(), this.maxMonthCount()));
  protected readonly bars = computed(() =>
    this.months().map(({ date, invoice }): ChartPart => {
      // Formatted in English whatever the language of the app, because the translation keys are
      // English: a date in December gives the key ending in 'short-months.december', shown in
      // French as DÉC.
      const month = this.timeService.format(date, 'MMMM', 'en').toLowerCase();
      const label = `pages.invoices-details.history-chart.short-months.${month}`;
      // A month without an invoice keeps its place as a bar of 0 and gets no action text, so the
      // index of a bar remains that of its month.
      const value = invoice?.totalAmount ?? 0;
      return {
        label: this.translateService.instant(label) as string,
        value,
        action: invoice && `${this.timeService.format(date, 'MMMM yyyy')} ${formatEuros(value)}`,
      };
    }),
  );

  /**
   * The argument is the position of the bar, not a calendar month: with six bars, 0 is the month
   * six months ago. A month without an invoice emits nothing.
   */
  protected open(month: number): void {
    const { invoice } = this.months()[month];
    if (invoice) {
      this.invoiceClicked.emit(invoice);
    }
  }
}
