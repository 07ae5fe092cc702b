/*
 * Maps each step of the Bluetooth activation to a page that is loaded when its route is first
 * opened. The paths come from shared constants, so links and routes cannot drift apart.
 */
import type { Routes } from '@angular/router';

import { BluetoothActivationRoute } from '@domain/badge/bluetooth-activation-config';

/**
 * The pages are default exports, which the router takes from the imported module by itself.
 */
export default [
  {
    path: BluetoothActivationRoute.remindSteps,
    loadComponent: () => import('./pages/remind-steps/remind-steps.page'),
  },
  {
    path: BluetoothActivationRoute.scanSerialNumber,
    loadComponent: () => import('./pages/scan-serial-number/scan-serial-number.page'),
  },
  {
    path: BluetoothActivationRoute.serialNumber,
    loadComponent: () => import('./pages/serial-number/serial-number.page'),
  },
  { path: BluetoothActivationRoute.check, loadComponent: () => import('./pages/check/check.page') },
  { path: BluetoothActivationRoute.pairing, loadComponent: () => import('./pages/pairing/pairing.page') },
  { path: BluetoothActivationRoute.encode, loadComponent: () => import('./pages/encode/encode.page') },
  {
    path: BluetoothActivationRoute.felicitations,
    loadComponent: () => import('./pages/felicitations/felicitations.page'),
  },
] satisfies Routes;
