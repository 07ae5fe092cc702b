/*
 * Maps the addresses of the debug menu to lazily loaded pages. Plain test pages have a route each,
 * while the switches for back-end calls share one page: `mockApi` gives each of those routes its
 * own `data`, from which the page builds its heading and sections. A new group of switches thus
 * needs a route here and no new component. The page's type comes in through `import type`, which
 * is erased at build time and so leaves the page in its own chunk.
 */
import type { Routes } from '@angular/router';

import { MockApiId } from './mock-api/mock-api';
import type { MockApiPageData } from './mock-api/mock-api.page';

/**
 * Checks the shape of `data` at the only typed place: the router passes it on loosely and the page
 * casts it back.
 */
const mockApi = (path: string, data: MockApiPageData): Routes[number] => ({
  path,
  data,
  loadComponent: () => import('./mock-api/mock-api.page'),
});

/**
 * The redirect needs `pathMatch: 'full'`: an empty path is a prefix of every address, so without
 * it the pages below would be redirected too.
 */
export default [
  { path: '', redirectTo: 'debug-home', pathMatch: 'full' },
  { path: 'debug-home', loadComponent: () => import('./debug-home.page') },
  { path: 'authentication-test', loadComponent: () => import('./authentication-test.page') },
  { path: 'ui-test', loadComponent: () => import('./ui-test.page') },
  { path: 'fonts-test', loadComponent: () => import('./fonts.page') },
  { path: 'store-links', loadComponent: () => import('./store-links.page') },
  { path: 'podcast-player-test', loadComponent: () => import('./podcast-player-test.page') },
  { path: 'modals-test', loadComponent: () => import('./modals-test.page') },
  { path: 'rating-test', loadComponent: () => import('./rating-test.page') },
  { path: 'auth-token-test', loadComponent: () => import('./auth-token-test.page') },
  mockApi('pending-transactions', { heading: 'Mes consos', sections: [{ api: MockApiId.PendingTransactions }] }),
  mockApi('invoices', { heading: 'Mes factures', sections: [{ api: MockApiId.Invoices }] }),
  mockApi('plan', {
    heading: 'Abonnements et badges',
    sections: [{ api: MockApiId.Plan }],
    shownAt: '/tabs/home/option-dovel/presentation',
  }),
  mockApi('profile', { heading: 'Profile', sections: [{ api: MockApiId.Profile }] }),
  mockApi('toll-price', { heading: 'Péage', sections: [{ api: MockApiId.Peage }] }),
  mockApi('areas-test', {
    heading: 'Aires',
    sections: [{ heading: 'Aires sur un voyage', api: MockApiId.TravelAreas }],
  }),
  mockApi('traffic-alert-test', {
    heading: 'TrafficAlert',
    sections: [
      { heading: 'Traffic Alert Eligibility', api: MockApiId.TrafficAlertEligibility },
      { heading: 'Traffic Alert Get', api: MockApiId.TrafficAlertGet },
      { heading: 'Traffic Alert CRUD', api: MockApiId.TrafficAlertCrud },
    ],
  }),
  mockApi('traffic-event-test', {
    heading: 'Traffic event',
    sections: [{ heading: 'Traffic event autour de moi', api: MockApiId.TrafficEventGet }],
  }),
] satisfies Routes;
