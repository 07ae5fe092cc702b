import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';

import { LoggerService } from '@core/logging/logger.service';
import { giveUpDialog, openDialogs } from '@core/overlays/dialogs';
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
  private readonly loggerService = inject(LoggerService);
  private readonly navController = inject(NavController);
  private readonly router = inject(Router);

  private readonly backButtonNavigations = new Map<string, string>();

  constructor() {
    const { backButton } = inject(Platform);
    backButton.subscribeWithPriority(PRIORITY, () => this.goBack());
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

  forgetPageBackButtonNavigation(pageUrl: string): void {
    this.backButtonNavigations.delete(pageUrl);
  }

  pageHasBackButtonNavigation(pageUrl: string): PageNavigation | undefined {
    const destinationUrl = this.backButtonNavigations.get(pageUrl);
    return destinationUrl ? { pageUrl, destinationUrl } : undefined;
  }

  async performBackButtonNavigation({ destinationUrl }: PageNavigation): Promise<void> {
    await this.navController.navigateBack(destinationUrl);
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
  private async goBack(): Promise<void> {
    const registered = this.pageHasBackButtonNavigation(this.router.url);
    if (registered) {
      await this.performBackButtonNavigation(registered);
    } else if (!(await this.navController.pop())) {
      await App.minimizeApp();
    }
  }
}
