/*
 * Draws the suggestions as a card of buttons and passes a chosen place up unchanged. The host
 * element stays in the DOM while the card comes and goes, and its status role lets screen readers
 * announce what appears in it.
 */
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { LocationSuggestionItemComponent } from './location-suggestion-item.component';
import type { PlaceInfo } from './place-info';

/** The places found for a text, or that there are none. */
@Component({
  selector: 'app-location-suggestions-list',
  imports: [LocationSuggestionItemComponent, TranslatePipe],
  template: `
    @if (displayResult()) {
      <div class="card">
        @for (place of places(); track $index) {
          <app-location-suggestion-item [place]="place" (selectedPlace)="selectPlace($event)" />
        } @empty {
          <p>{{ 'components.travel-location-search.not-found-result' | translate }}</p>
        }
      </div>
    }
  `,
  styles: `
    /* On iOS the page keeps its size under the keyboard. */
    :host {
      display: block;
      max-height: calc(100vh - 70px - var(--safe-area-inset-top) - var(--keyboard));
      overflow-y: auto;
    }
    .card {
      margin: 0 var(--pelm-side) 16px;
      padding: 0 16px;
    }
    app-location-suggestion-item {
      display: block;
    }
    app-location-suggestion-item + app-location-suggestion-item {
      border-top: 1px solid var(--ion-border-color);
    }
    p {
      padding: 16px 0;
      text-align: center;
    }
  `,
  host: { role: 'status', '[style.--keyboard]': 'keyboardHeight() + "px"' },
})
export class LocationSuggestionsListComponent {
  /**
   * An empty array means "not found" only while displayResult is true; otherwise nothing is drawn,
   * whatever the places are.
   */
  readonly places = input<readonly PlaceInfo[]>([]);
  readonly displayResult = input(false);
  /**
   * In pixels. The host binding adds the unit, so 300 becomes 300px and is taken off the maximum
   * height; even 0 needs its px inside calc.
   */
  readonly keyboardHeight = input(0);
  readonly selectedPlace = output<PlaceInfo>();

  protected selectPlace(place: PlaceInfo): void {
    this.selectedPlace.emit(place);
  }
}
