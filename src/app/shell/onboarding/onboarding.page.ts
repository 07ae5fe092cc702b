/*
 * Records the acceptance of the terms and then leaves for the home page that suits the user. Two
 * things reach the template from here: the `updatedGcu` signal, filled once after construction,
 * and the handlers that open the terms and accept them. Accepting runs in a fixed order of saving,
 * asking whether the login was skipped, and navigating.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';

import { AuthService } from '@core/auth/auth.service';
import { LoggerService } from '@core/logging/logger.service';
import { RoutesService } from '@core/routing/routes.service';
import { RoutingService } from '@core/routing/routing.service';
import { GcuService } from '@domain/terms/gcu.service';
import { TosModalService } from '@domain/terms/tos-modal.service';

/** Asks for the terms of use, at the first start and whenever they have changed. */
@Component({
  selector: 'app-onboarding',
  imports: [IonContent, TranslatePipe],
  templateUrl: './onboarding.page.html',
  styleUrl: './onboarding.page.scss',
})
export class OnboardingPage {
  private readonly authService = inject(AuthService);
  private readonly gcuService = inject(GcuService);
  private readonly loggerService = inject(LoggerService);
  private readonly routesService = inject(RoutesService);
  private readonly routingService = inject(RoutingService);
  private readonly tosModalService = inject(TosModalService);

  protected readonly updatedGcu = signal(false);

  constructor() {
    // The constructor cannot wait, so the signal holds `false` until the answer arrives and the
    // view follows the change then.
    void this.gcuService.updatedGcu().then((updated) => this.updatedGcu.set(updated));
  }

  protected openTOS(): Promise<void> {
    return this.tosModalService.open(true);
  }

  protected async acceptGcu(): Promise<void> {
    try {
      // Awaited before anything else: if it rejects, the `catch` logs the error and no navigation
      // follows, so the user stays here and can try again.
      await this.gcuService.acceptGcu();
      const isGuest = await this.authService.hasSkippedLogin();
      const home = isGuest ? this.routesService.unauthenticatedHomepage() : this.routesService.root();
      await this.routingService.navigateToPage(home, true);
    } catch (error) {
      this.loggerService.error(error, 'OnboardingPage - acceptGcu');
    }
  }
}
