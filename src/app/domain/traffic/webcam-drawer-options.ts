import type { BottomDrawerOptions } from '@kit/bottom-drawer/bottom-drawer-options';
import { safeAreaInset } from '@kit/bottom-drawer/safe-area-inset';

/** For a page without tabs. Lowered, the drawer names the webcam; at the middle, all of the picture shows. */
export function webcamDrawerOptions(): BottomDrawerOptions {
  const bottomHeight = safeAreaInset('bottom') + 119;
  const videoHeight = 250;
  return {
    useCloseButton: true,
    customDimensions: true,
    bottomHeight,
    middleHeight: bottomHeight + videoHeight + 32,
    topMargin: Math.max(0, Math.min(0.3 * innerHeight, innerHeight - (bottomHeight + videoHeight + 150))),
    zIndex: 100,
  };
}
