/*
 * Shows the places that RecentSearchesService streams as a list in which each one can be picked or
 * deleted. A pick leaves through `selectedPlace` and changes nothing here, so the parent decides
 * what becomes of the place. A deletion goes to the service, and the list follows from its stream.
 */
import { Component, inject, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';

import type { PlaceInfo } from '@domain/places/place-info';
import { RecentSearchesService } from '@domain/places/recent-searches.service';

@Component({
  selector: 'app-recent-searches',
  imports: [TranslatePipe],
  template: `
    <h2>{{ 'components.recent-searches.title' | translate }}</h2>
    <ul class="card">
      @for (place of recentSearches(); track place) {
        <li>
          <button type="button" class="place" (click)="selectedPlace.emit(place)">
            <b>{{ place.placeSuggestion.line1 }}</b>
            <span class="soft">{{ place.placeSuggestion.line2 }}</span>
          </button>
          <button
            type="button"
            class="touch"
            [attr.aria-label]="('common.a11y.delete' | translate) + ' ' + place.placeSuggestion.line1"
            (click)="deleteRecentSearch(place)"
          >
            <img src="./assets/images/travel/trash.svg" alt="" />
          </button>
        </li>
      } @empty {
        <li class="empty">
          <b>{{ 'components.recent-searches.no-recent-searches-title' | translate }}</b>
          <span class="soft">{{ 'components.recent-searches.no-recent-searches-subtitle' | translate }}</span>
        </li>
      }
    </ul>
  `,
  styleUrl: './recent-searches.component.scss',
})
export class RecentSearchesComponent {
  private readonly recentSearchesService = inject(RecentSearchesService);

  readonly selectedPlace = output<PlaceInfo>();

  protected readonly recentSearches = toSignal(this.recentSearchesService.getRecentSearches());

  /**
   * Takes nothing out of the list itself: the row goes once the service's stream emits a list
   * without this place.
   */
  protected deleteRecentSearch(place: PlaceInfo): void {
    void this.recentSearchesService.deleteRecentSearch(place);
  }
}
