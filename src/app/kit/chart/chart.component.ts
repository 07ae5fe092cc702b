import { Component, type ElementRef, computed, effect, input, output, viewChild } from '@angular/core';

import { type ChartPart, formatEuros } from './chart-part';

/** Amounts side by side, or as the parts of a ring. What draws them is loaded with the first chart that shows. */
@Component({
  selector: 'app-chart',
  template: `<canvas #canvas role="img" [attr.aria-label]="description()"></canvas>`,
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
      position: absolute; /* takes its width from the card, and gives it none */
    }
  `,
  host: { '[class.ring]': 'kind() === "ring"' },
})
export class ChartComponent {
  readonly kind = input.required<'bars' | 'ring'>();
  readonly parts = input.required<readonly ChartPart[]>();
  /** What it is about; the amounts follow by themselves. */
  readonly name = input.required<string>();
  /** The position of a tapped bar. */
  readonly picked = output<number>();

  protected readonly description = computed(() => {
    const amounts = this.parts().map(({ label, value }) => `${label} ${formatEuros(value)}`);
    return `${this.name()} : ${amounts.join(', ')}`;
  });
  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');

  constructor() {
    effect((onCleanup) => {
      const [canvas, kind, parts] = [this.canvas().nativeElement, this.kind(), this.parts()];
      let chart: { destroy(): void } | undefined;
      let isWanted = true;
      void import('./draw-chart').then(({ drawBars, drawRing }) => {
        if (isWanted) {
          chart =
            kind === 'ring' ? drawRing(canvas, parts) : drawBars(canvas, parts, (index) => this.picked.emit(index));
        }
      });
      onCleanup(() => {
        isWanted = false;
        chart?.destroy();
      });
    });
  }
}
