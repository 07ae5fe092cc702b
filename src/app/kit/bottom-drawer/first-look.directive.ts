import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';

import { BottomDrawerComponent } from './bottom-drawer.component';

/** Marks the part of a drawer's content that the middle position shows to its end, however large its words are. */
@Directive({ selector: '[appFirstLook]' })
export class FirstLookDirective {
  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const drawer = inject(BottomDrawerComponent, { optional: true });
    const observer = new ResizeObserver(() => drawer?.showAtFirst(element));
    observer.observe(element);
    inject(DestroyRef).onDestroy(() => observer.disconnect());
  }
}
