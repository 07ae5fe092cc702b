/*
 * Starts the prepared guidance, follows the events of the phone while it lasts, and stops it when
 * the page goes. startNavigation is the way in, from the constructor or from a later entry: it
 * ends an older guidance, subscribes to the plugin and only then opens the navigation. Everything
 * that lives as long as guidance hangs on one Subscription, so endGuidance can drop it in one
 * step. Progress events feed the bottom bar and the banners, while a ready map or a new route
 * makes Roadside load what lies along the way. Starts can overlap, so each one checks after
 * waiting whether it is still the latest.
 */
import { Component, DestroyRef, ElementRef, effect, inject, signal, viewChildren } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import type { ViewDidEnter, ViewWillLeave } from '@ionic/angular';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { format } from 'date-fns';
import {
  type Observable,
  Subscription,
  debounceTime,
  defer,
  exhaustMap,
  filter,
  first,
  merge,
  repeat,
  switchMap,
  takeUntil,
  timer,
} from 'rxjs';

import { LoggerService } from '@core/logging/logger.service';
import { ModalService } from '@core/overlays/modal.service';
import { oneTap } from '@core/overlays/one-tap';
import { TrackingService } from '@core/tracking/tracking.service';
import { ToastMessageService } from '@core/utils/toast-message.service';
import type { AreaGetV2 } from '@domain/areas/area';
import type { NavigationTravelConfig } from '@domain/guidance/navigation-travel-config';
import { NavigationService } from '@domain/guidance/navigation.service';
import { TrafficEventsService } from '@domain/traffic/traffic-events.service';
import { DomNativeService } from '@map/navigation/dom-native.service';
import { MapboxNavPlugin } from '@map/navigation/mapbox-nav-plugin';
import type { RouteProgressEvent } from '@plugins/mapbox-nav/mapbox-nav';

import { GuidanceBannersComponent } from './banners/guidance-banners.component';
import { NavigationInfoSheetService } from './banners/navigation-info-sheet.service';
import { NavigationBottomBarComponent } from './navigation-bottom-bar.component';
import { Roadside } from './roadside';

/** Of taps on markers that follow each other faster, only the last one counts. In milliseconds. */
const MARKER_CLICK_DEBOUNCE = 150;
/** The driver gets the button that ends guidance after this time, even if the map is still loading. */
const LONGEST_WAIT = 30_000;
/** The pause before a new way is looked for again, in milliseconds. */
const NEXT_TRY = 5000;
/**
 * The end is near when at most this share of the whole distance is left and the remaining time is
 * below this many seconds. Both must hold.
 */
const ARRIVING_SOON = { share: 0.2, seconds: 900 };

