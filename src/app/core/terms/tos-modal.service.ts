import { Injectable, inject } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';

import { AppInsightsService } from '@core/logging/app-insights.service';

/** Opens the terms of use, to be accepted or only to be read. */
@Injectable({ providedIn: 'root' })
export class TosModalService {
  private readonly appInsightsService = inject(AppInsightsService);
  private readonly modalController = inject(ModalController);

  async open(enableAcceptance: boolean): Promise<void> {
    const { TosComponent } = await import('@features/terms/tos.component');
    const modal = await this.modalController.create({ component: TosComponent, componentProps: { enableAcceptance } });
    void modal.onDidDismiss().then(() => this.appInsightsService.stopTrackModal(modal));
    await modal.present();
    this.appInsightsService.startTrackModal(modal);
  }
}
