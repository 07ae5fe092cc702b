import type { BottomDrawerOptions } from '@kit/bottom-drawer/bottom-drawer-options';
import { safeAreaInset } from '@kit/bottom-drawer/safe-area-inset';

/** The drawer for webcams on a page without tabs. Lowered, it names the webcam; halfway, it shows the picture. */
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
