import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { NEVER, Observable, TimeoutError } from 'rxjs';

import { TemporaryEventsService } from '@core/device/temporary-events.service';
import { LoggerService } from '@core/logging/logger.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import type { ErrorModalType } from '@kit/error-modal/error-modal-type';
import { Network } from '@plugins/network/network';

import type { SentRequest } from './request-to-intercept';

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
    const listener = Network.addListener('networkStatusChange', ({ connected }) => connected && observer.next());
    return () => void listener.then((handle) => handle.remove());
  });

  private readonly warningImgPath = 'assets/images/svg/warning.svg';
  /** When the last modal about a failed request was closed, by the method and the page of the request. */
  private readonly closingTimes = new Map<string, number>();
  /** Closes the modal that is shown or opening. */
  private networkDisabledModal?: AbortController;

  /** Opens the modal that tells why a request has failed, if the request's configuration asks for it. */
  async openModalFor(error: unknown, configuration?: SentRequest): Promise<void> {
    if (error instanceof TimeoutError) {
      const { timeout, openModalHttpError, openModalNetworkDisabled, openModalTimeout } = configuration ?? {};
      if (!configuration || (openModalTimeout ?? (timeout || openModalHttpError || openModalNetworkDisabled))) {
        await this.openModalErrorTimeout(configuration);
      }
    } else if (error instanceof HttpErrorResponse) {
      await (error.status === 0
        ? this.openModalNetworkDisabled(configuration)
        : this.openModalErrorServer(configuration));
    }
  }

  /** This modal closes by itself when the phone is online again. */
  async openModalNetworkDisabled(configuration?: SentRequest): Promise<void> {
    if (!configuration || configuration.openModalNetworkDisabled) {
      await this.openNetworkModal('network-error', '/app/message-erreur-connexion/', configuration, this.reconnected);
    }
  }

  async openModalErrorServer(configuration?: SentRequest): Promise<void> {
    if (!configuration || configuration.openModalHttpError) {
      await this.openNetworkModal('server-error', SERVER_ERROR_SCREEN, configuration);
    } else {
      this.trackingService.trackScreen(SERVER_ERROR_SCREEN);
    }
  }

  openModalErrorTimeout(configuration?: SentRequest): Promise<void> {
    return this.openNetworkModal('no-content-error', '/pop-up/mauvaise-connexion/', configuration);
  }

  /** Title and message are translation keys. The modal closes by itself when `isOver` emits. */
  async openModal(
    title: string,
    message: string,
    icon: string,
    tracking: string,
    type: `${ErrorModalType}`,
    configuration?: SentRequest,
    isOver: Observable<void> = NEVER,
  ): Promise<void> {
    if (this.networkDisabledModal || (configuration && this.isSilenced(configuration))) {
      return;
    }
    this.temporaryEventsService.modalOpen$.next();
    const modal = new AbortController();
    this.networkDisabledModal = modal;
    const end = isOver.subscribe(() => modal.abort());
    const forget = (): void => {
      end.unsubscribe();
      this.networkDisabledModal = undefined;
    };
    try {
      const shown = await this.modalService.show(
        async () => (await import('@kit/error-modal/error-modal.component')).ErrorModalComponent,
        { title, message, icon, tracking, type },
        { cssClass: 'network-disabled-modal', isTracked: true, signal: modal.signal },
      );
      void Promise.resolve(shown?.answer).finally(() => {
        forget();
        if (configuration) {
          this.closingTimes.set(groupOf(configuration), Date.now());
        }
      });
    } catch (error) {
      forget();
      this.loggerService.error(error, 'The error modal could not be opened');
    }
  }

  closeModal(): void {
    this.temporaryEventsService.modalClose$.next();
    this.networkDisabledModal?.abort();
  }

  async checkNetworkStatus(openModal = true): Promise<boolean> {
    const { connected } = await Network.getStatus().catch(() => Promise.reject('Unable to get Network status.'));
    if (!connected && openModal) {
      void this.openModalNetworkDisabled();
    }
    return connected;
  }

  private openNetworkModal(
    texts: string,
    screen: string,
    ...rules: [configuration?: SentRequest, isOver?: Observable<void>]
  ): Promise<void> {
    const key = `modals.error.${texts}`;
    return this.openModal(`${key}.title`, `${key}.text`, this.warningImgPath, screen, 'Network error', ...rules);
  }

  /**
   * A modal speaks for all requests of the same page and method that had left before it was closed. What the user tries
   * next has a modal of its own.
   */
  private isSilenced(configuration: SentRequest): boolean {
    const closedAt = this.closingTimes.get(groupOf(configuration)) ?? -Infinity;
    return !configuration.openModalForEachRequest && configuration.sentAt <= closedAt;
  }
}

const groupOf = ({ httpRequestMethod, page }: SentRequest): string => `${httpRequestMethod} ${page}`;
