/*
 * Starts the app around a single router outlet. Unless the page is the sign-in callback, the
 * constructor sets off authentication, texts, rating, links and routing. The asynchronous steps
 * aren't awaited, so they overlap and a slow one doesn't hold up the others.
 */
import { Component, Injector, inject } from '@angular/core';
import { Router } from '@angular/router';
import { IonApp, IonRouterOutlet } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';

import { AuthService } from '@core/auth/auth.service';
import { LOGIN_ROUTE } from '@core/auth/login-route';
import { OidcService } from '@core/auth/oidc.service';
import { HighlightsTabsService } from '@core/highlights/highlights-tabs.service';
import { LanguageService } from '@core/language/language.service';
import { IncomingLinksService } from '@core/links/incoming-links.service';
import { RatingService } from '@core/rating/rating.service';
import { RoutingService } from '@core/routing/routing.service';

/** False in optimised builds. */
declare const ngDevMode: unknown;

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
  private readonly authService = inject(AuthService);
  private readonly highlightsTabsService = inject(HighlightsTabsService);
  private readonly incomingLinksService = inject(IncomingLinksService);
  /**
   * Kept for `offerAccount`, which needs it after an `await`, where `inject` no longer works.
   */
  private readonly injector = inject(Injector);
  private readonly languageService = inject(LanguageService);
  private readonly ratingService = inject(RatingService);
  private readonly router = inject(Router);
  private readonly routingService = inject(RoutingService);
  private readonly translateService = inject(TranslateService);

  constructor() {
    // The sign-in window only hands over the provider's answer.
    if (location.pathname !== `/${inject(OidcService).oidcCallbackPath}`) {
      this.initializeApp();
    }
  }

  private initializeApp(): void {
    // The service decides when to call this callback, which opens the login page.
    void this.authService.initializeAuthenticationStatus(() => this.router.navigateByUrl(LOGIN_ROUTE));
    // French texts stand in where the chosen language has none.
    this.translateService.setFallbackLang('fr');
    this.translateService.use(this.languageService.applySystemLanguage());
    void this.ratingService.loadRatingConfig();
    this.incomingLinksService.listenToAppUrlOpen();
    // In development, the pages under `/kit` stay open at their own address instead of giving way
    // to the guest homepage.
    if (!ngDevMode || !location.pathname.startsWith('/kit')) {
      // Its `await` lets the rest of this method run first, so the router is observed before the
      // guest homepage is opened.
      void this.navigateToRootPage();
    }
    this.routingService.observeRouter();
    void this.highlightsTabsService.init();
    void this.offerAccount();
  }

  private async navigateToRootPage(): Promise<void> {
    if (await this.authService.hasSkippedLogin()) {
      await this.routingService.goToGuestHomepage();
    }
  }

  /** Only the simulated phone has use for it. */
  private async offerAccount(): Promise<void> {
    if (globalThis.pelmPhone) {
      // Imported on demand, so that this code stays out of the app's first download.
      const { PhoneAccount } = await import('@core/auth/phone-account');
      globalThis.pelmPhone.account = new PhoneAccount(this.injector);
    }
  }
}
