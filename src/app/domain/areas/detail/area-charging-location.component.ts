/*
 * Presents one charging location of an area: its operator, its state, its distinct connectors and
 * the ways to pay. The location comes in as an input, while the customer service tells whether the
 * user holds the charging pass. The button to the rates needs both a pass holder and a connector
 * with a charge type, and opens the rates of the same location in a modal.
 */
import { Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';

import { ModalService } from '@core/overlays/modal.service';
import { ConnectorComponent } from '@domain/charging/connector.component';
import { ChargingLocationService } from '@domain/charging/charging-location.service';
import { connectorsOf } from '@domain/charging/connectors';
import { EvseStatus } from '@domain/charging/evse-status';
import { PaymentMethodsComponent } from '@domain/charging/payment-methods.component';
import { PelmElectricService } from '@domain/customer/pass/pelm-electric.service';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

import type { AreaChargingLocation } from '../area';

/** Where one can charge at an area, and how it can be paid. Holders of the charging pass also see what it costs. */
@Component({
  selector: 'app-area-charging-location',
  imports: [ConnectorComponent, PaymentMethodsComponent, SecondaryButtonComponent, TranslatePipe],
  template: `
    <p class="pair">
      <span>
        @if (location().tradingLogoUrl; as logo) {
          <img class="brand" alt="" [src]="logo" />
        }
        <b>{{ location().cpoName }}</b>
      </span>
      @if (stateClass(location().locationStatus); as stateClass) {
        <span class="state" [class]="stateClass">
          {{ 'pages.charging-location.pool-status.' + location().locationStatus | translate }}
        </span>
      }
    </p>
    <div class="halves">
      @for (connector of chargingLocationService.getDistinctConnectors(location()); track connector) {
        <app-connector [connector]="connector" />
      }
    </div>
    @if (canDisplayRates() && rateAvailable(location())) {
      <app-secondary-button [text]="'pages.charging-location.rates-cta' | translate" (clicked)="openRates()" />
    }
    @if (location().msps.length || chargingLocationService.hasCardPaymentAvailable(location())) {
      <h4>{{ 'pages.charging-location.payment-methods-group-title' | translate }}</h4>
      <app-payment-methods [location]="location()" />
    }
  `,
  styles: `
    @use './section';

    :host {
      display: block;
      --provider-ground: var(--ion-color-light-medium);
    }
    .halves {
      margin-top: 12px;
    }
    h4 {
      margin-bottom: 8px;
    }
  `,
})
export class AreaChargingLocationComponent {
  protected readonly chargingLocationService = inject(ChargingLocationService);
  private readonly modalService = inject(ModalService);

  readonly location = input.required<AreaChargingLocation>();

  /**
   * Undefined until the customer service has answered, so the button to the rates stays hidden
   * meanwhile.
   */
  protected readonly canDisplayRates = toSignal(inject(PelmElectricService).getIsPelmElectricCustomer());

  /**
   * A missing status counts as unknown. Its empty class is falsy, so the template leaves out the
   * whole state label instead of showing an unknown one; 'Busy', for example, gives 'busy' and a
   * label.
   */
  protected stateClass(status = EvseStatus.Unknown): string {
    return { Available: 'good', Busy: 'busy', OutOfOrder: 'out', Unknown: '' }[status];
  }

  /**
   * One connector with a charge type is enough. Prices are not looked at, so the button can lead
   * to a modal that says the rates are unavailable.
   */
  protected rateAvailable(location: AreaChargingLocation): boolean {
    return connectorsOf(location).some(({ chargeType }) => chargeType);
  }

  /**
   * Loads the modal's component on demand and hands it the location as it is at the time of the
   * tap.
   */
  protected openRates(): void {
    void this.modalService.open(
      async () => (await import('./charging-evse-rates-area.component')).ChargingEvseRatesAreaComponent,
      { chargingLocation: this.location() },
      { cssClass: 'pop-in-modal', isTracked: true },
    );
  }
}
