import { Injectable, inject } from '@angular/core';

import { ModalService } from '@core/overlays/modal.service';

/** The error codes with which browsers and the phones' plugin say that no position came in time. */
const TOO_LATE: unknown[] = [3, 5, 'OS-PLUG-GLOC-0010'];

/** Tells the user, once in a run of the app, that no position was found. */
@Injectable({ providedIn: 'root' })
export class LocationNotFoundService {
  private readonly modalService = inject(ModalService);

  private opened = false;

  async openModal(tracking: string, error?: { code?: unknown }): Promise<void> {
    if (this.opened || !TOO_LATE.includes(error?.code)) {
      return;
    }
    this.opened = true;
    await this.modalService.show(
      async () => (await import('@kit/error-modal/error-modal.component')).ErrorModalComponent,
      { message: 'modals.error.gps-error.text', icon: 'assets/images/svg/no-gps.svg', type: 'GPS error', tracking },
      { cssClass: 'network-disabled-modal', isTracked: true },
    );
  }
}
