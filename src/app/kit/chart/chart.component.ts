import { Component, type ElementRef, computed, effect, input, output, viewChild } from '@angular/core';

import { type ChartPart, formatEuros } from './chart-part';
import type { DrawnChart } from './draw-chart';

/** Amounts as bars side by side, or as the parts of a ring. The drawing library is loaded with the first chart. */
@Component({
  selector: 'app-chart',
  template: `
    <canvas #canvas role="img" [attr.aria-label]="description()"></canvas>
    @if (kind() === 'bars') {
      <div class="bars">
        @for (part of parts(); track $index) {
          <button
            type="button"
            [attr.aria-label]="part.action"
            [disabled]="!part.action"
            (pointerdown)="press($index)"
            (pointerup)="press()"
            (pointercancel)="press()"
            (pointerleave)="press()"
            (click)="picked.emit($index)"
          ></button>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      position: relative;
      height: 176px;
    }
    :host(.ring) {
      width: 90px;
      height: 90px;
      margin: 16px auto;
    }
    canvas {
      position: absolute; /* the canvas takes the card's width and never widens the card */
    }
    /* A canvas has no elements to press, so a button lies over each bar. */
    .bars {
      position: absolute;
      inset: 0;
      display: flex;
    }
    button {
      flex: 1;
      border-radius: var(--pelm-radius-small);
    }
    button:disabled {
      visibility: hidden;
    }
  `,
  host: { '[class.ring]': 'kind() === "ring"' },
})
export class ChartComponent {
  readonly kind = input.required<'bars' | 'ring'>();
  readonly parts = input.required<readonly ChartPart[]>();
  /** What the chart is about, for screen readers; the amounts are added to it. */
  readonly name = input.required<string>();
  /** The index of the bar that was pressed. */
  readonly picked = output<number>();

  protected readonly description = computed(() => {
    const amounts = this.parts().map(({ label, value }) => `${label} ${formatEuros(value)}`);
    return `${this.name()} : ${amounts.join(', ')}`;
  });
  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  private chart?: DrawnChart;

  constructor() {
    effect((onCleanup) => {
      const [canvas, kind, parts] = [this.canvas().nativeElement, this.kind(), this.parts()];
      let isWanted = true;
      void import('./draw-chart').then(({ drawBars, drawRing }) => {
        if (isWanted) {
          this.chart = kind === 'ring' ? drawRing(canvas, parts) : drawBars(canvas, parts);
        }
      });
      onCleanup(() => {
        isWanted = false;
        this.chart?.destroy();
        this.chart = undefined;
      });
    });
  }

  /** Lights a bar up while a finger is on it. */
  protected press(index?: number): void {
    this.chart?.setActiveElements(index === undefined ? [] : [{ datasetIndex: 0, index }]);
    this.chart?.update();
  }
}
