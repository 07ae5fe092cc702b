/*
 * Shows a carpooling park's name, capacity, description and a note that depends on `isMk`,
 * followed by a button that leads there. The class only declares inputs; the template makes the
 * choices and passes the location, distance and tracking values on to the button. Without a
 * location there is no button.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import type { LatLng } from '@core/utils/distance-calculator';
import type { Park } from '@domain/traffic/placemark';

import { GoToParkComponent } from './go-to-park.component';

/** A park where drivers meet to share a ride. */
@Component({
  selector: 'app-carpooling-park-preview-card',
  imports: [GoToParkComponent, TranslatePipe],
  template: `
    <h2>{{ 'pages.car-parks-around-me.carpooling-park' | translate }} {{ park().name }}</h2>
    @if (park().capacity; as capacity) {
      <p class="soft">{{ capacity }} places</p>
    }
    <div class="description" [innerHTML]="park().description"></div>
    @if (park().isMk) {
      <p class="info-box">{{ 'pages.car-parks-around-me.carpooling-parks-message' | translate }}</p>
    } @else {
      <p class="soft source">{{ 'pages.car-parks-around-me.carpooling-parks-hmk-message' | translate }}</p>
    }
    @if (parkLocation(); as parkLocation) {
      <app-go-to-park
        destinationType="parking-covoiturage"
        [name]="park().name"
        [parkLocation]="parkLocation"
        [screenPath]="screenPath()"
        [distance]="distanceFromCurrentPosition()"
        [floats]="classLocationButton() === 'low-position'"
        [distanceOnly]="distanceOnly()"
      />
    }
  `,
  styles: `
    :host {
      display: block;
      padding: 0 var(--pelm-side) 16px;
    }
    h2 {
      font-size: 1.2rem;
      line-height: 1.334;
    }
    .description {
      margin: 12px 0 16px;
    }
    .source {
      text-align: center;
      text-wrap: balance;
    }
  `,
})
export class CarpoolingParkPreviewCardComponent {
  /**
   * A capacity of 0 or none leaves out the line with the places, so the card never reads "0
   * places". The description is bound as HTML, which Angular sanitizes when it renders. No address
   * lines go to the button, so the travel summary gets two empty ones.
   */
  readonly park = input.required<Park>();
  /** In metres. */
  readonly distanceFromCurrentPosition = input<number | null>();
  /** Without it the card leads nowhere. */
  readonly parkLocation = input<LatLng>();
  /** What analytics call the page. */
  readonly screenPath = input('');
  /** In the low position, the button to the park stays in sight while the card scrolls. */
  readonly classLocationButton = input<'default-position' | 'low-position'>('default-position');
  /**
   * Handed on to the button; the card's own text stays the same either way.
   */
  readonly distanceOnly = input(false);
}
