/*
 * Turns failed requests into error modals and watches the phone's connection. `openModalFor` sorts
 * an error into a time-out, a request without a response, or a server error; the method for that
 * kind consults the request's configuration, and the ways that lead to a modal meet in
 * `openModal`. There `modalOpen` holds back a second modal, while `pendingRequests` remembers
 * configurations so that related failures can stay silent. `closeModal` aborts the signal given to
 * the modal, whose answer then settles and clears `modalOpen`.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable, TimeoutError } from 'rxjs';

import { TemporaryEventsService } from '@core/device/temporary-events.service';
import { LoggerService } from '@core/logging/logger.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import type { ErrorModalType } from '@kit/error-modal/error-modal-type';
import { Network } from '@plugins/network/network';

import type { RequestToIntercept } from './request-to-intercept';

const SERVER_ERROR_SCREEN = '/pop-up/problème-serveur/';

/** Tells whether the phone is online, and shows the user why a request has failed, in one modal at a time. */
@Injectable({ providedIn: 'root' })
export class NetworkService {
  private readonly loggerService = inject(LoggerService);
  private readonly modalService = inject(ModalService);
  private readonly temporaryEventsService = inject(TemporaryEventsService);
  private readonly trackingService = inject(TrackingService);

  /** Emits each time that the phone is online again. */
  readonly reconnected = new Observable<void>((observer) => {
    // Each subscription adds its own listener. The handle comes as a promise, so the teardown
    // waits for it; that way an early unsubscribe still removes the listener.
    const listener = Network.addListener('networkStatusChange', ({ connected }) => connected && observer.next());
    return () => void listener.then((handle) => handle.remove());
  });

  private readonly warningImgPath = 'assets/images/svg/warning.svg';
  /** The requests for which a modal was opened. */
  private readonly pendingRequests: RequestToIntercept[] = [];
  /** Whether a modal is shown or opening. */
  private modalOpen = false;
  /** Closes the last modal, whatever it tells of. */
  private networkDisabledModal?: AbortController;

  /** Opens the modal that tells why a request has failed, if the request's configuration asks for it. */
  async openModalFor(error: unknown, configuration?: RequestToIntercept): Promise<void> {
    if (error instanceof TimeoutError) {
      const { timeout, openModalHttpError, openModalNetworkDisabled, openModalTimeout } = configuration ?? {};
      // An explicit `openModalTimeout` decides alone. With `timeout: 5000` and nothing else asked
      // for, the modal opens; add `openModalTimeout: false` and it does not. A `timeout` of 0
      // counts as not set here.
      if (!configuration || (openModalTimeout ?? (timeout || openModalHttpError || openModalNetworkDisabled))) {
        await this.openModalErrorTimeout(configuration);
      }
    } else if (error instanceof HttpErrorResponse) {
      // Angular reports status 0 when no usable response arrived, so this case is told as a lost
      // connection.
      await (error.status === 0
        ? this.openModalNetworkDisabled(configuration)
        : this.openModalErrorServer(configuration));
    }
  }

  async openModalNetworkDisabled(configuration?: RequestToIntercept): Promise<void> {
    if (!configuration || configuration.openModalNetworkDisabled) {
      await this.openNetworkModal('network-error', '/app/message-erreur-connexion/', configuration);
    }
  }

  async openModalErrorServer(configuration?: RequestToIntercept): Promise<void> {
    if (!configuration || configuration.openModalHttpError) {
      await this.openNetworkModal('server-error', SERVER_ERROR_SCREEN, configuration);
    } else {
      // The screen is tracked even though no modal appears, so server errors that stay silent for
      // the user are still counted.
      this.trackingService.trackScreen(SERVER_ERROR_SCREEN);
    }
  }

  openModalErrorTimeout(configuration?: RequestToIntercept): Promise<void> {
    return this.openNetworkModal('no-content-error', '/pop-up/mauvaise-connexion/', configuration);
  }

  /** Title and message are translation keys. */
  async openModal(
    title: string,
    message: string,
    icon: string,
    tracking: string,
    type: `${ErrorModalType}`,
    configuration?: RequestToIntercept,
  ): Promise<void> {
    // A failure turned away here is not added to `pendingRequests`, so it silences no other
    // request later.
    if (this.modalOpen || (configuration && this.isSilenced(configuration))) {
      return;
    }
    this.temporaryEventsService.modalOpen$.next();
    // Set before the first `await`, so that a second failure arriving while the modal loads
    // already finds it.
    this.modalOpen = true;
    if (configuration && !this.pendingRequests.includes(configuration)) {
      this.pendingRequests.push(configuration);
    }
    // An aborted signal stays aborted, so every modal needs a new controller.
    this.networkDisabledModal = new AbortController();
    try {
      const shown = await this.modalService.show(
        async () => (await import('@kit/error-modal/error-modal.component')).ErrorModalComponent,
        { title, message, icon, tracking, type },
        { cssClass: 'network-disabled-modal', isTracked: true, signal: this.networkDisabledModal.signal },
      );
      // `show` resolves when the modal is on the screen, so the flag must wait for the answer.
      // Without a shown modal there is nothing to wait for, and it clears almost at once.
      void Promise.resolve(shown?.answer).finally(() => (this.modalOpen = false));
    } catch (error) {
      // Without this, one failed opening would block all later modals.
      this.modalOpen = false;
      this.loggerService.error(error, 'The error modal could not be opened');
    }
  }

  closeModal(): void {
    this.temporaryEventsService.modalClose$.next();
    this.networkDisabledModal?.abort();
  }

  async checkNetworkStatus(openModal = true): Promise<boolean> {
    const { connected } = await Network.getStatus().catch(() => Promise.reject('Unable to get Network status.'));
    // The modal is not awaited, so the caller learns the status at once. No configuration is
    // passed, hence only a modal already open can hold this one back.
    if (!connected && openModal) {
      void this.openModalNetworkDisabled();
    }
    return connected;
  }

  private openNetworkModal(texts: string, screen: string, configuration?: RequestToIntercept): Promise<void> {
    const key = `modals.error.${texts}`;
    return this.openModal(`${key}.title`, `${key}.text`, this.warningImgPath, screen, 'Network error', configuration);
  }

  /** The first modal of a page speaks for all its requests of the same method until the app is started anew. */
  private isSilenced(configuration: RequestToIntercept): boolean {
    // Configurations are compared by identity, so one never silences itself. If A and B are GETs
    // of the same page and A has had its modal, a later failure of B is silent, but A may open
    // another.
    const { httpRequestMethod, openModalForEachRequest, page } = configuration;
    return (
      !openModalForEachRequest &&
      this.pendingRequests.some(
        (other) => other !== configuration && other.page === page && other.httpRequestMethod === httpRequestMethod,
      )
    );
  }
}
