import { DOCUMENT, DestroyRef, ElementRef, type Signal, inject, signal } from '@angular/core';

import { App } from '@plugins/app/app';

const MOMENTS = ['ionViewWillEnter', 'ionViewDidLeave'];

/**
 * The number of the user's visit to the page, for the page itself or for what lies on it, and 0 while he is elsewhere. The
 * next visit begins when the page is entered again, or when the app comes back to the foreground with it.
 */
export function injectPageVisit(): Signal<number> {
  const document = inject(DOCUMENT);
  const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  // whatever a page gets later, it gets during a visit
  let visits = 1;
  let isEntered = true;
  let isForeground = true;
  const visit = signal(visits);
  const update = (): void => visit.set(isEntered && isForeground ? ++visits : 0);

  const follow = ({ type, target }: Event): void => {
    if (target === element.closest('.ion-page')) {
      isEntered = type === 'ionViewWillEnter';
      update();
    }
  };
  // the moments of a page do not bubble, but can be captured
  MOMENTS.forEach((moment) => document.addEventListener(moment, follow, true));
  const listener = App.addListener('appStateChange', ({ isActive }) => {
    isForeground = isActive;
    update();
  });
  inject(DestroyRef).onDestroy(async () => {
    MOMENTS.forEach((moment) => document.removeEventListener(moment, follow, true));
    await (await listener).remove();
  });
  return visit.asReadonly();
}
