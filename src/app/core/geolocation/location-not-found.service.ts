import { Injectable, inject } from '@angular/core';

import { ModalService } from '@core/overlays/modal.service';

/** No position came in time: the codes of browsers and of the phones' plugin. */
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
    const [{ ErrorModalComponent }, { ErrorModalType }] = await Promise.all([
      import('@kit/error-modal/error-modal.component'),
      import('@kit/error-modal/error-modal-type'),
    ]);
    const modal = await this.modalService.create({
      component: ErrorModalComponent,
      cssClass: 'network-disabled-modal',
      componentProps: {
        message: 'modals.error.gps-error.text',
        icon: 'assets/images/svg/no-gps.svg',
        type: ErrorModalType.GPS,
        tracking,
      },
    });
    await this.modalService.presentTracked(modal);
  }
}
