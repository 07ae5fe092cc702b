import { DestroyRef, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import type { Subscription } from 'rxjs';

/** Below whatever opens over a page, before the way out of it. */
const PRIORITY = 99;

/** What the phone's back button does while a page is in front. The page says when it comes and goes. */
export function injectPageBackButton(goBack: (goOn: () => void) => void): (isInFront: boolean) => void {
  const { backButton } = inject(Platform);
  let subscription: Subscription | undefined;
  const listen = (isInFront: boolean): void => {
    subscription?.unsubscribe();
    subscription = isInFront ? backButton.subscribeWithPriority(PRIORITY, goBack) : undefined;
  };
  inject(DestroyRef).onDestroy(() => listen(false));
  return listen;
}
