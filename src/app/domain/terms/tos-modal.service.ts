import { Injectable, inject } from '@angular/core';

import { ModalService } from '@core/overlays/modal.service';

/** Opens the terms of use, to be accepted or only to be read. */
@Injectable({ providedIn: 'root' })
export class TosModalService {
  private readonly modalService = inject(ModalService);

  async open(enableAcceptance: boolean): Promise<void> {
    const loadTerms = async () => (await import('./tos.component')).TosComponent;
    await this.modalService.show(loadTerms, { enableAcceptance }, { isTracked: true });
  }
}
