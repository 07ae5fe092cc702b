/*
 * Shows a tile as long as the option may be advertised, reports it as a screen, and opens the
 * presentation page on a tap. One signal drives both the template and the tracking. Without the
 * tile the host has no element or text inside, so the :empty rule hides it and it takes no room in
 * the layout.
 */
import { Component, effect, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { TrackingService } from '@core/tracking/tracking.service';
import { OptionDovelService } from '@domain/options/dovel/option-dovel.service';
import { ActiveHighlightDirective } from '@kit/directives/active-highlight.directive';

const SCREEN_NAME = '/carnet-voyage/tuile-option-dovel/';

/** Offers breakdown cover for the trip to whoever has none. */
@Component({
  selector: 'app-option-dovel-promo',
  imports: [ActiveHighlightDirective, IonIcon, TranslatePipe],
  template: `
    @if (enabled()) {
      <button type="button" class="card" appActiveHighlight (click)="onClick()">
        <span [innerHTML]="'features.option-dovel.travel-promo' | translate"></span>
        <ion-icon name="app-chevron-forward" aria-hidden="true" />
      </button>
    }
  `,
  styles: `
    :host(:empty) {
      display: none;
    }
    button {
      display: flex;
      align-items: center;
      gap: 8px;
      width: 100%;
      padding: 10px 12px;
      line-height: 1.4;
    }
    span {
      flex: 1;
    }
    ion-icon {
      color: var(--ion-color-primary);
      font-size: 20px;
    }
  `,
})
export class OptionDovelPromoComponent {
  private readonly router = inject(Router);
  private readonly trackingService = inject(TrackingService);

  /** The travel to whose page customers come back after the order. */
  readonly travelId = input.required<number>();

  /**
   * Undefined until the service first answers, so the tile stays away until then. The subscription
   * ends with the component.
   */
  protected readonly enabled = toSignal(inject(OptionDovelService).canAdvertise());

  constructor() {
    // Tracks the tile when it appears, not when the component is created. Another true in a row
    // leaves the signal as it is and does not count as a new view.
    effect(() => {
      if (this.enabled()) {
        this.trackingService.trackScreen(SCREEN_NAME);
      }
    });
  }

  protected onClick(): void {
    this.trackingService.sendCTAEvent(SCREEN_NAME, 'tuile-option-dovel-carnet-voyage');
    void this.router.navigate(['travel', 'option-dovel', 'presentation'], {
      queryParams: { travelId: this.travelId() },
    });
  }
}
