/*
 * Draws the mark as inline SVG in currentColor, so the color input, bound to the host's CSS color,
 * tints all of it. The mask cuts a dashed line out of the upright stroke, and the background shows
 * through there.
 */
import { Component, input } from '@angular/core';

/** The loyalty club's mark, in any colour. */
@Component({
  selector: 'app-pelm-team-logo',
  template: `
    <svg viewBox="-5 -4 242 104" aria-hidden="true" [attr.width]="width()" [attr.height]="height()">
      <mask id="pelm-team-road" maskUnits="userSpaceOnUse" x="120" y="-5" width="30" height="85">
        <path stroke="#fff" stroke-width="14" stroke-linecap="round" d="M135 6V66" />
        <path stroke="#000" stroke-width="2.6" stroke-linecap="round" stroke-dasharray="8 8.5" d="M135 7V70" />
      </mask>
      <path
        fill="none"
        stroke="currentColor"
        stroke-width="12"
        stroke-linecap="round"
        stroke-linejoin="round"
        d="M13 46V90M13 46a21 21 0 1 0 42 0a21 21 0 1 0-42 0M74 48h41.5a21 21 0 1 0-6.5 13.5M157 67V42.5a17 17 0 0 1 34 0V67M191 42.5a17 17 0 0 1 34 0V67"
      />
      <path fill="currentColor" mask="url(#pelm-team-road)" d="M120-5h30v85h-30z" />
    </svg>
  `,
  host: { '[style.color]': 'color()' },
  styles: `
    :host,
    svg {
      display: block;
    }
  `,
})
export class PelmTeamLogoComponent {
  /**
   * The drawing keeps its proportions inside this box: at 114 by 72 the width decides, so the 242
   * by 104 view box comes out about 49 high.
   */
  readonly width = input(114);
  readonly height = input(72);
  readonly color = input('var(--ion-color-primary)');
}
