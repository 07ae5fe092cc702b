import type { Routes } from '@angular/router';

export default [
  {
    path: 'callback',
    data: { title: 'Connexion en cours', hideTabs: true },
    loadComponent: () => import('./login-callback/login-callback.page').then((module) => module.LoginCallbackPage),
  },
] satisfies Routes;
