/*
 * Turns the latest progress event into the arrival time, the remaining distance and duration, and
 * a percentage for the style sheet. It keeps no progress itself: everything is derived from the
 * input, and a tap on the button is tracked and passed on to the parent.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { TrackingService } from '@core/tracking/tracking.service';
import { FormatArrivalTimePipe } from '@kit/pipes/format-arrival-time.pipe';
import { FormatDistancePipe } from '@kit/pipes/format-distance.pipe';
import { FormatDurationPipe } from '@kit/pipes/format-duration.pipe';
import type { RouteProgressEvent } from '@plugins/mapbox-nav/mapbox-nav';

/** When the driver arrives, what is left of the way, and the button that ends guidance. */
@Component({
  selector: 'app-navigation-bottom-bar',
  imports: [FormatDistancePipe, FormatDurationPipe, IonIcon, IonSpinner, TranslatePipe],
  template: `
    @if (routeProgressInfos()?.routeProgress; as left) {
      <p>
        <b>{{ arrival() }}</b>
        {{ left.distanceRemaining || '0' | formatDistance }}<i aria-hidden="true">|</i
        >{{ left.durationRemaining / 60 | formatDuration }}
      </p>
    } @else {
      <ion-spinner name="crescent" [attr.aria-label]="'common.a11y.loading' | translate" />
    }
    <button
      type="button"
      class="round-button"
      [attr.aria-label]="'pages.navigation.components.bottom-bar.close' | translate"
      (click)="closeNavigation()"
    >
      <ion-icon name="app-close" aria-hidden="true" />
    </button>
  `,
  styleUrl: './navigation-bottom-bar.component.scss',
  host: { '[class.nightMode]': 'isNightStyle()', '[style.--done.%]': 'done()' },
})
export class NavigationBottomBarComponent {
  private readonly trackingService = inject(TrackingService);

  /**
   * Undefined until the phone first reports progress; a spinner stands in for the figures until
   * then, while the close button works already.
   */
  readonly routeProgressInfos = input<RouteProgressEvent>();
  readonly isNightStyle = input(false);
  readonly closeNavigationEvent = output<boolean>();

  /** Computed at each progress event: in a jam the arrival gets later while the remaining duration stays the same. */
  protected readonly arrival = computed(() =>
    new FormatArrivalTimePipe().transform(this.routeProgressInfos()!.routeProgress.durationRemaining),
  );
  /**
   * The driven share of the way in percent, which the host hands to the styles as --done. With 50
   * km driven and 150 km left it is 100 * 50 / 200 = 25.
   */
  protected readonly done = computed(() => {
    const { distanceTraveled = 0, distanceRemaining = 0 } = this.routeProgressInfos()?.routeProgress ?? {};
    // The sum is taken before the || applies, so without any progress this is 0 / 1 = 0 instead of
    // NaN.
    return (100 * distanceTraveled) / (distanceTraveled + distanceRemaining || 1);
  });

  /**
   * Only asks for the end: the parent must react to the event. The tap is tracked first, while the
   * bar is certain to exist still.
   */
  protected closeNavigation(): void {
    this.trackingService.sendCTAEvent('/navigation', 'navigation-fermee');
    this.closeNavigationEvent.emit(true);
  }
}
