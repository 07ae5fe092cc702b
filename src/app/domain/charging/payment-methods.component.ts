import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';

import type { ChargingLocation } from './charging-location';
import { hasCardPaymentAvailable } from './location-facts';

/** The bank card and the providers that a charging location accepts, the charging pass first. */
@Component({
  selector: 'app-payment-methods',
  imports: [IonIcon, TranslatePipe],
  template: `
    @if (takesCards()) {
      <p class="card note">
        <ion-icon name="app-credit-card" aria-hidden="true" />
        {{ 'pages.charging-location.payment-methods-card-available' | translate }}
      </p>
    }
    @if (providers().length) {
      <ul>
        @for (provider of providers(); track provider.code) {
          <li [class.pass]="provider.isPelmMsp">
            @if (provider.isPelmMsp) {
              <ion-icon name="app-pass" aria-hidden="true" />
            }
            {{ provider.label }}
          </li>
        }
      </ul>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 12px;
    }
    ul {
      display: flex;
      flex-wrap: wrap;
      gap: 8px;
      margin: 0;
      padding: 0;
      list-style: none;
    }
    li {
      display: flex;
      align-items: center;
      gap: 6px;
      min-height: 32px;
      padding: 0 12px;
      border-radius: var(--pelm-radius-small);
      background: var(--provider-ground, #fff);
      font-size: 0.8667rem;
      font-weight: 600;

      > ion-icon {
        font-size: 18px;
      }
    }
    .pass {
      background: var(--pelm-pass);
      color: #fff;
    }
  `,
})
export class PaymentMethodsComponent {
  readonly location = input<ChargingLocation>();

  protected readonly takesCards = computed(() => hasCardPaymentAvailable(this.location()));
  protected readonly providers = computed(() =>
    (this.location()?.msps ?? []).toSorted((a, b) => Number(b.isPelmMsp) - Number(a.isPelmMsp)),
  );
}
