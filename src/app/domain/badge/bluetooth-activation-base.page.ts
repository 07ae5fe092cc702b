import { Directive, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import type { PluginListenerHandle } from '@capacitor/core';
import type { Subscription } from 'rxjs';

import { BackButtonService } from '@core/device/back-button.service';
import { DeviceService } from '@core/device/device.service';
import { NetworkService } from '@core/network/network.service';
import { TrackingService } from '@core/tracking/tracking.service';
import { Network } from '@plugins/network/network';

import { BluetoothActivationConfig } from './bluetooth-activation-config';

/** After whatever lies over the page. */
const BACK_BUTTON_PRIORITY = 99;

/** What the pages around a badge's activation do alike, as long as they are shown. */
@Directive()
export abstract class BluetoothActivationBasePage {
  protected readonly deviceService = inject(DeviceService);
  protected readonly navCtrl = inject(NavController);
  protected readonly networkService = inject(NetworkService);
  protected readonly trackingService = inject(TrackingService);
  private readonly platform = inject(Platform);

  protected readonly previousPagePath: string;
  protected readonly trackingScreenPath: string;
  private backButtonSub?: Subscription;
  private networkListener?: Promise<PluginListenerHandle>;

  /** The page's own name, and the page that its back button leads to. */
  constructor(pageName: string, previousPagePath: string) {
    this.previousPagePath = previousPagePath;
    const { featureName, trackingRootPath } = BluetoothActivationConfig;
    this.trackingScreenPath = trackingRootPath + pageName;
    inject(BackButtonService).registerPageBackButtonNavigation({
      pageUrl: `/${featureName}/${pageName}`,
      destinationUrl: previousPagePath,
    });
  }

  ionViewDidEnter(): void {
    this.backButtonSub = this.platform.backButton.subscribeWithPriority(BACK_BUTTON_PRIORITY, () =>
      this.androidBackButtonNav(),
    );
    this.networkListener = Network.addListener('networkStatusChange', ({ connected }) => {
      if (!connected) {
        void this.networkService.openModalNetworkDisabled();
      }
    });
    this.trackingService.trackScreen(this.trackingScreenPath);
    void this.deviceService.loadDeviceInfo();
  }

  ionViewWillLeave(): void {
    this.backButtonSub?.unsubscribe();
    void this.networkListener?.then((listener) => listener.remove());
  }

  protected androidBackButtonNav(): void {
    void this.navCtrl.navigateBack(this.previousPagePath);
  }
}
