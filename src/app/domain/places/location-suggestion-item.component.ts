/*
 * Draws one place as a button with its two lines of text, and on a click hands the same PlaceInfo
 * object back to the parent, so that the list needs no index or key to know what was chosen.
 */
import { Component, input, output } from '@angular/core';

import type { PlaceInfo } from './place-info';

@Component({
  selector: 'app-location-suggestion-item',
  template: `
    <button type="button" (click)="selectPlace(place())">
      <b>{{ place().placeSuggestion.line1 }}</b>
      <span class="soft">{{ place().placeSuggestion.line2 }}</span>
    </button>
  `,
  styles: `
    button {
      display: grid;
      width: 100%;
      padding: 12px 0;
      overflow-wrap: anywhere;
    }
    b {
      font-weight: 600;
    }
  `,
})
export class LocationSuggestionItemComponent {
  readonly place = input.required<PlaceInfo>();
  readonly selectedPlace = output<PlaceInfo>();

  protected selectPlace(place: PlaceInfo): void {
    this.selectedPlace.emit(place);
  }
}
