import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import type { ChargingEvse } from '@domain/charging/charging-location';
import { ChargingLocationService } from '@domain/charging/charging-location.service';
import { EvseStatus } from '@domain/charging/evse-status';
import { FoldComponent } from '@kit/fold/fold.component';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

/** The card of a charging point: what can be plugged in there and whether it is free; its connectors unfold. */
@Component({
  selector: 'app-charging-point',
  imports: [FoldComponent, IonIcon, SecondaryButtonComponent, TranslatePipe],
  templateUrl: './charging-point.component.html',
  styleUrl: './charging-point.component.scss',
  host: { class: 'card', '[class.out]': 'status() === outOfOrder' },
})
export class ChargingPointComponent {
  protected readonly chargingLocationService = inject(ChargingLocationService);

  readonly evse = input.required<ChargingEvse>();
  /** The number of the point within its station; undefined for a station's only point. */
  readonly number = input<number>();
  readonly ratesAsked = output();

  protected readonly outOfOrder = EvseStatus.OutOfOrder;
  protected readonly connectorTypes = computed(() =>
    this.chargingLocationService.getDistinctConnectorTypes(this.evse().connectors),
  );
  protected readonly status = computed(() => {
    const status = this.evse().evseStatus?.status;
    return status === EvseStatus.Unknown ? undefined : status;
  });
}
