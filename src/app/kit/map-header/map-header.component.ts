import { Component, input } from '@angular/core';

/**
 * Lies over a full-screen map: the search field in slot "start", below it the chips, and round buttons in slot "end". They
 * share the chips' line, or follow in a line of their own where the words are long or large.
 */
@Component({
  selector: 'app-map-header',
  template: `
    <div class="start"><ng-content select="[slot=start]" /></div>
    <div class="below">
      <div class="chips"><ng-content select="app-radio-chip" /></div>
      <div class="end"><ng-content select="[slot=end]" /></div>
    </div>
  `,
  styles: `
    :host {
      position: fixed;
      inset: 0 0 auto;
      z-index: 1;
      height: calc(82px + var(--safe-area-inset-top));
      padding: calc(16px + var(--safe-area-inset-top)) var(--pelm-side) 16px;
    }
    .start {
      height: 50px;
    }
    /* Between the chips and the buttons a finger reaches the map. */
    .below {
      display: flex;
      flex-wrap: wrap;
      justify-content: space-between;
      column-gap: 12px;
      pointer-events: none;
    }
    .chips,
    .end {
      pointer-events: auto;
    }
    .chips {
      min-width: 0;
      margin-top: 20px;

      /* On a small phone the words have to be narrower to fit in. */
      @media (width < 360px) {
        font-stretch: condensed;
      }
    }
    .end {
      display: flex;
      gap: 12px;
      margin-top: 16px;
    }
  `,
  host: { role: 'search', '[style.background-color]': 'backgroundColor()' },
})
export class MapHeaderComponent {
  readonly backgroundColor = input('transparent');
}
