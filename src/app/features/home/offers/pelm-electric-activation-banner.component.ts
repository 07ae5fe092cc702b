/*
 * Decides whether a banner is due by combining two streams: whether some first pass waits, and
 * which plan is selected. The result feeds `isShown`, which the template can overwrite when the
 * customer closes the banner, until the next emission sets it anew. The button asks the activation
 * service to select the plan concerned.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { combineLatest, filter, map } from 'rxjs';

import { IonIcon } from '@core/icons/ion-icon';
import { TrackingService } from '@core/tracking/tracking.service';
import { PelmElectricActivationService } from '@domain/customer/pass/pelm-electric-activation.service';
import { PlanService } from '@domain/customer/plan.service';
import { CloseButtonComponent } from '@kit/close-button/close-button.component';

/** A banner on the page's lower edge, for a plan that waits for its first pass while another one is selected. */
@Component({
  selector: 'app-pelm-electric-activation-banner',
  imports: [CloseButtonComponent, IonIcon, TranslatePipe],
  template: `
    @if (isShown()) {
      <aside class="slide-in-bottom">
        <img src="/assets/images/pass.svg" alt="" />
        <div>
          <h2>{{ 'features.pelm-electric.activation-banner.title' | translate }}</h2>
          <button type="button" (click)="open()">
            <ion-icon name="app-arrow-forward" aria-hidden="true" />
            <span>{{ 'features.pelm-electric.activation-banner.cta' | translate }}</span>
          </button>
        </div>
        <app-close-button class="on-dark" (click)="isShown.set(false)" />
      </aside>
    }
  `,
  styleUrl: './pelm-electric-activation-banner.component.scss',
})
export class PelmElectricActivationBannerComponent {
  private readonly activationService = inject(PelmElectricActivationService);
  private readonly planService = inject(PlanService);
  private readonly trackingService = inject(TrackingService);

  readonly screenName = input.required<string>();

  /**
   * `combineLatest` emits only after both streams have; a null selection is filtered out, as
   * `plan` could not be read from it. By default a signal ignores a value equal to the last. With
   * `equal` answering false, true after true still counts as a change: a banner that was closed is
   * set to true again when the plans are read anew.
   */
  private readonly isDue = toSignal(
    combineLatest([
      this.activationService.hasFirstPassToActivate(),
      this.planService.getSelectedPlan().pipe(filter((selected) => selected !== null)),
    ]).pipe(map(([hasPass, { plan }]) => hasPass && !this.activationService.planHasFirstPassToActivate(plan))),
    { initialValue: false, equal: () => false },
  );
  /** A closed banner comes back when another plan is selected or the plans are read again. */
  protected readonly isShown = linkedSignal(() => this.isDue());

  /**
   * Does not touch `isShown`: once the plan with the waiting pass is the selected one, `isDue`
   * becomes false and takes the banner away.
   */
  protected open(): void {
    this.trackingService.sendCTAEvent(this.screenName(), 'pelm-electric-activation-activer-badge');
    void this.activationService.selectFirstPassToActivate();
  }
}
