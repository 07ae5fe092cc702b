import { Component, DestroyRef, inject, signal } from '@angular/core';

/** In milliseconds. */
export const AnimationTimes = {
  openAnimationTime: 300,
  opacityAnimationTime: 200,
  closeAnimationTime: 200,
} as const;

const { openAnimationTime, opacityAnimationTime, closeAnimationTime } = AnimationTimes;

export type FoldState = 'closed' | 'open' | 'openWithText';

/**
 * Details that get their room first and show their words then; they go the other way round. The button that unfolds them
 * tells so by `aria-expanded`, which also turns an icon of the class `fold-arrow` in it.
 */
@Component({
  selector: 'app-fold',
  template: `<div><ng-content /></div>`,
  styles: `
    :host {
      display: grid;
      grid-template-rows: 1fr;
      opacity: 0;
      transition: 0ms ease-in-out;
      transition-property: grid-template-rows, opacity, visibility;
    }
    :host(.closed) {
      grid-template-rows: 0fr;
      visibility: hidden;
    }
    :host(.openWithText) {
      opacity: 1;
    }
    :host(:not(.openWithText)) > div {
      overflow: hidden;
    }
    div {
      min-height: 0;
    }
  `,
  host: { '[class]': 'state()', '[style.transition-duration.ms]': 'duration()' },
})
export class FoldComponent {
  readonly state = signal<FoldState>('closed');
  /** Also while it is on its way there. */
  readonly isOpen = signal(false);

  protected readonly duration = signal(0);
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  open(): void {
    this.isOpen.set(true);
    this.move(openAnimationTime, 'openWithText', opacityAnimationTime);
  }

  close(): void {
    this.isOpen.set(false);
    this.move(opacityAnimationTime, 'closed', closeAnimationTime);
  }

  /** Both ways lead through the open state without words. */
  private move(firstDuration: number, end: FoldState, endDuration: number): void {
    const isStill = matchMedia('(prefers-reduced-motion: reduce)').matches;
    clearTimeout(this.timer);
    this.enter('open', firstDuration);
    this.timer = setTimeout(() => this.enter(end, endDuration), isStill ? 0 : firstDuration);
  }

  private enter(state: FoldState, duration: number): void {
    this.state.set(state);
    this.duration.set(duration);
  }
}
