import { Injectable, inject } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { filter, startWith } from 'rxjs';

import { BrowserService } from '@core/device/browser.service';
import { REGISTRATION_PAGE_URL } from '@core/environment/environment.tokens';
import { LoggerService } from '@core/logging/logger.service';
import { NetworkService } from '@core/network/network.service';
import { LoadingService } from '@core/overlays/loading.service';
import { RoutingService } from '@core/routing/routing.service';
import { TrackingService } from '@core/tracking/tracking.service';

import { AuthService } from './auth.service';

/** How a screen lets a guest sign in or become a customer. */
@Injectable({ providedIn: 'root' })
export class AuthenticationService {
  private readonly authService = inject(AuthService);
  private readonly browserService = inject(BrowserService);
  private readonly loadingService = inject(LoadingService);
  private readonly loggerService = inject(LoggerService);
  private readonly networkService = inject(NetworkService);
  private readonly router = inject(Router);
  private readonly routingService = inject(RoutingService);
  private readonly trackingService = inject(TrackingService);
  private readonly registrationPage = inject(REGISTRATION_PAGE_URL);

  /** Who is expected to sign in, as the page before has told. */
  private customerNum = '';
  private navigationLoader?: HTMLIonLoadingElement;

  constructor() {
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationStart),
        startWith(null),
      )
      .subscribe(() => {
        const state = this.router.currentNavigation()?.extras.state;
        this.customerNum = (state?.['customerNum'] as string | undefined) || this.customerNum;
      });
  }

  /** `screen` is the caller's name in the analytics. */
  async login(screen: string): Promise<void> {
    if (!(await this.networkService.checkNetworkStatus())) {
      return;
    }
    this.trackingService.sendCTAEvent(screen, 'je-me-connecte');
    const loader = await this.loadingService.present();
    void this.dismissLoader();
    this.navigationLoader = loader;
    const onFail = async (): Promise<void> => {
      await this.dismissLoader();
      await this.networkService.openModalErrorServer();
    };
    try {
      await this.authService.login(this.customerNum, {
        onSuccess: async ({ isAuthorized }) => {
          await this.dismissLoader();
          if (isAuthorized) {
            await this.routingService.goToAuthenticatedHomepage(true);
          }
        },
        onFail,
        onCancel: () => this.dismissLoader(),
      });
    } catch (error) {
      this.loggerService.error(error, 'AuthenticationService - login');
      await onFail();
    }
  }

  async register(screen: string): Promise<void> {
    if (await this.networkService.checkNetworkStatus()) {
      this.trackingService.sendCTAEvent(screen, 'devenir-client');
      await this.browserService.open(
        TrackingService.addSubscriberWebsiteGoogleAnalyticsUrlParams(this.registrationPage),
      );
    }
  }

  private async dismissLoader(): Promise<void> {
    const loader = this.navigationLoader;
    this.navigationLoader = undefined;
    await loader?.dismiss();
  }
}
