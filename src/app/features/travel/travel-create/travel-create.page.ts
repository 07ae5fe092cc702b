/*
 * Lets the user change, add, remove, reorder or swap the points of a drafted travel, and then
 * starts its creation. The draft lives in TravelCreateService: the page reads it through a
 * computed signal and hands edits back to the service or to the search modal, so it keeps no copy
 * of its own. Taps on the create button and retries from the loader modal meet in one stream,
 * where a new request replaces one still running. Opening a search stops a running creation, and
 * cancelling or leaving the page leaves it altogether.
 */
import { Component, computed, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, Subject, catchError, filter, merge, switchMap, tap } from 'rxjs';

import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { TravelCreateService } from '@domain/travel/travel-create.service';
import { TravelLoaderAction } from '@domain/travel/travel-loader-action';
import { TravelLoaderStatus } from '@domain/travel/travel-loader-status';
import { TravelLoaderService } from '@domain/travel/travel-loader.service';
import { TravelPointType } from '@domain/travel/travel-point-type';
import { InfoToolTipComponent } from '@kit/info-tool-tip/info-tool-tip.component';
import { SecondaryButtonStyle } from '@kit/secondary-button/secondary-button-style';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

import TravelPointSearchPage from '../travel-point-search/travel-point-search.page';
import { TravelCreateWaypointsComponent, type WaypointMove } from './travel-create-waypoints.component';

const SCREEN_NAME = '/en-route/depart-destination';
/**
 * Pairs of tracked screen and action, sent when a search opens. A waypoint shares the screen of
 * the origin and differs by its action alone.
 */
const SEARCHES = {
  [TravelPointType.Origin]: ['/hp/creer-voyage/recherche-depart/', 'recherche-depart'],
  [TravelPointType.Destination]: ['/hp/creer-voyage/recherche-destination/', 'recherche-destination'],
  [TravelPointType.Waypoint]: ['/hp/creer-voyage/recherche-depart/', 'recherche-etape'],
};

/** The last step before a new travel: its points, to be changed, ordered and sent. */
@Component({
  selector: 'app-travel-create',
  imports: [
    InfoToolTipComponent,
    IonContent,
    IonFooter,
    SecondaryButtonComponent,
    TranslatePipe,
    TravelCreateWaypointsComponent,
  ],
  templateUrl: './travel-create.page.html',
  styleUrl: './travel-create.page.scss',
})
export default class TravelCreatePage {
  private readonly modalService = inject(ModalService);
  private readonly navController = inject(NavController);
  private readonly trackingService = inject(TrackingService);
  private readonly travelCreateService = inject(TravelCreateService);
  private readonly travelLoaderService = inject(TravelLoaderService);

  /**
   * With no list from the service, two empty places stand in, so index 0 is still the origin and
   * index 1 the destination.
   */
  protected readonly waypoints = computed(
    () => this.travelCreateService.getFormattedTravelWaypoints() ?? [undefined, undefined],
  );
  protected readonly secondaryButtonStyle = SecondaryButtonStyle.onGreyBackground;

  /**
   * Undefined until the view has been rendered, hence the optional call in addWaypoint.
   */
  private readonly points = viewChild(TravelCreateWaypointsComponent);
  private readonly creations = new Subject<void>();

  /**
   * An error is caught inside the inner stream, so the outer one lives on and a later tap or retry
   * can start again. Caught one level further out, the first failure would end it for good.
   */
  constructor() {
    this.trackingService.trackScreen(SCREEN_NAME);
    // A retry counts only while the loader modal is open, and sets it back to loading before the
    // creation restarts.
    const retries = this.travelLoaderService.listenToModalAction(TravelLoaderAction.Create).pipe(
      filter(() => this.travelLoaderService.isTravelLoaderModalOpen()),
      tap(() => this.travelLoaderService.updateStatus(TravelLoaderStatus.Loading)),
    );
    // Errors need no message here, as the loader itself shows them.
    merge(this.creations, retries)
      .pipe(
        switchMap(() => this.travelCreateService.openTravelLoaderModalAndCreateTravel().pipe(catchError(() => EMPTY))),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  /**
   * Ionic may keep a page alive in its stack after it is left, so takeUntilDestroyed alone would
   * not end a creation here. After cancel, this hook calls leaveCreation a second time.
   */
  ionViewWillLeave(): void {
    void this.travelCreateService.leaveCreation();
  }

  protected createTravel(): void {
    // Two points are origin and destination; a third means at least one waypoint, which has its
    // own event.
    this.track(this.waypoints().length > 2 ? 'enregistrer-voyage-avec-etape' : 'enregistrer-voyage');
    // The subject delivers synchronously, so the action has to be set before the next line starts
    // the creation.
    this.travelLoaderService.updateAction(TravelLoaderAction.Create);
    this.creations.next();
  }

  protected cancel(): void {
    this.track('annuler-creation-trajet');
    // The creation is stopped first: it would otherwise open the travel's page in place of the one before.
    void this.travelCreateService.leaveCreation();
    void this.navController.navigateBack(this.travelCreateService.backUrl);
  }

  protected async modifyTravelWaypoint(index: number): Promise<void> {
    const { Origin, Destination, Waypoint } = TravelPointType;
    // With three points, index 0 gives Origin, 1 gives Waypoint and 2 gives Destination. The first
    // index is tested before the last.
    const isLast = index === this.waypoints().length - 1;
    await this.modifyTravelPoint(index === 0 ? Origin : isLast ? Destination : Waypoint, index);
  }

  protected async addWaypoint(): Promise<void> {
    this.track('ajouter-etape');
    await this.modifyTravelPoint(TravelPointType.Waypoint, undefined, true);
    // The focus waits for the promise of the modal service, so that it does not move while the
    // search is being opened.
    this.points()?.focusStep();
  }

  /** Keeps the last two points, one of which a second quick tap might hit. */
  protected removeTravelWaypoint(index: number): void {
    if (this.waypoints().length > 2) {
      this.travelCreateService.removeTravelWaypoint(index);
    }
  }

  protected updateTravelWaypointIndex({ fromIndex, toIndex }: WaypointMove): void {
    this.track('ajouter-etape-drag-and-drop');
    this.travelCreateService.updateTravelWaypointIndex(fromIndex, toIndex);
  }

  protected switchOriginDestination(): void {
    this.travelCreateService.switchOriginDestination();
    this.track('inverser-depart-destination');
  }

  /** The search writes the chosen place into the draft itself. */
  private async modifyTravelPoint(
    travelPoint: TravelPointType,
    waypointIndex?: number,
    isNewWaypoint = false,
  ): Promise<void> {
    // Stopped before the search opens, as a running creation was started from the points that the
    // search is about to change.
    this.travelCreateService.stopCreation();
    const [screen, action] = SEARCHES[travelPoint];
    this.trackingService.sendCTAEvent(screen, action);
    await this.modalService.open(
      TravelPointSearchPage,
      { travelPoint, waypointIndex, isNewWaypoint, isModal: true, displayMyTravels: !isNewWaypoint },
      { isTracked: true },
    );
  }

  private track(action: string): void {
    this.trackingService.sendCTAEvent(SCREEN_NAME, action);
  }
}
