/*
 * Draws a card that is one large button and leads to the app's electric tab. It loads nothing and
 * holds no state: the parent decides whether it appears, and gives only the screen name under
 * which the click is reported.
 */
import { Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { TrackingService } from '@core/tracking/tracking.service';

/** Leads holders of a charging pass to the stations that take it. */
@Component({
  selector: 'app-pelm-electric-find-compatible-evse',
  imports: [IonIcon, TranslatePipe],
  template: `
    <button type="button" class="card" (click)="open()">
      <b>{{ 'features.pelm-electric.find-compatible-evse.title' | translate }}</b>
      <ion-icon name="app-charging" aria-hidden="true" />
      <span>{{ 'features.pelm-electric.find-compatible-evse.cta' | translate }}</span>
      <ion-icon name="app-chevron-forward" aria-hidden="true" />
    </button>
  `,
  styles: `
    button {
      display: grid;
      grid-template-columns: auto 1fr auto;
      align-items: center;
      gap: 8px 12px;
      width: 100%;
      padding: 16px;
      background: radial-gradient(circle at calc(100% + 30px) -70px, var(--pelm-blue-gleam) 180px, transparent 181px)
        var(--ion-color-blue-shade);
      color: #fff;
      line-height: 1.35;
    }
    b {
      grid-column: 1 / 4;
      font-size: 1.1333rem;
    }
    ion-icon {
      font-size: 24px;
    }
    ion-icon:last-child {
      margin-right: -5px;
      font-size: 20px;
    }
  `,
})
export class PelmElectricFindCompatibleEvseComponent {
  private readonly router = inject(Router);
  private readonly trackingService = inject(TrackingService);

  /**
   * Required, so a parent that forgets it fails at build time rather than sending events without a
   * screen.
   */
  readonly screenName = input.required<string>();

  /**
   * Reports the click first, then navigates without waiting for the outcome. `navigateByUrl` takes
   * its path from the root, so the target is the same wherever the card is placed.
   */
  protected open(): void {
    this.trackingService.sendCTAEvent(this.screenName(), 'pelm-electric-trouver-une-borne-compatible');
    void this.router.navigateByUrl('tabs/electric');
  }
}
