import { Component, booleanAttribute, computed, effect, input, linkedSignal } from '@angular/core';

import { IonIcon } from '@core/icons/ion-icon';

/** A progress bar that fills by the clock, not by the work done, and waits at 99 % until it is told to finish. */
@Component({
  selector: 'app-pelm-progress-bar',
  imports: [IonIcon],
  template: `
    <div class="track">
      <i></i>
      <ion-icon name="app-vehicle-class-1" color="primary" aria-hidden="true" />
    </div>
    <b>{{ progressValue() }}%</b>
  `,
  styleUrl: './pelm-progress-bar.component.scss',
  host: {
    role: 'progressbar',
    '[attr.aria-valuenow]': 'progressValue()',
    '[style.--done]': "progressValue() + '%'",
  },
})
export class PelmProgressBarComponent {
  /** Seconds from 0 to 100 %. Without them the bar does not fill by itself. */
  readonly timeOutValue = input<number>();
  /** The percentage at which the bar begins; a new value moves the bar there at once. */
  readonly currentProgressValue = input(0);
  readonly isCompleteAfterTimeout = input(false, { transform: booleanAttribute });
  readonly isPaused = input(false);

  protected readonly progressValue = linkedSignal(this.currentProgressValue);
  private readonly isFilling = computed(
    () =>
      !!this.timeOutValue() && !this.isPaused() && this.progressValue() < (this.isCompleteAfterTimeout() ? 100 : 99),
  );

  constructor() {
    effect((onCleanup) => {
      if (this.isFilling()) {
        const step = (): void => this.progressValue.update((value) => (this.isFilling() ? value + 1 : value));
        const timer = setInterval(step, this.timeOutValue()! * 10);
        onCleanup(() => clearInterval(timer));
      }
    });
  }
}
