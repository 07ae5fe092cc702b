/*
 * Draws the button that accepts the terms and takes the user onwards. A tap records the
 * acceptance, closes the surrounding modal and navigates, in that order, and a failure on the way
 * is logged and ends the sequence.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { LoggerService } from '@core/logging/logger.service';
import { injectModalRef } from '@core/overlays/modal-ref';
import { RoutingService } from '@core/routing/routing.service';

import { GcuService } from './gcu.service';

/** Accepts the terms that stand above it, and goes on into the app. */
@Component({
  selector: 'app-tos-accept-btn',
  imports: [TranslatePipe],
  template: `
    <button type="button" class="button" (click)="acceptGcu()">
      {{ 'components.gcu-accept-btn.label' | translate }}
    </button>
  `,
  styles: `
    :host {
      position: absolute;
      inset: auto 0 0;
      z-index: 1;
      padding: 40px var(--pelm-side) calc(16px + var(--safe-area-inset-bottom));
      background: linear-gradient(rgba(255, 255, 255, 0), #fff 40px);
      opacity: 0.1;
      transition: opacity 500ms;
    }
    :host(.displayed) {
      opacity: 1;
    }
  `,
  host: { '[class.displayed]': 'displayState()' },
})
export class TosAcceptBtnComponent {
  private readonly gcuService = inject(GcuService);
  private readonly loggerService = inject(LoggerService);
  private readonly modalRef = injectModalRef();
  private readonly routingService = inject(RoutingService);

  /**
   * Drives only a CSS class: the opacity goes from 0.1 to 1 over 500 ms.
   */
  readonly displayState = input(false);

  protected async acceptGcu(): Promise<void> {
    try {
      // Must finish before the navigation, so that a route guard asking for the acceptance already
      // finds it. A failed write does not reject here, as the service handles it.
      await this.gcuService.acceptGcu();
      await this.modalRef.close();
      await this.routingService.navigateToPage([''], true);
    } catch (error) {
      this.loggerService.error(error, 'TosAcceptBtnComponent - acceptGcu');
    }
  }
}
