import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom } from 'rxjs';

import { AppStartupService } from '@core/device/app-startup.service';
import { DeviceService } from '@core/device/device.service';
import { ModalService } from '@core/overlays/modal.service';
import { BluetoothActivationConfig, activationPath } from '@domain/badge/bluetooth-activation-config';
import { BluetoothService } from '@domain/badge/bluetooth.service';
import { Preferences } from '@plugins/preferences/preferences';

const { activationProcessStorageKey: key } = BluetoothActivationConfig;

/** An iPhone ends the app when the user allows Bluetooth in the middle of a badge's activation: the next start resumes it. */
@Injectable({ providedIn: 'root' })
export class FeatureBluetoothStartupService {
  private readonly appStartupService = inject(AppStartupService);
  private readonly bluetoothService = inject(BluetoothService);
  private readonly deviceService = inject(DeviceService);
  private readonly modalService = inject(ModalService);
  private readonly navController = inject(NavController);
  private readonly router = inject(Router);

  /** Asks once the first screen is shown. */
  async listen(): Promise<void> {
    if (!this.appStartupService.appIsReady) {
      await firstValueFrom(this.appStartupService.startViewReadySub);
    }
    await this.checkStorageDatas();
  }

  /** A question that is closed without an answer comes again at the next start. */
  async checkStorageDatas(): Promise<void> {
    if (!this.deviceService.isIOS() || !(await this.isActivationLeft())) {
      return;
    }
    const isWanted = await this.modalService.open(
      async () => (await import('@domain/badge/resume-activation-process.component')).ResumeActivationProcessComponent,
      {},
      { cssClass: 'pop-in-modal' },
    );
    if (isWanted !== undefined) {
      await Preferences.remove({ key });
    }
    if (isWanted) {
      await this.navController.navigateForward(activationPath('check'));
    }
  }

  /** A customer who already activates a badge in this run, as a link may have led there, has left nothing. */
  private async isActivationLeft(): Promise<boolean> {
    if (this.router.url.startsWith(`/${BluetoothActivationConfig.featureName}`)) {
      return false;
    }
    const { value } = await Preferences.get({ key });
    return !!value && !!(await this.bluetoothService.getCurrentEncodeToken());
  }
}
