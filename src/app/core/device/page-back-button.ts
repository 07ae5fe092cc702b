import { DestroyRef, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import type { Subscription } from 'rxjs';

import { followPage } from './page-moments';

/** Handlers with a higher priority run first: overlays (100) before the page, the page before the way out of it. */
const PRIORITY = 99;
/** The page's own back button comes before the way out of the app (1). */
export const WAY_OUT_OF_PAGE = 2;

/** What the phone's back button does while the page that asks for it is in front. */
export function injectPageBackButton(goBack: (goOn: () => void) => void, priority = PRIORITY): void {
  const { backButton } = inject(Platform);
  let subscription: Subscription | undefined;
  const stop = (): void => subscription?.unsubscribe();
  followPage({
    ionViewWillEnter: () => {
      stop();
      subscription = backButton.subscribeWithPriority(priority, goBack);
    },
    ionViewWillLeave: stop,
  });
  inject(DestroyRef).onDestroy(stop);
}
