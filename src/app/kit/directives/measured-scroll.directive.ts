import {
  type CdkVirtualScrollViewport,
  VIRTUAL_SCROLL_STRATEGY,
  type VirtualScrollStrategy,
} from '@angular/cdk/scrolling';
import { Directive, forwardRef, input } from '@angular/core';
import { EMPTY } from 'rxjs';

/** Rows are drawn up to this many pixels above and below the visible part. */
const BUFFER = 1350;
const HEIGHT_OF_UNSEEN = 188;

/**
 * Scrolls virtually over rows of different heights: each counts as high as it was when last seen. The element of a row
 * tells its identifier in `data-row`.
 */
@Directive({
  selector: 'cdk-virtual-scroll-viewport[appMeasuredScroll]',
  providers: [{ provide: VIRTUAL_SCROLL_STRATEGY, useExisting: forwardRef(() => MeasuredScrollDirective) }],
})
export class MeasuredScrollDirective implements VirtualScrollStrategy {
  readonly rows = input.required<readonly { id: number }[]>({ alias: 'appMeasuredScroll' });

  readonly scrolledIndexChange = EMPTY;
  private readonly heights = new Map<number, number>();
  private viewport?: CdkVirtualScrollViewport;

  attach(viewport: CdkVirtualScrollViewport): void {
    this.viewport = viewport;
    this.update();
  }

  detach(): void {
    this.viewport = undefined;
  }

  onContentScrolled(): void {
    this.update();
  }

  onContentRendered(): void {
    this.update();
  }

  onDataLengthChanged(): void {
    this.update();
  }

  onRenderedOffsetChanged(): void {
    // There is nothing to do: `update` computes the offset from the heights of the rows.
  }

  scrollToIndex(index: number, behavior: ScrollBehavior): void {
    this.viewport?.scrollToOffset(this.edges()[index], behavior);
  }

  private update(): void {
    const viewport = this.viewport;
    if (!viewport) {
      return;
    }
    this.measure(viewport.elementRef.nativeElement);
    const edges = this.edges();
    const top = viewport.measureScrollOffset();
    const bottom = top + viewport.getViewportSize();
    const start = edges.slice(1, -1).filter((end) => end < top - BUFFER).length;
    const end = edges.slice(0, -1).filter((start) => start < bottom + BUFFER).length;
    viewport.setRenderedRange({ start, end });
    viewport.setRenderedContentOffset(edges[start]);
    viewport.setTotalContentSize(edges.at(-1)!);
  }

  private measure(list: HTMLElement): void {
    for (const row of list.querySelectorAll<HTMLElement>('[data-row]')) {
      const { height } = row.getBoundingClientRect();
      // While another page covers this one, nothing has a height.
      if (height) {
        this.heights.set(Number(row.dataset['row']), height);
      }
    }
  }

  /** Where each row begins, and the end of the last one. */
  private edges(): number[] {
    let edge = 0;
    return [0, ...this.rows().map(({ id }) => (edge += this.heights.get(id) ?? HEIGHT_OF_UNSEEN))];
  }
}
