/*
 * Shows one traffic event with its distance and a close button, and holds no state of its own. The
 * parent passes in the event, the metres left and the time to read, and decides what closing
 * means.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import type { TrafficEvent } from '@domain/traffic/traffic';
import { FormatDistancePipe } from '@kit/pipes/format-distance.pipe';

/** A traffic event ahead. The band in the close button shrinks with the time that is left to read the banner. */
@Component({
  selector: 'app-traffic-event-banner',
  imports: [FormatDistancePipe, IonIcon, TranslatePipe],
  template: `
    @if (distanceRemaining() > 0) {
      <p>
        {{ 'pages.navigation.components.ahead' | translate }} <b>{{ distanceRemaining() | formatDistance }}</b>
      </p>
    }
    <h2>
      <img [src]="trafficEvent().logoUrl" alt="" />
      {{ 'pages.navigation.components.traffic-event-banner.' + trafficEvent().type.toLowerCase() | translate }}
    </h2>
    <button
      type="button"
      [class.countdown]="countdownDuration()"
      [style.--duration.ms]="countdownDuration()"
      (click)="closeClicked.emit()"
    >
      <ion-icon name="app-close" aria-hidden="true" />
      {{ 'pages.navigation.components.traffic-event-banner.close-button' | translate }}
    </button>
  `,
  styleUrl: './traffic-event-banner.component.scss',
})
export class TrafficEventBannerComponent {
  /**
   * Its type in lower case is the end of the translation key, so each type that can be shown needs
   * a text under that key.
   */
  readonly trafficEvent = input.required<TrafficEvent>();
  /** In metres. */
  readonly distanceRemaining = input.required<number>();
  /** In milliseconds. */
  readonly countdownDuration = input<number>();

  /**
   * Emitted on a tap only. The countdown is just drawn here: when it runs out, this component
   * emits nothing.
   */
  readonly closeClicked = output();
}
