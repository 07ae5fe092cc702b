/*
 * Draws one label per kind of connector at a location, with the free and total numbers, an icon
 * and the power in kW. The grouping is left to ChargingLocationService, which also supplies the
 * translation key that names the icon for screen readers.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';

import type { ChargingLocation } from './charging-location';
import { ChargingLocationService } from './charging-location.service';

/** What is free at a charging location, by kind of connector. */
@Component({
  selector: 'app-station-connectors',
  imports: [IonIcon, TranslatePipe],
  template: `
    <ul class="label-row">
      @for (connector of connectors(); track connector.connectorType) {
        <li>
          <span class="state" [class]="connector.availableConnectors ? 'good' : 'busy'">
            <b>{{ connector.availableConnectors }}</b>/{{ connector.totalConnectors }}
            <ion-icon
              [src]="connector.imageUrl"
              [attr.aria-label]="
                chargingLocationService.connectorTypeToTranslationKey(connector.connectorType) | translate
              "
            />
          </span>
          {{ connector.power }} kW
        </li>
      }
    </ul>
  `,
  styles: `
    li {
      gap: 7px;
      padding-right: 7px;
      border: 1px solid var(--ion-border-color);
      white-space: nowrap;
    }
    .state {
      display: flex;
      align-items: center;
      align-self: stretch;
      padding: 0 6px;
      border-radius: 3px 0 0 3px;
      font-weight: 400;
    }
    b {
      font-size: 1rem;
    }
    ion-icon {
      margin-left: 5px;
      color: var(--ion-color-dark);
      font-size: 20px;
    }
  `,
})
export class StationConnectorsComponent {
  /**
   * Protected rather than private, because the template calls it for the icon's label.
   */
  protected readonly chargingLocationService = inject(ChargingLocationService);

  readonly location = input<ChargingLocation>();

  /**
   * Recomputed when the location changes; a missing location is passed on as undefined. The
   * template tracks rows by connectorType, so each type should occur once. A count of 0 is falsy
   * and gives the 'busy' look, so 0/4 is busy while 1/4 is already 'good'.
   */
  protected readonly connectors = computed(() =>
    this.chargingLocationService.getDistinctConnectorsInfos(this.location()),
  );
}
