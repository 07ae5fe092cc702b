import { Directive, computed, inject, signal } from '@angular/core';
import { Platform } from '@ionic/angular/platform';

import { BluetoothActivationErrorType } from '@domain/badge/activation-error';
import { BluetoothActivationBasePage } from '@domain/badge/bluetooth-activation-base.page';
import { BluetoothSubscriptionState } from '@domain/badge/bluetooth-subscription-state';
import { BarcodeScanner } from '@plugins/barcode-scanner/barcode-scanner';
import { Camera } from '@plugins/camera/camera';
import { Preferences } from '@plugins/preferences/preferences';

import { isDeviceAllowed } from './is-device-allowed';

const Refusal = BluetoothActivationErrorType;

/** Why a number is refused, by the error code of the phone's badge encoder. */
const CONTROL_ERRORS: Partial<Record<string, BluetoothActivationErrorType>> = {
  101: Refusal.MultiEncodage,
  102: Refusal.NotFoundInStockSAP,
  103: Refusal.UnknownBadge,
};
const SUBSCRIPTION_ERRORS: Partial<Record<BluetoothSubscriptionState, BluetoothActivationErrorType>> = {
  [BluetoothSubscriptionState.IN_PROGRESS]: Refusal.AlreadySubscribeBt,
  [BluetoothSubscriptionState.SERIAL_ALREADY_USED]: Refusal.AlreadyEncode,
};
/** What the statistics call a refusal. */
const ACTIONS: Partial<Record<BluetoothActivationErrorType, string>> = {
  [Refusal.MultiEncodage]: '/bluetooth/id-telephone-max-activation',
  [Refusal.NotFoundInStockSAP]: '/bluetooth/erreur-saisie-numero-serie-badge-inconnu',
  [Refusal.UnknownBadge]: '/bluetooth/erreur-saisie-numero-serie-incorrect',
  [Refusal.AlreadySubscribeBt]: '/bluetooth/erreur-saisie-numero-serie-souscription-validation-en-cours',
};
const CAMERA_REFUSED_KEY = 'android-permission-camera-asked';
const BURST_MS = 1000;

/** The shared part of the pages that take a badge's number, by camera or by keyboard: they verify it and lead on. */
@Directive()
export abstract class SerialNumberBasePage extends BluetoothActivationBasePage {
  private readonly platform = inject(Platform);

  protected readonly serialNumber = signal('');
  protected readonly isValid = computed(() => /^\d{16}$/.test(this.serialNumber()));
  protected readonly hasCamera = signal(true);
  protected readonly hasScanned = signal(false);
  protected readonly isScanning = signal(false);

  override ionViewDidEnter(): void {
    super.ionViewDidEnter();
    void this.begin();
  }

  protected async begin(): Promise<void> {
    const { subscriptions } = this;
    const stored = await this.bluetoothService.getCurrentSn();
    this.serialNumber.update((serialNumber) => serialNumber || stored || '');
    await this.initPluginService();
    subscriptions.add(this.platform.resume.subscribe(() => this.onResume()));
    await this.updateCamera();
  }

  protected onResume(): void {
    void this.updateCamera();
    // The app also resumes when the camera closes, but then the scanned number is being verified already.
    if (this.isValid() && !this.isScanning()) {
      void this.checkAbonnement();
    }
  }

  /** Opens the camera. Of several taps within a second, only the first counts. */
  protected async openBareCodeScanner(action: string): Promise<void> {
    if (this.isScanning()) {
      return;
    }
    this.isScanning.set(true);
    const burst = new Promise((resolve) => setTimeout(resolve, BURST_MS));
    this.trackingService.sendCTAEvent(this.pageName, action);
    try {
      const { text, cancelled } = await BarcodeScanner.scan({ orientation: 'portrait', resultDisplayDuration: 0 });
      if (!cancelled && text) {
        this.serialNumber.set(text);
        await this.onScan();
      }
    } catch (error) {
      await this.onScanFailure(error);
    }
    this.hasScanned.set(true);
    await Promise.all([this.updateCamera(), burst]);
    this.isScanning.set(false);
  }

  /** Called when `serialNumber` holds what the camera has read. */
  protected abstract onScan(): void | Promise<void>;

