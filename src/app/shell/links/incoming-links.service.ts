import { Injectable, Injector, inject } from '@angular/core';
import { Router } from '@angular/router';

import { AppLauncherService } from '@core/device/app-launcher.service';
import { BackButtonService } from '@core/device/back-button.service';
import { BrowserService } from '@core/device/browser.service';
import { SplashScreenService } from '@core/device/splash-screen.service';
import { AUTH_REDIRECT_SCHEME } from '@core/environment/environment.tokens';
import { dialogsInTheWay, giveUpDialog } from '@core/overlays/dialogs';
import { RoutingService } from '@core/routing/routing.service';
import { App } from '@plugins/app/app';

const PELM_LINK_BASE_URL = 'app/pelm';

/** Opens what a link from outside names: a page of the app, or anything else through the phone. */
@Injectable({ providedIn: 'root' })
export class IncomingLinksService {
  private readonly backButtonService = inject(BackButtonService);
  private readonly browserService = inject(BrowserService);
  private readonly injector = inject(Injector);
  private readonly router = inject(Router);
  private readonly routingService = inject(RoutingService);
  private readonly appLauncherService = inject(AppLauncherService);
  private readonly splashScreenService = inject(SplashScreenService);
  private readonly signInScheme = inject(AUTH_REDIRECT_SCHEME);

  private linkCount = 0;

  listenToAppUrlOpen(): void {
    void App.addListener('appUrlOpen', ({ url }) => void this.handleLink(url));
  }

  async handleLink(url: string): Promise<void> {
    void this.splashScreenService.hide();
    if (url.includes(PELM_LINK_BASE_URL)) {
      await this.handlePelmLink(url);
    } else if (!url.toLowerCase().startsWith(`${this.signInScheme}:`)) {
      // Answers of the sign-in are for its plugin. The phone would hand them back to this app, again and again.
      await this.appLauncherService.openUrl(url);
    }
  }

  async handlePelmLink(url: string): Promise<void> {
    if (!URL.canParse(url)) {
      return;
    }
    const link = ++this.linkCount;
    const dialogs = dialogsInTheWay();
    const { searchParams } = new URL(url);
    // The code of the destinations loads on demand, as the app is rarely opened by a link.
    const { LinkDestinationsService } = await import('./link-destinations.service');
    const destination = await this.injector
      .get(LinkDestinationsService)
      .find(searchParams.get('page'), searchParams.get('id'));
    if (!destination || link < this.linkCount) {
      return; // The link leads nowhere, or the user has opened another one meanwhile.
    }
    const { command, queryParams, pending } = destination;
    if (pending) {
      this.routingService.setRedirection(command);
    }
    // What lay over the page before would hide the one that the user has asked for.
    dialogs.forEach(giveUpDialog);
    void this.browserService.close().catch(() => {}); // The phone refuses when no web page is open.
    this.backButtonService.forgetUnlessOpen(`/${command.join('/')}`);
    await this.router.navigate(command, { queryParams });
  }
}
