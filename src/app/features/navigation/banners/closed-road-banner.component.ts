import { Component, type ElementRef, afterRenderEffect, input, model, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import type { TrafficEvent } from '@domain/traffic/traffic';
import { DangerousGarbageHtmlComponent } from '@kit/dangerous-garbage-html/dangerous-garbage-html.component';
import { FormatDistancePipe } from '@kit/pipes/format-distance.pipe';

/** More than a finger trembles while it taps, in pixels. */
const SWIPE = 16;

/** A closed road ahead. Swiped up, only its red bar stays. */
@Component({
  selector: 'app-closed-road-banner',
  imports: [DangerousGarbageHtmlComponent, FormatDistancePipe, IonIcon, TranslatePipe],
  templateUrl: './closed-road-banner.component.html',
  styleUrl: './closed-road-banner.component.scss',
  host: {
    '[class.folded]': '!expanded()',
    '(click)': 'onClick($event)',
    '(pointerdown)': 'startY = $event.clientY',
    '(pointermove)': 'swipe($event)',
  },
})
export class ClosedRoadBannerComponent {
  readonly closedRoad = input.required<TrafficEvent>();
  /** In metres. */
  readonly distanceRemaining = input.required<number>();
  readonly expanded = model(true);

  /** The text has more lines than there is room for: there, fingers scroll. */
  protected readonly isLong = signal(false);
  protected startY = 0;
  private readonly text = viewChild.required<ElementRef<HTMLElement>>('text');

  constructor() {
    afterRenderEffect(() => {
      this.closedRoad();
      const { nativeElement } = this.text();
      this.isLong.set(nativeElement.scrollHeight > parseFloat(getComputedStyle(nativeElement).maxHeight));
    });
  }

  /** Its title only unfolds it. */
  protected onClick({ target }: Event): void {
    if ((target as Element).closest('h2')) {
      this.expanded.set(true);
    }
  }

  protected swipe({ buttons, clientY, target }: PointerEvent): void {
    const way = clientY - this.startY;
    const scrolls = this.isLong() && this.text().nativeElement.contains(target as Node);
    if (buttons && !scrolls && Math.abs(way) > SWIPE) {
      this.expanded.set(way > 0);
    }
  }
}
