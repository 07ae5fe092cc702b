/*
 * Lists the pages of the user area, each imported only when its route is first opened. The login
 * route alone has a guard, so signed-in customers can still open the others. As a default export,
 * the list can be given to loadChildren without naming a member.
 */
import type { Routes } from '@angular/router';

import { AlreadyAuthorizedGuard } from './already-authorized.guard';

export default [
  {
    path: 'login',
    canActivate: [AlreadyAuthorizedGuard],
    data: { title: 'Connexion' },
    loadComponent: () => import('./login/login.page').then((module) => module.LoginPage),
  },
  {
    path: 'help-informations',
    data: { title: 'Aides et informations' },
    loadComponent: () =>
      import('./help-informations/help-informations-login.page').then((module) => module.HelpInformationsLoginPage),
  },
  {
    path: 'information',
    data: { title: 'Information connexion' },
    loadComponent: () => import('./information/information.page').then((module) => module.InformationPage),
  },
  {
    path: 'callback',
    data: { title: 'Connexion en cours', hideTabs: true },
    loadComponent: () => import('./login-callback/login-callback.page').then((module) => module.LoginCallbackPage),
  },
] satisfies Routes;
