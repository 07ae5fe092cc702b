/*
 * Shows the home page at its parent's own path, provided `AuthGuard` agrees.
 */
import type { Routes } from '@angular/router';

import { AuthGuard } from '@core/auth/auth.guard';

import { HomePage } from './home.page';

export default [{ path: '', component: HomePage, canActivate: [AuthGuard] }] satisfies Routes;
