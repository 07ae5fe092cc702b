import type { MaintenanceWindow } from '@core/config/configuration';
import { instantOf } from '@core/config/is-current';

/** Whether maintenance is on now. A missing date sets no limit; a date that cannot be read means no maintenance. */
export function isMaintenanceOn({ maintenanceEnabled, startDate, endDate }: Partial<MaintenanceWindow>): boolean {
  const now = Date.now();
  const hasBegun = startDate === undefined || instantOf(startDate) < now;
  const isOver = endDate !== undefined && !(now < instantOf(endDate));
  return !!maintenanceEnabled && hasBegun && !isOver;
}
