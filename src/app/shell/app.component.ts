import { Component, DestroyRef, Injector, inject } from '@angular/core';
import { Router } from '@angular/router';
import { Capacitor, type PluginListenerHandle } from '@capacitor/core';
import { IonApp } from '@ionic/angular/ion-app';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';
import { TranslateService } from '@ngx-translate/core';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { LOGIN_ROUTE } from '@core/auth/login-route';
import { OidcService } from '@core/auth/oidc.service';
import { ConfigService } from '@core/config/config.service';
import { DisplayOptionsService } from '@core/config/display-options.service';
import { BackButtonService } from '@core/device/back-button.service';
import { DeviceService } from '@core/device/device.service';
import { SplashScreenService } from '@core/device/splash-screen.service';
import { LanguageService } from '@core/language/language.service';
import { AppInsightsService } from '@core/logging/app-insights.service';
import { LoggerService } from '@core/logging/logger.service';
import { giveUpDialog, openDialogs } from '@core/overlays/dialogs';
import { ModalService } from '@core/overlays/modal.service';
import { RoutingService } from '@core/routing/routing.service';
import { TrackingService } from '@core/tracking/tracking.service';
import type { BatchPluginService } from '@domain/customer/batch-plugin.service';
import type { Profile } from '@domain/customer/profile';
import { ProfileService } from '@domain/customer/profile.service';
import type { AppUpdateService } from '@domain/updates/app-update.service';
import { App } from '@plugins/app/app';
import { StatusBar } from '@plugins/status-bar/status-bar';

import { IncomingLinksService } from './links/incoming-links.service';
import { PushNotificationService } from './push/push-notification.service';

/** False in optimised builds. */
declare const ngDevMode: unknown;

/** How often a session that has ended looks whether the driver is still guided. */
const GUIDANCE_LOOK_MS = 500;
/** A slow phone shows the first page within this time, if nothing else keeps it busy. */
const FIRST_PAINT_MS = 300;

/** Starts every long-lived service, and follows the app's life. */
@Component({
  selector: 'app-root',
  imports: [IonApp, IonRouterOutlet],
  template: `
    <ion-app>
      <ion-router-outlet [swipeGesture]="false" />
    </ion-app>
  `,
})
export class AppComponent {
  private readonly appInsightsService = inject(AppInsightsService);
  private readonly authService = inject(AuthService);
  private readonly configService = inject(ConfigService);
  private readonly deviceService = inject(DeviceService);
  private readonly displayOptionsService = inject(DisplayOptionsService);
  private readonly incomingLinksService = inject(IncomingLinksService);
  private readonly injector = inject(Injector);
  private readonly languageService = inject(LanguageService);
  private readonly loggerService = inject(LoggerService);
  private readonly modalService = inject(ModalService);
  private readonly platform = inject(Platform);
  private readonly navController = inject(NavController);
  private readonly profileService = inject(ProfileService);
  private readonly pushNotificationService = inject(PushNotificationService);
  private readonly routingService = inject(RoutingService);
  private readonly splashScreenService = inject(SplashScreenService);
  private readonly trackingService = inject(TrackingService);
  private readonly translateService = inject(TranslateService);

  private appStateChangeHandle?: Promise<PluginListenerHandle>;
  /** The navigation to the first page, once it has begun. */
  private firstPage?: Promise<void>;

  constructor() {
    inject(BackButtonService);
    // The sign-in window only hands over the provider's answer.
    if (location.pathname !== `/${inject(OidcService).oidcCallbackPath}`) {
      void this.initializeApp();
    }
    inject(DestroyRef).onDestroy(async () => (await this.appStateChangeHandle)?.remove());
  }

  /**
   * The order of the steps matters: the servers answer while the app starts, the texts and the link that has opened the
   * app are there before the first page, and nothing delays that page that it can do without.
   */
  private async initializeApp(): Promise<void> {
    await this.platform.ready();
    const configuration = this.askServers();
    this.startServices();
    this.followEvents();
    this.firstPage = this.navigateToRootPage();
    void this.offerAccount();
    void this.startRest(this.firstPage);
    // Updates are checked even when the first page fails, as a forced update may mend it. The soft update waits for
    // that page because it depends on which one is shown.
    await configuration;
    await this.firstPage.finally(() => void this.checkUpdates());
  }

  /** Resolves once the configuration of updates is there. */
  private askServers(): Promise<unknown> {
    void this.authService.initializeAuthenticationStatus(async () => {
      // The first page must have opened before, or it would take the place of the login.
      await this.firstPage?.catch(() => {});
      await this.endOfGuidance();
      if (this.authService.authenticationStatus === AuthenticationStatus.CONNECTED) {
        return; // The customer has signed in again meanwhile.
      }
      // What the customer had opened ends with the session, but a call for help does not.
      openDialogs()
        .filter((dialog) => !dialog.querySelector('app-sos-modal'))
        .forEach(giveUpDialog);
      await this.navController.navigateRoot(LOGIN_ROUTE);
      await this.splashScreenService.hide();
    });
    const configuration = this.configService.fetchAndApplyConfig();
    void this.profileService.pingAppUse();
    return configuration;
  }

  /** Drivers who are guided need no session, but they need their way, also while another page lies over it. */
  private async endOfGuidance(): Promise<void> {
    const { NavigationService } = await import('@domain/guidance/navigation.service');
    const navigationService = this.injector.get(NavigationService);
    while (this.routingService.currentUrl.endsWith('/navigation') || navigationService.getGuidancePage()) {
      await new Promise((resolve) => setTimeout(resolve, GUIDANCE_LOOK_MS));
    }
  }

