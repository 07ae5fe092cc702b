/*
 * Shows in a modal what each connector of an area's charging points costs with the customer's
 * pass. The plan service supplies two values, the offer code and the fee of the default plan, and
 * the prices are computed again whenever either of them or the location changes. The template
 * shows a placeholder until the offer code is known. After that it lists the tariffs if at least
 * one connector has a price, and otherwise says that rates are missing.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';

import { IonIcon } from '@core/icons/ion-icon';
import { injectModalRef } from '@core/overlays/modal-ref';
import type { ChargingConnector } from '@domain/charging/charging-location';
import { type ConnectorRates, getRates } from '@domain/charging/connector-rates';
import { ConnectorTariffComponent } from '@domain/charging/connector-tariff.component';
import { PlanService } from '@domain/customer/plan.service';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';

import type { AreaChargingLocation } from '../area';

/** What a charge costs with the charging pass at each charging point of an area. */
@Component({
  selector: 'app-charging-evse-rates-area',
  imports: [CloseButtonComponent, ConnectorTariffComponent, IonIcon, SkeletonBlockComponent, TranslatePipe],
  template: `
    <header>
      <h2>{{ 'pages.charging-point-rates.area.title' | translate }}</h2>
      <app-close-button (click)="modalRef.close()" />
    </header>
    <div class="scroller" tabindex="0">
      @if (offerCode() === undefined) {
        <app-skeleton-block [style]="{ height: '180px' }" />
      } @else if (areRatesAvailable()) {
        <p class="pass">
          <ion-icon name="app-pass" aria-hidden="true" />
          {{ 'pages.charging-point-rates.rates-disclaimer' | translate }}
        </p>
        @for (point of points(); track $index) {
          <h3>
            @if ($count > 1) {
              {{ 'pages.charging-location.numbered-charging-point' | translate: { number: $index + 1 } }}
            } @else {
              {{ 'pages.charging-location.charging-point' | translate }}
            }
          </h3>
          @for (tariff of point; track tariff.connector) {
            <app-connector-tariff [connector]="tariff.connector" [price]="tariff.rates?.html">
              @let fee = tariff.rates?.markup ?? 0;
              @if (fee > 0) {
                <p class="soft">
                  {{ 'pages.charging-point-rates.charging-fee-1' | translate }}{{ fee.toFixed(2)
                  }}{{ 'pages.charging-point-rates.charging-fee-2' | translate }}
                </p>
              }
            </app-connector-tariff>
          }
        }
      } @else {
        <p>{{ 'pages.charging-point-rates.missing-rates' | translate }}</p>
      }
    </div>
  `,
  styles: `
    :host {
      max-height: 85dvh;
      padding-bottom: 0;
      --pelm-shadow: 0 0 0 1px var(--ion-border-color); /* cards on a white ground have an edge */
    }
    .scroller {
      margin: 0 calc(-1 * var(--pelm-side));
      padding: 0 var(--pelm-side) calc(16px + var(--safe-area-inset-bottom));
      overflow-y: auto;
    }
    .pass {
      display: flex;
      align-items: center;
      gap: 12px;
      padding: 10px 16px;
      border-radius: var(--pelm-radius);
      background: var(--pelm-pass-pale);
      color: var(--pelm-pass);
      font-size: 0.8667rem;
      line-height: 1.385;
      font-weight: 600;

      > ion-icon {
        font-size: 24px;
      }
    }
    h3 {
      margin: 20px 0 8px;
      font-size: 1rem;
    }
    app-connector-tariff + app-connector-tariff {
      margin-top: 8px;
    }
    .soft {
      margin-top: 4px;
    }
  `,
  host: { class: 'pop-in' },
})
export class ChargingEvseRatesAreaComponent {
  private readonly planService = inject(PlanService);

  readonly chargingLocation = input.required<AreaChargingLocation>();

  readonly modalRef = injectModalRef();

  /** The offer of the customer's pass: undefined while it loads, null when it could not be read. */
  protected readonly offerCode = toSignal(this.planService.getEmspOfferCode());
  /**
   * Undefined until the default plan arrives, and also when there is no plan or it has no fee;
   * ratesOf then counts the fee as 0. It loads independently of the offer code, so a fee can
   * appear under prices that are already on screen.
   */
  private readonly chargingFee = toSignal(this.planService.getDefaultEmspPlan().pipe(map((plan) => plan?.chargingFee)));
  /** The connectors of each charging point, with their prices. */
  protected readonly points = computed(() =>
    this.chargingLocation().evses.map(({ connectors }) =>
      connectors.map((connector) => ({ connector, rates: this.ratesOf(connector) })),
    ),
  );
  /**
   * One price text is enough: with two charging points and a single priced connector, both points
   * are listed. An empty text does not count as a price. When the offer code is null no connector
   * has rates, so this is false and the template shows the message about missing rates.
   */
  protected readonly areRatesAvailable = computed(() =>
    this.points().some((point) => point.some(({ rates }) => rates?.html)),
  );

  /** The same rates as in the sheet of the charging location; where the area's record has no offers, its only price. */
  private ratesOf(connector: ChargingConnector): ConnectorRates | undefined {
    // Reading the signal here makes the computed points depend on it, so they are worked out again
    // once the code arrives.
    const offerCode = this.offerCode();
    // The type check turns away both undefined (still loading) and null (could not be read). The
    // fallback applies only when getRates gives null or undefined, and then pairs the connector's
    // own price text with the default plan's fee. With a fee of 0.5 the template prints 0.50 under
    // the tariff; with 0 it prints no fee line.
    return typeof offerCode === 'string'
      ? (getRates(connector, offerCode) ?? {
          html: connector.pricing?.pricingHtml ?? '',
          markup: this.chargingFee() ?? 0,
        })
      : undefined;
  }
}
