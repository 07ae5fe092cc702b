/*
 * Draws a card with a connector, its price and whatever the parent puts inside the element.
 * Without a price, a message replaces both the price and that content, though Angular still
 * creates the content in the parent. The price's list is styled through `::ng-deep`, because
 * scoped styles do not reach elements inside another component.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DangerousGarbageHtmlComponent } from '@kit/dangerous-garbage-html/dangerous-garbage-html.component';

import type { ChargingConnector } from './charging-location';
import { ConnectorComponent } from './connector.component';

/** What a charge costs at a connector; below the price stands the content of the element. */
@Component({
  selector: 'app-connector-tariff',
  imports: [ConnectorComponent, DangerousGarbageHtmlComponent, TranslatePipe],
  template: `
    <article class="card">
      @if (connector().connectorType) {
        <app-connector [connector]="connector()" />
      }
      @if (price()) {
        <app-dangerous-garbage-html [garbageHTML]="price()" />
        <ng-content />
      } @else {
        <p>{{ 'pages.charging-point-rates.missing-rates' | translate }}</p>
      }
    </article>
  `,
  styles: `
    :host {
      display: block;
    }
    article {
      padding: 12px 16px;
    }
    app-connector {
      margin-bottom: 12px;
      padding-bottom: 12px;
      border-bottom: 1px solid var(--ion-border-color);
    }
    /* The back end sends a list: its first words are the price. */
    app-dangerous-garbage-html ::ng-deep {
      ul {
        margin: 0;
        padding: 0;
        list-style: none;
      }
      b {
        font-size: 1.1333rem;
      }
    }
  `,
})
export class ConnectorTariffComponent {
  /**
   * Its type may be missing; the card then starts with the price or the message.
   */
  readonly connector = input.required<ChargingConnector>();
  /** HTML of the back end; empty when there is no price. */
  readonly price = input<string>();
}
