import { Injectable, inject } from '@angular/core';
import type { Resolve } from '@angular/router';

import { AuthService } from '@core/auth/auth.service';

/** Tells the map tabs, in their route data, that guests may use them. */
@Injectable({ providedIn: 'root' })
export class SkippedLoginResolver implements Resolve<boolean> {
  private readonly authService = inject(AuthService);

  resolve(): Promise<boolean> {
    return this.authService.hasSkippedLogin();
  }
}
