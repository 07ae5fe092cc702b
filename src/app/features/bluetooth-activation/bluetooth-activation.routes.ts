import type { Routes } from '@angular/router';

import { BluetoothActivationRoute } from '@domain/badge/bluetooth-activation-config';

export default [
  {
    path: BluetoothActivationRoute.remindSteps,
    loadComponent: () => import('./pages/remind-steps/remind-steps.page'),
  },
] satisfies Routes;
