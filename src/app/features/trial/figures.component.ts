/*
 * Shows name and value lists, two bar charts and a ring chart with fixed figures. Picking a bar in
 * the first chart stores its index in `month`, and the output below looks up the label for it. The
 * legend beside the ring is built from the same `parts` as the chart, so the two cannot disagree.
 */
import { Component, signal } from '@angular/core';

import { IonIcon } from '@core/icons/ion-icon';
import type { ChartPart } from '@kit/chart/chart-part';
import { ChartComponent } from '@kit/chart/chart.component';
import { PriceComponent } from '@kit/price/price.component';

@Component({
  selector: 'app-kit-figures',
  imports: [ChartComponent, IonIcon, PriceComponent],
  template: `
    <section>
      <h2>Names and values</h2>
      <dl class="card rows fact-list">
        <div class="whole">
          <dt>N° et libellé de la voie</dt>
          <dd>12 rue de la République</dd>
        </div>
        <div>
          <dt>Code postal</dt>
          <dd>69002</dd>
        </div>
        <div>
          <dt>Ville</dt>
          <dd>Lyon</dd>
        </div>
        <div class="whole">
          <dt>IBAN Télépéage</dt>
          <dd>
            FR76xxxxxxxxxxxxxxxxxxxx185
            <button class="touch" aria-label="Modifier l’IBAN Télépéage">
              <ion-icon name="app-edit" aria-hidden="true" />
            </button>
          </dd>
        </div>
      </dl>
    </section>

    <section>
      <h2>Charts</h2>
      <div class="card rows">
        <app-chart kind="bars" name="Montant de mes factures" [parts]="months" (picked)="month.set($event)" />
        <output>{{ months[month()]?.label }}</output>
      </div>
      <div class="card rows"><app-chart kind="bars" name="Avec un avoir" [parts]="refunded" /></div>
      <div class="card rows">
        <app-chart kind="ring" name="Mes consos" [parts]="parts" />
        <dl class="figure-list">
          @for (part of parts; track part.label) {
            <div>
              <dt><i [style.color]="'var(--ion-color-' + part.color + ')'"></i>{{ part.label }}</dt>
              <dd><app-price [price]="part.value" /></dd>
            </div>
          }
        </dl>
      </div>
    </section>
  `,
  styleUrl: './kit.page.scss',
})
export class FiguresComponent {
  /**
   * -1 means that no bar is picked: `months[-1]` is undefined and the output stays empty. Index 3
   * gives `MAR`.
   */
  protected readonly month = signal(-1);
  /**
   * The values include a zero, so the chart also has to cope with a month without a bill.
   */
  protected readonly months = [
    { label: 'DÉC', value: 112.6 },
    { label: 'JAN', value: 27.45 },
    { label: 'FÉV', value: 0 },
    { label: 'MAR', value: 84.2 },
    { label: 'AVR', value: 38.9 },
    { label: 'MAI', value: 61.35 },
  ].map((month) => ({ ...month, action: month.label }));
  /**
   * `with` returns a copy, so `months` keeps its zero for `FÉV` while this list has -40 there. It
   * reads `this.months` and must therefore be declared after it.
   */
  protected readonly refunded = this.months.with(2, { label: 'FÉV', value: -40, action: 'FÉV' });
  /**
   * The colour is the end of a variable name: `secondary` becomes `var(--ion-color-secondary)` in
   * the legend. The values add up to 50.6, of which `Péage` is about 83%.
   */
  protected readonly parts: ChartPart[] = [
    { label: 'Péage', value: 42.1, color: 'secondary' },
    { label: 'Parking', value: 8.5, color: 'dark' },
  ];
}
