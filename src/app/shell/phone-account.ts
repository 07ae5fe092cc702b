import type { Injector } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { AuthService, type AuthCallbacks } from '@core/auth/auth.service';
import { ProfileService } from '@domain/customer/profile.service';

/** Signs customers in and out on the simulated phone, from whatever page. Requests answer how they ended. */
export class PhoneAccount {
  private readonly authService: AuthService;
  private readonly profileService: ProfileService;

  constructor(injector: Injector) {
    this.authService = injector.get(AuthService);
    this.profileService = injector.get(ProfileService);
  }

  signIn(hint = ''): Promise<string> {
    return outcomeOf((callbacks) => this.authService.login(hint, callbacks));
  }

  signOut(): Promise<string> {
    return outcomeOf((callbacks) => this.authService.logout(callbacks));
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

function outcomeOf(request: (callbacks: AuthCallbacks) => Promise<void>): Promise<string> {
  return new Promise((resolve, reject) => {
    const end = (outcome: string) => () => resolve(outcome);
    request({ onSuccess: end('success'), onFail: end('failure'), onCancel: end('cancelled') }).catch(reject);
  });
}
