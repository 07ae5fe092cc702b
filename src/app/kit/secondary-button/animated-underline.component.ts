import { Component, DestroyRef, inject, input, output, signal } from '@angular/core';

const GROWTH_MS = 150;

/** A line that fills from the left when told to, reports it, and fades back. */
@Component({
  selector: 'app-animated-underline',
  template: `<i [class.tapped]="tapped()" [style.background]="underlineStyle().tappedColor"></i>`,
  styles: `
    :host {
      display: block;
      height: 2px;
    }
    i {
      display: block;
      height: 100%;
      opacity: 0;
      transform-origin: left;
      transition: opacity 200ms;
    }
    .tapped {
      opacity: 1;
      transition: none;
      animation: grow 150ms ease-out;
    }
    @keyframes grow {
      from {
        transform: scaleX(0);
      }
    }
  `,
  host: { '[style.background]': 'underlineStyle().normalColor' },
})
export class AnimatedUnderlineComponent {
  readonly underlineStyle = input({ normalColor: '#EDEFF2', tappedColor: '#FF6D00' });
  readonly animationDone = output();

  protected readonly tapped = signal(false);
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => clearTimeout(this.timer));
  }

  /** A timer tells when the line is full, as a phone may be set to leave out the animation. */
  animate(): void {
    if (this.tapped()) {
      return;
    }
    this.tapped.set(true);
    this.timer = setTimeout(() => {
      this.tapped.set(false);
      this.animationDone.emit();
    }, GROWTH_MS);
  }
}
