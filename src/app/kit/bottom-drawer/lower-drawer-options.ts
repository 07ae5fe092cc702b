import type { BottomDrawerOptions } from './bottom-drawer-options';
import { safeAreaInset } from './safe-area-inset';

/** The drawer that stands on a map tab as long as nothing is selected. */
export const lowerDrawerOptions = (): BottomDrawerOptions => ({
  bottomHeight: 46,
  middleHeight: 260,
  leastRoom: safeAreaInset('top') + 202, // for the search, the chips below it, and a strip of the map with its buttons
  topMargin: safeAreaInset('top') + 4,
});
