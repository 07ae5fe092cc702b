/*
 * Lists how a driver can pay at a location: a note when bank cards are accepted, then one label
 * per provider. Both parts are computed from the location input, so they follow it when it
 * changes. While there is no location the provider list is empty and its markup is left out.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';

import type { ChargingLocation } from './charging-location';
import { ChargingLocationService } from './charging-location.service';

/** The bank card and the providers that a charging location accepts, the charging pass first. */
@Component({
  selector: 'app-payment-methods',
  imports: [IonIcon, TranslatePipe],
  template: `
    @if (takesCards()) {
      <p class="card note-card">
        <ion-icon name="app-credit-card" aria-hidden="true" />
        {{ 'pages.charging-location.payment-methods-card-available' | translate }}
      </p>
    }
    @if (providers().length) {
      <ul class="label-row">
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
    li {
      gap: 6px;
      padding: 0 12px;
      background: var(--provider-ground, #fff);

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
  private readonly chargingLocationService = inject(ChargingLocationService);

  readonly location = input<ChargingLocation>();

  protected readonly takesCards = computed(() => this.chargingLocationService.hasCardPaymentAvailable(this.location()));
  /**
   * Subtracting the flags as numbers puts true before false, and the stable sort keeps the given
   * order within each group: A, pass, C becomes pass, A, C. toSorted works on a copy, so the
   * location's own array keeps its order. The template tracks rows by code, which should therefore
   * be unique within a location.
   */
  protected readonly providers = computed(() =>
    (this.location()?.msps ?? []).toSorted((a, b) => Number(b.isPelmMsp) - Number(a.isPelmMsp)),
  );
}
