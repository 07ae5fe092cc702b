/*
 * Registers the sign-in plugin with the issuer and client of the environment when APP_AUTH is
 * first injected; a test that provides its own value skips this.
 */
import { InjectionToken, inject } from '@angular/core';

import { OIDC_CLIENT_ID, OIDC_CLIENT_SECRET_KEY, OIDC_CONNECTION_PAGE_URL } from '@core/environment/environment.tokens';
import { registerAppAuth, type AppAuth } from '@plugins/app-auth/app-auth';

export const APP_AUTH = new InjectionToken<AppAuth>('APP_AUTH', {
  factory: () =>
    registerAppAuth({
      issuer: inject(OIDC_CONNECTION_PAGE_URL),
      clientId: inject(OIDC_CLIENT_ID),
      clientSecret: inject(OIDC_CLIENT_SECRET_KEY),
    }),
});
