/*
 * Shows one connector as an icon beside its translated type and a line of details. The template
 * takes the icon's path, the translation key and the details from the charging location service,
 * so the class itself computes nothing. Without a connector type the bold name is left out, while
 * the icon and the details are still drawn.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';

import type { ChargingConnector } from './charging-location';
import { ChargingLocationService } from './charging-location.service';

/** What a plug looks like and is called, and how fast it charges. */
@Component({
  selector: 'app-connector',
  imports: [IonIcon, TranslatePipe],
  template: `
    @let type = connector().connectorType;
    <ion-icon aria-hidden="true" [src]="chargingLocationService.getConnImgSrc(type)" />
    <p>
      @if (type) {
        <b>{{ chargingLocationService.connectorTypeToTranslationKey(type) | translate }}</b>
      }
      <span class="soft">{{ chargingLocationService.getConnectorDisplayedDetails(connector()).join(' / ') }}</span>
    </p>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
    }
    ion-icon {
      font-size: 24px;
    }
    b {
      display: block;
      line-height: 1.4;
      font-weight: 600;
    }
    .soft {
      display: block;
    }
  `,
})
export class ConnectorComponent {
  /**
   * Protected rather than private, because the template calls it.
   */
  protected readonly chargingLocationService = inject(ChargingLocationService);

  readonly connector = input.required<ChargingConnector>();
}
