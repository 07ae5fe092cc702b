import { type DestroyRef, Injectable, Injector, inject } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';

import { AuthService } from '@core/auth/auth.service';
import { AuthenticationStatus } from '@core/auth/authentication-status';
import { LoggerService } from '@core/logging/logger.service';
import { giveUpDialog, openDialogs } from '@core/overlays/dialogs';
import { type RouteCommand, RoutesService } from '@core/routing/routes.service';
import { App } from '@plugins/app/app';

export interface PageNavigation {
  pageUrl: string;
  destinationUrl: string;
}

/** Handlers with a higher priority run first: overlays and pages come before this, Ionic's way back (0) after it. */
const PRIORITY = 1;
/** Ionic's own handler (100) finds no dialog under a toast. This one comes next, then those of the pages (99). */
const DIALOG_PRIORITY = 99.5;

/** Where the back button, the page's own or the phone's, leads from pages that do not go back to the one before. */
@Injectable({ providedIn: 'root' })
export class BackButtonService {
  private readonly injector = inject(Injector);
  private readonly loggerService = inject(LoggerService);
  private readonly navController = inject(NavController);
  private readonly router = inject(Router);
  private readonly routesService = inject(RoutesService);

  private readonly backButtonNavigations = new Map<string, string>();
  /** The addresses of the pages with a back button that are open, in front or beneath. */
  private readonly openPages = new Map<DestroyRef, string>();

  constructor() {
    const { backButton } = inject(Platform);
    backButton.subscribeWithPriority(PRIORITY, () => this.leavePageOrApp());
    backButton.subscribeWithPriority(DIALOG_PRIORITY, (goOn) => this.closeTopmostDialog(goOn));
  }

  registerPageBackButtonNavigation(pageNavigationActions: PageNavigation, priority = 1000): void {
    if (pageNavigationActions?.pageUrl && pageNavigationActions.destinationUrl) {
      this.backButtonNavigations.set(pageNavigationActions.pageUrl, pageNavigationActions.destinationUrl);
    } else {
      this.loggerService.warn({
        message: 'Calling registerPageBackButtonNavigation() with invalid parameters.',
        service: 'BackButtonService',
        params: { pageNavigationActions, priority },
      });
    }
  }

  /** The page in front counts as open until it is destroyed. */
  registerOpenPage(destroyRef: DestroyRef): void {
    this.openPages.set(destroyRef, this.router.url);
    destroyRef.onDestroy(() => this.openPages.delete(destroyRef));
  }

  /** For a page that opens over the one in front, to which its way back then leads. One that is open keeps its way. */
  forgetUnlessOpen(pageUrl: string): void {
    if (![...this.openPages.values()].includes(pageUrl)) {
      this.backButtonNavigations.delete(pageUrl);
    }
  }

  pageHasBackButtonNavigation(pageUrl: string): PageNavigation | undefined {
    const destinationUrl = this.backButtonNavigations.get(pageUrl);
    return destinationUrl ? { pageUrl, destinationUrl } : undefined;
  }

  async performBackButtonNavigation({ destinationUrl }: PageNavigation): Promise<void> {
    await this.navController.navigateBack(destinationUrl);
  }

  /** Leaves a page that has a back button. One that a link has opened may have none before it: the way then leads home. */
  async leavePage(defaultUrl?: string): Promise<void> {
    if (!(await this.goBack())) {
      await this.navController.navigateBack(defaultUrl || this.home());
    }
  }

  private closeTopmostDialog(goOn: () => void): void {
    const dialog = openDialogs().at(-1);
    if (dialog) {
      giveUpDialog(dialog);
    } else {
      goOn();
    }
  }

  /** Leaves the app from a page that has none before it, as the back button does in the phone's other apps. */
  private async leavePageOrApp(): Promise<void> {
    if (!(await this.goBack())) {
      await App.minimizeApp();
    }
  }

  private async goBack(): Promise<boolean> {
    const registered = this.pageHasBackButtonNavigation(this.router.url);
    if (!registered) {
      return this.navController.pop();
    }
    await this.performBackButtonNavigation(registered);
    return true;
  }

  private home(): RouteCommand {
    return this.injector.get(AuthService).authenticationStatus === AuthenticationStatus.CONNECTED
      ? this.routesService.authenticatedHomepage()
      : this.routesService.unauthenticatedHomepage();
  }
}
