/*
 * Lets a route open when the current terms are accepted and otherwise answers with a redirect,
 * which the router follows in place of the requested page.
 */
import { Injectable, inject } from '@angular/core';
import { type CanActivate, Router, type UrlTree } from '@angular/router';

import { SplashScreenService } from '@core/device/splash-screen.service';

import { GcuService } from './gcu.service';

/** Leads to the onboarding until the current terms of use are accepted. */
@Injectable({ providedIn: 'root' })
export class GcuGuard implements CanActivate {
  private readonly gcuService = inject(GcuService);
  private readonly router = inject(Router);
  private readonly splashScreenService = inject(SplashScreenService);

  async canActivate(): Promise<true | UrlTree> {
    if (await this.gcuService.hasAcceptedGcu()) {
      return true;
    }
    // Not awaited: the redirect does not depend on the splash screen being gone.
    void this.splashScreenService.hide();
    return this.router.parseUrl('/onboarding');
  }
}
