/*
 * Shows a car park's name, address and way of entering, followed by a button that leads there. The
 * card computes only texts: the access method becomes the end of a translation key, and the
 * address becomes two lines for the travel summary. Everything else passes from its inputs to the
 * button, which exists only while a location is given.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import type { LatLng } from '@core/utils/distance-calculator';
import type { Park } from '@domain/traffic/placemark';
import { DangerousGarbageHtmlComponent } from '@kit/dangerous-garbage-html/dangerous-garbage-html.component';

import { GoToParkComponent } from './go-to-park.component';

/**
 * From the access method of a park to the last part of its translation key. `Partial` makes a
 * lookup possibly `undefined`, so the compiler keeps the reader aware of methods not listed here.
 */
const ACCESS_METHODS: Partial<Record<string, string>> = {
  ticket_in_badge_out: 'ticket-in',
  badge_in_badge_out: 'badge-in',
};

/** A car park that is paid with the toll badge. */
@Component({
  selector: 'app-car-park-preview-card',
  imports: [DangerousGarbageHtmlComponent, GoToParkComponent, TranslatePipe],
  template: `
    <h2>{{ 'pages.car-parks-around-me.car-park' | translate }} {{ park().name }}</h2>
    <app-dangerous-garbage-html class="soft" [garbageHTML]="park().address" />
    <p class="soft">{{ park().zipCode }} {{ park().city }}</p>
    <p class="access">
      @if (park().accessMethod !== '') {
        <img src="assets/images/car-parks/badge-t-orange.svg" width="48" alt="" />
      }
      {{ 'pages.car-parks-around-me.components.access-method.' + accessMethod() | translate }}
    </p>
    @if (parkLocation(); as parkLocation) {
      <app-go-to-park
        destinationType="parking-telepeage"
        [name]="park().name"
        [parkLocation]="parkLocation"
        [addressLines]="addressLines()"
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
    .access {
      display: flex;
      align-items: center;
      gap: 16px;
      margin-top: 24px;
      padding: 16px;
      border: 1px solid var(--ion-border-color);
      border-radius: var(--pelm-radius);
      line-height: 1.4;
    }
  `,
})
export class CarParkPreviewCardComponent {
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
   * Handed on to the button; the rest of the card does not change with it.
   */
  readonly distanceOnly = input(false);

  /**
   * Gives two entries in any case, since the button takes them by position. Without an address,
   * zip code 12345 and city Gare give `['', '12345 Gare']`; without a zip code, `trim` drops the
   * leading space.
   */
  protected readonly addressLines = computed(() => {
    const { address = '', zipCode = '', city = '' } = this.park();
    return [address, `${zipCode} ${city}`.trim()];
  });
  /**
   * A missing, empty or unlisted method reads `no-info`. The template still tells them apart: only
   * the empty string hides the picture of the badge.
   */
  protected readonly accessMethod = computed(() => ACCESS_METHODS[this.park().accessMethod ?? ''] ?? 'no-info');
}
