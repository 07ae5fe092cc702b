/*
 * Shows the tips one at a time, moving forward through HIGHLIGHTS. The current tip is the only
 * state: the background and the check for the last tip derive from it. Tracking reports each step
 * forward, and the closing when the component is destroyed.
 */
import { Component, DestroyRef, ElementRef, computed, inject, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { injectModalRef } from '@core/overlays/modal-ref';
import { TrackingService } from '@core/tracking/tracking.service';
import { SecondaryButtonStyle } from '@kit/secondary-button/secondary-button-style';
import { SecondaryButtonComponent } from '@kit/secondary-button/secondary-button.component';

import { HIGHLIGHTS } from './highlight-config';

/** Four tips over the whole screen, one for each tab. */
@Component({
  selector: 'app-highlights',
  imports: [IonIcon, SecondaryButtonComponent, TranslatePipe],
  templateUrl: './highlights.component.html',
  styleUrl: './highlights.component.scss',
  host: { '[style.background-image]': '"url(" + highlight().backgroundSrc + ")"' },
})
export class HighlightsComponent {
  private readonly trackingService = inject(TrackingService);

  /**
   * Reads the host element instead of the component instance, because next needs the native button
   * inside it.
   */
  private readonly closeButton = viewChild.required(SecondaryButtonComponent, { read: ElementRef<HTMLElement> });
  protected readonly SecondaryButtonStyle = SecondaryButtonStyle;
  protected readonly highlights = HIGHLIGHTS;
  /**
   * Has to hold an object from HIGHLIGHTS itself, as isLast and indexOf compare by identity and a
   * copy would match nothing.
   */
  protected readonly highlight = signal(HIGHLIGHTS[0]);
  protected readonly isLast = computed(() => this.highlight() === HIGHLIGHTS.at(-1));
  readonly modalRef = injectModalRef();

  constructor() {
    // the phone's back gesture closes the modal too
    inject(DestroyRef).onDestroy(() => {
      // Read at destruction, so the event names the tip that was on show:
      // "fermer-onboarding-Autoroute" if the first one was closed.
      const { screenName, highlightName } = this.highlight();
      this.trackingService.sendCTAEvent(screenName, `fermer-onboarding-${highlightName}`);
    });
  }

  protected next(): void {
    // Comes before the update, so the tip being left is tracked and not the one that follows.
    this.trackingService.trackScreen(`/onboarding-${this.highlight().highlightName}`);
    // Must not be called on the last tip: index 3 + 1 lies past the end and would give undefined.
    this.highlight.update((highlight) => HIGHLIGHTS[HIGHLIGHTS.indexOf(highlight) + 1]);
    if (this.isLast()) {
      // The last tip has no "next" button, so the focus moves from it to the button that closes.
      this.closeButton().nativeElement.querySelector('button')?.focus();
    }
  }
}
