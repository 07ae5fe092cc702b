/*
 * Checks where the root routes lead by running their real guards in a router whose features are
 * replaced by an empty page. AuthService and GcuService are faked to describe a guest who has
 * skipped the sign-in and who may or may not have accepted the terms.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';

import { AuthService } from '@core/auth/auth.service';
import { OidcService } from '@core/auth/oidc.service';
import { GcuService } from '@domain/terms/gcu.service';
import { environment } from '@env/environment';

import { routes } from './app.routes';

@Component({ template: '' })
class AnyPage {}

describe('root routes', () => {
  // The fake GcuService reads this at each call, so a test can change the answer between two
  // navigations.
  let accepted: boolean;

  /** The routes with their guards, and an empty page in place of each feature. */
  const withoutFeatures = routes
    .filter(({ path }) => !path?.startsWith('kit'))
    .map(({ path, canActivate, data }) =>
      path === ''
        ? {
            path,
            canActivate,
            children: [
              { path: '', component: AnyPage },
              { path: 'tabs/:tab', component: AnyPage },
            ],
          }
        : { path, canActivate, data, component: AnyPage },
    );

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        environment.providers,
        provideRouter(withoutFeatures),
        { provide: AuthService, useValue: { isAuthorized: async () => false, hasSkippedLogin: async () => true } },
        { provide: GcuService, useValue: { hasAcceptedGcu: async () => accepted } },
      ],
    });
  });

  // Each row holds the address, where it ends before acceptance, and where it ends afterwards.
  // Onboarding turns the user away to "/" once the terms are accepted, while "/nowhere" meets only
  // the unguarded wildcard.
  it.each([
    ['/tabs/motorway', '/onboarding', '/tabs/motorway'],
    ['/travel', '/onboarding', '/travel'],
    ['/onboarding', '/onboarding', '/'],
    ['/nowhere', '/nowhere', '/nowhere'],
  ])('%s leads to %s before the terms are accepted, to %s afterwards', async (url, before, after) => {
    const router = TestBed.inject(Router);
    accepted = false;
    await router.navigateByUrl(url);
    expect(router.url).toBe(before);
    accepted = true;
    // The router ignores a navigation to the address it already shows. Without this detour, the
    // "/onboarding" row would stay where it is and its guard would not run again.
    await router.navigateByUrl('/');
    await router.navigateByUrl(url);
    expect(router.url).toBe(after);
  });

  it('open to guests when the sign-in cannot answer', async () => {
    accepted = true;
    const isAuthorized = () => Promise.reject(new Error('no keychain'));
    // Adds to the module set up in beforeEach, where the later provider wins: the real AuthService
    // replaces the fake one and gets a rejected promise from below. This has to happen before the
    // first inject, which freezes the module.
    TestBed.configureTestingModule({ providers: [AuthService, { provide: OidcService, useValue: { isAuthorized } }] });
    await TestBed.inject(Router).navigateByUrl('/tabs/motorway');
    expect(TestBed.inject(Router).url).toBe('/tabs/motorway');
  });
});
