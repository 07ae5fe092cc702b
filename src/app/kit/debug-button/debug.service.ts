import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

const CLICKS_TARGET = 7;
const WINDOW_MS = 4000;

/** Shows the button of the debug menu to testers who tap often enough in a short time. */
@Injectable({ providedIn: 'root' })
export class DebugService {
  readonly canDisplayBtn = new Subject<boolean>();

  private clickCount = 0;
  /** The time in which the taps count: it starts with the first tap, and later ones do not extend it. */
  private window?: ReturnType<typeof setTimeout>;

  debugMenuClickSequence(): void {
    this.window ??= setTimeout(() => this.startAnew(), WINDOW_MS);
    this.clickCount++;
    if (this.clickCount === CLICKS_TARGET) {
      this.canDisplayBtn.next(true);
    } else if (this.clickCount > CLICKS_TARGET) {
      this.startAnew();
    }
  }

  hideDebugBtn(): void {
    this.canDisplayBtn.next(false);
  }

  private startAnew(): void {
    clearTimeout(this.window);
    this.window = undefined;
    this.clickCount = 0;
  }
}
