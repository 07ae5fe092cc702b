import { DOCUMENT, DestroyRef, ElementRef, inject } from '@angular/core';

/** When a page comes up or goes, the framework tells its element so, in events of these names. */
export type PageMoment = 'ionViewWillEnter' | 'ionViewDidEnter' | 'ionViewWillLeave' | 'ionViewDidLeave';

/** Follows the page that holds the component, however deep the component lies in it. The page itself may ask as well. */
export function followPage(reactions: Partial<Record<PageMoment, () => void>>): void {
  const document = inject(DOCUMENT);
  const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const moments = Object.keys(reactions);
  const follow = ({ type, target }: Event): void => {
    // The framework marks an element as a page only when it comes up for the first time.
    if (target === element.closest('.ion-page')) {
      reactions[type as PageMoment]?.();
    }
  };
  // The events do not bubble, but the document can capture them.
  moments.forEach((moment) => document.addEventListener(moment, follow, true));
  inject(DestroyRef).onDestroy(() => moments.forEach((moment) => document.removeEventListener(moment, follow, true)));
}
