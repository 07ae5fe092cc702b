/*
 * Turns a route into four labelled figures. Until the route arrives, the labels are already there
 * beside a spinner and the values are left out, so the rows do not have to appear later.
 */
import { Component, computed, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';

import type { AlternateRoute } from '@domain/travel/travel';
import { FormatDistancePipe } from '@kit/pipes/format-distance.pipe';
import { FormatDurationPipe } from '@kit/pipes/format-duration.pipe';

/**
 * Both pipes are created without Angular's injector and shared by all instances of the component,
 * which works as long as they inject nothing and keep no state.
 */
const distance = new FormatDistancePipe();
const duration = new FormatDurationPipe();

/** How far it is, and how the time is spent on the way. */
@Component({
  selector: 'app-travel-dashboard',
  imports: [IonSpinner, TranslatePipe],
  template: `
    @let route = travel();
    @if (!route) {
      <ion-spinner color="primary" aria-hidden="true" />
    }
    @for (figure of figures(); track figure.title) {
      <p>
        @if (route) {
          <b>{{ figure.value }}</b>
        }
        <span>{{ 'components.travel-dashboard.' + figure.title | translate }}{{ figure.plural }}</span>
      </p>
    }
  `,
  styleUrl: './travel-dashboard.component.scss',
  host: { class: 'card', '[attr.aria-busy]': '!travel()' },
})
export class TravelDashboardComponent {
  /** Nothing while it loads. */
  readonly travel = input<AlternateRoute | null>();

  /**
   * Also runs without a route, when the values come from undefined; the template then does not
   * render them. Rows without a plural print nothing after their label.
   */
  protected readonly figures = computed(() => {
    const route = this.travel();
    return [
      // The pipe leaves out the number 0, but not the text "0".
      { title: 'travel-distance-title', value: distance.transform(`${route?.distance}`) },
      { title: 'driving-duration-title', value: duration.transform(route?.drivingDuration) },
      { title: 'break-count-title', value: route?.breakCount, plural: route?.breakCount ? 's' : '' },
      { title: 'total-break-duration-title', value: duration.transform(route?.breakDuration) },
    ];
  });
}
