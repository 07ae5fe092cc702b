/*
 * Draws one SVG: a disc, a ring of paired dots and a heart on top. It takes no inputs and keeps no
 * changing state.
 */
import { Component } from '@angular/core';

/** A heart that bursts out, and stays. */
@Component({
  selector: 'app-charging-location-favorites-iconsplash',
  template: `
    <svg viewBox="0 0 24 24" width="24" height="24" aria-hidden="true">
      <circle class="disc" cx="12" cy="12" r="8" />
      @for (turn of turns; track turn) {
        <g [attr.transform]="'rotate(' + turn + ' 12 12)'">
          <circle class="large dot" cx="12" cy="2.5" r=".75" />
          <circle class="small dot" cx="14.5" cy="3.5" r=".5" />
        </g>
      }
      <path
        class="heart"
        d="M12 20c-4.6-2.9-8.5-6.3-8.5-10.4A4.6 4.6 0 0 1 12 7a4.6 4.6 0 0 1 8.5 2.6C20.5 13.7 16.6 17.1 12 20z"
      />
    </svg>
  `,
  styleUrl: './charging-location-favorites-iconsplash.component.scss',
})
export class ChargingLocationFavoritesIconsplashComponent {
  /**
   * Angles in degrees that split a full circle evenly: 0, about 51.4, about 102.9 and so on to
   * about 308.6, so no pair of dots lands on the first.
   */
  protected readonly turns = Array.from({ length: 7 }, (_, i) => (i * 360) / 7);
}
