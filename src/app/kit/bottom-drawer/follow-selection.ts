import { type Signal, effect, untracked } from '@angular/core';

import type { BottomDrawerComponent } from './bottom-drawer.component';

/** Raises the drawer to its middle whenever something else is selected, and closes it when nothing is. */
export function followSelection(
  id: Signal<string | undefined>,
  drawer: Signal<BottomDrawerComponent | undefined>,
): void {
  effect(() => {
    const [isSelected, sheet] = [!!id(), drawer()];
    untracked(() => {
      if (isSelected) {
        sheet?.toMiddle();
      } else if (sheet && sheet.position() !== 'closed') {
        sheet.close();
      }
    });
  });
}
