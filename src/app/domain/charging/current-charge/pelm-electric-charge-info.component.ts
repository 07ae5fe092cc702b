/*
 * Draws a time that the parent hands in as text, and dresses it by the state of the charge: a
 * spinner and a pass while it is in progress, a checkmark and a closing message once it is
 * finished. In any other state the time stands alone. No clock runs here; two signals computed
 * from the state steer both the template and the class on the host.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';

import { ChargeState } from '../charge-state';

/** How long a charge lasts, or lasted, in large letters. */
@Component({
  selector: 'app-pelm-electric-charge-info',
  imports: [IonIcon, TranslatePipe],
  template: `
    @if (isInProgress()) {
      <img class="ring" src="/assets/images/pelm-electric/pelm-electric-charge-spinner.svg" alt="" />
      <img class="pass" src="/assets/images/pass.svg" alt="" />
    } @else if (isFinished()) {
      <ion-icon name="app-checkmark" aria-hidden="true" />
    }
    <b role="timer">{{ displayTime() }}</b>
    <div role="status">
      @if (isInProgress()) {
        <p>{{ 'features.pelm-electric.charge-state-info.charging-progress' | translate }}</p>
      } @else if (isFinished()) {
        <strong>{{ 'features.pelm-electric.charge-state-info.charging-done' | translate }}</strong>
        <p>{{ 'features.pelm-electric.charge-state-info.charging-done-message' | translate }}</p>
      }
    </div>
  `,
  styleUrl: './pelm-electric-charge-info.component.scss',
  host: { '[class.in-progress]': 'isInProgress()' },
})
export class PelmElectricChargeInfoComponent {
  /**
   * Text that is ready to show, such as 00:42:17.
   */
  readonly displayTime = input('');
  readonly chargeState = input(ChargeState.Unknown);

  protected readonly isInProgress = computed(() => this.chargeState() === ChargeState.InProgress);
  protected readonly isFinished = computed(() => this.chargeState() === ChargeState.Finished);
}
