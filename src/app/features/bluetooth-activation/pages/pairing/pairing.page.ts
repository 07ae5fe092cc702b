/*
 * Looks for a badge over Bluetooth, connects to it, asks it to beep and opens the encoding page
 * when the beep is reported. Each search is one subscription that holds the time limit, the scan
 * and the listeners, so closing it silences them all at once. An error closes the search before it
 * is shown, and the user's answer then decides between a new search and the check page. Plugin
 * calls and plugin events are separate: a call starts something, and the matching event moves the
 * search on.
 */
import { Component, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription, filter, take, timer } from 'rxjs';

import { IonIcon } from '@core/icons/ion-icon';
import { BluetoothActivationErrorType } from '@domain/badge/activation-error';
import { type BadgeErrorEvent, BluetoothActivationBasePage } from '@domain/badge/bluetooth-activation-base.page';
import { BluetoothActivationRoute, activationPath } from '@domain/badge/bluetooth-activation-config';
import type { ErrorAnswer } from '@domain/badge/error.component';
import { PelmBlocInfoComponent } from '@domain/badge/pelm-bloc-info.component';
import { PelmHeaderArianeComponent } from '@domain/badge/pelm-header-ariane.component';
import { type BadgeEvents, BluetoothCentralState } from '@plugins/encodage-bluetooth/encodage-bluetooth';
import { NativeSettings } from '@plugins/native-settings/native-settings';

/**
 * Counted from the start of a search, so the disconnect that comes before the scan uses up part of
 * it.
 */
const SEARCH_MS = 30_000;
const SCAN_INTERVAL_MS = 1500;

const { AlreadyPaired, NoBadge, PairingError, RetryLater, TechnicalError } = BluetoothActivationErrorType;

/** Finds the badge whose button the user holds, and lets it beep. */
@Component({
  selector: 'app-pairing',
  imports: [IonContent, IonIcon, PelmBlocInfoComponent, PelmHeaderArianeComponent, TranslatePipe],
  templateUrl: './pairing.page.html',
  styleUrl: './pairing.page.scss',
})
export default class PairingPage extends BluetoothActivationBasePage {
  protected readonly isAndroid = this.deviceService.isAndroid();
  protected readonly isPaired = signal(false);

  /** A search ends when the badge has beeped, or when something fails. Nothing that a badge tells later counts. */
  private search = Subscription.EMPTY;
  /** The first part of a search, until a badge is found. */
  private scan = Subscription.EMPTY;
  /**
   * Undefined until a badge has connected in this search. Until then, the disconnect of a named
   * peripheral counts as another badge's and does not end the search.
   */
  private connectedBadgeId?: string;
  /** False when Bluetooth was switched off, which may happen while the user reads an error. */
  private isBluetoothOn = true;

  constructor() {
    super(BluetoothActivationRoute.pairing, activationPath('check'));
  }

  override ionViewDidEnter(): void {
    super.ionViewDidEnter();
    // Ionic can enter the same page object again, so the value of an earlier visit must not
    // linger.
    this.isBluetoothOn = true;
    void this.startSearch();
  }

  protected override async bluetoothStateChange(state: BluetoothCentralState): Promise<void> {
    void super.bluetoothStateChange(state);
    // Set before giving up, because an error that is already open reads it once the user answers.
    // Every state but poweredOn counts as off.
    this.isBluetoothOn = state === BluetoothCentralState.poweredOn;
    if (!this.isBluetoothOn) {
      await this.giveUp();
    }
  }

  protected override async manageErrors(event: BadgeErrorEvent, payload: BadgeEvents[BadgeErrorEvent]): Promise<void> {
    void super.manageErrors(event, payload);
    const isOtherBadge =
      event === 'encodagePeripheralDidDisconnect' &&
      'peripheral' in payload &&
      payload.peripheral.id !== this.connectedBadgeId;
    // Before the first search this holds too, since the empty subscription is closed from the
    // start.
    if (this.search.closed || isOtherBadge) {
      return;
    }
    const code = codeOf(payload);
    // On iOS, 15 leads to the check page without an error and 14 to the Bluetooth settings. On
    // other platforms both are in the list below and offer a retry.
    if (this.deviceService.isIOS() && code === '15') {
      this.search.unsubscribe();
      this.navToCheckPage();
    } else if (this.deviceService.isIOS() && code === '14') {
      await this.letForgetBadge();
    } else {
      // Code "6" gives PairingError, while "0", which stands for a lost connection without a code,
      // gives TechnicalError.
      await this.offerRetry(['-1', '6', '7', '14', '15'].includes(code) ? PairingError : TechnicalError);
    }
  }

