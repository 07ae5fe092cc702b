import { ApplicationRef, type Injector } from '@angular/core';
import { firstValueFrom } from 'rxjs';

import { AuthService } from '@core/auth/auth.service';
import { ProfileService } from '@domain/customer/profile.service';
import type { PhoneAccount } from '@plugins/phone/phone';

/** Gives the simulated phone its functions for signing in and out, which journeys and developers call. */
export function createPhoneAccount(injector: Injector): PhoneAccount {
  const authService = injector.get(AuthService);
  const profileService = injector.get(ProfileService);
  return {
    signIn: (hint = '') => authService.login(hint),
    signOut: () => authService.logout(),
    changeAccount: (hint) => authService.changeAccount(hint),
    getName: async () => {
      const { profile } = await firstValueFrom(profileService.getProfile());
      return profile ? profileService.getFullName(profile) : '';
    },
    settled: async () => {
      await new Promise((resolve) => setTimeout(resolve)); // The work of the last tap begins.
      await injector.get(ApplicationRef).whenStable();
    },
  };
}
