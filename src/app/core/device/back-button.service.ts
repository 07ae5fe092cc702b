import { DOCUMENT, Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Platform } from '@ionic/angular/platform';

import { LoggerService } from '@core/logging/logger.service';
import { App } from '@plugins/app/app';

export interface PageNavigation {
  pageUrl: string;
  destinationUrl: string;
}

/** After whatever lies over the page, before the way back through the pages. */
const PRIORITY = 1;
/** Between Ionic's own, which finds no dialog under a toast, and those of the pages. */
const DIALOG_PRIORITY = 99.5;

/** Where the back button, the page's own or the phone's, leads from pages that do not go back to the one before. */
@Injectable({ providedIn: 'root' })
export class BackButtonService {
  private readonly document = inject(DOCUMENT);
  private readonly loggerService = inject(LoggerService);
  private readonly navController = inject(NavController);
  private readonly router = inject(Router);

  private readonly backButtonNavigations = new Map<string, string>();

  constructor() {
    const { backButton } = inject(Platform);
    backButton.subscribeWithPriority(PRIORITY, () => this.goBack());
    backButton.subscribeWithPriority(DIALOG_PRIORITY, (goOn) => this.closeDialog(goOn));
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

  pageHasBackButtonNavigation(pageUrl: string): PageNavigation | undefined {
    const destinationUrl = this.backButtonNavigations.get(pageUrl);
    return destinationUrl ? { pageUrl, destinationUrl } : undefined;
  }

  async performBackButtonNavigation({ destinationUrl }: PageNavigation): Promise<void> {
    await this.navController.navigateBack(destinationUrl);
  }

  /** What leaves the page in use is no dialog. */
  private closeDialog(goOn: () => void): void {
    const overlays = this.document.querySelectorAll<HTMLIonModalElement>('ion-alert, ion-modal, ion-popover');
    const dialog = [...overlays].findLast(
      (overlay) => !overlay.matches('.overlay-hidden') && overlay.focusTrap !== false,
    );
    if (!dialog) {
      goOn();
    } else if (dialog.backdropDismiss) {
      void dialog.dismiss(undefined, 'backdrop');
    }
  }

  /** From a page with none before it, out of the app, as on the rest of the phone. */
  private async goBack(): Promise<void> {
    const registered = this.pageHasBackButtonNavigation(this.router.url);
    if (registered) {
      await this.performBackButtonNavigation(registered);
    } else if (!(await this.navController.pop())) {
      await App.minimizeApp();
    }
  }
}
