/*
 * Gives the pages of the badge activation their common course: on entry they start to listen to
 * the badge and the network and look for planned maintenance, and on leaving all of this ends.
 * `visit` and `subscriptions` belong to one stay on the page and are renewed at each entry.
 * Methods that wait keep the signal of the stay in which they began, because `this.visit` may be a
 * newer one when they go on. Errors pass through `showError`, and navigation goes through `goBack`
 * or `openPage`, which do nothing after the page was left.
 */
import { Directive, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Subscription, firstValueFrom } from 'rxjs';

import { LOGIN_ROUTE } from '@core/auth/login-route';
import { ConfigService } from '@core/config/config.service';
import { BackButtonService } from '@core/device/back-button.service';
import { DeviceService } from '@core/device/device.service';
import { injectPageBackButton } from '@core/device/page-back-button';
import { LoggerService } from '@core/logging/logger.service';
import { NetworkService } from '@core/network/network.service';
import { LoadingService } from '@core/overlays/loading.service';
import { ModalService } from '@core/overlays/modal.service';
import { TrackingService } from '@core/tracking/tracking.service';
import type { BadgeEvents, BluetoothCentralState } from '@plugins/encodage-bluetooth/encodage-bluetooth';
import { Network } from '@plugins/network/network';

import { ACTIVATION_ERRORS, BluetoothActivationErrorType } from './activation-error';
import {
  BluetoothActivationConfig,
  type BluetoothActivationRoute,
  activationPath,
} from './bluetooth-activation-config';
import { BluetoothService } from './bluetooth.service';
import type { ErrorAnswer } from './error.component';
import { isMaintenanceOn } from './is-maintenance-on';
import { PluginBluetoothService } from './plugin-bluetooth.service';

/**
 * `as const` keeps the literal names, from which `BadgeErrorEvent` is made. A name added here is
 * both listened to and part of that type.
 */
const ERROR_EVENTS = [
  'encodagePeripheralDidFailToConnect',
  'encodagePeripheralDidDisconnect',
  'encodagePeripheralError',
  'encodageActionError',
] as const;
const INITIALIZE_MS = 30_000;

export type BadgeErrorEvent = (typeof ERROR_EVENTS)[number];

interface ActivationErrorRequest {
  type: BluetoothActivationErrorType;
  /** Whether the user can try again. If this is missing, the type of the error decides. */
  retryBtn?: boolean;
  /**
   * Leads to the login page once the modal is closed, whatever the answer was.
   */
  redirectToHome?: boolean;
}

/** What all pages of the badge activation do while they are shown. */
@Directive()
export abstract class BluetoothActivationBasePage {
  protected readonly bluetoothService = inject(BluetoothService);
  protected readonly deviceService = inject(DeviceService);
  protected readonly loadingService = inject(LoadingService);
  protected readonly loggerService = inject(LoggerService);
  protected readonly modalService = inject(ModalService);
  protected readonly navCtrl = inject(NavController);
  protected readonly networkService = inject(NetworkService);
  protected readonly pluginBluetoothService = inject(PluginBluetoothService);
  protected readonly trackingService = inject(TrackingService);
  private readonly configService = inject(ConfigService);

  /** What the page listens to while it is shown. */
  protected subscriptions = new Subscription();
  /** Aborted when the page is left, so that a late answer opens neither a modal nor another page. */
  protected visit = new AbortController();
  /**
   * Holds the pending answer of each error on the screen, so that all who report the same type
   * share one modal.
   */
  private readonly openErrors = new Map<BluetoothActivationErrorType, Promise<ErrorAnswer>>();

  /** Logs a failure that needs nothing else. */
  protected readonly logFailure = (error: unknown): void =>
    this.loggerService.warn(`BluetoothActivation - ${this.pageName}`, error);

  protected readonly pageName: string;
  private readonly previousPagePath: string;
  private readonly hasCheckZimetMaintenance: boolean;

