/*
 * Shows how to order ahead at one brand and sends the user on to order. The required input carries
 * the brand, from which the links, the escaped name and the tracking id are computed. A tap on the
 * order button opens the store link of the platform or else the web site, under the loading cover,
 * and is tracked afterwards.
 */
import { Component, type OnInit, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { AppLauncherService } from '@core/device/app-launcher.service';
import { DeviceService } from '@core/device/device.service';
import { LoggerService } from '@core/logging/logger.service';
import { LoadingService } from '@core/overlays/loading.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { escapeHtml } from '@core/utils/escape-html';
import { StoryComponent } from '@kit/story/story.component';

import type { AreaPrestation } from '../area';
import { AreaService } from '../area.service';

/** How to order ahead at a brand of an area, and the way to its app or web site. */
@Component({
  selector: 'app-click-and-collect-detail',
  imports: [StoryComponent, TranslatePipe],
  templateUrl: './click-and-collect-detail.component.html',
})
export class ClickAndCollectDetailComponent implements OnInit {
  private readonly appLauncherService = inject(AppLauncherService);
  private readonly areaService = inject(AreaService);
  private readonly deviceService = inject(DeviceService);
  private readonly loadingService = inject(LoadingService);
  private readonly loggerService = inject(LoggerService);
  private readonly trackingService = inject(TrackingService);

  readonly prestationWithClickAndCollect = input.required<AreaPrestation>();
  readonly areaName = input<string>();

  /**
   * The field is optional in the type, so callers must pass a brand that has it.
   */
  protected readonly info = computed(() => this.prestationWithClickAndCollect().clickAndCollect!);
  /** The brand's name for texts that are shown as HTML. */
  protected readonly escaped = computed(() => ({ brandName: escapeHtml(this.info().brandName) }));
  private readonly trackingId = computed(
    () => `click-collect/${this.prestationWithClickAndCollect().brand}-${this.areaName()}`,
  );

  /**
   * Required inputs cannot be read in the constructor yet, and the tracking id needs one.
   */
  ngOnInit(): void {
    this.trackingService.trackScreen(`/${this.trackingId()}`);
  }

  protected async makeOrder(): Promise<void> {
    await this.loadingService.cover(() => this.openShop());
    // Replaces the first slash only: 'click-collect/PAIN-Taponas' becomes
    // 'click-collect-PAIN-Taponas-commander'.
    const action = `${this.trackingId().replace('/', '-')}-commander`;
    this.trackingService.sendCTAEvent(`/${this.trackingId()}`, action);
  }

  private async openShop(): Promise<void> {
    const { appStoreUrl, googlePlayStoreUrl, webSiteUrl } = this.info();
    // Falsy on the web, and on a phone whose own store link is missing; the web site is then
    // tried.
    const storeUrl =
      (this.deviceService.isIOS() && appStoreUrl) || (this.deviceService.isAndroid() && googlePlayStoreUrl);
    if (storeUrl) {
      // A failure is logged and goes no further, so `makeOrder` still sends its event.
      await this.appLauncherService.openUrl(storeUrl).catch((error: unknown) => this.loggerService.error(error));
    } else if (webSiteUrl) {
      await this.areaService.openUrl(webSiteUrl);
    }
  }
}
