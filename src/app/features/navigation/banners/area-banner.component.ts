/*
 * Shows an area ahead with its name, services and remaining distance, and turns the driver's two
 * possible answers into actions. Refusing only emits an output, so the parent has to take the
 * banner away. Asking for details opens a modal that first finds out who is asking, and the banner
 * stays behind it. Both paths report to the tracking before they act, and only for a recommended
 * area.
 */
import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import type { AreaGetV2 } from '@domain/areas/area';
import { AreaServicesIconsComponent } from '@domain/areas/summary/area-services-icons.component';
import { FormatDistancePipe } from '@kit/pipes/format-distance.pipe';

import { DriverSafetyPage } from './driver-safety.page';
import { NavigationInfoSheetService } from './navigation-info-sheet.service';

/** An area ahead, and what it has. */
@Component({
  selector: 'app-area-banner',
  imports: [AreaServicesIconsComponent, FormatDistancePipe, IonIcon, TranslatePipe],
  template: `
    <p>
      @if (area().isSelected) {
        <span class="icon-tag">
          <ion-icon name="app-star-outline" aria-hidden="true" />
          {{ 'pages.navigation.components.area-banner.recommended' | translate }}
        </span>
      }
      <span class="icon-tag distance">
        <ion-icon name="app-destination" aria-hidden="true" />
        <span>
          {{ 'pages.navigation.components.ahead' | translate }} <b>{{ distanceRemaining() | formatDistance }}</b>
        </span>
      </span>
    </p>
    <h2>{{ 'pages.area-detail.before-area-name' | translate }} {{ area().name }}</h2>
    <app-area-services-icons [area]="area()" [showArrowLink]="false" />
    <div class="buttons">
      @if (area().isService) {
        <button type="button" class="button" (click)="openArea()">
          {{ 'pages.navigation.components.area-banner.details' | translate }}
        </button>
      }
      <button type="button" class="button outline" (click)="close()">
        {{ 'pages.navigation.components.area-banner.no-thanks' | translate }}
      </button>
    </div>
  `,
  styles: `
    :host {
      display: block;
      padding: 14px var(--pelm-side) 16px;
    }
    p,
    .buttons {
      display: flex;
      flex-wrap: wrap;
      gap: 8px 12px;
    }
    .distance {
      margin-left: auto;
      background: var(--ion-background-color);
    }
    h2 {
      margin: 10px 0;
      font-size: 1.3333rem;
      line-height: 1.35;
      text-transform: uppercase;
    }
    .buttons {
      margin-top: 16px;

      > button {
        flex: 1;
      }
    }
  `,
})
export class AreaBannerComponent {
  private readonly banners = inject(NavigationInfoSheetService);
  private readonly modalService = inject(ModalService);
  private readonly trackingService = inject(TrackingService);

  readonly area = input.required<AreaGetV2>();
  /** In metres. */
  readonly distanceRemaining = input.required<number>();

  readonly closeClicked = output();

  /**
   * Changes no state of the banner service itself. Whoever listens to the output closes the
   * banner, which is also what records the area as announced.
   */
  protected close(): void {
    this.track('non-merci');
    this.closeClicked.emit();
  }

  /**
   * Reached only for a service area, since the template offers no details button for a rest area.
   * The modal receives just the guid, and its result is not awaited here: the modal's page itself
   * leads a passenger on to the details.
   */
  protected openArea(): void {
    this.track('detail');
    const settings = { cssClass: 'default-modal', mode: 'ios', backdropDismiss: false, isTracked: true } as const;
    // Ties the modal to the guidance: the service aborts this signal when it is destroyed, so the
    // question does not outlive the page below it.
    const { signal } = this.banners.end;
    void this.modalService.open(DriverSafetyPage, { guid: this.area().guid }, { ...settings, signal });
  }

  /** Reports only what drivers do about the areas that were recommended to them. */
  private track(action: string): void {
    // Both flags shape the names. A recommended service area gives the kind
    // "aire-service-MK-reco", so a refusal is sent as "non-merci-aire-service-MK-reco" on the path
    // "/navigation/bandeau-aire-service-MK-reco".
    const { isSelected, isService } = this.area();
    if (isSelected) {
      const kind = `aire-${isService ? 'service' : 'repos'}-MK-reco`;
      this.trackingService.sendCTAEvent(`/navigation/bandeau-${kind}`, `${action}-${kind}`);
    }
  }
}
