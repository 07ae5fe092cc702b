import { Directive, ElementRef, inject } from '@angular/core';

import { BottomDrawerComponent } from './bottom-drawer.component';
import { ResizeObserverDirective } from './resize-observer.directive';

/** Marks the part of a drawer's content that the middle position shows to its end, however large its words are. */
@Directive({ selector: '[appFirstLook]', hostDirectives: [ResizeObserverDirective] })
export class FirstLookDirective {
  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const drawer = inject(BottomDrawerComponent, { optional: true });
    inject(ResizeObserverDirective).resizeEvent.subscribe(() => drawer?.showAtFirst(element));
  }
}
