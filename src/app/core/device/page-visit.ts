import { DestroyRef, ElementRef, type Signal, inject, signal } from '@angular/core';

import { App } from '@plugins/app/app';

/**
 * The number of the user's visit to the page that asks for it, and 0 while he is elsewhere. The next visit begins when the
 * page is entered again, or when the app comes back to the foreground with it: what a page shows may have grown old by then.
 */
export function injectPageVisit(): Signal<number> {
  const page = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const visit = signal(0);
  let visits = 0;
  let isEntered = false;
  let isForeground = true;
  const update = (): void => visit.set(isEntered && isForeground ? ++visits : 0);
  page.addEventListener('ionViewWillEnter', () => {
    isEntered = true;
    update();
  });
  page.addEventListener('ionViewDidLeave', () => {
    isEntered = false;
    update();
  });
  const listener = App.addListener('appStateChange', ({ isActive }) => {
    isForeground = isActive;
    update();
  });
  inject(DestroyRef).onDestroy(async () => (await listener).remove());
  return visit.asReadonly();
}
