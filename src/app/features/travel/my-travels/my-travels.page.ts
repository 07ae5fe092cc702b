/*
 * Lists the saved travels and leads from there to a travel, to its alert or to deletion. One
 * resource holds the list: it loads on creation, is reloaded on every entry and is overwritten
 * locally after a deletion. Each load also renews whether the user is signed in, which decides
 * what the cards show. Deletion itself happens in the modal; the page only reacts to the answer,
 * and after each wait it checks whether it may still act.
 */
import { CdkVirtualForOf, CdkVirtualScrollViewport } from '@angular/cdk/scrolling';
import { Component, DestroyRef, inject, resource, signal, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import type { ViewWillEnter } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';

import { AuthService } from '@core/auth/auth.service';
import { BackButtonService } from '@core/device/back-button.service';
import { LoadingService } from '@core/overlays/loading.service';
import { ModalService } from '@core/overlays/modal.service';
import { rememberPage } from '@core/routing/remember-page';
import { TrackingService } from '@core/tracking/tracking.service';
import { SavedTravelsService } from '@domain/travel/saved-travels.service';
import type { TravelPreview } from '@domain/travel/travel';
import { MeasuredScrollDirective } from '@kit/directives/measured-scroll.directive';
import { LoadedDirective } from '@kit/loaded/loaded.directive';
import { PageComponent } from '@kit/page/page.component';
import { SecondaryButtonStyle } from '@kit/secondary-button/secondary-button-style';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';
import { SkeletonBlockComponent } from '@kit/skeleton-block/skeleton-block.component';
import { SteadyDirective } from '@kit/steady/steady.directive';
import { StepComponent } from '@kit/step/step.component';

import { stepConfigDestination, stepConfigOrigin } from './step-configs';
import { TravelCardComponent } from './travel-card.component';
import { TravelDeleteConfirmComponent } from './travel-delete-confirm.component';

const SCREEN_NAME = '/en-route/mes-trajets/';

/** The travels that this phone has saved. */
@Component({
  selector: 'app-my-travels',
  imports: [
    CdkVirtualForOf,
    CdkVirtualScrollViewport,
    LoadedDirective,
    MeasuredScrollDirective,
    PageComponent,
    SecondaryButtonComponent,
    SkeletonBlockComponent,
    SteadyDirective,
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
  private readonly savedTravelsService = inject(SavedTravelsService);
  private readonly trackingService = inject(TrackingService);

  protected readonly screenName = SCREEN_NAME;
  protected readonly secondaryButtonStyle = SecondaryButtonStyle.onGreyBackground;
  protected readonly placeholderSteps = [stepConfigOrigin, stepConfigDestination];
  protected readonly skeletonStyle = { width: '30vh', 'max-width': '100%', height: '20px', margin: '0' };

  /**
   * False until the first load has found out, so the cards begin in their guest form.
   */
  protected readonly isAuthenticated = signal(false);
  /**
   * The first load leaves the page in sight, with its placeholders. Once a list has been read,
   * later loads run under the loading cover, so nobody acts on cards that are about to be
   * replaced.
   */
  protected readonly travels = resource({
    loader: () => (this.hasList ? this.loadingService.cover(() => this.loadTravels()) : this.loadTravels()),
  });
  private hasList = false;
  private readonly page = viewChild.required(PageComponent);

  ionViewWillEnter(): void {
    // A resource ignores `reload` while it is loading, so entering during the first load does not
    // read the list twice.
    this.travels.reload();
  }

  protected async navigateToTravel({ id, travelPoints }: TravelPreview): Promise<void> {
    // The router yields false when a guard refuses the navigation. The back target and the event
    // below are meant only for a travel that did open.
    const isOpened = await this.router.navigate(['travel', id]);
    if (!isOpened) {
      return;
    }
    // The travel's back button may still lead to where the travel was created, so it is set to this list.
    this.backButtonService.registerPageBackButtonNavigation({
      pageUrl: `/travel/${id}`,
      destinationUrl: '/travel/my-travels',
    });
    // Two points are origin and destination, so a third one means that there is a stop on the way.
    this.trackingService.sendCTAEvent(SCREEN_NAME, travelPoints.length > 2 ? 'voir-voyage-avec-etape' : 'voir-voyage');
  }

  protected openAlertPage({ id, trafficAlert }: TravelPreview): Promise<boolean> {
    // The flag reaches the target page as text in the address: 'true' when the travel already has
    // an alert, otherwise 'false'.
    return this.router.navigate(['travel', id, 'alert-create'], { queryParams: { update: !!trafficAlert } });
  }

  /** Asks before it deletes some of the travels on screen. */
  protected async showDeleteModal(chosen: TravelPreview[], shown: TravelPreview[]): Promise<void> {
    // Counts the request to delete; the modal reports the confirmation on its own.
    this.trackingService.sendCTAEvent(SCREEN_NAME, 'travel-delete');
    // Must be taken before the modal opens, because it remembers the page that is current at this
    // moment.
    const isStillHere = rememberPage(this.router);
    const travelIds = chosen.map(({ id }) => id);
    const areDeleted = await this.modalService.open(
      TravelDeleteConfirmComponent,
      { travelIds },
      { cssClass: 'pop-in-modal' },
    );
    // Any answer but true means that nothing was deleted. The page may also have been destroyed
    // while the modal was open, and then there is no list to update.
    if (!areDeleted || this.destroyRef.destroyed) {
      return;
    }
    // The deleted travels leave the list even if the new one cannot be read.
    const left = shown.filter((travel) => !chosen.includes(travel));
    // Setting the value also aborts a load under way, whose older answer could bring deleted
    // travels back. The filter compares objects, not ids, so `chosen` must hold the very objects
    // found in `shown`.
    this.travels.set(left);
    // The list above is corrected in any case, but going back from here would move a user who has
    // already gone to another page.
    if (!isStillHere()) {
      return;
    }
    // With travels left, the list is read anew; with none left, the page has nothing to offer and
    // goes back.
    if (left.length) {
      this.travels.reload();
    } else {
      this.page().goBack();
    }
  }

  /**
   * Each load creates new objects. Tracking rows by id lets the list recognise the same travel and
   * keep its elements.
   */
  protected idOf(_: number, { id }: TravelPreview): number {
    return id;
  }

  private async loadTravels(): Promise<TravelPreview[]> {
    // Known before the travels arrive, so cards of a first load are not drawn for a guest and then
    // changed.
    this.isAuthenticated.set(await this.authService.isAuthorized());
    const travels = await this.savedTravelsService.readTravelPreviews();
    // Reached only after a successful read: if the first one fails, the next attempt still runs
    // without the cover.
    this.hasList = true;
    return travels;
  }
}
