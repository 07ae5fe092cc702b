import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';

import { IonIcon } from '@core/icons/ion-icon';
import { injectModalRef } from '@core/overlays/modal-ref';
import { ConnectorTariffComponent } from '@domain/charging/connector-tariff.component';
import { connectorsOf } from '@domain/charging/connectors';
import { PlanService } from '@domain/customer/plan.service';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';

import type { AreaChargingLocation } from '../area';

/** What a charge costs with the charging pass at each charging point of an area. */
@Component({
  selector: 'app-charging-evse-rates-area',
  imports: [CloseButtonComponent, ConnectorTariffComponent, IonIcon, TranslatePipe],
  template: `
    <header>
      <h2>{{ 'pages.charging-point-rates.area.title' | translate }}</h2>
      <app-close-button (click)="modalRef.close()" />
    </header>
    <div class="scroller" tabindex="0">
      @if (areRatesAvailable()) {
        <p class="pass">
          <ion-icon name="app-pass" aria-hidden="true" />
          {{ 'pages.charging-point-rates.rates-disclaimer' | translate }}
        </p>
        @for (evse of evses(); track evse) {
          <h3>
            @if ($count > 1) {
              {{ 'pages.charging-location.numbered-charging-point' | translate: { number: $index + 1 } }}
            } @else {
              {{ 'pages.charging-location.charging-point' | translate }}
            }
          </h3>
          @for (connector of evse.connectors; track connector) {
            <app-connector-tariff [connector]="connector" [price]="connector.pricing?.pricingHtml">
              @if (emspPlanChargingFee(); as fee) {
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
  readonly chargingLocation = input.required<AreaChargingLocation>();

  readonly modalRef = injectModalRef();

  protected readonly evses = computed(() => this.chargingLocation().evses);
  protected readonly areRatesAvailable = computed(() =>
    connectorsOf(this.chargingLocation()).some(({ pricing }) => pricing?.pricingHtml),
  );
  protected readonly emspPlanChargingFee = toSignal(
    inject(PlanService)
      .getDefaultEmspPlan()
      .pipe(map((plan) => plan?.chargingFee)),
  );
}
