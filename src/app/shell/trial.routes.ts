import type { Routes } from '@angular/router';

/** Pages on which journeys and developers try what no screen shows yet. */
export const trialRoutes: Routes = [{ path: 'kit/station', loadComponent: () => import('@features/kit/station.page') }];
