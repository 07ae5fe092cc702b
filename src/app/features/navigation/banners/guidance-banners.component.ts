/*
 * Ties the banner service to the cards on screen and to the tracking. The service decides what is
 * shown, while this component works out the remaining distances, reports the screens that come up
 * and tells its parent when the cards have changed.
 */
import { Component, Injector, afterNextRender, inject, output } from '@angular/core';

import { DeviceService } from '@core/device/device.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { PreviewCardComponent } from '@kit/preview-card/preview-card.component';

import { AreaBannerComponent } from './area-banner.component';
import { ClosedRoadBannerComponent } from './closed-road-banner.component';
import { NavigationInfoSheetService } from './navigation-info-sheet.service';
import { distanceTo } from './next-banner';
import { TrafficEventBannerComponent } from './traffic-event-banner.component';

/** The banners of the road ahead, below the next manoeuvre that the phone's guidance shows. */
@Component({
  selector: 'app-guidance-banners',
  imports: [AreaBannerComponent, ClosedRoadBannerComponent, PreviewCardComponent, TrafficEventBannerComponent],
  templateUrl: './guidance-banners.component.html',
  styleUrl: './guidance-banners.component.scss',
  host: { role: 'complementary' },
})
export class GuidanceBannersComponent {
  private readonly injector = inject(Injector);
  private readonly trackingService = inject(TrackingService);
  protected readonly banners = inject(NavigationInfoSheetService);

  /** A card has come, moved or gone. */
  readonly changed = output();

  protected readonly isAndroid = inject(DeviceService).isAndroid();

  protected onClosedRoadWillShow(): void {
    this.trackingService.trackScreen('/navigation/autoroute-fermée/');
  }

  /**
   * An area's banner sends no screen from here, as only a banner with an event passes the test.
   */
  protected onBannerWillShow(): void {
    if (this.banners.banner()?.event) {
      this.trackingService.trackScreen('/navigation/bandeau-alerte-trafic/');
    }
  }

  /** Reports a change once the screen shows it. */
  protected tellChange(): void {
    // Emitting at once would let the parent measure the old layout. The injector is passed along
    // because this runs outside an injection context.
    afterNextRender({ read: () => this.changed.emit() }, { injector: this.injector });
  }

  /**
   * Reads the travelled distance as a signal, so the template updates with each progress. An event
   * at 50 km gives 4000 metres after 46 km.
   */
  protected distanceTo(item: Parameters<typeof distanceTo>[0]): number {
    return distanceTo(item, this.banners.distanceTraveled());
  }
}
