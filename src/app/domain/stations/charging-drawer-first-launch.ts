/** Until a charging drawer is first pulled up in this run of the app, its details keep clear of what lies over their end. */
export class ChargingDrawerFirstLaunch {
  static firstLaunchChargingPoolDrawer = true;
}
