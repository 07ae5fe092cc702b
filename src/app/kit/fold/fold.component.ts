import { Component, DestroyRef, ElementRef, afterRenderEffect, computed, inject, signal } from '@angular/core';

import { slideRoom } from './slide-room';

/** In milliseconds. */
export const AnimationTimes = {
  openAnimationTime: 300,
  opacityAnimationTime: 200,
  closeAnimationTime: 200,
} as const;

const { openAnimationTime, opacityAnimationTime, closeAnimationTime } = AnimationTimes;

export type FoldState = 'closed' | 'open' | 'openWithText';

/**
 * Details that unfold: their room opens first, then their text fades in; closing runs the other way round. The button
 * that unfolds them needs `aria-expanded`, which also turns an icon of the class `fold-arrow` in it.
 */
@Component({
  selector: 'app-fold',
  template: `<ng-content />`,
  styles: `
    :host {
      display: flow-root;
      opacity: 0;
      transition: opacity ease-in-out;
    }
    :host(.openWithText) {
      opacity: 1;
    }
  `,
  host: {
    style: 'display: none',
    '[class]': 'state()',
    '[style.transition-duration.ms]': 'opacityAnimationTime',
  },
})
export class FoldComponent {
  readonly state = signal<FoldState>('closed');
  /** Whether the details are open or opening. */
  readonly isOpen = signal(false);

  protected readonly opacityAnimationTime = opacityAnimationTime;
  private readonly hasRoom = computed(() => this.state() !== 'closed');
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterRenderEffect(() => {
      const hasRoom = this.hasRoom();
      if (hasRoom || element.style.display !== 'none') {
        void slideRoom(element, hasRoom, hasRoom ? openAnimationTime : closeAnimationTime);
      }
    });
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  open(): void {
    this.isOpen.set(true);
    this.move('openWithText', openAnimationTime);
  }

  close(): void {
    this.isOpen.set(false);
    this.move('closed', opacityAnimationTime);
  }

  /** Opening and closing both pass through the state `open`, in which the text has its room but is not visible. */
  private move(end: FoldState, duration: number): void {
    const isStill = matchMedia('(prefers-reduced-motion: reduce)').matches;
    clearTimeout(this.timer);
    this.state.set('open');
    this.timer = setTimeout(() => this.state.set(end), isStill ? 0 : duration);
  }
}
