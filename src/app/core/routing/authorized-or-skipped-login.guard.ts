/*
 * Decides whether a guarded page may open, and takes the splash screen away in both cases.
 */
import { Injectable, inject } from '@angular/core';
import { type CanActivate, Router } from '@angular/router';

import { AuthService } from '@core/auth/auth.service';
import { LOGIN_ROUTE } from '@core/auth/login-route';
import { SplashScreenService } from '@core/device/splash-screen.service';

/** Admits customers and guests; whoever is neither has to sign in first. */
@Injectable({ providedIn: 'root' })
export class AuthorizedOrSkippedLoginGuard implements CanActivate {
  private readonly authService = inject(AuthService);
  private readonly router = inject(Router);
  private readonly splashScreenService = inject(SplashScreenService);

  async canActivate(): Promise<boolean> {
    // The skipped login is looked up only for a user who is not authorized.
    const isAdmitted = (await this.authService.isAuthorized()) || (await this.authService.hasSkippedLogin());
    if (isAdmitted) {
      void this.splashScreenService.hide();
    } else {
      // The splash screen waits for the login page: hidden at once, it would uncover the app
      // before that page is there.
      void this.router.navigateByUrl(LOGIN_ROUTE).then(() => this.splashScreenService.hide());
    }
    return isAdmitted;
  }
}
