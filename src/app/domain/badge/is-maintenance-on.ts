import type { MaintenanceWindow } from '@core/config/configuration';
import { instantOf } from '@core/config/is-current';

/** Between two instants, neither of them included; a missing one sets no bound, one that makes no sense keeps it off. */
export function isMaintenanceOn({ maintenanceEnabled, startDate, endDate }: Partial<MaintenanceWindow>): boolean {
  const now = Date.now();
  const hasBegun = startDate === undefined || instantOf(startDate) < now;
  const isOver = endDate !== undefined && !(now < instantOf(endDate));
  return !!maintenanceEnabled && hasBegun && !isOver;
}
