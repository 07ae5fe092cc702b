/*
 * Shows the soft update card and records what the user does with it. Both buttons end in the same
 * private step, which closes the card, reports the choice and stores the time. That time is what
 * `AppUpdateService` compares with its one-day interval before it shows the card again. When the
 * service closes the card through its signal, this step does not run, so no choice is reported and
 * no wait begins.
 */
import { Component, type OnInit, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ConfigService } from '@core/config/config.service';
import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';

import { AppUpdateService } from './app-update.service';

/** A card above the tab bar: a newer version can be had, now or another day. */
@Component({
  selector: 'app-soft-update',
  imports: [TranslatePipe],
  template: `
    <h2>{{ 'modals.soft-update.message' | translate }}</h2>
    <div>
      <button type="button" class="button" (click)="openStore()">
        {{ 'modals.soft-update.button-update-label' | translate }}
      </button>
      <button type="button" class="button later" (click)="closeModal()">
        {{ 'modals.soft-update.button-not-now-label' | translate }}
      </button>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      padding: 10px var(--pelm-side) 12px;
      background: var(--ion-color-dark);
      color: #fff;
    }
    h2 {
      display: grid;
      align-content: center;
      min-height: 49px; /* the whole card is then 123 pixels high */
      margin-bottom: 8px;
      font-size: clamp(0.8667rem, 3.85vw, 1rem);
      line-height: 1.334;
      font-weight: 400;
    }
    div {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: 12px;
    }
    @container (width < 20rem) {
      div {
        grid-template-columns: 1fr;
      }
    }
    .button {
      min-height: 44px;
      padding: 4px;
      font-stretch: condensed;
    }
    .later {
      background: none;
      box-shadow: inset 0 0 0 1px var(--ion-color-medium);
    }
  `,
})
export class SoftUpdateComponent implements OnInit {
  private readonly appUpdateService = inject(AppUpdateService);
  private readonly configService = inject(ConfigService);
  private readonly trackingService = inject(TrackingService);

  readonly modalRef = injectModalRef();

  ngOnInit(): void {
    this.trackingService.trackScreen('/hp/creer-voyage/soft-update');
  }

  /**
   * Does not wait for the store: the card closes and the wait begins even if the store cannot be
   * opened.
   */
  openStore(): void {
    void this.appUpdateService.openStore();
    this.answer('mettre-a-jour-soft');
  }

  closeModal(): void {
    this.answer('pas-maintenant-soft');
  }

  /**
   * The one place where a choice is recorded; a further button should end here too, or the card
   * would come back at the next check.
   */
  private answer(action: string): void {
    void this.modalRef.close();
    this.trackingService.sendCTAEvent('/hp/creer-voyage/saisieOD/soft-update', action);
    // The wait counts from the answer, not from the moment the card appeared.
    this.configService.softUpdateDisplayedDate = new Date();
  }
}
