/*
 * Maps the paths of the option to pages that are loaded on first visit.
 */
import { inject } from '@angular/core';
import type { Routes } from '@angular/router';

import { OptionDovelService } from '@domain/options/dovel/option-dovel.service';
import { paidOptionGuard } from '@domain/options/paid-option.guard';

/**
 * The pages are default exports, which the router unwraps by itself, so the imports need no
 * further step. Of these routes, 'presentation' alone has a guard here, which depends on whether
 * the offer can be presented.
 */
export default [
  {
    path: 'presentation',
    canActivate: [paidOptionGuard(() => inject(OptionDovelService).canPresentOffer())],
    loadComponent: () => import('./presentation/option-dovel-presentation.page'),
  },
  {
    path: 'period-selection',
    loadComponent: () => import('./period-selection/option-dovel-period-selection.page'),
  },
  { path: 'detail', loadComponent: () => import('./detail/option-dovel-detail.page') },
  { path: 'claim', loadComponent: () => import('./claim/option-dovel-claim.page') },
] satisfies Routes;
