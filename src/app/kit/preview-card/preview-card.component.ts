import { Component, type OnChanges, type SimpleChanges, input, linkedSignal, output, signal } from '@angular/core';

/**
 * A card that slides in from an edge of a map, for what was tapped there or lies ahead. For each new `id` the old card
 * leaves first; the page fills the card with what is `shown`. Screen readers do not read the upper card aloud, as it
 * changes each second.
 */
@Component({
  selector: 'app-preview-card',
  template: `
    @if (isOpen()) {
      <section
        role="status"
        [attr.aria-live]="edge() === 'top' ? 'off' : null"
        [class]="(isLeaving() ? 'slide-out-' : 'slide-in-') + edge()"
        (animationend)="$event.target === $event.currentTarget && onMoved()"
      >
        <ng-content />
      </section>
    }
  `,
  styles: `
    section {
      position: absolute;
      inset: auto 0 0;
      z-index: 100;
      max-height: 75%; /* the card scrolls, and some of the map stays in sight */
      overflow-y: auto;
      border-radius: var(--pelm-radius-sheet) var(--pelm-radius-sheet) 0 0;
      background: #fff;
      box-shadow: 0 -2px 15px rgba(var(--ion-color-dark-rgb), 0.15);
    }
    .slide-in-top,
    .slide-out-top {
      position: relative;
      inset: auto;
      max-height: none;
      border-radius: var(--card-radius, var(--pelm-radius-sheet));
      box-shadow: var(--pelm-shadow);
    }
  `,
})
export class PreviewCardComponent<T> implements OnChanges {
  /** What the card is about; without an identifier there is no card. */
  readonly id = input<string | number | null>();
  /** The latest that is known of it. */
  readonly item = input<T>();
  readonly edge = input<'top' | 'bottom'>('bottom');

  readonly cardWillShow = output();
  /** The card has finished sliding in or out. */
  readonly cardMoved = output();

  readonly isOpen = signal(false);
  protected readonly isLeaving = signal(false);
  /** What is in the card: news of the same item at once, another item only after the card was away. */
  readonly shown = linkedSignal<T | undefined, T | undefined>({
    source: this.item,
    computation: (item, previous) => (this.isOpen() && !this.isLeaving() ? item : previous?.value),
  });

  ngOnChanges({ id }: SimpleChanges<PreviewCardComponent<T>>): void {
    if (!this.isOpen()) {
      this.open();
    } else if (id) {
      this.isLeaving.set(true);
    }
  }

  protected onMoved(): void {
    if (this.isLeaving()) {
      this.isOpen.set(false);
      this.isLeaving.set(false);
      this.open();
    }
    this.cardMoved.emit();
  }

  private open(): void {
    if (this.id()) {
      this.isOpen.set(true);
      this.cardWillShow.emit();
    }
  }
}
