/*
 * Opens the camera through the base class and passes the number it reads straight to the base
 * class's verification. Typing the number on the next page is the way out when the camera cannot
 * be used or a scan did not help.
 */
import { Component, computed } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { BluetoothActivationRoute, activationPath } from '@domain/badge/bluetooth-activation-config';

import { BadgeNumberComponent } from '../serial-number/badge-number.component';
import { SerialNumberBasePage } from '../serial-number/serial-number-base.page';

/** Reads the badge's number with the camera and verifies it at once. */
@Component({
  selector: 'app-scan',
  imports: [BadgeNumberComponent, IonIcon, TranslatePipe],
  template: `
    <app-badge-number page="scan-serial-number">
      <button type="button" class="button quiet" [attr.aria-disabled]="isScanning()" (click)="clickBareCodeScanner()">
        <ion-icon name="app-camera" aria-hidden="true" />
        {{ 'pages.bluetooth-activation.scan-serial-number.scan' | translate }}
      </button>
      @if (showManualButton()) {
        <p>{{ 'pages.bluetooth-activation.scan-serial-number.ou' | translate }}</p>
        <button type="button" class="button" (click)="openPage('serialNumber')">
          <span class="sentence">{{ 'pages.bluetooth-activation.scan-serial-number.manual' | translate }}</span>
        </button>
      }
    </app-badge-number>
  `,
  styles: `
    ion-icon {
      color: var(--ion-color-primary);
    }
    p {
      padding: 8px;
      text-align: center;
    }
  `,
})
export default class ScanSerialNumberPage extends SerialNumberBasePage {
  /**
   * The base class sets hasScanned after every attempt, so a cancelled or failed scan also brings
   * up the button.
   */
  protected readonly showManualButton = computed(() => !this.hasCamera() || this.hasScanned());

  constructor() {
    super(BluetoothActivationRoute.scanSerialNumber, activationPath('remindSteps'));
  }

  protected clickBareCodeScanner(): void {
    // The first attempt is reported as "/bluetooth/scan-num-serie", later ones under the other
    // name.
    const action = this.hasScanned() ? 'reessayer-scan-numero-serie-badge' : 'scan-num-serie';
    void this.openBareCodeScanner(`/bluetooth/${action}`);
  }

  protected override onScan(): Promise<void> {
    // The promise is returned so that isScanning stays true until the verification is over. A
    // resume in the meantime then starts no second check.
    return this.confirmClick();
  }

  protected override goOnWithoutToken(): void {
    // The verification has stored the number, so the next page can load it and ask for
    // confirmation.
    this.openPage('serialNumber');
  }
}
