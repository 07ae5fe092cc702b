import type { Injector } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { AuthService, type AuthOutcome } from '@core/auth/auth.service';
import { ProfileService } from '@domain/customer/profile.service';

/** Signs customers in and out on the simulated phone, from whatever page. */
export class PhoneAccount {
  private readonly authService: AuthService;
  private readonly profileService: ProfileService;

  constructor(injector: Injector) {
    this.authService = injector.get(AuthService);
    this.profileService = injector.get(ProfileService);
  }

  signIn(hint = ''): Promise<AuthOutcome> {
    return this.authService.login(hint);
  }

  signOut(): Promise<AuthOutcome> {
    return this.authService.logout();
  }

  changeAccount(hint?: string): Promise<void> {
    return this.authService.changeAccount(hint);
  }

  /** Empty for a guest. */
  async getName(): Promise<string> {
    const { profile } = await firstValueFrom(this.profileService.getProfile());
    return profile ? this.profileService.getFullName(profile) : '';
  }
}
