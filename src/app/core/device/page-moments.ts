import { DOCUMENT, DestroyRef, ElementRef, inject } from '@angular/core';

/** When a page comes up or goes, the framework tells its element so, in events of these names. */
export type PageMoment = 'ionViewWillEnter' | 'ionViewDidEnter' | 'ionViewWillLeave' | 'ionViewDidLeave';

/** Follows the page that holds the component, however deep the component lies in it. The page itself may ask as well. */
export function followPage(reactions: Partial<Record<PageMoment, () => void>>): void {
  const document = inject(DOCUMENT);
  const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const following = new AbortController();
  for (const [moment, react] of Object.entries(reactions)) {
    // The events do not bubble, but the document can capture them. The page is known only once it comes up.
    document.addEventListener(moment, ({ target }) => target === element.closest('.ion-page') && react(), {
      capture: true,
      signal: following.signal,
    });
  }
  inject(DestroyRef).onDestroy(() => following.abort());
}
