import type { Routes } from '@angular/router';

export default [
  // Fixed paths stand here, before those that begin with a travel's identifier.

  {
    path: ':travelId',
    loadComponent: () => import('./pages/travel-display/travel-display.page'),
    data: { title: 'Carnet de voyage' },
  },
  {
    path: ':travelId/toll-price',
    loadComponent: () => import('./pages/toll-price/toll-price.page'),
    data: { title: 'Tarif du trajet', hideTabs: true },
  },
  { path: '', redirectTo: '/tabs/motorway', pathMatch: 'full' },
] satisfies Routes;
