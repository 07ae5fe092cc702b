import { DestroyRef, Directive, ElementRef, type OnInit, inject, input, output, signal } from '@angular/core';

/** Keeps an element under the page's header while its surroundings scroll away, and tells when it sticks. */
@Directive({
  selector: '[appDeprecatedSticky]',
  host: {
    '[style.position]': '"sticky"',
    '[style.top.px]': 'top()',
    '[style.z-index]': 'stickyZIndex() || 9',
    '[class.is-sticky]': 'isSticky()',
  },
})
export class DeprecatedStickyDirective implements OnInit {
  private readonly destroyRef = inject(DestroyRef);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly stickyTop = input<number | string>();
  readonly stickyZIndex = input(9);
  readonly ionHeaderEnabled = input(false);
  readonly positionSticky = output<boolean>();

  protected readonly isSticky = signal(false);

  ngOnInit(): void {
    const marker = document.createElement('div');
    marker.style.position = 'relative';
    if (this.ionHeaderEnabled()) {
      marker.style.top = 'calc(-56px - var(--safe-area-inset-top))';
    }
    this.element.before(marker);

    const observer = new IntersectionObserver(([entry]) => this.update(entry), { threshold: [0, 1] });
    observer.observe(marker);
    this.destroyRef.onDestroy(() => {
      observer.disconnect();
      marker.remove();
    });
  }

  protected top(): number {
    return parseInt(`${this.stickyTop() || 0}`, 10);
  }

  /** A marker out of sight in the lower half has yet to come up. */
  private update({ isIntersecting, boundingClientRect }: IntersectionObserverEntry): void {
    this.isSticky.set(!isIntersecting && boundingClientRect.top < innerHeight / 2);
    this.positionSticky.emit(this.isSticky());
  }
}
