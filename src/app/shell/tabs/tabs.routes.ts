/*
 * Lays out the addresses under `/tabs`, whose pages appear inside `TabsPage` and whose code loads
 * on first use. Order matters, since the router takes the first sibling that matches and a path
 * matches as a prefix. Both redirects ask for a full match, because an empty path would otherwise
 * fit every address; so the bare address and `/tabs` both end at `/tabs/home`.
 */
import type { Routes } from '@angular/router';

import { SkippedLoginResolver } from '@core/routing/skipped-login.resolver';

import { TabsPage } from './tabs.page';

/**
 * Shared by the parent and three of the tabs. Under the router's `emptyOnly` inheritance, a child
 * with a path of its own does not receive the data of a parent that has a component.
 */
const resolve = { isGuest: SkippedLoginResolver };

export default [
  {
    path: 'tabs',
    component: TabsPage,
    resolve,
    children: [
      {
        path: 'home/user',
        // Stands before `home`, which is a prefix of this address: the other way round, the routes
        // below `home` would be tried first.
        loadChildren: () => import('@features/user/user.routes'),
        data: { title: 'Utilisateur' },
      },
      ...['home/option-dovel', 'home/account/option-dovel'].map((path) => ({
        path,
        // One set of routes serves two addresses, and the longer one has to precede
        // `home/account`. The route has no component, so the pages below inherit its `data`, where
        // `TabContainerComponent` reads `hideTabs` to lay them over the bar.
        loadChildren: () => import('@features/option-dovel/option-dovel.routes'),
        data: { title: 'Option Dovel', hideTabs: true },
      })),
      ...['home/option-tavik', 'home/account/option-tavik'].map((path) => ({
        path,
        loadChildren: () => import('@features/option-tavik/option-tavik.routes'),
        data: { title: 'Option Tavik', hideTabs: true },
      })),
      {
        path: 'home/account',
        loadChildren: () => import('@features/account/account.routes'),
        data: { title: 'Mon badge', hideTabs: true },
      },
      {
        path: 'home',
        loadChildren: () => import('@features/home/home-routing-tabs.routes'),
        data: { title: 'Abonnement' },
      },
      {
        path: 'motorway',
        loadChildren: () => import('@features/motorway/highway.routes'),
        resolve,
        data: { title: 'Motorway' },
      },
      {
        path: 'electric',
        loadChildren: () => import('@features/electric/charging-locations-around-me.routes'),
        resolve,
        data: { title: 'Electrique' },
      },
      {
        path: 'parking',
        loadChildren: () => import('@features/parking/car-parks-around-me.routes'),
        resolve,
        data: { title: 'Parking' },
      },
      { path: '', redirectTo: '/tabs/home', pathMatch: 'full' },
    ],
  },
  { path: '', redirectTo: '/tabs/home', pathMatch: 'full' },
] satisfies Routes;