  private startServices(): void {
    void this.appInsightsService.init();
    this.loggerService.info('App is ready');
    this.translateService.setFallbackLang('fr');
    this.translateService.use(this.languageService.applySystemLanguage());
    this.displayOptionsService.getDisplayOptionsFromServer();
    void this.trackingService.initGTM(null);
    void this.styleStatusBar();
  }

  private followEvents(): void {
    this.pushNotificationService.listenToPushNotifications();
    this.followAuthentication();
    this.followProfile();
    this.listenToAppStateChange();
    this.incomingLinksService.listenToAppUrlOpen();
    this.routingService.observeRouter();
  }

  /** Starts what the first screen can do without: its code, too, loads only after that screen. */
  private async startRest(firstPage: Promise<void>): Promise<void> {
    const { injector } = this;
    await firstPage.catch(() => {});
    await new Promise((resolve) => setTimeout(resolve, FIRST_PAINT_MS));
    await Promise.all([
      import('@core/overlays/second-tap').then((taps) => taps.loseSecondTaps(injector.get(Router))),
      this.loadBatchPluginService().then((service) => service.init()),
      import('./highlights/highlights-tabs.service').then((tabs) => injector.get(tabs.HighlightsTabsService).init()),
      import('./activation/feature-bluetooth-startup.service').then((badges) =>
        injector.get(badges.FeatureBluetoothStartupService).listen(),
      ),
      import('@domain/guidance/navigation.service').then((guidance) => injector.get(guidance.NavigationService).init()),
      this.pushNotificationService.loadChargeMessages(),
    ]);
  }

  private async loadBatchPluginService(): Promise<BatchPluginService> {
    const { BatchPluginService } = await import('@domain/customer/batch-plugin.service');
    return this.injector.get(BatchPluginService);
  }

  private async loadAppUpdateService(): Promise<AppUpdateService> {
    const { AppUpdateService } = await import('@domain/updates/app-update.service');
    return this.injector.get(AppUpdateService);
  }

  private async checkUpdates(): Promise<void> {
    const appUpdateService = await this.loadAppUpdateService();
    void appUpdateService.checkSoftUpdate();
    void appUpdateService.checkForceUpdate();
  }

  private async styleStatusBar(): Promise<void> {
    if (!Capacitor.isPluginAvailable('StatusBar')) {
      return;
    }
    try {
      await StatusBar.setStyle({ style: 'LIGHT' });
    } catch (error) {
      return this.loggerService.error(error, 'StatusBar.setStyle() - Error');
    }
    if (this.deviceService.isAndroid()) {
      await StatusBar.setBackgroundColor({ color: '#ffffff' }).catch((error: unknown) =>
        this.loggerService.error(error, 'StatusBar.setBackgroundColor() - Error'),
      );
    }
  }

  private followAuthentication(): void {
    this.authService.getAuthenticationStatus().subscribe((status) => {
      if (status === AuthenticationStatus.CONNECTED) {
        this.trackingService.setUserProperty(this.trackingService.userProperties.isLogged, true);
      } else if (status === AuthenticationStatus.NOT_CONNECTED) {
        this.trackingService.setUserUnauthenticated();
        this.appInsightsService.clearAuthenticatedUserContext();
        this.loggerService.info(`User disconnected. New status: ${status}`);
      }
    });
  }

  private followProfile(): void {
    this.profileService.getProfile().subscribe(({ profile }) => {
      if (!profile) {
        return;
      }
      if (profile.isPelmFree) {
        void this.openPelmFreeRedirectModal();
      }
      this.setAuthenticatedUserInAppInsights(profile);
    });
  }

  private setAuthenticatedUserInAppInsights({ contact, customerNumber }: Profile): void {
    if (contact?.email) {
      this.appInsightsService.setAuthenticatedUserContext(contact.email, customerNumber);
    }
  }

  private listenToAppStateChange(): void {
    if (Capacitor.isPluginAvailable('App')) {
      this.appStateChangeHandle = App.addListener(
        'appStateChange',
        ({ isActive }) => void (isActive ? this.onActive() : this.onInactive()),
      );
    }
  }

  private async onActive(): Promise<void> {
    this.loggerService.info('App has become active');
    this.displayOptionsService.getDisplayOptionsFromServer();
    void this.loadBatchPluginService().then((service) => service.start());
    await this.configService.fetchAndApplyConfig();
    await this.checkUpdates();
  }

  private async onInactive(): Promise<void> {
    this.loggerService.info('App has become inactive');
    (await this.loadAppUpdateService()).closeSoftUpdate();
  }

  private async navigateToRootPage(): Promise<void> {
    const showsKit = ngDevMode && location.pathname.startsWith('/kit');
    if (!showsKit && (await this.authService.hasSkippedLogin())) {
      await this.routingService.goToGuestHomepage();
    }
  }

  /** Customers of the companion free app cannot use this one: they are told so and signed out. */
  private async openPelmFreeRedirectModal(): Promise<void> {
    const shown = await this.modalService.show(
      async () => (await import('@features/pelm-free/pelm-free-redirect.page')).PelmFreeRedirectPage,
    );
    if (shown) {
      await shown.answer;
      await this.authService.disconnect();
    }
  }

  /** Lets the simulated phone of the browser sign customers in and out. */
  private async offerAccount(): Promise<void> {
    if (globalThis.pelmPhone) {
      const { createPhoneAccount } = await import('./phone-account');
      globalThis.pelmPhone.account = createPhoneAccount(this.injector);
    }
  }
}
