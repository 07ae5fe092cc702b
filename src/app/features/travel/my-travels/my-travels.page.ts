import { CdkVirtualForOf, CdkVirtualScrollViewport } from '@angular/cdk/scrolling';
import { Component, DestroyRef, inject, signal, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import type { ViewWillEnter } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';

import { AuthService } from '@core/auth/auth.service';
import { BackButtonService } from '@core/device/back-button.service';
import { LoadingService } from '@core/overlays/loading.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import type { TravelPreview } from '@domain/travel/travel';
import { TravelService } from '@domain/travel/travel.service';
import { BackButtonComponent } from '@kit/back-button/back-button.component';
import { MeasuredScrollDirective } from '@kit/directives/measured-scroll.directive';
import { LoadingErrorComponent } from '@kit/loading-error/loading-error.component';
import { SecondaryButtonStyle } from '@kit/secondary-button/secondary-button-style';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';
import { StepComponent } from '@kit/step/step.component';

import { stepConfigDestination, stepConfigOrigin } from './step-configs';
import { TravelCardComponent } from './travel-card.component';
import { TravelDeleteConfirmComponent } from './travel-delete-confirm.component';

const SCREEN_NAME = '/en-route/mes-trajets/';

/** The travels that this phone has saved. */
@Component({
  selector: 'app-my-travels',
  imports: [
    BackButtonComponent,
    CdkVirtualForOf,
    CdkVirtualScrollViewport,
    IonContent,
    LoadingErrorComponent,
    MeasuredScrollDirective,
    SecondaryButtonComponent,
    SkeletonBlockComponent,
    StepComponent,
    TranslatePipe,
    TravelCardComponent,
  ],
  templateUrl: './my-travels.page.html',
  styleUrl: './my-travels.page.scss',
})
export default class MyTravelsPage implements ViewWillEnter {
  private readonly authService = inject(AuthService);
  private readonly backButtonService = inject(BackButtonService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly loadingService = inject(LoadingService);
  private readonly modalService = inject(ModalService);
  private readonly router = inject(Router);
  private readonly trackingService = inject(TrackingService);
  private readonly travelService = inject(TravelService);

  protected readonly defaultBackUrl = '/tabs/motorway';
  protected readonly secondaryButtonStyle = SecondaryButtonStyle.onGreyBackground;
  protected readonly placeholderSteps = [stepConfigOrigin, stepConfigDestination];
  protected readonly skeletonStyle = { width: '30vh', 'max-width': '100%', height: '20px', margin: '0' };

  /** Null until the first list is there. */
  protected readonly travelSlides = signal<TravelPreview[] | null>(null);
  protected readonly hasFailed = signal(false);
  protected readonly isAuthenticated = signal(false);
  private readonly backButton = viewChild.required(BackButtonComponent);

  ionViewWillEnter(): void {
    this.trackingService.trackScreen(SCREEN_NAME);
    void this.loadTravels();
  }

  /** Keeps what is on screen when the new list cannot be had. */
  protected async loadTravels(force = false): Promise<void> {
    this.hasFailed.set(false);
    const loading = this.travelSlides() ? await this.loadingService.present() : null;
    this.isAuthenticated.set(await this.authService.isAuthorized().catch(() => false));
    const travels = await this.travelService.readTravelPreviews(force);
    if (travels) {
      this.travelSlides.set(travels);
    }
    this.hasFailed.set(!travels);
    await loading?.dismiss();
  }

  protected async navigateToTravel({ id, travelPoints }: TravelPreview): Promise<void> {
    await this.router.navigate(['travel', id]);
    // The travel may still lead back to where it was created from.
    this.backButtonService.registerPageBackButtonNavigation({
      pageUrl: `/travel/${id}`,
      destinationUrl: '/travel/my-travels',
    });
    this.trackingService.sendCTAEvent(SCREEN_NAME, travelPoints.length > 2 ? 'voir-voyage-avec-etape' : 'voir-voyage');
  }

  protected openAlertPage({ id, trafficAlert }: TravelPreview): Promise<boolean> {
    return this.router.navigate(['travel', id, 'alert-create'], { queryParams: { update: !!trafficAlert } });
  }

  /** Asks before it deletes the travel, or all of them. */
  protected async showDeleteModal(travelId?: number): Promise<void> {
    this.trackingService.sendCTAEvent(SCREEN_NAME, 'travel-delete');
    const travels = this.travelSlides() ?? [];
    const travelIds = travelId === undefined ? travels.map(({ id }) => id) : [travelId];
    const modal = await this.modalService.create({
      component: TravelDeleteConfirmComponent,
      componentProps: { travelIds },
      cssClass: 'pop-in-modal',
    });
    await modal.present();
    const { data: isDeleted } = await modal.onDidDismiss<boolean>();
    if (isDeleted) {
      // They are gone even if the new list cannot be had.
      this.travelSlides.set(travels.filter(({ id }) => !travelIds.includes(id)));
      await this.loadTravels(true);
      if (!this.travelSlides()?.length && !this.destroyRef.destroyed) {
        this.backButton().goBack();
      }
    }
  }

  protected idOf(_: number, { id }: TravelPreview): number {
    return id;
  }
}
