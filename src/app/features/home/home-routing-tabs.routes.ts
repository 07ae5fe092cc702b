import type { Routes } from '@angular/router';

import { HomePage } from './home.page';

export default [
  { path: '', component: HomePage },
  { path: 'user', loadChildren: () => import('../user/user.routes'), data: { title: 'Utilisateur' } },
] satisfies Routes;
