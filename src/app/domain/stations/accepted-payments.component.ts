/*
 * Shows the ways to pay at one charging location, all derived from a single location input through
 * computed signals. The template first asks whether there is any provider or card payment, and
 * otherwise says that nothing is known. It then picks between one note for the pass alone and a
 * card note with a provider list. The banner for the pass hangs on a separate flag of the
 * location, not on the provider list.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import type { ChargingLocation } from '@domain/charging/charging-location';
import { hasCardPaymentAvailable } from '@domain/charging/location-facts';
import { PelmElectricAdBannerComponent } from '@domain/customer/pass/pelm-electric-ad-banner.component';

/** How a charge can be paid at a station, and the charging pass where it is one of the ways. */
@Component({
  selector: 'app-accepted-payments',
  imports: [IonIcon, PelmElectricAdBannerComponent, TranslatePipe],
  template: `
    <h3>{{ 'pages.charging-location.accepted-payment-methods-group-title' | translate }}</h3>
    @if (providers().length || takesCards()) {
      @if (isOnlyPelmPayment()) {
        <p class="card note">
          <img src="/assets/images/pass.svg" alt="" />
          <span>
            <b>{{ 'pages.charging-location.pelm-electric-compatible' | translate }}</b>
            {{ 'pages.charging-location.pay-with-pelm' | translate }}
          </span>
        </p>
      } @else {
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
      }
      @if (location()?.isPelmElectricCompatible) {
        <app-pelm-electric-ad-banner
          [displayCloseBtn]="false"
          [restrictDisplayByInteraction]="false"
          [screenName]="screenName()"
        />
      }
    } @else {
      <p class="card note">{{ 'pages.charging-location.no-payment-info-available' | translate }}</p>
    }
  `,
  styleUrl: './accepted-payments.component.scss',
})
export class AcceptedPaymentsComponent {
  /**
   * Undefined as long as the parent has no location; the computed values below then fall back to
   * an empty provider list.
   */
  readonly location = input<ChargingLocation>();
  readonly screenName = input('');

  protected readonly providers = computed(() => this.location()?.msps ?? []);
  protected readonly takesCards = computed(() => hasCardPaymentAvailable(this.location()));
  /**
   * The length check is needed because every() is true for an empty list: without it, a station
   * that takes cards but lists no provider would show the pass note. Two passes give true, a pass
   * and another provider give false.
   */
  protected readonly isOnlyPelmPayment = computed(
    () => !!this.providers().length && this.providers().every(({ isPelmMsp }) => isPelmMsp),
  );
}
