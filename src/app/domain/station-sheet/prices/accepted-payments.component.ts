/*
 * Chooses between three ways of telling how to pay, all derived from the location input. With
 * neither providers nor card payment it says that nothing is known. Otherwise it shows a note
 * about the pass when every provider is one of its own, or else the list of payment methods. The
 * banner for the pass follows in both of these cases if the station is compatible with it.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import type { ChargingLocation } from '@domain/charging/charging-location';
import { ChargingLocationService } from '@domain/charging/charging-location.service';
import { PaymentMethodsComponent } from '@domain/charging/payment-methods.component';
import { PelmElectricAdBannerComponent } from '@domain/customer/pass/pelm-electric-ad-banner.component';

/** How a charge can be paid at a station, and the charging pass where it is one of the ways. */
@Component({
  selector: 'app-accepted-payments',
  imports: [PaymentMethodsComponent, PelmElectricAdBannerComponent, TranslatePipe],
  template: `
    <h3>{{ 'pages.charging-location.accepted-payment-methods-group-title' | translate }}</h3>
    @if (providers().length || takesCards()) {
      @if (isOnlyPelmPayment()) {
        <p class="card note-card">
          <img src="/assets/images/pass.svg" alt="" />
          <span>
            <b>{{ 'pages.charging-location.pelm-electric-compatible' | translate }}</b>
            {{ 'pages.charging-location.pay-with-pelm' | translate }}
          </span>
        </p>
      } @else {
        <app-payment-methods [location]="location()" />
      }
      @if (location()?.isPelmElectricCompatible) {
        <app-pelm-electric-ad-banner
          [displayCloseBtn]="false"
          [restrictDisplayByInteraction]="false"
          [screenName]="screenName()"
        />
      }
    } @else {
      <p class="card note-card">{{ 'pages.charging-location.no-payment-info-available' | translate }}</p>
    }
  `,
  styles: `
    @use '../tab';

    b {
      display: block;
    }
  `,
})
export class AcceptedPaymentsComponent {
  private readonly chargingLocationService = inject(ChargingLocationService);

  readonly location = input<ChargingLocation>();
  readonly screenName = input('');

  /**
   * A missing location or list counts as no providers, so the template can read the length at
   * once.
   */
  protected readonly providers = computed(() => this.location()?.msps ?? []);
  protected readonly takesCards = computed(() => this.chargingLocationService.hasCardPaymentAvailable(this.location()));
  /**
   * The length is tested first because every is true for an empty list. One provider with
   * isPelmMsp gives true; adding one without it gives false.
   */
  protected readonly isOnlyPelmPayment = computed(
    () => !!this.providers().length && this.providers().every(({ isPelmMsp }) => isPelmMsp),
  );
}