/** Guides the driver: the phone draws the map and the next manoeuvre, and this page lies over it. */
@Component({
  selector: 'app-navigation',
  imports: [GuidanceBannersComponent, IonContent, NavigationBottomBarComponent],
  providers: [NavigationInfoSheetService, Roadside],
  template: `
    <ion-content [class.transparent]="isTransparent()" [scrollY]="false" />
    <footer #controls [class.shown]="isMapReady()">
      <app-navigation-bottom-bar [routeProgressInfos]="progress()" (closeNavigationEvent)="leave()" />
    </footer>
    <app-guidance-banners #controls (changed)="updateNativeTouch()" />
  `,
  styles: `
    footer {
      position: absolute;
      inset: auto 0 0;
      z-index: 10;
      opacity: 0;
      transition: opacity 500ms;

      &.shown {
        opacity: 1;
      }
    }
  `,
})
export default class NavigationPage implements ViewDidEnter, ViewWillLeave {
  private readonly banners = inject(NavigationInfoSheetService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly domNativeService = inject(DomNativeService);
  private readonly loggerService = inject(LoggerService);
  private readonly modalService = inject(ModalService);
  private readonly navController = inject(NavController);
  private readonly navigationService = inject(NavigationService);
  private readonly plugin = inject(MapboxNavPlugin);
  private readonly roadside = inject(Roadside);
  private readonly toastMessageService = inject(ToastMessageService);
  private readonly trackingService = inject(TrackingService);
  private readonly trafficEventsService = inject(TrafficEventsService);
  private readonly translateService = inject(TranslateService);

  /**
   * The footer and the banners. They are read as elements, since the query would otherwise give
   * the component instance for the banners, which has no outline to send to the phone.
   */
  private readonly controls = viewChildren('controls', { read: ElementRef<HTMLElement> });

  protected readonly isTransparent = signal(false);
  protected readonly isMapReady = signal(false);
  /**
   * Emptied at each start, so that the bottom bar shows its spinner and not the figures of the
   * last travel.
   */
  protected readonly progress = signal<RouteProgressEvent | undefined>(undefined);
  /**
   * False while another page lies over this one. Decides who gets the touches, and whether the end
   * of guidance may also leave the page.
   */
  private readonly isInView = signal(false);
  /** The subscriptions to the guidance that this page has started; undefined while it guides nobody. */
  private guidance?: Subscription;
  /** True when guidance is over. A driver who comes back from a page over this one then leaves this one, too. */
  private isOver = false;
  /** Counts the starts. An unfinished start is given up when a newer one begins or the page ends. */
  private starts = 0;
  private arrivingSoonTrackingSent = false;

  constructor() {
    if (!this.navigationService.getCurrentNavigationTravelConfig()) {
      this.loggerService.error(new Error('No navigation travel config defined'), {
        page: 'NavigationPage',
        method: 'constructor',
      });
    }
    this.domNativeService.sendEmptyRectList();
    // Runs again when a signal that it reads changes: the view, an open modal or the list of
    // controls. Changes within the banners come through their changed event instead.
    effect(() => this.updateNativeTouch());
    this.destroyRef.onDestroy(() => {
      // Makes a start that is still waiting unwanted, so that it does not begin guidance for a
      // page that is gone.
      this.starts++;
      void this.navigationService.dismissLoading();
      void this.endGuidance();
    });
    void this.startNavigation();
  }

  /**
   * While the start from the constructor is still under way, neither guidance nor isOver is set,
   * so the first entry does not start a second time.
   */
  ionViewDidEnter(): void {
    this.isInView.set(true);
    // A page over this one may have prepared a new guidance, which starts here.
    if ((this.guidance || this.isOver) && this.navigationService.isPrepared()) {
      void this.startNavigation();
    } else if (this.isOver) {
      void this.leave();
    }
  }

  ionViewWillLeave(): void {
    // Set before the touches are claimed: from here on updateNativeTouch returns early and cannot
    // hand them back to the map while another page is on top.
    this.isInView.set(false);
    this.domNativeService.sendFullScreenRect();
  }

  /** Touches beside the controls of the page go to the map, unless something lies over the page. */
  protected updateNativeTouch(): void {
    if (!this.isInView()) {
      return;
    }
    if (this.modalService.isOpen()) {
      this.domNativeService.sendFullScreenRect();
    } else {
      this.domNativeService.simpleTrace(this.controls().map(({ nativeElement }) => nativeElement));
    }
  }

  /** Leaves the page, which ends guidance. */
  protected async leave(): Promise<void> {
    this.isTransparent.set(false);
    // When going back answers false, as it does without a page to go back to, the start page is
    // opened instead. Guidance itself ends in the destroy callback.
    if (!(await oneTap(() => this.navController.pop()))) {
      await this.navController.navigateRoot('/');
    }
  }

  /** Ends guidance and leaves this page, unless another page lies over it. */
  private async finish(): Promise<void> {
    this.isOver = true;
    // A covered page stops guidance now but stays where it is, so the page over it is not popped
    // by mistake. ionViewDidEnter leaves later, because isOver is set.
    await (this.isInView() ? this.leave() : this.endGuidance());
  }

  /**
   * Never rejects because of a failed start: the error is logged, told to the driver if the start
   * is still wanted, and then treated like a start that was refused.
   */
  private async startNavigation(): Promise<void> {
    // If start 1 is still waiting when start 2 begins, the counter is 2 and isWanted of the first
    // compares 1 with 2 and answers false.
    const start = ++this.starts;
    const isWanted = (): boolean => start === this.starts;
    this.isOver = false;
    const isStarted = await this.startGuidance(isWanted).catch((error: unknown) => {
      this.loggerService.error(error, 'an error occured while starting nav');
      if (isWanted()) {
        const message = this.translateService.instant('pages.navigation.not-started') as string;
        void this.toastMessageService.error(message);
      }
      return false;
    });
    // A page that guides nobody has nothing to show.
    if (!isStarted && isWanted()) {
      // Removes the loading cover before leaving, or it would stay over the next page.
      await this.navigationService.dismissLoading();
      await this.finish();
    }
  }

  /** Answers false when guidance runs already, or is not available on this device. */
  private async startGuidance(isWanted: () => boolean): Promise<boolean> {
    // Must come first: the check below would otherwise find this page's own older guidance running
    // and refuse the new one.
    await this.endGuidance();
    if (await this.navigationService.isNavigationRunning()) {
      this.navigationService.forgetPrepared();
      return false;
    }
    // The waiting above gives time for a newer start or the end of the page. No further wait lies
    // between this check and followGuidance, so its answer still holds there.
    if (!isWanted()) {
      return false;
    }
    // The error ends in the catch of startNavigation, which logs it and shows the message.
    if (!this.navigationService.isPrepared()) {
      throw new Error('Nobody has asked for guidance');
    }
    const isAvailable = Capacitor.isPluginAvailable('MapboxNav');
    if (isAvailable) {
      // Subscribes before the navigation opens, so that no early event such as the ready map is
      // missed.
      this.followGuidance();
    }
    await this.navigationService.openNavigation();
    return isAvailable;
  }

  /**
   * Resets what is shown from the last travel and connects the plugin's events to the page.
   * endGuidance must have run before, since the old Subscription is simply replaced here.
   */
  private followGuidance(): void {
    this.banners.initNavigationInfoSheet();
    this.guidance = new Subscription();
    this.isTransparent.set(true);
    this.progress.set(undefined);
    this.arrivingSoonTrackingSent = false;

    // Taken once, because a page over this one may set another config for the next guidance while
    // this one is running.
    const config = this.navigationService.getCurrentNavigationTravelConfig();
    // Emits only when onNavigationStarted has finished, so the roadside is loaded after the map
    // has been uncovered.
    const ready = this.plugin.onMapReady().pipe(switchMap(() => this.onNavigationStarted(config)));
    const arrived = this.plugin.onFinalDestinationArrival();
    // exhaustMap ignores further signals while a search runs. defer makes a new attempt at each
    // repeat, and the first true ends the search: two failures and a success take at least 10
    // seconds. Arrival ends both a running search and all later ones.
    const ledBack = this.plugin.onOffRoute().pipe(
      // Where there is no network, no way is found. The phone tells only once that the driver has left the route.
      exhaustMap(() => defer(() => this.recomputeRoute()).pipe(repeat({ delay: NEXT_TRY }), first(Boolean))),
      takeUntil(arrived),
    );
    const cancelled = this.plugin.onCancelNavigation();
    // Loads the roadside for the first route and again for each new one. switchMap drops the older
    // run, so two of them never poll side by side.
    const roadside = merge(ready, ledBack).pipe(
      switchMap(() => this.roadside.follow(config?.userCreatedTravelId)),
      takeUntil(cancelled),
    );
    const markerClicks = this.plugin.onMarkerClick().pipe(
      filter((placemark) => !!placemark),
      debounceTime(MARKER_CLICK_DEBOUNCE),
    );
    this.on(roadside);
    // Also fires when the map has been ready for long; both steps then only repeat what
    // onNavigationStarted did.
    this.on(timer(LONGEST_WAIT), () => {
      // The map may come later, but the driver gets the way out now.
      void this.navigationService.dismissLoading();
      this.isMapReady.set(true);
    });
    this.on(arrived, () => this.showNavigationEndModal());
    this.on(this.plugin.onProgressChange(), (event) => this.updateRouteProgress(event));
    this.on(cancelled, () => this.trackingService.sendCTAEvent('navigation', 'navigation-ferme'));
    // The id becomes a string because the events and areas are looked up by string.
    this.on(markerClicks, ({ id }) => this.handleMarkerClick(`${id}`));
    // Ids without an area marker are left out here, or handleMarkerClick would log them as errors.
    // No debounce applies on this path.
    this.on(this.navigationService.markerClicked().pipe(filter((id) => this.roadside.hasAreaMarker(id))), (id) =>
      this.handleMarkerClick(id),
    );
  }

  /** Follows events until guidance ends. */
  private on<T>(events: Observable<T>, react?: (event: T) => unknown): void {
    // Without a guidance the argument is not evaluated either, so nothing is subscribed that
    // nobody would end.
    this.guidance?.add(events.subscribe(react));
  }

  /**
   * Does nothing for a page that guides nobody, so guidance started elsewhere goes on. A failing
   * stop is logged and not passed on, which lets a new start continue.
   */
  private async endGuidance(): Promise<void> {
    const { guidance } = this;
    if (guidance) {
      // Cleared before the wait below, so a second call in the meantime finds nothing and the
      // phone is told to stop only once.
      this.guidance = undefined;
      // Also runs the teardown that showNavigationEndModal has added, which closes its modal.
      guidance.unsubscribe();
      this.trafficEventsService.stopListeningToMarkerStateChange();
      await this.navigationService.stopNavigation().catch((error: unknown) => this.loggerService.error(error));
    }
  }

  private async onNavigationStarted(config?: NavigationTravelConfig): Promise<void> {
    this.loggerService.debug('Navigation started successfully');
    this.trackingService.trackScreen('/navigation');
    const { navigationConfig, travelDistance = 0 } = config ?? {};
    // The first and the last waypoint. From Lyon to Avignon over 215000 m, the action becomes
    // 'Lyon;Avignon;215'; an undefined name leaves an empty place between the semicolons.
    const names = [navigationConfig?.waypoints.at(0)?.name, navigationConfig?.waypoints.at(-1)?.name];
    this.trackingService.sendCustomEvent({
      category: 'information-nav',
      action: [...names, Math.round(travelDistance / 1000)].join(';'),
      label: format(new Date(), 'dd/MM/yyyy;HH:mm'),
    });
    await this.navigationService.dismissLoading();
    this.isMapReady.set(true);
  }

  /**
   * Turns an error into false. If it were thrown, it would end the stream of off-route events, and
   * the search would not be repeated.
   */
  private async recomputeRoute(): Promise<boolean> {
    try {
      return await this.navigationService.recomputeRouteFromCurrentPosition();
    } catch (error) {
      this.loggerService.error(error);
      return false;
    }
  }

  private updateRouteProgress(event?: RouteProgressEvent): void {
    // Set even for a falsy event, which brings the spinner of the bottom bar back.
    this.progress.set(event);
    if (!event?.routeProgress) {
      this.loggerService.info('Route progress event is falsy', event);
      return;
    }
    const { distanceTraveled } = event.routeProgress;
    // While the roadside is not known, the banners are not moved on, so a shown one stays while a
    // new route is being loaded.
    if (this.roadside.isKnown) {
      this.banners.follow(distanceTraveled);
    }
    this.trackingEventArrivingSoon(event.routeProgress);
  }

  /**
   * Tracks the approach to the destination at most once per guidance; followGuidance resets the
   * flag.
   */
  private trackingEventArrivingSoon(progress: RouteProgressEvent['routeProgress']): void {
    const { distanceTraveled, distanceRemaining, durationRemaining } = progress;
    // With 81 km driven and 19 km left the share is 0.19, which is near enough. Two zeros give
    // NaN, and every comparison with NaN is false, so nothing is tracked.
    const share = distanceRemaining / (distanceTraveled + distanceRemaining);
    const isSoon = share <= ARRIVING_SOON.share && durationRemaining < ARRIVING_SOON.seconds;
    if (isSoon && !this.arrivingSoonTrackingSent) {
      this.arrivingSoonTrackingSent = true;
      this.trackingService.sendCTAEvent('navigation', 'navigation-presque-arrive');
    }
  }

  /**
   * Looks among the events first, so an event wins over an area with the same id. An event toggles
   * its banner, an area opens a modal.
   */
  private handleMarkerClick(id: string): void {
    const event = this.trafficEventsService.trafficEvents.get(id);
    const area = this.banners.travelAreas().find(({ guid }) => guid === id);
    if (event) {
      this.banners.toggleMarker(id, event);
    } else if (area) {
      void this.handleAreaMarkerClick(area);
    } else {
      this.loggerService.error('Cannot find areaSelected');
    }
  }

  private async handleAreaMarkerClick(area: AreaGetV2): Promise<void> {
    // ' La Porte de Lyon ' becomes 'la-porte-de-lyon'. Each whitespace character is replaced on
    // its own, so two in a row give two hyphens.
    const name = area.name.trim().toLowerCase().replace(/\s/g, '-');
    this.trackingService.sendCTAEvent('navigation', `navigation-clic-aire-${name}`);
    // Waits until the modal is closed. The signal belongs to the banners service, which can
    // thereby close the modal from outside.
    await this.modalService.open(
      async () => (await import('@domain/areas/area.component')).AreaComponent,
      { area, inNavigation: true },
      { isTracked: true, signal: this.banners.end.signal },
    );
    // The page may have been destroyed while the modal was open, and then there is no marker of
    // its own left to unselect.
    if (!this.destroyRef.destroyed) {
      await this.navigationService.unselectPlacemark(area.guid);
    }
  }

  private async showNavigationEndModal(): Promise<void> {
    this.trackingService.sendCTAEvent('navigation', 'navigation-bien-arrive');
    const settings = { cssClass: 'default-modal', mode: 'ios', backdropDismiss: false, isTracked: true } as const;
    const end = new AbortController();
    // Ties the modal to this guidance: when it ends, by a new start or with the page, the thanks
    // for the old travel disappear.
    this.guidance?.add(() => end.abort());
    try {
      const isFinished = await this.modalService.open(
        async () => (await import('./travel-end.page')).TravelEndPage,
        {},
        { ...settings, signal: end.signal },
      );
      // After an abort this guidance is over already. Calling finish then could end the new
      // guidance that has taken its place.
      if (isFinished && !end.signal.aborted) {
        await this.finish();
      }
    } catch (error) {
      this.loggerService.error(error);
    }
  }
}
