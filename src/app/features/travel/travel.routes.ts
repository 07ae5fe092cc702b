import type { Routes } from '@angular/router';

export default [
  // Fixed paths stand here, before those that begin with a travel's identifier.

  { path: '', redirectTo: '/tabs/motorway', pathMatch: 'full' },
] satisfies Routes;
