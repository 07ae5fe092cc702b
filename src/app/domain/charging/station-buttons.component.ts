import { UpperCasePipe } from '@angular/common';
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { FormatDistancePipe } from '@kit/pipes/format-distance.pipe';
import { CheckLocationBtnComponent } from '@map/user-position/check-location-button.component';
import type { Position } from '@plugins/geolocation/geolocation';

/** The buttons that lead to a charging location's prices and to the location itself. */
@Component({
  selector: 'app-station-buttons',
  imports: [CheckLocationBtnComponent, FormatDistancePipe, TranslatePipe, UpperCasePipe],
  template: `
    @if (hasRates()) {
      <button type="button" (click)="ratesTapped.emit()">
        {{ 'pages.charging-location.see-pelm-rates' | translate }}
      </button>
    }
    @if (distance()) {
      <app-check-location-btn
        expand="block"
        [inlineButton]="true"
        [label]="'pages.charging-location.distance-charging-location' | translate"
        [distance]="distance() | formatDistance | uppercase"
        [showSpinner]="showSpinner()"
        (location)="located.emit($event)"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 12px;

      > * {
        flex: 1 0 calc(50% - 6px);
      }
    }
    button {
      position: relative;
      min-height: 35px;
      padding: 0 12px;
      border: 1.5px solid var(--ion-color-primary);
      border-radius: 18px;
      font-size: 0.8667rem;
      font-weight: 700;
      text-align: center;

      /* A finger's height. */
      &::after {
        content: '';
        position: absolute;
        inset: -6px 0;
      }
    }
  `,
})
export class StationButtonsComponent {
  readonly hasRates = input(true);
  /** In metres. When it is missing or 0, no way to the location is offered. */
  readonly distance = input<number>();
  /** Whether the page is opening the navigation. */
  readonly showSpinner = input(false);

  readonly ratesTapped = output();
  /** Where the driver is, or null when he cannot be found. */
  readonly located = output<Position | null>();
}
