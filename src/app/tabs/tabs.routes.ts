/*
 * Maps 'tabs' to the tab page and hangs each tab's lazily loaded routes below it. An empty path,
 * at the root or under 'tabs', leads to /tabs/home; it needs the full match because an empty path
 * is a prefix of every address.
 */
import type { Routes } from '@angular/router';

import { TabsPage } from './tabs.page';

export default [
  {
    path: 'tabs',
    component: TabsPage,
    children: [
      {
        path: 'home',
        // The router unwraps a default export by itself, so the imported file must export its
        // routes as default.
        loadChildren: () => import('@features/home/home-routing-tabs.routes'),
        data: { title: 'Abonnement' },
      },
      {
        path: 'motorway',
        loadChildren: () => import('@features/motorway/highway.routes'),
        data: { title: 'Motorway' },
      },
      {
        path: 'electric',
        loadChildren: () => import('@features/electric/charging-locations-around-me.routes'),
        data: { title: 'Electrique' },
      },
      {
        path: 'parking',
        loadChildren: () => import('@features/parking/car-parks-around-me.routes'),
        data: { title: 'Parking' },
      },
      { path: '', redirectTo: '/tabs/home', pathMatch: 'full' },
    ],
  },
  { path: '', redirectTo: '/tabs/home', pathMatch: 'full' },
] satisfies Routes;
