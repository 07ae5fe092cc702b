import type { Routes } from '@angular/router';

/** False in optimised builds, which leave the branch out. */
declare const ngDevMode: unknown;

/** Pages that show pieces of the app by themselves, to developers, journeys and measurements. */
export const trialRoutes: Routes = [
  ...(ngDevMode
    ? [
        { path: 'kit', loadComponent: () => import('@features/trial/kit.page') },
        { path: 'kit/map', loadComponent: () => import('@features/trial/map.page') },
      ]
    : []),
  { path: 'kit/area', loadComponent: () => import('@features/trial/area.page') },
];
