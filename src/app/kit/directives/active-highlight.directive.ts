import { Directive, ElementRef, Renderer2, inject, input } from '@angular/core';

/** Raises a shadow under a card while a finger is on it. */
@Directive({ selector: '[appActiveHighlight]' })
export class ActiveHighlightDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** True for the bare attribute and for any text: only a bound `false` switches the shadow off. */
  readonly enabled = input(true, { alias: 'appActiveHighlight', transform: (value: unknown) => value !== false });

  constructor() {
    const renderer = inject(Renderer2);
    renderer.listen(this.element, 'touchstart', () => this.setShadow('var(--pelm-shadow)', 200), { passive: true });
    renderer.listen(this.element, 'touchend', () => this.setShadow('', 100), { passive: true });
  }

  private setShadow(boxShadow: string, milliseconds: number): void {
    if (this.enabled()) {
      Object.assign(this.element.style, { boxShadow, transition: `box-shadow ${milliseconds}ms` });
    }
  }
}
