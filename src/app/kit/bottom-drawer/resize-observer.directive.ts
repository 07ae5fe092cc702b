/*
 * Watches the host element from its first render until it is destroyed, and passes each reported
 * size on as an output.
 */
import { DestroyRef, Directive, ElementRef, afterNextRender, inject, output } from '@angular/core';

/** Tells the size of its element, at first and whenever it changes. */
@Directive({ selector: '[appResizeObserver]' })
export class ResizeObserverDirective {
  readonly resizeEvent = output<DOMRectReadOnly>();

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      // Only one element is observed, so the first entry is enough; `contentRect` leaves out
      // padding and border.
      const observer = new ResizeObserver(([entry]) => this.resizeEvent.emit(entry.contentRect));
      observer.observe(element);
      destroyRef.onDestroy(() => observer.disconnect());
    });
  }
}
