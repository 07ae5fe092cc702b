import type { Routes } from '@angular/router';

/** False in optimised builds, which leave the branch out. */
declare const ngDevMode: unknown;

/** Pages on which journeys and developers try what no screen shows yet. */
export const trialRoutes: Routes = [
  ...(ngDevMode
    ? [
        { path: 'kit', loadComponent: () => import('@features/trial/kit.page') },
        { path: 'kit/drawer', loadComponent: () => import('@features/trial/drawer.page') },
        { path: 'kit/around-me', loadComponent: () => import('@features/trial/around-me.page') },
        { path: 'kit/map', loadComponent: () => import('@features/trial/map.page') },
      ]
    : []),
  { path: 'kit/area', loadComponent: () => import('@features/trial/area.page') },
];
