/*
 * Maps one path, open only when its guard agrees, to a page whose code is loaded on demand.
 */
import type { Routes } from '@angular/router';

import { PelmTeamActiveGuard } from './pelm-team-active.guard';

export default [
  {
    path: 'presentation',
    canActivate: [PelmTeamActiveGuard],
    data: { title: 'Pelm Team presentation' },
    loadComponent: () => import('@domain/options/club/pelm-team-presentation.page'),
  },
] satisfies Routes;
