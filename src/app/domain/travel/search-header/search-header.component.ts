/*
 * Handles a header in which the user looks for a place or starts a new travel. Focus on the search
 * bar and the chosen place go out as outputs for the parent to act on, whereas creating a travel
 * navigates from here, through a service that is loaded on demand. Focus and both ways of creating
 * are first reported to tracking under the current screen path.
 */
import { Component, Injector, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { TrackingService } from '@core/tracking/tracking.service';
import { LocationSuggestComponent } from '@domain/places/location-suggest.component';
import type { PlaceInfo } from '@domain/places/place-info';

import type { TravelCreateService } from '../travel-create.service';
import type { TabName } from './tab-name';

/** The top of a map tab: the search for a place in France, and the way to a new travel. */
@Component({
  selector: 'app-search-header',
  imports: [LocationSuggestComponent, TranslatePipe],
  templateUrl: './search-header.component.html',
  styleUrl: './search-header.component.scss',
})
export class SearchHeaderComponent {
  private readonly injector = inject(Injector);
  private readonly trackingService = inject(TrackingService);

  readonly screenPath = input('');
  readonly backUrl = input('');
  readonly tabsName = input<TabName>();
  readonly ishidden = input(false);
  readonly searchBarFocus = output();
  /** Undefined once the search is cleared. */
  readonly placeSelected = output<PlaceInfo | undefined>();
  readonly listDisplayed = output<boolean>();

  protected readonly displayCreateShortcut = signal(true);

  protected onSearchBarFocus(): void {
    this.trackingService.sendCTAEvent(this.screenPath(), 'rechercher-un-lieu');
    this.searchBarFocus.emit();
  }

  protected onPlaceSelected(place?: PlaceInfo): void {
    // A place turns the shortcut off; a cleared search arrives as undefined and turns it on again.
    this.displayCreateShortcut.set(!place);
    this.placeSelected.emit(place);
  }

  protected async createTravel(): Promise<void> {
    this.trackingService.sendCTAEvent(this.screenPath(), 'créer-un-itinéraire');
    await (await this.loadTravelCreateService()).navigateToTravelCreate(this.backUrl());
  }

  protected async createTravelTo(place?: PlaceInfo): Promise<void> {
    this.trackingService.sendCTAEvent(this.screenPath(), 'créer-un-itinéraire-depuis-lieu-recherché');
    await (await this.loadTravelCreateService()).navigateToTravelCreateWithDestination(this.backUrl(), place);
  }

  private async loadTravelCreateService(): Promise<TravelCreateService> {
    // The import at the top is type-only, so this one is what loads the service's code.
    const service = await import('../travel-create.service');
    // inject() would throw here, since no injection context is left after an await.
    return this.injector.get(service.TravelCreateService);
  }
}
