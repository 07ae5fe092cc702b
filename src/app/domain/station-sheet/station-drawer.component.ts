import { UpperCasePipe } from '@angular/common';
import {
  Component,
  ElementRef,
  type ResourceRef,
  booleanAttribute,
  computed,
  effect,
  inject,
  input,
  output,
  resource,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { type Observable, from, map, tap } from 'rxjs';

import { injectPageVisit } from '@core/device/page-visit';
import { GeolocationService } from '@core/geolocation/geolocation.service';
import { TrackingService } from '@core/tracking/tracking.service';
import type { LatLng } from '@core/utils/distance-calculator';
import { FreshData } from '@core/utils/fresh-data';
import { isInFront } from '@core/utils/is-in-front';
import { Utils } from '@core/utils/utils';
import { ChargingFavoritesService } from '@domain/charging/charging-favorites.service';
import type { ChargingLocation } from '@domain/charging/charging-location';
import { ChargingLocationService } from '@domain/charging/charging-location.service';
import { ProfileService } from '@domain/customer/profile.service';
import type { BottomDrawerOptions, BottomDrawerPosition } from '@kit/bottom-drawer/bottom-drawer-options';
import { BottomDrawerComponent } from '@kit/bottom-drawer/bottom-drawer.component';
import { BottomDrawerModule } from '@kit/bottom-drawer/bottom-drawer.module';
import { followSelection } from '@kit/bottom-drawer/follow-selection';
import { safeAreaInset } from '@kit/bottom-drawer/safe-area-inset';
import { LoadingErrorComponent } from '@kit/loading-error/loading-error.component';
import { FormatDistancePipe } from '@kit/pipes/format-distance.pipe';
import { CheckLocationBtnComponent } from '@map/user-position/check-location-button.component';
import { BorneLocationType } from '@map/identifiers/borne-location-type';
import type { Position } from '@plugins/geolocation/geolocation';

import { ChargingDrawerFirstLaunch } from './charging-drawer-first-launch';
import { ChargingLocationPreviewComponent } from './charging-location-preview.component';
import { ChargingLocationTitleComponent } from './charging-location-title.component';
import { ChargingLocationComponent, chargingLocationContentBackground } from './charging-location.component';
import { StationService } from './station.service';

/** The drawer that a map raises for the charging station that was tapped last. */
@Component({
  selector: 'app-station-drawer',
  imports: [
    BottomDrawerModule,
    ChargingLocationComponent,
    ChargingLocationPreviewComponent,
    ChargingLocationTitleComponent,
    CheckLocationBtnComponent,
    FormatDistancePipe,
    LoadingErrorComponent,
    TranslatePipe,
    UpperCasePipe,
  ],
  templateUrl: './station-drawer.component.html',
  styleUrl: './station-drawer.component.scss',
})
export class StationDrawerComponent {
  protected readonly chargingDrawerFirstLaunch = inject(ChargingDrawerFirstLaunch);
  private readonly chargingLocationService = inject(ChargingLocationService);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly favoritesService = inject(ChargingFavoritesService);
  private readonly geolocationService = inject(GeolocationService);
  private readonly stationService = inject(StationService);
  private readonly trackingService = inject(TrackingService);

  /** The code of the tapped station; without one the drawer is closed. */
  readonly code = input<string>();
  /** The record of the station, where the page has it already. */
  readonly known = input<ChargingLocation>();
  /** The start of a travel that does not begin at the driver's position. */
  readonly distanceFrom = input<LatLng>();
  readonly borneLocationType = input(BorneLocationType.Normal);
  /** What analytics call the page. */
  readonly screenPath = input('');
  /** Whether holders of the charging pass can keep favourites on this map. */
  readonly withFavorites = input(false, { transform: booleanAttribute });

  readonly closed = output();
  /** Emits once the record of the station has arrived. */
  readonly arrived = output();

  protected readonly drawerOptions: BottomDrawerOptions = {
    initialPosition: 'closed',
    topMargin: safeAreaInset('top') + 4,
    contentBackground: chargingLocationContentBackground,
    useCloseButton: true,
    useContentAnimation: true,
    zIndex: 100,
  };
  private readonly visit = injectPageVisit();
  /** The record of the station that was opened last. It stays while the drawer closes. */
  protected readonly station = new FreshData(() => this.read());
  protected readonly location = this.station.value;
  protected readonly isLoading = computed(() => !this.location() && !this.station.error());
  /** It stays the same while the record of the station is renewed. */
  private readonly place = computed(
    () => {
      const { latitude: lat, longitude: lng } = this.location() ?? {};
      return lat && lng ? { lat, lng } : undefined;
    },
    { equal: (a, b) => a?.lat === b?.lat && a?.lng === b?.lng },
  );
  /** In metres. While the driver is not found, what is known of the same place stays. */
  protected readonly distance: ResourceRef<number | undefined> = resource({
    params: () => {
      const place = this.place();
      return place && { place, from: this.distanceFrom() };
    },
    loader: async ({ params: { place, from } }) => {
      const known = this.distance.value();
      const driver = from ?? (await this.findDriver().catch(() => null));
      return driver ? Utils.getDistanceBetweenPoints(place, driver) : known;
    },
  });
  protected readonly profile = toSignal(
    inject(ProfileService)
      .getProfile()
      .pipe(map(({ profile }) => profile)),
  );
  protected readonly isPulledUp = signal(false);
  /** The code of the station to which the way is being prepared. */
  private readonly destination = signal<string | undefined>(undefined);
  protected readonly isAsking = computed(() => !!this.destination() && this.destination() === this.code());

  private readonly drawer = viewChild.required(BottomDrawerComponent);
  private readonly detail = viewChild.required(ChargingLocationComponent);

  /** How much of the page's lower edge is taken, in pixels. */
  readonly coveredHeight = computed(() => this.drawer().coveredHeight());

  constructor() {
    followSelection(this.code, this.drawer);
    effect(() => {
      // No answer is awaited for a drawer that closes.
      if (this.code() || untracked(this.isLoading)) {
        untracked(() => this.station.clear());
      }
    });
    effect(() => {
      if (this.code() && this.visit()) {
        untracked(() => this.station.refresh());
      }
    });
  }

  /** Lowers the drawer by one step, and closes it in the end, for the phone's back button. */
  stepDown(): void {
    this.drawer().backGesture(true);
  }

  /** Reloads the station when it is tapped again, since its free connectors change. */
  refresh(): void {
    this.drawer().toMiddle();
    void this.station.load();
  }

  openPricingTab(): void {
    this.drawer().toTop();
    this.detail().navigateToTarifs();
  }

  async goThere(position: Position | null): Promise<void> {
    this.isPulledUp.set(false);
    const code = this.code();
    const isWanted = (): boolean => isInFront(this.element) && !!code && this.code() === code;
    this.destination.set(code);
    await this.chargingLocationService
      .startGpsNavigation(position, this.location(), Utils.endWithSlash(this.screenPath()), isWanted)
      .catch(() => {}) // the error is already logged, and the button can be tapped again
      .finally(() => this.destination.update((latest) => (latest === code ? undefined : latest)));
  }

  protected onMoved(position: BottomDrawerPosition): void {
    this.isPulledUp.set(false);
    if (position === 'closed') {
      this.closed.emit();
    } else if (position === 'top') {
      this.chargingDrawerFirstLaunch.firstLaunchChargingPoolDrawer.set(false);
      const name = this.location()?.displayableLabel;
      if (name) {
        this.trackingService.trackScreen(`${this.screenPath()}pool-details-deployed/${Utils.toSlug(name)}`);
      }
    }
  }

  private read(): Observable<ChargingLocation> {
    const known = !this.location() && this.known();
    if (known) {
      // As any answer, it comes once the sheet is empty: even the same station then opens on its first tab.
      return from(Promise.resolve(known));
    }
    // The driver may have moved since the last answer.
    return this.stationService.getLocation(this.code()!).pipe(tap(() => this.distance.reload()));
  }

  /** Asks for no permission: a driver who has refused his position would have to refuse it again at each station. */
  private async findDriver(): Promise<LatLng> {
    const { coords } = await this.geolocationService.getCurrentPosition(false);
    return { lat: coords.latitude, lng: coords.longitude };
  }
}
