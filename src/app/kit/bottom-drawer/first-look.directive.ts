import { Directive, ElementRef, inject } from '@angular/core';

import { BottomDrawerComponent } from './bottom-drawer.component';
import { ResizeObserverDirective } from './resize-observer.directive';

/** Marks what a drawer shows to its end at the middle position, however much room its words take. */
@Directive({ selector: '[appFirstLook]', hostDirectives: [ResizeObserverDirective] })
export class FirstLookDirective {
  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const drawer = inject(BottomDrawerComponent, { optional: true });
    inject(ResizeObserverDirective).resizeEvent.subscribe(() => drawer?.showAtFirst(element));
  }
}
