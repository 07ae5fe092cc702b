/*
 * Draws the mark as inline strokes in the current text colour, which the host element takes from
 * an input. A caller can therefore pass any CSS colour, a variable included. Screen readers skip
 * the drawing.
 */
import { Component, input } from '@angular/core';

/** The loyalty club's mark, in any colour. */
@Component({
  selector: 'app-pelm-team-logo',
  template: `
    <svg
      viewBox="0 0 52 32"
      aria-hidden="true"
      fill="none"
      stroke="currentColor"
      stroke-linecap="round"
      stroke-linejoin="round"
      [attr.width]="width()"
      [attr.height]="height()"
    >
      <g transform="translate(-1.4 1.2) scale(.226)">
        <path
          stroke-width="12"
          d="M13 46V90M13 46a21 21 0 1 0 42 0a21 21 0 1 0-42 0M74 48h41.5a21 21 0 1 0-6.5 13.5M135 7v60M157 67V42.5a17 17 0 0 1 34 0V67M191 42.5a17 17 0 0 1 34 0V67"
        />
        <path
          stroke-width="9"
          d="M45 88v27q0 10 9 10M37 99h17M74 112.5h29a15 15 0 1 0-4.5 10.5M125.5 111a14.5 14.5 0 1 0 29 0a14.5 14.5 0 1 0-29 0M154.5 111v14.5M176.5 125.5V109a12.5 12.5 0 0 1 25 0v16.5M201.5 109a12.5 12.5 0 0 1 25 0v16.5"
        />
      </g>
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
   * The view box of 52 by 32 keeps its proportions: at 114 by 72 the scale is 114/52, about 2.19,
   * so the drawing is some 70 pixels high and centred.
   */
  readonly width = input(114);
  readonly height = input(72);
  readonly color = input('var(--ion-color-primary)');
}
