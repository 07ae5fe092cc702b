import { Directive, ElementRef, afterNextRender, inject } from '@angular/core';

import { slideFrom } from './slide-from';

/**
 * Keeps the cards of a page from jumping: when one of them comes, goes or changes its height, those below it slide to
 * their new places.
 */
@Directive({
  selector: '[appSteady]',
  host: { style: 'position: relative', '(roomslid)': 'remember()' },
})
export class SteadyDirective {
  private readonly column = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Scrolls the column. */
  private area?: HTMLElement;
  private scrollTop = 0;
  /** How far each card is from the column's upper edge. */
  private places = new Map<HTMLElement, number>();

  constructor() {
    afterNextRender(async () => {
      const area = await this.column.closest('ion-content')!.getScrollElement();
      this.area = area;
      area.addEventListener('scroll', () => (this.scrollTop = area.scrollTop), { passive: true });
      new MutationObserver(() => this.settle()).observe(this.column, {
        characterData: true,
        childList: true,
        subtree: true,
      });
      // A change of the screen or of a picture changes the heights, but not the document.
      new ResizeObserver(() => this.remember()).observe(this.column);
    });
  }

  protected remember(): void {
    this.scrollTop = this.area?.scrollTop ?? 0;
    // What is hidden has no place.
    const cards = cardsIn(this.column).filter(({ offsetParent }) => offsetParent);
    this.places = new Map(cards.map((card) => [card, card.offsetTop]));
  }

  private settle(): void {
    const { places: before, scrollTop } = this;
    this.remember();
    // Where a page is scrolled, the browser itself may keep what is in sight in its place.
    const scrolled = this.scrollTop - scrollTop;
    for (const [card, top] of this.places) {
      const earlier = before.get(card);
      if (earlier !== undefined) {
        slideFrom(card, earlier - top + scrolled);
      }
    }
  }
}

/** Components without a box of their own put several cards into the column. */
const cardsIn = (column: Element): HTMLElement[] =>
  ([...column.children] as HTMLElement[]).flatMap((child) =>
    getComputedStyle(child).display === 'contents' ? cardsIn(child) : [child],
  );
