import { BottomDrawerComponent } from './bottom-drawer.component';
import { BottomDrawerPreviewComponent } from './bottom-drawer-preview.component';
import { BottomDrawerSlidingContentComponent } from './bottom-drawer-sliding-content.component';
import { BottomDrawerTitleComponent } from './bottom-drawer-title.component';

// Angular's compiler needs the members of the array below to be exported from this file.
export {
  BottomDrawerComponent,
  BottomDrawerPreviewComponent,
  BottomDrawerSlidingContentComponent,
  BottomDrawerTitleComponent,
};

/** The drawer with its three slots. */
export const BottomDrawerModule = [
  BottomDrawerComponent,
  BottomDrawerPreviewComponent,
  BottomDrawerSlidingContentComponent,
  BottomDrawerTitleComponent,
] as const;
