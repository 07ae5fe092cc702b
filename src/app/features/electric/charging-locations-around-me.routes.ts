/*
 * Shows the charging station page at the empty child path.
 */
import type { Routes } from '@angular/router';

import { ChargingLocationsAroundMePage } from './charging-locations-around-me.page';

export default [{ path: '', component: ChargingLocationsAroundMePage }] satisfies Routes;
