/*
 * Shows one charging location in tabs, loads its area and reports visits, tab changes and support
 * calls to analytics. Two values derived from the record steer it: the location's code tells when
 * another station has come, and the first area's code decides both whether there is an area tab
 * and what is fetched for it. An effect on the location's code runs receive, which returns to the
 * first tab, tracks the visit and then tells the page.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  ElementRef,
  Injector,
  afterNextRender,
  computed,
  effect,
  inject,
  input,
  output,
  untracked,
  viewChild,
} from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { LoadingService } from '@core/overlays/loading.service';
import { AreaDetailContentComponent } from '@domain/areas/detail/area-detail-content.component';
import type { ChargingLocation } from '@domain/charging/charging-location';
import { ChargingLocationService } from '@domain/charging/charging-location.service';
import { HelpService } from '@domain/customer/account/help.service';
import { PelmElectricService } from '@domain/customer/pass/pelm-electric.service';
import { LoadedDirective } from '@kit/loaded/loaded.directive';
import { LoadingErrorComponent } from '@kit/loading-error/loading-error.component';
import { SlideTabComponent } from '@kit/slide-tabs/slide-tab.component';
import { SlideTabsComponent } from '@kit/slide-tabs/slide-tabs.component';
import { BorneLocationType } from '@map/identifiers/borne-location-type';

import { ChargingLocationDetailComponent } from './charging-location-detail.component';
import { ChargingLocationPricingComponent } from './prices/charging-location-pricing.component';
import { PhotosAndReviewsComponent } from './photos-and-reviews.component';
import { StationTrackingService } from './station-tracking.service';
import { StationService } from './station.service';

/** The ground of the sheet that holds the drawer: white behind title and preview, grey behind the tabs. */
export const chargingLocationContentBackground =
  'linear-gradient(180deg, #fff 0% 50%, var(--ion-color-light-medium) 51% 100%)';

/** The tabs, each with its name in analytics. */
const TABS = [
  { title: 'details', ctaName: 'détails' },
  { title: 'payment', ctaName: 'paiement' },
  { title: 'photo', ctaName: 'photo' },
  { title: 'area', ctaName: 'aire' },
];
/**
 * Index of the payment entry in TABS; if that list is reordered, this has to change with it.
 */
const PAYMENT_TAB = 1;

