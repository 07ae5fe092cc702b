import { DestroyRef, ElementRef, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import type { Subscription } from 'rxjs';

/** Below whatever opens over a page, before the way out of it. */
const PRIORITY = 99;

/** What the phone's back button does while the page that asks for it is in front. */
export function injectPageBackButton(goBack: (goOn: () => void) => void): void {
  const { backButton } = inject(Platform);
  const page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  let subscription: Subscription | undefined;
  const stop = (): void => subscription?.unsubscribe();
  page.addEventListener('ionViewWillEnter', () => {
    stop();
    subscription = backButton.subscribeWithPriority(PRIORITY, goBack);
  });
  page.addEventListener('ionViewWillLeave', stop);
  inject(DestroyRef).onDestroy(stop);
}
