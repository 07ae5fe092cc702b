import { Injectable, inject } from '@angular/core';

import { ModalService } from '@core/overlays/modal.service';

/** Opens the terms of use, to be accepted or only to be read. */
@Injectable({ providedIn: 'root' })
export class TosModalService {
  private readonly modalService = inject(ModalService);

  private opening?: Promise<void>;

  /** A second tap while they open opens nothing more. */
  open(enableAcceptance: boolean): Promise<void> {
    this.opening ??= this.present(enableAcceptance).finally(() => (this.opening = undefined));
    return this.opening;
  }

  private async present(enableAcceptance: boolean): Promise<void> {
    const { TosComponent } = await import('./tos.component');
    const modal = await this.modalService.create({ component: TosComponent, componentProps: { enableAcceptance } });
    await this.modalService.presentTracked(modal);
  }
}
