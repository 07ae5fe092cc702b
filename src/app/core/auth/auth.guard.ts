/*
 * Decides whether a route opens by asking AuthService anew on each activation, and starts the way
 * to the login page on refusal.
 */
import { Injectable, inject } from '@angular/core';
import type { CanActivate } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

import { AuthService } from './auth.service';
import { LOGIN_ROUTE } from './login-route';

/** Sends whoever is not signed in to the login page. */
@Injectable({ providedIn: 'root' })
export class AuthGuard implements CanActivate {
  private readonly authService = inject(AuthService);
  private readonly navController = inject(NavController);

  async canActivate(): Promise<boolean> {
    const isAuthorized = await this.authService.isAuthorized();
    if (!isAuthorized) {
      // Not awaited: the guard answers false without waiting for the login page.
      void this.navController.navigateForward(LOGIN_ROUTE);
    }
    return isAuthorized;
  }
}
