import { Component, input } from '@angular/core';

/** Lies over a full-screen map: the search field and chips in slot "start", round buttons beside the chips in "end". */
@Component({
  selector: 'app-map-header',
  template: `
    <div class="start"><ng-content select="[slot=start]" /></div>
    <div class="end"><ng-content select="[slot=end]" /></div>
  `,
  styles: `
    :host {
      position: fixed;
      inset: 0 0 auto;
      z-index: 1;
      display: flex;
      flex-direction: column;
      align-items: flex-end;
      justify-content: space-between;
      height: calc(82px + var(--safe-area-inset-top));
      padding: calc(16px + var(--safe-area-inset-top)) var(--pelm-side) 16px;
    }
    /* This box is only as high as the search field: the chips below it share their line with the buttons of the end. */
    .start {
      flex: none;
      width: 100%;
      height: 50px;
    }
    .end {
      display: flex;
      justify-content: flex-end;
      gap: 12px;
      padding: 16px 0 0 16px;
    }
  `,
  host: { role: 'search', '[style.background-color]': 'backgroundColor()' },
})
export class MapHeaderComponent {
  readonly backgroundColor = input('transparent');
}
