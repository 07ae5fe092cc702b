/*
 * Loads each account page only when it is visited; both require `AuthGuard`, and the profile page
 * requires `GcuGuard` as well.
 */
import type { Routes } from '@angular/router';

import { AuthGuard } from '@core/auth/auth.guard';
import { GcuGuard } from '@domain/terms/gcu.guard';

export default [
  { path: '', canActivate: [AuthGuard], loadComponent: () => import('./account.page') },
  {
    path: 'profile',
    canActivate: [GcuGuard, AuthGuard],
    data: { title: 'Mon compte' },
    loadComponent: () => import('./profile/profile.page'),
  },
] satisfies Routes;
