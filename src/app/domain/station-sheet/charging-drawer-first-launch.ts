import { Injectable, signal } from '@angular/core';

/** Whether no charging drawer was raised yet since the app was started. */
@Injectable({ providedIn: 'root' })
export class ChargingDrawerFirstLaunch {
  readonly firstLaunchChargingPoolDrawer = signal(true);
}
