import { Injectable, inject } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { filter, startWith } from 'rxjs';

import { BrowserService } from '@core/device/browser.service';
import { REGISTRATION_PAGE_URL } from '@core/environment/environment.tokens';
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
  private readonly networkService = inject(NetworkService);
  private readonly router = inject(Router);
  private readonly routingService = inject(RoutingService);
  private readonly trackingService = inject(TrackingService);
  private readonly registrationPage = inject(REGISTRATION_PAGE_URL);

  /** The number of the customer who is expected to sign in, if an earlier page has passed it on. */
  private customerNum = '';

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

  /** `screen` is the caller's name in the analytics; without it, the tap on the login button is not counted. */
  async login(screen?: string): Promise<void> {
    if (!(await this.networkService.checkNetworkStatus())) {
      return;
    }
    if (screen !== undefined) {
      this.trackingService.sendCTAEvent(screen, 'je-me-connecte');
    }
    const outcome = await this.loadingService.cover(() => this.authService.login(this.customerNum));
    if (outcome === 'success') {
      this.customerNum = '';
      await this.routingService.goToAuthenticatedHomepage(true);
    } else if (outcome === 'failure') {
      await this.networkService.openModalErrorServer();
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
}
