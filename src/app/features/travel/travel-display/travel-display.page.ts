/*
 * Shows one saved travel: its route and record are read together into one signal, from which the
 * page's values are computed, while other signals decide when a loader covers the page. `reads`
 * starts every read; retries, pulls to refresh and a connection regained after a failure all go
 * through `reload`. The page is uncovered when its map reports content or when the longest wait
 * after the travel arrived is over, whichever comes first. Until then it is hidden either by the
 * modal that the creation left open (`isCovered`) or by its own loader (`isLoading`).
 */
import {
  Component,
  DestroyRef,
  ElementRef,
  computed,
  effect,
  inject,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import type { RefresherCustomEvent, ScrollCustomEvent } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { BehaviorSubject, NEVER, combineLatest, filter, map, startWith, switchMap, timer } from 'rxjs';

import { DisplayOptionsService } from '@core/config/display-options.service';
import { NewsMessageDestination } from '@core/config/news-message-destination';
import { LoggerService } from '@core/logging/logger.service';
import { NetworkService } from '@core/network/network.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { lastGiven } from '@core/utils/last-given';
import { ToastMessageService } from '@core/utils/toast-message.service';
import { RoadClosedPreviewComponent } from '@domain/traffic/road-closed-preview.component';
import { TravelLoaderAction } from '@domain/travel/travel-loader-action';
import { TravelLoaderStatus } from '@domain/travel/travel-loader-status';
import { TravelLoaderService } from '@domain/travel/travel-loader.service';
import { TollService } from '@domain/travel/toll.service';
import type { AlternateRoute, Travel } from '@domain/travel/travel';
import { TravelService } from '@domain/travel/travel.service';
import { BackButtonComponent } from '@kit/back-button/back-button.component';
import { ResizeObserverDirective } from '@kit/bottom-drawer/resize-observer.directive';
import { HeaderGenericErrorComponent } from '@kit/header-generic-error/header-generic-error.component';
import { NewsComponent } from '@kit/news/news.component';
import { TravelRouteDisplayMode } from '@map/identifiers/travel-route-display-mode';
import { TravelServiceTab } from '@map/identifiers/travel-service-tab';
import { PelmLoaderComponent } from '@map/loader/pelm-loader.component';
import { MapStatus } from '@map/drawing/map-status';

import { TravelMapComponent } from '../travel-map/travel-map.component';
import { TravelStartComponent } from '../travel-start/travel-start.component';
import { AlertToolbarButtonComponent } from './alert-toolbar-button.component';
import { ContactButtonComponent } from './contact-button.component';
import { OptionDovelPromoComponent } from './option-dovel-promo.component';
import { ShownAlert } from './shown-alert';
import { TravelDashboardComponent } from './travel-dashboard.component';
import { TravelDeleteButtonComponent } from './travel-delete-button.component';
import { TravelSheetComponent } from './travel-sheet.component';
import { TravelShortcutsComponent } from './travel-shortcuts.component';
import { TravelTollAmountComponent } from './travel-toll-amount.component';

/**
 * Must end with a slash, as the name tracked for a closed road is appended to it:
 * `/carnet-voyage/autoroute-coupee/`.
 */
const SCREEN_NAME = '/carnet-voyage/';
const TOAST_MS = 4000;
/** How long the page waits for its map once there is a travel to show, in milliseconds. */
const LONGEST_WAIT = 4000;

/**
 * The result of one read. Both parts come out of one `combineLatest`, so neither is shown before
 * both have answered.
 */
interface ShownTravel {
  /** Null when no road leads there. */
  route: AlternateRoute | null;
  /** Null when it cannot be read. */
  travel: Travel | null;
}

/** The journal of a saved travel: where it goes, how long it takes, what it costs and what awaits on the road. */
@Component({
  selector: 'app-travel-display',
  imports: [
    AlertToolbarButtonComponent,
    BackButtonComponent,
    ContactButtonComponent,
    HeaderGenericErrorComponent,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    NewsComponent,
    OptionDovelPromoComponent,
    PelmLoaderComponent,
    ResizeObserverDirective,
    RoadClosedPreviewComponent,
    TranslatePipe,
    TravelDashboardComponent,
    TravelDeleteButtonComponent,
    TravelMapComponent,
    TravelSheetComponent,
    TravelShortcutsComponent,
    TravelStartComponent,
    TravelTollAmountComponent,
  ],
  providers: [ShownAlert],
  templateUrl: './travel-display.page.html',
  styleUrl: './travel-display.page.scss',
  host: { '[style.--rise]': 'rise()' },
})
export default class TravelDisplayPage {
  private readonly displayOptionsService = inject(DisplayOptionsService);
  private readonly loggerService = inject(LoggerService);
  private readonly networkService = inject(NetworkService);
  private readonly router = inject(Router);
  protected readonly shownAlert = inject(ShownAlert);
  private readonly tollService = inject(TollService);
  private readonly toastMessageService = inject(ToastMessageService);
  private readonly trackingService = inject(TrackingService);
  private readonly translateService = inject(TranslateService);
  private readonly travelLoaderService = inject(TravelLoaderService);
  private readonly travelService = inject(TravelService);

  protected readonly screenName = SCREEN_NAME;
  protected readonly mapTab = TravelServiceTab.traffic;
  /**
   * Taken once from the snapshot, so an instance of the page stays with one travel. Without the
   * parameter this would be NaN.
   */
  protected readonly travelId = Number.parseInt(inject(ActivatedRoute).snapshot.paramMap.get('travelId')!, 10);

  /** Each value reads the travel; true asks the back end again. */
  private readonly reads = new BehaviorSubject(false);
  /** Undefined while the travel is read, also when it is read again. */
  private readonly shown = toSignal(
    this.reads.pipe(
      switchMap((force) =>
        combineLatest([
          this.travelService.getSelectedAlternateRouteSummary(this.travelId, force),
          this.travelService.getTravel(this.travelId),
        ]).pipe(
          map(([summary, travel]): ShownTravel => ({ route: summary?.route ?? null, travel })),
          startWith(undefined),
        ),
      ),
    ),
  );
  /**
   * Undefined while reading, null when the travel cannot be read. `hasFailed` and
   * `askForWhatIsMissing` rely on that difference.
   */
  protected readonly travel = computed(() => this.shown()?.travel);
  protected readonly route = computed(() => this.shown()?.route);
  /**
   * Passes on the route's undefined (still loading) and null (no road), and turns missing stations
   * of a loaded route into null, so that undefined means nothing but loading.
   */
  protected readonly toll = computed(() => {
    const route = this.route();
    return route && (route.tollStations ?? null);
  });
  /** The last travel that was read. What it shows, such as a playing bulletin, stays while it is read again. */
  private readonly known = lastGiven(this.shown);
  protected readonly firstClosedRoad = computed(() =>
    this.travelService.findFirstClosedRoad(this.known()?.route?.trafficEvents),
  );
  /**
   * Reduced to the id so that the tracking effect below does not run again when a new read brings
   * the same closed road in a new object.
   */
  private readonly closedRoadId = computed(() => this.firstClosedRoad()?.id);
  protected readonly displaysDovel = computed(() =>
    this.known()?.travel?.alternateRoutes.some(
      ({ displayOptionDovelAdvertisement }) => displayOptionDovelAdvertisement,
    ),
  );
  private readonly displayOptions = toSignal(this.displayOptionsService.getDisplayOptions());
  protected readonly news = computed(() =>
    this.displayOptionsService.getPageMessage(
      this.displayOptions()?.newsMessages,
      NewsMessageDestination.TravelDisplay,
    ),
  );

  /** The loader that the travel's creation has left open covers the page until it can be read. */
  private readonly isCovered = signal(this.travelLoaderService.isTravelLoaderModalOpen());
  /**
   * Starts as the opposite of `isCovered`, so that exactly one of the two loaders is in charge at
   * first. `isCovered` has to be declared above for this.
   */
  protected readonly isLoading = signal(!this.isCovered());
  private readonly hasMapFailed = signal(false);
  /**
   * Tests for null, not for a missing value: a travel that is still being read is no failure, and
   * neither is a travel to which no road leads.
   */
  protected readonly hasFailed = computed(() => this.travel() === null || this.hasMapFailed());
  /** Whether the page needs its own loader beside the creation's. Once there, the loader stays and hides itself. */
  protected readonly hasLoader = linkedSignal<boolean, boolean>({
    source: () => !this.isCovered() && (this.isLoading() || this.hasFailed()),
    // Once true, the value stays true. Opened without the modal, the page needs its loader at
    // once; when `isLoading` falls, `isNeeded` is false but the previous true wins. A page covered
    // by the modal starts with false and turns true only if it loads or fails after the modal has
    // gone.
    computation: (isNeeded, previous) => isNeeded || !!previous?.value,
  });

  /** How far the cards have risen over the map: 1 from when the sheet sticks under the header. */
  protected readonly rise = signal(0);
  /**
   * True while the last vertical movement went down the page, false after one back up.
   */
  protected readonly isReadingOn = signal(false);
  private readonly sheetHeight = signal(0);
  /** A sheet with many points sticks with only its last ones in sight, so that what follows can still be read. */
  protected readonly sheetTop = computed(() => Math.min(0, innerHeight / 2 - this.sheetHeight()));
  /**
   * Reads the host element instead of the component, because scrolling needs its `offsetTop`.
   */
  private readonly sheet = viewChild.required(TravelSheetComponent, { read: ElementRef<HTMLElement> });
  private toast?: HTMLIonToastElement;

  constructor() {
    this.countVisit();
    // Tells the open modal that its action now means reading this travel, which the subscription
    // below turns into a retry.
    if (this.isCovered()) {
      this.travelLoaderService.updateAction(TravelLoaderAction.Read);
    }
    this.travelLoaderService
      .listenToModalAction(TravelLoaderAction.Read)
      .pipe(
        filter(() => this.isCovered()),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.retry());
    // After a failure all is read again behind a loader. Otherwise the content stays in place and
    // only the missing parts are asked for.
    this.networkService.reconnected.pipe(takeUntilDestroyed()).subscribe(() => {
      if (this.hasFailed()) {
        this.retry();
      } else {
        this.askForWhatIsMissing();
      }
    });
    // Only a change of this boolean is emitted. A new read or a failure makes it false, and
    // `switchMap` then drops the running timer, so a page that failed is not uncovered by an old
    // one.
    const isReadable = toObservable(computed(() => !!this.travel() && !this.hasFailed()));
    isReadable
      .pipe(
        switchMap((isThere) => (isThere ? timer(LONGEST_WAIT) : NEVER)),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.uncover());
    // While the modal covers the page, an error can only be seen there, so the modal has to be
    // told. Without the modal, `hasLoader` reacts to the same failure.
    effect(() => {
      if (this.hasFailed() && this.isCovered()) {
        this.travelLoaderService.updateStatus(TravelLoaderStatus.Error);
      }
    });
    effect(() => {
      if (this.closedRoadId()) {
        this.trackingService.trackScreen(`${SCREEN_NAME}autoroute-coupee/`);
      }
    });
    // Leaving for good before the map is ready must close the modal too, or it would stay open
    // over the next page.
    inject(DestroyRef).onDestroy(() => {
      this.uncover();
      this.travelService.resetSelectedAlternateRouteSummary(this.travelId);
    });
  }

  /**
   * Ionic keeps a page alive beneath those opened from it, so this runs on each return as well,
   * when the constructor does not.
   */
  ionViewWillEnter(): void {
    this.trackingService.trackScreen(SCREEN_NAME);
    this.askForWhatIsMissing();
  }

  /**
   * A toast is laid over the whole app and would otherwise remain above the next page.
   */
  ionViewWillLeave(): void {
    void this.toast?.dismiss();
  }

  protected goToTravelTrafficMap(): void {
    this.trackingService.sendCTAEvent('carnet-voyage', 'feuille-route-carte');
    void this.router.navigate(['travel', this.travelId, TravelServiceTab.traffic, TravelRouteDisplayMode.map]);
  }

  /**
   * Ends the wait early and takes back a failure that the map had reported before.
   */
  protected onMapContentReady(): void {
    this.hasMapFailed.set(false);
    this.uncover();
  }

  /**
   * Statuses other than these three failures are ignored. A failure does not uncover the page; it
   * holds until the map has content or `reload` clears it.
   */
  protected onMapStatusChange(status: MapStatus): void {
    if (![MapStatus.NetworkDisabled, MapStatus.ApiError, MapStatus.BadConnection].includes(status)) {
      return;
    }
    this.hasMapFailed.set(true);
    if (status === MapStatus.NetworkDisabled) {
      void this.networkService.openModalNetworkDisabled();
    }
  }

  protected onContentScroll({ detail }: ScrollCustomEvent): void {
    // While the sheet sticks, its `offsetTop` grows with the scrolled distance.
    const { offsetTop } = this.sheet().nativeElement;
    // With the sheet 301 down the page, a scroll of 150 gives 150 / 300 = 0.5. Taking 1 off lets
    // the ratio reach 1 once the sheet sticks, where `offsetTop` follows the scroll; the inner
    // `Math.max` prevents a division by zero for a sheet at the very top.
    this.rise.set(Math.min(1, detail.scrollTop / Math.max(1, offsetTop - 1)));
    // An event without vertical movement keeps the last direction.
    if (detail.deltaY) {
      this.isReadingOn.set(detail.deltaY > 0);
    }
  }

  /** Reads the travel again, behind a loader until it is there. */
  protected retry(): void {
    // Only the loader that is in front is set to loading. `uncover` is what ends either of them.
    if (this.isCovered()) {
      this.travelLoaderService.updateStatus(TravelLoaderStatus.Loading);
    } else {
      this.isLoading.set(true);
    }
    this.reload();
  }

  /**
   * The refresher closes at once instead of waiting for the data, and `isLoading` is not raised,
   * so what `known` feeds remains in view during the read.
   */
  protected onRefresh({ target }: RefresherCustomEvent): void {
    this.reload();
    void target.complete();
  }

  protected async onTravelBtnClick(key: string): Promise<void> {
    const text = this.translateService.instant(key) as string;
    // Kept in a field so that `ionViewWillLeave` can dismiss it.
    this.toast = await this.toastMessageService.createToast(text, 'info', TOAST_MS);
    await this.toast.present();
  }

  /**
   * Clears the map's failure before reading, as `hasFailed` would otherwise stay true whatever the
   * travel gives. Pushing true forces the route's summary, whereas the first read, started by the
   * subject's initial false, does not. A read still under way is dropped by `switchMap`.
   */
  private reload(): void {
    this.hasMapFailed.set(false);
    this.shownAlert.reload();
    this.reads.next(true);
  }

  /** Asks again for tolls, too: without a price, nothing here leads to the toll page, which could ask. */
  private askForWhatIsMissing(): void {
    this.shownAlert.askIfUnknown();
    // Undefined passes as well, so tolls are asked for while the travel is still loading; only a
    // travel that could not be read is left out.
    if (this.travel() !== null) {
      this.tollService.updateTollAmounts(this.travelId).subscribe();
    }
  }

  /**
   * May be called repeatedly, by the map, the timer and the destruction of the page. The check of
   * `isCovered` makes sure that the modal is closed once only.
   */
  private uncover(): void {
    this.isLoading.set(false);
    if (this.isCovered()) {
      this.isCovered.set(false);
      void this.travelLoaderService.closeTravelLoaderModal();
    }
  }

  /**
   * A failed count is logged and does not disturb the page. The request is not tied to the page's
   * life, so leaving early does not cancel it.
   */
  private countVisit(): void {
    const { travelId } = this;
    this.travelService.countTravelVisit(travelId).subscribe({
      next: () => this.loggerService.info({ message: 'Visit to travel page counted successfully.', travelId }),
      error: (error: unknown) =>
        this.loggerService.error(error, { message: 'Failed to count visit to travel page', travelId }),
    });
  }
}
