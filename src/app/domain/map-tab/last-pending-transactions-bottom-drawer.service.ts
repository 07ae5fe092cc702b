import { Injectable } from '@angular/core';

import type { BottomDrawerComponent } from '@kit/bottom-drawer/bottom-drawer.component';

const FADING_PX = 30;

/** Fades an element of the page in as the drawer with the last transaction leaves the lower edge. */
@Injectable({ providedIn: 'root' })
export class LastPendingTransactionsBottomDrawerService {
  lastPendingTransactionsDrawerDragging(drawer: BottomDrawerComponent, { style }: HTMLElement): void {
    const raised = drawer.bottomTranslateY - drawer.getTranslateY();
    if (raised > 0) {
      style.opacity = String(Math.min(raised / FADING_PX, 1));
    }
  }
}
