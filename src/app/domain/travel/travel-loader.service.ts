import { Injectable, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { type Observable, ReplaySubject, Subject, filter } from 'rxjs';

import { ModalService } from '@core/overlays/modal.service';
import { customModalEnterAnimation, customModalLeaveAnimation } from '@kit/animations/modal.animation';

import type { TravelLoaderAction } from './travel-loader-action';
import { TravelLoaderStatus } from './travel-loader-status';

/** Covers the screen while a travel is created or read: one page opens the loader, another may close it. */
@Injectable({ providedIn: 'root' })
export class TravelLoaderService {
  private readonly modalService = inject(ModalService);
  private readonly navController = inject(NavController);

  private readonly status$ = new ReplaySubject<TravelLoaderStatus>(1);
  private readonly plannedAction$ = new ReplaySubject<TravelLoaderAction>(1);
  private readonly requestedAction$ = new Subject<TravelLoaderAction>();
  private modal?: Promise<HTMLIonModalElement>;

  /** Gives the modal; nothing when somebody opened the loader before, but not until it stands: two taps are one wish. */
  async openTravelLoaderModal(): Promise<HTMLIonModalElement | undefined> {
    if (this.modal) {
      await this.modal.catch(() => undefined);
      return undefined;
    }
    this.updateStatus(TravelLoaderStatus.Loading);
    const opening = this.presentModal();
    this.modal = opening;
    const forget = (): void => {
      if (this.modal === opening) {
        this.modal = undefined;
      }
    };
    try {
      const modal = await opening;
      // The phone's back button closes it too.
      void modal.onDidDismiss().then(forget);
      return modal;
    } catch (error) {
      forget();
      throw error;
    }
  }

  async closeTravelLoaderModal(): Promise<void> {
    const closing = this.modal;
    this.modal = undefined;
    await (await closing)?.dismiss();
  }

  updateStatus(status: TravelLoaderStatus): void {
    this.status$.next(status);
  }

  getStatus(): Observable<TravelLoaderStatus> {
    return this.status$.asObservable();
  }

  isTravelLoaderModalOpen(): boolean {
    return !!this.modal;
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
    await this.navController.navigateBack(['travel', 'my-travels']);
    await this.closeTravelLoaderModal();
  }

  private async presentModal(): Promise<HTMLIonModalElement> {
    const { TravelLoaderComponent } = await import('./travel-loader/travel-loader.component');
    const modal = await this.modalService.create({
      component: TravelLoaderComponent,
      cssClass: 'travel-loader-modal',
      enterAnimation: customModalEnterAnimation,
      leaveAnimation: customModalLeaveAnimation,
    });
    await modal.present();
    return modal;
  }
}
