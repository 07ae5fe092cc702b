/*
 * Maps the app's addresses to code that is loaded on the first visit; the empty path matches
 * whatever is left, so it has to stay last.
 */
import type { Routes } from '@angular/router';

/** False in optimised builds, which leave the branch out. */
declare const ngDevMode: unknown;

export const routes: Routes = [
  ...(ngDevMode
    ? [
        { path: 'kit', loadComponent: () => import('./features/kit/kit.page') },
        { path: 'kit/map', loadComponent: () => import('./features/kit/map.page') },
      ]
    : []),
  {
    path: 'travel',
    loadChildren: () => import('./features/travel/travel.routes'),
    data: { title: 'Trajets' },
  },
  { path: '', loadChildren: () => import('./tabs/tabs.routes') },
];
