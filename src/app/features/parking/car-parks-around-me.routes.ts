/*
 * Puts the parks tab at the root of wherever these routes are mounted, loaded together with them.
 */
import type { Routes } from '@angular/router';

import { CarParksAroundMePage } from './car-parks-around-me.page';

export default [{ path: '', component: CarParksAroundMePage }] satisfies Routes;
