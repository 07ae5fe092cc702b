/*
 * Displays one park with its distance and a link to a partner site. Everything variable comes in
 * through inputs, including the screen path under which taps are counted, so the component holds
 * no state and leaves the choice of park to its parent.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { FARM_BASKET_WEBSITE } from '@core/environment/environment.tokens';
import { IonIcon } from '@core/icons/ion-icon';
import { TrackingService } from '@core/tracking/tracking.service';
import type { LatLng } from '@core/utils/distance-calculator';
import { CarParksService } from '@domain/parks/car-parks.service';
import { GoToParkComponent } from '@domain/parks/go-to-park.component';
import type { Park } from '@domain/traffic/placemark';
import { FormatDateTimePipe } from '@kit/pipes/format-date-time.pipe';
import { FormatDistancePipe } from '@kit/pipes/format-distance.pipe';

/** The one park of the network where drivers go on by bus or by bike, and what is there for them. */
@Component({
  selector: 'app-multimodal-park-detail',
  imports: [FormatDateTimePipe, FormatDistancePipe, GoToParkComponent, IonIcon, TranslatePipe],
  templateUrl: './multimodal-park-detail.component.html',
  styleUrl: './multimodal-park-detail.component.scss',
})
export class MultimodalParkDetailComponent {
  private readonly carParksService = inject(CarParksService);
  private readonly trackingService = inject(TrackingService);

  /**
   * The only input a parent must set; position, distance and screen path may be missing.
   */
  readonly park = input.required<Park>();
  /** In metres. */
  readonly distanceFromCurrentPosition = input<number | null>();
  /**
   * Handed in by the parent, which derives it from the map feature and not from the park.
   */
  readonly parkLocation = input<LatLng>();
  /**
   * Without a value from the parent, events are sent with an empty screen path.
   */
  readonly screenPath = input('');

  protected readonly farmBasketWebsite = inject(FARM_BASKET_WEBSITE);

  protected openZaziroVarUdorUrl(): void {
    // Not awaited, so the event below is sent without waiting for the site to open.
    void this.carParksService.openUrl(this.farmBasketWebsite);
    this.trackingService.sendCTAEvent(this.screenPath(), 'parc-multimodal-dadazorerado-zaziro-var-udor');
  }
}