/** All about the charging location that was chosen on a map, in the sheet that the map raises. */
@Component({
  selector: 'app-charging-location',
  imports: [
    AreaDetailContentComponent,
    ChargingLocationDetailComponent,
    ChargingLocationPricingComponent,
    IonIcon,
    IonSpinner,
    LoadedDirective,
    LoadingErrorComponent,
    NgTemplateOutlet,
    PhotosAndReviewsComponent,
    SlideTabComponent,
    SlideTabsComponent,
    TranslatePipe,
  ],
  templateUrl: './charging-location.component.html',
  styleUrl: './charging-location.component.scss',
})
export class ChargingLocationComponent {
  private readonly chargingLocationService = inject(ChargingLocationService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly helpService = inject(HelpService);
  private readonly loadingService = inject(LoadingService);
  private readonly stationService = inject(StationService);
  private readonly stationTrackingService = inject(StationTrackingService);

  readonly chargingLocation = input<ChargingLocation>();
  readonly isLoading = input(false);
  /** Whether no charging drawer was raised yet. */
  readonly firstLaunchDrawer = input(false);
  /** What analytics call the page. */
  readonly screenPath = input('');
  readonly borneLocationType = input(BorneLocationType.Normal);
  readonly isUserConnected = input(false);
  readonly userCustomerNumber = input('');
  /** Asks the page to load the location again. */
  readonly reloadLocationsInfos = output();
  /** Emits when another charging location has come. A newer record of the same one keeps the tab that is open. */
  readonly changeLocationInfosWasDown = output();

  private readonly tabs = viewChild.required(SlideTabsComponent);
  /**
   * Yields an equal value when a newer record of the same station comes, so the effect in the
   * constructor does not run again for it.
   */
  private readonly code = computed(() => this.chargingLocation()?.code);
  /**
   * Takes the first area alone; undefined when the list is empty or no location was given.
   */
  private readonly areaCode = computed(() => this.chargingLocation()?.locationAreas[0]?.areaCode);
  /**
   * The tabs are a required view child, and reading that before the first render throws. receive
   * checks this flag first.
   */
  private isRendered = false;

  /** The charging location; undefined while another one loads. */
  protected readonly location = computed(() => (this.isLoading() ? undefined : this.chargingLocation()));
  /**
   * The area stands last in TABS, so cutting the list to 3 drops just that tab when there is no
   * area code.
   */
  protected readonly titles = computed(() =>
    TABS.slice(0, this.areaCode() ? 4 : 3).map(({ title }) => `pages.charging-location.tab-titles.${title}`),
  );
  protected readonly showDecouvrirOffre = toSignal(inject(PelmElectricService).canSeeDecouvrirPassEletric(), {
    initialValue: false,
  });
  /**
   * With an undefined area code the resource stays idle and asks for nothing. Another code cancels
   * a request that is still under way; a newer record with the same code does not load the area
   * again.
   */
  protected readonly area = rxResource({
    params: this.areaCode,
    stream: ({ params }) => this.stationService.getArea(params),
  });
  /**
   * Reads location and not the raw input, so while another station loads, the previous one's
   * number is not kept.
   */
  protected readonly phoneNumber = computed(() =>
    this.chargingLocationService.getFormatedPoolNumber(this.location()).trim(),
  );

  constructor() {
    afterNextRender(() => (this.isRendered = true));
    // Depends on the code alone, and passes over a location that is missing or has an empty code.
    effect(() => {
      if (this.code()) {
        // receive reads the whole record and other inputs on its way through track. Were those
        // reads tracked, each refreshed record would count as another station and take the user
        // back to the first tab.
        untracked(() => this.receive());
      }
    });
  }

  navigateToTarifs(): void {
    this.tabs().goToSlideIndex(PAYMENT_TAB);
  }

  /** A user who taps the button far down the page must see the beginning of the prices. */
  protected openRatesTab(): void {
    this.navigateToTarifs();
    // The scroll waits for the next render, so the switch to the prices has reached the page by
    // then. With 'nearest' nothing moves if the tab row is already in view. The injector is passed
    // because a tap is handled outside an injection context.
    const titles = this.element.querySelector('[role=tablist]');
    afterNextRender(() => titles?.scrollIntoView({ block: 'nearest' }), { injector: this.injector });
  }

  /**
   * The titles are cut from the end of TABS, so an index among them fits here as well: 2 gives
   * '-onglet-photo'.
   */
  protected onTabChanged(index: number): void {
    this.track(`-onglet-${TABS[index].ctaName}`);
  }

  /**
   * Tracked before the call begins, so the tap is counted even if the call fails.
   */
  protected async callSupport(): Promise<void> {
    this.track('-appeler');
    await this.loadingService.cover(() => this.helpService.call(this.chargingLocation()?.phoneNumber ?? ''));
  }

  /**
   * A code that is there from the start finds no tabs to move yet, and they are left as they are.
   * Later the tab is changed before the visit is tracked, which fixes the order of the two actions
   * in the statistics.
   */
  private receive(): void {
    if (this.isRendered) {
      this.tabs().goToSlideIndex(0);
    }
    this.track();
    this.changeLocationInfosWasDown.emit();
  }

  /**
   * The inputs are read at the moment of the call, so an action sent during a change of station
   * already carries the new one. Without a suffix it stands for the visit itself.
   */
  private track(suffix = ''): void {
    const scene = {
      chargingLocation: this.chargingLocation(),
      screenPath: this.screenPath(),
      borneLocationType: this.borneLocationType(),
    };
    this.stationTrackingService.sendCTAEvent('pool-details', scene, suffix);
  }
}
