import { Component, signal } from '@angular/core';

import type { LatLng } from '@core/utils/distance-calculator';
import { MapTabComponent } from '@domain/billing/map-tab.component';
import type { PlaceInfo } from '@domain/places/place-info';
import { SearchHeaderComponent } from '@domain/travel/search-header/search-header.component';
import { TabName } from '@domain/travel/search-header/tab-name';
import { MapHeaderComponent } from '@kit/map-header/map-header.component';
import { FRANCE_MAX_BOUNDS } from '@map/drawing/map-vocabulary';
import { ReusableMapboxMapAroundMeComponent } from '@map/shared-map/reusable-mapbox-map-around-me.component';

@Component({
  selector: 'app-highway',
  imports: [MapHeaderComponent, MapTabComponent, ReusableMapboxMapAroundMeComponent, SearchHeaderComponent],
  template: `
    <app-map-tab transactionKind="toll" trackScreenName="/autoroute/" [hideDrawer]="hideMapAndDrawers()">
      <app-reusable-mapbox-map-around-me
        useMapBoxLocation
        [class.hidden]="hideMapAndDrawers()"
        [mapOptions]="mapOptions"
        [position]="selectedPosition()"
      />
      <!-- The tab bar waits for this page, but not for the search. -->
      @defer (on idle(300ms)) {
        <app-map-header>
          <app-search-header
            slot="start"
            screenPath="/autoroute/info-trafic"
            backUrl="tabs/motorway"
            [tabsName]="tabsName"
            [ishidden]="hideMapAndDrawers()"
            (placeSelected)="onPlaceSelected($event)"
            (listDisplayed)="hideMapAndDrawers.set($event)"
          />
        </app-map-header>
      }
    </app-map-tab>
  `,
  styles: `
    .hidden {
      visibility: hidden;
    }
  `,
})
export class HighwayPage {
  protected readonly mapOptions = { maxBounds: FRANCE_MAX_BOUNDS };
  protected readonly tabsName = TabName.Motorway;
  protected readonly hideMapAndDrawers = signal(false);
  protected readonly selectedPosition = signal<LatLng | undefined>(undefined);

  protected onPlaceSelected({ coordinates }: PlaceInfo): void {
    this.selectedPosition.set({ lat: coordinates.latitude, lng: coordinates.longitude });
  }
}
