import { EnvironmentInjector, Injectable, inject, runInInjectionContext } from '@angular/core';
import type { ModalOptions } from '@ionic/angular';

import { AppInsightsService } from '@core/logging/app-insights.service';

/** Creates modals. Ionic's modal is large, so it loads with the first one instead of with the app. */
@Injectable({ providedIn: 'root' })
export class ModalService {
  private readonly appInsightsService = inject(AppInsightsService);
  private readonly injector = inject(EnvironmentInjector);

  async create(options: ModalOptions): Promise<HTMLIonModalElement> {
    const { ModalController } = await import('@ionic/angular/modal-controller');
    return runInInjectionContext(this.injector, () => new ModalController()).create(options);
  }

  /** Shows a modal, which telemetry counts as a page view until it closes. */
  async presentTracked(modal: HTMLIonModalElement): Promise<void> {
    void modal.onDidDismiss().then(() => this.appInsightsService.stopTrackModal(modal));
    await modal.present();
    this.appInsightsService.startTrackModal(modal);
  }
}
