/*
 * The one route of this feature, leading to the highway page.
 */
import type { Routes } from '@angular/router';

import { HighwayPage } from './highway.page';

export default [{ path: '', component: HighwayPage }] satisfies Routes;
