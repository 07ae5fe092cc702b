/*
 * Maps the paths below the travel section to lazily loaded pages and refuses identifiers that are
 * not numbers. The router tries the entries from top to bottom; `isTravel` receives the URL
 * segments and tests the first one. With `12a` the anchored pattern fails, the entry is skipped
 * and matching goes on, so a route outside this list can still take the URL.
 */
import type { CanMatchFn, Routes } from '@angular/router';

import { TravelPointType } from '@domain/travel/travel-point-type';

/** Matches only paths that begin with a travel's identifier, which is a number. */
const isTravel: CanMatchFn = (_, [travelId]) => /^\d+$/.test(travelId.path);

/**
 * An entry without children must use up the whole URL, so `42/toll-price` passes over `:travelId`
 * and reaches its own entry. The closing redirect needs `pathMatch: 'full'`, because an empty path
 * is otherwise a prefix of every URL.
 */
export default [
  // Fixed paths stand here, before those that begin with a travel's identifier.
  { path: 'my-travels', loadComponent: () => import('./my-travels/my-travels.page') },
  {
    path: 'destination-search',
    // The same page also serves `origin-search`; `travelPoint` in the route data is what tells the
    // two apart.
    loadComponent: () => import('./travel-point-search/travel-point-search.page'),
    data: { hideTabs: true, travelPoint: TravelPointType.Destination },
  },
  {
    path: 'origin-search',
    loadComponent: () => import('./travel-point-search/travel-point-search.page'),
    data: { hideTabs: true, travelPoint: TravelPointType.Origin },
  },
  {
    path: 'create',
    loadComponent: () => import('./travel-create/travel-create.page'),
    data: { hideTabs: true },
  },
  {
    path: ':travelId',
    canMatch: [isTravel],
    loadComponent: () => import('./travel-display/travel-display.page'),
    data: { title: 'Carnet de voyage' },
  },
  {
    path: ':travelId/travel-steps',
    canMatch: [isTravel],
    loadComponent: () => import('./travel-steps/travel-steps.page'),
    data: { title: 'Feuille de route', hideTabs: true },
  },
  {
    path: ':travelId/toll-price',
    canMatch: [isTravel],
    loadComponent: () => import('./toll-price/toll-price.page'),
    data: { title: 'Tarif du trajet', hideTabs: true },
  },
  {
    path: ':travelId/alert-create',
    canMatch: [isTravel],
    loadComponent: () => import('./traffic-alert/traffic-alert-create.page'),
    data: { title: 'Créer une alerte', hideTabs: true },
  },
  {
    path: ':travelId/alert-timeranges',
    canMatch: [isTravel],
    loadComponent: () => import('./traffic-alert/alert-timeranges.page'),
    data: { title: 'Plage horaire', hideTabs: true },
  },
  {
    path: ':travelId/twitter-feed',
    canMatch: [isTravel],
    loadComponent: () => import('./twitter-feed/twitter-feed.page'),
    data: { title: 'Twitter Feed', hideTabs: true },
  },
  {
    path: ':travelId/:display-info/:display-mode',
    canMatch: [isTravel],
    // Takes three segments, so it does not compete with the two-segment entries above.
    loadComponent: () => import('./travel-multimap/travel-multimap.page'),
    data: { title: 'Carte Trajet', hideTabs: true },
  },
  { path: '', redirectTo: '/tabs/motorway', pathMatch: 'full' },
] satisfies Routes;
