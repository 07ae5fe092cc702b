/*
 * Decides by one awaited question to `GcuService` whether the route opens: a yes hands the router
 * a `UrlTree` for `/` to go to instead, a no gives `true`.
 */
import { Injectable, inject } from '@angular/core';
import { type CanActivate, Router, type UrlTree } from '@angular/router';

import { GcuService } from '@domain/terms/gcu.service';

/** Closes the onboarding once the terms of use are accepted. */
@Injectable({ providedIn: 'root' })
export class OnboardingGuard implements CanActivate {
  private readonly gcuService = inject(GcuService);
  private readonly router = inject(Router);

  async canActivate(): Promise<true | UrlTree> {
    return (await this.gcuService.hasAcceptedGcu()) ? this.router.parseUrl('/') : true;
  }
}