  /** The page's own name, the page that its back button leads to, and whether it closes during maintenance. */
  constructor(pageName: string, previousPagePath: string, hasCheckZimetMaintenance = true) {
    this.pageName = pageName;
    this.previousPagePath = previousPagePath;
    this.hasCheckZimetMaintenance = hasCheckZimetMaintenance;
    // The page's name doubles as the last part of its URL here, besides its use in logs and
    // analytics.
    inject(BackButtonService).registerPageBackButtonNavigation({
      pageUrl: `/${BluetoothActivationConfig.featureName}/${pageName}`,
      destinationUrl: previousPagePath,
    });
    // The method is looked up when the button is pressed, so a page that overrides it is
    // respected.
    injectPageBackButton(() => this.androidBackButtonNav());
  }

  ionViewDidEnter(): void {
    // Both must be renewed before anything is added: an aborted controller stays aborted, and a
    // closed subscription at once ends whatever it is given. Ionic can show the same page object
    // again, so the constructor is not enough.
    this.visit = new AbortController();
    this.subscriptions = new Subscription();
    this.initSuscriptions();
    this.startListenNetwork();
    this.trackingService.trackScreen(BluetoothActivationConfig.trackingRootPath + this.pageName);
    if (this.hasCheckZimetMaintenance) {
      // Not awaited, so the page can be used while the check runs.
      void this.checkPlannedMaintenance();
    }
  }

  ionViewWillLeave(): void {
    this.endVisit();
  }

  /** Closes open modals, and makes the page ignore whatever still comes in. */
  protected endVisit(): void {
    this.visit.abort();
    this.subscriptions.unsubscribe();
  }

  /**
   * An override can add its own events to `subscriptions`, and has to call this method to keep the
   * ones below.
   */
  protected initSuscriptions(): void {
    const states = this.pluginBluetoothService.buildEvent('encodageCentralUpdateState');
    this.subscriptions.add(states.subscribe(({ state }) => void this.bluetoothStateChange(state)));
    for (const name of ERROR_EVENTS) {
      const errors = this.pluginBluetoothService.buildEvent(name);
      this.subscriptions.add(errors.subscribe((payload) => void this.manageErrors(name, payload)));
    }
  }

  /**
   * Only logs here. A page that depends on the state of Bluetooth overrides it.
   */
  protected bluetoothStateChange(state: BluetoothCentralState): void | Promise<void> {
    this.loggerService.warn(`BluetoothActivation - bluetoothStateChange : ${state}`);
  }

  /** `event` is null when the page itself failed, not the badge. */
  protected manageErrors(
    event: BadgeErrorEvent | null,
    payload: BadgeEvents[BadgeErrorEvent] | unknown,
  ): void | Promise<void> {
    // A failure of a page named `scan` itself is logged as `BluetoothActivation - scan - null`.
    this.loggerService.error(`BluetoothActivation - ${this.pageName} - ${event}`, payload);
  }

  protected androidBackButtonNav(): void {
    this.goBack(this.previousPagePath);
  }

  protected navToCheckPage(): void {
    this.goBack(activationPath('check'));
  }

  protected navToSerialPage(): void {
    this.goBack(activationPath('serialNumber'));
  }

  protected navToHome(state?: { customerNum?: string }): void {
    this.goBack(LOGIN_ROUTE, state);
  }

  /** Leads forward to a page of the activation. */
  protected openPage(page: keyof typeof BluetoothActivationRoute): void {
    if (!this.visit.signal.aborted) {
      void this.navCtrl.navigateForward(activationPath(page));
    }
  }

  /** Whether the phone is online. If it is not, the user is told. */
  protected isNetworkConnected(): Promise<boolean> {
    // A check that fails counts as offline.
    return this.networkService.checkNetworkStatus().catch(() => false);
  }

