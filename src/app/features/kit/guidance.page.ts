/*
 * Prepares a saved travel for guidance and asks for confirmation. A click reads the travel, turns
 * its points into waypoints, stores these with the first route in the navigation service, and only
 * then opens the confirmation modal.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { firstValueFrom } from 'rxjs';

import { ModalService } from '@core/overlays/modal.service';
import { ConfirmTravelNavigationComponent } from '@domain/guidance/confirm-travel-navigation.component';
import { NavigationService } from '@domain/guidance/navigation.service';
import { TravelService } from '@domain/travel/travel.service';

/** Guides along a saved travel, `?travel=`. `pelmPhone` drives: `drivingSpeed`, `leaveRoute()`, `cancelGuidance()`. */
@Component({
  selector: 'app-guidance-trial',
  imports: [IonContent],
  template: `
    <ion-content>
      <button type="button" class="button" (click)="start()">En route</button>
    </ion-content>
  `,
})
export default class GuidancePage {
  private readonly modalService = inject(ModalService);
  private readonly navigationService = inject(NavigationService);
  /**
   * Read once, when the page is created. Without the parameter this is 0, as `Number(null)` is,
   * and text that is no number gives NaN.
   */
  private readonly travelId = Number(inject(ActivatedRoute).snapshot.queryParamMap.get('travel'));
  private readonly travelService = inject(TravelService);

  protected async start(): Promise<void> {
    const { id, travelPoints, alternateRoutes } = await firstValueFrom(this.travelService.readTravel(this.travelId));
    const waypoints = travelPoints.map(({ name, latitude, longitude }) => ({ name, lat: latitude, lng: longitude }));
    // The travel must have at least one alternate route: `route.distance` is read below without a
    // check.
    const [route] = alternateRoutes;
    this.navigationService.setCurrentNavigationTravelConfigVm(
      { navigationConfig: { waypoints }, travelDistance: route.distance, userCreatedTravelId: id },
      route,
    );
    // The modal gets only the two ends of the travel; the points between them are in the
    // configuration set above.
    await this.modalService.open(
      ConfirmTravelNavigationComponent,
      { origin: travelPoints[0], destination: travelPoints.at(-1)! },
      { cssClass: 'pop-in-modal' },
    );
  }
}
