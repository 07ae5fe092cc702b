/*
 * Maps the addresses of the app to pages that load on demand, and places guards before them. The
 * router takes the first entry that matches, so the order counts: the trial routes come first,
 * longer travel paths stand before "travel", and the wildcard is last. Where an entry has several
 * guards and more than one refuses, the result of the earliest in the list wins, which puts the
 * terms before the sign-in. The data of an entry travels with the activated route.
 */
import type { Routes } from '@angular/router';

import { AuthGuard } from '@core/auth/auth.guard';
import { AuthorizedOrSkippedLoginGuard } from '@core/routing/authorized-or-skipped-login.guard';
import { GcuGuard } from '@domain/terms/gcu.guard';

import { OnboardingGuard } from './onboarding/onboarding.guard';
import { trialRoutes } from './trial.routes';

export const routes: Routes = [
  ...trialRoutes,
  {
    path: '',
    // The empty path is a prefix of every address, so for one like "/travel" the router loads
    // these children, finds no match and goes on to the entries below. A wildcard among the
    // children would swallow all of those entries.
    loadChildren: () => import('./tabs/tabs.routes'),
    canActivate: [GcuGuard, AuthorizedOrSkippedLoginGuard],
  },
  {
    path: 'onboarding',
    // GcuGuard must not stand here: it sends users who have not accepted the terms to this very
    // page.
    loadChildren: () => import('./onboarding/onboarding.routes'),
    canActivate: [OnboardingGuard],
    data: { title: 'Onboarding' },
  },
  ...['areas-around-me', 'travel/areas-around-me'].map((path) => ({
    path,
    // The same page under two addresses. The second has to stay above "travel", whose own children
    // would otherwise be tried first.
    loadComponent: () => import('@features/areas-around-me/areas-around-me.page'),
    canActivate: [GcuGuard],
    data: { title: 'Aires autour de moi' },
  })),
  ...['traffic-around-me', 'travel/traffic-around-me'].map((path) => ({
    path,
    loadComponent: () => import('@features/traffic-around-me/traffic-around-me.page'),
    canActivate: [GcuGuard],
    data: { title: 'Info-trafic autour de moi' },
  })),
  ...['navigation', 'travel/navigation'].map((path) => ({
    path,
    // The condition is evaluated for each path when the list is built: "navigation" gets an empty
    // list and opens without a guard, "travel/navigation" keeps the check of the terms.
    loadComponent: () => import('@features/navigation/navigation.page'),
    canActivate: path === 'navigation' ? [] : [GcuGuard],
    data: { title: 'Navigation', hideTabs: true },
  })),
  {
    path: 'travel/option-dovel',
    loadChildren: () => import('@features/option-dovel/option-dovel.routes'),
    canActivate: [GcuGuard],
    data: { title: 'Option Dovel', hideTabs: true },
  },
  {
    path: 'travel',
    // Matches as a prefix, so it also receives addresses such as "travel/123" that no entry above
    // has taken.
    loadChildren: () => import('@features/travel/travel.routes'),
    canActivate: [GcuGuard],
    data: { title: 'Trajets' },
  },
  {
    path: 'charging-pools-around-me',
    loadChildren: () => import('@features/electric/charging-locations-around-me.routes'),
    canActivate: [GcuGuard],
    data: { title: 'Bornes électriques autour de moi' },
  },
  {
    path: 'invoices-details',
    loadComponent: () => import('@features/invoices/invoice-details.page'),
    canActivate: [GcuGuard, AuthGuard],
    data: { title: 'Factures' },
  },
  {
    path: 'pending-transactions',
    loadComponent: () => import('@features/pending-transactions/pending-transactions.page'),
    canActivate: [GcuGuard, AuthGuard],
    data: { title: 'Consos' },
  },
  {
    path: 'pelm-team',
    loadChildren: () => import('@features/pelm-team/pelm-team.routes'),
    canActivate: [GcuGuard, AuthorizedOrSkippedLoginGuard],
    data: { title: 'Pelm Team' },
  },
  {
    path: 'bluetooth-activation',
    loadChildren: () => import('@features/bluetooth-activation/bluetooth-activation.routes'),
    canActivate: [GcuGuard],
    data: { title: 'Badge bluetooth' },
  },
  {
    path: 'pelm-free',
    loadChildren: () => import('@features/pelm-free/pelm-free.routes'),
    data: { title: 'Pelm Free' },
  },
  {
    path: 'debug',
    loadChildren: () => import('@features/debug-menu/debug.routes'),
    canActivate: [GcuGuard],
    data: { hideTabs: true },
  },
  {
    path: 'map-test',
    loadComponent: () => import('@features/debug-menu/map-test.page'),
    canActivate: [GcuGuard],
    data: { hideTabs: true },
  },
  { path: '**', loadComponent: () => import('./page-not-found/page-not-found.page') },
];
