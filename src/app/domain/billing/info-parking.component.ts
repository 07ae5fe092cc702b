/*
 * Shows a hint in three translated pieces, the middle one being a link to the car parks if
 * hasRedirect is set and plain text otherwise. The link keeps a real address, but its click is
 * handled here: the default is prevented, as the browser would otherwise reload the app to follow
 * it.
 */
import { Component, booleanAttribute, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { TrackingService } from '@core/tracking/tracking.service';

/** Tells customers who have not parked with the badge yet that they can. */
@Component({
  selector: 'app-info-parking',
  imports: [IonIcon, TranslatePipe],
  template: `
    <div class="info-box">
      <ion-icon name="app-tab-parking" aria-hidden="true" />
      <p>
        <span [innerHTML]="'components.info-parking.0' | translate"></span>
        @if (hasRedirect()) {
          <a
            href="/tabs/parking"
            class="touch"
            [innerHTML]="'components.info-parking.1' | translate"
            (click)="goToParkingsAroundMe(); $event.preventDefault()"
          ></a>
        } @else {
          <span [innerHTML]="'components.info-parking.1' | translate"></span>
        }
        <span [innerHTML]="'components.info-parking.2' | translate"></span>
      </p>
    </div>
  `,
})
export class InfoParkingComponent {
  private readonly navController = inject(NavController);
  private readonly trackingService = inject(TrackingService);

  /**
   * Goes into the tracking event as it is, so a parent that sets no name is counted under the
   * default.
   */
  readonly screenName = input('indéfini');
  /** Whether a link leads to the car parks. */
  readonly hasRedirect = input(false, { transform: booleanAttribute });

  /**
   * Makes the car parks the root of the navigation instead of stacking them on this page.
   */
  protected goToParkingsAroundMe(): void {
    this.trackingService.sendCTAEvent(this.screenName(), 'total-consos-carte-parkings');
    void this.navController.navigateRoot('/tabs/parking');
  }
}
