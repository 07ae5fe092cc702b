/*
 * A round button whose picture and label tell where a tap leads, not what is shown now. The tap
 * writes the opposite mode into a two-way model, which also informs the parent.
 */
import { Component, computed, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { IonIcon } from '@core/icons/ion-icon';
import { TravelRouteDisplayMode } from '@map/identifiers/travel-route-display-mode';

/** Leads from the map to the list and back. */
@Component({
  selector: 'app-map-list-toggle',
  imports: [IonIcon, TranslatePipe],
  template: `
    <button
      type="button"
      class="round-button"
      [attr.aria-label]="'pages.travel-multimap.show-' + other() | translate"
      (click)="mode.set(other())"
    >
      <ion-icon aria-hidden="true" [src]="'assets/images/svg/' + (other() === 'list' ? 'list' : 'pin') + '.svg'" />
    </button>
  `,
})
export class MapListToggleComponent {
  readonly mode = model(TravelRouteDisplayMode.map);

  /**
   * Swaps the two modes, so a second tap undoes the first. The result is also the end of the
   * translation key for the label.
   */
  protected readonly other = computed(() =>
    this.mode() === TravelRouteDisplayMode.map ? TravelRouteDisplayMode.list : TravelRouteDisplayMode.map,
  );
}
