import { Component, type OnChanges, input, output, signal } from '@angular/core';

/**
 * A card that slides in from an edge of a map, for what was tapped there or lies ahead. For each new `id` the old card
 * leaves first; the page fills the new one on `cardWillShow`. Screen readers do not read the upper card aloud, as it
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
export class PreviewCardComponent implements OnChanges {
  /** What the card is about; without an identifier there is no card. */
  readonly id = input<string | number | null>();

  readonly edge = input<'top' | 'bottom'>('bottom');

  readonly cardWillShow = output();
  /** The card has finished sliding in or out. */
  readonly cardMoved = output();

  readonly isOpen = signal(false);
  protected readonly isLeaving = signal(false);

  ngOnChanges(): void {
    if (this.isOpen()) {
      this.isLeaving.set(true);
    } else {
      this.open();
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
