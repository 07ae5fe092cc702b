/*
 * Draws one button per route and reports the position of the one that was tapped. The component
 * keeps no choice of its own: the highlight follows the index that the parent passes in, by way of
 * aria-pressed, on which the styles rely as well. A tap therefore changes nothing on screen until
 * the parent answers with a new index.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { FormatDistancePipe } from '@kit/pipes/format-distance.pipe';
import { FormatDurationPipe } from '@kit/pipes/format-duration.pipe';
import { PriceComponent } from '@kit/price/price.component';

export interface AlternateRouteMenuItem {
  /** In metres. */
  distance: number;
  /** In minutes. */
  duration: number;
  /** In euros: 0 where the road is free, null where nobody knows. */
  tollAmount: number | null;
}

/** The routes of a travel side by side: how long, how far and for how much. */
@Component({
  selector: 'app-alternate-routes-menu',
  imports: [FormatDistancePipe, FormatDurationPipe, IonIcon, PriceComponent, TranslatePipe],
  template: `
    @for (item of menuItems(); track $index) {
      <button type="button" [attr.aria-pressed]="$index === activeItem()" (click)="itemSelected.emit($index)">
        <span>{{ item.duration | formatDuration }} - {{ item.distance | formatDistance }}</span>
        <span class="toll">
          <ion-icon name="app-banknote" aria-hidden="true" />
          @if (item.tollAmount === null) {
            --
          } @else if (item.tollAmount === 0) {
            {{ 'pages.travel-multimap.no-toll' | translate }}
          } @else if (item.tollAmount > 0) {
            <app-price [price]="item.tollAmount" />
          }
        </span>
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
    }
    button {
      display: grid;
      flex: 1;
      align-content: center;
      justify-items: center;
      min-height: 52px;
      padding: 0 2px;
      border-bottom: 3px solid var(--ion-color-light-medium);
      font: condensed 600 1rem/1.334 var(--ion-font-family);
      text-align: center;
      text-wrap: balance;
    }
    [aria-pressed='true'] {
      border-color: var(--ion-color-secondary);
      background: var(--ion-color-secondary);
      color: #fff;
      font-weight: 700;
    }
    ion-icon {
      width: 14px;
      height: 8px;
      margin-right: 1px;
      vertical-align: 1px;
    }
    app-price {
      margin-left: 3px;
    }
  `,
})
export class AlternateRoutesMenuComponent {
  /**
   * Null must not become 0 on the way here, or an unknown price would read as a free road: null
   * shows as two dashes, 0 as the text for no toll and 38.6 as a price.
   */
  readonly menuItems = input<readonly AlternateRouteMenuItem[]>([]);
  /**
   * Counts from 0, so the first route is highlighted by default. An index outside the list
   * highlights none.
   */
  readonly activeItem = input(0);

  /**
   * Fires for the active route too, so the listener has to check whether anything changes.
   */
  readonly itemSelected = output<number>();
}
