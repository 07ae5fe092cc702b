import { DestroyRef, type Signal, inject, signal } from '@angular/core';

import { App } from '@plugins/app/app';

import { followPage } from './page-moments';

/**
 * The number of the user's visit to the page, for the page itself or for what lies on it, and 0 while he is elsewhere. The
 * next visit begins when the page is entered again, or when the app comes back to the foreground with it.
 */
export function injectPageVisit(): Signal<number> {
  // The first visit has already begun when a component is created.
  let visits = 1;
  let isEntered = true;
  let isForeground = true;
  const visit = signal(visits);
  const update = (): void => visit.set(isEntered && isForeground ? ++visits : 0);
  const enter = (isNow: boolean): void => {
    isEntered = isNow;
    update();
  };

  followPage({ ionViewWillEnter: () => enter(true), ionViewDidLeave: () => enter(false) });
  const listener = App.addListener('appStateChange', ({ isActive }) => {
    isForeground = isActive;
    update();
  });
  inject(DestroyRef).onDestroy(async () => (await listener).remove());
  return visit.asReadonly();
}
