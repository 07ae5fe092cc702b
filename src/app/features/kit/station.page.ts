import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { firstValueFrom } from 'rxjs';

import { ModalService } from '@core/overlays/modal.service';
import { NavigationService } from '@domain/guidance/navigation.service';
import { StationDrawerComponent } from '@domain/stations/station-drawer.component';
import { TravelV5ServiceApi } from '@domain/travel/travel-v5-service-api';

/** Opens charging stations as a map does. */
@Component({
  selector: 'app-station-trial',
  imports: [IonContent, StationDrawerComponent],
  templateUrl: './station.page.html',
  styleUrl: './station.page.scss',
})
export default class StationPage {
  private readonly modalService = inject(ModalService);
  private readonly navigationService = inject(NavigationService);
  private readonly travelV5ServiceApi = inject(TravelV5ServiceApi);

  protected readonly stations = [
    { code: '100002', name: 'Aire de Ressons' },
    { code: '100003', name: 'Aire d’Assevillers' },
    { code: '100238', name: 'Parc Chemillé' },
    { code: '1', name: 'Nulle part' },
  ];
  protected readonly code = signal<string | undefined>(undefined);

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
