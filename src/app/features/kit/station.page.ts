import { UpperCasePipe } from '@angular/common';
import { Component, computed, inject, resource, signal } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { firstValueFrom, map } from 'rxjs';

import { GeolocationService } from '@core/geolocation/geolocation.service';
import { ModalService } from '@core/overlays/modal.service';
import { Utils } from '@core/utils/utils';
import { ChargingFavoritesService } from '@domain/charging/charging-favorites.service';
import { ChargingLocationService } from '@domain/charging/charging-location.service';
import { ProfileService } from '@domain/customer/profile.service';
import { NavigationService } from '@domain/guidance/navigation.service';
import { ChargingDrawerFirstLaunch } from '@domain/stations/charging-drawer-first-launch';
import { ChargingLocationPreviewComponent } from '@domain/stations/charging-location-preview.component';
import { ChargingLocationTitleComponent } from '@domain/stations/charging-location-title.component';
import {
  ChargingLocationComponent,
  chargingLocationContentBackground,
} from '@domain/stations/charging-location.component';
import { StationService } from '@domain/stations/station.service';
import { TravelV5ServiceApi } from '@domain/travel/travel-v5-service-api';
import type { BottomDrawerComponent } from '@kit/bottom-drawer/bottom-drawer.component';
import { BottomDrawerModule } from '@kit/bottom-drawer/bottom-drawer.module';
import { safeAreaInset } from '@kit/bottom-drawer/safe-area-inset';
import { LoadingErrorComponent } from '@kit/loading-error/loading-error.component';
import { FormatDistancePipe } from '@kit/pipes/format-distance.pipe';
import { CheckLocationBtnComponent } from '@map/around-me/check-location-button.component';
import type { Position } from '@plugins/geolocation/geolocation';

/** Opens charging stations as a map does. */
@Component({
  selector: 'app-station-trial',
  imports: [
    BottomDrawerModule,
    ChargingLocationComponent,
    ChargingLocationPreviewComponent,
    ChargingLocationTitleComponent,
    CheckLocationBtnComponent,
    FormatDistancePipe,
    IonContent,
    LoadingErrorComponent,
    UpperCasePipe,
  ],
  templateUrl: './station.page.html',
  styleUrl: './station.page.scss',
})
export default class StationPage {
  private readonly chargingLocationService = inject(ChargingLocationService);
  protected readonly favoritesService = inject(ChargingFavoritesService);
  private readonly geolocationService = inject(GeolocationService);
  private readonly modalService = inject(ModalService);
  private readonly navigationService = inject(NavigationService);
  private readonly stationService = inject(StationService);
  private readonly travelV5ServiceApi = inject(TravelV5ServiceApi);

  protected readonly stations = [
    { code: '100002', name: 'Aire de Ressons' },
    { code: '100003', name: 'Aire d’Assevillers' },
    { code: '100238', name: 'Parc Chemillé' },
    { code: '1', name: 'Nulle part' },
  ];
  protected readonly drawerOptions = {
    initialPosition: 'closed',
    topMargin: safeAreaInset('top') + 4,
    contentBackground: chargingLocationContentBackground,
    useCloseButton: true,
    useContentAnimation: true,
    zIndex: 100,
  } as const;

  /** Each choice asks anew: what is free changes. */
  private readonly choice = signal<{ code: string } | undefined>(undefined);
  protected readonly station = rxResource({
    params: this.choice,
    stream: ({ params }) => this.stationService.getLocation(params.code),
  });
  protected readonly location = computed(() => (this.station.hasValue() ? this.station.value() : undefined));
  protected readonly distance = resource({
    params: this.location,
    loader: async ({ params: { latitude: lat, longitude: lng } }) => {
      const { coords } = await this.geolocationService.getCurrentPosition();
      return lat && lng
        ? Utils.getDistanceBetweenPoints({ lat, lng }, { lat: coords.latitude, lng: coords.longitude })
        : undefined;
    },
  });
  protected readonly metres = computed(() => (this.distance.hasValue() ? this.distance.value() : undefined));
  protected readonly profile = toSignal(
    inject(ProfileService)
      .getProfile()
      .pipe(map(({ profile }) => profile)),
  );
  protected readonly isFirstLaunch = signal(ChargingDrawerFirstLaunch.firstLaunchChargingPoolDrawer);
  protected readonly isPulledUp = signal(false);
  protected readonly isAsking = signal(false);

  protected choose(code: string, drawer: BottomDrawerComponent): void {
    this.choice.set({ code });
    drawer.toMiddle();
  }

  protected async goThere(position: Position | null): Promise<void> {
    this.isAsking.set(true);
    await this.chargingLocationService
      .startGpsNavigation(position, this.location(), '/electric/')
      .catch(() => {})
      .finally(() => this.isAsking.set(false));
  }

  protected onMoved(): void {
    this.isPulledUp.set(false);
  }

  protected onDragged(): void {
    ChargingDrawerFirstLaunch.firstLaunchChargingPoolDrawer = false;
    this.isFirstLaunch.set(false);
  }

  /** As the page of a travel does. */
  protected async openTravelStart(): Promise<void> {
    const point = { country: 'France', streetName: null, streetNumber: '' };
    const lyon = { name: 'Lyon', city: 'Lyon', address: '12 rue de la République', latitude: 45.76, longitude: 4.83 };
    const avignon = { name: 'Avignon', city: 'Avignon', address: '', latitude: 43.95, longitude: 4.81 };
    const travelPoints = [lyon, avignon].map((town, i) => ({ ...point, ...town, stage: i + 1 }));
    const travel = this.travelV5ServiceApi.postTravelLightArea(null, null, { deviceId: 'trial', travelPoints });
    const {
      id,
      alternateRoutes: [route],
    } = await firstValueFrom(travel);
    const waypoints = travelPoints.map(({ name, latitude: lat, longitude: lng }) => ({ name, lat, lng }));
    this.navigationService.setCurrentNavigationTravelConfigVm(
      { navigationConfig: { waypoints }, travelDistance: route.distance, userCreatedTravelId: id },
      route,
    );
    await this.modalService.open(
      async () =>
        (await import('@domain/guidance/confirm-travel-navigation.component')).ConfirmTravelNavigationComponent,
      { origin: travelPoints[0], destination: travelPoints[1] },
      { cssClass: 'pop-in-modal' },
    );
  }

  protected async openLegend(isOnRoadEnabled: boolean): Promise<void> {
    await this.modalService.open(
      async () =>
        (await import('@domain/charging/charging-locations-legend.component')).ChargingLocationsLegendComponent,
      { screenPath: '/electric/', isPelmElectricEnabled: true, isOnRoadEnabled },
    );
  }
}
