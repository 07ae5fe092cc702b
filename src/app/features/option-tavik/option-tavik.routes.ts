/*
 * Maps the offer and the detail page to lazy routes, each behind a guard fed by a different
 * question to the option service: may the offer be shown, or may the option be used.
 */
import { inject } from '@angular/core';
import type { Routes } from '@angular/router';

import { OptionTavikService } from '@domain/options/tavik/option-tavik.service';
import { paidOptionGuard } from '@domain/options/paid-option.guard';

export default [
  {
    path: 'presentation',
    canActivate: [paidOptionGuard(() => inject(OptionTavikService).canDisplayOffer())],
    // No then is needed to pick the class, as the router takes a module's default export.
    loadComponent: () => import('./option-tavik-presentation.page'),
  },
  {
    path: 'detail',
    canActivate: [paidOptionGuard(() => inject(OptionTavikService).canUse())],
    loadComponent: () => import('./option-tavik-detail.page'),
  },
] satisfies Routes;
