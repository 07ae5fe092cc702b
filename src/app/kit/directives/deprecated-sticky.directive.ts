import {
  DestroyRef,
  Directive,
  ElementRef,
  afterNextRender,
  booleanAttribute,
  inject,
  input,
  numberAttribute,
  output,
  signal,
} from '@angular/core';

const HEADER = 'calc(-56px - var(--safe-area-inset-top))';

/** Keeps its element at the top while the content around it scrolls, and tells when it sticks there. */
@Directive({
  selector: '[appDeprecatedSticky]',
  host: {
    '[class.is-sticky]': 'isSticky()',
    '[style.position]': '"sticky"',
    '[style.top.px]': 'stickyTop() || 0',
    '[style.z-index]': 'stickyZIndex() || 9',
  },
})
export class DeprecatedStickyDirective {
  private readonly destroyRef = inject(DestroyRef);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** In pixels. */
  readonly stickyTop = input(0, { transform: numberAttribute });
  readonly stickyZIndex = input(9, { transform: numberAttribute });
  /** Whether the content scrolls under the header of the page. */
  readonly ionHeaderEnabled = input(false, { transform: booleanAttribute });
  readonly positionSticky = output<boolean>();

  protected readonly isSticky = signal(false);

  constructor() {
    afterNextRender(() => this.watch());
  }

  /** The element sticks from the moment when a marker before it has left by the top. */
  private watch(): void {
    const marker = document.createElement('div');
    marker.style.cssText = `position: relative; top: ${this.ionHeaderEnabled() ? HEADER : 0}`;
    this.element.before(marker);
    const observer = new IntersectionObserver(
      (entries) => {
        const { boundingClientRect, isIntersecting } = entries.at(-1)!;
        this.isSticky.set(!isIntersecting && boundingClientRect.top < innerHeight / 2);
        this.positionSticky.emit(this.isSticky());
      },
      { threshold: [0, 1] },
    );
    observer.observe(marker);
    this.destroyRef.onDestroy(() => {
      observer.disconnect();
      marker.remove();
    });
  }
}