  private async startSearch(): Promise<void> {
    const { pluginBluetoothService: plugin } = this;
    // The local constant keeps hold of this very search, as the field may point to a newer one
    // after an await.
    const search = (this.search = new Subscription());
    this.subscriptions.add(search);
    search.add(timer(SEARCH_MS).subscribe(() => this.onTimeout()));
    this.connectedBadgeId = undefined;
    this.isPaired.set(false);
    // A failed disconnect is only logged, and the search goes on.
    await plugin.disconnect().catch(this.logFailure);
    // The time limit, an error or the end of the visit may have closed the search during the wait.
    if (search.closed) {
      return;
    }

    const discovery = plugin
      .buildEvent('encodageCentralDidDiscover')
      .pipe(filter(({ peripherals }) => !!peripherals[0]));
    const connection = plugin.buildEvent('encodagePeripheralDidConnect').pipe(take(1));
    // A beep reported before the connection is ignored.
    const beep = plugin
      .buildEvent('encodageActionUpdateState')
      .pipe(filter(({ args }) => this.isPaired() && args.actionState.type.toLowerCase() === 'bip'));
    // The listeners are in place before the scan starts, so that no early event is lost.
    this.scan = discovery.subscribe(({ peripherals }) => this.onFound(peripherals));
    // Runs however the scan ends, be it by a find, an error or the time limit, so the phone does
    // not go on scanning.
    this.scan.add(() => void plugin.stopScan().catch(this.logFailure));
    search.add(this.scan);
    search.add(connection.subscribe(({ id }) => this.onConnected(id)));
    search.add(beep.subscribe(() => this.onBeep()));
    await plugin.startScan({ timerInterval: SCAN_INTERVAL_MS }).catch((error) => {
      this.logFailure(error);
      return search.closed ? undefined : this.giveUp();
    });
  }

  private onFound([badge, another]: { id: string }[]): void {
    this.scan.unsubscribe();
    // With two badges in the list it is unclear which one the user holds, so neither is connected.
    if (another) {
      void this.offerRetry(RetryLater);
    } else {
      // A failure here does not end the search by itself: an error event or the time limit does.
      this.pluginBluetoothService.connectToPeripheral(badge.id).catch(this.logFailure);
    }
  }

  private onConnected(id: string): void {
    this.scan.unsubscribe();
    this.connectedBadgeId = id;
    // Must come before the beep is requested, as the beep listener lets nothing through until this
    // is true.
    this.isPaired.set(true);
    this.pluginBluetoothService.beepBadge().catch(this.logFailure);
  }

  private onBeep(): void {
    // Closed first, so that a disconnect during the change of page no longer brings up an error.
    this.search.unsubscribe();
    this.openPage('encode');
  }

  private onTimeout(): void {
    // Once a badge has connected, the time limit has no effect.
    if (!this.isPaired()) {
      this.loggerService.error('BluetoothActivation - scan - ErrorTimeout');
      void this.offerRetry(NoBadge);
    }
  }

  private async offerRetry(type: BluetoothActivationErrorType): Promise<void> {
    const { retry } = await this.endSearch(type, true);
    // Bluetooth may have been switched off while the error was open. A new search would then be
    // pointless, so even a wanted retry leads to the check page.
    if (retry && this.isBluetoothOn) {
      await this.startSearch();
    } else {
      this.navToCheckPage();
    }
  }

  private async giveUp(): Promise<void> {
    // Keeps a second error from opening when the search has already ended with one.
    if (!this.search.closed) {
      await this.endSearch(TechnicalError);
      this.navToCheckPage();
    }
  }

  /** An iPhone that knows the badge from earlier pairs with it only after the user has had it forget the badge. */
  private async letForgetBadge(): Promise<void> {
    const { openBtSettings } = await this.endSearch(AlreadyPaired);
    if (openBtSettings) {
      this.trackingService.sendCTAEvent(BluetoothActivationRoute.check, '/bluetooth/cta-oublier-appareil');
      await NativeSettings.open({ name: 'bluetooth' }).catch(this.logFailure);
    }
    this.navToCheckPage();
  }

  private endSearch(type: BluetoothActivationErrorType, retryBtn?: boolean): Promise<ErrorAnswer> {
    this.search.unsubscribe();
    return this.showError({ type, retryBtn });
  }
}

/** The code of the reported error, or "0" for a lost connection that has none. */
function codeOf(payload: BadgeEvents[BadgeErrorEvent]): string {
  // The code comes in one of two places, depending on the event: under args.error or directly
  // under error.
  if ('args' in payload) {
    return payload.args.error.code;
  }
  return 'error' in payload ? payload.error.code : '0';
}
