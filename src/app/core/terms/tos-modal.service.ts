/*
 * Loads the terms component on demand, shows it in a modal and has the logging service track that
 * modal while it is open.
 */
import { Injectable, inject } from '@angular/core';

import { AppInsightsService } from '@core/logging/app-insights.service';
import { ModalService } from '@core/overlays/modal.service';

/** Opens the terms of use, to be accepted or only to be read. */
@Injectable({ providedIn: 'root' })
export class TosModalService {
  private readonly appInsightsService = inject(AppInsightsService);
  private readonly modalService = inject(ModalService);

  async open(enableAcceptance: boolean): Promise<void> {
    const { TosComponent } = await import('@features/terms/tos.component');
    const modal = await this.modalService.create({ component: TosComponent, componentProps: { enableAcceptance } });
    // Registered before the modal is presented and not awaited: `open` ends once the modal is
    // shown, not when it closes.
    void modal.onDidDismiss().then(() => this.appInsightsService.stopTrackModal(modal));
    await modal.present();
    this.appInsightsService.startTrackModal(modal);
  }
}