  /** Called when the phone can write the badge, but there is no subscription for it yet. */
  protected abstract goOnWithoutToken(): void | Promise<void>;

  protected async confirmClick(): Promise<void> {
    if (!this.isValid()) {
      return;
    }
    this.trackingService.sendCTAEvent(this.pageName, '/bluetooth/saisie-numero-serie');
    let refusal: BluetoothActivationErrorType | undefined;
    try {
      refusal = await this.loadingService.cover(() => this.verify(this.serialNumber()));
      if (!refusal) {
        return await this.openActivationProcess();
      }
    } catch (error) {
      refusal = CONTROL_ERRORS[(error as { code?: string }).code ?? ''] ?? Refusal.TechnicalError;
      this.logFailure(error);
    }
    await this.displayError(refusal);
  }

  /** Answers why the number is refused, or undefined. Throws when the phone's badge encoder refuses it. */
  private async verify(serialNumber: string): Promise<BluetoothActivationErrorType | undefined> {
    await this.bluetoothService.setCurrentSn(serialNumber);
    if (!isDeviceAllowed(this.deviceService.deviceInfo)) {
      return Refusal.DeviceIncompatible;
    }
    const { bluetoothSuscriptionState, bluetoothToken } =
      await this.bluetoothService.checkBluetoothSubscription(serialNumber);
    const refusal = SUBSCRIPTION_ERRORS[bluetoothSuscriptionState];
    if (bluetoothSuscriptionState === BluetoothSubscriptionState.VALID) {
      if (!bluetoothToken) {
        throw new Error('A valid subscription without its token');
      }
      await this.bluetoothService.setCurrentEncodeToken(bluetoothToken);
    } else if (!refusal) {
      await this.pluginBluetoothService.controleInformations([
        { code: 'CK1', informations: [] },
        { code: 'CK2', informations: [{ code: 'ck2p1', valeur: serialNumber }] },
      ]);
    }
    return refusal;
  }

  private async openActivationProcess(): Promise<void> {
    if (!(await this.isNetworkConnected())) {
      return;
    }
    if (await this.bluetoothService.getCurrentEncodeToken()) {
      this.openPage('check');
    } else if (!this.visit.signal.aborted) {
      await this.goOnWithoutToken();
    }
  }

  /** Tells why the number is refused. The user leaves the page unless the number can be corrected. */
  private async displayError(type: BluetoothActivationErrorType): Promise<void> {
    const action = ACTIONS[type];
    if (action) {
      this.trackingService.sendCTAEvent(this.pageName, action);
    }
    const { retry } = await this.showError({ type });
    if (type !== Refusal.UnknownBadge || !retry) {
      this.navToHome();
    }
  }

  /** Leaves the page when the user has just subscribed and has to wait until the subscription is valid. */
  private async checkAbonnement(): Promise<void> {
    const { bluetoothSuscriptionState } = await this.loadingService.cover(() =>
      this.bluetoothService.checkBluetoothSubscription(this.serialNumber()),
    );
    if (bluetoothSuscriptionState === BluetoothSubscriptionState.IN_PROGRESS) {
      this.navToHome();
    }
  }

  private async updateCamera(): Promise<void> {
    this.hasCamera.set(await this.hasCameraPermission());
  }

  /** On Android, a denied camera can still be asked for until the user has refused it to the scanner, too. */
  private async hasCameraPermission(): Promise<boolean> {
    try {
      const { camera } = await Camera.checkPermissions();
      return camera !== 'denied' || (this.deviceService.isAndroid() && !(await wasCameraRefused()));
    } catch (error) {
      this.loggerService.error('SerialNumberPage.hasCameraPermission() - Error', error);
      return false;
    }
  }

  private async onScanFailure(error: unknown): Promise<void> {
    if (this.deviceService.isAndroid() && /^illegal access$/i.test((error as Error).message)) {
      await Preferences.set({ key: CAMERA_REFUSED_KEY, value: 'true' });
    } else {
      this.loggerService.error('BarcodeScanner.openBareCodeScanner() - Error', error);
    }
  }
}

async function wasCameraRefused(): Promise<boolean> {
  return (await Preferences.get({ key: CAMERA_REFUSED_KEY })).value?.toLowerCase() === 'true';
}
