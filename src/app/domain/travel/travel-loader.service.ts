/*
 * Tracks one loader modal at a time and links it to the pages through streams. A page plans an
 * action, opens the loader and later reports a status; the loader component reads both and sends a
 * retry back as a requested action. Opening resets the status to loading, so an error has to be
 * reported after the open call.
 */
import { Injectable, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { type Observable, ReplaySubject, Subject, filter } from 'rxjs';

import { ModalService, type ShownModal } from '@core/overlays/modal.service';
import { customModalEnterAnimation, customModalLeaveAnimation } from '@kit/animations/modal.animation';

import type { TravelLoaderAction } from './travel-loader-action';
import { TravelLoaderStatus } from './travel-loader-status';

/** Covers the screen while a travel is created or read: one page opens the loader, another may close it. */
@Injectable({ providedIn: 'root' })
export class TravelLoaderService {
  private readonly modalService = inject(ModalService);
  private readonly navController = inject(NavController);

  /**
   * Replays the last value, because the loader component is imported on demand and subscribes only
   * after the status was set.
   */
  private readonly status$ = new ReplaySubject<TravelLoaderStatus>(1);
  private readonly plannedAction$ = new ReplaySubject<TravelLoaderAction>(1);
  /**
   * Has no replay, so a page that starts to listen later does not run an old retry.
   */
  private readonly requestedAction$ = new Subject<TravelLoaderAction>();
  /**
   * Set from the start of opening until a close or the modal's own end, so it can be there before
   * the modal is visible.
   */
  private loader?: { closing: AbortController; shown: Promise<ShownModal<undefined> | undefined> };

  /** Resolves once the loader is open. A second call opens no second loader. */
  async openTravelLoaderModal(): Promise<void> {
    // The field is set before the first wait, so calls made at the same moment share one promise,
    // and also its failure.
    this.loader ??= this.show();
    await this.loader.shown;
  }

  async closeTravelLoaderModal(): Promise<void> {
    const loader = this.loader;
    // Cleared before any wait: an open call during the closing then gets a new loader instead of
    // the one that is leaving.
    this.loader = undefined;
    loader?.closing.abort();
    // A loader that could not be shown concerns only the caller that opened it.
    const shown = await loader?.shown.catch(() => undefined);
    await shown?.answer;
  }

  updateStatus(status: TravelLoaderStatus): void {
    this.status$.next(status);
  }

  getStatus(): Observable<TravelLoaderStatus> {
    return this.status$.asObservable();
  }

  isTravelLoaderModalOpen(): boolean {
    return !!this.loader;
  }

  updateAction(action: TravelLoaderAction): void {
    this.plannedAction$.next(action);
  }

  getPlannedAction(): Observable<TravelLoaderAction> {
    return this.plannedAction$.asObservable();
  }

  requestModalAction(action: TravelLoaderAction): void {
    this.requestedAction$.next(action);
  }

  listenToModalAction(action: TravelLoaderAction): Observable<TravelLoaderAction> {
    return this.requestedAction$.pipe(filter((requested) => requested === action));
  }

  async navigateBackAndCloseModal(): Promise<void> {
    // Navigation comes first, so the loader still covers the screen while the page below changes.
    await this.navController.navigateBack(['travel', 'my-travels']);
    await this.closeTravelLoaderModal();
  }

  private show(): NonNullable<TravelLoaderService['loader']> {
    // Without this reset, the replayed status of an earlier failure would greet the new loader.
    this.updateStatus(TravelLoaderStatus.Loading);
    const closing = new AbortController();
    const shown = this.modalService.show(
      async () => (await import('./travel-loader/travel-loader.component')).TravelLoaderComponent,
      {},
      {
        cssClass: 'travel-loader-modal',
        htmlAttributes: { 'aria-label': 'Calcul de votre itinéraire' },
        enterAnimation: customModalEnterAnimation,
        leaveAnimation: customModalLeaveAnimation,
        signal: closing.signal,
      },
    );
    const loader = { closing, shown };
    const forget = (): void => {
      // An old loader's answer may arrive after a new one has opened; without this check it would
      // make the service forget the new one.
      if (this.loader === loader) {
        this.loader = undefined;
      }
    };
    // The phone's back button closes the loader, too.
    void shown.then((modal) => modal?.answer).then(forget, forget);
    return loader;
  }
}
