import { Component, type ElementRef, afterRenderEffect, input, output, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import type { TrafficEvent } from '@domain/traffic/traffic';
import { DangerousGarbageHtmlComponent } from '@kit/dangerous-garbage-html/dangerous-garbage-html.component';
import { FormatDistancePipe } from '@kit/pipes/format-distance.pipe';

/** How far a finger must move to swipe, in pixels: more than it trembles while it taps. */
const SWIPE = 16;

/** A closed road ahead. Swiped up, only its red bar stays; folded beside another banner, only its title. */
@Component({
  selector: 'app-closed-road-banner',
  imports: [DangerousGarbageHtmlComponent, FormatDistancePipe, IonIcon, TranslatePipe],
  templateUrl: './closed-road-banner.component.html',
  styleUrl: './closed-road-banner.component.scss',
  host: {
    '[class.folded]': '!expanded()',
    '[class.beside]': 'isBeside()',
    '(click)': 'onClick($event)',
    '(pointerdown)': 'startY = $event.clientY',
    '(pointermove)': 'swipe($event)',
  },
})
export class ClosedRoadBannerComponent {
  readonly closedRoad = input.required<TrafficEvent>();
  /** In metres. */
  readonly distanceRemaining = input.required<number>();
  readonly expanded = input(true);
  /** Whether another banner lies below. */
  readonly isBeside = input(false);

  readonly expandedEvent = output<boolean>();

  /** Whether the text has more lines than there is room for. A finger on it then scrolls, and does not swipe. */
  protected readonly isLong = signal(false);
  protected startY = 0;
  private readonly text = viewChild.required<ElementRef<HTMLElement>>('text');

  constructor() {
    afterRenderEffect(() => {
      this.closedRoad();
      this.isBeside();
      const { nativeElement } = this.text();
      this.isLong.set(nativeElement.scrollHeight > parseFloat(getComputedStyle(nativeElement).maxHeight));
    });
  }

  /** A tap on the title unfolds the banner, but never folds it. */
  protected onClick({ target }: Event): void {
    if ((target as Element).closest('h2')) {
      this.expandedEvent.emit(true);
    }
  }

  protected swipe({ buttons, clientY, target }: PointerEvent): void {
    const way = clientY - this.startY;
    const scrolls = this.isLong() && this.text().nativeElement.contains(target as Node);
    if (buttons && !scrolls && Math.abs(way) > SWIPE) {
      this.expandedEvent.emit(way > 0);
    }
  }
}
