import type { ModalService } from '@core/overlays/modal.service';

/** Says that a page did not load, and answers whether to try again. Aborting the signal closes the question. */
export const offerRefresh = async (modalService: ModalService, signal: AbortSignal): Promise<boolean> =>
  !!(await modalService.open(
    async () => (await import('./loading-error-modal.component')).LoadingErrorModalComponent,
    {},
    { cssClass: 'pop-in-modal', isTracked: true, signal },
  ));
