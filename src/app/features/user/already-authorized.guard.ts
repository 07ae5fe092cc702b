/*
 * Lets a route open only while nobody is authorized; otherwise it answers with a UrlTree for '/',
 * which makes the router redirect there instead of just cancelling the navigation.
 */
import { Injectable, inject } from '@angular/core';
import { type CanActivate, type UrlTree, Router } from '@angular/router';

import { AuthService } from '@core/auth/auth.service';

/** Keeps customers who are signed in from the login page. */
@Injectable({ providedIn: 'root' })
export class AlreadyAuthorizedGuard implements CanActivate {
  private readonly authService = inject(AuthService);
  private readonly router = inject(Router);

  async canActivate(): Promise<boolean | UrlTree> {
    return !(await this.authService.isAuthorized()) || this.router.parseUrl('/');
  }
}
