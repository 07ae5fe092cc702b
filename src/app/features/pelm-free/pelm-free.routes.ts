/*
 * Loads the redirect page lazily under the path redirection.
 */
import type { Routes } from '@angular/router';

export default [
  {
    path: 'redirection',
    data: { title: 'Pelm Free redirection' },
    // The class is a named export, so it has to be picked from the module.
    loadComponent: () => import('./pelm-free-redirect.page').then((module) => module.PelmFreeRedirectPage),
  },
] satisfies Routes;
