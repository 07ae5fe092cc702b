import type { ModalService } from '@core/overlays/modal.service';

/** Tells that a page did not load, and answers whether to try again; nothing when it has been told already. */
export const offerRefresh = async (modalService: ModalService): Promise<boolean> =>
  !!(await modalService.open(
    async () => (await import('./loading-error-modal.component')).LoadingErrorModalComponent,
    {},
    { cssClass: 'pop-in-modal', isTracked: true },
  ));
