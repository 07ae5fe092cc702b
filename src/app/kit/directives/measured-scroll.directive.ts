import {
  type CdkVirtualScrollViewport,
  VIRTUAL_SCROLL_STRATEGY,
  type VirtualScrollStrategy,
} from '@angular/cdk/scrolling';
import { Directive, afterRenderEffect, forwardRef, input } from '@angular/core';
import { EMPTY } from 'rxjs';

import { slideFrom } from '@kit/steady/slide-from';

/** Rows are drawn up to this many pixels above and below the visible part. */
const BUFFER = 1350;
const HEIGHT_OF_UNSEEN = 188;

interface Row {
  id: number;
}

/**
 * Scrolls virtually over rows of different heights: each counts as high as it was when last seen. The element of a row
 * tells its identifier in `data-row`. When rows go, those below slide to their new places.
 */
@Directive({
  selector: 'cdk-virtual-scroll-viewport[appMeasuredScroll]',
  providers: [{ provide: VIRTUAL_SCROLL_STRATEGY, useExisting: forwardRef(() => MeasuredScrollDirective) }],
})
export class MeasuredScrollDirective implements VirtualScrollStrategy {
  readonly rows = input.required<readonly Row[]>({ alias: 'appMeasuredScroll' });

  readonly scrolledIndexChange = EMPTY;
  private readonly heights = new Map<number, number>();
  private viewport?: CdkVirtualScrollViewport;
  private scrollTop = 0;
  private drawn: readonly Row[] = [];

  constructor() {
    afterRenderEffect(() => {
      const rows = this.rows();
      this.slide(this.drawn, rows);
      this.drawn = rows;
    });
  }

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
    this.scrollTop = top;
    const bottom = top + viewport.getViewportSize();
    const start = edges.slice(1, -1).filter((end) => end < top - BUFFER).length;
    const end = edges.slice(0, -1).filter((start) => start < bottom + BUFFER).length;
    viewport.setRenderedRange({ start, end });
    viewport.setRenderedContentOffset(edges[start]);
    viewport.setTotalContentSize(edges.at(-1)!);
  }

  private measure(list: HTMLElement): void {
    for (const [id, row] of elementsIn(list)) {
      const { height } = row.getBoundingClientRect();
      // While another page covers this one, nothing has a height.
      if (height) {
        this.heights.set(id, height);
      }
    }
  }

  private slide(before: readonly Row[], after: readonly Row[]): void {
    const viewport = this.viewport;
    if (!viewport) {
      return;
    }
    // A list that has become shorter may be scrolled less far.
    const scrolled = viewport.measureScrollOffset() - this.scrollTop;
    const [from, to] = [before, after].map((rows) => {
      const edges = this.edges(rows);
      return new Map(rows.map(({ id }, index) => [id, edges[index]]));
    });
    for (const [id, row] of elementsIn(viewport.elementRef.nativeElement)) {
      if (from.has(id) && to.has(id)) {
        slideFrom(row, from.get(id)! - to.get(id)! + scrolled);
      }
    }
  }

  /** Where each row begins, and the end of the last one. */
  private edges(rows = this.rows()): number[] {
    let edge = 0;
    return [0, ...rows.map(({ id }) => (edge += this.heights.get(id) ?? HEIGHT_OF_UNSEEN))];
  }
}

/** The rows that are drawn, by their identifiers. */
const elementsIn = (list: HTMLElement): [number, HTMLElement][] =>
  [...list.querySelectorAll<HTMLElement>('[data-row]')].map((row) => [Number(row.dataset['row']), row]);
