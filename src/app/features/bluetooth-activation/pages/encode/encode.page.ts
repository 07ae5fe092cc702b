/*
 * Sends the stored token and serial number to the badge and watches the reports until the badge is
 * encoded or something fails. Two lifetimes are kept apart: the visit lasts while the page is
 * open, and the encoding ends earlier, with the first error or with success. Errors from the
 * plugin, from Bluetooth, from silence and from the encode call all meet in manageErrors, where
 * the first one aborts the encoding, is shown, and decides the next page. Success goes through
 * complete, which ends the visit and moves on after a short pause.
 */
import { Component, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { debounceTime, fromEvent, startWith, takeUntil } from 'rxjs';

import { AbortModalComponent } from '@domain/badge/abort-modal.component';
import { BluetoothActivationErrorType } from '@domain/badge/activation-error';
import { type BadgeErrorEvent, BluetoothActivationBasePage } from '@domain/badge/bluetooth-activation-base.page';
import {
  BluetoothActivationConfig,
  BluetoothActivationRoute,
  activationPath,
} from '@domain/badge/bluetooth-activation-config';
import { PelmHeaderArianeComponent } from '@domain/badge/pelm-header-ariane.component';
import {
  type BadgeActionState,
  type BadgeEvents,
  BluetoothCentralState,
} from '@plugins/encodage-bluetooth/encodage-bluetooth';

import { PelmProgressBarComponent } from './pelm-progress-bar.component';
import { PelmQuizComponent } from './pelm-quiz.component';

/** After this time without a report from the badge, the encoding has failed. */
const SILENCE_MS = 30_000;
/**
 * How long the full bar stays visible before the page changes.
 */
const CONGRATULATIONS_MS = 2000;

const Type = BluetoothActivationErrorType;
/**
 * Codes in a badge's error event. A code that is not listed becomes a technical error in typeOf.
 */
const BADGE_ERRORS: Partial<Record<string, BluetoothActivationErrorType>> = {
  '-1': Type.ConnectionLost,
  '7': Type.ConnectionLost,
  '301': Type.AlreadyEncode,
  '302': Type.DefectBadge,
  '303': Type.DifferentSerial,
  '304': Type.NotFoundInStockSAP,
};

/** Writes the subscription into the badge, with a quiz for the minutes that it takes. */
@Component({
  selector: 'app-encode',
  imports: [IonContent, PelmHeaderArianeComponent, PelmProgressBarComponent, PelmQuizComponent, TranslatePipe],
  templateUrl: './encode.page.html',
  styleUrl: './encode.page.scss',
})
export default class EncodePage extends BluetoothActivationBasePage {
  protected readonly timeOutValue = BluetoothActivationConfig.encodingMaxDuration;
  protected readonly progress = signal(0);
  /** Counts the visits to the page, each of which begins with a new progress bar. */
  protected readonly visits = signal(0);
  protected readonly isPaused = signal(false);

  /** Aborted when the badge is encoded or has failed, and when the page is left. */
  private encoding = new AbortController();

  constructor() {
    super(BluetoothActivationRoute.encode, activationPath('pairing'));
  }

  override ionViewDidEnter(): void {
    this.encoding.abort(); // closes a question that was asked while the page came up
    // The new controller must be there before the subscriptions are made: the silence watch
    // listens to its signal, and a signal that is already aborted fires no further abort event.
    this.encoding = new AbortController();
    // Setting progress from 0 to 0 changes nothing, so it cannot send back a bar that has filled
    // by the clock; the new visit number can.
    this.visits.update((visits) => visits + 1);
    this.progress.set(0);
    this.isPaused.set(false);
    super.ionViewDidEnter();
    void this.encodeBadge();
  }

  protected override endVisit(): void {
    this.encoding.abort();
    super.endVisit();
  }

  protected override initSuscriptions(): void {
    super.initSuscriptions();
    const startTime = Date.now();
    const frames = this.pluginBluetoothService.buildEvent('encodageActionUpdateState');
    this.subscriptions.add(
      frames.subscribe(({ args }) => {
        // Reports of other actions and of earlier frames pass by here, yet they still count as
        // signs of life for the silence watch below.
        if (isEncoded(args.actionState)) {
          this.loggerService.info(`Badge successfully encoded in ${Math.floor((Date.now() - startTime) / 1000)}s`);
          this.complete();
        }
      }),
    );
    const end = fromEvent(this.encoding.signal, 'abort');
    // startWith starts the wait at once, so a badge that never reports is caught too, and each
    // frame starts it anew: frames 25 seconds apart raise nothing, a gap of 30 does. takeUntil has
    // to stay last: ahead of debounceTime it would complete the source, and debounceTime would
    // then emit its pending value and report a timeout at the very end of the encoding.
    this.subscriptions.add(
      frames
        .pipe(startWith(undefined), debounceTime(SILENCE_MS), takeUntil(end))
        .subscribe(() => void this.manageErrors(null, 'BluetoothActivation - encode - ErrorTimeout')),
    );
  }

  protected override bluetoothStateChange(state: BluetoothCentralState): void {
    void super.bluetoothStateChange(state);
    if (state !== BluetoothCentralState.poweredOn) {
      void this.manageErrors(null, 'Bluetooth OFF');
    }
  }

  /** Shows only the first error, which ends the encoding. */
  protected override async manageErrors(event: BadgeErrorEvent | null, payload: unknown): Promise<void> {
    void super.manageErrors(event, payload);
    // The base class has been told of the event already, so later errors still reach it although
    // the user does not see them.
    if (this.encoding.signal.aborted) {
      return;
    }
    // Aborted before the modal is awaited, so that an error arriving meanwhile returns above. It
    // also stops the silence watch and closes an open question from clickBack.
    this.encoding.abort();
    this.isPaused.set(true);
    const type = typeOf(event, payload);
    const { retry } = await this.showError({ type, retryBtn: type === Type.TechnicalError ? false : undefined });
    // The token and serial number have no further use for an active badge. After other errors they
    // stay stored for another attempt.
    if (type === Type.AlreadyEncode) {
      await this.bluetoothService.removeCurrentEncodeToken();
      await this.bluetoothService.deleteCurrentSn();
    }
    // The user's choice comes before the type: a badge with another serial number leads to the
    // serial page on retry, and home otherwise.
    if (retry) {
      this.navToSerialPage();
    } else if (type === Type.TechnicalError || type === Type.ConnectionLost) {
      this.navToCheckPage();
    } else {
      this.navToHome();
    }
  }

  protected override androidBackButtonNav(): void {
    void this.clickBack();
  }

  /** Asks whether to stop. The badge is still being written while the user thinks about it. */
  protected async clickBack(): Promise<void> {
    // Held in a constant, because a new visit replaces the controller. A yes that comes after this
    // encoding has ended must not lead away.
    const { signal } = this.encoding;
    const isConfirmed = await this.modalService.open(AbortModalComponent, {}, { cssClass: 'pop-in-modal', signal });
    if (isConfirmed && !signal.aborted) {
      this.navToCheckPage();
    }
  }

  private async encodeBadge(): Promise<void> {
    const { signal: left } = this.visit;
    try {
      const token = await this.bluetoothService.getCurrentEncodeToken();
      const serialNumber = await this.bluetoothService.getCurrentSn();
      // Thrown into the catch below, so missing data is shown as a technical error and leads to
      // the check page.
      if (!token?.Value || !serialNumber) {
        throw new Error('No badge to activate');
      }
      // The page may have been left while the storage was read; nothing may be written to the
      // badge then.
      if (!left.aborted) {
        await this.pluginBluetoothService.encode(token, serialNumber);
      }
    } catch (error) {
      if (!left.aborted) {
        await this.manageErrors(null, error);
      }
    }
  }

  /** Ends the visit before the page is left, so that no late event turns an encoded badge into a failure. */
  private complete(): void {
    this.endVisit();
    // Moves the bar to the end even if an error had paused it.
    this.progress.set(100);
    setTimeout(() => void this.navCtrl.navigateForward(activationPath('felicitations')), CONGRATULATIONS_MS);
  }
}

/**
 * The counters must match as well as the flag: with nbTrames 10 and numTrame 9 the badge is not
 * done, whatever isFinished says.
 */
const isEncoded = ({ type, nbAction, numAction, nbTrames, numTrame, isFinished }: BadgeActionState): boolean =>
  type === 'Encoder badge' && isFinished && nbAction === numAction && nbTrames === numTrame;

function typeOf(event: BadgeErrorEvent | null, payload: unknown): BluetoothActivationErrorType {
  if (event === 'encodageActionError') {
    const { code } = (payload as BadgeEvents['encodageActionError']).args.error;
    return BADGE_ERRORS[code] ?? Type.TechnicalError;
  }
  // Only a failure without an event can mean a closed service. The payload may also be a plain
  // text such as 'Bluetooth OFF', which has no code and so gives a technical error.
  const isServiceClosed = event === null && (payload as { code?: string } | null)?.code === '203';
  return isServiceClosed ? Type.ApiMaintenance : Type.TechnicalError;
}