  /** Initialises the phone's badge encoder, unless this is done. After a failure the user can try again. */
  protected async initPluginService(): Promise<void> {
    const { signal } = this.visit;
    // Ends when the encoder is ready, the page was left or the user does not want to try again. It
    // returns normally in each case, so a caller that needs the encoder must look at
    // `isInitializeDone` afterwards.
    while (!this.pluginBluetoothService.isInitializeDone() && !signal.aborted) {
      try {
        await this.loadingService.cover(() => this.pluginBluetoothService.initialize(INITIALIZE_MS));
        // Set only after success, as this flag is what ends the loop and spares later calls the
        // work.
        this.pluginBluetoothService.isInitializeDone.set(true);
      } catch (error) {
        this.loggerService.error('BluetoothActivation - initialize', error);
        const { retry } = await this.showError({ type: BluetoothActivationErrorType.TechnicalError });
        if (!retry) {
          return;
        }
      }
    }
  }

  /** The user's answer, empty when the page was left. An error that is already shown is not opened a second time. */
  protected showError(request: ActivationErrorRequest): Promise<ErrorAnswer> {
    const { type } = request;
    // While an error is open, a second request of its type gets the first one's promise, and its
    // own `retryBtn` and `redirectToHome` count for nothing. The entry is removed in `finally`,
    // which runs after the `set` below and also after a failure, so the same error can be shown
    // again later.
    const answer = this.openErrors.get(type) ?? this.openError(request).finally(() => this.openErrors.delete(type));
    this.openErrors.set(type, answer);
    return answer;
  }

  private async openError({ type, retryBtn, redirectToHome }: ActivationErrorRequest): Promise<ErrorAnswer> {
    const { signal } = this.visit;
    const error = ACTIVATION_ERRORS[type];
    // Only the number that the error shows is fetched. For an unknown badge, `shownNumber` is
    // `badge`, so the badge number is read and `customerNum` stays undefined.
    const inputs = {
      error,
      showRetryBtn: retryBtn,
      customerNum: error.shownNumber === 'customer' ? await this.bluetoothService.getCustomerNumber() : undefined,
      badgeNumber: error.shownNumber === 'badge' ? await this.bluetoothService.getCurrentSn() : undefined,
    };
    // The component is loaded when an error is first shown; above, only a type is imported from
    // its module.
    const load = async () => (await import('./error.component')).ErrorComponent;
    const answer = await this.modalService.open(load, inputs, { cssClass: 'pop-in-modal', signal });
    // The signal is checked again because the modal also closes when the page is left, and then
    // the user must not be led away from the new page.
    if (redirectToHome && !signal.aborted) {
      this.navToHome();
    }
    // Callers read `retry` straight from the answer, so a modal closed without one must still give
    // an object.
    return answer ?? {};
  }

  private startListenNetwork(): void {
    const listener = Network.addListener('networkStatusChange', ({ connected }) => {
      if (!connected) {
        void this.networkService.openModalNetworkDisabled();
      }
    });
    // The listener's handle comes as a promise. Waiting for it here removes the listener even if
    // the page is left before the handle has arrived.
    this.subscriptions.add(() => void listener.then((handle) => handle.remove()));
  }

  private async checkPlannedMaintenance(): Promise<void> {
    const { signal } = this.visit;
    // Takes one value per entry, so a maintenance that is announced later is noticed when the page
    // is entered again.
    const maintenance = await firstValueFrom(this.configService.getZimetPlannedMaintenance());
    if (maintenance && isMaintenanceOn(maintenance) && !signal.aborted) {
      // Closing this error leads to the login page, as the activation cannot go on during
      // maintenance.
      await this.showError({ type: BluetoothActivationErrorType.ApiMaintenance, redirectToHome: true });
    }
  }

  private goBack(path: string, state?: object): void {
    // A late callback must not navigate away from the page that the user has reached in the
    // meantime.
    if (!this.visit.signal.aborted) {
      void this.navCtrl.navigateBack(path, { state });
    }
  }
}
